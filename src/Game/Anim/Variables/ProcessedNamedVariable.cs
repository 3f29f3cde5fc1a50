/*
 * Keeps a number together with its own modifiers, and passes the number through them whenever the
 * processed value is read.
 */
using System.Numerics;

/// <summary>A named number that others can adjust without changing the original.</summary>
public class ProcessedNamedVariable<T>(string? name = null) : NamedVariable<T>(name), IProcessedNamedVariable<T>
    where T : INumber<T>
{
    readonly NamedVariableModifiers<T> modifiers = new();

    /// <summary>
    /// No result is kept here, so each read asks the modifiers again.
    /// </summary>
    public T ProcessedValue => modifiers.Apply(Name, Value);

    public void RegisterModifier(Func<string, T, T> modifier) => modifiers.Register(modifier);

    public void RemoveModifier(Func<string, T, T> modifier) => modifiers.Remove(modifier);

    /// <summary>
    /// Accepts any delegate, so callers needn't know T.
    /// </summary>
    public void TryRemoveModifier(Delegate modifier) => modifiers.Remove(modifier);
}

public sealed class ProcessedNamedVariableInt(string name) : ProcessedNamedVariable<int>(name);

public sealed class ProcessedNamedVariableFloat(string name) : ProcessedNamedVariable<float>(name);
