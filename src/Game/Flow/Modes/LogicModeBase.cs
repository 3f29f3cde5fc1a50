/// <summary>One numbered mode of a <see cref="LogicControllerBase"/>, made of callbacks of which any may be missing.</summary>
public class LogicModeBase
{
    public delegate void BeginDelegate(int prevMode);
    public delegate void UpdateDelegate();
    public delegate void EndDelegate(int nextMode);

    /// <returns>False refuses the change.</returns>
    public delegate bool ChangeDelegate(int newMode);
    public delegate void LateUpdateDelegate();
    public delegate void ShutdownDelegate();

    BeginDelegate? delegateBegin;
    UpdateDelegate? delegateUpdate;
    EndDelegate? delegateEnd;
    ChangeDelegate? delegateChange;
    LateUpdateDelegate? delegateLate;
    ShutdownDelegate? delegateShutdown;
    double modeStartTime = double.NegativeInfinity;

    public LogicModeBase() { }

    public LogicModeBase(BeginDelegate? begin, UpdateDelegate? update, EndDelegate? end, ChangeDelegate? change) =>
        AssignDelegates(begin, update, end, change, late: null, shut: null);

    public int ModeID { get; set; } = LogicControllerBase.NoMode;

    /// <summary>What its last begin was told.</summary>
    public int PreviousModeID { get; private set; } = LogicControllerBase.NoMode;

    /// <summary>The last change that it was asked about, also one that it refused.</summary>
    public int NextModeID { get; private set; } = LogicControllerBase.NoMode;

    /// <summary>Real seconds since its begin callback last ran; neither pause nor slow motion holds them back.</summary>
    public float ModeTimeElapsed => (float)(Time.RealSinceStart - modeStartTime);

    public virtual void OnRegister() { }

    public virtual void OnDeregister() { }

    public void AssignDelegates(
        BeginDelegate? begin,
        UpdateDelegate? update,
        EndDelegate? end,
        ChangeDelegate? change,
        LateUpdateDelegate? late,
        ShutdownDelegate? shut
    )
    {
        delegateBegin = begin;
        delegateUpdate = update;
        delegateEnd = end;
        delegateChange = change;
        delegateLate = late;
        delegateShutdown = shut;
    }

    public void CallBegin(int prevMode)
    {
        if (delegateBegin == null)
            return;
        PreviousModeID = prevMode;
        modeStartTime = Time.RealSinceStart;
        delegateBegin(prevMode);
    }

    public void CallUpdate() => delegateUpdate?.Invoke();

    public void CallLateUpdate() => delegateLate?.Invoke();

    public void CallEnd(int nextMode) => delegateEnd?.Invoke(nextMode);

    public void CallShutdown() => delegateShutdown?.Invoke();

    /// <summary>Asks the mode to make way. One that has a way out to play declines, begins it, and completes the change itself.</summary>
    public bool CallCanChange(int nextMode)
    {
        NextModeID = nextMode;
        return delegateChange?.Invoke(nextMode) ?? true;
    }
}
