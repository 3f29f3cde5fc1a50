/*
 * Works out a log folder from the kind of system and only builds the path, without creating the
 * folder. GetOperatingSystem yields just three of the kinds; the others matter only to callers who
 * pass them to GetLogDirectory themselves.
 */
namespace Ulvar;

/// <summary>The place where the present operating system expects log files.</summary>
public static class OSHelpers
{
    public enum OSType
    {
        WebPlayer = 0,
        WindowsXP = 1,
        WindowsVista7 = 2,
        MacOS = 3,
        Unix = 4,
        IOS = 5,
        Android = 6,
        WP8Player = 7,
        WSAPlayer = 8,
    }

    public static OSType GetOperatingSystem() =>
        SystemFacts.Platform switch
        {
            Platform.Windows => OSType.WindowsVista7,
            Platform.MacOS => OSType.MacOS,
            _ => OSType.Unix,
        };

    public static string GetLogDirectory(OSType type)
    {
        const string name = $"{ProjectGlobals.CompanyName}_{ProjectGlobals.ProjectName}";
        // For iOS, a data folder "/a/b.app/Data" loses its last five characters, then its last
        // part, which gives "/a/Documents/Logs". Unix and unlisted kinds use a hidden folder in
        // the home directory.
        return type switch
        {
            OSType.WindowsXP or OSType.WP8Player or OSType.WSAPlayer =>
                $"{Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData)}/{name}/Logs",
            OSType.WindowsVista7 =>
                $"{Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)}/{name}/Logs",
            OSType.MacOS => $"{Home()}/Library/Logs/{name}",
            OSType.IOS => $"{Parent(Folders.Data[..^"/Data".Length])}/Documents/Logs",
            OSType.Android => $"{Parent(Folders.Persistent)}/Logs",
            _ => $"{Home()}/.{name}",
        };
    }

    /// <summary>
    /// An empty variable counts as unset; with neither set, the path is relative to the working
    /// directory.
    /// </summary>
    static string Home()
    {
        foreach (var variable in (string[])["HOME", "TMP"])
        {
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } folder)
                return folder;
        }
        return ".";
    }

    /// <summary>
    /// The folder must contain a slash, or the range is invalid and throws.
    /// </summary>
    static string Parent(string folder) => folder[..folder.LastIndexOf('/')];
}
