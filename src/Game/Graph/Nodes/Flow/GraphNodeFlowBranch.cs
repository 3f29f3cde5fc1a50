/*
 * Reads its condition anew each time a path arrives, and returns the matching output. It keeps no
 * state, so a loop that passes through here can take a different way on each round.
 */
namespace Ulvar;

/// <summary>Takes one of two outputs, depending on a condition.</summary>
[GraphNode("Flow/Branch")]
public sealed class GraphNodeFlowBranch : GraphNodeFlow
{
    readonly GraphNodeInputConnector<bool> condition;
    readonly FlowOutput whenTrue,
        whenFalse;

    public GraphNodeFlowBranch() =>
        (condition, whenTrue, whenFalse) = (
            AddInput<bool>("CON", "Condition"),
            AddFlowOutput("EXT", "True ▶", "Execution Path if Condition is True"),
            AddFlowOutput("EXF", "False ▶", "Execution Path if Condition is False")
        );

    public override GraphStep Execute(float timeStep) => condition.Value ? whenTrue : whenFalse;
}
