/*
 * Moves the time across marked spans: forward jumps skip to the span's end, others return to its
 * start. PlayForward tries them on crossing a start or end, JumpAhead tries forward ones inside a
 * span. TryJump asks the callback, spends a repeat and moves the modifier, then the shown time.
 */
using static Ulvar.TimelineJumpCallbackData.ReturnType;

namespace Ulvar;

public sealed partial class TimelineController
{
    readonly List<Jump> jumps = [];

    /// <summary>A jump marker, and how many jumps it has left.</summary>
    sealed class Jump(TimelineJump marker, TimelineThreadAnimation thread)
    {
        public readonly TimelineJump Marker = marker;
        public readonly float Start = thread.startTime;
        public readonly float End = thread.endTime;
        /// <summary>
        /// Zero blocks the jump; a negative count is never used up.
        /// </summary>
        public int Left = marker.repeatCount;

        public bool IsForward => Marker.jumpType == TimelineJump.JumpType.Forward;

        public float Target => IsForward ? End : Start;
    }

    /// <summary>Gives every jump its full number of repeats again, even if its span is playing.</summary>
    public void ResetAllTimeJumps()
    {
        foreach (var jump in jumps)
            jump.Left = jump.Marker.repeatCount;
    }

    /// <summary>If the game decides about jumps, it may leave a span at any time.</summary>
    bool JumpAhead(float time)
    {
        if (JumpCallback == null)
            return false;
        foreach (var jump in jumps)
        {
            // Strict bounds keep a landing on End from setting off the same jump again.
            if (jump.IsForward && jump.Start < time && time < jump.End && TryJump(jump))
                return true;
        }
        return false;
    }

    bool TryJump(Jump jump)
    {
        var threads = playing;
        var allowed = JumpCallback == null || Allows(jump);
        // The callback switched the timeline off, so the caller must stop.
        if (playing != threads)
            return true;
        if (!allowed || jump.Left == 0)
            return false;
        if (jump.Left > 0)
            jump.Left--;
        SetLocalTime(jump.Target);
        GoTo(jump.Target);
        return true;
    }

    bool Allows(Jump jump)
    {
        var answer = JumpCallback!(new TimelineJumpCallbackData(this, jump.Marker));
        if (answer == Pause)
        {
            // Must precede the assignment: once holdingJump is set, Hold returns without saving
            // the modifier's method.
            Hold();
            holdingJump = jump;
            return false;
        }
        StopHolding();
        return answer == ProcessJump || (answer == Default && !jump.IsForward);
    }

    void ResetJumps()
    {
        foreach (var jump in jumps)
        {
            // Start counts as inside, so jumping back from 5 to 2 doesn't refill a span of 2 to 5.
            if (shownTime < jump.Start || shownTime >= jump.End)
                jump.Left = jump.Marker.repeatCount;
        }
    }
}
