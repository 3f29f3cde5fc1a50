// Creates characters and keeps track of them. They are pooled, so one may belong to another spawn by now.
public partial class SMk_Spawn
{
    const int BodyLayer = 15;

    readonly List<AIBrain> madeBrains = []; // including the dead; oldest first
    readonly List<AIBrain> spawnedBrains = []; // without those who have died or left
    SMk_SpawnController? spawnController; // the wave that the next character belongs to
    int spawned;
    bool respawns; // applies in the next update
    bool hidesDead; // stays true until no visible body is left
    float spawnDelay; // seconds
    SMk_SpawnController? delayedFor;

    /// <summary>The object that carries its characters, such as a vehicle.</summary>
    public SceneObject? parentGO { get; protected set; }

    /// <summary>Whether a wave has ordered a character who hasn't appeared yet.</summary>
    public bool IsSpawnPending => spawnDelay > 0;

    /// <summary>Whether it has reached its maximum number of characters.</summary>
    public bool IsUsedUp => spawnCount >= 0 && spawned >= spawnCount;

    /// <summary>The wave of the character who is being created; null if a script asked for him.</summary>
    public SMk_SpawnController? Wave => spawnController;

    /// <summary>Whether scripts refer to the first character instead of the latest.</summary>
    protected virtual bool FirstCounts => false;

    public void CreateSpawnNode()
    {
        if (autoSpawn)
            Spawn(null, "");
    }

    public void CreateSpawnNode(string overrideEnemyID) => Spawn(null, overrideEnemyID);

    /// <summary>Creates a character, unless the maximum has been reached.</summary>
    /// <param name="controller">The wave that the character belongs to.</param>
    /// <param name="overrideEnemyID">Empty for the first enemy in the deck.</param>
    public bool Spawn(SMk_SpawnController? controller, string overrideEnemyID)
    {
        spawnController = controller;
        if (IsUsedUp || GetEnemyID() == "")
            return false;
        spawned++; // first, because the script is told at once and may ask for another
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

    /// <summary>False if a character is already on the way.</summary>
    public bool SpawnDelayed(float delay, SMk_SpawnController controller)
    {
        if (IsSpawnPending)
            return false;
        (spawnDelay, delayedFor) = (delay, controller);
        return true;
    }

    /// <summary>Creates a character of any kind at its marker. Null if that fails.</summary>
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
        if (body.Active && spawnController == null) // for waves, this word is sent when he is counted and shown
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

    /// <summary>The latest character who still belongs to this spawn, dead or alive.</summary>
    public AIBrain? GetBrain()
    {
        for (var i = 0; i < madeBrains.Count; i++)
        {
            if (madeBrains[FirstCounts ? i : madeBrains.Count - 1 - i] is var brain && Owns(brain))
                return brain;
        }
        return null;
    }

    /// <summary>Switches off all its bodies, including earlier ones, each as soon as it is out of sight.</summary>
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

    /// <summary>Returns all its characters to their pools.</summary>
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

    /// <summary>Called when a brain starts a life as one of its characters.</summary>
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
