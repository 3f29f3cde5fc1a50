namespace Ulvar;

/// <summary>Reports that playback has reached a jump.</summary>
public sealed class TimelineJumpCallbackData(TimelineController controller, TimelineJump timelineJump)
    : TimelineCallbackData(controller, null)
{
    public enum ReturnType
    {
        Default, // jumps backward but not forward
        ProcessJump,
        IgnoreJump,
        Pause, // holds the time, and calls back again in each frame
    }

    public TimelineJump TimelineJump { get; } = timelineJump;
}
