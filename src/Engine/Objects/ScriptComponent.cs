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

    /// <summary>Called once, before the first frame, late frame or fixed step; never in the creating call.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnFrame() { }

    /// <summary>Called after routines and animation, before anything is drawn.</summary>
    protected internal virtual void OnLateFrame() { }

    protected internal virtual void OnFixedStep() { }

    /// <summary>On a camera's object: called before the camera culls. Its lens and target may change.</summary>
    protected internal virtual void OnPreCull() { }

    /// <summary>On a camera's object: called before it draws. Its target, fog and shader values may change.</summary>
    protected internal virtual void OnPreRender() { }

    /// <summary>On a camera's object: called after the camera has drawn. Anything drawn now comes on top.</summary>
    protected internal virtual void OnPostRender() { }

    /// <summary>Called when the game goes to the background or comes back.</summary>
    protected internal virtual void OnPause(bool paused) { }

    /// <summary>Called when the game ends, while everything still exists.</summary>
    protected internal virtual void OnQuit() { }

    /// <summary>
    /// Starts a routine and runs its first step before returning. The routine continues while the object is inactive,
    /// and ends with it. An object that is already inactive can't start one.
    /// </summary>
    public Routine StartCoroutine(IEnumerator steps) => Engine.Current.Routines.Start(this, steps);

    /// <summary>Ends all of the component's routines and delayed calls.</summary>
    public void StopRoutines() => Engine.Current.Routines.EndAll(this);

    internal override void Registered(bool runs) => Engine.Current.Callbacks.Register(this, runs);

    internal override void Released() => StopRoutines();
}
