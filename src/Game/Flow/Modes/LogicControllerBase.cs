using static LogicModeBase;

/// <summary>
/// A state machine of numbered modes, of which at most one is current. When a method refuses, it returns false and
/// changes nothing.
/// </summary>
public class LogicControllerBase
{
    public const int NoMode = -1;

    public bool raiseEvents; // whether SetLogicMode and ForceLogicMode broadcast a LogicModeChangedEvent

    readonly OrderedDictionary<int, LogicModeBase> logicModes = [];
    LogicModeBase? currentLogicMode;

    public int CurrentMode { get; private set; } = NoMode;

    /// <summary>The mode before the last change that wasn't forced.</summary>
    public int PreviousMode { get; private set; } = NoMode;

    public bool RegisterLogicMode(int modeID, LogicModeBase modeObject)
    {
        if (logicModes.ContainsKey(modeID))
            return false;
        Store(modeID, modeObject);
        return true;
    }

    public bool RegisterLogicMode(
        int mode,
        BeginDelegate? begin,
        UpdateDelegate? update,
        EndDelegate? end,
        ChangeDelegate? change
    ) => RegisterLogicMode(mode, new LogicModeBase(begin, update, end, change));

    /// <summary>If the old mode is current, it stays current until the next change.</summary>
    public bool ReplaceLogicMode(int modeID, LogicModeBase modeObject)
    {
        if (!logicModes.TryGetValue(modeID, out var old))
            return false;
        old.OnDeregister();
        Store(modeID, modeObject);
        return true;
    }

    public bool ReplaceLogicMode(
        int mode,
        BeginDelegate? begin,
        UpdateDelegate? update,
        EndDelegate? end,
        ChangeDelegate? change
    ) => ReplaceLogicMode(mode, new LogicModeBase(begin, update, end, change));

    public bool DeRegisterLogicMode(int modeID)
    {
        if (!logicModes.TryGetValue(modeID, out var old))
            return false;
        old.OnDeregister();
        return logicModes.Remove(modeID);
    }

    public int GetLogicMode() => CurrentMode;

    public LogicModeBase? RawLogicMode() => currentLogicMode;

    public LogicModeBase? RawLogicMode(int mode) => logicModes.GetValueOrDefault(mode);

    /// <summary>The first mode of exactly that class.</summary>
    public LogicModeBase? RawLogicMode(Type modeType)
    {
        foreach (var (_, mode) in logicModes)
        {
            if (mode.GetType() == modeType)
                return mode;
        }
        return null;
    }

    /// <summary>How long the current mode has lasted, in real seconds.</summary>
    public float LogicModeTime() => currentLogicMode?.ModeTimeElapsed ?? 0;

    public bool LogicModeTimeElapsed(float duration) => duration <= LogicModeTime();

    public bool SetLogicMode(int newMode) => newMode != CurrentMode && Change(newMode, announces: true);

    /// <summary>Changes the mode without broadcasting an event.</summary>
    /// <param name="canChangeToSameMode">Whether the current mode may end and begin again.</param>
    public bool ChangeLogicMode(int newMode, bool canChangeToSameMode) =>
        (canChangeToSameMode || newMode != CurrentMode) && Change(newMode, announces: false);

    /// <summary>Changes without asking the current mode.</summary>
    public bool ForceLogicMode(int newMode) => Force(newMode, CurrentMode, announces: true);

    /// <summary>Forces a change without an event, and gives the new mode a different previous mode.</summary>
    public bool ForceLogicMode_Alias(int newMode, int aliasPreviousMode) =>
        Force(newMode, aliasPreviousMode, announces: false);

    public bool SetNoMode()
    {
        if (CurrentMode == NoMode || !TryLeave(NoMode))
            return false;
        CurrentMode = NoMode;
        currentLogicMode = null;
        return true;
    }

    /// <summary>Ends the current mode and begins it again, without asking the mode.</summary>
    public void ResetLogicMode()
    {
        currentLogicMode?.CallEnd(CurrentMode);
        RestartLogicMode();
    }

    /// <summary>Begins the current mode again, without ending it.</summary>
    public void RestartLogicMode() => currentLogicMode?.CallBegin(CurrentMode);

    public void UpdateController() => currentLogicMode?.CallUpdate();

    public void LateUpdateController() => currentLogicMode?.CallLateUpdate();

    /// <summary>Notifies every mode. The current mode's number stays, but it gets no more updates.</summary>
    public void Shutdown()
    {
        foreach (var mode in logicModes.Values.ToArray())
            mode.CallShutdown();
        currentLogicMode = null;
    }

    void Store(int modeID, LogicModeBase mode)
    {
        mode.OnRegister();
        mode.ModeID = modeID;
        logicModes[modeID] = mode;
    }

    bool Change(int newMode, bool announces)
    {
        if (!logicModes.TryGetValue(newMode, out var next) || !TryLeave(newMode))
            return false;
        PreviousMode = CurrentMode;
        Enter(newMode, next, PreviousMode, announces);
        return true;
    }

    bool Force(int newMode, int toldPrevious, bool announces)
    {
        if (newMode == CurrentMode || !logicModes.TryGetValue(newMode, out var next))
            return false;
        currentLogicMode?.CallEnd(newMode);
        Enter(newMode, next, toldPrevious, announces);
        return true;
    }

    bool TryLeave(int newMode)
    {
        if (currentLogicMode?.CallCanChange(newMode) == false)
            return false;
        currentLogicMode?.CallEnd(newMode);
        return true;
    }

    void Enter(int newMode, LogicModeBase next, int toldPrevious, bool announces)
    {
        var oldMode = CurrentMode;
        CurrentMode = newMode;
        if (announces && raiseEvents)
            new LogicModeChangedEvent(oldMode, newMode).BroadcastFrom(this);
        currentLogicMode = next;
        next.CallBegin(toldPrevious);
    }
}
