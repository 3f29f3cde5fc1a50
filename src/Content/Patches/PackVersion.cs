namespace Vaskel.Content;

/// <summary>One version of a package: its number, and the folder with its files.</summary>
public sealed record PackVersion(string Id, string Folder)
{
    /// <summary>The version before the first one, with no files.</summary>
    public static PackVersion None { get; } = new(Patch2.Apply.ZeroPatchVersionId, "");

    /// <summary>The hashes of the package's files by their paths, if the folder's files are named after them.</summary>
    public IReadOnlyDictionary<string, string>? Hashes { get; init; }

    internal IReadOnlyDictionary<string, string> HashFiles() =>
        Hashes ?? Files().ToDictionary(static path => path, path => PatchSet.Hash(Read(path)));

    internal byte[] Read(string path) => File.ReadAllBytes($"{Folder}/{Hashes?[path] ?? path}");

    string[] Files() =>
        this == None
            ? []
            :
            [
                .. Directory
                    .EnumerateFiles(Folder, "*", SearchOption.AllDirectories)
                    .Select(file => AssetManager.FixPath(Path.GetRelativePath(Folder, file)))
                    .Where(path => path != Patch2.PackUpdate.VersionFile)
                    .Order(StringComparer.Ordinal),
            ];
}
