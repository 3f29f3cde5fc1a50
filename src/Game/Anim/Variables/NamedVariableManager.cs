/// <summary>The registry of all named variables.</summary>
public sealed class NamedVariableManager : MonoSingletonAuto<NamedVariableManager>
{
    readonly Dictionary<(Type, string), NamedVariableBase> variables = [];

    /// <summary>If another variable has the same name and type, the new one isn't registered.</summary>
    public void Register(NamedVariableBase variable) =>
        variables.TryAdd((variable.VariableType, variable.Name), variable);

    /// <summary>Frees the variable's name, even if another variable has it.</summary>
    public void DeRegister(NamedVariableBase variable) => variables.Remove((variable.VariableType, variable.Name));

    public NamedVariableBase? Get(Type type, string name) => variables.GetValueOrDefault((type, name));

    /// <summary>Removes a modifier from all variables.</summary>
    public void RemoveModifier(Delegate modifier)
    {
        foreach (var variable in variables.Values)
            (variable as IProcessedNamedVariable)?.TryRemoveModifier(modifier);
    }
}
