/*
 * Keeps the running scripts in lists and calls their start, frame, late-frame and fixed-step
 * callbacks. Register files a script under each callback that its class overrides, and below that
 * in one CallbackList per run order. The script itself stores its index in each list, so leaving
 * needs no search. Each Run method of Callbacks first empties the queue of starts, then runs a
 * round, whose end is fixed in all lists before the first script is called.
 */
using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>Which callbacks a script class overrides.</summary>
[Flags]
enum CallbackKinds
{
    None = 0,
    Start = 1,
    Frame = 2,
    LateFrame = 4,
    FixedStep = 8,
    /// <summary>
    /// Register keeps no list for this and the next two kinds.
    /// </summary>
    PreCull = 16,
    PreRender = 32,
    PostRender = 64,
    Triggers = 128,
    Collisions = 256,
}

/// <summary>The running script components, listed for each callback by run order, then as they were enabled.</summary>
sealed class Callbacks
{
    readonly OrderedCallbacks<FrameCall> frame = new();
    readonly OrderedCallbacks<LateFrameCall> lateFrame = new();
    readonly OrderedCallbacks<FixedStepCall> fixedStep = new();
    readonly Queue<ScriptComponent> starting = new();

    /// <summary>
    /// Calls with true and false must alternate for a script, because leaving uses the slot that
    /// joining stored.
    /// </summary>
    public void Register(ScriptComponent script, bool runs)
    {
        var kinds = script.type.Callbacks;
        if (kinds == CallbackKinds.None)
            return;
        // A script that is switched off and on before its start is queued twice; RunStarts skips
        // the second entry.
        if (runs && (kinds & CallbackKinds.Start) != 0 && !script.started)
            starting.Enqueue(script);
        if ((kinds & CallbackKinds.Frame) != 0)
            frame.Register(script, runs);
        if ((kinds & CallbackKinds.LateFrame) != 0)
            lateFrame.Register(script, runs);
        if ((kinds & CallbackKinds.FixedStep) != 0)
            fixedStep.Register(script, runs);
        if ((kinds & (CallbackKinds.Triggers | CallbackKinds.Collisions)) != 0)
            Engine.Current.Physics.Listen(script, runs);
    }

    public void RunFrame()
    {
        RunStarts();
        frame.Run();
    }

    public void RunLateFrame()
    {
        RunStarts();
        lateFrame.Run();
    }

    public void RunFixedStep()
    {
        RunStarts();
        fixedStep.Run();
    }

    void RunStarts()
    {
        // Scripts that an OnStart enables join this queue and also start before the round.
        while (starting.TryDequeue(out var script))
        {
            // A script that stopped running while it waited is dropped here; enabling it queues it
            // again, as started is still false.
            if (script.started || !script.Running)
                continue;
            // Set before the call, so that an OnStart that fails isn't repeated.
            script.started = true;
            Guarded.Run(script, static s => s.OnStart());
        }
    }
}

interface ICallback
{
    static abstract ref int Slot(ScriptComponent script);
    static abstract void Call(ScriptComponent script);
}

readonly struct FrameCall : ICallback
{
    public static ref int Slot(ScriptComponent script) => ref script.frameSlot;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Call(ScriptComponent script) => script.OnFrame();
}

readonly struct LateFrameCall : ICallback
{
    public static ref int Slot(ScriptComponent script) => ref script.lateFrameSlot;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Call(ScriptComponent script) => script.OnLateFrame();
}

readonly struct FixedStepCall : ICallback
{
    public static ref int Slot(ScriptComponent script) => ref script.fixedStepSlot;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Call(ScriptComponent script) => script.OnFixedStep();
}

/// <summary>Components with one callback, in a list for each run order.</summary>
sealed class OrderedCallbacks<TCallback>
    where TCallback : struct, ICallback
{
    CallbackList<TCallback>[] lists = []; // replaced rather than changed, because a round may be under way

    public void Register(ScriptComponent script, bool runs) => ListFor(script.type.RunOrder).Register(script, runs);

    /// <summary>Calls every component that was there when the round began; new ones wait for the next round.</summary>
    public void Run()
    {
        var round = lists;
        // All ends are fixed first; otherwise a script of order 0 could enable one of order 5 and
        // have it called in the same round.
        foreach (var list in round)
            list.BeginRound();
        foreach (var list in round)
            list.Run();
    }

    /// <summary>
    /// Keeps the lists sorted by order: with -5, 0 and 10 present, order 3 stops at index 2 and
    /// goes in before 10.
    /// </summary>
    CallbackList<TCallback> ListFor(int order)
    {
        var at = 0;
        while (at < lists.Length && lists[at].Order < order)
            at++;
        if (at == lists.Length || lists[at].Order != order)
            lists = [.. lists[..at], new(order), .. lists[at..]];
        return lists[at];
    }
}

/// <summary>Components of one run order. A component that leaves frees its slot; the others keep their order.</summary>
sealed class CallbackList<TCallback>(int order)
    where TCallback : struct, ICallback
{
    ScriptComponent?[] scripts = new ScriptComponent?[64];
    /// <summary>
    /// count includes the holes, so it is the next free index and not the number of scripts.
    /// </summary>
    int count,
        holes,
        inRound;

    public int Order => order;

    public void Register(ScriptComponent script, bool runs)
    {
        ref var slot = ref TCallback.Slot(script);
        if (runs)
        {
            if (count == scripts.Length)
                Array.Resize(ref scripts, count * 2);
            slot = count;
            scripts[count++] = script;
        }
        else
        {
            // Nothing moves up, because a round may be walking the array; a script that leaves
            // before its turn is simply passed over.
            scripts[slot] = null;
            slot = -1;
            holes++;
        }
    }

    public void BeginRound()
    {
        // With 100 entries, closing waits for the 26th hole; short lists wait for the 17th. Only
        // here can scripts move without a running loop skipping or repeating one.
        if (holes > 16 && holes > count / 4)
            CloseHoles();
        inRound = count;
    }

    public void Run()
    {
        var next = 0;
        var end = inRound;
        ScriptComponent? called = null;
        while (next < end) // after a failure, continues with the next component
        {
            try
            {
                // A separate counter, since a variable that is read after a failure can't stay in a register.
                for (var i = next; i < end; i++)
                {
                    // Advanced before the call: if the script at index 3 throws, the loop resumes
                    // at 4.
                    next = i + 1;
                    if (scripts[i] is not { } script)
                        continue;
                    called = script;
                    TCallback.Call(script);
                }
            }
            catch (Exception error)
            {
                Log.Exception(error, called);
            }
        }
    }

    void CloseHoles()
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (scripts[i] is not { } script)
                continue;
            // The slot must follow the move, or the script would later clear another one's entry.
            TCallback.Slot(script) = kept;
            scripts[kept++] = script;
        }
        Array.Clear(scripts, kept, count - kept);
        count = kept;
        holes = 0;
    }
}
