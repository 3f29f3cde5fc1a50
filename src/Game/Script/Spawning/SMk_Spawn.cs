/// <summary>A place where an enemy, bystander, vehicle or prop enters the level, and who or what that is.</summary>
public partial class SMk_Spawn : SMk_Base
{
    public enum SMk_SpawnType
    {
        Single = 0,
        Continual = 1,

        /// <summary>As many as set by <see cref="spawnCount"/>.</summary>
        Count = 2,
    }

    public enum SMk_MoveType
    {
        Path = 0,
        Static = 1,
        ToTarget = 2,

        /// <summary>Attached to the object named by <see cref="pathID"/>.</summary>
        ParentTo = 3,
    }

    // How the mission and the player refer to him.
    public string instanceID = "";
    public string classID = "";
    public string screenName = ""; // the key of a text
    public string tagOverride = "";

    public SMk_SpawnType spawnType;
    public int spawnCount = -1; // the maximum number of characters; negative for no limit
    public bool autoSpawn = true; // creates the first character at the start
    public SMk_MoveType moveType;
    public string pathID = "";
    public string coverID = ""; // a cover's name, or "AUTOCOVER", "WILDCARD", "NONE"; empty for any
    public string spawnDeckID = ""; // a set of decks
    public string spawnCardID = ""; // a deck in that set
    public string aiPreset = ""; // replaces the behaviour of his kind

    /// <summary>"+" and more behaviour; or a replacement; or lines of "enemy:behaviour" ("#" in data).</summary>
    public string aiOverride = "";

    // Notes for the author.
    public string spawnAnnotation = "";
    public string CardID = "";
    public string brainAIOverride = "";

    public bool isPlayer;
    public string parentNodeName = ""; // the object that a player is attached to

    /// <summary>A player's spawn only works while this is set.</summary>
    [NotAuthored]
    public bool enabled = true;

    public SMk_Spawn() { }

    /// <summary>A copy of another spawn, with its own marker and behaviour, but unknown to the mission.</summary>
    /// <param name="preset">Empty to keep the original's.</param>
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

    /// <summary>The cover that can be reached on foot, nearest first. Empty until it is first requested.</summary>
    public List<MarkUp> reachableCover { get; private set; } = [];

    /// <summary>What it spawned last, unless that now belongs to another spawn.</summary>
    protected SceneObject? SpawnedObject => markUpVal?.markupObject is var last && Owns(last) ? last : null;

    /// <summary>The spawn of this name in the running scenario, either an enemy's or a player's.</summary>
    public static SMk_Spawn? Named(string name) =>
        ScenarioManager.Instance is { } scenario
            ? scenario.GetSpawnByName(name) ?? scenario.FindPlayerSpawnByMarkupID(name)
            : null;

    public void Enable(bool state) => enabled = state;

    public bool Enabled() => enabled;

    public string GetSpawnMarkupScenarioOutput() => spawnType.ToString();

    /// <summary>A suffix for the names of its characters.</summary>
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

    /// <summary>Attaches its character to an object in the session.</summary>
    public void ParentTo(string parentName)
    {
        if (SessionObjects.Named(parentName) is { } parent)
            ParentTo(parent.Transform, parent);
    }

    /// <param name="parentGameObject">Characters spawned from now on appear here.</param>
    public void ParentTo(Transform parentTrans, SceneObject parentGameObject, bool reset = true)
    {
        if (SpawnedObject is not { } character)
            return;
        Hang(character, parentTrans, reset);
        parentGO = parentGameObject;
    }

    /// <summary>Moves its character to another object's position. False if it has no character.</summary>
    public virtual bool MoveTo(Transform parentTo)
    {
        SpawnedObject?.Transform.SetPose(parentTo.Position, parentTo.Rotation);
        return SpawnedObject != null;
    }

    /// <summary>Places its character on a node of an interaction's timeline, as one of the actors.</summary>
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
