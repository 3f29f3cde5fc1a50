// Notifying listeners of changed properties. Layout doesn't depend on this.
public partial class UIElement
{
    /// <summary>Those who listen for changes to any element.</summary>
    public static PropertyChangedEventSet PropertyChanged { get; } = new();

    public void NotifyPropertyChanged(string propertyName) => PropertyChanged.CallFunc(propertyName, this);

    /// <summary>Handlers by the name of the property that they listen to.</summary>
    public sealed class PropertyChangedEventSet
    {
        readonly Dictionary<string, Action<UIElement>?> events = [];

        internal PropertyChangedEventSet() => Engine.Ended += events.Clear;

        /// <summary>How many properties have listeners.</summary>
        public int EventCount => events.Count;

        public void Add(string name, Action<UIElement> handler) =>
            events[name] = events.GetValueOrDefault(name) + handler;

        public void Remove(string name, Action<UIElement> handler)
        {
            if (events.TryGetValue(name, out var handlers))
                events[name] = handlers - handler;
        }

        public void CallFunc(string name, UIElement sender)
        {
            if (events.Count > 0 && events.TryGetValue(name, out var handlers))
                handlers?.Invoke(sender);
        }
    }
}
