namespace Ulvar;

/// <summary>A value that is marked for developers to tune. Nothing outside the game can reach it.</summary>
public abstract class RemoteDebugVariable;

/// <inheritdoc cref="RemoteDebugVariable"/>
public sealed class RemoteDebugVariable<T>() : RemoteDebugVariable
{
    T? var;

    /// <summary>The group and the name only tell readers what the value is for.</summary>
    public RemoteDebugVariable(string group, string name)
        : this() { }

    public void Set(T value) => var = value;

    public T? Get() => var;
}
