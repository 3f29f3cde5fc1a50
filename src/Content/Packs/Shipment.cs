using System.Text.Json;
using Ulvar;

namespace Vaskel.Content;

/// <summary>
/// Assembles built packs into what ships: resources and local packages beside the program, and for the server the data
/// files, the other packages as patch sets, and the constants that name them. A server can keep running meanwhile: the
/// files that it hands out stay until the next shipment but one.
/// </summary>
sealed class Shipment(string data, IReadOnlyList<BuiltPack> packs)
{
    const string Project = "Vaskel1";
    const int MostEarlierVersions = 20;

    // The content is the same on all platforms, but each looks for it in a folder of its own.
    static readonly string[] platforms = [AssetManager.StandaloneWindowsFolder, AssetManager.StandaloneOSXFolder];

    readonly string served = $"{data}/Served";
    readonly string shipped = $"{data}!/versions";

    /// <summary>False if somebody has deleted it.</summary>
    public bool IsThere => File.Exists($"{served}/constants.json");

    public void Write()
    {
        WriteWhatIsNew();
        // Servers needn't check the tables again. Each of them reports faults at its start, and so do the tests.
        var tables = new ServedTables(served);
        if (!tables.AreChecked && TableCheck.Run(tables) is [])
            tables.MarkAsChecked();
    }

    void WriteWhatIsNew()
    {
        var markFile = $"{shipped}/packs.txt";
        var mark = string.Join('\n', packs.Select(one => $"{one.Pack.Id} {one.Mark}"));
        if (IsThere && File.Exists(markFile) && File.ReadAllText(markFile) == mark)
            return;
        Directory.CreateDirectory(shipped);
        File.Delete(markFile);
        WriteResources();
        WritePackages($"{data}!/assets", packs.Where(one => one.Pack.ShipsWithProgram));
        AssetManager.DeleteDirectory($"{served}/files");
        foreach (var one in packs)
            Copy(one.Files, $"{served}/files");
        MoveDownloads();
        var packages = $"{data}!/packages";
        WritePackages(packages, packs.Where(one => !one.Pack.ShipsWithProgram));
        var versions = new ShippedVersions(shipped);
        versions.Add(packages);
        WritePatchSets(versions);
        File.WriteAllText(markFile, mark);
    }

    void MoveDownloads()
    {
        var downloads = $"{served}/files/{PackWriter.Downloads}";
        var place = $"{served}/cdn/{ServerDataManager.ServerShortName}";
        AssetManager.DeleteDirectory(place);
        if (!Directory.Exists(downloads))
            return;
        Directory.CreateDirectory($"{served}/cdn");
        Directory.Move(downloads, place);
    }

    void WriteResources()
    {
        var resources = new BundleWriter();
        foreach (var one in packs)
            resources.AddAllOf(one.Resources);
        resources.Save($"{data}/{Resources.FileName}");
    }

    /// <summary>Writes the packages, each platform's below a folder that is named after it.</summary>
    static void WritePackages(string root, IEnumerable<BuiltPack> members)
    {
        AssetManager.DeleteDirectory(root);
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
        }
    }

    /// <summary>
    /// Writes a set that brings everything, and sets for players who have one of the last versions, as long as they
    /// save enough.
    /// </summary>
    void WritePatchSets(ShippedVersions versions)
    {
        var (latest, before) = (versions.All[0], versions.All.ElementAtOrDefault(1));
        var room = WritePatchSets(versions, null, latest);
        var earlier = new List<string>();
        foreach (var version in versions.All.Skip(1).Take(MostEarlierVersions))
        {
            room -= WritePatchSets(versions, version, latest);
            if (room < 0)
                break;
            earlier.Add(version.Id);
        }
        versions.Keep(1 + earlier.Count);
        earlier.Add(PackVersion.None.Id);
        DeletePatchSets((from, to) => to == latest.Id ? !earlier.Contains(from) : to != before?.Id);
        var constants = new
        {
            bootContentPacks = new[] { Pack.CommonPackage },
            regionContentPacks = PackagesOf(latest)
                .Select(Path.GetFileName)
                .Distinct()
                .Where(package => package != Pack.CommonPackage)
                .Select(region => $"{region}:{region}"),
            appIDPatchVersionMap = earlier.Select(version => $"*|{version}:{latest.Id}"),
        };
        File.WriteAllText($"{shipped}/latest.txt", latest.Id); // for whoever publishes the game
        SafeFile.Write($"{served}/constants.json", JsonSerializer.SerializeToUtf8Bytes(constants));
    }

    /// <param name="from">Null for players who have nothing.</param>
    /// <returns>How many bytes the sets take.</returns>
    long WritePatchSets(ShippedVersions versions, ShippedVersion? from, ShippedVersion to) =>
        PackagesOf(to).AsParallel().Sum(path => WritePatchSet(versions, from, to, path));

    long WritePatchSet(ShippedVersions versions, ShippedVersion? from, ShippedVersion to, string path)
    {
        var old = from == null ? PackVersion.None : versions.Package(from, path);
        if (old == null)
            return 0;
        var (platform, package) = (Path.GetDirectoryName(path)!, Path.GetFileName(path));
        var folder = $"{served}/cdn/{Patch2.Apply.VersionBaseFolder(Project, platform, old.Id, to.Id, package)}";
        if (!File.Exists(folder + Patch2.Apply.HdrFilename)) // otherwise a server may be handing it out
            PatchSet.Write($"{served}/cdn", Project, platform, package, old, versions.Package(to, path)!);
        return new DirectoryInfo(folder)
            .EnumerateFiles("*", SearchOption.AllDirectories)
            .Sum(static file => file.Length);
    }

    void DeletePatchSets(Func<string, string, bool> isOutdated)
    {
        foreach (
            var folder in platforms.SelectMany(platform =>
                Directory.GetDirectories($"{served}/cdn/{Project}_{platform}")
            )
        )
        {
            if (Path.GetFileName(folder).Split('_') is [var from, var to, _] && isOutdated(from, to))
                AssetManager.DeleteDirectory(folder);
        }
    }

    /// <summary>Such as "Windows/common".</summary>
    static IEnumerable<string> PackagesOf(ShippedVersion version) =>
        version.Files.Keys.Select(static file => string.Join('/', file.Split('/')[..2])).Distinct();

    /// <exception cref="IOException">Two packs have a file of the same name.</exception>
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
