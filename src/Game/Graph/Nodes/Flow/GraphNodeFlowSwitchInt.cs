/*
 * Routes execution to one of several numbered outputs: Create builds them from the count setting,
 * and Execute picks one by the integer input.
 */
namespace Ulvar;

/// <summary>Takes the output with a given number, counting from 1, or else the default output.</summary>
[GraphNode("Flow/Switch/Int")]
public sealed class GraphNodeFlowSwitchInt : GraphNodeFlow
{
    readonly GraphNodeInputConnector<int> outputCount,
        choice;
    FlowOutput[] cases = [];
    FlowOutput? otherwise;

    public GraphNodeFlowSwitchInt() =>
        (outputCount, choice) = (
            AddSetting("OC", "", defaultValue: 2),
            AddInput<int>("SWT", "Switch", "Switch (Value)")
        );

    public override void Create() =>
        (cases, otherwise) = (AddNumberedOutputs(outputCount.Value), AddFlowOutput("DEF", "Default", "Default Case"));

    /// <summary>
    /// Outputs count from 1 but the array from 0, so 2 takes cases[1]. Zero, negative and too large
    /// numbers take the default.
    /// </summary>
    public override GraphStep Execute(float timeStep) =>
        choice.Value is >= 1 and var number && number <= cases.Length ? cases[number - 1] : otherwise;
}
