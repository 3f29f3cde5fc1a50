namespace Ulvar;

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
