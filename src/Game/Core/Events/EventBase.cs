using Ulvar;

/// <summary>Event arguments that know the event's name and can broadcast themselves.</summary>
public class EventBase(string eventID) : EventArgs
{
    public void Broadcast() => BroadcastFrom(null);

    public void BroadcastFrom(object? src) => EventManager.BroadcastEvent(eventID, src, this);

    public void BroadcastFromTo(object? src, EventSet broadcaster) => broadcaster.BroadcastEvent(eventID, src, this);
}
