namespace Ulvar;

// How the timeline moves from the time shown to the next one.
public sealed partial class TimelineController
{
    const float NothingShown = -1;

    float shownTime;
    int windowsPassed; // by the modifier's time, or in the repeating range

    /// <summary>The part of the timeline that the time stays in, and how often it has been passed.</summary>
    readonly record struct Window(float Start, float End, TimeModifier.ClampModes Mode, int Passed);

    /// <summary>Jumps to a time. If this is outside the playing range, the range is complete.</summary>
    public void SetLocalTime(float localTime)
    {
        Modifier.SetLocalTime(localTime - Modifier.clampStartTime);
        StopHolding();
        if (ActiveRange?.Contains(localTime) == false)
            CompleteRange();
    }

    /// <summary>Keeps in step with the thread around this timeline. Small differences are played through.</summary>
    internal void KeepInStep(float threadTime)
    {
        if (MathF.Abs(Time - threadTime) > TimelineThread.MostDrift)
            SetLocalTime(threadTime);
        else
            Modifier.Adjust(threadTime - Modifier.clampStartTime);
    }

    // The modifier's time runs by itself, and anybody may set it. Each such call increases the modifier's Seeks. If it
    // differs from seeksSeen here, the timeline jumps to the time that was Sought, without playing what is in between,
    // and plays on from there. The timeline's own corrections also count as calls, which Settle takes into account.
    void Play()
    {
        var threads = playing;
        var sought = Modifier.Seeks != seeksSeen;
        seeksSeen = Modifier.Seeks;
        if (sought)
            windowsPassed = Modifier.Sought.Increments;
        var time = Modifier.Time;
        var window = new Window(
            Modifier.clampStartTime,
            Modifier.clampEndTime,
            Modifier.ClampMode,
            Modifier.Increments
        );
        if (PlayRestOfRange(time, ref sought))
        {
            if (playing == threads && Modifier.Seeks != seeksSeen)
                Play(); // a callback changed the time
            return;
        }
        var rangeKeeps = KeepToRange(ref time, ref window, report: !sought);
        if (playing != threads)
            return;
        if (Modifier.Seeks != seeksSeen)
        {
            Play(); // another range has started, or a callback changed the time
            return;
        }
        // A timeline that was set to its end just ends. One that plays up to its end first plays what is left.
        var isOver = time > endTime - LastMoment;
        if (isOver && sought && End())
            return;
        var moved = MoveTo(Limited(time), window, sought);
        if (playing != threads || (isOver && !moved && End()))
            return;
        windowsPassed = window.Passed;
        if (moved)
        {
            Follow();
        }
        else if (rangeKeeps)
        {
            Modifier.SetLocalTime(time - Modifier.clampStartTime);
            Settle();
        }
        if (playing == threads && StepThreads(shownTime) && playing == threads)
            Follow();
        ResetJumps();
    }

    float Limited(float time) => float.Clamp(time, startTime, float.Max(startTime, endTime - LastMoment));

    bool End()
    {
        switch (onEndAction)
        {
            case OnEndActionType.Disable:
                SceneObject.Active = false;
                return true;
            case OnEndActionType.Destroy:
                ObjectPoolManager.Instance.Destroy(SceneObject);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Jumps to the time that a jump or callback has set.</summary>
    void Follow()
    {
        Settle();
        GoTo(Limited(Modifier.Time));
    }

    void Settle()
    {
        seeksSeen = Modifier.Seeks;
        windowsPassed = Modifier.Increments;
    }

    /// <summary>Starts from the time that the modifier was set to, if any, or else from the time shown.</summary>
    /// <returns>Whether a callback or a jump changed the time; the same goes for the methods below.</returns>
    bool MoveTo(float time, in Window window, bool sought) =>
        sought ? GoTo(Limited(Modifier.Sought.Time)) || PlayTo(time, window)
        : shownTime == NothingShown ? GoTo(time)
        : PlayTo(time, window);

    /// <summary>Plays everything in between, even if the time has turned back or started again.</summary>
    bool PlayTo(float time, in Window window)
    {
        var passes = window.Passed - windowsPassed;
        var last = window.End - LastMoment;
        if (passes == 0 || window.Mode is not (TimeModifier.ClampModes.Loop or TimeModifier.ClampModes.PingPong))
            return PlayOn(time);
        if (window.Mode == TimeModifier.ClampModes.PingPong)
        {
            var forward = int.IsEvenInteger(windowsPassed) == passes > 0;
            for (var i = 0; i < int.Abs(passes); i++, forward = !forward)
            {
                if (
                    forward
                        ? PlayForward(last) || StepThreads(last)
                        : PlayBackward(window.Start) || StepThreads(window.Start)
                )
                    return true;
            }
            return PlayOn(time);
        }
        for (var i = 0; i < passes; i++)
        {
            if (PlayForward(last) || StepThreads(last))
                return true;
            foreach (var thread in playing!)
                thread.threadComponent?.BeginAgain();
            if (GoTo(window.Start) || StepThreads(window.Start))
                return true;
        }
        for (var i = 0; i > passes; i--)
        {
            if (PlayBackward(window.Start) || StepThreads(window.Start) || GoTo(last) || StepThreads(last))
                return true;
        }
        return PlayOn(time);
    }

    bool PlayOn(float time) => time > shownTime ? PlayForward(time) : time < shownTime && PlayBackward(time);

    /// <summary>Animates the threads that are present at a time, and drops the others.</summary>
    /// <returns>Whether a callback changed the time or switched the timeline off.</returns>
    bool StepThreads(float time)
    {
        if (playing is not { } threads)
            return true;
        var changed = false;
        var kept = 0;
        for (var i = 0; i < threads.Count; i++)
        {
            var thread = threads[i];
            if (thread.threadComponent is not { } component || !component.Alive())
                continue;
            var wasOn = component.IsActiveInHierarchy;
            var isThere = component.Animate(time);
            var isOn = component.IsActiveInHierarchy;
            if (isOn != wasOn && playing == threads)
                changed |= Raise(thread, isOn ? OnThreadEnable : OnThreadDisable);
            if (playing != threads)
                return true;
            if (isThere)
                threads[kept++] = thread;
            else
                thread.plays = false;
        }
        threads.RemoveRange(kept, threads.Count - kept);
        return changed;
    }
}
