/*
 * Hands the caller's set and get to the base class, and passes the resulting value through this
 * object's own modifiers whenever the processed value is read.
 */
using System.Numerics;

/// <summary>A named number that is stored elsewhere, and that others can adjust without changing it.</summary>
public class ProcessedNamedVariableRef<T>(string? name, Action<T>? set, Func<T>? get)
    : NamedVariableRef<T>(name, set, get),
        IProcessedNamedVariable<T>
    where T : INumber<T>
{
    readonly NamedVariableModifiers<T> modifiers = new();

    public T ProcessedValue => modifiers.Apply(Name, Value);

    public void RegisterModifier(Func<string, T, T> modifier) => modifiers.Register(modifier);

    public void RemoveModifier(Func<string, T, T> modifier) => modifiers.Remove(modifier);

    /// <summary>
    /// Takes an untyped delegate, for callers that hold one without knowing T.
    /// </summary>
    public void TryRemoveModifier(Delegate modifier) => modifiers.Remove(modifier);
}

/// <summary>
/// A name is required here, though either delegate may still be null.
/// </summary>
public sealed class ProcessedNamedVariableRefInt(string name, Action<int>? set, Func<int>? get)
    : ProcessedNamedVariableRef<int>(name, set, get);

public sealed class ProcessedNamedVariableRefFloat(string name, Action<float>? set, Func<float>? get)
    : ProcessedNamedVariableRef<float>(name, set, get);
