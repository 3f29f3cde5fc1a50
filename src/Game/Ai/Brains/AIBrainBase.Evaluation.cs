/*
 * Each frame, weighs the brain's actions, lets them compete within their groups, and calls
 * ActivateAction or DeactivateAction on those that enter or leave activeActions. Updates then go
 * to every action that reaches a minimum weight, not just to winners, and updateStates tells each
 * one its standing. The steps in Update_Game depend on their order, since they share the action
 * lists and the weights from this frame's evaluation.
 */
using static AIAction.ActionWeights;
using State = AIAction.ActionUpdateState;

// Decides which actions act in a frame.
public abstract partial class AIBrainBase
{
    /// <summary>The winners of this frame, at most one for each group.</summary>
    public readonly List<AIAction> activeActions = [];

    // An action that has once weighed "background" stays here until the actions change or one shuts out all others.
    readonly List<AIAction> backgroundActions = [];
    readonly List<AIAction> previousActions = [];

    /// <summary>The highest weight in this frame, not counting background actions.</summary>
    public int maximumEvaluatedWeight { get; private set; } = NEVER;

    protected override void OnFrame()
    {
        if (brainActive && !AIBrainManager.Instance.GlobalBrainUpdateSuspended())
            Update_Game();
    }

    /// <summary>
    /// Unlike OnFrame, this ignores brainActive. The swap comes last, so a controller requested
    /// during an action's late update is applied in the same frame.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (AIBrainManager.Instance.GlobalBrainUpdateSuspended())
            return;
        foreach (var action in Actions)
            action.LateUpdateFromBrain();
        SwapToRequestedController();
    }

    protected virtual void Update_Game()
    {
        // Must precede the snapshot below: a switch empties activeActions, so the new winners all
        // count as newly activated.
        if (multiActionIndex != previousmultiActionIndex)
            HandleMultiActionChange();
        CalculateCurrentMoveSpeed();
        if (!SceneObject.Active)
            return;
        previousActions.Clear();
        previousActions.AddRange(activeActions);
        // A removed action is no longer weighed, but if it was active it is still in
        // previousActions and so can be deactivated.
        actionListValues.RemoveAll(static action => action.removeMeFromBrain);
        EvaluateActions();
        AnnounceWinners();
        // A forced or intro maximum silences lighter actions: at FORCE_ACTIVE, one weighing INTRO
        // gets no update. Otherwise NEVER serves as the minimum, and background actions are
        // activated again each frame.
        var band = maximumEvaluatedWeight switch
        {
            >= FORCE_ACTIVE_NO_OTHERS => FORCE_ACTIVE_NO_OTHERS,
            >= FORCE_ACTIVE => FORCE_ACTIVE,
            INTRO => INTRO,
            _ => NEVER,
        };
        DoActionUpdates(band);
        if (band != NEVER)
            return;
        foreach (var action in new ActionWalk(backgroundActions))
            action.ActivateAction();
    }

    void EvaluateActions()
    {
        activeActions.Clear();
        var maximum = NEVER;
        foreach (var action in Actions)
        {
            var weight = Weigh(action);
            if (weight == BACKGROUND)
            {
                backgroundActions.AddUnique(action);
                continue;
            }
            Compete(action);
            maximum = Math.Max(maximum, weight);
        }
        if (maximum == FORCE_ACTIVE_NO_OTHERS)
            backgroundActions.Clear();
        // Only now, after the maximum is known, do group winners at or below INACTIVE drop out.
        activeActions.RemoveAll(static best => best.actionWeight <= INACTIVE);
        maximumEvaluatedWeight = maximum;
    }

    static int Weigh(AIAction action)
    {
        // Assignment wipes the last frame's flags; later steps only add to them.
        action.updateStates = action.dbgForceOff ? State.DebugForceOff : State.Update;
        return action.Evaluate(action.dbgForceOff ? action.Evaluation(DEBUG_OFF, "DEBUG FORCED OFF!") : -1);
    }

    // Among equal weights, the first action wins.
    void Compete(AIAction action)
    {
        var group = action.GetActionGroup();
        for (var i = 0; i < activeActions.Count; i++)
        {
            if (activeActions[i].GetActionGroup() != group)
                continue;
            // With weights 5, 8, 8 in one group, the first 8 replaces the 5 and the second is
            // dropped.
            if (action.actionWeight > activeActions[i].actionWeight)
                activeActions[i] = action;
            return;
        }
        activeActions.Add(action);
    }

    void AnnounceWinners()
    {
        foreach (var action in new ActionWalk(activeActions))
        {
            if (!previousActions.Contains(action))
                action.ActivateAction();
            action.updateStates |= State.ActiveUpdate;
        }
        foreach (var action in previousActions)
        {
            // Actions without an ownerBrain are skipped.
            if (!activeActions.Contains(action) && action.ownerBrain != null)
                action.DeactivateAction();
        }
    }

    void DoActionUpdates(int minimumWeight)
    {
        foreach (var action in Actions)
        {
            if (action.actionWeight < minimumWeight)
                continue;
            // A group's loser can still be awake, without the ActiveUpdate flag.
            if (action.actionWeight > INACTIVE)
                action.updateStates |= State.AwakeUpdate;
            action.UpdateFromBrain();
        }
    }
}
