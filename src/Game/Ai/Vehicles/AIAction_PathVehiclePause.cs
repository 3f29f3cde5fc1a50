using static SMk_Waypoint.SMk_WayPointType;

/// <summary>Holds a vehicle at a waypoint, for good or until a script lets it go.</summary>
public sealed class AIAction_PathVehiclePause : AIAction
{
    public bool pauseConditionMet; // holds while a waypoint's condition is in this state
    public bool startPaused; // held in its first frame
    public float pauseTimer; // seconds to keep waiting after the condition has changed

    Messager? activeTriggerMessage;

    public SMk_Waypoint? ActiveWaypoint { get; private set; }

    bool HoldsForever => ActiveWaypoint?.navigateType == PauseForever;

    bool ConditionHolds =>
        activeTriggerMessage.Alive() && activeTriggerMessage.MessagerConditionMet == pauseConditionMet;

    public override string ActionTokenName() => "pathvehiclepause";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            Pause: {pauseTimer:0.0}
            Conditional: {(activeTriggerMessage.Alive() ? activeTriggerMessage.Name : "NONE")}
            Active waypoint: {ActiveWaypoint?.markupID ?? "NULL"}
            """;

    public bool IsPaused() => HoldsForever || ConditionHolds || (activeTriggerMessage != null && pauseTimer > 0);

    /// <summary>True for any kind of pausing waypoint. The vehicle has nothing else to do there.</summary>
    public bool HandleSplineNodeReached(SMk_Waypoint waypoint)
    {
        var pauses = waypoint.navigateType is PauseOption or PauseForced or PauseConditional or PauseForever;
        ActiveWaypoint = pauses ? waypoint : null;
        if (waypoint.navigateType == PauseConditional)
            activeTriggerMessage = waypoint.markUpVal?.Get<Messager>();
        return pauses;
    }

    public override int EvaluateWeight()
    {
        if (startPaused)
        {
            startPaused = false;
            return Holding("Start Pause");
        }
        if (HoldsForever)
            return Holding("Pause Forever");
        if (activeTriggerMessage is not { } script)
            return ActionWeights.INACTIVE;
        if (ConditionHolds)
            return Holding("Pause Condition Met");
        if (pauseTimer > 0)
        {
            pauseTimer -= Time.Delta;
            return ActionWeights.PATROLPAUSE;
        }
        (ActiveWaypoint, activeTriggerMessage, pauseTimer) = (null, null, 0);
        if (script.Alive())
            script.MessageSend(Messager_Constants.msgAI_PathGo);
        return Holding("Pause condition not met - unpausing next frame");
    }

    int Holding(string reason) => Evaluation(ActionWeights.PATROLPAUSE, reason);
}
