/*
 * Takes the thread animation from the range's own object, or null if no thread is there.
 */
namespace Ulvar;

/// <summary>Reports that a named range is playing or complete.</summary>
public sealed class TimelineRangeCallbackData(
    TimelineController controller,
    TimelineRange timelineRange,
    TimelineRangeCallbackData.CallbackTypes callbackType
) : TimelineCallbackData(controller, timelineRange.Get<TimelineThread>()?.GetThreadAnimation())
{
    public enum CallbackTypes
    {
        /// <summary>
        /// May never come for a short range, whose first report can be OnComplete.
        /// </summary>
        OnUpdate,
        OnComplete,
    }

    public TimelineRange TimelineRange { get; } = timelineRange;

    public CallbackTypes CallbackType { get; } = callbackType;
}
