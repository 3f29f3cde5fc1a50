/*
 * Takes one scenario from its files to a built level in two steps that the session starts.
 * RequestLoadScenarioData fills loadedScenarioData and loadedNavBytes, through the caches of
 * GameSessionController. LoadScenarioAssets then loads what the enemies need and hands both fields
 * to ScenarioManager, which builds the markers; TakingOver can stand in for the first step.
 * WarmUpObjectPools belongs after both, since it reads the data and asks for factories of loaded
 * assets. The spawn look-ups forward to the one shared manager, so they answer for whatever it has
 * built, not for this instance's own data.
 */
using System.Collections;

/// <summary>One session's scenario: fetches its files, loads its people's assets, and has it built.</summary>
public sealed class ScenarioInstance
{
    /// <summary>The folder of scenarios that belong to no region.</summary>
    public const string MenuFolder = "RegionMDE";

    /// <summary>
    /// Added to the number of wearers when a look's pool is filled in advance.
    /// </summary>
    const int SpareInPool = 4;

    readonly string scenarioID;
    /// <summary>
    /// The constructor that takes a mission replaces this with the mission's region hash. The
    /// folder is part of the cache keys, the asset key and the served file names, so scenarios with
    /// the same ID in two regions stay apart.
    /// </summary>
    readonly string scenarioFolder = MenuFolder;
    readonly GameSession gameSession;
    readonly bool startScenario;
    readonly bool mergeAssets; // keeps what earlier sessions have loaded
    ScenarioData? loadedScenarioData;
    byte[]? loadedNavBytes;

    /// <param name="start">Whether the scenario runs once it is loaded, or only serves as a backdrop.</param>
    public ScenarioInstance(GameSession gs, MissionInstance mi, bool start, bool merge = false)
        : this(gs, mi.MissionScenario, start, merge) => scenarioFolder = mi.regionHash;

    public ScenarioInstance(GameSession gs, string id, bool start, bool merge = false)
    {
        (gameSession, scenarioID, startScenario, mergeAssets) = (gs, id, start, merge);
        // This is a static call, so merely constructing an instance affects the message receivers
        // of the whole game, in a merging session too.
        MarkUpMessager.ReleaseMessageReceivers();
    }

    static ScenarioManager Manager => ScenarioManager.Instance!;

    public bool StartScenario() => startScenario;

    /// <summary>Null until the data is loaded.</summary>
    public ScenarioData? ScenarioData() => loadedScenarioData;

    /// <summary>Belongs to the scenario that was built last, even if that isn't this one.</summary>
    public ScenarioUIData ScenarioUIData() => Manager.ScenarioUIData();

    /// <summary>Continues with what the other instance has loaded.</summary>
    public ScenarioInstance TakingOver(ScenarioInstance? other)
    {
        (loadedScenarioData, loadedNavBytes) = (other?.loadedScenarioData, other?.loadedNavBytes);
        return this;
    }

    /// <summary>
    /// The handle is returned at once and answered by the coroutine when it ends. It reports
    /// success or failure only; the results are left in the instance's fields.
    /// </summary>
    public RequestHandle RequestLoadScenarioData(uint assetFlags)
    {
        var handle = new RequestHandle($"LoadScenario {scenarioID}");
        gameSession.StartCoroutine(LoadScenarioData(assetFlags, handle));
        return handle;
    }

    /// <summary>Call this once the data is loaded.</summary>
    public UlvarYieldInstruction LoadScenarioAssets(uint assetFlags, int maxAssetsPerEnemy)
    {
        var loading = new UlvarYieldInstruction("LoadScenarioAssets");
        // The data is fixed when this method is called, but loadedNavBytes is read only when Load
        // reaches its last step. Don't start another data load on this instance in between.
        gameSession.StartCoroutine(loading.During(Load(loadedScenarioData!)));
        return loading;

        IEnumerator Load(ScenarioData data)
        {
            // The yield holds back the build until the assets have been dealt with, because
            // building prepares records that may need them.
            yield return GameAssetManager.Instance.DeltaLoadFactoryAssets(
                $"{scenarioFolder}:{scenarioID}",
                GameAssetManager.assetContextGameSessionAll,
                mergeAssets,
                data.GetSpawnPointEnemyAssets(assetFlags, maxAssetsPerEnemy)
            );
            // Reference poses are recorded at most once: later loads find them recorded and go
            // straight on to building.
            if (!IKManager.Instance.RefPosesRecorded())
                yield return gameSession.StartCoroutine(IKManager.Instance.RecordRefPoses_Async());
            Manager.LoadScenario(data, loadedNavBytes);
        }
    }

    /// <summary>
    /// This releases by context and not by scenario, so it isn't limited to the assets that this
    /// instance has asked for.
    /// </summary>
    public UlvarYieldInstruction UnloadScenarioAssets() =>
        GameAssetManager.Instance.ReleaseFactoryAssets(GameAssetManager.assetContextGameSessionAll);

    public void ProcessEnableSets() => Manager.ProcessEnableSets(true);

    /// <summary>Creates the characters in advance, so that spawning doesn't have to do it during play.</summary>
    public void WarmUpObjectPools(int maxAssetsPerEnemy)
    {
        // Before the data is loaded this is an empty list, and the method does nothing.
        var looks = loadedScenarioData?.GetSpawnPointCharacterAssetsForPooling(maxAssetsPerEnemy) ?? [];
        // A look that is listed three times comes out once, with a count of 3, so each pool is set
        // up once.
        foreach (var (look, wearers) in looks.CountBy(static look => look))
        {
            var factory = GameAssetManager.Instance.GetAssetFactory(look, GameAssetManager.assetContextGameSessionAll);
            // Assets that aren't made by a character skin factory, or whose factory offers no
            // pool, are left to be created when they are needed.
            if ((factory as CharacterSkinFactory)?.WarmUpPool() is not { } pool)
                continue;
            pool.maxInstances = CharacterSkinFactory.MostCopies;
            // Three wearers give 3 + 4 = 7 instances. Both limits are set before WarmUpPool runs,
            // so that it finds them in place.
            pool.maxWarmUpInstances = wearers + SpareInPool;
            ObjectPoolManager.Instance.WarmUpPool(pool);
        }
    }

    public void ForcePlayerSpawn(int spawnID, bool cutsceneRegisterPlayer, int count) =>
        Manager.ForcePlayerSpawn(spawnID, cutsceneRegisterPlayer, count);

    public void ReleasePlayerSpawn(int spawnID) => Manager.ReleasePlayerSpawn(spawnID);

    public string PlayerSpawnerName(int spawnID) => Manager.PlayerSpawnerName(spawnID);

    public List<SMk_Player> PlayerSpawners() => Manager.playerSpawners;

    public SMk_Player? FirstPlayerSpawn() => Manager.FirstPlayerSpawn();

    /// <summary>
    /// This matches the spawn point's number; the overload with a ReplicaKey matches the
    /// participant it belongs to.
    /// </summary>
    public SMk_Player? FindPlayerSpawn(int mkID) => Manager.FindPlayerSpawnByMarkupPointID(mkID);

    public SMk_Player? FindPlayerSpawn(ReplicaKey replicaKey) => Manager.FindPlayerSpawn(replicaKey);

    public SMk_Player? FindClosestPlayerSpawn(ReplicaKey replicaKey, int markUp) =>
        Manager.FindClosestPlayerSpawn(replicaKey, markUp);

    /// <param name="fallback">If there is no match, returns the first spawn, or else the player's spawn point.</param>
    public SMk_Spawn? FindSpawnByMarkupID(string id, bool fallback, bool includePlayer) =>
        Manager.FindSpawnByMarkupID(id, fallback)
        ?? (includePlayer ? Manager.FindPlayerSpawnByMarkupID(id) : null)
        ?? (fallback ? Manager.FirstPlayerSpawn() : null);

    IEnumerator LoadScenarioData(uint assetFlags, RequestHandle handle)
    {
        // Failure is assumed until the last line of the try block, so an exception on the way is
        // reported as a failure too.
        var failed = true;
        try
        {
            var cache = GameSessionController.Instance;
            var key = $"{scenarioFolder}/{scenarioID}.json";
            // Bytes from an earlier load or from TakingOver must not survive here. If this
            // scenario has no mesh, null tells BuildScenario to leave the navigation as it is.
            loadedNavBytes = null;
            if (cache.GetCachedScenarioData(key) == null)
                yield return Request($"{scenarioID}.json", bytes => cache.CacheScenarioData(key, Parse(bytes)));
            // The outcome is read from the cache, not from the request. A failed download or parse
            // never reaches the cache, so it shows up here as null.
            loadedScenarioData = cache.GetCachedScenarioData(key);
            var isWhole = loadedScenarioData != null;

            if (
                loadedScenarioData?.NavMeshFileName() is { Length: > 0 } navFile
                && GameSession.CanLoadAssets(assetFlags, GameSession.includeScenarioNavData)
            )
            {
                // Scenarios in the same folder that name the same mesh share one cache entry, and
                // the mesh is fetched once for them.
                var navKey = $"{scenarioFolder}/{navFile}";
                if (cache.GetCachedNavData(navKey) == null)
                {
                    Log.Info($"Request scenario NAV file : {ScenarioFiles.MemberName(scenarioFolder, navFile)}");
                    yield return Request(navFile, bytes => cache.CacheNavData(navKey, bytes));
                }
                loadedNavBytes = cache.GetCachedNavData(navKey);
                // Once a mesh is wanted, it alone decides the outcome. If it is missing the handle
                // reports failure, although ScenarioData() already returns the data.
                isWhole = loadedNavBytes != null;
            }
            failed = !isWhole;
        }
        finally
        {
            // The argument is true for failure. Answering in the finally block keeps whoever waits
            // on the handle from being left hanging after an exception.
            handle.ResponseHandler(failed);
        }
    }

    /// <summary>The file group logs any exception here and turns it into a failed request.</summary>
    RequestHandle Request(string fileName, ServerDataManager.ServerResponseDataFileBytes arrived)
    {
        // The names are worked out inside the lambda, where the group can catch BucketName's
        // exception for a file name without a usable number. For "sc_sr7.json" in "RegionMDE" it
        // asks for "Missions/RegionMDE/sc_sr7.json" out of
        // "MissionWAD/0/RegionMDE/sc_sr_6_10.wad".
        var file = new ProfileManager.FileRequestAction(
            static () => 1,
            () =>
                ServerDataManager.Instance.RequestDataFileBytes(
                    ScenarioFiles.MemberName(scenarioFolder, fileName),
                    ScenarioFiles.BucketName(scenarioFolder, fileName),
                    arrived
                )
        );
        return new ProfileManager.ServerFileGroup([file]).RequestFiles($"RequestFile {scenarioFolder}/{fileName}");
    }

    /// <summary>
    /// This runs inside the arrival callback, so a parse error counts as a failed request and
    /// nothing is cached.
    /// </summary>
    static ScenarioData Parse(byte[] bytes) =>
        UlvarJson.ToObject<ScenarioData>(System.Text.Encoding.UTF8.GetString(bytes), UlvarJson.JsonLib.EngineJson)!;
}
