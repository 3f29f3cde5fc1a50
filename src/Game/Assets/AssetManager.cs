/// <summary>Loads what is in asset bundles, and keeps those bundles up to date.</summary>
public sealed class AssetManager : MonoSingletonAuto<AssetManager>
{
    public bool useAssetBundles = true;
    public LogLevel loggingLevel;
    public bool patchDownloadUsesWebRequest = true;

    public enum LogLevel
    {
        None = 0,
        Regular = 1,
        Verbose = 2,
    }
}
