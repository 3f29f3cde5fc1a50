namespace Vaskel;

/// <summary>
/// Work on files that another program may hold for a moment, as virus scanners, backups and cloud folders do. A refused
/// call is repeated for some seconds, and then throws a <see cref="HeldFileException"/>.
/// </summary>
public static class PatientFile
{
    const int MillisecondsBetweenAttempts = 50;
    const int PartIsLocked = unchecked((int)0x80070021);
    const int FolderNotEmpty = unchecked((int)0x80070091); // a file in it disappears once its last reader has closed it

    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(5);

    /// <summary>The system's error for a file that another program has open and won't share.</summary>
    public static int InUse =>
        OperatingSystem.IsWindows() ? unchecked((int)0x80070020)
        : OperatingSystem.IsMacOS() ? 35
        : 11;

    public static byte[] Read(string file) => Try(file, () => File.ReadAllBytes(file));

    /// <summary>Opens an existing file. Others may read it meanwhile.</summary>
    public static FileStream Open(string file, FileAccess access = FileAccess.Read, int bufferSize = 4096) =>
        Try(file, () => new FileStream(file, FileMode.Open, access, FileShare.Read, bufferSize));

    public static void Move(string from, string to, bool overwrite = false) =>
        Try(from, () => File.Move(from, to, overwrite));

    public static void MoveFolder(string from, string to) => Try(from, () => Directory.Move(from, to));

    public static void Delete(string file) => Try(file, () => File.Delete(file));

    /// <summary>Deletes a folder with everything in it, if it exists.</summary>
    public static void DeleteFolder(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        var inside = new EnumerationOptions
        {
            RecurseSubdirectories = true,
            AttributesToSkip = FileAttributes.ReparsePoint,
        };
        foreach (var file in Directory.EnumerateFiles(folder, "*", inside))
            Delete(file);
        Try(folder, () => Directory.Delete(folder, recursive: true));
    }

    static void Try(string path, Action work) =>
        Try(
            path,
            () =>
            {
                work();
                return true;
            }
        );

    static T Try<T>(string path, Func<T> work)
    {
        for (var start = Environment.TickCount64; ; Thread.Sleep(MillisecondsBetweenAttempts))
        {
            try
            {
                return work();
            }
            catch (Exception error) when (MayPass(error))
            {
                if (Environment.TickCount64 - start >= Patience.TotalMilliseconds)
                    throw new HeldFileException(path, error);
            }
        }
    }

    // Windows denies access when an open file should be replaced.
    static bool MayPass(Exception error) =>
        error.HResult == InUse
        || OperatingSystem.IsWindows()
            && error is UnauthorizedAccessException or IOException { HResult: PartIsLocked or FolderNotEmpty };
}

/// <summary>Another program has kept a file to itself for too long.</summary>
public sealed class HeldFileException(string file, Exception cause) : IOException(cause.Message, cause)
{
    public string File => file;
}
