/*
 * Loops by visiting the body while the condition is true and leaving through the completed output
 * as soon as it is false, so the body may run zero times.
 */
namespace Ulvar;

/// <summary>Repeats its body while a condition holds, evaluating the condition each time.</summary>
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
        // Must come before the condition is read, so that each pass tests a fresh value and not
        // the one from the pass before.
        ResetProviders();
        return condition.Value ? Visit(body) : completed;
    }
}
