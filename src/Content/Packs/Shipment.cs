using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Ulvar;

namespace Vaskel.Content;

/// <summary>
/// Puts built packs together into what ships: resources and local packages beside the program, and for the server the data
/// files, the other packages as patch sets, and the constants that name them.
/// </summary>
sealed class Shipment(string data, IReadOnlyList<BuiltPack> packs)
{
    const string Project = "Vaskel1";

    // The content is the same on all kinds of machine, but each looks for it in a folder of its own.
    static readonly string[] platforms = [AssetManager.StandaloneWindowsFolder, AssetManager.StandaloneOSXFolder];

    readonly string served = $"{data}/Served";

    public void Write()
    {
        WriteWhatIsNew();
        // Its servers needn't look again. What is wrong, each of them names at its start, and so do the tests.
        var tables = new ServedTables(served);
        if (!tables.AreChecked && TableCheck.Run(tables) is [])
            tables.MarkAsChecked();
    }

    void WriteWhatIsNew()
    {
        var markFile = $"{data}!/shipped.txt";
        var mark = string.Join('\n', packs.Select(one => $"{one.Pack.Id} {one.Mark}"));
        if (File.Exists(markFile) && File.ReadAllText(markFile) == mark)
            return;
        File.Delete(markFile);
        WriteResources();
        WritePackages($"{data}!/assets", packs.Where(one => one.Pack.ShipsWithProgram));
        AssetManager.DeleteDirectory(served);
        foreach (var one in packs)
            Copy(one.Files, $"{served}/files");
        MoveDownloads();
        var packages = $"{data}!/packages";
        WritePatchSets(WritePackages(packages, packs.Where(one => !one.Pack.ShipsWithProgram)));
        AssetManager.DeleteDirectory(packages);
        File.WriteAllText(markFile, mark);
    }

    void MoveDownloads()
    {
        var downloads = $"{served}/files/{PackWriter.Downloads}";
        if (!Directory.Exists(downloads))
            return;
        Directory.CreateDirectory($"{served}/cdn");
        Directory.Move(downloads, $"{served}/cdn/{ServerDataManager.ServerShortName}");
    }

    void WriteResources()
    {
        var resources = new BundleWriter();
        foreach (var one in packs)
            resources.AddAllOf(one.Resources);
        resources.Save($"{data}/{Resources.FileName}");
    }

    /// <returns>The folders of the packages, those of each platform below one named after it.</returns>
    static List<string> WritePackages(string root, IEnumerable<BuiltPack> members)
    {
        AssetManager.DeleteDirectory(root);
        var folders = new List<string>();
        var packages = members.GroupBy(one => one.Pack.Package).ToList();
        foreach (var (platform, package) in platforms.SelectMany(_ => packages, ValueTuple.Create))
        {
            var packageRoot = $"{platform}/{package.Key}";
            var folder = $"{root}/{packageRoot}";
            var description = new ContentPackage { packageID = package.Key, deployPlatforms = [platform] };
            foreach (var one in package)
            {
                Copy(one.Bundles, folder);
                File.Delete($"{folder}/{ContentPackage.FileName}");
                description.assetList.assetInfo.AddRange(one.Assets);
            }
            description.assetList.assetInfo.assetInfoList.ForEach(asset => asset.packageRoot = packageRoot);
            PackWriter.Save(description, folder);
            folders.Add(folder);
        }
        return folders;
    }

    void WritePatchSets(List<string> folders)
    {
        var version = VersionOf(folders);
        foreach (var folder in folders)
            PatchSet.Write(
                $"{served}/cdn",
                Project,
                Path.GetFileName(Path.GetDirectoryName(folder)!),
                Path.GetFileName(folder),
                PackVersion.None,
                new(version, folder)
            );
        var constants = new
        {
            bootContentPacks = new[] { Pack.CommonPackage },
            regionContentPacks = folders
                .Select(Path.GetFileName)
                .Distinct()
                .Where(package => package != Pack.CommonPackage)
                .Select(region => $"{region}:{region}"),
            appIDPatchVersionMap = new[] { $"*|{PackVersion.None.Id}:{version}" },
        };
        SafeFile.Write($"{served}/constants.json", JsonSerializer.SerializeToUtf8Bytes(constants));
    }

    /// <summary>Five digits that follow from the content, so that a game patches exactly when it has other content.</summary>
    static string VersionOf(List<string> folders)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var package in folders.Select(folder => new PackVersion("", folder)))
        {
            foreach (var file in package.Files())
            {
                hash.AppendData(Encoding.UTF8.GetBytes(file));
                hash.AppendData(package.Read(file));
            }
        }
        return (1 + BitConverter.ToUInt64(hash.GetHashAndReset()) % 99_999).ToString(
            "D5",
            CultureInfo.InvariantCulture
        );
    }

    /// <exception cref="IOException">Two packs bring a file of the same name.</exception>
    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
