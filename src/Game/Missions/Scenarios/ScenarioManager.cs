/// <summary>
/// Turns a scenario's records into markers in the level, runs it, and answers questions about it. There is one manager,
/// in a scene that stays loaded.
/// </summary>
public sealed partial class ScenarioManager : MonoSingleton<ScenarioManager>, IGameSession
{
    const string NoScenario = "ScenarioID";

    public SceneObject? markupPrefab; // has a MarkUp component; every marker is a copy of this
    public List<SceneObject> markupSections = []; // the parents for markers, by section name
    public bool mergeLoad; // whether a build adds to the current scenario, without changing its settings and players

    public readonly List<SMk_Player> playerSpawners = [];

    public readonly List<SMk_Spawn> spawnList = [];

    public readonly List<SMk_SpawnController> spawnControllerList = [];

    public readonly List<SMk_Cover> coverList = [];

    public readonly List<WayPointPath> pathList = [];

    public readonly List<SMk_Interact> interactList = [];

    public readonly List<SMk_Empty> emptyMarkupList = [];

    public readonly List<SMk_Message> messageList = [];

    readonly Dictionary<string, SMk_Spawn> spawnDictionary = [];

    /// <summary>The scenario's settings; empty if there is no scenario.</summary>
    ScenarioData header = new() { scenarioID = NoScenario };
    float alertTimer = 10;

    public string scenarioID => header.scenarioID;

    public bool prioritiseSuccessEvaluation => header.prioritiseSuccessEvaluation;

    /// <summary>The data that was built last; clearing the scenario keeps it.</summary>
    public ScenarioData? loadedScenarioData { get; private set; }

    /// <summary>Receives the commands that a scenario sends to the level as a whole.</summary>
    public MessagerAction_Level? levelMessageReceiver { get; private set; }

    /// <summary>The scenario's faults, one on each line.</summary>
    public string ScenarioErrors { get; private set; } = "";

    /// <summary>The outcome of the build, and notes for the scenario's author.</summary>
    public string ScenarioLoadStatus { get; private set; } = "";

    public void LoadScenario(ScenarioData data, byte[]? navData)
    {
        ClearScenario();
        BuildScenario(data, navData);
    }

    public void ClearScenario()
    {
        doSMKUpdates = processStartUpMessages = false;
        ScenarioErrors = ScenarioLoadStatus = "";
        header = new ScenarioData { scenarioID = NoScenario };
        messageList.Clear();
        MarkUpManager.Instance?.Reset();
        coverList.Clear();
        pathList.Clear();
        interactList.Clear();
        emptyMarkupList.Clear();
        playerSpawners.Clear();
        spawnList.Clear();
        spawnDictionary.Clear();
        spawnControllerList.Clear();
        ClearLevelHandlers();
    }

    public void AddScenarioError(string error)
    {
        ScenarioErrors += $"{error}\n";
        Log.Error($"SCENARIO ERROR: {error}");
    }

    public void AddLoadStatus(string status) => ScenarioLoadStatus += $"\n{status}";

    public void AddLoadStatusSuccessful() => ScenarioLoadStatus += ": OK!";

    /// <summary>Removes the handlers that the last scenario's messages added to the level.</summary>
    void ClearLevelHandlers()
    {
        if (!levelMessageReceiver.Alive())
            return;
        levelMessageReceiver.ownerMessager ??= levelMessageReceiver.Get<Messager>();
        levelMessageReceiver.ownerMessager?.actionMessages.Clear();
        levelMessageReceiver.ownerMessager?.delayedMessages.Clear();
        foreach (var handler in levelMessageReceiver.SceneObject.GetAllBelow<MessagerAction>(includeInactive: true))
        {
            if (handler.GetType() != typeof(MessagerAction_Level))
                handler.DestroyNow();
        }
    }
}
