// Finds things in the scenario. If several match, the first in the file counts.
public sealed partial class ScenarioManager
{
    public SMk_Player? FirstPlayerSpawn() => playerSpawners.Count > 0 ? playerSpawners[0] : null;

    /// <summary>
    /// Zero can also be a real position, so ask PlayerCameraExists when the difference matters.
    /// </summary>
    public Vector3 PlayerCameraPos() => FirstPlayerSpawn()?.markUpPos ?? Vector3.Zero;

    public bool PlayerCameraExists() => playerSpawners.Count > 0;

    public SMk_Player? FindPlayerSpawnByMarkupID(string? id) => Named(playerSpawners, id);

    /// <summary>
    /// The number is the spawn point's own markupPointID, not its index in the list.
    /// </summary>
    public SMk_Player? FindPlayerSpawnByMarkupPointID(int id) =>
        playerSpawners.Find(player => player.markupPointID == id);

    public SMk_Player? FindPlayerSpawn(MarkUp? markUp) => BoundTo(playerSpawners, markUp);

    /// <summary>
    /// One participant can own several spawn points; this returns the first, and
    /// FindClosestPlayerSpawn chooses among the others by distance.
    /// </summary>
    public SMk_Player? FindPlayerSpawn(ReplicaKey replicaKey) =>
        playerSpawners.Find(player => player.ReplicaKey() == replicaKey);

    /// <summary>The participant's nearest other spawn point.</summary>
    public SMk_Player? FindClosestPlayerSpawn(ReplicaKey replicaKey, int srcMarkUp) =>
        FindPlayerSpawnByMarkupPointID(srcMarkUp) is { } source
            ? playerSpawners
                .Where(player => player.ReplicaKey() == replicaKey && player.markupPointID != srcMarkUp)
                .MinBy(player => Vector3.Distance(player.markUpPos, source.markUpPos))
            : null;

    public string PlayerSpawnerName(int spawnID) => FindPlayerSpawnByMarkupPointID(spawnID)?.markupID ?? "";

    /// <summary>
    /// A dictionary throws on a null key, so a null name is looked up as an empty one.
    /// </summary>
    public SMk_Spawn? GetSpawnByName(string? spawnName) => spawnDictionary.GetValueOrDefault(spawnName ?? "");

    /// <param name="fallback">If there is no match, returns the first spawn.</param>
    public SMk_Spawn? FindSpawnByMarkupID(string? id, bool fallback) =>
        GetSpawnByName(id) ?? (fallback ? spawnList.FirstOrDefault() : null);

    /// <summary>
    /// This goes by the marker's name, while GetSpawnFromGameObject goes by the binding. If two
    /// spawns share a name, the second one's marker leads to the first spawn here, but to the
    /// second spawn there.
    /// </summary>
    public SMk_Spawn? FindSpawn(MarkUp? markUp) => markUp.Alive() ? GetSpawnByName(markUp.Name) : null;

    public SMk_Spawn? GetSpawnFromGameObject(SceneObject? obj) => BoundTo(spawnList, obj?.Get<MarkUp>());

    /// <summary>
    /// The comparison is case-sensitive, an empty text matches every name, and a name that two
    /// spawns share is returned twice.
    /// </summary>
    public List<string> GetSpawnNamesContaining(string containsString) =>
        [.. spawnList.Select(static spawn => spawn.markupID).Where(name => name.Contains(containsString))];

    /// <summary>
    /// These come from the loaded data and not from spawnList, so spawns added with AddSpawnPoint
    /// don't appear.
    /// </summary>
    public List<string> AllEnemyIDs() => loadedScenarioData?.GetSpawnPointEnemyIDs(GameSession.includeAll) ?? [];

    public SMk_Cover? FindCover(MarkUp? markUp) => BoundTo(coverList, markUp);

    public SMk_Cover? GetCoverMarkupFromGameObject(SceneObject? obj) => FindCover(obj?.Get<MarkUp>());

    /// <summary>The markers of cover points; null without a name.</summary>
    /// <param name="wildcardfallback">If no marker has exactly that name, returns those whose names contain it.</param>
    public List<MarkUp>? GetMarkupByName(string? coverName, bool wildcardfallback) =>
        MarkersNamed(coverList, coverName, wildcardfallback);

    public List<MarkUp>? GetEmptyMarkupsByName(string? name, bool wildcardfallback) =>
        MarkersNamed(emptyMarkupList, name, wildcardfallback);

    public SMk_Empty? GetEmptyByName(string? emptyName) => Named(emptyMarkupList, emptyName);

    public SMk_Interact? GetInteractByName(string? interactName) => Named(interactList, interactName);

    public SMk_SpawnController? GetSpawnControllerByName(string? name) => Named(spawnControllerList, name);

    /// <summary>
    /// An exact name beats a partial one wherever it stands: "PATH1" finds that path even if
    /// "PATH10" is listed before it. Only without an exact match does the wildcard return the first
    /// path that contains the text.
    /// </summary>
    public WayPointPath? GetPathByName(string? pathName, bool wildcardfallback) =>
        string.IsNullOrEmpty(pathName)
            ? null
            : pathList.Find(path => path.pathID == pathName)
                ?? (wildcardfallback ? GetPathsByWildcard(pathName).FirstOrDefault() : null);

    /// <summary>
    /// Returns an empty list for a missing name, unlike the marker look-ups, which return null.
    /// </summary>
    public List<WayPointPath> GetPathsByWildcard(string? wildcard) =>
        string.IsNullOrEmpty(wildcard) ? [] : pathList.FindAll(path => path.pathID.Contains(wildcard));

    public SMk_Waypoint? FindWayPoint(MarkUp? markUp) =>
        FindPathContainingWayPoint(markUp) is { } path ? BoundTo(path.waypointList, markUp) : null;

    /// <summary>
    /// Goes through the waypoints of one path after another until one is bound to the marker; null
    /// if none is.
    /// </summary>
    public WayPointPath? FindPathContainingWayPoint(MarkUp? markUp) =>
        pathList.Find(path => BoundTo(path.waypointList, markUp) != null);

    /// <summary>
    /// After a merge load this is the newest scenario's UI data, while the header is still the
    /// first one's. The header serves only until data is loaded.
    /// </summary>
    public ScenarioUIData ScenarioUIData() => (loadedScenarioData ?? header).scenarioUIData;

    /// <summary>
    /// Sets can be separated by commas or line breaks, and empty entries are dropped: "a,,b" gives
    /// two names.
    /// </summary>
    public string[] GetEnableSetArray() => header.enableSets.Split([',', '\n'], StringSplitOptions.RemoveEmptyEntries);

    static T? Named<T>(List<T> records, string? name)
        where T : SMk_Base => records.Find(record => record.markupID == name);

    static T? BoundTo<T>(List<T> records, MarkUp? marker)
        where T : SMk_Base
    {
        foreach (var record in records) // avoids a closure, since brains call this while they think
        {
            // Without the null check, a missing marker would match the first record that has no
            // marker of its own.
            if (marker != null && record.markUpVal == marker)
                return record;
        }
        return null;
    }

    static List<MarkUp>? MarkersNamed<T>(List<T> records, string? name, bool orContaining)
        where T : SMk_Base
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var found = records.FindAll(record => record.markupID == name);
        // Partial matches are tried only if no name is equal. With "door" and "door_left" in the
        // list, "door" returns one marker and "doo" returns both.
        if (found.Count == 0 && orContaining)
            found = records.FindAll(record => record.markupID.Contains(name));
        // Records without a marker are left out, and a marker is returned once even if several
        // records share it. With a name but no match the list is empty, not null.
        return [.. found.Select(static record => record.markUpVal).OfType<MarkUp>().Distinct()];
    }
}
