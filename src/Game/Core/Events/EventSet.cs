namespace Ulvar;

/// <summary>Handlers by the name of the event that they wait for.</summary>
public sealed class EventSet
{
    public delegate void EventDelegate(ScriptComponent? source, EventArgs? arguments);

    // Delegates never change: adding and removing make a new one, so a broadcast calls those that were there when it began.
    readonly Dictionary<string, EventDelegate> eventSet = [];

    /// <summary>A handler that is added twice is called twice.</summary>
    public void AddListener(string name, EventDelegate handler) =>
        eventSet[name] = eventSet.GetValueOrDefault(name) + handler;

    public void RemoveListener(string name, EventDelegate handler)
    {
        if (!eventSet.TryGetValue(name, out var handlers))
            return;
        if (handlers - handler is { } rest)
            eventSet[name] = rest;
        else
            eventSet.Remove(name);
    }

    /// <summary>Calls the handlers one after another before it returns, in the order in which they were added.</summary>
    /// <param name="source">Handlers hear of it only if it is a script component.</param>
    public void BroadcastEvent(string name, object? source, EventArgs? arguments)
    {
        if (eventSet.TryGetValue(name, out var handlers))
            handlers(source as ScriptComponent, arguments);
    }
}
