using Ulvar;

/// <summary>
/// Loads everything in asset bundles, by path, into handles that all callers share. Also finds the packages that
/// contain the bundles, and keeps them up to date.
/// </summary>
public sealed partial class AssetManager : MonoSingletonAuto<AssetManager>
{
    public bool useAssetBundles = true;
    public LogLevel loggingLevel;
    public bool asyncLoading; // if false, bundles are always read within the frame
    public bool throwOnNullBundle_FILE; // for developers: reports a missing bundle as a separate error

    readonly Dictionary<string, AssetRef> assetReferences = [];
    readonly Dictionary<string, AssetBundleRef> bundleReferences = [];
    AssetList? fileList;

    public delegate void AssetLoadedDelegate(AssetRef asset);

    public enum LogLevel
    {
        None = 0,
        Regular = 1,
        Verbose = 2,
    }

    /// <summary>How bundles are fetched.</summary>
    public enum LoadPolicy
    {
        mixed = 0,
        fileOnly = 1,
        wwwOnly = 2,
    }

    /// <summary>Null until content is bound.</summary>
    public AssetList? FileList => fileList;

    public AssetRef[] AssetRefArray => [.. assetReferences.Values];

    public AssetBundleRef[] BundleRefArray => [.. bundleReferences.Values];

    /// <summary>How many bundles have been unloaded so far.</summary>
    public int BundleUnloads { get; internal set; }

    internal LoadPolicy Policy { get; private set; } = LoadPolicy.fileOnly;

    /// <summary>How many bundles are being fetched by address now; one at a time.</summary>
    internal int StreamingBundles { get; set; }

    public override void OnCreate() => Bundle.Damaged = OnDamagedBundle;

    public static AssetRef LoadAsset(string path, bool asyncLoad) => LoadAsset(path, null, asyncLoad);

    public static AssetRef LoadAsset(string path, bool asyncLoad, AssetLoadedDelegate? loaded) =>
        LoadAsset(path, loaded, asyncLoad);

    /// <summary>
    /// The handle for a path, with one reference added. Loads the asset if necessary. Release the reference with
    /// <see cref="UnloadAsset(AssetRef)"/>.
    /// </summary>
    /// <param name="loaded">Called when the load ends, or at once if it has. Replaces any earlier callback.</param>
    public static AssetRef LoadAsset(string path, AssetLoadedDelegate? loaded, bool asyncLoad)
    {
        var manager = Instance;
        if (!manager.assetReferences.TryGetValue(path, out var asset))
            manager.assetReferences[path] = asset = new AssetRef();
        if (!asset.InUse && manager.FindAssetInfo(path) is { } info)
            asset.Init(info); // content bound since then may have moved it
        RegisterOnLoadCallback(asset, loaded);
        asset.LoadAsset(asyncLoad, manager.asyncLoading);
        return asset;
    }

    /// <summary>Releases one reference to what was loaded under exactly that path; false if there was none.</summary>
    public static bool UnloadAsset(string path) => FindAsset(path) is { } asset && asset.UnloadAsset();

    public static bool UnloadAsset(AssetRef asset) => ValidInstance() && asset.UnloadAsset();

    /// <summary>Sets the callback for the end of each load of the handle, replacing any earlier one.</summary>
    public static void RegisterOnLoadCallback(AssetRef asset, AssetLoadedDelegate? loaded) =>
        asset.OnLoadedCallback = loaded;

    public static void ReleaseOnLoadCallback(AssetRef asset) => asset.OnLoadedCallback = null;

    /// <summary>Loads a whole bundle, and keeps it until the caller releases it.</summary>
    /// <param name="bundlePath">A path that the bound content knows.</param>
    public static IAssetBundleRef? LoadBundle(string bundlePath, bool asyncLoad)
    {
        var bundle = Instance.GetAssetBundleRef(bundlePath);
        bundle?.RequestBundle(asyncLoad, forceAsyncOverride: false);
        return bundle;
    }

    /// <summary>The handle that a load of exactly that path created. Loads nothing.</summary>
    public static AssetRef? FindAsset(string path) =>
        ValidInstance() ? Instance.assetReferences.GetValueOrDefault(path) : null;

    /// <summary>The first handle whose path contains the text.</summary>
    public static AssetRef? FindAssetByPartialPath(string text)
    {
        foreach (var (path, asset) in Instance.assetReferences)
        {
            if (path.Contains(text))
                return asset;
        }
        return null;
    }

    public static AssetInfo[] FindAssetInfoByPartialPath(string text) =>
        [.. Instance.fileList?.assetInfo.assetInfoList.Where(info => info.sourcePath.Contains(text)) ?? []];

    public static bool AssetExists(string path) => Instance.AssetInfoExists(path);

    public static int GetNumAssets() => Instance.fileList?.assetInfo.Count ?? 0;

    public static AssetInfo GetAssetInfoAtIndex(int index) => Instance.fileList!.assetInfo[index];

    public static bool CanLog(LogLevel level) => Instance.loggingLevel >= level;

    public bool AssetInfoExists(string path) => FindAssetInfo(path) != null;

    public AssetInfo? FindAssetInfo(string path) => fileList?.FindAsset(path);

    public AssetInfo? FindAssetInfoByBundle(string bundlePath) => fileList?.FindAssetInfoByBundle(bundlePath);

    public List<AssetInfo>? FindAllAssetInfoByBundle(string bundlePath) =>
        fileList?.FindAllAssetInfoByBundle(bundlePath);

    /// <summary>The shared handle of a bundle; null if the bound content doesn't know the bundle.</summary>
    /// <param name="bundlePath">With or without the package root.</param>
    public AssetBundleRef? GetAssetBundleRef(string bundlePath)
    {
        bundlePath = FindAssetInfoByBundle(bundlePath)?.NormalisedBundlePath ?? bundlePath;
        var known = bundleReferences.GetValueOrDefault(bundlePath);
        var bundle = known ?? new AssetBundleRef();
        // A known bundle is looked up again, since content bound since then may have moved it.
        return bundle.Init(bundlePath) ? bundleReferences[bundlePath] = bundle : known;
    }

    /// <summary>Takes the exact name of a policy; any other text is ignored.</summary>
    public void SetLoadPolicy(string policy)
    {
        if (Enum.IsDefined(typeof(LoadPolicy), policy))
            Policy = Enum.Parse<LoadPolicy>(policy);
    }

    /// <summary>Sets the stand-ins for missing assets in the bound content.</summary>
    public void RegisterAssetFallbacks(string[]? rawAssetFallbacks) => fileList?.BuildAssetFallbacks(rawAssetFallbacks);
}
