using static MissionCriteria;

// Counts events, and works out the state of the three objectives from them.
public partial class MissionInstance
{
    const long NotYetKnown = 999999; // above the limits in all objectives

    readonly ExpressionContext criteriaExpressionContext = new();
    readonly Objective[] objectives = [];
    bool objectiveFailStateAvailable = true;
    bool processCriteria;

    /// <summary>The objectives' states after the winning shot. Nothing after that shot changes them.</summary>
    List<bool>? foreseenStates;

    public List<bool> ObjectivePass { get; } = [false, false, false];

    public List<bool> ObjectiveFail { get; } = [false, false, false];

    /// <summary>Whether each objective is passed and not failed.</summary>
    public List<bool> objectiveFinalState { get; private set; } = [false, false, false];

    public List<bool> ObjectiveFinalState() => objectiveFinalState;

    /// <summary>While the bullet camera is active, nothing can fail the mission.</summary>
    public void SetObjectiveFailStateAvailable(bool available) => objectiveFailStateAvailable = available;

    public long GetCriteriaParameterValue(string param) => criteriaExpressionContext.GetParameterValue(param);

    /// <summary>Makes the late frame check the objectives again.</summary>
    public void OnCriteriaChanged() => processCriteria = true;

    /// <param name="criteriaIDs">Groups of three: state, instance, class. Each raises all three counters.</param>
    public void AddToCriteria(List<string> criteriaIDs, bool changed)
    {
        if (criteriaIDs.Count % 3 != 0)
            Log.Error("Criteria parameter mismatch");
        for (var i = 0; i + 2 < criteriaIDs.Count; i += 3)
        {
            var (state, instanceID, classID) = (criteriaIDs[i], criteriaIDs[i + 1] ?? "", criteriaIDs[i + 2] ?? "");
            Raise(state);
            Raise($"{instanceID}_{state}");
            if (classID != instanceID)
                Raise($"{classID}_{state}");
        }
        processCriteria |= changed;

        void Raise(string name) =>
            criteriaExpressionContext.SetParameterValue(name, GetCriteriaParameterValue(name) + 1);
    }

    public void CheckMissionCriteria()
    {
        if (quit || !processCriteria)
            return;
        UpdateCriteria();
        GameHUDManager.Instance.OnObjectiveCriteriaChanged(this, false);
        MissionManager.Instance.OnObjectiveCriteriaChanged(this);
        processCriteria = false;
    }

    /// <summary>Whether adding these criteria would win the mission. If so, the objectives keep that state.</summary>
    public bool TestCriteriaLookAhead(List<string> criteriaIDs)
    {
        if (objectives is not [var primary, ..])
            return false;
        criteriaExpressionContext.PushParameterMap();
        AddToCriteria(criteriaIDs, changed: false);
        AddFinalCriteria(fail: false);
        List<bool> states = [.. objectives.Select(objective => Holds(objective.Pass) && !Holds(primary.Fail))];
        criteriaExpressionContext.PopParameterMap();
        if (states[0])
            foreseenStates = states;
        return states[0];
    }

    public void UpdateCriteria()
    {
        if (foreseenStates != null)
        {
            objectiveFinalState = foreseenStates;
            return;
        }
        for (var i = 0; i < objectives.Length; i++)
        {
            var hasFailed = Holds(objectives[i].Fail);
            ObjectivePass[i] = Holds(objectives[i].Pass);
            ObjectiveFail[i] = hasFailed && objectiveFailStateAvailable;
            objectiveFinalState[i] = ObjectivePass[i] && !hasFailed;
        }
        if (objectives is [{ Pass: null }, ..]) // the level's script decides
            objectiveFinalState[0] = true;
    }

    /// <summary>In a duel, the result depends on the player's team.</summary>
    public tagType ResolveTagType(SMk_Spawn? spawn, SMk_Player? playerSpawn)
    {
        if (!IsPVP || PVPManager.Instance.SessionMatch() is not { } match)
            return ResolveTagType(spawn);
        return match.GetTeam(null) == match.GetTeam(playerSpawn?.ReplicaKey()) ? tagType.unknown : tagType.primary;
    }

    /// <summary>The result depends on the objective that requires the spawn's death.</summary>
    public tagType ResolveTagType(SMk_Spawn? spawn)
    {
        if (spawn == null)
            return tagType.primary;
        var given = (tagType)EnumHelper.EnumIntValue(typeof(tagType), spawn.tagOverride ?? "", (int)tagType.undefined);
        if (given != tagType.undefined)
            return given;
        var isEnemy = spawn.GetBrain() is { } brain && brain.Alive() && brain.IsEnemySimple();
        if (
            objectives is [var primary, ..]
            && (
                primary.Names(spawn)
                || primary.Counters.Contains(criteriaState_kills)
                || (isEnemy && primary.Counters.Contains(criteriaState_enemyKills))
            )
        )
            return tagType.primary;
        return isEnemy || objectives.Any(objective => objective.Names(spawn)) ? tagType.secondary : tagType.unknown;
    }

    static bool Holds(DynamicExpressionEval? condition) => condition?.Evaluate() == 1;

    void AddFinalCriteria(bool fail)
    {
        Set(criteriaState_time, (long)MathF.Round(missionTimer));
        Set(criteriaState_reloads, numReloads);
        Set(criteriaState_shots, numShots);
        Set(criteriaState_misses, numMisses);
        processCriteria = true;

        void Set(string name, long value) =>
            criteriaExpressionContext.SetParameterValue(name, fail ? NotYetKnown : value);
    }

    Objective[] CompileObjectives(MetaMissionData row)
    {
        // Failing any objective loses the mission, so the player's death counts as failing the two lesser ones.
        string?[] failures = CanPlayerRespawn
            ? [row.objective1Fail, null, null]
            : [row.objective1Fail, $"{criteriaState_playerDeaths}>0", $"{criteriaState_playerSniped}>0"];
        return
        [
            .. failures.Select(
                (failure, i) =>
                    new Objective(
                        BuildCriteriaEvaluator(row.GetObjective(i), row.GetObjectiveCaptureParameters(i)),
                        BuildCriteriaEvaluator(failure, []),
                        ExpressionEvaluator.ExtractParameters(row.GetObjective(i), criteriaExpressionContext)
                    )
            ),
        ];
    }

    DynamicExpressionEval? BuildCriteriaEvaluator(string? condition, List<string> captures)
    {
        if (string.IsNullOrEmpty(condition))
            return null;
        var variables = new Dictionary<char, Func<float>>();
        var remapped = ExpressionEvaluator.RemapToDynamic(condition, criteriaExpressionContext, variables, captures);
        return new DynamicExpressionEval(remapped, variables, condition);
    }

    /// <param name="Counters">The counters in the condition for passing.</param>
    sealed record Objective(DynamicExpressionEval? Pass, DynamicExpressionEval? Fail, List<string> Counters)
    {
        public bool Names(SMk_Spawn spawn) => CountsDeathsOf(spawn.instanceID) || CountsDeathsOf(spawn.classID);

        bool CountsDeathsOf(string? id) =>
            Counters.Contains(id + criteriaState_killsFilter) || Counters.Contains(id + criteriaState_headshotsFilter);
    }
}
