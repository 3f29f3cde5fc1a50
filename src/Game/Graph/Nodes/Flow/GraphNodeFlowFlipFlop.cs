/*
 * Alternates by means of one flag, which it flips at each arrival.
 */
namespace Ulvar;

/// <summary>Takes its two outputs in turn.</summary>
[GraphNode("Flow/Flip Flop")]
public sealed class GraphNodeFlowFlipFlop : GraphNodeFlow
{
    readonly FlowOutput a,
        b;
    /// <summary>
    /// No Initialise here resets it, so the turn survives one.
    /// </summary>
    bool tookA;

    public GraphNodeFlowFlipFlop() =>
        (a, b) = (AddFlowOutput("EXA", "A ▶", "Execution Path A"), AddFlowOutput("EXB", "B ▶", "Execution Path B"));

    /// <summary>
    /// The flip comes before the test, so the first path takes A and the second B.
    /// </summary>
    public override GraphStep Execute(float timeStep) => (tookA = !tookA) ? a : b;
}
