namespace Vaskel;

/// <summary>Where files are. Paths have forward slashes, and no slash at the end.</summary>
public static class Folders
{
    /// <summary>Names another folder for what the program saves, for a run that must not touch the player's.</summary>
    public const string PersistentVariable = "VASKEL_FOLDER";

    static string? persistent;

    /// <summary>The files that come with the program. Nothing is written here.</summary>
    public static string Data { get; set; } = Clean(Path.Combine(AppContext.BaseDirectory, "Data"));

    /// <summary>The program's packages, at the path that callers build from that of its data.</summary>
    public static string Packages => Data + "!/assets";

    /// <summary>What the game saves and downloads for this player.</summary>
    public static string Persistent
    {
        get => persistent ??= Made(Environment.GetEnvironmentVariable(PersistentVariable) ?? PlayersFolder);
        set => persistent = Made(value);
    }

    public static string Logs => Made(Path.Combine(Persistent, "Logs"));

    // A new account may not have the system's folder yet; if the call verified it, its path would be empty.
    static string PlayersFolder =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Vaskel"
        );

    /// <summary>The path in an address like "file:///data/a" or "jar:file:///data!/a"; null for other kinds.</summary>
    public static string? FromAddress(string address)
    {
        var rest = address.StartsWith("jar:", StringComparison.Ordinal) ? address[4..] : address;
        if (!rest.StartsWith("file://", StringComparison.Ordinal))
            return null;
        // Callers put two or three slashes before the path, whether it begins with a slash itself or with a drive.
        var path = rest["file://".Length..].TrimStart('/');
        // Without a drive, it lies on a network share if that is Windows.
        return path is [_, ':', ..] ? path : (OperatingSystem.IsWindows() ? "//" : "/") + path;
    }

    static string Clean(string path) => path.Replace('\\', '/').TrimEnd('/');

    static string Made(string path) => Clean(Directory.CreateDirectory(path).FullName);
}
