namespace Patch2;

/// <summary>
/// The right to change a pack. Only one update has it at a time, across all running games, and a game that is killed
/// loses it.
/// </summary>
static class PackLock
{
    /// <summary>Dispose of the result to release the lock. Null while another update has it.</summary>
    public static IDisposable? TryTake(string folder)
    {
        var file = Path.GetFullPath($"{folder}.lock");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        try
        {
            return File.OpenHandle(
                file,
                FileMode.OpenOrCreate,
                FileAccess.Write,
                FileShare.None,
                FileOptions.DeleteOnClose
            );
        }
        catch (IOException error) when (error.HResult == PatientFile.InUse)
        {
            return null;
        }
    }
}
