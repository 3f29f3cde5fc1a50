using System.Collections;

namespace Vaskel;

/// <summary>
/// Advances all routines, each at the point of the frame that it waits for, in the order in which they began to wait
/// there. One that waits for another routine stands in no list: the other one resumes it.
/// </summary>
public sealed class Routines
{
    readonly List<Routine> frame = [];
    readonly List<Routine> endOfFrame = [];
    readonly List<Routine> fixedStep = [];
    bool runningFrame;

    internal Routine Start(ScriptComponent host, IEnumerator steps)
    {
        var routine = new Routine(host, steps);
        if (host.Alive())
        {
            Link(routine);
            Advance(routine)?.Add(routine);
        }
        else
        {
            Log.Error("[ROUTINE] A destroyed component can't run routines; this one does not start", host);
            routine.Finished = true;
        }
        return routine;
    }

    internal void RunFrame()
    {
        runningFrame = true;
        Run(frame);
        runningFrame = false;
    }

    internal void RunEndOfFrame() => Run(endOfFrame);

    internal void RunFixedStep() => Run(fixedStep);

    internal void End(Routine routine)
    {
        routine.Finished = true;
        routine.part?.Stop();
        Unlink(routine);
        if (!routine.stepping)
            Release(routine);
        if (routine.waiters is not { } waiters)
            return;
        routine.waiters = null;
        foreach (var waiter in waiters)
        {
            if (waiter.Finished)
                continue;
            waiter.wait = WaitKind.None;
            if (runningFrame)
                Advance(waiter)?.Add(waiter);
            else
                frame.Add(waiter);
        }
    }

    void Run(List<Routine> list)
    {
        // Routines that join during the round stand behind the end and wait for the next one.
        var end = list.Count;
        var kept = 0;
        for (var i = 0; i < end; i++)
        {
            var routine = list[i];
            if (routine.Finished)
                continue;
            if (routine.wait == WaitKind.None || IsDue(routine))
            {
                var next = Advance(routine);
                if (next != list)
                {
                    next?.Add(routine);
                    continue;
                }
            }
            if (kept != i)
                list[kept] = routine;
            kept++;
        }
        if (kept < end)
            list.RemoveRange(kept, end - kept);
    }

    static bool IsDue(Routine routine)
    {
        if (routine.wait == WaitKind.Time)
            return Time.PreciseNow >= routine.resumeAt;
        try
        {
            return !routine.instruction!.keepWaiting;
        }
        catch (Exception error)
        {
            Log.Exception(error, routine.host);
            routine.Stop();
            return false;
        }
    }

    /// <summary>Runs one step. The answer is the list in which the routine waits now, if it waits in one.</summary>
    List<Routine>? Advance(Routine routine)
    {
        bool goesOn;
        object? value;
        routine.stepping = true;
        try
        {
            goesOn = routine.steps.MoveNext();
            value = goesOn ? routine.steps.Current : null;
        }
        catch (Exception error)
        {
            Log.Exception(error, routine.host);
            goesOn = false;
            value = null;
        }
        routine.stepping = false;
        if (routine.Finished)
        {
            Release(routine); // it was stopped from inside its own step
            return null;
        }
        if (!goesOn)
        {
            End(routine);
            return null;
        }
        routine.wait = WaitKind.None;
        return value == null ? frame : WaitFor(routine, value);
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
                routine.wait = WaitKind.Time;
                routine.resumeAt = Time.PreciseNow + wait.Seconds;
                return frame;
            case CustomYieldInstruction instruction:
                routine.wait = WaitKind.Instruction;
                routine.instruction = instruction;
                return frame;
            case Routine other:
                return WaitForOther(routine, other);
            case IEnumerator nested:
                routine.part = Start(routine.host, nested);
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
        routine.next = routine.host.firstRoutine;
        if (routine.next != null)
            routine.next.previous = routine;
        routine.host.firstRoutine = routine;
    }

    static void Unlink(Routine routine)
    {
        if (routine.previous != null)
            routine.previous.next = routine.next;
        else
            routine.host.firstRoutine = routine.next;
        if (routine.next != null)
            routine.next.previous = routine.previous;
        routine.previous = routine.next = null;
    }
}
