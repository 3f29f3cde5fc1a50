using System.Collections;

/// <summary>
/// What is loaded to be played, or as a backdrop for the menus: a level, its scenario, the weapons, and perhaps a
/// mission. Can be waited for while it starts, ends its mission or is released.
/// </summary>
public sealed partial class GameSession : UlvarYieldInstruction
{
    /// <summary>The asset manager's name for the scenes of the last session that loaded any.</summary>
    const string SceneContext = "GameSession";

    readonly GameSessionController sessionController;
    readonly bool mergeAssets; // leaves spawned objects to the next session

    /// <summary>Only a level.</summary>
    public GameSession(string uid, GameSessionController controller)
        : base($"GameSession : {uid}")
    {
        sessionController = controller;
        LevelDefinitionKey = uid;
    }

    /// <summary>A backdrop for the menus.</summary>
    public GameSession(string level, string scenario, bool merge, GameSessionController controller)
        : this(level, controller)
    {
        SetYieldInstructionID($"GameSession : {level} {scenario}");
        mergeAssets = merge;
        ScenarioInstance = new ScenarioInstance(this, scenario, start: false, merge);
    }

    public GameSession(string region, string mission, string stage, GameSessionController controller)
        : this($"GameSession : {region}!{mission}!{stage}", new MissionInstance(region, mission, stage), controller) { }

    /// <summary>A new attempt at that mission.</summary>
    public GameSession(MissionInstance mi, GameSessionController controller)
        : this("GameSession : MI ", new MissionInstance(mi), controller) { }

    public GameSession(PVPMatchDefinition match, GameSessionController controller)
        : this(
            $"GameSession PVP: {match.friendlyID}",
            new MissionInstance(match.missionRegion, match.missionUID, match.missionStage),
            controller
        ) => PVPMatchDefinition = match;

    /// <summary>The same place as another session with a mission.</summary>
    /// <param name="useMissionInstance">Whether to play the mission again, instead of only showing it.</param>
    public GameSession(GameSession gs, bool useMissionInstance, bool startScenario, GameSessionController controller)
        : this(gs, useMissionInstance, startScenario, merge: false, controller) { }

    public GameSession(
        GameSession gs,
        bool useMissionInstance,
        bool startScenario,
        bool merge,
        GameSessionController controller
    )
        : this(gs.MissionInstance!.MissionLocation, controller)
    {
        var mission = gs.MissionInstance;
        SetYieldInstructionID($"GameSession : GS M{merge}");
        mergeAssets = merge;
        MissionInstance = useMissionInstance ? new MissionInstance(mission) : null;
        ReferenceMissionInstance = new MissionInstance(mission);
        ScenarioInstance = new ScenarioInstance(this, mission, startScenario, merge);
        PVPMatchDefinition = gs.PVPMatchDefinition;
    }

    GameSession(string id, MissionInstance mission, GameSessionController controller)
        : this(mission.MissionLocation, controller)
    {
        SetYieldInstructionID(id);
        MissionInstance = mission;
        ScenarioInstance = new ScenarioInstance(this, mission, start: true);
    }

    static GameSessionController Controller => GameSessionController.Instance;

    /// <summary>The mission being played; null behind the menus.</summary>
    public MissionInstance? MissionInstance { get; private set; }

    /// <summary>The mission whose place is shown without being played.</summary>
    public MissionInstance? ReferenceMissionInstance { get; }

    public ScenarioInstance? ScenarioInstance { get; private set; }

    public PVPMatchDefinition? PVPMatchDefinition { get; }

    /// <summary>Empty if the session doesn't change the level.</summary>
    public string LevelDefinitionKey { get; }

    /// <summary>Whether the start failed. The session is active all the same.</summary>
    public bool Error { get; private set; }

    public static SceneCollection? SceneCollection => GameAssetManager.Instance.RegisteredSceneCollection(SceneContext);

    public static SceneSectionRoot? SectionRoot
    {
        get
        {
            var roots = (SceneCollection?.RootObjects() ?? [])
                .Select(static root => root.Get<SceneSectionRoot>())
                .OfType<SceneSectionRoot>()
                .ToList();
            if (roots.Count > 1)
                Log.Error("Multiple SceneSectionRoot components found");
            return roots is [var only] ? only : null;
        }
    }

    MissionInstance? AnyMission => MissionInstance ?? ReferenceMissionInstance;

    public static GameSession ToPlay(string region, string mission, string stage) =>
        new(region, mission, stage, Controller);

    /// <summary>A new attempt at that mission.</summary>
    public static GameSession ToPlay(MissionInstance mission) => new(mission, Controller);

    public static GameSession ToPlay(PVPMatchDefinition match) => new(match, Controller);

    /// <summary>A new attempt at this session's mission.</summary>
    public GameSession Again() => new(this, useMissionInstance: true, startScenario: true, Controller);

    /// <summary>Shows the place and people of this session's mission. Nobody plays until it is promoted.</summary>
    /// <param name="merge">Whether to leave spawned objects to the next session.</param>
    public GameSession Preview(bool merge = false) =>
        new(this, useMissionInstance: false, startScenario: false, merge, Controller);

    /// <summary>Runs a routine on the controller, so that it outlives its caller.</summary>
    public Routine StartCoroutine(IEnumerator routine) => sessionController.StartCoroutine(routine);

    public void SetError() => Error = true;

    /// <summary>From now on, plays the mission that was only shown.</summary>
    public void PromoteMissionInstance() => MissionInstance = ReferenceMissionInstance;

    /// <summary>From now on, runs the scenario that was only shown, reusing what is loaded.</summary>
    public void PromoteScenarioInstance() =>
        ScenarioInstance = new ScenarioInstance(this, MissionInstance!, start: true).TakingOver(ScenarioInstance);

    public bool VerifyMission(string region, string mission, string stage) =>
        MissionInstance is { } mi && (mi.regionHash, mi.missionHash, mi.stageHash) == (region, mission, stage);

    /// <summary>Whether changing to that session involves loading a level.</summary>
    public bool WaitForNextSession(GameSession next) =>
        next.LevelDefinitionKey.Length > 0
        && (next.LevelDefinitionKey != LevelDefinitionKey || SceneCollection == null);

    /// <returns>False if the level has no such section.</returns>
    public static bool ShowNamedSceneSection(string id, bool state) =>
        SectionRoot?.ShowNamedSection(id, state) ?? false;

    public static void ShowAllSceneSections(bool state) => SectionRoot?.ShowAllSections(state);
}
