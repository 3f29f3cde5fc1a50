using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Ulvar;

namespace Vaskel.GameServer;

/// <summary>The folder that the content build has written. What a request names is looked up here, and never opened as a path.</summary>
sealed class ServedFiles
{
    const string BootTweakTable = "BootTweak.JSON";

    static readonly JsonDocumentOptions HandWritten = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    readonly SortedDictionary<string, DataFile> dataFiles = new(StringComparer.Ordinal);
    readonly Dictionary<string, string> publicFiles;
    int tellsOfChange = 1;

    public ServedFiles(string folder, Protocol protocol)
    {
        var builtConstants = Path.Combine(folder, "constants.json");
        foreach (var (name, file) in FilesBelow(Path.Combine(folder, "files")))
        {
            var content = File.ReadAllBytes(file.FullName);
            if (name.StartsWith("Tweak", StringComparison.Ordinal) && File.Exists(builtConstants))
                content = LayOver(content, File.ReadAllBytes(builtConstants));
            if (name == BootTweakTable)
                BootTweak = BootTweakFormat.Write(Encoding.UTF8.GetString(content), protocol);
            else
                dataFiles[name] = new DataFile(LZ4Ash.Pack(content));
        }
        publicFiles = FilesBelow(Path.Combine(folder, "cdn"))
            .ToDictionary(static entry => $"/cdn/{entry.Name}", static entry => entry.File.FullName);
        NamesAndDigests = [.. dataFiles.SelectMany(static entry => (string[])[entry.Key, entry.Value.Digest])];
        var lasting = dataFiles.Where(static entry => !entry.Key.StartsWith("HotTweak", StringComparison.Ordinal));
        Version = Protocol.Digest(
            Encoding.ASCII.GetBytes(string.Concat(lasting.Select(static entry => entry.Value.Digest)))
        );
    }

    /// <summary>In the form that the game fetches.</summary>
    public string? BootTweak { get; }

    public string[] NamesAndDigests { get; }

    /// <summary>Changes with every table that a running game can't take in.</summary>
    public string Version { get; }

    /// <summary>The packed data file.</summary>
    public byte[]? Frame(string name) => dataFiles.GetValueOrDefault(name)?.Frame;

    public byte[]? Content(string name) => Frame(name) is { } frame ? LZ4Ash.Unpack(frame) : null;

    public string? Text(string name) => Content(name) is { } content ? Encoding.UTF8.GetString(content) : null;

    /// <summary>Where a patch set or a picture is, which anybody may fetch.</summary>
    public string? PublicFile(string path)
    {
        var file = publicFiles.GetValueOrDefault(path);
        if (file == null || File.Exists(file))
            return file;
        if (Interlocked.Exchange(ref tellsOfChange, 0) == 1)
            Log.Warning($"[SERVER] {file} is gone, since the content was built anew. Restart the server to serve that");
        return null;
    }

    static IEnumerable<(string Name, FileInfo File)> FilesBelow(string folder) =>
        from file in Directory.Exists(folder)
            ? new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories)
            : []
        select (Path.GetRelativePath(folder, file.FullName).Replace('\\', '/'), file);

    static byte[] LayOver(byte[] table, byte[] additions)
    {
        var constants = JsonNode.Parse(table, documentOptions: HandWritten)!.AsObject();
        foreach (var (name, value) in JsonNode.Parse(additions)!.AsObject())
            constants[name] = value?.DeepClone();
        return Encoding.UTF8.GetBytes(constants.ToJsonString());
    }

    sealed record DataFile(byte[] Frame)
    {
        public string Digest { get; } = Protocol.Digest(Frame);
    }
}
