namespace Vaskel;

/// <summary>Where files are. Paths have forward slashes and none at the end.</summary>
public static class Folders
{
    /// <summary>Moves what the program saves to another folder, for a run that should leave the player's alone.</summary>
    public const string PersistentVariable = "VASKEL_FOLDER";

    static string? persistent;

    /// <summary>What comes with the program. Nothing is written here.</summary>
    public static string Data { get; set; } = Clean(Path.Combine(AppContext.BaseDirectory, "Data"));

    /// <summary>The packages that come with the program: beside its data, under the name that callers put together.</summary>
    public static string Packages => Data + "!/assets";

    /// <summary>What the game saves and downloads for this player.</summary>
    public static string Persistent
    {
        get => persistent ??= Made(Environment.GetEnvironmentVariable(PersistentVariable) ?? PlayersFolder);
        set => persistent = Made(value);
    }

    public static string Logs => Made(Path.Combine(Persistent, "Logs"));

    // A new account may not have the system's folder yet, and a folder that is checked and missing has an empty path.
    static string PlayersFolder =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Vaskel"
        );

    /// <summary>The path behind an address such as "file:///data/a" or "jar:file:///data!/a"; none for other kinds.</summary>
    public static string? FromAddress(string address)
    {
        var rest = address.StartsWith("jar:", StringComparison.Ordinal) ? address[4..] : address;
        if (!rest.StartsWith("file://", StringComparison.Ordinal))
            return null;
        // Callers put the path behind two or three slashes, whether it begins with one itself or with a drive.
        var path = rest["file://".Length..].TrimStart('/');
        return path.Length > 1 && path[1] == ':' ? path : "/" + path;
    }

    static string Clean(string path) => path.Replace('\\', '/').TrimEnd('/');

    static string Made(string path) => Clean(Directory.CreateDirectory(path).FullName);
}
