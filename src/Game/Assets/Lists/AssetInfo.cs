namespace Ulvar;

/// <summary>Where one asset is: its bundle, its name in there, and the bundles that it needs.</summary>
public sealed class AssetInfo : IStored
{
    public string bundlePath = ""; // below the package root
    public long bundleLength; // of its file; 0 if nobody has noted it
    public string packageRoot = ""; // the package's folder below the root of all packages
    public string sourcePath = ""; // what the game asks for
    public string destinationPath = ""; // the asset's name in its bundle
    public string guid = ""; // found only if it is in lower case
    public List<string> dependencyBundles = []; // in the order in which they load
    public bool deployedAsset; // downloaded, instead of part of the program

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

    /// <summary>With the slash before it.</summary>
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
