using System.Text;
using Ulvar;

namespace Vaskel.Content;

/// <summary>
/// Collects assets, templates and scenes into the bundles of one package, and writes them with the description by which
/// the game finds them. The game asks for each asset by the path under which it was added.
/// </summary>
public sealed class PackWriter(string packageID)
{
    /// <summary>The folder of a pack's files that holds its downloads until it ships.</summary>
    public const string Downloads = "Downloads";

    readonly Dictionary<string, BundleWriter> bundles = [];
    readonly Dictionary<string, string[]> needs = [];
    readonly List<AssetInfo> assets = [];
    readonly Dictionary<string, byte[]> files = [];
    readonly Dictionary<string, SceneObject[]> scenes = [];
    readonly BundleWriter resources = new();

    /// <summary>Differs from the name of any other pack.</summary>
    public string Name { get; init; } = "";

    /// <summary>False if the pack is filled only for a look at its scenes, which then need no light of their own.</summary>
    public bool IsStored { get; init; } = true;

    /// <summary>The data files that have been added, by name.</summary>
    public IReadOnlyDictionary<string, byte[]> Files => files;

    /// <summary>The roots of the scenes that have been added, by their paths.</summary>
    public IReadOnlyDictionary<string, SceneObject[]> Scenes => scenes;

    /// <summary>Says which bundles must be loaded before this one, because it refers to their contents.</summary>
    /// <param name="bundle">The bundle's path in the package, such as "Levels/Town.bundle".</param>
    public void Needs(string bundle, params string[] others) => needs[bundle] = others;

    public void Add(string bundle, string path, EngineObject asset)
    {
        WriterOf(bundle).Add(path, asset);
        Describe(bundle, path);
    }

    /// <param name="path">Ends with the scene's name, with or without ".scene".</param>
    public void AddScene(string bundle, string path, params SceneObject[] roots)
    {
        foreach (var root in roots)
            root.Get<SceneRoot>()?.OnPostProcessScene();
        scenes[path] = roots;
        if (!IsStored)
            return;
        WriterOf(bundle).AddScene(Path.ChangeExtension(path, null), roots);
        Describe(bundle, path);
    }

    /// <summary>Adds a data file for the server to hand out.</summary>
    public void AddFile(string name, byte[] bytes) => files.Add(name, bytes);

    public void AddFile(string name, string text) => AddFile(name, Encoding.UTF8.GetBytes(text));

    /// <summary>Adds a file that the game fetches by its address, relative to that of the server's downloads.</summary>
    public void AddDownload(string path, byte[] bytes) => AddFile($"{Downloads}/{path}", bytes);

    /// <summary>Adds an asset that ships beside the program, and is loaded through <see cref="Resources"/>.</summary>
    public void AddResource(string name, EngineObject asset) => resources.Add(name, asset);

    public void AddResourceScene(string name, params SceneObject[] roots) => resources.AddScene(name, roots);

    public void AddResourceText(string name, string text) => resources.AddText(name, text);

    /// <summary>Writes the package's folder below the folder of all packages for a platform.</summary>
    /// <param name="downloaded">Whether the game downloads the package, instead of getting it with the program.</param>
    public void Save(string packagesFolder, string platform, bool downloaded = true) =>
        SavePackage($"{packagesFolder}/{platform}/{packageID}", platform, downloaded);

    internal void Save(BuiltPack built)
    {
        resources.Save(built.Resources); // first, so that whatever resources refer to is stored with them
        SavePackage(built.Bundles, AssetManager.ResolveContentPlatform(), downloaded: !built.Pack.ShipsWithProgram);
        Directory.CreateDirectory(built.Files);
        foreach (var (name, bytes) in files)
            SafeFile.Write($"{built.Files}/{name}", bytes);
    }

    internal static void Save(ContentPackage description, string folder) =>
        SafeFile.Write(
            $"{folder}/{ContentPackage.FileName}",
            Encoding.UTF8.GetBytes(UlvarJson.ToJson(description, UlvarJson.JsonLib.EngineJson))
        );

    void SavePackage(string folder, string platform, bool downloaded)
    {
        var packageRoot = $"{platform}/{packageID}";
        foreach (var (path, bundle) in bundles)
            bundle.Save($"{folder}/{path}");
        foreach (var asset in assets)
        {
            asset.bundleLength = new FileInfo($"{folder}/{asset.bundlePath}").Length;
            asset.packageRoot = packageRoot;
            asset.deployedAsset = downloaded;
            asset.dependencyBundles = [.. needs.GetValueOrDefault(asset.bundlePath, [])];
        }
        var description = new ContentPackage { packageID = packageID, deployPlatforms = [platform] };
        description.assetList.assetInfo.AddRange(assets);
        Save(description, folder);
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
