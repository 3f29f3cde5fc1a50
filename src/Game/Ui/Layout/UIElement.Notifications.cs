// Telling others of changed properties. What a change means for the layout doesn't depend on it.
public partial class UIElement
{
    /// <summary>Those who want to hear of changes, of all elements.</summary>
    public static PropertyChangedEventSet PropertyChanged { get; } = new();

    public void NotifyPropertyChanged(string propertyName) => PropertyChanged.CallFunc(propertyName, this);

    /// <summary>Handlers by the name of the property whose changes they hear of.</summary>
    public sealed class PropertyChangedEventSet
    {
        readonly Dictionary<string, Action<UIElement>?> events = [];

        internal PropertyChangedEventSet() => Engine.Ended += events.Clear;

        /// <summary>How many properties somebody has asked for.</summary>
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
