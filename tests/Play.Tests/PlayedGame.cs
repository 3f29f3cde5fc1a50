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

    // A drag takes the game a frame for each change of the button, and one more until it is drawn.
    const int FramesToAnswer = 5;

    readonly string folder = Directory.CreateTempSubdirectory("vaskel-play-").FullName;
    readonly VirtualScreen screen = new();
    readonly Process program;
    readonly List<string> lines = [];
    int read;

    public PlayedGame()
    {
        var path = typeof(PlayedGame)
            .Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
            .First(data => data.Key == "Program")
            .Value!;
        program = new Process
        {
            StartInfo = new ProcessStartInfo(path, ["--report"])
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
        program.OutputDataReceived += (_, line) => Hear(line.Data);
        program.Start();
        program.BeginOutputReadLine();
        try
        {
            var start = Expect(@"First picture after (\S+) s and (\S+) s of work");
            Start = (Seconds(start, 1), Seconds(start, 2));
            Expect("Frames:");
        }
        catch
        {
            Dispose(); // else program and screen would go on for ever
            throw;
        }
    }

    /// <summary>Seconds until the first picture: on the clock, and of work by all processors together.</summary>
    public (double Clock, double Work) Start { get; }

    /// <summary>The middle of the picture, where the sight is.</summary>
    static (int X, int Y) Middle => (VirtualScreen.Width / 2, VirtualScreen.Height / 2);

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

    /// <summary>Seconds that a frame takes in the next report: on the clock, and of work by all processors together.</summary>
    public (double Clock, double Work) TimeFrames()
    {
        var report = Expect(@"Frames: (\d+) in (\S+) s.* each (\d+) ms");
        return (Seconds(report, 2) / Number(report, 1), Number(report, 3) / 1000.0);
    }

    public void Click(int button = 1)
    {
        screen.Do("mousemove", Middle.X, Middle.Y);
        screen.Do("click", button);
    }

    /// <summary>Drags the picture's sight by pixels to the right and up.</summary>
    public void Drag(int right, int up)
    {
        const int detour = 20; // makes short ways more than a click
        screen.Do("mousemove", Middle.X, Middle.Y, "mousedown", 1);
        screen.Do("mousemove", Middle.X + right + detour, Middle.Y - up);
        screen.Do("mousemove", Middle.X + right, Middle.Y - up, "mouseup", 1);
    }

    /// <summary>Where something is as seen from the middle of the picture; none when it is out of sight.</summary>
    public (int Right, int Up)? FindInPicture(string name)
    {
        lock (lines)
            read = lines.Count;
        for (var frames = 0; frames < FramesToAnswer; )
            frames += Number(Expect(@"Frames: (\d+)"), 1);
        var next = Expect($@"Frames:|Sees {name} at (-?\d+) (-?\d+)");
        return next.Groups[1].Success ? (Number(next, 1) - 1136 / 2, Number(next, 2) - 640 / 2) : null;
    }

    /// <summary>Drags until the sight is on something that stands still.</summary>
    /// <param name="within">Pixels.</param>
    public void AimAt(string name, int within)
    {
        for (var tries = 0; tries < 12; tries++)
        {
            if (FindInPicture(name) is not { } place)
                throw new InvalidOperationException($"{name} is out of sight");
            if (Math.Abs(place.Right) <= within && Math.Abs(place.Up) <= within)
                return;
            Drag(Math.Clamp(place.Right, -500, 500), Math.Clamp(place.Up, -300, 300));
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

    static double Seconds(Match match, int group) =>
        double.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);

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
