namespace Ulvar;

/// <summary>Runs when another node has sent it an event with a certain name.</summary>
[GraphNode("Event/Listener <EventFlow>")]
public sealed class GraphNodeEventEventFlow : GraphNodeEvent, IGraphNodeEventProcessor
{
    readonly GraphNodeInputConnector<string?> eventName;

    public GraphNodeEventEventFlow()
    {
        AddEventInput("EVF", "▶ Event", "Event Flow");
        eventName = AddInput<string?>("EV", "Event", "Event to listen for");
    }

    public void ProcessEvent(in GraphEventPacket eventPacket) =>
        EventReceived |= eventPacket.EventName == eventName.Value;
}
