/// <summary>For files that the game can do without: disk errors are logged, and the game continues.</summary>
static class SavedFiles
{
    /// <summary>Returns whether the work succeeded.</summary>
    public static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[SDATA] The game goes on without a file: {error.Message}");
            return false;
        }
    }

    /// <summary>Null if the file is missing or can't be read.</summary>
    public static byte[]? Read(string path)
    {
        byte[]? bytes = null;
        if (File.Exists(path))
            Try(() => bytes = PatientFile.Read(path));
        return bytes;
    }

    public static string? ReadText(string path) =>
        Read(path) is { } bytes ? System.Text.Encoding.UTF8.GetString(bytes) : null;
}
