namespace Ulvar;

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
