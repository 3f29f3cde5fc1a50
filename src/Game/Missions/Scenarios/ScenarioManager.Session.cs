using Ulvar;

// Starts the scenario with its session, and removes its people when the session is released.
public sealed partial class ScenarioManager
{
    const int AllOfThem = -1;

    bool processStartUpMessages;
    bool doSMKUpdates;
    SceneObject? cutsceneGameObject;

    /// <summary>For each object, whether the level shows it without the scenario.</summary>
    readonly Dictionary<SceneObject, bool> changedParts = [];

    public void OnSessionStart(GameSession session)
    {
        if (session.Error || session.ScenarioInstance?.StartScenario() != true)
            return;
        foreach (var player in playerSpawners)
            player.CreateSpawnNode(AllOfThem, true);
        foreach (var spawn in spawnList)
            spawn.CreateSpawnNode();
        AwakeCutsceneContainer();
        levelMessageReceiver?.MessagerLevelInit();
        processStartUpMessages = doSMKUpdates = true;
    }

    public void OnMissionEnd(MissionInstance mi)
    {
        interactList.ForEach(static interaction => interaction.Reset());
        doSMKUpdates = false;
    }

    public void OnSessionReleaseBegin(GameSession session)
    {
        SetMissionCompleteBrainsKilled(null);
        spawnControllerList.ForEach(static controller => controller.Release());
        foreach (var spawn in spawnList.Concat(playerSpawners))
            spawn.DestroySpawnNode();
        ProcessEnableSets(false);
        if (cutsceneGameObject.Alive())
            cutsceneGameObject.Active = false;
        cutsceneGameObject = null;
    }

    /// <summary>Shows and hides the parts of the level that the scenario names, or restores their state.</summary>
    public void ProcessEnableSets(bool turnOn)
    {
        foreach (var entry in GetEnableSetArray())
        {
            var (name, state) = entry.StartsWith('!') ? (entry[1..], false) : (entry, turnOn);
            if (
                GameSessionController.Instance.ShowNamedSceneSection(name, state)
                || GameSessionController.FindSessionGameObjectByName(name) is not { } part
            )
                continue;
            if (turnOn)
                changedParts.TryAdd(part, part.Active);
            else if (changedParts.TryGetValue(part, out var wasShown))
                state = wasShown;
            part.Active = state;
        }
        if (!turnOn)
            changedParts.Clear();
    }

    /// <summary>Spawns characters at one of the players' spawn points, which is otherwise switched off.</summary>
    /// <param name="count">How many of the characters bound to the spawn point; -1 for all.</param>
    /// <returns>Null if there is no such spawn point.</returns>
    public List<SceneObject>? ForcePlayerSpawn(int spawnID, bool cutsceneRegisterPlayer, int count)
    {
        if (FindPlayerSpawnByMarkupPointID(spawnID) is not { } place)
            return null;
        place.Enable(true);
        var spawned = place.CreateSpawnNode(count, cutsceneRegisterPlayer);
        place.Enable(false);
        return spawned;
    }

    public void ReleasePlayerSpawn(int spawnID) => FindPlayerSpawnByMarkupPointID(spawnID)?.DestroySpawnNode();

    protected override void OnFrame()
    {
        if (processStartUpMessages)
            ProcessStartUpMessages();
    }

    protected override void OnLateFrame()
    {
        if (!doSMKUpdates)
            return;
        // By index, since an update may add to the lists.
        for (var i = 0; i < spawnList.Count; i++)
            spawnList[i].SMk_Update();
        for (var i = 0; i < spawnControllerList.Count; i++)
            spawnControllerList[i].SMk_Update();
    }

    void ProcessStartUpMessages()
    {
        processStartUpMessages = false;
        foreach (var messager in messageList.Select(static message => message.messager).Distinct().ToArray())
            messager?.StartUpMessagerActions();
    }

    void AwakeCutsceneContainer()
    {
        if (string.IsNullOrEmpty(header.cutsceneContainer))
            return;
        cutsceneGameObject = GameSessionController.FindSessionGameObjectByName(header.cutsceneContainer);
        cutsceneGameObject?.Active = true;
        cutsceneGameObject?.GetAll<PrefabLink>().ForEach(static link => link.Wake());
    }
}
