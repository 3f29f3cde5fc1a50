namespace Ulvar;

/// <summary>A node that a path enters through its input "EX".</summary>
public abstract class GraphNodeFlow : GraphNode, IGraphNodeExecution
{
    const int MostOutputs = 256;

    protected GraphNodeFlow() => AddFlowInput("EX");

    public abstract GraphStep Execute(float timeStep);

    /// <summary>Continues through an output, and returns the path to this node when that branch has ended.</summary>
    protected GraphStep Visit(FlowOutput branch)
    {
        OwnerGraph.PushExecutionNodeToStack(this);
        return branch;
    }

    /// <summary>"EX1", "EX2" and so on.</summary>
    protected FlowOutput[] AddNumberedOutputs(int count, int first = 1) =>
        [
            .. Enumerable
                .Range(first, int.Clamp(count, 0, MostOutputs))
                .Select(number => AddFlowOutput($"EX{number}", $"{number} ▶", "Execution Path")),
        ];
}
