/// <summary>A mode that is written by overriding what it needs.</summary>
public class LogicMode : LogicModeBase
{
    public LogicMode() => AssignDelegates(Begin, Update, End, Change, LateUpdate, Shutdown);

    public virtual void Begin(int prevMode) { }

    public virtual void Update() { }

    public virtual void End(int nextMode) { }

    public virtual void LateUpdate() { }

    /// <returns>False keeps this mode current.</returns>
    public virtual bool Change(int nextMode) => true;

    /// <summary>The controller shuts down, whether this mode is current or not.</summary>
    public virtual void Shutdown() { }
}
