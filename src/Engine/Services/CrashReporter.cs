namespace Vaskel;

/// <summary>Keeps the last lines of the log, to write them to a file on this machine if the program crashes.</summary>
public static class CrashReporter
{
    const int MostLines = 200;

    static readonly Queue<string> lines = [];

    static CrashReporter() =>
        AppDomain.CurrentDomain.UnhandledException += static (_, crash) => Write(crash.ExceptionObject);

    /// <summary>What the player quotes when asking for help.</summary>
    public static string? UserID { get; set; }

    /// <summary>May be called from any thread.</summary>
    public static void Remember(string line)
    {
        lock (lines)
        {
            if (lines.Count == MostLines)
                lines.Dequeue();
            lines.Enqueue(line);
        }
    }

    static void Write(object error)
    {
        Directory.CreateDirectory(Folders.Logs);
        lock (lines)
            File.WriteAllLines(Path.Combine(Folders.Logs, "Crash.txt"), [$"Player {UserID}", .. lines, $"{error}"]);
    }
}
