/// <summary>
/// Turns a scenario's records into markers in the level, runs it, and answers questions about it. There is one, in a scene
/// that stays loaded.
/// </summary>
public sealed partial class ScenarioManager : MonoSingleton<ScenarioManager>, IGameSession
{
    const string NoScenario = "ScenarioID";

    public SceneObject? markupPrefab; // carries a MarkUp; every marker is a copy of it
    public List<SceneObject> markupSections = []; // markers are sorted below these, by their names
    public bool mergeLoad; // a build adds to the scenario that is there, and leaves its settings and players alone

    public readonly List<SMk_Player> playerSpawners = [];

    public readonly List<SMk_Spawn> spawnList = [];

    public readonly List<SMk_SpawnController> spawnControllerList = [];

    public readonly List<SMk_Cover> coverList = [];

    public readonly List<WayPointPath> pathList = [];

    public readonly List<SMk_Interact> interactList = [];

    public readonly List<SMk_Empty> emptyMarkupList = [];

    public readonly List<SMk_Message> messageList = [];

    readonly Dictionary<string, SMk_Spawn> spawnDictionary = [];

    /// <summary>Has the settings of the scenario; an empty one while there is none.</summary>
    ScenarioData header = new() { scenarioID = NoScenario };
    float alertTimer = 10;

    public string scenarioID => header.scenarioID;

    public bool prioritiseSuccessEvaluation => header.prioritiseSuccessEvaluation;

    /// <summary>What was built last; it outlasts clearing.</summary>
    public ScenarioData? loadedScenarioData { get; private set; }

    /// <summary>Takes the commands that a scenario addresses to the level as a whole.</summary>
    public MessagerAction_Level? levelMessageReceiver { get; private set; }

    /// <summary>What is wrong with the scenario, a line for each thing.</summary>
    public string ScenarioErrors { get; private set; } = "";

    /// <summary>How building it went, and what its author should look at.</summary>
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

    /// <summary>Takes off the level what the last scenario's messages have put on it.</summary>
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
