namespace Ulvar;

/// <summary>A value that is marked as one for developers to tune. Nothing reaches it from outside the game.</summary>
public abstract class RemoteDebugVariable;

/// <inheritdoc cref="RemoteDebugVariable"/>
public sealed class RemoteDebugVariable<T>() : RemoteDebugVariable
{
    T? var;

    /// <summary>The group and the name only tell the reader what the value is for.</summary>
    public RemoteDebugVariable(string group, string name)
        : this() { }

    public void Set(T value) => var = value;

    public T? Get() => var;
}
