using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

/// <summary>The data files of a served folder, as games get them. The server also reads its rules from them.</summary>
public sealed partial class ServedTables
{
    static readonly JsonDocumentOptions HandWritten = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    const string AddedConstants = "constants.json";

    readonly SortedDictionary<string, byte[]> files = new(StringComparer.Ordinal);
    readonly string markFile;

    /// <exception cref="InvalidDataException">The constants can't be read.</exception>
    public ServedTables(string folder)
    {
        markFile = Path.Combine(folder, "checked.txt");
        var builtConstants = Path.Combine(folder, AddedConstants);
        foreach (var (name, file) in FilesBelow(Path.Combine(folder, "files")))
        {
            files[name] = ReadFile(file.FullName);
            if (name.StartsWith("Tweak", StringComparison.Ordinal) && File.Exists(builtConstants))
                files[name] = Guarded(name, () => LayOver(files[name], ReadFile(builtConstants)));
        }
        foreach (var name in DataFiles.MayBeAbsent)
            files.TryAdd(name, "[]"u8.ToArray());
        Misplaced =
        [
            .. from path in Directory.Exists(folder) ? Directory.GetFiles(folder) : []
            let name = Path.GetFileName(path)
            where name != AddedConstants && IsTable(name)
            select name,
        ];
    }

    public IReadOnlyDictionary<string, byte[]> Files => files;

    /// <summary>Tables beside the folder where they belong. Nobody gets them.</summary>
    public IReadOnlyList<string> Misplaced { get; }

    /// <summary>Whether the build has found these exact files to be without faults. Any change ends that.</summary>
    public bool AreChecked => File.Exists(markFile) && File.ReadAllText(markFile) == Digest();

    /// <summary>The version of the games that can play with these files; null if it is this one, or unknown.</summary>
    public string? OtherVersion =>
        files.ContainsKey(ProfileManager.CreateTweakFileName())
            ? null
            : files
                .Keys.Select(static name => Constants().Match(name))
                .FirstOrDefault(static name => name.Success)
                ?.Groups[1]
                .Value;

    [GeneratedRegex(@"^Tweak(.+)\.JSON$")]
    private static partial Regex Constants();

    public static IEnumerable<(string Name, FileInfo File)> FilesBelow(string folder) =>
        from file in Directory.Exists(folder)
            ? new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories)
            : []
        select (Path.GetRelativePath(folder, file.FullName).Replace('\\', '/'), file);

    public static bool IsTable(string name) => name.EndsWith(".json", StringComparison.OrdinalIgnoreCase);

    public void MarkAsChecked() => File.WriteAllText(markFile, Digest());

    public string? Text(string name) =>
        files.TryGetValue(name, out var content) ? Encoding.UTF8.GetString(content) : null;

    /// <exception cref="InvalidDataException">The table is missing or invalid. The message names it.</exception>
    public T Read<T>(string name) => Read(name, CardMessageResponse.Parse<T>);

    /// <inheritdoc cref="Read{T}(string)"/>
    public T Read<T>(string name, Func<string, T> parse)
    {
        var text = Text(name) ?? throw new InvalidDataException($"There is no {name} to serve");
        return Guarded(name, () => parse(text));
    }

    /// <summary>Empty if the table is missing.</summary>
    /// <exception cref="InvalidDataException">The table is invalid.</exception>
    public List<T> Rows<T>(string name) =>
        files.ContainsKey(name) ? Read<List<T>>(name).FindAll(static row => row != null) : [];

    /// <summary>The missions of a region.</summary>
    /// <exception cref="InvalidDataException">The region's table is invalid.</exception>
    public RegionSheet Missions(MetaCampaignData region, MetaConsts consts)
    {
        var table = $"{region.regionID}.JSON";
        var rows = Rows<MetaMissionData>(table);
        return Guarded(table, () => new RegionSheet(rows, region, [.. consts.exp01Data.Alternatives]));
    }

    /// <summary>What is wrong with a file that isn't JSON, and in which line, counted as editors do.</summary>
    public static string Explain(JsonException slip) =>
        slip.LineNumber is { } line
            ? $"line {line + 1}: {slip.Message.Split(" Path:")[0].Split(" LineNumber:")[0]}"
            : slip.Message;

    static T Guarded<T>(string name, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception error)
            when (error is JsonException or FormatException or InvalidDataException or ArgumentException)
        {
            throw new InvalidDataException(
                $"{name} can't be read: {(error is JsonException slip ? Explain(slip) : error.Message)}",
                error
            );
        }
    }

    /// <summary>Removes the byte order mark that some editors add, since no JSON reader accepts it.</summary>
    static byte[] ReadFile(string path) =>
        File.ReadAllBytes(path) is var content && content is [0xEF, 0xBB, 0xBF, ..] ? content[3..] : content;

    static byte[] LayOver(byte[] table, byte[] additions)
    {
        var constants = JsonNode.Parse(table, documentOptions: HandWritten)!.AsObject();
        foreach (var (name, value) in JsonNode.Parse(additions)!.AsObject())
            constants[name] = value?.DeepClone();
        return Encoding.UTF8.GetBytes(constants.ToJsonString());
    }

    string Digest()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(string.Join(':', Misplaced)));
        foreach (var (name, content) in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes($"{name}:{content.Length}:"));
            hash.AppendData(content);
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
