/// <summary>One numbered mode of a <see cref="LogicControllerBase"/>, made of optional callbacks.</summary>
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

    /// <summary>The previous mode, as given to the last begin.</summary>
    public int PreviousModeID { get; private set; } = LogicControllerBase.NoMode;

    /// <summary>The last requested change, even if the mode refused it.</summary>
    public int NextModeID { get; private set; } = LogicControllerBase.NoMode;

    /// <summary>Real seconds since the begin callback last ran, including pauses and slow motion.</summary>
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

    /// <summary>Asks the mode to end. One with a closing animation refuses, plays it, then ends by itself.</summary>
    public bool CallCanChange(int nextMode)
    {
        NextModeID = nextMode;
        return delegateChange?.Invoke(nextMode) ?? true;
    }
}
