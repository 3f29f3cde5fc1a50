using System.Collections;

/// <summary>
/// One thing that a character can do. In every frame, its brain asks each action for a weight, and lets the heaviest
/// one of each group act. Behaviour strings name an action by its token, and set its fields by name.
/// </summary>
public abstract partial class AIAction
{
    /// <summary>Which of the update hooks run in this frame.</summary>
    [Flags]
    public enum ActionUpdateState
    {
        Update = 1,
        AwakeUpdate = 2,
        ActiveUpdate = 4,
        DebugForceOff = 1024,
    }

    public bool dbgForceOff;

    public ActionUpdateState updateStates = ActionUpdateState.Update;
    public int actionWeight = ActionWeights.NEVER;
    public string evaluateWeightReason = "UNKNOWN";
    public bool removeMeFromBrain; // the brain drops it at its next update, without calling it
    public AIBrainBase? ownerBrain;

    Dictionary<string, Func<string, string>>? accessors;

    /// <summary>The owner, for use in hooks, which only run while there is one.</summary>
    protected AIBrain Brain => (AIBrain)ownerBrain!;

    protected Animator? Anim => ownerBrain?.ownerAnim;

    protected CharController? Character => ownerBrain?.ownerChar;

    /// <summary>Its name in behaviour strings. A class that doesn't override this has no token.</summary>
    public virtual string ActionTokenName() => "unset";

    /// <summary>Only actions in the same group compete.</summary>
    public virtual int GetActionGroup() => 0;

    public AIBrain? OwnerBrain() => ownerBrain as AIBrain;

    public void SetActionOwnerBrain(AIBrainBase owner) => ownerBrain = owner;

    public int ActionWeight() => actionWeight;

    /// <param name="forcedWeight">-1 if the action is to weigh itself.</param>
    public int Evaluate(int forcedWeight) => actionWeight = forcedWeight == -1 ? EvaluateWeight() : forcedWeight;

    public int Evaluation(int weight, string reason)
    {
        evaluateWeightReason = reason;
        return weight;
    }

    public int EvaluationDefault(int weight) => Evaluation(weight, "DEFAULT");

    public int EvaluationDead(int weight) => Evaluation(weight, "DEAD");

    /// <summary>For an action that has nothing left to do.</summary>
    public int EvaluationForceRemove()
    {
        removeMeFromBrain = true;
        return ActionWeights.FORCE_REMOVE;
    }

    public virtual void UpdateFromBrain()
    {
        if (Has(ActionUpdateState.DebugForceOff))
            return;
        if (Has(ActionUpdateState.Update))
            BrainUpdate();
        if (Has(ActionUpdateState.AwakeUpdate))
            BrainAwakeUpdate();
        if (Has(ActionUpdateState.ActiveUpdate))
            BrainActiveUpdate();
    }

    public virtual void LateUpdateFromBrain()
    {
        if (Has(ActionUpdateState.DebugForceOff))
            return;
        if (Has(ActionUpdateState.Update))
            BrainLateUpdate();
        if (Has(ActionUpdateState.AwakeUpdate))
            BrainAwakeLateUpdate();
        if (Has(ActionUpdateState.ActiveUpdate))
            BrainActiveLateUpdate();
    }

    /// <summary>Offers a command to level scripts. The first command with a name is kept.</summary>
    public void AddAccessorAction(string name, Func<string, string> action) => (accessors ??= []).TryAdd(name, action);

    /// <summary>Runs a command for a level script. Unknown commands do nothing.</summary>
    public string RunAction(string name, string variable) => accessors?.GetValueOrDefault(name)?.Invoke(variable) ?? "";

    /// <summary>For developers: its weight, the reason for that, and its state.</summary>
    public virtual string ActionStatus()
    {
        var weight = actionWeight switch
        {
            ActionWeights.FORCE_ACTIVE_NO_OTHERS => "[FExcl]",
            ActionWeights.FORCE_ACTIVE => "[FActv]",
            ActionWeights.FORCE_REMOVE => "[Remove]",
            _ => $"[{actionWeight}] GROUP [{GetActionGroup()}]",
        };
        return $"{GetType().Name} {weight} {updateStates}: {evaluateWeightReason}";
    }

    /// <summary>For developers: draws the action's intentions in the level.</summary>
    public virtual void DrawDebugAction() { }

    /// <summary>Starts a routine that runs for as long as the brain lives.</summary>
    protected Routine StartCoroutine(IEnumerator steps) => Brain.StartCoroutine(steps);

    bool Has(ActionUpdateState state) => (updateStates & state) != 0;
}
