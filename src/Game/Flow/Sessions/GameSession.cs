using System.Collections;

/// <summary>
/// What is loaded to be played or to stand behind the menus: a level, its scenario, the weapons, and perhaps a mission.
/// It keeps waiting while it starts, ends its mission or is released.
/// </summary>
public sealed partial class GameSession : UlvarYieldInstruction
{
    /// <summary>Under this name the asset manager holds the scenes of the last session that loaded any.</summary>
    const string SceneContext = "GameSession";

    readonly GameSessionController sessionController;
    readonly bool mergeAssets; // leaves what was spawned to the next session

    /// <summary>A level alone.</summary>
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

    /// <summary>A fresh attempt at that mission.</summary>
    public GameSession(MissionInstance mi, GameSessionController controller)
        : this("GameSession : MI ", new MissionInstance(mi), controller) { }

    public GameSession(PVPMatchDefinition match, GameSessionController controller)
        : this(
            $"GameSession PVP: {match.friendlyID}",
            new MissionInstance(match.missionRegion, match.missionUID, match.missionStage),
            controller
        ) => PVPMatchDefinition = match;

    /// <summary>The same place as a session that has a mission.</summary>
    /// <param name="useMissionInstance">Plays the mission anew. Without it the session only shows it, until it is promoted.</param>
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

    /// <summary>The mission that is played; none behind the menus.</summary>
    public MissionInstance? MissionInstance { get; private set; }

    /// <summary>The mission whose place this is, without being played.</summary>
    public MissionInstance? ReferenceMissionInstance { get; }

    public ScenarioInstance? ScenarioInstance { get; private set; }

    public PVPMatchDefinition? PVPMatchDefinition { get; }

    /// <summary>Empty for a session that leaves the level as it is.</summary>
    public string LevelDefinitionKey { get; }

    /// <summary>The start failed. The session is the active one all the same.</summary>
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

    /// <summary>A fresh attempt at that mission.</summary>
    public static GameSession ToPlay(MissionInstance mission) => new(mission, Controller);

    public static GameSession ToPlay(PVPMatchDefinition match) => new(match, Controller);

    /// <summary>A fresh attempt at the mission of a session that has one.</summary>
    public GameSession Again() => new(this, useMissionInstance: true, startScenario: true, Controller);

    /// <summary>The place and the people of a session that has a mission. Nobody plays there until it is promoted.</summary>
    /// <param name="merge">Leaves what was spawned to the next session.</param>
    public GameSession Preview(bool merge = false) =>
        new(this, useMissionInstance: false, startScenario: false, merge, Controller);

    /// <summary>Runs a routine on the controller, where it outlives whoever asked for it.</summary>
    public Routine StartCoroutine(IEnumerator routine) => sessionController.StartCoroutine(routine);

    public void SetError() => Error = true;

    /// <summary>The mission that was only shown is now to be played.</summary>
    public void PromoteMissionInstance() => MissionInstance = ReferenceMissionInstance;

    /// <summary>The scenario that was only shown is now to run, with what is loaded of it.</summary>
    public void PromoteScenarioInstance() =>
        ScenarioInstance = new ScenarioInstance(this, MissionInstance!, start: true).TakingOver(ScenarioInstance);

    public bool VerifyMission(string region, string mission, string stage) =>
        MissionInstance is { } mi && (mi.regionHash, mi.missionHash, mi.stageHash) == (region, mission, stage);

    /// <summary>Whether a level has to load on the way to that session.</summary>
    public bool WaitForNextSession(GameSession next) =>
        next.LevelDefinitionKey.Length > 0
        && (next.LevelDefinitionKey != LevelDefinitionKey || SceneCollection == null);

    /// <returns>False if the level has no such section.</returns>
    public static bool ShowNamedSceneSection(string id, bool state) =>
        SectionRoot?.ShowNamedSection(id, state) ?? false;

    public static void ShowAllSceneSections(bool state) => SectionRoot?.ShowAllSections(state);
}
