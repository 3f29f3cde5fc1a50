namespace Ulvar;

/// <summary>An output through which a path leaves a node. Of several connections, it takes the first.</summary>
public sealed class FlowOutput(GraphNode ownerNode, string referenceName)
    : GraphNodeOutputConnector<GraphNodeConnector.ExecutionFlow>(ownerNode, referenceName)
{
    /// <summary>The node that runs next; null if the branch ends here.</summary>
    public GraphNode? ExecutionTarget =>
        Connections is [{ OwnerNode: IGraphNodeExecution and GraphNode node }, ..] ? node : null;

    /// <summary>Returns the same node, and tells it through which input the path arrives.</summary>
    internal GraphNode? Follow()
    {
        ExecutionTarget?.ArrivedThrough = Connections[0];
        return ExecutionTarget;
    }
}
