/// <summary>Loads what is in asset bundles, and keeps those bundles up to date.</summary>
public sealed class AssetManager : MonoSingletonAuto<AssetManager>
{
    public bool useAssetBundles = true;
    public LogLevel loggingLevel;
    public bool patchDownloadUsesWebRequest = true;

    readonly Dictionary<string, AssetRef> handles = [];

    public enum LogLevel
    {
        None = 0,
        Regular = 1,
        Verbose = 2,
    }

    /// <summary>The shared handle of a path, with its asset loaded and one more use counted.</summary>
    /// <param name="loaded">Called when the load has ended, whether it found an asset or not.</param>
    public AssetRef LoadAsset(string path, Action<AssetRef>? loaded = null)
    {
        if (!handles.TryGetValue(path, out var handle))
            handles[path] = handle = new AssetRef();
        handle.Load(path);
        loaded?.Invoke(handle);
        return handle;
    }
}
