using System.Text.Json;
using Ulvar;
using Vaskel.Content.Scenarios;

namespace Vaskel.Content.Tests;

/// <summary>What the rules look at: the data files as the server hands them out, and everything in the packages.</summary>
/// <param name="served">The folder that the server serves.</param>
sealed class ShippedContent(string served, params IReadOnlyList<BuiltPack> packs)
{
    static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true };

    readonly string files = $"{served}/files";

    /// <summary>The scenarios of all regions, as their authors have written them.</summary>
    public static IEnumerable<ScenarioData> Scenarios =>
        Pack.All.OfType<ScenariosPack>().SelectMany(pack => pack.Scenarios()).Select(scenario => scenario.Data);

    public ServedTables Tables => field ??= new ServedTables(served);

    public IEnumerable<string> FileNames => FilesBelow(files);

    /// <summary>The English texts by their keys.</summary>
    public Dictionary<string, string> Texts => field ??= Table<Dictionary<string, string>>("LocalisedText_en.JSON");

    /// <summary>The paths by which the game can ask for assets and scenes.</summary>
    public HashSet<string> AssetPaths =>
        field ??= [.. packs.SelectMany(pack => pack.Assets).Select(asset => asset.sourcePath)];

    /// <summary>Every asset and template by its path, and the roots of every scene by the scene's. None of them is awake.</summary>
    public ILookup<string, EngineObject> Stored => field ??= LoadAll().ToLookup(one => one.Path, one => one.Thing);

    /// <summary>Everything that lies on a player's or a server's disk under a name of its own.</summary>
    public IEnumerable<string> DiskPaths =>
        packs
            .SelectMany(pack => pack.Assets.Select(asset => $"{pack.Pack.Package}/{asset.bundlePath}"))
            .Concat(packs.SelectMany(pack => FilesBelow(pack.Files)))
            .Distinct();

    public bool HasDownload(string path) =>
        packs.Any(pack => File.Exists($"{pack.Files}/{PackWriter.Downloads}/{path}"));

    public string Text(string file) => File.ReadAllText(Path.Combine(files, file));

    public byte[] Bytes(string file) => File.ReadAllBytes(Path.Combine(files, file));

    public T Table<T>(string file) => JsonSerializer.Deserialize<T>(Text(file), WithFields)!;

    /// <summary>The components of a kind in all templates and scenes, each with words for where it is.</summary>
    public IEnumerable<(string Place, T Component)> All<T>()
        where T : class =>
        from stored in Stored
        from root in stored.OfType<SceneObject>()
        from component in root.GetAllBelow<T>(includeInactive: true)
        select ($"{stored.Key}: {PathOf(((Component)(object)component).Transform)}", component);

    static IEnumerable<string> FilesBelow(string folder) =>
        Directory
            .EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => AssetManager.FixPath(Path.GetRelativePath(folder, file)));

    static string PathOf(Transform place) => place.Parent is { } parent ? $"{PathOf(parent)}/{place.Name}" : place.Name;

    List<(string Path, EngineObject Thing)> LoadAll()
    {
        var assets = packs
            .SelectMany(pack =>
                pack.Assets.Select(asset => (File: $"{pack.Bundles}/{asset.bundlePath}", asset.sourcePath))
            )
            .ToList();
        var bundles = assets
            .Select(asset => asset.File)
            .Distinct()
            .ToDictionary(file => file, file => Bundle.Open(file)!);
        return
        [
            .. assets.SelectMany(asset =>
                bundles[asset.File].Inspect(asset.sourcePath).Select(thing => (asset.sourcePath, thing))
            ),
        ];
    }
}
