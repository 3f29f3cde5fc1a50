/*
 * Steps through its branches by means of Visit, which brings the path back here after each.
 */
namespace Ulvar;

/// <summary>Runs its branches one after the other, each to its end.</summary>
[GraphNode("Flow/Sequence")]
public sealed class GraphNodeFlowSequence : GraphNodeFlow
{
    readonly GraphNodeInputConnector<int> outputCount;
    FlowOutput[] branches = [];
    int currentIndex;

    public GraphNodeFlowSequence() => outputCount = AddSetting("OC", "", defaultValue: 2);

    /// <summary>
    /// The count is limited to between 0 and 256; with 0, the path ends here.
    /// </summary>
    public override void Create() => branches = AddNumberedOutputs(outputCount.Value);

    public override void Initialise()
    {
        base.Initialise();
        currentIndex = 0;
    }

    /// <summary>
    /// The index moves on before the branch runs, so the returning path finds the next one.
    /// </summary>
    public override GraphStep Execute(float timeStep) =>
        currentIndex < branches.Length ? Visit(branches[currentIndex++]) : GraphStep.End;
}
