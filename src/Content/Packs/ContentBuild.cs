using System.Security.Cryptography;
using System.Text;

namespace Vaskel.Content;

/// <summary>Writes the packages that come with the program: those whose source code has changed since the last time.</summary>
public static class ContentBuild
{
    const string MarkFile = "madeby.txt";

    public static IReadOnlyList<Pack> Packs { get; } =
    [
        .. typeof(ContentBuild)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Pack)) && !type.IsAbstract)
            .Select(type => (Pack)Activator.CreateInstance(type)!)
            .OrderBy(pack => pack.Id, StringComparer.Ordinal),
    ];

    /// <param name="sources">The folder of all source code.</param>
    /// <param name="packagesFolder">Where the game looks for the packages that come with it.</param>
    /// <returns>The names of the packages that were written.</returns>
    public static IReadOnlyList<string> Run(string sources, string packagesFolder, params IEnumerable<Pack> packs)
    {
        var platform = AssetManager.ResolveContentPlatform();
        var written = new List<string>();
        foreach (var pack in packs)
        {
            var mark = MarkOf(sources, pack);
            var folder = $"{packagesFolder}/{platform}/{pack.Id}";
            var markFile = $"{folder}/{MarkFile}";
            if (File.Exists(markFile) && File.ReadAllText(markFile) == mark)
                continue;
            AssetManager.DeleteDirectory(folder); // a build that is cut short must not pass for a whole one
            if (Write(pack, packagesFolder, platform))
                File.WriteAllText(markFile, mark);
            written.Add(pack.Id);
        }
        return written;
    }

    /// <summary>False if an error was logged meanwhile: the next build has to try again, and say it again.</summary>
    static bool Write(Pack pack, string packagesFolder, string platform)
    {
        var isSound = true;
        Log.Written += Hear;
        try
        {
            using var engine = new Engine();
            var writer = new PackWriter(pack.Id);
            pack.Fill(writer);
            writer.Save(packagesFolder, platform, downloaded: false);
        }
        finally
        {
            Log.Written -= Hear;
        }
        return isSound;

        void Hear(LogLine line) => isSound &= line.Kind < LogKind.Error;
    }

    /// <summary>Stands for all source code that a pack depends on, as it is now.</summary>
    static string MarkOf(string sources, Pack pack)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in pack.MadeBy.SelectMany(folder => FilesIn($"{sources}/{folder}")))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(sources, file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    static IEnumerable<string> FilesIn(string folder) =>
        Directory
            .EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => !Path.GetRelativePath(folder, file).Split(Path.DirectorySeparatorChar).Any(IsOutput))
            .Order(StringComparer.Ordinal);

    static bool IsOutput(string folder) => folder is "bin" or "obj";
}
