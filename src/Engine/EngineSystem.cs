namespace Vaskel;

/// <summary>A part of the engine that has work at fixed points of each frame, such as physics or sound.</summary>
public abstract class EngineSystem
{
    /// <summary>First in the frame, when the clock has advanced: reads outside input.</summary>
    protected internal virtual void OnFrameBegin() { }

    /// <summary>After the fixed step callbacks of the components.</summary>
    protected internal virtual void OnFixedStep() { }

    /// <summary>After frame callbacks and routines, before the late frame: poses become final here.</summary>
    protected internal virtual void OnAnimate() { }

    /// <summary>After the late frame.</summary>
    protected internal virtual void OnDraw() { }

    /// <summary>Last in the frame, after routines have drawn over the picture.</summary>
    protected internal virtual void OnPresent() { }

    /// <summary>Called when the game goes to the background or comes back.</summary>
    protected internal virtual void OnPause(bool paused) { }

    /// <summary>The engine is ending; all scene objects are gone.</summary>
    protected internal virtual void OnEnd() { }
}
