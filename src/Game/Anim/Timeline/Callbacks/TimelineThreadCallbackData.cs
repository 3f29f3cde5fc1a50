namespace Ulvar;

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
