/// <summary>A named variable whose reported value can be adjusted.</summary>
public interface IProcessedNamedVariable
{
    void TryRemoveModifier(Delegate modifier);
}

/// <summary>The same, with the type of the value known.</summary>
public interface IProcessedNamedVariable<T> : IProcessedNamedVariable
{
    /// <param name="modifier">Gets the name and the original value, and returns the adjusted one.</param>
    void RegisterModifier(Func<string, T, T> modifier);

    void RemoveModifier(Func<string, T, T> modifier);
}
