namespace Ulvar;

/// <summary>An output through which a path leaves a node. Of several connections, it takes the first.</summary>
public sealed class FlowOutput(GraphNode ownerNode, string referenceName)
    : GraphNodeOutputConnector<GraphNodeConnector.ExecutionFlow>(ownerNode, referenceName)
{
    /// <summary>The node that runs next; none where the branch ends.</summary>
    public GraphNode? ExecutionTarget =>
        Connections is [{ OwnerNode: IGraphNodeExecution and GraphNode node }, ..] ? node : null;

    /// <summary>The same, and the node learns by which input it is entered.</summary>
    internal GraphNode? Follow()
    {
        ExecutionTarget?.ArrivedThrough = Connections[0];
        return ExecutionTarget;
    }
}
