/// <summary>Shows characters inside a menu screen.</summary>
public sealed class SpawnViewer : ScriptComponent
{
    /// <summary>
    /// Width divided by height at 4:3; pictures of this shape or narrower get the step back.
    /// </summary>
    const float NarrowAspect = 1.3333334f;
    const float NarrowStepBack = 0.3f;

    public SceneObject? objectRoot; // the characters stand under it
    public bool aspectAdjust = true; // they step back in a narrow picture

    /// <summary>
    /// What RefreshSkin hands out when there is no edited character to wait for.
    /// </summary>
    readonly UlvarYieldInstruction yieldInstruction = new("SpawnViewer");
    /// <summary>
    /// The characters of the latest spawn. Layer, visibility, brain and release all work through
    /// this list.
    /// </summary>
    List<IGameAssetInstance> assetInstances = [];
    Dictionary<string, string> editorCurrentParts = [];
    /// <summary>
    /// The scenario's own spawn and not the copy made from it, so its brain properties are those
    /// without the viewer's preset and override.
    /// </summary>
    SMk_Spawn? originalSpawn;

    /// <summary>Spawns a character as a spawn of the scenario would.</summary>
    public void SpawnItem(
        SMk_Spawn? sourceSpawn,
        Vector3 offset,
        string aiPreset,
        string aiOverride,
        string overrideEnemyID
    )
    {
        // A missing spawn leaves the viewer as it was, including any character it already shows.
        if (sourceSpawn == null)
            return;
        // Starts a new list without destroying anything, so call ReleaseItem first if an earlier
        // character has to go.
        assetInstances = [];
        // A preset without an override takes over the first weapon of the spawn's list: with
        // "rifle" in first place, the override becomes "+brain:weaponID=rifle". An override from
        // the caller is left alone.
        if (aiPreset != "" && aiOverride == "" && sourceSpawn.GetAIOverrideWeaponList() is [var weapon, ..])
            aiOverride = $"+brain:weaponID={weapon}";
        // Works on a copy tied to the viewer's own MarkUp, which is added if missing.
        var spawn = new SMk_Spawn(SceneObject.GetOrAdd<MarkUp>(), sourceSpawn, aiPreset, aiOverride)
        {
            autoSpawn = true,
        };
        spawn.Spawn(null, overrideEnemyID);
        // The brain can only be asked for after Spawn. If it or its asset instance is missing,
        // nothing is tracked, yet originalSpawn is still set below.
        if (spawn.GetBrain()?.SceneObject.GetBelow<IGameAssetInstance>(includeInactive: true) is { } instance)
        {
            assetInstances.Add(instance);
            Place(instance.GameObject, offset);
        }
        originalSpawn = sourceSpawn;
    }

    /// <summary>
    /// Passes an empty override; unlike the overload for other spawns, the player path does not
    /// fill in a weapon.
    /// </summary>
    public void SpawnItem(
        SMk_Player? sourcePlayerSpawn,
        Vector3 offset,
        string aiPreset,
        int maxSpawns,
        List<string>? enemyIDs
    ) => SpawnItem(sourcePlayerSpawn, offset, aiPreset, aiOverride: "", maxSpawns, enemyIDs);

    public void SpawnItem(
        SMk_Player? sourcePlayerSpawn,
        Vector3 offset,
        string aiPreset,
        string aiOverride,
        int maxSpawns,
        List<string>? enemyIDs
    )
    {
        if (sourcePlayerSpawn == null)
            return;
        var spawn = new SMk_Player(SceneObject.GetOrAdd<MarkUp>(), sourcePlayerSpawn, aiPreset, aiOverride);
        SpawnPlayers(spawn, offset, maxSpawns, enemyIDs);
        originalSpawn = sourcePlayerSpawn;
    }

    public void SetLayer(int layer)
    {
        foreach (var instance in assetInstances)
            Helper.SetLayer(instance.GameObject, layer, recursive: true);
    }

    /// <summary>
    /// Affects only the characters present now; a later spawn does not remember the state.
    /// </summary>
    public void Show(bool state)
    {
        foreach (var instance in assetInstances)
            instance.GameObject.Active = state;
    }

    /// <summary>Removes every character that the viewer shows, except one whose skin is being edited.</summary>
    public void ReleaseItem()
    {
        foreach (var instance in assetInstances)
        {
            // The edited character's object is kept and only its map of parts is replaced, but it
            // leaves the list like the others, so Brain and AssetID no longer find it.
            if (instance is CharacterSkinEditorInstance)
                editorCurrentParts = [];
            else
                instance.GameObject.Destroy();
        }
        assetInstances.Clear();
        originalSpawn = null;
    }

    public AIBrain? Brain() => assetInstances.FirstOrDefault()?.GameObject.GetBelow<AIBrain>(includeInactive: true);

    public string AssetID() => assetInstances.FirstOrDefault()?.PooledInstanceName ?? "";

    public AIAction_SetBrainProperties? OriginalBrainProperties() => originalSpawn?.GetSpawnPointBrainProperties();

    /// <summary>
    /// Hands out the dictionary itself, which after RefreshSkin is the one its caller passed in, so
    /// changes to it are seen on both sides.
    /// </summary>
    public Dictionary<string, string> EditorCurrentParts() => editorCurrentParts;

    /// <summary>Dresses the edited character again. The result waits until he wears it all.</summary>
    public UlvarYieldInstruction RefreshSkin(Dictionary<string, string> partsMap)
    {
        editorCurrentParts = partsMap;
        // Only the first character can be the edited one. If it is not, or has no editor, the
        // viewer's own instruction is returned, so the result is not null.
        return (assetInstances.FirstOrDefault() as CharacterSkinEditorInstance)?.Editor()?.RefreshSkin(partsMap)
            ?? yieldInstruction;
    }

    protected override void OnWake()
    {
        var picture = UIManager.AspectCorrecUIReferenceSize;
        // Moves the root once, on waking: a 4:3 picture pushes it back by 0.3, while 16:9, about
        // 1.78, leaves it in place. A later change of shape is not followed.
        if (aspectAdjust && picture.Width / picture.Height <= NarrowAspect)
            objectRoot?.Transform.LocalPosition += new Vector3(0, 0, NarrowStepBack);
    }

    void SpawnPlayers(SMk_Player spawn, Vector3 offset, int maxSpawns, List<string>? enemyIDs)
    {
        assetInstances = [];
        // Has to be set before the nodes are created; null keeps the IDs that the spawn already
        // has.
        if (enemyIDs != null)
            spawn.SetEnemyIDs(enemyIDs);
        foreach (var character in spawn.CreateSpawnNode(maxSpawns, false))
        {
            Place(character, offset);
            if (character.GetBelow<CharacterSkinInstance>(includeInactive: true) is not { } skin)
                continue;
            // The skin is shown first and the named part hidden afterwards; in reverse order,
            // showing the skin could bring the part back.
            skin.Show(true);
            skin.Show(false, ["BodyFP"]);
            assetInstances.Add(skin);
        }
    }

    void Place(SceneObject character, Vector3 offset)
    {
        Helper.SetLayer(character, MenuLayers.Character, recursive: true);
        // The parent is set before the pose, because offset, rotation and scale are meant relative
        // to objectRoot.
        character.Transform.SetParent(objectRoot?.Transform, keepWorldPose: false);
        character.Transform.SetLocalPose(offset, Quaternion.Identity);
        character.Transform.LocalScale = Vector3.One;
    }
}
