namespace Ulvar;

/// <summary>A thread with an event marker began, ended, or was switched on or off.</summary>
public sealed class TimelineEventCallbackData(
    TimelineController controller,
    TimelineThreadAnimation thread,
    TimelineEvent timelineEvent,
    TimelineEvent.EventTypes eventType
) : TimelineCallbackData(controller, thread)
{
    public enum ReturnType
    {
        Continue,
        Pause, // holds the time, and asks again in each frame
        TimeModified, // the callback moved the timeline
        Restart, // goes to time 0
    }

    public TimelineEvent TimelineEvent { get; } = timelineEvent;

    public TimelineEvent.EventTypes EventType { get; } = eventType;
}
