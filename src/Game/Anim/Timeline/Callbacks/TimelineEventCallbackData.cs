namespace Ulvar;

/// <summary>Reports that a thread with an event marker has started, ended, or been switched on or off.</summary>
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
        Pause, // holds the time, and calls back again in each frame
        TimeModified, // the callback changed the timeline's time
        Restart, // jumps to time 0
    }

    public TimelineEvent TimelineEvent { get; } = timelineEvent;

    public TimelineEvent.EventTypes EventType { get; } = eventType;

    /// <summary>Whether the named thread has just been switched on.</summary>
    public bool Enables(string thread) => EventType == TimelineEvent.EventTypes.OnThreadEnable && IsOf(thread);

    /// <summary>Whether the time has just reached the start of the named thread.</summary>
    public bool Starts(string thread) => EventType == TimelineEvent.EventTypes.OnStartTime && IsOf(thread);

    bool IsOf(string thread) => TimelineThread?.Name == thread;
}
