namespace Ulvar;

/// <summary>Goes its two ways by turns.</summary>
public sealed class GraphNodeFlowFlipFlop : GraphNodeFlow
{
    readonly FlowOutput a,
        b;
    bool tookA;

    public GraphNodeFlowFlipFlop() => (a, b) = (AddFlowOutput("EXA"), AddFlowOutput("EXB"));

    public override GraphStep Execute(float timeStep) => (tookA = !tookA) ? a : b;
}
