namespace Ulvar;

/// <summary>Runs its body again and again while a condition holds, which it works out anew each time.</summary>
[GraphNode("Flow/While")]
public sealed class GraphNodeFlowWhile : GraphNodeFlow
{
    readonly GraphNodeInputConnector<bool> condition;
    readonly FlowOutput body,
        completed;

    public GraphNodeFlowWhile() =>
        (condition, body, completed) = (
            AddInput<bool>("CON", "Condition"),
            AddFlowOutput("EXL", "Loop Body ▶", "Execution Path For Each Loop Iteration"),
            AddFlowOutput("EXC", "Completed ▶", "Execution Path on Completion of Loop")
        );

    public override GraphStep Execute(float timeStep)
    {
        ResetProviders();
        return condition.Value ? Visit(body) : completed;
    }
}
