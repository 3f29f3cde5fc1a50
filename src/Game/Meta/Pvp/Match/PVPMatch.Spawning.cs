// UNFINISHED: nobody is placed in the level yet.
// Where the players, their decoys and the camera of the introduction stand.
public sealed partial class PVPMatch
{
    readonly List<string> userSpawnPoints = []; // names, in the order of their use
    readonly List<string> enemySpawnPoints = [];

    /// <summary>Gives each player the places from which his rounds are to choose.</summary>
    public void OnScenarioDataLoaded(ScenarioInstance scenario) { }

    public void SpawnPlayer(ReplicaKey key, ScenarioInstance scenario) { }

    public bool CanSpawnDecoy(ReplicaKey key) => false;

    public void TrySpawnDecoy(ReplicaKey key, ScenarioInstance scenario) { }

    /// <summary>The place at which he, or his decoy, was last put; none before that.</summary>
    public int? RegisteredSpawner(ReplicaKey key) => null;

    public void SpawnIntroCamera() { }

    public void UpdateIntroCamera() { }

    public PVPSessionBuffs SessionBuffs(ReplicaKey key) => FindProfile(key)?.Buffs() ?? new();

    public PVPSessionBuffs PlayerBuffs() => MyProfile?.Buffs() ?? new();

    public List<PVPSessionBuffs> OpponentBuffs() =>
        [.. pvpSearch.Profiles.Where(static profile => !profile.IsMe()).Select(static profile => profile.Buffs())];
}
