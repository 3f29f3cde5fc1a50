using Ulvar;

namespace Vaskel.Content;

/// <summary>
/// Gathers assets, templates and scenes into the bundles of one package, and writes them with the description by which
/// the game finds them. The game asks for each asset by the path that it is added under.
/// </summary>
public sealed class PackWriter(string packageID)
{
    readonly Dictionary<string, BundleWriter> bundles = [];
    readonly Dictionary<string, string[]> needs = [];
    readonly List<AssetInfo> assets = [];

    /// <summary>Says which bundles must be loaded before this one, because it refers to what is in them.</summary>
    /// <param name="bundle">Its path in the package, such as "Levels/Town.bundle".</param>
    public void Needs(string bundle, params string[] others) => needs[bundle] = others;

    public void Add(string bundle, string path, EngineObject asset)
    {
        WriterOf(bundle).Add(path, asset);
        Describe(bundle, path);
    }

    /// <param name="path">Ends with the scene's name; the game loads it without extension.</param>
    public void AddScene(string bundle, string path, params SceneObject[] roots)
    {
        foreach (var root in roots)
            root.Get<SceneRoot>()?.OnPostProcessScene();
        WriterOf(bundle).AddScene(path, roots);
        Describe(bundle, path);
    }

    /// <summary>Writes the package's folder below the folder of all packages for a platform.</summary>
    /// <param name="downloaded">Whether the game gets it over the network, instead of with the program.</param>
    public void Save(string packagesFolder, string platform, bool downloaded = true)
    {
        var packageRoot = $"{platform}/{packageID}";
        var folder = $"{packagesFolder}/{packageRoot}";
        foreach (var (path, bundle) in bundles)
            bundle.Save($"{folder}/{path}");
        foreach (var asset in assets)
        {
            asset.packageRoot = packageRoot;
            asset.deployedAsset = downloaded;
            asset.dependencyBundles = [.. needs.GetValueOrDefault(asset.bundlePath, [])];
        }
        var description = new ContentPackage { packageID = packageID, deployPlatforms = [platform] };
        description.assetList.assetInfo.AddRange(assets);
        File.WriteAllText(
            $"{folder}/{ContentPackage.FileName}",
            UlvarJson.ToJson(description, UlvarJson.JsonLib.EngineJson)
        );
    }

    BundleWriter WriterOf(string bundle)
    {
        if (!bundles.TryGetValue(bundle, out var writer))
            bundles[bundle] = writer = new BundleWriter();
        return writer;
    }

    void Describe(string bundle, string path) =>
        assets.Add(
            new AssetInfo
            {
                bundlePath = bundle,
                sourcePath = path,
                destinationPath = path,
            }
        );
}
