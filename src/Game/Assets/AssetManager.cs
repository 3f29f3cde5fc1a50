using Ulvar;

/// <summary>
/// Loads everything that is in asset bundles, by path, into handles that all callers share. It also finds the packages
/// that those bundles come in, and keeps them up to date.
/// </summary>
public sealed partial class AssetManager : MonoSingletonAuto<AssetManager>
{
    public bool useAssetBundles = true;
    public LogLevel loggingLevel;
    public bool asyncLoading; // without it, bundles are read within the frame, whatever the caller asks for
    public bool throwOnNullBundle_FILE; // for developers: a missing bundle is an error of its own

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

    /// <summary>None until content is bound.</summary>
    public AssetList? FileList => fileList;

    public AssetRef[] AssetRefArray => [.. assetReferences.Values];

    public AssetBundleRef[] BundleRefArray => [.. bundleReferences.Values];

    /// <summary>How many bundles have been let go so far.</summary>
    public int BundleUnloads { get; internal set; }

    internal LoadPolicy Policy { get; private set; } = LoadPolicy.fileOnly;

    /// <summary>Bundles that are being fetched by address right now; one at a time.</summary>
    internal int StreamingBundles { get; set; }

    public override void OnCreate() => Bundle.Damaged = OnDamagedBundle;

    public static AssetRef LoadAsset(string path, bool asyncLoad) => LoadAsset(path, null, asyncLoad);

    public static AssetRef LoadAsset(string path, bool asyncLoad, AssetLoadedDelegate? loaded) =>
        LoadAsset(path, loaded, asyncLoad);

    /// <summary>
    /// The handle of a path, with one more reference on it. It loads if it isn't loaded; give the reference back with
    /// <see cref="UnloadAsset(AssetRef)"/>.
    /// </summary>
    /// <param name="loaded">Called when the load ends, within this call if it has; it replaces that of earlier loads.</param>
    public static AssetRef LoadAsset(string path, AssetLoadedDelegate? loaded, bool asyncLoad)
    {
        var manager = Instance;
        if (!manager.assetReferences.TryGetValue(path, out var asset))
            manager.assetReferences[path] = asset = new AssetRef();
        if (!asset.InUse && manager.FindAssetInfo(path) is { } info)
            asset.Init(info); // content that was bound since may have it in another place
        RegisterOnLoadCallback(asset, loaded);
        asset.LoadAsset(asyncLoad, manager.asyncLoading);
        return asset;
    }

    /// <summary>Gives back one reference on what was loaded under exactly that path; false if there was none.</summary>
    public static bool UnloadAsset(string path) => FindAsset(path) is { } asset && asset.UnloadAsset();

    public static bool UnloadAsset(AssetRef asset) => ValidInstance() && asset.UnloadAsset();

    /// <summary>Calls back whenever a load of the handle ends, in place of whoever asked for that before.</summary>
    public static void RegisterOnLoadCallback(AssetRef asset, AssetLoadedDelegate? loaded) =>
        asset.OnLoadedCallback = loaded;

    public static void ReleaseOnLoadCallback(AssetRef asset) => asset.OnLoadedCallback = null;

    /// <summary>Loads a whole bundle, and keeps it until the caller gives it back.</summary>
    /// <param name="bundlePath">One that the bound content knows.</param>
    public static IAssetBundleRef? LoadBundle(string bundlePath, bool asyncLoad)
    {
        var bundle = Instance.GetAssetBundleRef(bundlePath);
        bundle?.RequestBundle(asyncLoad, forceAsyncOverride: false);
        return bundle;
    }

    /// <summary>The handle that a load of exactly that path has made; loads nothing.</summary>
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

    /// <summary>The shared handle of a bundle; none for one that the bound content doesn't know.</summary>
    /// <param name="bundlePath">With or without the package root.</param>
    public AssetBundleRef? GetAssetBundleRef(string bundlePath)
    {
        bundlePath = FindAssetInfoByBundle(bundlePath)?.NormalisedBundlePath ?? bundlePath;
        var known = bundleReferences.GetValueOrDefault(bundlePath);
        var bundle = known ?? new AssetBundleRef();
        // A known one is looked up again: content that was bound since may have it in another place.
        return bundle.Init(bundlePath) ? bundleReferences[bundlePath] = bundle : known;
    }

    /// <summary>Takes the exact name of a policy; any other text changes nothing.</summary>
    public void SetLoadPolicy(string policy)
    {
        if (Enum.IsDefined(typeof(LoadPolicy), policy))
            Policy = Enum.Parse<LoadPolicy>(policy);
    }

    /// <summary>Gives the bound content its stand-ins for missing assets.</summary>
    public void RegisterAssetFallbacks(string[]? rawAssetFallbacks) => fileList?.BuildAssetFallbacks(rawAssetFallbacks);
}
