/// <summary>A place where an enemy, a bystander, a vehicle or a prop comes into the level, and who that is.</summary>
public partial class SMk_Spawn : SMk_Base
{
    public enum SMk_SpawnType
    {
        Single = 0,
        Continual = 1,

        /// <summary>As many as <see cref="spawnCount"/> says.</summary>
        Count = 2,
    }

    public enum SMk_MoveType
    {
        Path = 0,
        Static = 1,
        ToTarget = 2,

        /// <summary>Hangs below the object that <see cref="pathID"/> names.</summary>
        ParentTo = 3,
    }

    // How the mission and the player know him.
    public string instanceID = "";
    public string classID = "";
    public string screenName = ""; // the key of a text
    public string tagOverride = "";

    public SMk_SpawnType spawnType;
    public int spawnCount = -1; // the most that it makes; negative for no limit
    public bool autoSpawn = true; // the first is there from the start
    public SMk_MoveType moveType;
    public string pathID = "";
    public string coverID = ""; // a cover's name, or "AUTOCOVER", "WILDCARD", "NONE"; empty for any
    public string spawnDeckID = ""; // a set of decks
    public string spawnCardID = ""; // a deck of that set
    public string aiPreset = ""; // in place of his kind's behaviour

    /// <summary>"+" and more behaviour; or another one; or lines of "enemy:behaviour", which data parts with "#".</summary>
    public string aiOverride = "";

    // Its author's own notes.
    public string spawnAnnotation = "";
    public string CardID = "";
    public string brainAIOverride = "";

    public bool isPlayer;
    public string parentNodeName = ""; // the object that a player hangs below

    /// <summary>A player's spawn spawns only while it is.</summary>
    [NotAuthored]
    public bool enabled = true;

    public SMk_Spawn() { }

    /// <summary>One like another, at a marker of its own and with other behaviour, but nobody whom a mission knows.</summary>
    /// <param name="preset">Empty for that of the source.</param>
    public SMk_Spawn(MarkUp marker, SMk_Spawn source, string preset, string behaviourOverride)
    {
        AssignMarkup(marker);
        (markupID, spawnType, moveType, pathID) = (source.markupID, source.spawnType, source.moveType, source.pathID);
        (spawnDeckID, spawnCardID, autoSpawn, isPlayer) = (
            source.spawnDeckID,
            source.spawnCardID,
            source.autoSpawn,
            source.isPlayer
        );
        (aiPreset, aiOverride) = (preset != "" ? preset : source.aiPreset, behaviourOverride);
    }

    /// <summary>The cover that can be walked to from here, nearest first; empty until somebody has asked for it.</summary>
    public List<MarkUp> reachableCover { get; private set; } = [];

    /// <summary>What it spawned last, unless that has gone to another spawn since.</summary>
    protected SceneObject? SpawnedObject => markUpVal?.markupObject is var last && Owns(last) ? last : null;

    /// <summary>The running scenario's spawn of that name, an enemy's or else a player's.</summary>
    public static SMk_Spawn? Named(string name) =>
        ScenarioManager.Instance is { } scenario
            ? scenario.GetSpawnByName(name) ?? scenario.FindPlayerSpawnByMarkupID(name)
            : null;

    public void Enable(bool state) => enabled = state;

    public bool Enabled() => enabled;

    public string GetSpawnMarkupScenarioOutput() => spawnType.ToString();

    /// <summary>What its characters' names end with.</summary>
    public virtual string DebugTag() => "";

    public virtual ReplicaKey ReplicaKey() => new(null, -1);

    public override SMk_Base PrepForSave()
    {
        var copy = (SMk_Spawn)base.PrepForSave();
        copy.aiOverride = string.Join('#', aiOverride.Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries));
        return copy;
    }

    public override void PrepFromLoad()
    {
        aiOverride = aiOverride.Replace('#', '\n');
        spawnCount = spawnType switch
        {
            SMk_SpawnType.Single => 1,
            SMk_SpawnType.Continual => -1,
            _ => spawnCount,
        };
        (spawned, respawns, spawnDelay, spawnController, delayedFor, parentGO) = (0, false, 0, null, null, null);
        base.PrepFromLoad();
    }

    public List<MarkUp> PrecalcReachableCover()
    {
        var here = Navigation.Mesh?.Nearest(markUpPos) ?? NavigationPoint.None;
        return reachableCover =
            MarkUpManager.Instance?.GetMarkupLists_Reachable(MarkUp.MarkUpType.CoverPoint, here) ?? reachableCover;
    }

    /// <summary>Hangs its character below an object of the session.</summary>
    public void ParentTo(string parentName)
    {
        if (SessionObjects.Named(parentName) is { } parent)
            ParentTo(parent.Transform, parent);
    }

    /// <param name="parentGameObject">Where those that it spawns from now on appear.</param>
    public void ParentTo(Transform parentTrans, SceneObject parentGameObject, bool reset = true)
    {
        if (SpawnedObject is not { } character)
            return;
        Hang(character, parentTrans, reset);
        parentGO = parentGameObject;
    }

    /// <summary>Puts its character where something else is. False if it has none.</summary>
    public virtual bool MoveTo(Transform parentTo)
    {
        SpawnedObject?.Transform.SetPose(parentTo.Position, parentTo.Rotation);
        return SpawnedObject != null;
    }

    /// <summary>Puts its character on a node of an interaction's timeline, as one of the actors.</summary>
    public void TakeCutscenePlace(string nodeName, SceneObject interaction)
    {
        var timeline = ScenarioManager.Instance?.GetInteractByName(interaction.Name)?.GetTimeline(null);
        if (Helper.FindInChildren(timeline?.SceneObject, nodeName) is { } node && MoveTo(node.Transform))
            CutsceneManager.Instance?.RegisterCutsceneActor(GetBrain());
    }

    protected static void Hang(SceneObject thing, Transform parent, bool reset)
    {
        if (parent.IsBelow(thing.Transform) || parent == thing.Transform)
            return;
        thing.Transform.SetParent(parent, keepWorldPose: true);
        if (reset)
            thing.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
    }
}
