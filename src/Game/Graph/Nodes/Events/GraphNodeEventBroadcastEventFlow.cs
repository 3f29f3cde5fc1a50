namespace Ulvar;

/// <summary>Runs in every frame, and broadcasts the events that other nodes have sent it since the last one.</summary>
[GraphNode("Event/Broadcast <EventFlow>")]
public sealed class GraphNodeEventBroadcastEventFlow : GraphNode, IGraphNodeExecution, IGraphNodeEventProcessor
{
    readonly GraphNodeInputConnector<bool> local;
    readonly FlowOutput next;

    // Not emptied when the path restarts, which would lose anything that later paths sent in the last frame.
    readonly Queue<string> receivedEvents = [];

    public GraphNodeEventBroadcastEventFlow()
    {
        AddEventInput("EV", "▶");
        (local, next) = (AddInput<bool>("LO", "Local", "Broadcast only to this graph"), AddFlowOutput("EX"));
    }

    public void ProcessEvent(in GraphEventPacket eventPacket) => receivedEvents.Enqueue(eventPacket.EventName);

    public GraphStep Execute(float timeStep)
    {
        for (var left = receivedEvents.Count; left > 0; left--)
            GraphEvents.Broadcast(receivedEvents.Dequeue(), local.Value, OwnerGraph);
        return next;
    }
}
