/*
 * Keeps a running time that moves by one frame's step whenever it is evaluated. Calculate sets up
 * the state on its first call, lets Advance move the time until the timer is complete, and
 * publishes both the time and the completed flag. Advance handles the ends of the range by timer
 * type, with EndsLastLoop counting the loops.
 */
namespace Ulvar;

/// <summary>Runs from one time to another, one frame per evaluation: once, in loops, or back and forth.</summary>
[GraphNode("Time/Timer")]
public sealed class GraphNodeTimeTimer : GraphNodeMath<float>
{
    readonly GraphNodeInputConnector<TimerType> timerType;
    readonly GraphNodeInputConnector<float> start,
        end;
    readonly GraphNodeInputConnector<int> loopCount; // 0 for no limit
    readonly GraphNodeOutputConnector<bool> isComplete;
    float time;
    int loopsLeft;
    bool hasStarted,
        runsBack,
        complete;

    public GraphNodeTimeTimer()
        : base("T", "Time")
    {
        (timerType, start, end) = (
            AddInput<TimerType>("TT", "Type", "Timer Type"),
            AddInput<float>("TS", "Start", "Start Time"),
            AddInput("TE", "End", "End Time", 1f)
        );
        (loopCount, isComplete) = (
            AddInput<int>("LP", "Loops", "Number of times to loop"),
            AddOutput<bool>("C", "Complete", "Completed?")
        );
    }

    public enum TimerType
    {
        Once = 0,
        Loop = 1,
        PingPong = 2,
    }

    protected override float Calculate()
    {
        // Start time and loop count are taken once, whereas the bounds below are read again on
        // every call.
        if (!hasStarted)
            (hasStarted, time, loopsLeft) = (true, start.Value, loopCount.Value);
        if (!complete)
            Advance(MathF.Min(start.Value, end.Value), MathF.Max(start.Value, end.Value));
        isComplete.Value = complete;
        return time;
    }

    void Advance(float low, float high)
    {
        // The comparison binds first: time rises if exactly one of "end is not below start" and
        // runsBack holds.
        time += end.Value >= start.Value != runsBack ? OwnerGraph.TimeStep : -OwnerGraph.TimeStep;
        // Differs from time only if this step went past an end.
        var bound = MathF.Min(MathF.Max(time, low), high);
        switch (timerType.Value)
        {
            case TimerType.Once:
                (time, complete) = (bound, bound == end.Value);
                break;
            case TimerType.Loop when time != bound:
                // Carries the overshoot into the next loop, so no time is lost: from 0 to 1, a
                // time of 1.1 becomes 0.1, and counting down, -0.1 becomes 0.9.
                complete = EndsLastLoop();
                time = complete ? bound : time - MathF.CopySign(high - low, time - bound);
                break;
            case TimerType.PingPong when time != bound:
                // Only the way back counts as a loop. At a turn the overshoot is mirrored: past 1,
                // a time of 1.1 becomes 0.9.
                complete = runsBack && EndsLastLoop();
                (time, runsBack) = (complete ? low : 2 * bound - time, !runsBack);
                break;
        }
    }

    /// <summary>
    /// A count of 0 is never decremented, so it never ends. A count of 2 gives false, then true.
    /// </summary>
    bool EndsLastLoop() => loopsLeft > 0 && --loopsLeft == 0;
}
