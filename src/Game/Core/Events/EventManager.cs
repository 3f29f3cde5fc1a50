/*
 * Passes each call on to one shared EventSet, which holds the handlers and calls them.
 */
using Ulvar;
using static Ulvar.EventSet;

/// <summary>Events for the whole game, between parts that don't know each other.</summary>
public sealed class EventManager : MonoSingletonAuto<EventManager>
{
    static EventSet eventSet = new();

    /// <summary>
    /// Listeners don't outlast the engine's run: the new set starts empty, so they have to be added
    /// again.
    /// </summary>
    static EventManager() => Engine.Ended += static () => eventSet = new EventSet();

    public static void AddListener(string name, EventDelegate handler) => eventSet.AddListener(name, handler);

    public static void RemoveListener(string name, EventDelegate handler) => eventSet.RemoveListener(name, handler);

    public static void BroadcastEvent(string name, object? source = null, EventArgs? arguments = null) =>
        eventSet.BroadcastEvent(name, source, arguments);
}
