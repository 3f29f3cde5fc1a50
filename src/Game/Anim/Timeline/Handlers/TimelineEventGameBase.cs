using Ulvar;

/// <summary>Something that happens when the event above it comes up on a timeline.</summary>
public abstract class TimelineEventGameBase : Component
{
    public abstract void FireEvent(TimelineEventCallbackData cbData);
}
