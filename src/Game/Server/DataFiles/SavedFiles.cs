/// <summary>For files that the game can do without: trouble with the disk is logged, and the game goes on.</summary>
static class SavedFiles
{
    /// <summary>Answers whether it went well.</summary>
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

    /// <summary>None if it is missing or can't be read.</summary>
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
