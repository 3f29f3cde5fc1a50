/*
 * AIAction_Patrol reports an arrival to HandleLocationReached, which turns the waypoint's type
 * into state: a timer, a script to wait for, an action to sit out or an interaction.
 * EvaluateWeight then works through that state and returns the pause weight as long as something
 * holds the character. An empty clip comes first, then the script, the action and the timer. When
 * nothing is left, it clears the state and lets the path move again, so that the patrol can go on.
 */
using static AnimationConstants;
using WayPointType = SMk_Waypoint.SMk_WayPointType;

/// <summary>Holds a patrol at a waypoint: for a moment, an action, until a script lets it go, or for good.</summary>
public sealed partial class AIAction_PatrolPause : AIAction
{
    const float PauseSeconds = 2;
    /// <summary>
    /// Floats of this size are 64 apart, so taking off a frame's time leaves the timer unchanged.
    /// </summary>
    const float ForEver = 1e9f;
    const int NoAction = -1;

    public bool pauseConditionMet; // holds while a waypoint's condition is in this state
    public bool pauseOnReload; // once alarmed, stands still whenever the clip is empty

    SMk_Waypoint? activeWaypoint;
    Messager? activeTriggerMessage; // set at a waypoint whose script decides
    float pauseTimer;
    bool waitForActionEnd;

    AIAction_Patrol? actionPatrol;
    bool canSeekCover;

    public override string ActionTokenName() => "enemypatrolpause";

    public override string ActionStatus() =>
        $"""
        {base.ActionStatus()}
        Pause: {pauseTimer:0.0}
        Conditional: {(
            activeTriggerMessage.Alive()
                ? $"{activeTriggerMessage.Name} {activeTriggerMessage.MessagerConditionMet}"
                : "NONE"
        )}
        BlendTo Value: {blendTo:0.0}
        Active waypoint: {activeWaypoint?.markupID ?? "NULL"}
        """;

    public override void LateInit()
    {
        actionPatrol = Brain.FindAIAction<AIAction_Patrol>();
        canSeekCover = Brain.FindAIAction<AIAction_SeekCover>() != null;
        FindCompanions();
    }

    public void BeginIdle() => pauseTimer = PauseSeconds;

    public void HandleLocationReached(SMk_Waypoint waypoint, SMk_Waypoint? nextWaypoint)
    {
        // Waypoints that do not hold him must not leave the previous one active, or he would be
        // blended back onto it.
        activeWaypoint = null;
        switch (waypoint.navigateType)
        {
            case WayPointType.PauseOption or WayPointType.PauseForced:
            case WayPointType.PauseConditional when ScriptHolds(waypoint):
                PauseAt(waypoint, PauseSeconds);
                break;
            case WayPointType.PauseForever:
                PauseAt(waypoint, ForEver);
                break;
            case WayPointType.Action:
                BeginAction(waypoint);
                break;
            case WayPointType.Interact when ScriptHolds(waypoint):
                BeginInteraction(waypoint);
                break;
            // At the end of a path the next waypoint can be the one just reached, and there is
            // nowhere to put him.
            case WayPointType.Teleport when nextWaypoint != null && nextWaypoint != waypoint:
                PutOn(nextWaypoint);
                break;
            case WayPointType.Remove:
                Brain.HandleTriggeredRemoval();
                Brain.SceneObject.Active = false;
                break;
        }
    }

    /// <summary>
    /// More than a query: it runs the timer down, sends the script's message and releases the path,
    /// so an extra call in a frame would shorten the pause.
    /// </summary>
    public override int EvaluateWeight()
    {
        if (Brain.IsDead())
            return EvaluationDead(ActionWeights.INACTIVE);
        // Nobody loads his weapon before the alarm.
        if (
            pauseOnReload
            && Brain.brainStatus?.IsAtEase != true
            && Brain.Weapon is { } weapon
            && weapon.GetCurrentClipAmmo() == 0
            && weapon.GetClipCapacity() >= 1
        )
            return Evaluation(ActionWeights.PATROLPAUSE, "Clip Empty Wait to Reload!");
        // Comes before the timer and the alarm: while a script holds him, neither the two seconds
        // nor an alarm ends the pause.
        if (activeTriggerMessage.Alive())
            return WaitForScript(activeTriggerMessage);
        // An alarm ends timed pauses and actions just for those who can seek cover; without a
        // brain status he counts as being at ease.
        var hasTime = Brain.brainStatus?.IsAtEase != false || !canSeekCover;
        if (hasTime && waitForActionEnd)
            return WaitForAction();
        if (hasTime && pauseTimer > 0)
        {
            pauseTimer -= Time.Delta;
            return ActionWeights.PATROLPAUSE;
        }
        // This also applies if the alarm cut the pause short: when he calms down, he is somewhere else.
        (activeWaypoint, pauseTimer, waitForActionEnd) = (null, 0, false);
        Brain.aiPathBrain?.SetCanMove(true);
        // The next waypoint has to start its blend from zero.
        RestartBlend();
        return ActionWeights.INACTIVE;
    }

    bool ScriptHolds(SMk_Waypoint waypoint)
    {
        // Kept even if the script does not hold him, so that the next evaluation can still pass
        // through WaitForScript, which sends the go message and turns him towards his way.
        activeTriggerMessage = waypoint.Place?.Get<Messager>();
        // Without a Messager the comparison is between null and a bool, which is false, so the
        // waypoint does not hold him.
        return activeTriggerMessage?.MessagerConditionMet == pauseConditionMet;
    }

    void PauseAt(SMk_Waypoint waypoint, float seconds) => (activeWaypoint, pauseTimer) = (waypoint, seconds);

    void BeginAction(SMk_Waypoint waypoint)
    {
        Brain.KillPathSpeed();
        Anim?.SetTrigger(animTR_Action);
        Anim?.SetBool(animVAR_LoopAction, true);
        waitForActionEnd = true;
        PutOn(waypoint);
        // WaitForAction needs the waypoint; it also clears the two seconds, so they are not added
        // to the action.
        PauseAt(waypoint, PauseSeconds);
    }

    void BeginInteraction(SMk_Waypoint waypoint)
    {
        // A blend left complete by the last stop would start the interaction before he stands in
        // place.
        RestartBlend();
        triggerInteract = true;
        Brain.KillPathSpeed();
        Anim?.ResetTrigger(animTR_BreachContinue);
        PauseAt(waypoint, PauseSeconds);
    }

    void PutOn(SMk_Waypoint waypoint) =>
        Brain.Transform.SetPose(waypoint.markUpPos, Bearing.Facing(waypoint.markupYRot));

    int WaitForScript(Messager script)
    {
        if (script.MessagerConditionMet == pauseConditionMet)
            return Evaluation(ActionWeights.PATROLPAUSE, "Pause Condition Met");
        if (pauseTimer > 0)
        {
            pauseTimer = 0; // one more frame, for anything else that the script does when it lets him go
            return ActionWeights.PATROLPAUSE;
        }
        // Forgotten here, so the message goes out once; the timer is already down, and unless an
        // action is pending the next evaluation gives up the weight.
        activeTriggerMessage = null;
        script.MessageSend(Messager_Constants.msgAI_PathGo);
        Brain.aiPathBrain?.SetCanMove(true);
        actionPatrol?.SetOff();
        return Evaluation(ActionWeights.PATROLPAUSE, "Pause condition not met - unpausing next frame");
    }

    int WaitForAction()
    {
        Brain.KillPathSpeed();
        // Without an animator this reads as no action, so he is released instead of waiting for
        // good.
        if ((Anim?.GetInt(animActionType) ?? NoAction) != NoAction)
            return ActionWeights.PATROLPAUSE;
        // The clip may have carried him away from the waypoint, so he is put back on its exact
        // pose.
        if (activeWaypoint != null)
            PutOn(activeWaypoint);
        (activeWaypoint, pauseTimer, waitForActionEnd) = (null, 0, false);
        Brain.aiPathBrain?.SetCanMove(true);
        return Evaluation(ActionWeights.INACTIVE, "Waiting for end action");
    }
}
