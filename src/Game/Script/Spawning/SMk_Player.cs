/// <summary>A position for a player or his opponent in a duel. Its player is set when the session loads.</summary>
public sealed class SMk_Player : SMk_Spawn
{
    public int markupPointID; // the position's number
    public int teamID;
    public string editorCameraID = "";

    Binding binding = new([], null, 0, "");
    (Binding Binding, string Override)? previous;
    List<SceneObject> spawnedObjects = [];

    public SMk_Player() => isPlayer = true;

    /// <summary>A copy of another position at its own marker. Empty texts keep the original's values.</summary>
    public SMk_Player(MarkUp marker, SMk_Player source, string preset, string behaviourOverride)
        : this()
    {
        (markUpVal, markupID, markUpPos, markupRot) = (marker, source.markupID, source.markUpPos, source.markupRot);
        (markupPointID, teamID, editorCameraID) = (source.markupPointID, source.teamID, source.editorCameraID);
        (parentNodeName, pathID, coverID) = (source.parentNodeName, source.pathID, source.coverID);
        binding = source.binding with { EnemyIDs = [.. source.enemyIDs], ClientInfo = "" };
        aiPreset = preset != "" ? preset : source.aiPreset;
        aiOverride = behaviourOverride != "" ? behaviourOverride : source.aiOverride;
    }

    /// <summary>The characters that form the player and all spawn together.</summary>
    public List<string> enemyIDs => binding.EnemyIDs;

    public MetaID? profileID => binding.ProfileID;

    public int botID => binding.BotID;

    // The first is the player himself; the others are how he looks from outside.
    protected override bool FirstCounts => true;

    IEnumerable<SceneObject> OwnObjects => spawnedObjects.Where(Owns);

    public List<string> GetEnemyIDList() => enemyIDs;

    public void SetEnemyIDs(List<string> ids) => binding = binding with { EnemyIDs = ids };

    public override ReplicaKey ReplicaKey() => new(profileID, botID);

    public override string DebugTag() =>
        binding.ClientInfo != "" && editorCameraID != ""
            ? $"{binding.ClientInfo} : T : {teamID} : {editorCameraID}"
            : binding.ClientInfo;

    /// <param name="behaviourOverride">Null to keep the present one.</param>
    public void Bind(List<string> ids, MetaID? profile, int bot, string clientInfo, string? behaviourOverride) =>
        (binding, aiOverride) = (new(ids, profile, bot, clientInfo), behaviourOverride ?? aiOverride);

    /// <summary>Temporarily binds somebody else, such as a decoy.</summary>
    public void PushBinding(List<string> ids, MetaID? profile, int bot, string clientInfo, string? behaviourOverride)
    {
        previous = (binding, aiOverride);
        Bind(ids, profile, bot, clientInfo, behaviourOverride);
    }

    public void PopBinding() => (binding, aiOverride) = previous ?? (binding, aiOverride);

    /// <summary>Spawns this many of its characters. If it has fewer, spawns nobody.</summary>
    /// <param name="maxSpawns">-1 for all.</param>
    /// <param name="register">Whether cutscenes should treat them as the player.</param>
    public List<SceneObject> CreateSpawnNode(int maxSpawns, bool register)
    {
        if (Place is not { } place || !enabled || enemyIDs.Count < maxSpawns)
            return [];
        place.SetPose(markUpPos, Bearing.Facing(markupRot.Y)); // they copy the marker's rotation; keep them upright
        spawnedObjects = [];
        foreach (var id in enemyIDs.Take(maxSpawns == -1 ? enemyIDs.Count : maxSpawns).ToList())
        {
            if (DoSpawn(id, spawnActive: true)?.SceneObject is not { } body)
                continue;
            spawnedObjects.Add(body);
            if (parentNodeName != "")
                ParentTo(parentNodeName, reset: true, allowAttachToInactive: true);
            if (register)
                CutsceneManager.Instance?.RegisterPlayer(body, body.Transform.Parent);
        }
        place.Rotation = Rotation.FromEulerAngles(markupRot); // the saved rotation includes his pitch
        return spawnedObjects;
    }

    /// <summary>Attaches him to an object in the session. False if either is missing.</summary>
    public bool ParentTo(string parentName, bool reset, bool allowAttachToInactive)
    {
        if (
            SpawnedObject == null
            || SessionObjects.Named(parentName) is not { } parent
            || !(parent.ActiveInHierarchy || allowAttachToInactive)
        )
            return false;
        ParentTo(parent.Transform, parentSourceTransform: null, reset);
        CutsceneManager.Instance?.ReparentLookAts(parent.Transform);
        return true;
    }

    /// <param name="parentSourceTransform">What the new parent is part of. Its scale doesn't affect him.</param>
    public void ParentTo(Transform newParent, Transform? parentSourceTransform, bool reset)
    {
        if (parentSourceTransform is { LocalScale.X: not 0 and var scale })
            newParent.LocalScale = new(1 / scale);
        foreach (var body in OwnObjects)
        {
            Hang(body, newParent, reset);
            if (reset)
                body.Transform.LocalScale = Vector3.One;
        }
        parentGO = parentSourceTransform?.SceneObject;
    }

    public override bool MoveTo(Transform parentTo)
    {
        foreach (var body in OwnObjects)
            body.Transform.SetPose(parentTo.Position, parentTo.Rotation);
        return OwnObjects.Any();
    }

    public void EnableGameObjects(bool bEnable)
    {
        foreach (var body in OwnObjects)
            body.Active = bEnable;
    }

    /// <summary>Returns the characters that it spawned last to their pools.</summary>
    public override void DestroySpawnNode()
    {
        foreach (var body in OwnObjects)
            GiveBack(body.Get<AIBrain>()!);
        spawnedObjects = [];
    }

    sealed record Binding(List<string> EnemyIDs, MetaID? ProfileID, int BotID, string ClientInfo);
}
