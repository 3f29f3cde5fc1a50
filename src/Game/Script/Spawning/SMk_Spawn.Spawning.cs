// Making characters, and keeping track of them. Characters are pooled, so one that it made may be another spawn's by now.
public partial class SMk_Spawn
{
    const int BodyLayer = 15;

    readonly List<AIBrain> madeBrains = []; // the dead too, oldest first
    readonly List<AIBrain> spawnedBrains = []; // those that have neither died nor left
    SMk_SpawnController? spawnController; // whose next character is its own
    int spawned;
    bool respawns; // in the next update
    bool hidesDead; // until the last of them is gone
    float spawnDelay; // seconds
    SMk_SpawnController? delayedFor;

    /// <summary>What carries its characters, such as a vehicle.</summary>
    public SceneObject? parentGO { get; protected set; }

    /// <summary>Whether a wave has ordered somebody who has not appeared yet.</summary>
    public bool IsSpawnPending => spawnDelay > 0;

    /// <summary>Whether it has made as many as it may.</summary>
    public bool IsUsedUp => spawnCount >= 0 && spawned >= spawnCount;

    /// <summary>The wave that the character belongs to which it is making; none for one that a script asks for.</summary>
    public SMk_SpawnController? Wave => spawnController;

    /// <summary>Whether scripts mean its first character rather than its latest.</summary>
    protected virtual bool FirstCounts => false;

    public void CreateSpawnNode()
    {
        if (autoSpawn)
            Spawn(null, "");
    }

    public void CreateSpawnNode(string overrideEnemyID) => Spawn(null, overrideEnemyID);

    /// <summary>Makes one more, unless it has made as many as it may.</summary>
    /// <param name="controller">The wave that he belongs to.</param>
    /// <param name="overrideEnemyID">Empty for the first of its deck.</param>
    public bool Spawn(SMk_SpawnController? controller, string overrideEnemyID)
    {
        spawnController = controller;
        if (IsUsedUp || GetEnemyID() == "")
            return false;
        spawned++; // first, because its script hears of him at once and may ask for another
        if (DoSpawn(overrideEnemyID != "" ? overrideEnemyID : GetEnemyID(), spawnActive: true) is not { } brain)
        {
            spawned--;
            return false;
        }
        if (controller != null)
        {
            controller.SpawnCompleted();
            brain.OnSpawned();
            Messager.Tell(markUpVal, Messager_Constants.msgAI_SPAWNED);
        }
        if (moveType == SMk_MoveType.ParentTo && pathID != "")
            ParentTo(pathID);
        return true;
    }

    /// <summary>False if one is on his way already.</summary>
    public bool SpawnDelayed(float delay, SMk_SpawnController controller)
    {
        if (IsSpawnPending)
            return false;
        (spawnDelay, delayedFor) = (delay, controller);
        return true;
    }

    /// <summary>Makes a character of any kind at its marker. None if that fails.</summary>
    public AIBrain? DoSpawn(string enemyID, bool spawnActive)
    {
        if (
            Place is not { } place
            || EnemyManager.Instance.InstantiateEnemy(enemyID, place.Position, place.Rotation)?.GameObject
                is not { } body
        )
            return null;
        var brain = AIBrainManager.Instance.CreateBrain(this, body, BehaviourFor(enemyID));
        if (parentGO.Alive())
            Hang(body, parentGO.Transform, reset: true);
        SetLayers(body, brain.LayerHint());
        Ulvar.SceneManager.AddToPartition(body, PartitionID.Spawned);
        body.Name = $"{markupID}_{body.Name} {DebugTag()}";
        brain.ownerChar?.PostSpawn();
        if (brain.IsEnemy())
            EnemyTagManager.Instance.RegisterEnemy(brain);
        if (spawnActive)
            brain.PostCharacterSetup();
        markUpVal!.markupObject = body;
        var script = place.SceneObject.GetOrAdd<Messager>();
        body.Active = spawnActive && brain.SpawnActive();
        if (body.Active && spawnController == null) // a wave says it when he is counted and shown
            script.MessageSend(Messager_Constants.msgAI_SPAWNED);
        return brain;
    }

    public void SMk_Update()
    {
        if (respawns && spawnController == null)
        {
            respawns = false;
            Spawn(null, "");
        }
        if (IsSpawnPending && (spawnDelay -= Time.Delta) <= 0 && !Spawn(delayedFor, ""))
            delayedFor?.SpawnFailed();
        if (hidesDead)
            HideUnseenDead();
    }

    /// <summary>Its latest character that is still its own, dead or alive.</summary>
    public AIBrain? GetBrain()
    {
        for (var i = 0; i < madeBrains.Count; i++)
        {
            if (madeBrains[FirstCounts ? i : madeBrains.Count - 1 - i] is var brain && Owns(brain))
                return brain;
        }
        return null;
    }

    /// <summary>Switches off all its bodies, also those who have been replaced since, each while nobody looks at it.</summary>
    public void HideDead() => hidesDead = true;

    void HideUnseenDead()
    {
        hidesDead = false;
        for (var i = madeBrains.Count - 1; i >= 0; i--)
        {
            var brain = madeBrains[i];
            if (!Owns(brain) || !brain.IsDead() || !brain.SceneObject.Active)
                continue;
            if (brain.LiesOutOfSight)
                brain.SceneObject.Active = false;
            else
                hidesDead = true;
        }
    }

    public int NumberActiveBrains()
    {
        var count = 0;
        foreach (var brain in spawnedBrains)
            count += Owns(brain) && brain.SceneObject.ActiveInHierarchy ? 1 : 0;
        return count;
    }

    public void NotifySpawnNodeOfDeath(AIBrain brain) => spawnedBrains.Remove(brain);

    public void BrainRemoved(AIBrain brain, bool autoRespawn)
    {
        respawns |= autoRespawn;
        spawnedBrains.Remove(brain);
        madeBrains.Remove(brain);
    }

    /// <summary>Gives all its characters back to their pools.</summary>
    public virtual void DestroySpawnNode()
    {
        foreach (var brain in madeBrains.ToList())
            GiveBack(brain);
        markUpVal?.markupObject = null;
        reachableCover.Clear();
    }

    protected void GiveBack(AIBrain brain)
    {
        madeBrains.Remove(brain);
        spawnedBrains.Remove(brain);
        if (Owns(brain))
            ObjectPoolManager.Instance.Destroy(brain.SceneObject);
    }

    protected bool Owns([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] SceneObject? character) =>
        character.Alive() && Owns(character.Get<AIBrain>());

    bool Owns(AIBrain? brain) => brain.Alive() && brain.MarkUpSpawner() == this;

    /// <summary>A brain has begun a life as one of its characters.</summary>
    internal void Adopt(AIBrain brain)
    {
        madeBrains.RemoveAll(made => made == brain || !Owns(made));
        spawnedBrains.RemoveAll(made => made == brain || !Owns(made));
        madeBrains.Add(brain);
        spawnedBrains.Add(brain);
    }

    static void SetLayers(SceneObject body, int layer)
    {
        Helper.SetLayer(body, layer, excludeLayer: BodyLayer, includeChildren: true);
        if (body.GetBelow<RagdollPuppet_Game>(includeInactive: true) is { } puppet)
            Helper.SetLayer(puppet.SceneObject, BodyLayer, recursive: true);
        body.Layer = BodyLayer;
    }
}
