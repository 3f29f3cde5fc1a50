/// <summary>What a mission adds to its level, as stored in its file: places, paths, people and messages.</summary>
public sealed partial class ScenarioData
{
    const string NavigationExtension = ".bytes";

    public string scenarioID = "";
    public string desc = "";
    public string groupNames = ""; // the names of the message groups, one on each line
    public string enableSets = ""; // sections or objects of the level to show; those that begin with "!" are hidden
    public bool prioritiseSuccessEvaluation; // whether a mission that is won and lost at the same moment counts as won
    public string navmesh = "";
    public string cutsceneContainer = ""; // an object of the level
    public int completeLevelMessageCount = 1; // how many reports of a met objective end the level
    public List<SMk_Player> playerMarkups = [];
    public List<SMk_Cover> coverpoints = [];
    public List<WayPointPath> paths = [];
    public List<SMk_Spawn> spawnPoints = [];
    public List<SMk_Message> messages = [];
    public List<SMk_Interact> interacts = [];
    public List<SMk_Empty> emptyMarkUps = [];
    public List<SMk_SpawnController> spawnControllers = [];
    public ScenarioUIData scenarioUIData = new();
    public float alertTimer; // seconds until the enemy notices the player; 0 for the default

    public ScenarioData() { }

    /// <summary>A deep copy, since records may change while the scenario runs.</summary>
    public ScenarioData(ScenarioData src)
    {
        scenarioID = src.scenarioID;
        desc = src.desc;
        groupNames = src.groupNames;
        enableSets = src.enableSets;
        prioritiseSuccessEvaluation = src.prioritiseSuccessEvaluation;
        navmesh = src.navmesh;
        cutsceneContainer = src.cutsceneContainer;
        completeLevelMessageCount = src.completeLevelMessageCount;
        playerMarkups = RuntimeCloneCollection(src.playerMarkups);
        coverpoints = RuntimeCloneCollection(src.coverpoints);
        paths = RuntimeCloneCollection(src.paths);
        spawnPoints = RuntimeCloneCollection(src.spawnPoints);
        messages = RuntimeCloneCollection(src.messages);
        interacts = RuntimeCloneCollection(src.interacts);
        emptyMarkUps = RuntimeCloneCollection(src.emptyMarkUps);
        spawnControllers = RuntimeCloneCollection(src.spawnControllers);
        scenarioUIData = src.scenarioUIData;
        alertTimer = src.alertTimer;
    }

    /// <summary>Empty if nobody in the scenario needs to find his way.</summary>
    public string NavMeshFileName() =>
        string.IsNullOrEmpty(navmesh) || navmesh.Contains(NavigationExtension)
            ? navmesh ?? ""
            : navmesh + NavigationExtension;

    /// <summary>The spawns that a session with these flags loads.</summary>
    public List<SMk_Spawn> GetFilteredSpawnPoints(uint includeAssets)
    {
        if (GameSession.CanLoadAssets(includeAssets, GameSession.includeUIScenarioAssetsOnly))
            return spawnPoints.FindAll(spawn => scenarioUIData.spawnIDs.Contains(spawn.markupID));
        return GameSession.CanLoadAssets(includeAssets, GameSession.includeAllScenarioAssets) ? spawnPoints : [];
    }

    public List<string> GetSpawnPointEnemyIDs(uint includeAssets)
    {
        var ids = GetFilteredSpawnPoints(includeAssets).SelectMany(static spawn => spawn.GetEnemyIDs());
        if (GameSession.CanLoadAssets(includeAssets, GameSession.includePlayerAssets))
            ids = ids.Concat(playerMarkups.SelectMany(static player => player.GetEnemyIDList()));
        return [.. ids.Distinct()];
    }

    public List<string> GetSpawnPointWeaponIDs(uint includeAssets) =>
        [
            .. GetFilteredSpawnPoints(includeAssets)
                .Concat(playerMarkups)
                .SelectMany(static spawn => spawn.GetEnemyWeaponList())
                .Distinct(),
        ];

    public List<string> GetSpawnPointEquipmentIDs(uint includeAssets) =>
        [.. GetFilteredSpawnPoints(includeAssets).SelectMany(static spawn => spawn.GetEnemyEquipmentList()).Distinct()];

    /// <summary>All the character assets that a session with these flags has to load.</summary>
    /// <param name="maxAssetsPerEnemy">How many looks to load for each enemy; 0 for all.</param>
    public List<string> GetSpawnPointEnemyAssets(uint includeAssets, int maxAssetsPerEnemy)
    {
        var ids = GetSpawnPointEnemyIDs(includeAssets);
        if (GameSession.CanLoadAssets(includeAssets, GameSession.includePlayerAssets))
            ids.AddUnique([PlayerInMenus, PlayerWhole, PlayerArms, PlayerInEditor]);
        return
        [
            .. AssetsOf(ids, maxAssetsPerEnemy)
                .Union(
                    GetSpawnPointWeaponIDs(includeAssets)
                        .SelectMany(static id => WeaponManager.Instance.GetWeaponAssets(id))
                )
                .Union(AssetsOf(GetSpawnPointEquipmentIDs(includeAssets), maxAssetsPerEnemy)),
        ];
    }

    /// <summary>Each combination of enemy and look appears once.</summary>
    public List<string> GetSpawnPointCharacterAssetsForPooling(int maxAssetsPerEnemy) =>
        [.. AssetsOf(GetSpawnPointEnemyIDs(GameSession.includeAllScenarioAssets), maxAssetsPerEnemy)];

    static IEnumerable<string> AssetsOf(List<string> enemyIDs, int maxAssetsPerEnemy) =>
        enemyIDs.SelectMany(id => EnemyManager.Instance.AllEnemyAssets(id, maxAssetsPerEnemy));

    static List<T> RuntimeCloneCollection<T>(List<T>? records)
        where T : SMk_Base => [.. (records ?? []).OfType<T>().Select(static record => (T)record.Clone())];
}
