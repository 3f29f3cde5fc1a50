/*
 * Everything is forwarded to one private state machine, which OnFrame updates. A mode must be
 * registered before SetLogicMode can enter it; until one is entered, frames do nothing.
 */
using static LogicModeBase;

/// <summary>A component with a state machine, whose current mode it runs every frame.</summary>
public class LogicController : ScriptComponent
{
    readonly LogicControllerBase logicController = new();

    public bool RegisterLogicMode(int modeID, LogicModeBase modeObject) =>
        logicController.RegisterLogicMode(modeID, modeObject);

    /// <summary>
    /// Null callbacks are skipped, and a null change callback permits every change.
    /// </summary>
    public bool RegisterLogicMode(
        int mode,
        BeginDelegate? begin,
        UpdateDelegate? update,
        EndDelegate? end,
        ChangeDelegate? change
    ) => logicController.RegisterLogicMode(mode, begin, update, end, change);

    public bool ReplaceLogicMode(int modeID, LogicModeBase modeObject) =>
        logicController.ReplaceLogicMode(modeID, modeObject);

    public bool ReplaceLogicMode(
        int mode,
        BeginDelegate? begin,
        UpdateDelegate? update,
        EndDelegate? end,
        ChangeDelegate? change
    ) => logicController.ReplaceLogicMode(mode, begin, update, end, change);

    /// <summary>
    /// If the mode is current, it keeps running until the next change.
    /// </summary>
    public bool DeRegisterLogicMode(int modeID) => logicController.DeRegisterLogicMode(modeID);

    public int GetLogicMode() => logicController.CurrentMode;

    /// <summary>
    /// False if the mode is already current, isn't registered, or the current one refuses.
    /// </summary>
    public bool SetLogicMode(int newMode) => logicController.SetLogicMode(newMode);

    public void ResetLogicMode() => logicController.ResetLogicMode();

    public void RestartLogicMode() => logicController.RestartLogicMode();

    public float LogicModeTime() => logicController.LogicModeTime();

    /// <summary>
    /// With no mode the time is 0, so 0 has elapsed but 0.5 hasn't. A mode without a begin callback
    /// reports infinity, so 0.5 has.
    /// </summary>
    public bool LogicModeTimeElapsed(float duration) => logicController.LogicModeTimeElapsed(duration);

    /// <summary>
    /// The event goes out after the old mode's end and before the new one's begin.
    /// </summary>
    public void SetRaiseEvents(bool raiseEvents) => logicController.raiseEvents = raiseEvents;

    protected override void OnFrame() => logicController.UpdateController();
}
