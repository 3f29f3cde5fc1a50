/// <summary>A value that any code can find by name and type until it is disposed.</summary>
public abstract class NamedVariableType<T> : NamedVariableBase, IDisposable
{
    Action<string, T, T>? changed;

    /// <param name="name">Null for a variable that only its creator knows.</param>
    protected NamedVariableType(string? name)
        : base(name ?? "", typeof(T))
    {
        if (name != null)
            NamedVariableManager.Instance.Register(this);
    }

    /// <summary>Setting a different value notifies everybody registered for changes.</summary>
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

    /// <summary>Casting a name finds the variable. It fails if the variable is of another class.</summary>
    public static explicit operator NamedVariableType<T>?(string name) => Get(name);

    /// <param name="notification">Gets the name, the new value and the old one. Called once for each change.</param>
    public void RegisterChangedNotification(Action<string, T, T> notification)
    {
        changed -= notification;
        changed += notification;
    }

    public void RemoveChangedNotification(Action<string, T, T> notification) => changed -= notification;

    public void Dispose() => NamedVariableManager.Instance?.DeRegister(this);

    protected abstract T Read();

    /// <returns>False if the variable is read-only.</returns>
    protected abstract bool Write(T value);
}
