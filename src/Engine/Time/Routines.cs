using System.Collections;

namespace Vaskel;

/// <summary>
/// Advances all routines, each at the point of the frame that it waits for, in the order in which they began to wait. A
/// routine that waits for another one is in no list: the other one resumes it.
/// </summary>
public sealed class Routines
{
    readonly List<Routine> frame = [];
    readonly List<Routine> endOfFrame = [];
    readonly List<Routine> fixedStep = [];
    int waitingSinceEarlierFrames;
    bool runningFrame;

    internal Routine Start(ScriptComponent host, IEnumerator steps)
    {
        if (host.Alive() && host.SceneObject.ActiveInHierarchy)
            return Begin(host, steps);
        Log.Error($"[ROUTINE] {host} is not active, so it can't start a routine; this one does nothing", host);
        return new Routine(host, steps) { Finished = true };
    }

    /// <summary>Starts a routine even if its host is switched off.</summary>
    internal Routine Begin(ScriptComponent host, IEnumerator steps)
    {
        var routine = new Routine(host, steps);
        Link(routine);
        Advance(routine)?.Add(routine);
        return routine;
    }

    /// <summary>Routines that begin to wait for the next frame after this call don't resume in this one.</summary>
    internal void FrameBegins() => waitingSinceEarlierFrames = frame.Count;

    internal void RunFrame()
    {
        runningFrame = true;
        Run(frame, waitingSinceEarlierFrames);
        runningFrame = false;
    }

    internal void RunEndOfFrame() => Run(endOfFrame, endOfFrame.Count);

    internal void RunFixedStep() => Run(fixedStep, fixedStep.Count);

    /// <summary>Ends all routines of a host. None of them is resumed by another's end.</summary>
    internal void EndAll(ScriptComponent host)
    {
        if (host.routines is not { } family)
            return;
        foreach (var routine in family)
            routine.Finished = true;
        while (family is [.., var last])
            End(last);
    }

    internal void End(Routine routine)
    {
        routine.Finished = true;
        Unlink(routine);
        routine.part?.Stop();
        if (!routine.stepping)
            Release(routine);
        if (routine.waiters is not { } waiters)
            return;
        routine.waiters = null;
        foreach (var waiter in waiters)
        {
            if (waiter.Finished)
                continue;
            if (runningFrame)
                Advance(waiter)?.Add(waiter);
            else
                frame.Add(waiter);
        }
    }

    /// <summary>Advances the routines before the end index. Routines added meanwhile wait for the next round.</summary>
    void Run(List<Routine> list, int end)
    {
        var kept = 0;
        for (var i = 0; i < end; i++)
        {
            var routine = list[i];
            if (routine.Finished)
                continue;
            var place = Advance(routine);
            if (place != list)
                place?.Add(routine);
            else if (kept++ != i)
                list[kept - 1] = routine;
        }
        if (kept < end)
            list.RemoveRange(kept, end - kept);
    }

    /// <summary>
    /// Runs one step, unless the routine is still waiting. Returns the list in which it waits now, or null if it is in
    /// none.
    /// </summary>
    List<Routine>? Advance(Routine routine)
    {
        try
        {
            if (routine.instruction is { keepWaiting: true })
                return frame;
            routine.instruction = null;
            routine.stepping = true;
            var goesOn = routine.steps.MoveNext();
            routine.stepping = false;
            if (goesOn && !routine.Finished)
                return routine.steps.Current is { } value ? WaitFor(routine, value) : frame;
        }
        catch (Exception error)
        {
            Log.Exception(error, routine.host);
            routine.stepping = false;
        }
        if (routine.Finished)
            Release(routine); // the routine was stopped from inside its own step
        else
            End(routine);
        return null;
    }

    List<Routine>? WaitFor(Routine routine, object value)
    {
        if (value == Wait.EndOfFrame)
            return endOfFrame;
        if (value == Wait.FixedStep)
            return fixedStep;
        switch (value)
        {
            case WaitSeconds wait:
                routine.instruction = new WaitUntil(Time.PreciseNow + wait.Seconds);
                return frame;
            case CustomYieldInstruction instruction:
                routine.instruction = instruction;
                return frame;
            case Routine other:
                return WaitForOther(routine, other);
            case IEnumerator nested:
                routine.part = Begin(routine.host, nested);
                return WaitForOther(routine, routine.part);
            default:
                return frame;
        }
    }

    List<Routine>? WaitForOther(Routine routine, Routine other)
    {
        // A routine that has already ended still costs a frame, so that a loop over such routines can't hang the game.
        if (other.Finished)
            return frame;
        (other.waiters ??= []).Add(routine);
        return null;
    }

    static void Release(Routine routine)
    {
        try
        {
            (routine.steps as IDisposable)?.Dispose();
        }
        catch (Exception error)
        {
            Log.Exception(error, routine.host);
        }
    }

    static void Link(Routine routine)
    {
        var family = routine.host.routines ??= [];
        routine.place = family.Count;
        family.Add(routine);
    }

    static void Unlink(Routine routine)
    {
        var family = routine.host.routines!;
        var last = family[^1];
        last.place = routine.place;
        family[last.place] = last;
        family.RemoveAt(family.Count - 1);
    }
}
