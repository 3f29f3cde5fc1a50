using System.Collections;

/// <summary>Makes the characters of one skin: dresses a rig once, and hands out copies of it from a pool.</summary>
public partial class CharacterSkinFactory(string skinDefinitionID)
    : AssetFactoryBase($"CSkinFactory : {skinDefinitionID}"),
        IGameAssetFactory
{
    /// <summary>How many characters can wear one skin at a time, including bodies that are still there.</summary>
    public const int MostCopies = 16;

    const int CopiesMadeAhead = 4;

    AssetRef? targetRigAsset;
    OrderedDictionary<string, AssetRef> partAssetsMap = [];
    int loadedRefs; // loads that haven't been matched by an unload
    int loadingCount;
    int turnsGiven;
    int turnsOver;
    bool ranOut; // no copy was left for the last request

    /// <summary>The dressed rig; null while nothing is loaded.</summary>
    public SceneObject? Prefab => rootGo.Alive() ? rootGo : null;

    /// <summary>Whether the content has everything that the skin names.</summary>
    public bool AssetExists =>
        SkinDefinition() is not { } skin
        || skin.BodyPartAssetMap()
            .Values.Append(ArchetypeDefinition()?.avatarPrefab ?? "")
            .All(static path => path == "" || AssetManager.Instance.AssetInfoExists(path));

    public CharacterSkinDefinition? SkinDefinition() =>
        CharacterManager.Instance.SkinDefinition(skinDefinitionID, addCompound: true);

    public CharacterArchetypeDefinition? ArchetypeDefinition() =>
        SkinDefinition() is { } skin ? CharacterManager.Instance.ArchetypeDefinition(skin.archetypeID) : null;

    /// <summary>The wait ends even if the skin can't be made. Then the log says why, and there are no copies.</summary>
    public UlvarYieldInstruction Load()
    {
        loadedRefs++;
        loadingCount++;
        SetWaiting();
        InTurn(LoadAssets_Async());
        return this;
    }

    public UlvarYieldInstruction Unload()
    {
        if (loadedRefs > 0 && --loadedRefs == 0)
            TearDown();
        return this;
    }

    public void Release()
    {
        loadedRefs = 0;
        TearDown();
    }

    public virtual IGameAssetInstance? Instantiate() => Instantiate(0, "");

    /// <summary>Null while nothing is loaded, or when the maximum number of copies is in use.</summary>
    public CharacterSkinInstance? Instantiate(int layer, string colourSet)
    {
        if (Pool() is not { } pool)
            return null;
        var instance = ObjectPoolManager.Instance.Instantiate(pool.PrefabObject)?.Get<CharacterSkinInstance>();
        if (instance == null)
        {
            // Logged once each time they run out, because a wave keeps trying.
            if (!ranOut)
                Log.Error($"[SKIN] All {MostCopies} who can wear {SkinName} are in the level; one more stays away");
            ranOut = true;
            return null;
        }
        ranOut = false;
        Helper.SetLayer(instance.SceneObject, layer, excludeLayer: RagdollDeath2.PuppetLayer, includeChildren: true);
        ApplyMaterialColours(instance, colourSet);
        return instance;
    }

    /// <summary>Always null: characters are only handed out awake.</summary>
    public IGameAssetInstance? InstantiateDisabled() => null;

    public static void Destroy(CharacterSkinInstance instance) =>
        ObjectPoolManager.Instance.Destroy(instance.SceneObject);

    public void ApplyMaterialColours(IGameAssetInstance instance, string colourSet)
    {
        if (CharacterManager.Instance.SkinColourDefinition(colourSet) is { } colours)
            Array.ForEach(instance.Materials ?? [], colours.Tint);
    }

    public virtual PoolObject? WarmUpPool() => Pool()?.PrefabObject.Get<PoolObject>();

    public int PoolBusyCount() =>
        Prefab is { } source ? ObjectPoolManager.Instance.TryGetPool(source)?.BusyCount() ?? 0 : 0;

    public bool Unused() => loadingCount == 0 && PoolBusyCount() == 0;

    /// <summary>The parts to load, each with its path.</summary>
    protected virtual IReadOnlyDictionary<string, string> PartsOf(CharacterSkinDefinition skin) =>
        skin.BodyPartAssetMap();

    /// <summary>Called when everything has been loaded, the first time and after reloads.</summary>
    protected virtual void OnLoaded(SceneObject rig)
    {
        if (rootGo.Alive())
            return;
        var source = CreateSkin(rig);
        var pooling = source.GetOrAdd<PoolObject>();
        (pooling.maxInstances, pooling.maxWarmUpInstances) = (MostCopies, CopiesMadeAhead);
        CharacterManager.Instance.AddSourceSkin(source);
        source.Active = true;
    }

    /// <summary>Removes the unused skin and its copies, whose meshes are about to be unloaded.</summary>
    protected virtual void TearDown()
    {
        if (rootGo != null)
            ObjectPoolManager.Instance.EmptyPool(rootGo, remove: true);
        DestroySkin();
        targetRigAsset?.UnloadAsset();
        targetRigAsset = null;
        Replace([]);
    }

    /// <summary>Runs work once everything requested before it is done.</summary>
    protected void InTurn(IEnumerator work)
    {
        CharacterManager.Instance.StartCoroutine(Run(turnsGiven++));

        IEnumerator Run(int turn)
        {
            while (turnsOver < turn)
                yield return null;
            try
            {
                while (work.MoveNext())
                    yield return work.Current;
            }
            finally
            {
                turnsOver++;
            }
        }
    }

    /// <summary>Loads parts, and only then unloads the present ones, so that shared assets stay.</summary>
    /// <param name="loaded">Called while the old parts are still loaded.</param>
    protected IEnumerator LoadSkinParts_Async(IReadOnlyDictionary<string, string> paths, Action? loaded = null)
    {
        var assets = new OrderedDictionary<string, AssetRef>();
        foreach (var (part, path) in paths.Where(static entry => entry.Value != ""))
            assets[part] = AssetManager.LoadAsset(path, asyncLoad: true);
        while (assets.Values.Any(static asset => asset.keepWaiting))
            yield return null;
        Replace(assets, loaded);
        if (loadedRefs == 0)
            TearDown(); // unloaded in the meantime
    }

    IEnumerator LoadAssets_Async()
    {
        try
        {
            if (
                SkinDefinition() is not { } skin
                || ArchetypeDefinition() is not { avatarPrefab: not "" and var rigPath }
            )
            {
                Log.Error($"[SKIN] {skinDefinitionID} is no skin, or has no archetype with a rig; nobody will wear it");
                yield break;
            }
            var rigAsset = targetRigAsset ??= AssetManager.LoadAsset(rigPath, asyncLoad: true);
            yield return LoadSkinParts_Async(PartsOf(skin));
            while (rigAsset.keepWaiting)
                yield return null;
            if (!GameAssetManager.AnimatorsLoaded())
                yield return GameAssetManager.Instance.LoadAnimators();
            if (targetRigAsset == null)
                yield break; // unloaded in the meantime; later requests have their own turn
            if (rigAsset.GetAsset<SceneObject>() is { } rig)
                OnLoaded(rig);
            else
                Log.Error($"[SKIN] The rig {rigPath} of {skinDefinitionID} can't be loaded; nobody will wear it");
        }
        finally
        {
            if (--loadingCount == 0)
                ClearWaiting();
        }
    }

    void Replace(OrderedDictionary<string, AssetRef> assets, Action? meanwhile = null)
    {
        var former = partAssetsMap;
        partAssetsMap = assets;
        meanwhile?.Invoke();
        foreach (var asset in former.Values)
            asset.UnloadAsset();
    }

    /// <summary>Set up anew each time, because pools are dropped between levels.</summary>
    ObjectPoolManager.ObjectPool? Pool()
    {
        if (Prefab is not { } source)
            return null;
        var pool = ObjectPoolManager.Instance.GetPool(source);
        pool.WarmUpPartition = PartitionID.Skins;
        pool.SetInstantiateDelegate(CreateNewInstance);
        return pool;
    }

    SceneObject? CreateNewInstance()
    {
        if (Prefab?.Copy() is not { } copy || !copy.Alive())
            return null;
        copy.Add<CharacterSkinInstance>().OnAdded(skinDefinitionID);
        return copy;
    }

    string SkinName => SkinDefinition()?.friendlyID ?? skinDefinitionID;
}
