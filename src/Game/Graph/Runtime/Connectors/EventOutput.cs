namespace Ulvar;

/// <summary>An output that sends events to all the nodes that it leads to.</summary>
public sealed class EventOutput(GraphNode ownerNode, string referenceName)
    : GraphNodeOutputConnector<GraphNodeConnector.EventFlow>(ownerNode, referenceName)
{
    bool isSending;

    /// <summary>Null before the first.</summary>
    public GraphEventPacket? LastSent { get; private set; }

    /// <summary>They have all heard it when the call returns.</summary>
    public void BroadcastEvent(in GraphEventPacket eventPacket)
    {
        if (isSending)
        {
            OwnerNode.OwnerGraph.Report($"an event comes round to {this} again");
            return;
        }
        LastSent = eventPacket;
        isSending = true;
        try
        {
            foreach (var input in Connections)
            {
                if (!OwnerNode.OwnerGraph.Takes())
                    break;
                if (input.IsEventFlow && (input.AcceptAnyEvent || input.ReferenceName == eventPacket.EventName))
                    (input.OwnerNode as IGraphNodeEventProcessor)?.ProcessEvent(eventPacket);
            }
        }
        finally
        {
            isSending = false;
        }
    }

    public void BroadcastEvent(string eventName) => BroadcastEvent(new GraphEventPacket(eventName));
}
