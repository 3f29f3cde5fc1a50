using static Messager_Constants;

/// <summary>A wave: keeps a number of enemies from a group of spawns in the level, up to a total.</summary>
public sealed class SMk_SpawnController : SMk_Base
{
    public List<string> spawnNodeNames = [];
    public List<float> spawnDelays = []; // seconds, one for each name, or empty; a negative value excludes its spawn
    public float respawnDelay; // seconds between spawns
    public int targetSpawnCount = 1; // enemies in the level at the same time
    public int totalSpawns = -1; // below 1 for no limit
    public string randomPositionWildcard = ""; // markers where they appear; empty for the spawns' own
    public bool countRemovals; // whether enemies who leave count as deaths

    ShuffledOrder<(SMk_Spawn Spawn, float Delay)> spawnNodes = new([]);
    ShuffledOrder<MarkUp> positionNodes = new([]);
    int deathCount;
    int totalSpawnCount;
    bool hasExpired;

    public int ActiveSpawns { get; private set; }

    public float RespawnTimer { get; private set; }

    public override void PrepFromLoad()
    {
        var scenario = ScenarioManager.Instance;
        spawnNodes = new([
            .. spawnNodeNames
                .Zip(
                    spawnDelays.Count > 0 ? spawnDelays : Enumerable.Repeat(0f, spawnNodeNames.Count),
                    (name, delay) => (Spawn: scenario?.GetSpawnByName(name)!, Delay: delay)
                )
                .Where(node => node is { Spawn: not null, Delay: >= 0 }),
        ]);
        positionNodes = new(
            randomPositionWildcard == "" ? [] : [.. scenario?.GetEmptyMarkupsByName(randomPositionWildcard, true) ?? []]
        );
        deathCount = 0;
        Init();
        base.PrepFromLoad();
    }

    /// <summary>Restarts the wave, but doesn't reset the number of deaths.</summary>
    public void Init() => (ActiveSpawns, totalSpawnCount, RespawnTimer, hasExpired) = (0, 0, 0, false);

    /// <summary>Clears its spawns, so that nobody else is sent.</summary>
    public void Release() => (spawnNodes, positionNodes) = (new([]), new([]));

    /// <summary>For tools. False if there is no spawn at the marker, or if it is already in the group.</summary>
    public bool AddSpawnNode(MarkUp spawnMarkup)
    {
        if (
            ScenarioManager.Instance?.FindSpawn(spawnMarkup) is not { } spawn
            || spawnNodeNames.Contains(spawn.markupID)
        )
            return false;
        spawnNodeNames.Add(spawn.markupID);
        while (spawnDelays.Count < spawnNodeNames.Count)
            spawnDelays.Add(0); // also for the others, if there were none
        spawnNodes = new([.. spawnNodes.Entries, (spawn, 0)]);
        return true;
    }

    public void SMk_Update()
    {
        if (markUpVal is not { Running: true })
            return;
        (ActiveSpawns, var pending) = (0, 0);
        foreach (var (node, _) in spawnNodes.Entries)
        {
            ActiveSpawns += node.NumberActiveBrains();
            pending += node.IsSpawnPending ? 1 : 0;
        }
        // Spawns with limited numbers can run out before the total is reached.
        var hasRunOut = totalSpawnCount > 0 && spawnNodes.Entries.All(static node => node.Spawn.IsUsedUp);
        if (totalSpawns < 1 || (totalSpawnCount < totalSpawns && !hasRunOut))
        {
            if (
                ActiveSpawns < targetSpawnCount
                && RespawnTimer <= respawnDelay
                && (RespawnTimer += Time.Delta) >= respawnDelay
            )
                Spawn();
        }
        else if (ActiveSpawns + pending == 0 && !hasExpired)
        {
            hasExpired = true;
            Messager.Tell(markUpVal, msgTIMER_Expire);
        }
    }

    public bool Spawn()
    {
        RespawnTimer = 0;
        if (ActiveSpawns >= targetSpawnCount || spawnNodes.Entries.Count == 0)
            return false;
        var (node, delay) = spawnNodes.Draw();
        if (positionNodes.Entries.Count > 0 && positionNodes.Draw() is var position && position.Alive())
            node.Place?.SetPose(position.Transform.Position, position.Transform.Rotation);
        if (!(delay > 0 ? node.SpawnDelayed(delay, this) : node.Spawn(this, "")))
            return false;
        totalSpawnCount++;
        return true;
    }

    public void SpawnCompleted() => Messager.Tell(markUpVal, msgCOUNTER_Count + totalSpawnCount);

    /// <summary>Call if a character who was already counted hasn't appeared.</summary>
    public void SpawnFailed() => totalSpawnCount--;

    public void RegisterDeath() => Messager.Tell(markUpVal, msgSPAWNER_DeathCount + ++deathCount);

    public void RegisterRemoval()
    {
        if (countRemovals)
            RegisterDeath();
    }
}
