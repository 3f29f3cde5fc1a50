namespace Ulvar;

/// <summary>Runs an action whenever a property changes on any element of a class, until disposed.</summary>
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

    /// <summary>Sets the action, replacing any earlier one.</summary>
    public IDisposable Do(Action<T> action)
    {
        onChange = action;
        return this;
    }

    /// <summary>Runs the action on the next change only.</summary>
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
    /// <summary>Listens to a property on all elements of a class. The instance only supplies the class.</summary>
    public static PropertyChangedSubscriber<T> OnChanged<T>(this T _, string property)
        where T : UIElement => new(property);
}
