using System.Collections;
using Ulvar;

/// <summary>
/// The shared handle of one asset path. It counts the asset's users, and a routine can wait for it to load. When the
/// last user releases it, the asset and the bundles that it needed are unloaded.
/// </summary>
public sealed class AssetRef() : UlvarYieldInstruction("AssetRef")
{
    readonly List<AssetBundleRef> dependencyBundles = [];
    AssetInfo? assetInfo;
    AssetBundleRef? assetBundle;
    bool loading;

    /// <summary>The load has ended, whether it found an asset or not.</summary>
    public bool Loaded { get; private set; }

    /// <summary>Always false: a load that fails ends without an asset.</summary>
    public bool Error => false;

    /// <summary>Null while nothing is loaded, or if the load failed.</summary>
    public EngineObject? Asset { get; private set; }

    public int AssetRefCount { get; private set; }

    public string? Guid => assetInfo?.guid;

    public string? AssetPath => assetInfo?.sourcePath;

    /// <summary>The asset's name in its bundle.</summary>
    public string? AssetName => assetInfo?.destinationPath;

    public string? BundleName => assetInfo?.bundlePath;

    public List<string>? DependencyBundleNames => assetInfo?.dependencyBundles;

    internal bool InUse => AssetRefCount > 0 || loading;

    internal AssetManager.AssetLoadedDelegate? OnLoadedCallback { get; set; }

    /// <summary>Tells the handle where its asset is. Until then, its loads end at once without an asset.</summary>
    public void Init(AssetInfo info)
    {
        SetYieldInstructionID($"AssetRef : {info.sourcePath}");
        Loaded = false;
        assetInfo = info;
        dependencyBundles.Clear();
        var manager = AssetManager.Instance;
        assetBundle = manager.GetAssetBundleRef(info.NormalisedBundlePath);
        foreach (var path in info.dependencyBundles)
        {
            // Packages may have bundles of the same name; the asset's own package comes first.
            var needed = manager.GetAssetBundleRef($"{info.packageRoot}/{path}") ?? manager.GetAssetBundleRef(path);
            if (needed != null)
                dependencyBundles.AddUnique(needed);
        }
    }

    /// <summary>Whether the bound content didn't know the path at any load.</summary>
    public bool MissingAsset() => assetInfo == null;

    /// <summary>Null if the asset has another type.</summary>
    public T? GetAsset<T>()
        where T : class => Asset as T;

    /// <summary>Adds a reference, and loads the asset if it isn't loaded.</summary>
    public void LoadAsset(bool asyncLoad, bool forceAsyncOverride)
    {
        SetWaiting();
        AssetRefCount++;
        if (AssetManager.CanLog(AssetManager.LogLevel.Verbose))
            LogLoad(asyncLoad);
        if (Loaded)
            OnLoaded();
        else if (!loading)
            AssetManager.Instance.StartCoroutine(Load(asyncLoad, forceAsyncOverride));
    }

    /// <summary>Releases one reference; false if there was none.</summary>
    public bool UnloadAsset()
    {
        if (AssetRefCount < 1)
            return false;
        AssetRefCount--;
        if (AssetRefCount == 0 && !loading)
            ReleaseAsset();
        if (AssetManager.CanLog(AssetManager.LogLevel.Regular))
            LogUnload();
        return true;
    }

    /// <summary>Unloads the bundles' packed data, but keeps what was loaded from them.</summary>
    public void UnloadCompressedData()
    {
        foreach (var bundle in dependencyBundles)
            bundle.UnloadCompressedData();
        assetBundle?.UnloadCompressedData();
    }

    IEnumerator Load(bool asyncLoad, bool forceAsyncOverride)
    {
        loading = true;
        if (assetBundle != null)
        {
            foreach (var bundle in dependencyBundles.Append(assetBundle))
            {
                bundle.RequestBundle(asyncLoad, forceAsyncOverride);
                while (!bundle.Loaded)
                    yield return null;
            }
            // Bundles of scenes only need to be loaded.
            if (assetBundle.Bundle is { ScenePaths.Count: 0 } content)
                Asset = Read(content);
            if (Asset != null && AssetManager.CanLog(AssetManager.LogLevel.Verbose))
                Log.Info($"{AssetName} LOADED as {Asset.GetType().Name}");
        }
        loading = false;
        if (AssetRefCount > 0)
        {
            OnLoaded();
            yield break;
        }
        ReleaseAsset(); // every user released it in the meantime
        ClearWaiting();
    }

    EngineObject? Read(Bundle content)
    {
        try
        {
            return content.Load(AssetName!, typeof(EngineObject)) as EngineObject;
        }
        catch (Exception error)
        {
            Log.Exception(error); // anyone waiting for it gets null
            return null;
        }
    }

    void OnLoaded()
    {
        Loaded = true;
        try
        {
            OnLoadedCallback?.Invoke(this);
        }
        catch (Exception error)
        {
            Log.Exception(error, Asset); // others also wait for the handle
        }
        ClearWaiting();
    }

    void ReleaseAsset()
    {
        if (assetBundle == null)
            return;
        (Loaded, Asset) = (false, null);
        assetBundle.Unload();
        foreach (var bundle in dependencyBundles)
            bundle.Unload();
    }

    void LogLoad(bool asyncLoad) =>
        Log.Info(
            $"Load asset ({(asyncLoad ? "async" : "blocking")})"
                + (AssetRefCount == 1 ? " [LOAD] " : $" [ADDREF ({AssetRefCount})] ")
                + $" : {{{AssetName}}} [{{{BundleName}}}]"
        );

    void LogUnload() =>
        Log.Info(
            $"Unload asset :{(AssetRefCount == 0 ? " [UNLOAD] " : $" [RELEASE REF ({AssetRefCount})] ")}"
                + $"{{{AssetName}}} [{{{BundleName}}}]"
        );
}
