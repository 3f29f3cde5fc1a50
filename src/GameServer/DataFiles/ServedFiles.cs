using System.Text;
using Ulvar;

namespace Vaskel.GameServer;

/// <summary>The folder that the content build wrote. Requested names are looked up, never opened as paths.</summary>
sealed class ServedFiles
{
    readonly SortedDictionary<string, DataFile> dataFiles = new(StringComparer.Ordinal);
    readonly Dictionary<string, string> publicFiles;
    int tellsOfChange = 1;

    public ServedFiles(string folder, ServedTables source, Protocol protocol)
    {
        Source = source;
        foreach (var (name, content) in source.Files)
        {
            if (name == DataFiles.BootTweak)
                BootTweak = BootTweakFormat.Write(Encoding.UTF8.GetString(content), protocol);
            else
                dataFiles[name] = new DataFile(LZ4Ash.Pack(content));
        }
        publicFiles = ServedTables
            .FilesBelow(Path.Combine(folder, "cdn"))
            .ToDictionary(static entry => $"/cdn/{entry.Name}", static entry => entry.File.FullName);
        NamesAndDigests = [.. dataFiles.SelectMany(static entry => (string[])[entry.Key, entry.Value.Digest])];
        var lasting = dataFiles.Where(static entry => !entry.Key.StartsWith("HotTweak", StringComparison.Ordinal));
        Version = Protocol.Digest(
            Encoding.ASCII.GetBytes(string.Concat(lasting.Select(static entry => entry.Value.Digest)))
        );
    }

    /// <summary>The data files as they were read.</summary>
    public ServedTables Source { get; }

    /// <summary>In the form that the game fetches.</summary>
    public string? BootTweak { get; }

    public string[] NamesAndDigests { get; }

    /// <summary>Changes with every table that a running game can't take in.</summary>
    public string Version { get; }

    /// <summary>The packed data file.</summary>
    public byte[]? Frame(string name) => dataFiles.GetValueOrDefault(name)?.Frame;

    /// <summary>The path of a patch set or a picture, which anybody may fetch.</summary>
    public string? PublicFile(string path)
    {
        var file = publicFiles.GetValueOrDefault(path);
        if (file == null || File.Exists(file))
            return file;
        if (Interlocked.Exchange(ref tellsOfChange, 0) == 1)
            Log.Warning($"[SERVER] {file} is gone, since the content was built anew. Restart the server to serve that");
        return null;
    }

    sealed record DataFile(byte[] Frame)
    {
        public string Digest { get; } = Protocol.Digest(Frame);
    }
}
