namespace Ulvar;

/// <summary>Goes the way of a member of an enumeration; the ways count from 0, in the order of the members' values.</summary>
public sealed class GraphNodeFlowSwitchEnum : GraphNodeFlow
{
    readonly GraphNodeInputConnector<Enum?> choice;
    readonly GraphNodeInputConnector<string?> enumType;
    FlowOutput[] cases = [];
    string[] names = [];

    public GraphNodeFlowSwitchEnum() => (choice, enumType) = (AddInput<Enum?>("SWT"), AddSetting<string?>("ENUM"));

    public override void Create()
    {
        if (GraphHelper.ToType(enumType.Value) is { IsEnum: true } type)
            cases = AddNumberedOutputs((names = Enum.GetNames(type)).Length, first: 0);
    }

    public override GraphStep Execute(float timeStep) =>
        cases.ElementAtOrDefault(Array.IndexOf(names, choice.Value?.ToString()));
}
