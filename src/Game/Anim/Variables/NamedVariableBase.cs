/// <summary>The base of all named variables, whatever their type.</summary>
public abstract class NamedVariableBase(string name, Type variableType)
{
    public string Name { get; } = name;

    public Type VariableType { get; } = variableType;
}
