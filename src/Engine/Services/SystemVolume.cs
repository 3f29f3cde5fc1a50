using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Vaskel;

/// <summary>Reads the system's volume from its sound server.</summary>
public static partial class SystemVolume
{
    // The first command works with newer sound servers, the others with older ones.
    const string LinuxCommand =
        "wpctl get-volume @DEFAULT_AUDIO_SINK@"
        + " || { pactl get-sink-volume @DEFAULT_SINK@ && pactl get-sink-mute @DEFAULT_SINK@; }";

    /// <summary>Reads the volume in the background, and writes it to <see cref="SystemFacts.MediaVolume"/>.</summary>
    public static void Ask() =>
        Task.Run(static async () =>
        {
            try
            {
                if (OperatingSystem.IsWindows())
                    SystemFacts.MediaVolume = AskWindows();
                else if (
                    Read(
                        OperatingSystem.IsMacOS()
                            ? await Answer(
                                "osascript",
                                "-e",
                                "((output volume of (get volume settings)) as text) & \"%\""
                            )
                            : await Answer("sh", "-c", LinuxCommand)
                    ) is
                    { } volume
                )
                    SystemFacts.MediaVolume = volume;
            }
            catch (Win32Exception error)
            {
                Log.Info($"[SOUND] Nobody says how loud the system is: {error.Message}");
            }
        });

    /// <summary>Converts a server's answer, which has a fraction or percents and can be above the maximum, to a number from 0 to 1.</summary>
    /// <returns>Null if there is no volume in the answer.</returns>
    public static float? Read(string answer)
    {
        if (answer.Contains("[MUTED]") || answer.Contains("Mute: yes"))
            return 0;
        if (Percents().Match(answer) is { Success: true } percents)
            return Math.Min(Number(percents) / 100, 1);
        return Fraction().Match(answer) is { Success: true } fraction ? Math.Min(Number(fraction), 1) : null;

        static float Number(Match match) => float.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture);
    }

    static async Task<string> Answer(string program, params string[] words)
    {
        var start = new ProcessStartInfo(program, words)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["LC_ALL"] = "C" },
        };
        using var process = Process.Start(start)!;
        return await process.StandardOutput.ReadToEndAsync();
    }

    /// <summary>Each half of the number is the volume of one side. The louder side counts.</summary>
    static float AskWindows() =>
        GetVolume(0, out var both) == 0 ? Math.Max(both & ushort.MaxValue, both >> 16) / (float)ushort.MaxValue : 1;

    [GeneratedRegex(@"(\d+)\s*%")]
    private static partial Regex Percents();

    [GeneratedRegex(@"Volume: (\d+(\.\d+)?)")]
    private static partial Regex Fraction();

    [LibraryImport("winmm", EntryPoint = "waveOutGetVolume")]
    private static partial int GetVolume(nint device, out uint volume);
}
