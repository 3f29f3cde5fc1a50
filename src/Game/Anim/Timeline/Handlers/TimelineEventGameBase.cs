using Ulvar;

/// <summary>Something that happens when the timeline reaches the event above it.</summary>
public abstract class TimelineEventGameBase : Component
{
    public abstract void FireEvent(TimelineEventCallbackData cbData);
}
