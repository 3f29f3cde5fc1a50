namespace Ulvar;

// How the timeline gets from the time that it shows to the next.
public sealed partial class TimelineController
{
    const float NothingShown = -1;

    float shownTime;
    int windowsPassed; // of the modifier's time, or of the range that repeats

    /// <summary>The stretch that the time keeps to, and how often it has passed it.</summary>
    readonly record struct Window(float Start, float End, TimeModifier.ClampModes Mode, int Passed);

    /// <summary>Goes to a time. The range that plays is complete if the time lies outside it.</summary>
    public void SetLocalTime(float localTime)
    {
        Modifier.SetLocalTime(localTime - Modifier.clampStartTime);
        StopHolding();
        if (ActiveRange?.Contains(localTime) == false)
            CompleteRange();
    }

    /// <summary>Keeps step with the thread that this timeline stands on; a small difference is played through.</summary>
    internal void KeepInStep(float threadTime)
    {
        if (MathF.Abs(Time - threadTime) > TimelineThread.MostDrift)
            SetLocalTime(threadTime);
        else
            Modifier.Adjust(threadTime - Modifier.clampStartTime);
    }

    // The modifier's time runs by itself, and anybody may send it somewhere. Each such call raises the modifier's Seeks; here
    // a number other than seeksSeen means that the time has to go to where it was Sought, without playing what lies between,
    // and plays on from there. The timeline's own corrections are such calls too, and Settle takes note of them.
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
                Play(); // a callback moved the time
            return;
        }
        var rangeKeeps = KeepToRange(ref time, ref window, report: !sought);
        if (playing != threads)
            return;
        if (Modifier.Seeks != seeksSeen)
        {
            Play(); // another range began, or a callback moved the time
            return;
        }
        // Who is sent to the end ends there; who plays on to it still hears what is left.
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

    /// <summary>Goes to where a jump or a callback has set the modifier's time.</summary>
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

    /// <summary>Starts from where the modifier was sent, if it was, and otherwise from the time that shows.</summary>
    /// <returns>Whether a callback or a jump changed the time on the way, here and below.</returns>
    bool MoveTo(float time, in Window window, bool sought) =>
        sought ? GoTo(Limited(Modifier.Sought.Time)) || PlayTo(time, window)
        : shownTime == NothingShown ? GoTo(time)
        : PlayTo(time, window);

    /// <summary>Plays through all that lies between, also where the time turned back or began again.</summary>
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

    /// <summary>Animates the threads that are there, and lets go of the others.</summary>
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
