using System.Numerics;

/// <summary>The functions that adjust a variable's value. Each gets the original; their changes add up.</summary>
sealed class NamedVariableModifiers<T>
    where T : INumber<T>
{
    Func<string, T, T>[] modifiers = []; // replaced instead of changed, as a modifier may remove itself during its call

    public void Register(Func<string, T, T> modifier)
    {
        Remove(modifier);
        modifiers = [.. modifiers, modifier];
    }

    public void Remove(Delegate modifier) => modifiers = Array.FindAll(modifiers, known => !modifier.Equals(known));

    public T Apply(string name, T value)
    {
        var result = value;
        foreach (var modifier in modifiers)
            result += modifier(name, value) - value;
        return result;
    }
}
