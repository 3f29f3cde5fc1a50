// Where the players, their decoys and the camera of the introduction stand.
public sealed partial class PVPMatch
{
    const float EyesOfTheCamera = 1.7f; // metres above a player's place
    const float FirstLens = 50; // degrees
    const float LastLens = 44;
    const float SecondsToLastLens = 32;

    readonly List<string> userSpawnPoints = []; // names, in the order of their use
    readonly List<string> enemySpawnPoints = [];
    readonly Dictionary<ReplicaKey, int> spawnerMap = [];
    readonly Ulvar.Rand.RandClass spawnRandom = new(1);
    Dictionary<ReplicaKey, List<int>> spawnersOf = [];
    Dictionary<ReplicaKey, List<int>> spawnersLeft = []; // refilled once a player has used all of his
    float introCameraBlend;

    /// <summary>Gives each player the places for his rounds to choose from.</summary>
    public void OnScenarioDataLoaded(ScenarioInstance scenario)
    {
        spawnersOf = scenario.ScenarioData()?.ConditionForPVP(this) ?? [];
        spawnersLeft = spawnersOf.ToDictionary(static entry => entry.Key, static entry => entry.Value.ToList());
        // A player who comes back has missed the earlier choices, which the opponent's machine has made.
        for (var round = 1; round < MatchRound; round++)
            PassPlacesOfRound();
    }

    /// <summary>Puts a player where both machines expect him.</summary>
    public void SpawnPlayer(ReplicaKey key, ScenarioInstance scenario)
    {
        if (FindProfile(key) is not { } profile || NextSpawner(profile) is not { } place)
            return;
        spawnerMap[key] = place;
        scenario.ForcePlayerSpawn(place, cutsceneRegisterPlayer: false, count: -1);
        (profile.IsMe() ? userSpawnPoints : enemySpawnPoints).Add(scenario.PlayerSpawnerName(place));
    }

    public bool CanSpawnDecoy(ReplicaKey key) =>
        FindProfile(key) is { } profile && !profile.IsMe() && profile.Buffs().DecoyTime() > 0;

    /// <summary>Puts a player's decoy at the nearest of his other places.</summary>
    public void TrySpawnDecoy(ReplicaKey key, ScenarioInstance scenario)
    {
        if (
            !CanSpawnDecoy(key)
            || RegisteredSpawner(key) is not { } own
            || scenario.FindClosestPlayerSpawn(key, own) is not { enemyIDs: [var looks, ..] } place
        )
            return;
        spawnerMap[key] = place.markupPointID;
        // The decoy keeps the rifle that the place's own behaviour names.
        var armed = place.aiOverride.TrimStart('+');
        place.PushBinding([looks], key.metaID, key.botID, place.DebugTag(), $"PRESET:player_pvp_decoy {armed}");
        scenario.ForcePlayerSpawn(place.markupPointID, cutsceneRegisterPlayer: false, count: 1);
        place.PopBinding();
    }

    /// <summary>The place at which the player, or his decoy, was last put; null before that.</summary>
    public int? RegisteredSpawner(ReplicaKey key) => spawnerMap.TryGetValue(key, out var place) ? place : null;

    /// <summary>Puts the camera at one of the player's own places, so as not to give away the opponent's.</summary>
    public void SpawnIntroCamera()
    {
        introCameraBlend = 0;
        var team = GetTeam(null);
        var places = GameSessionController.Instance.ActiveSession?.ScenarioInstance?.PlayerSpawners() ?? [];
        if (
            places.FindAll(place => place.teamID == team) is not { Count: > 0 } own
            || CameraManager.Instance.GetCamera(CameraManager.cameraMissionIntro)?.Transform.Parent is not { } dolly
        )
            return;
        var place = own.GetRandom();
        dolly.SetPose(place.markUpPos + Vector3.UnitY * EyesOfTheCamera, Rotation.FromEulerAngles(place.markupRot));
    }

    /// <summary>Zooms in slowly.</summary>
    public void UpdateIntroCamera()
    {
        CameraManager
            .Instance.GetCamera(CameraManager.cameraMissionIntro)
            ?.FieldOfView = Blend.Linear(FirstLens, LastLens, introCameraBlend);
        introCameraBlend = MathF.Min(1, introCameraBlend + Time.Delta / SecondsToLastLens);
    }

    public PVPSessionBuffs SessionBuffs(ReplicaKey key) => FindProfile(key)?.Buffs() ?? new();

    public PVPSessionBuffs PlayerBuffs() => MyProfile?.Buffs() ?? new();

    public List<PVPSessionBuffs> OpponentBuffs() =>
        [.. pvpSearch.Profiles.Where(static profile => !profile.IsMe()).Select(static profile => profile.Buffs())];

    void PassPlacesOfRound() => pvpSearch.Profiles.ForEach(profile => NextSpawner(profile));

    /// <summary>
    /// Chooses by what both machines know: the player's number in the record, and the places that he has left. Null if
    /// the scenario has no place for him.
    /// </summary>
    int? NextSpawner(MetaPvPProfile profile)
    {
        var key = profile.ReplicaKey();
        if (spawnersLeft.GetValueOrDefault(key) is not { Count: > 0 } left)
        {
            Log.Error($"[PVP] The scenario has no place for {ClientName(profile)}, who will not appear");
            return null;
        }
        spawnRandom.SetSeed((uint)profile.Pos);
        var place = left.PopRandom(spawnRandom);
        if (left.Count == 0)
            left.AddRange(spawnersOf[key]);
        return place;
    }
}
