// Starts the mission to be played, and decides when it is won or lost.
public sealed partial class MissionManager
{
    /// <summary>True from the end of a mission until the next one starts.</summary>
    public bool missionCompleteStarted;

    /// <summary>Never null: before the first mission, an empty mission takes its place.</summary>
    public MissionInstance CurrentMissionInstance { get; private set; } = new MissionInstanceNull();

    /// <summary>For reports to a mission: the one being played, or else the last one.</summary>
    public static MissionInstance LastStartedMission => Instance.CurrentMissionInstance;

    /// <summary>For checks whether a mission is on: the active session's. Null behind menus and during loads.</summary>
    public static MissionInstance? SessionMission => GameSessionController.Instance.ActiveSession?.MissionInstance;

    public void OnMissionStart(MissionInstance mi)
    {
        CurrentMissionInstance = mi;
        mi.BeginPlay(ScenarioManager.Instance?.GetAlertTimer() ?? 0);
        MissionMix.Reset();
        Audio.Stop("Group/MusicScenes");
        Audio.SetSwitch("Env_Switch", mi.missionData?.fabricEnvSwitch ?? "");
        Audio.Post(mi.MissionAmbience);
        WriteProfileMission(mi.MissionType, mi.regionHash);
        mi.CreateMissionScorecard();
        missionCompleteStarted = false;
    }

    public void OnObjectiveCriteriaChanged(MissionInstance mi)
    {
        if (missionCompleteStarted)
            return;
        var hasPassed = mi.ObjectivePass is [true, ..];
        var hasFailed = mi.ObjectiveFail.Contains(true);
        if (hasFailed && !(hasPassed && ScenarioManager.Instance is { prioritiseSuccessEvaluation: true }))
            Lose(mi);
        else if (hasPassed && !PlayerController.IsProjectileCameraActive()) // the camera reports the win afterwards
            GameSessionController.Instance.OnMissionComplete(true, MenuController.MenuModes.noMode);
    }

    /// <param name="criteriaIDs">Groups of three: a state, an instance and a class.</param>
    public void AddToCriteria(List<string> criteriaIDs) => CurrentMissionInstance.AddToCriteria(criteriaIDs, true);

    /// <summary>Whether adding these criteria would win the mission.</summary>
    public bool TestCriteriaLookAhead(List<string> criteriaIDs) =>
        CurrentMissionInstance.TestCriteriaLookAhead(criteriaIDs);

    public MissionCriteria.tagType ResolveTagType(SMk_Spawn? spawn, SMk_Player? playerSpawn) =>
        SessionMission?.ResolveTagType(spawn, playerSpawn) ?? MissionCriteria.tagType.undefined;

    /// <inheritdoc cref="MissionInstance.ShowFullAlert"/>
    public bool ShowFullAlert(float delay) => SessionMission?.ShowFullAlert(delay) == true;

    static void Lose(MissionInstance mi)
    {
        mi.LossReason =
            mi.GetCriteriaParameterValue(MissionCriteria.criteriaState_playerSniped) > 0 ? "TX_ObjFail_Sniped"
            : mi.GetCriteriaParameterValue(MissionCriteria.criteriaState_playerDeaths) > 0 ? "TX_ObjFail_Killed"
            : mi.ObjectiveFailText(0);
        AIBrainManager.Instance.SuspendGlobalBrainUpdate(true);
        GameHUDManager.Instance.ShowSnipedHUD(mi.LossReason, false, true);
        GameSessionController.Instance.OnMissionComplete(false, MenuController.MenuModes.noMode);
    }
}
