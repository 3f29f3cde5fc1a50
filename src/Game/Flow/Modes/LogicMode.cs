/// <summary>A mode whose behaviour subclasses override.</summary>
public class LogicMode : LogicModeBase
{
    public LogicMode() => AssignDelegates(Begin, Update, End, Change, LateUpdate, Shutdown);

    public virtual void Begin(int prevMode) { }

    public virtual void Update() { }

    public virtual void End(int nextMode) { }

    public virtual void LateUpdate() { }

    /// <returns>False keeps this mode current.</returns>
    public virtual bool Change(int nextMode) => true;

    /// <summary>Called when the controller shuts down, even if this mode isn't current.</summary>
    public virtual void Shutdown() { }
}
