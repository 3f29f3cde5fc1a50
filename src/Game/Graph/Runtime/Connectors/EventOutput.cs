namespace Ulvar;

/// <summary>An output that sends events to all connected nodes.</summary>
public sealed class EventOutput(GraphNode ownerNode, string referenceName)
    : GraphNodeOutputConnector<GraphNodeConnector.EventFlow>(ownerNode, referenceName)
{
    bool isSending;

    /// <summary>Null before the first event.</summary>
    public GraphEventPacket? LastSent { get; private set; }

    /// <summary>When the call returns, all connected nodes have received the event.</summary>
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
