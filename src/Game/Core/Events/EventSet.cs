namespace Ulvar;

/// <summary>Handlers, by the names of their events.</summary>
public sealed class EventSet
{
    public delegate void EventDelegate(ScriptComponent? source, EventArgs? arguments);

    // Adding and removing make a new delegate, so a broadcast calls the handlers that were there when it started.
    readonly Dictionary<string, EventDelegate> eventSet = [];

    /// <summary>A handler that was added twice is called twice.</summary>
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

    /// <summary>Calls all handlers in the order in which they were added, and then returns.</summary>
    /// <param name="source">Passed to the handlers only if it is a script component.</param>
    public void BroadcastEvent(string name, object? source, EventArgs? arguments)
    {
        if (eventSet.TryGetValue(name, out var handlers))
            handlers(source as ScriptComponent, arguments);
    }
}
