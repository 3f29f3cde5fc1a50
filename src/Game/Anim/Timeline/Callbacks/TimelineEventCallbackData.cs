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

    /// <summary>Whether the thread of that name has just been switched on.</summary>
    public bool Enables(string thread) => EventType == TimelineEvent.EventTypes.OnThreadEnable && IsOf(thread);

    /// <summary>Whether the time has just reached the start of the thread of that name.</summary>
    public bool Starts(string thread) => EventType == TimelineEvent.EventTypes.OnStartTime && IsOf(thread);

    bool IsOf(string thread) => TimelineThread?.Name == thread;
}
