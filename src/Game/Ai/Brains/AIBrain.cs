/// <summary>The brain of everyone and everything in a mission: it is spawned, has health, and dies or leaves.</summary>
public partial class AIBrain : AIBrainBase
{
    public const string brainFilterPlayer = "player";
    public const string eventID_attackerWeaponFire = "evt_atkWepFire";
    public const string eventID_attackerWeaponPreFire = "evt_atkWepPreFire";
    public const string presetPrefix = "PRESET:";

    const int DefaultLayer = 10;

    static readonly string[] PathTakers = ["enemypatrol", "pathvehicle"];

    public Animator? linkedAnimator; // of a seat or mount that moves with the character

    [NotAuthored]
    public MarkUpOwner? markupOwner;

    [NotAuthored]
    public CharacterSkinInstance? skinInstance;

    [NotAuthored]
    public float aliveTime; // seconds

    [NotAuthored]
    public bool debugShowPVPShotTracer; // set this on a duellist's figure; it is cleared once the tracers are there

    readonly List<SceneObject> propObjects = [];
    SMk_Spawn? markupSpawner;
    SMk_SpawnController? wave; // hears of the character's end
    ReplicaKey replicaKey = new(null, -1);
    bool spawnActive = true;
    int? layerHint;
    Vector3 ownScale = Vector3.One; // before any script changed it

    /// <summary>A number for whoever has the brain now. Once he has left, it serves somebody else.</summary>
    public int Life { get; private set; }

    public SMk_Spawn? MarkUpSpawner() => markupSpawner;

    public string GetMarkupName() => markupSpawner?.markupID ?? "";

    public MarkUp? GetMarkUp() => markupSpawner?.markUpVal;

    public T? GetMarkupComponent<T>()
        where T : Component => GetMarkUp() is { } markup && markup.Alive() ? markup.Get<T>() : null;

    public SMk_Spawn? GetScenarioSpawn() =>
        GetMarkUp() is { } markup ? ScenarioManager.Instance?.FindSpawn(markup) : null;

    public SMk_Player? GetPlayerSpawn() =>
        GetMarkUp() is { } markup ? ScenarioManager.Instance?.FindPlayerSpawn(markup) : null;

    public ReplicaKey ReplicaKey() => replicaKey;

    public void SetReplicaKey(ReplicaKey key) => replicaKey = key;

    public bool SpawnActive() => spawnActive;

    public void SetSpawnActive(bool state) => spawnActive = state;

    /// <summary>The layer on which the spawn places the character.</summary>
    public int LayerHint() => layerHint ?? DefaultLayer;

    /// <summary>Only the first hint in each life counts.</summary>
    public void SetLayerHint(int layer) => layerHint ??= layer;

    /// <summary>Takes the actions from the spawn's own behaviour, or else from that of its kind of enemy.</summary>
    public void OnCreateBrain(SMk_Spawn? spawn, string? definitionAIString)
    {
        (markupSpawner, wave) = (spawn, spawn?.Wave);
        spawn?.Adopt(this); // at once: the mission needs the spawn's brain to tell friend from foe
        replicaKey = spawn?.ReplicaKey() ?? new(null, -1);
        (hasHitAction, ownScale) = (false, Transform.LocalScale);
        if (BehaviourOf(spawn, definitionAIString) is not { } behaviour)
            return;
        List<string> candidates = [behaviour];
        AIBrainManager.Instance.DecodeAIStrings(ref candidates, GetMarkupName());
        if (spawn != null && (spawn.pathID = spawn.pathID.Trim()) != "")
            candidates = candidates.ConvertAll(candidate => WithPath(candidate, spawn.pathID));
        SetAIActions(candidates);
    }

    /// <summary>The behaviour string for a spawn's character, before its presets are expanded.</summary>
    public static string? BehaviourOf(SMk_Spawn? spawn, string? definitionAIString)
    {
        if ((spawn is { aiPreset: not "" } ? spawn.aiPreset : definitionAIString) is not { } own)
            return null;
        return (spawn?.aiOverride ?? "") switch
        {
            "" => AsPreset(own),
            ['+', .. var more] => $"{AsPreset(own)} {more}",
            var lines when lines.Contains('\n') => definitionAIString, // the spawn has already picked one of the lines
            var other => AsPreset(other),
        };
    }

    /// <summary>A behaviour without a preset in it is itself a preset's name.</summary>
    public static string AsPreset(string behaviour) =>
        behaviour == "" || behaviour.Contains(presetPrefix) ? behaviour : presetPrefix + behaviour;

    public override void StartUpBrain()
    {
        base.StartUpBrain();
        markupOwner = SceneObject.GetOrAdd<MarkUpOwner>();
        BeaconManager.Instance?.RegisterAIBrain(this);
        StartAiming();
        TagTime = EnemyTagManager.Instance.GetTaggingTime();
        (aliveTime, numHits, numHitsOnNewShell, lastHitShellID) = (0, 0, 0, NoShell);
        InitialiseAnimatorMovement();
        skinInstance = Get<CharacterSkinInstance>();
    }

    /// <summary>Shows a character that was made for a wave.</summary>
    public void OnSpawned()
    {
        ownerChar?.SetSkinAndWeaponRenderState(true, true, true);
        SceneObject.Active = true;
        PostCharacterSetup();
        foreach (var action in Actions)
            action.OnSpawned();
        FindRagdoll();
    }

    /// <summary>Detaches the character from whatever carries it.</summary>
    public bool UnparentBrain(bool unparentLinkedAnimator, float heightAdjust, bool hide)
    {
        SetDown(Transform, heightAdjust);
        if (unparentLinkedAnimator && linkedAnimator.Alive())
        {
            SetDown(linkedAnimator.Transform, heightAdjust);
            linkedAnimator = null;
        }
        if (hide)
            ownerChar?.SetSkinAndWeaponRenderState(false, false, true);
        return true;
    }

    /// <summary>Registers an object to be destroyed with the character.</summary>
    public void RegisterPropObject(SceneObject prop) => propObjects.AddUnique(prop);

    public void ClearPropObjects()
    {
        foreach (var prop in Enumerable.Reverse(propObjects).Where(prop => prop.Alive()))
            prop.Destroy();
        propObjects.Clear();
    }

    protected override void Update_Game()
    {
        base.Update_Game();
        if (!IsDead())
            aliveTime += Time.Delta;
        if (SceneObject.Active && skinInstance.Alive())
            skinInstance.FadeOutlineColour();
    }

    protected override void RelayAnimMessage(string message)
    {
        base.RelayAnimMessage(message);
        if (message == "unparent")
            AnimEventUnparentBrain();
        else if (message == "ragdoll")
            Collapse();
    }

    void AnimEventUnparentBrain()
    {
        UnparentBrain(unparentLinkedAnimator: true, heightAdjust: 0, hide: false);
        if (markupSpawner == null)
            return;
        Messager.Tell(GetMarkUp(), Messager_Constants.msgAI_DECAMPED);
        FindAIAction<AIAction_Passenger>()?.DecampMe(false);
    }

    static void SetDown(Transform thing, float heightAdjust)
    {
        Ulvar.SceneManager.AddToPartition(thing, PartitionID.Spawned);
        thing.Position += Vector3.UnitY * heightAdjust;
    }

    static string WithPath(string behaviour, string pathID) =>
        Array.Find(PathTakers, behaviour.Contains) is { } token
            ? behaviour
                .Replace($"{token}:", $"{token}:pathName={pathID}:")
                .Replace($"{token} ", $"{token}:pathName={pathID} ")
            : behaviour;
}
