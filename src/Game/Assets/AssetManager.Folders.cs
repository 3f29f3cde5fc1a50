// Where content is stored, as local paths and as addresses.
public sealed partial class AssetManager
{
    public const string StandaloneOSXFolder = "OSX";
    public const string StandaloneWindowsFolder = "Windows";

    const string Downloaded = "/StreamingAssets";
    const int MostDeleteAttempts = 50;
    const int MillisecondsBetweenAttempts = 50;

    public static string DeviceDataFolder => Folders.Persistent;

    /// <summary>Patches install packages below this folder. Ends with a slash.</summary>
    public static string ResolveDataPathRoot => $"{DeviceDataFolder}{Downloaded}/";

    /// <summary>The folder of all packages: the downloaded ones, or those that come with the program.</summary>
    public static string PackageBundlePathRoot(bool isRemote) =>
        isRemote ? DeviceDataFolder + Downloaded : Folders.Packages;

    /// <summary>The same folder as an address.</summary>
    public static string PackageBundleURLRoot(bool isRemote)
    {
        if (isRemote)
            return $"file:///{DeviceDataFolder}{Downloaded}";
        Log.Info($"[..PATH..] {Folders.Data}");
        return $"jar:file://{Folders.Packages}";
    }

    public static string FixPath(string path) => path.Replace('\\', '/');

    /// <summary>The folder of the content for this platform. Linux uses the Windows content.</summary>
    public static string ResolveContentPlatform() =>
        SystemFacts.Platform == Platform.MacOS ? StandaloneOSXFolder : StandaloneWindowsFolder;

    /// <summary>The name that the builds for a platform have.</summary>
    public static string RuntimePlatformToBuiltPlatform(Platform platform) =>
        platform switch
        {
            Platform.MacOS => "StandaloneOSX",
            Platform.Windows => "StandaloneWindows",
            _ => "??????",
        };

    /// <summary>Deletes all downloaded content. Versions go first: if interrupted, no pack passes for whole.</summary>
    public static void CleanDataFolder()
    {
        var packages = PackageBundlePathRoot(isRemote: true);
        if (!Directory.Exists(packages))
            return;
        foreach (var file in Directory.GetFiles(packages, Patch2.PackUpdate.VersionFile, SearchOption.AllDirectories))
            Delete("file", file, File.Delete);
        DeleteDirectory(packages);
    }

    /// <summary>Deletes a folder and its contents. Retries for a while if another program has a file open.</summary>
    public static void DeleteDirectory(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        var inside = new EnumerationOptions
        {
            RecurseSubdirectories = true,
            AttributesToSkip = FileAttributes.ReparsePoint,
        };
        foreach (var file in Directory.GetFiles(folder, "*", inside))
            Delete("file", file, File.Delete);
        Delete("directory", folder, static path => Directory.Delete(path, recursive: true));
    }

    static void Delete(string kind, string path, Action<string> delete)
    {
        for (var attempt = 0; attempt < MostDeleteAttempts; attempt++)
        {
            try
            {
                delete(path);
                return;
            }
            catch (DirectoryNotFoundException)
            {
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"Delete {kind} exception : {error.Message}");
                Thread.Sleep(MillisecondsBetweenAttempts);
            }
        }
        Log.Error($"Delete {kind} failed {path}");
    }
}
