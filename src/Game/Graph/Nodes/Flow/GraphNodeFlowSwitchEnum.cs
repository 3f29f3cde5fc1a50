/*
 * Builds one output for each name of an enumeration in Create, and at run time finds the output by
 * the name of the value, not by its number. The two arrays run in parallel.
 */
namespace Ulvar;

/// <summary>Takes the output for a member of an enumeration. Outputs count from 0, in order of the values.</summary>
[GraphNode("Flow/Switch/Enum")]
public sealed class GraphNodeFlowSwitchEnum : GraphNodeFlow
{
    readonly GraphNodeInputConnector<Enum?> choice;
    readonly GraphNodeInputConnector<string?> enumType;
    FlowOutput[] cases = [];
    string[] names = [];

    public GraphNodeFlowSwitchEnum() =>
        (choice, enumType) = (
            AddInput<Enum?>("SWT", "Switch", "Switch (Value)"),
            AddSetting<string?>("ENUM", "Enum Type")
        );

    public override void Create()
    {
        // Without a valid enumeration both arrays stay empty, and no value finds an output.
        if (GraphHelper.ToType(enumType.Value) is not { IsEnum: true } type)
            return;
        cases = AddNumberedOutputs((names = Enum.GetNames(type)).Length, first: 0);
        // Bounded by the outputs, because AddNumberedOutputs makes 256 at most and there may be
        // more names.
        for (var i = 0; i < cases.Length; i++)
            cases[i].Describe($"{names[i]} ▶", "Execution Path");
    }

    /// <summary>
    /// A null choice or a value without a name of its own gives index -1, for which
    /// ElementAtOrDefault returns null instead of throwing.
    /// </summary>
    public override GraphStep Execute(float timeStep) =>
        cases.ElementAtOrDefault(Array.IndexOf(names, choice.Value?.ToString()));
}
