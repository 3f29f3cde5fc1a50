namespace Ulvar;

/// <summary>Passes its events to an object outside the graph, and runs after any event without an element.</summary>
[GraphNode("Event/Broadcast <IGraphNodeEventProcessor>")]
public sealed class GraphNodeEventBroadcastEventProcessor : GraphNodeEvent, IGraphNodeEventProcessor
{
    readonly GraphNodeInputConnector<IGraphNodeEventProcessor?> processor;

    public GraphNodeEventBroadcastEventProcessor()
    {
        AddEventInput("EV", "▶");
        processor = AddSetting<IGraphNodeEventProcessor?>(
            "EP",
            "Event Processor",
            "IGraphNodeEventProcessor to receive the event"
        );
    }

    public void ProcessEvent(in GraphEventPacket eventPacket)
    {
        if (processor.Value is not { } receiver)
            return;
        receiver.ProcessEvent(eventPacket);
        EventReceived |= eventPacket.Element == null;
    }
}
