using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Vaskel.Content;

/// <summary>
/// The packages of the versions that have shipped, so that players who have one of them download only the changes. A
/// file is kept once, under its hash, however many versions have it.
/// </summary>
sealed class ShippedVersions
{
    const int MostNumbers = 99_999; // a version has five digits, and 0 means no version

    readonly string folder;
    readonly List<ShippedVersion> versions = []; // newest first

    public ShippedVersions(string folder)
    {
        this.folder = folder;
        Directory.CreateDirectory(FilesFolder);
        if (!File.Exists(ListFile))
            return;
        var present = Directory.EnumerateFiles(FilesFolder).Select(Path.GetFileName).ToHashSet();
        var listed = JsonSerializer.Deserialize<List<ShippedVersion>>(File.ReadAllBytes(ListFile))!;
        versions.AddRange(listed.TakeWhile(version => version.Files.Values.All(present.Contains)));
    }

    /// <summary>Newest first.</summary>
    public IReadOnlyList<ShippedVersion> All => versions;

    string FilesFolder => $"{folder}/files";

    string ListFile => $"{folder}/versions.json";

    /// <summary>Takes over a folder of packages as the newest version.</summary>
    public void Add(string packages)
    {
        var files = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var file in Directory.EnumerateFiles(packages, "*", SearchOption.AllDirectories))
        {
            var hash = PatchSet.Hash(File.ReadAllBytes(file));
            files[AssetManager.FixPath(Path.GetRelativePath(packages, file))] = hash;
            File.Move(file, $"{FilesFolder}/{hash}", overwrite: true);
        }
        AssetManager.DeleteDirectory(packages);
        versions.RemoveAll(version => version.Files.SequenceEqual(files));
        versions.Insert(0, new(NumberOf(files), files));
        Save();
    }

    /// <summary>Forgets all versions but the newest ones.</summary>
    public void Keep(int count)
    {
        versions.RemoveRange(count, versions.Count - count);
        Save();
        var needed = versions.SelectMany(static version => version.Files.Values).ToHashSet();
        foreach (
            var file in Directory.EnumerateFiles(FilesFolder).Where(file => !needed.Contains(Path.GetFileName(file)))
        )
            File.Delete(file);
    }

    /// <summary>A package of a version; null if the version doesn't have it.</summary>
    /// <param name="path">The package's path, such as "Windows/common".</param>
    public PackVersion? Package(ShippedVersion version, string path)
    {
        var files = version
            .Files.Where(file => file.Key.StartsWith($"{path}/", StringComparison.Ordinal))
            .ToDictionary(file => file.Key[(path.Length + 1)..], static file => file.Value);
        return files.Count > 0 ? new PackVersion(version.Id, FilesFolder) { Hashes = files } : null;
    }

    /// <summary>
    /// Depends on the content, not on the version before: servers that are built separately must not use one number for
    /// different content, since a player may go from one to the other.
    /// </summary>
    string NumberOf(IReadOnlyDictionary<string, string> files)
    {
        var text = string.Concat(files.Select(static file => $"{file.Key} {file.Value}\n"));
        var number = BitConverter.ToUInt64(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
        while (true)
        {
            var id = (1 + number % MostNumbers).ToString("D5", CultureInfo.InvariantCulture);
            if (!versions.Exists(version => version.Id == id))
                return id;
            number++;
        }
    }

    void Save() => SafeFile.Write(ListFile, JsonSerializer.SerializeToUtf8Bytes(versions));
}

/// <param name="Files">The hash of each file, by its path below the folder of all packages.</param>
sealed record ShippedVersion(string Id, SortedDictionary<string, string> Files);
