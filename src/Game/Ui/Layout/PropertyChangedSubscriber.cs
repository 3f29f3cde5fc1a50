namespace Ulvar;

/// <summary>Acts whenever a property changes of any element of a class, until it is disposed of.</summary>
public sealed class PropertyChangedSubscriber<T> : IDisposable
    where T : UIElement
{
    readonly string property;
    Action<T>? onChange;

    public PropertyChangedSubscriber(string propertyName)
    {
        property = propertyName;
        UIElement.PropertyChanged.Add(property, Hear);
    }

    /// <summary>Sets what it does, in place of what it did before.</summary>
    public IDisposable Do(Action<T> action)
    {
        onChange = action;
        return this;
    }

    /// <summary>Acts on the next change only.</summary>
    public void DoOnce(Action<T> action) =>
        onChange = element =>
        {
            Dispose(); // first, as the action may change the property again
            action(element);
        };

    public bool IsPropertyValid(string name) => name == property;

    public void Dispose() => UIElement.PropertyChanged.Remove(property, Hear);

    void Hear(UIElement sender)
    {
        if (sender is T element && element.Alive())
            onChange?.Invoke(element);
    }
}

public static class ObservablePropertyChanged
{
    /// <summary>Listens to a property of all elements of a class; any one of them can be asked.</summary>
    public static PropertyChangedSubscriber<T> OnChanged<T>(this T _, string property)
        where T : UIElement => new(property);
}
