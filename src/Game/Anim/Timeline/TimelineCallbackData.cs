namespace Ulvar;

/// <summary>What a timeline tells the game with each of its calls.</summary>
public abstract class TimelineCallbackData(
    TimelineController timelineController,
    TimelineThreadAnimation? timelineThreadAnimation
)
{
    public TimelineController TimelineController { get; } = timelineController;

    public TimelineThreadAnimation? TimelineThreadAnimation { get; } = timelineThreadAnimation;

    public TimelineThread? TimelineThread => TimelineThreadAnimation?.threadComponent;
}

/// <summary>A thread is about to be switched on or off; the answer says whether it may.</summary>
public sealed class TimelineThreadCallbackData(
    TimelineController controller,
    TimelineThreadAnimation thread,
    TimelineThreadCallbackData.CallbackTypes callbackType
) : TimelineCallbackData(controller, thread)
{
    public enum CallbackTypes
    {
        OnThreadEnable,
        OnThreadDisable,
    }

    public CallbackTypes CallbackType { get; } = callbackType;
}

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

/// <summary>Playback has come to a jump.</summary>
public sealed class TimelineJumpCallbackData(TimelineController controller, TimelineJump timelineJump)
    : TimelineCallbackData(controller, null)
{
    public enum ReturnType
    {
        Default, // jumps backward, but not forward
        ProcessJump,
        IgnoreJump,
        Pause, // holds the time, and asks again in each frame
    }

    public TimelineJump TimelineJump { get; } = timelineJump;
}

/// <summary>A named range plays on, or is complete.</summary>
public sealed class TimelineRangeCallbackData(
    TimelineController controller,
    TimelineRange timelineRange,
    TimelineRangeCallbackData.CallbackTypes callbackType
) : TimelineCallbackData(controller, timelineRange.Get<TimelineThread>()?.GetThreadAnimation())
{
    public enum CallbackTypes
    {
        OnUpdate,
        OnComplete,
    }

    public TimelineRange TimelineRange { get; } = timelineRange;

    public CallbackTypes CallbackType { get; } = callbackType;
}
