/// <summary>A value that any code can find by its name and type until it is disposed.</summary>
public abstract class NamedVariableType<T> : NamedVariableBase, IDisposable
{
    Action<string, T, T>? changed;

    /// <param name="name">None for a variable that only its maker knows.</param>
    protected NamedVariableType(string? name)
        : base(name ?? "", typeof(T))
    {
        if (name != null)
            NamedVariableManager.Instance.Register(this);
    }

    /// <summary>Another value than before is told to all who asked for it.</summary>
    public T Value
    {
        get => Read();
        set
        {
            var previous = Read();
            if (!EqualityComparer<T>.Default.Equals(previous, value) && Write(value))
                changed?.Invoke(Name, Read(), previous);
        }
    }

    public static NamedVariableType<T>? Get(string name) =>
        (NamedVariableType<T>?)NamedVariableManager.Instance.Get(typeof(T), name);

    /// <summary>A cast of a name to any class of variable finds it; it fails where the variable is of another class.</summary>
    public static explicit operator NamedVariableType<T>?(string name) => Get(name);

    /// <param name="notification">Takes the name, the new value and the one before. It is called once a change.</param>
    public void RegisterChangedNotification(Action<string, T, T> notification)
    {
        changed -= notification;
        changed += notification;
    }

    public void RemoveChangedNotification(Action<string, T, T> notification) => changed -= notification;

    public void Dispose() => NamedVariableManager.Instance?.DeRegister(this);

    protected abstract T Read();

    /// <returns>False for a variable that can't be written.</returns>
    protected abstract bool Write(T value);
}
