using System.Numerics;

/// <summary>The functions that adjust a variable's value. Each sees the raw value, and what they change adds up.</summary>
sealed class NamedVariableModifiers<T>
    where T : INumber<T>
{
    readonly List<Func<string, T, T>> modifiers = [];

    public void Register(Func<string, T, T> modifier)
    {
        modifiers.Remove(modifier);
        modifiers.Add(modifier);
    }

    public void Remove(Delegate modifier) => modifiers.RemoveAll(modifier.Equals);

    public T Apply(string name, T value)
    {
        var result = value;
        foreach (var modifier in modifiers)
            result += modifier(name, value) - value;
        return result;
    }
}
