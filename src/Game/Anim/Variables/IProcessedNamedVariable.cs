/// <summary>A named variable that reports its value with adjustments.</summary>
public interface IProcessedNamedVariable
{
    void TryRemoveModifier(Delegate modifier);
}

/// <summary>The same for who knows the type of its value.</summary>
public interface IProcessedNamedVariable<T> : IProcessedNamedVariable
{
    /// <param name="modifier">Takes the name and the raw value, and says what it should be.</param>
    void RegisterModifier(Func<string, T, T> modifier);

    void RemoveModifier(Func<string, T, T> modifier);
}
