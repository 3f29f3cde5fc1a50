namespace Ulvar;

/// <summary>Goes one way or the other, by a condition.</summary>
public sealed class GraphNodeFlowBranch : GraphNodeFlow
{
    readonly GraphNodeInputConnector<bool> condition;
    readonly FlowOutput whenTrue,
        whenFalse;

    public GraphNodeFlowBranch() =>
        (condition, whenTrue, whenFalse) = (AddInput<bool>("CON"), AddFlowOutput("EXT"), AddFlowOutput("EXF"));

    public override GraphStep Execute(float timeStep) => condition.Value ? whenTrue : whenFalse;
}
