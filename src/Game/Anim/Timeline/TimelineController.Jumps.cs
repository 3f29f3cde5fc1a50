using static Ulvar.TimelineJumpCallbackData.ReturnType;

namespace Ulvar;

public sealed partial class TimelineController
{
    readonly List<Jump> jumps = [];

    /// <summary>A jump marker, and how often it may still jump before the time passes.</summary>
    sealed class Jump(TimelineJump marker, TimelineThreadAnimation thread)
    {
        public readonly TimelineJump Marker = marker;
        public readonly TimelineThreadAnimation Thread = thread;
        public int Left = marker.repeatCount;
    }

    /// <summary>Jumps if the marker jumps from this side of its span.</summary>
    bool TryJump(in Command command)
    {
        var (thread, jump) = (command.Thread, command.Jump!);
        var forward = jump.Marker.jumpType == TimelineJump.JumpType.Forward;
        return command.IsStart == forward && TryJump(jump, forward ? thread.endTime : thread.startTime, command);
    }

    /// <summary>While the game decides about jumps, it may leave a span at any time.</summary>
    bool JumpAhead(float time)
    {
        if (JumpCallback == null)
            return false;
        foreach (var jump in jumps)
        {
            var within = jump.Thread.startTime < time && time < jump.Thread.endTime;
            if (
                within
                && jump.Marker.jumpType == TimelineJump.JumpType.Forward
                && TryJump(jump, jump.Thread.endTime, null)
            )
                return true;
        }
        return false;
    }

    bool TryJump(Jump jump, float target, Command? command)
    {
        var threads = playing;
        var allowed = JumpCallback == null || Allows(jump.Marker, command);
        if (playing != threads)
            return true;
        if (!allowed || jump.Left == 0)
            return false;
        if (jump.Left > 0)
            jump.Left--;
        SetLocalTime(target);
        GoTo(target);
        return true;
    }

    bool Allows(TimelineJump marker, Command? command)
    {
        var answer = JumpCallback!(new TimelineJumpCallbackData(this, marker));
        if (answer == Pause)
        {
            if (holdingJump == null && command != null)
            {
                holdingJump = command;
                Hold();
            }
            return false;
        }
        StopHolding();
        return answer == ProcessJump || (answer == Default && marker.jumpType == TimelineJump.JumpType.Backward);
    }

    void ResetJumps()
    {
        foreach (var jump in jumps)
        {
            if (shownTime < jump.Thread.startTime || shownTime >= jump.Thread.endTime)
                jump.Left = jump.Marker.repeatCount;
        }
    }
}
