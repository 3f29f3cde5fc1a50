/// <summary>The registry of all named variables.</summary>
public sealed class NamedVariableManager : MonoSingletonAuto<NamedVariableManager>
{
    readonly Dictionary<(Type, string), NamedVariableBase> variables = [];

    /// <summary>The first variable of a name and type stays; a later one is not registered.</summary>
    public void Register(NamedVariableBase variable) =>
        variables.TryAdd((variable.VariableType, variable.Name), variable);

    /// <summary>Frees the variable's name, whichever variable has it.</summary>
    public void DeRegister(NamedVariableBase variable) => variables.Remove((variable.VariableType, variable.Name));

    public NamedVariableBase? Get(Type type, string name) => variables.GetValueOrDefault((type, name));

    /// <summary>Takes a modifier away from every variable that has it.</summary>
    public void RemoveModifier(Delegate modifier)
    {
        foreach (var variable in variables.Values)
            (variable as IProcessedNamedVariable)?.TryRemoveModifier(modifier);
    }
}
