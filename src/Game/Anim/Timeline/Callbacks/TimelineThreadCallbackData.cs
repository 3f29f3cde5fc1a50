namespace Ulvar;

/// <summary>Reports that a thread is about to be switched on or off. The callback decides whether it may.</summary>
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
