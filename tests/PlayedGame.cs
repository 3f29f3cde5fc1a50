using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Vaskel.Tests;

/// <summary>
/// The program as a player starts it, on a screen of its own, with a hand on the mouse. It waits for what the program
/// reports and never for a time, so that a slow machine only takes longer.
/// </summary>
sealed class PlayedGame : IDisposable
{
    // Long enough for any machine; who waits so long has found a fault.
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    // A move takes the game a frame, and one more until it is drawn.
    const int FramesToAnswer = 4;
    const int Width = 1136;
    const int Height = 640;

    readonly string folder = Directory.CreateTempSubdirectory("vaskel-play-").FullName;
    readonly VirtualScreen screen = new();
    readonly List<string> lines = [];
    Process program;
    int read;
    float? countsPerPixel;

    public PlayedGame() => program = Start();

    /// <summary>All that it has said since it was last started.</summary>
    public List<string> Lines
    {
        get
        {
            lock (lines)
                return [.. lines];
        }
    }

    public (byte R, byte G, byte B)[,] Photograph() => screen.Photograph();

    /// <summary>Waits for the next line that matches a pattern, after the last one that was waited for.</summary>
    public Match Expect(string pattern)
    {
        var end = Stopwatch.GetTimestamp() + (long)(patience.TotalSeconds * Stopwatch.Frequency);
        lock (lines)
        {
            while (true)
            {
                while (read < lines.Count)
                {
                    if (Regex.Match(lines[read++], pattern) is { Success: true } match)
                        return match;
                }
                var left = Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), end);
                if (program.HasExited || left <= TimeSpan.Zero || !Monitor.Wait(lines, left))
                    throw new TimeoutException($"\"{pattern}\" never came. The last lines:\n{LastLines()}");
            }
        }
    }

    /// <summary>With the same saves.</summary>
    public void Restart()
    {
        Quit();
        program.WaitForExit(); // until its last line has been heard
        program.Dispose();
        lines.Clear();
        read = 0;
        program = Start();
    }

    public void Click(int button = 1) => screen.Do("click", button);

    public void PressKey(string key) => screen.Do("key", key);

    /// <summary>Clicks the button that says this, once it has come to rest.</summary>
    public void Press(string label)
    {
        SkipWhatIsSaid();
        Match place,
            next = Expect($@"(?i)Offers {label} at (\d+) (\d+)");
        do (place, next) = (next, Expect($@"(?i)Offers {label} at (\d+) (\d+)"));
        while (place.Value != next.Value);
        var (left, bottom) = ((VirtualScreen.Width - Width) / 2, (VirtualScreen.Height + Height) / 2);
        screen.Do("mousemove", left + Number(place, 1), bottom - Number(place, 2));
        Expect("Frames:");
        Click();
    }

    /// <summary>Moves the mouse until the sight is on the head of somebody who stands still.</summary>
    /// <param name="within">Pixels.</param>
    public void AimAt(string name, int within)
    {
        countsPerPixel ??= TryTheMouse(name);
        for (var tries = 0; tries < 200; tries++)
        {
            var off = Locate(name);
            if (off.Length() <= within)
                return;
            var move = off * countsPerPixel.Value;
            screen.Do("mousemove_relative", "--", (int)move.X, (int)-move.Y);
        }
        throw new TimeoutException($"The sight doesn't come to rest on {name}");
    }

    /// <summary>Asks the program to end, as the system does.</summary>
    /// <returns>What it says to that.</returns>
    public int Quit()
    {
        using var kill = Process.Start("sh", ["-c", $"kill -TERM {program.Id}"]); // a bare system has no program of that name
        if (!program.WaitForExit(patience))
            throw new TimeoutException("The program doesn't end");
        return program.ExitCode;
    }

    public void Dispose()
    {
        if (!program.HasExited)
            program.Kill();
        program.WaitForExit();
        program.Dispose();
        screen.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static int Number(Match match, int group) => int.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);

    Process Start()
    {
        var path = typeof(PlayedGame)
            .Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
            .First(data => data.Key == "Program")
            .Value!;
        var started = new Process
        {
            StartInfo = new ProcessStartInfo(path, ["--report", "--size", $"{Width}x{Height}"])
            {
                RedirectStandardOutput = true,
                Environment =
                {
                    ["DISPLAY"] = screen.Name,
                    ["SDL_VIDEO_DRIVER"] = "x11",
                    ["VASKEL_FOLDER"] = folder,
                },
            },
        };
        started.OutputDataReceived += (_, line) => Hear(line.Data);
        started.Start();
        started.BeginOutputReadLine();
        return started;
    }

    /// <summary>Pixels from the sight to somebody's head, to the right and up.</summary>
    Vector2 Locate(string name)
    {
        SkipWhatIsSaid();
        var head = Expect($@"Sees {name} at (-?\d+) (-?\d+)");
        return new Vector2(Number(head, 1) - Width / 2, Number(head, 2) - Height / 2);
    }

    /// <summary>As a player does, finds out how far the mouse turns the view.</summary>
    float TryTheMouse(string name)
    {
        const int counts = 150;
        var before = Locate(name);
        screen.Do("mousemove_relative", counts, 0);
        return counts / (before.X - Locate(name).X);
    }

    /// <summary>Until the reports tell of the game as it is after the last move.</summary>
    void SkipWhatIsSaid()
    {
        lock (lines)
            read = lines.Count;
        for (var frames = 0; frames < FramesToAnswer; )
            frames += Number(Expect(@"Frames: (\d+)"), 1);
    }

    void Hear(string? line)
    {
        lock (lines)
        {
            if (line != null)
                lines.Add(line);
            Monitor.PulseAll(lines);
        }
    }

    string LastLines() => string.Join('\n', lines.TakeLast(40));
}
