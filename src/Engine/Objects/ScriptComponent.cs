using System.Collections;

namespace Vaskel;

/// <summary>
/// A component whose behaviour is written as callbacks. The engine calls only those that a class overrides, so the
/// others cost nothing.
/// </summary>
public abstract partial class ScriptComponent : Component
{
    internal int frameSlot = -1,
        lateFrameSlot = -1,
        fixedStepSlot = -1;

    internal bool started;
    internal List<Routine>? routines;

    /// <summary>Once, before the first frame, late frame or fixed step; never inside the creating call.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnFrame() { }

    /// <summary>After routines and animation, before anything is drawn.</summary>
    protected internal virtual void OnLateFrame() { }

    protected internal virtual void OnFixedStep() { }

    /// <summary>On a camera's object: before the camera looks for what it sees. Its lens and target may still change.</summary>
    protected internal virtual void OnPreCull() { }

    /// <summary>On a camera's object: before the camera draws. Its target, fog and shader values may still change.</summary>
    protected internal virtual void OnPreRender() { }

    /// <summary>On a camera's object: when the camera has drawn. What is drawn now comes on top.</summary>
    protected internal virtual void OnPostRender() { }

    /// <summary>The game went to the background, or came back.</summary>
    protected internal virtual void OnPause(bool paused) { }

    /// <summary>The game ends; everything is still there.</summary>
    protected internal virtual void OnQuit() { }

    /// <summary>
    /// Starts a routine and runs its first step before returning. It goes on while the object is inactive, and ends with
    /// it; an object that is inactive already can't start one.
    /// </summary>
    public Routine StartCoroutine(IEnumerator steps) => Engine.Current.Routines.Start(this, steps);

    /// <summary>Ends all of the component's routines, and with them its delayed calls.</summary>
    public void StopRoutines() => Engine.Current.Routines.EndAll(this);

    internal override void Registered(bool runs) => Engine.Current.Callbacks.Register(this, runs);

    internal override void Released() => StopRoutines();
}
