namespace Vaskel.Content;

/// <summary>One version of a package: its number, and the folder with its files.</summary>
public sealed record PackVersion(string Id, string Folder)
{
    /// <summary>The version before the first one, with no files.</summary>
    public static PackVersion None { get; } = new(Patch2.Apply.ZeroPatchVersionId, "");

    internal string[] Files() =>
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

    internal byte[] Read(string path) => File.ReadAllBytes($"{Folder}/{path}");
}
