namespace Ulvar;

/// <summary>Where one asset is: its bundle, its name in that bundle, and the bundles that it needs.</summary>
public sealed class AssetInfo : IStored
{
    public string bundlePath = ""; // relative to the package root
    public long bundleLength; // the size of the bundle's file; 0 if unknown
    public string packageRoot = ""; // the package's folder below the root of all packages
    public string sourcePath = ""; // the path that the game asks for
    public string destinationPath = ""; // the asset's name in its bundle
    public string guid = ""; // only found if in lower case
    public List<string> dependencyBundles = []; // in the order in which they load
    public bool deployedAsset; // whether downloaded, rather than part of the program

    public AssetInfo() { }

    public AssetInfo(
        string bundlePath,
        string sourcePath,
        string destinationPath,
        string packageRoot,
        string guid,
        string[] dependencyBundles,
        bool deployedAsset
    )
    {
        this.bundlePath = bundlePath;
        this.sourcePath = sourcePath;
        this.destinationPath = destinationPath;
        this.packageRoot = packageRoot;
        this.guid = guid;
        this.dependencyBundles = [.. dependencyBundles];
        this.deployedAsset = deployedAsset;
    }

    public string BundlePath => bundlePath;

    public string NormalisedBundlePath => $"{packageRoot}/{bundlePath}";

    public string BundleFolder => bundlePath[..bundlePath.LastIndexOf('/')];

    /// <summary>The name with the slash before it.</summary>
    public string BundleName => bundlePath[bundlePath.LastIndexOf('/')..];

    public void OnAfterDeserialize()
    {
        bundlePath = GlobalStringCache.String(bundlePath);
        packageRoot = GlobalStringCache.String(packageRoot);
        sourcePath = GlobalStringCache.String(sourcePath);
        destinationPath = GlobalStringCache.String(destinationPath);
        GlobalStringCache.Strings(dependencyBundles);
    }
}
