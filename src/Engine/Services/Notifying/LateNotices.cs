using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;

namespace Vaskel;

/// <summary>
/// Shows notices after the program has ended. Most Linux desktops run a service manager for each user, which gets a timer
/// for each notice. The next start of the program removes the timers that are left.
/// </summary>
public sealed class LateNotices
{
    const string Unit = "vaskel-notice-";

    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    readonly Task<bool> removal = Task.Run(static () => Run("systemctl", "--user", "stop", $"{Unit}*.timer"));

    /// <summary>The folder of the manager's programs. Empty for the usual places.</summary>
    public static string Folder { get; set; } = "";

    /// <summary>False until the manager has answered.</summary>
    public bool Works => removal is { IsCompletedSuccessfully: true, Result: true };

    /// <summary>Waits until the manager has the notices, because the program is about to end.</summary>
    public void Schedule(IEnumerable<(Notice Notice, DateTime Due)> notices)
    {
        if (Works)
            Task.WaitAll([.. notices.Select(static one => Task.Run(() => Schedule(one.Notice, one.Due)))]);
    }

    static void Schedule(Notice notice, DateTime due) =>
        Run(
            "systemd-run",
            [
                "--user",
                "--collect",
                $"--unit={Unit}{notice.Number}",
                $"--on-calendar={due.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)} UTC",
                "--timer-property=AccuracySec=1s",
                "--timer-property=RemainAfterElapse=no",
                "busctl",
                "--user",
                "call",
                "org.freedesktop.Notifications",
                "/org/freedesktop/Notifications",
                "org.freedesktop.Notifications",
                "Notify",
                "susssasa{sv}i",
                "Vaskel",
                "0", // replaces no other notice
                notice.Icon,
                Plain(notice.Title),
                Plain(notice.Text),
                "0", // buttons
                "0", // hints
                "0", // stays until somebody has seen it
            ]
        );

    /// <summary>The manager would replace variables in the text.</summary>
    static string Plain(string text) => text.Replace("$", "$$");

    static bool Run(string program, params string[] words)
    {
        try
        {
            using var process = Process.Start(
                new ProcessStartInfo(Path.Combine(Folder, program), words)
                {
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                }
            )!;
            if (process.WaitForExit(patience) && process.ExitCode == 0)
                return true;
            Log.Info($"[NOTICES] {program} keeps none for after the game's end");
        }
        catch (Win32Exception error)
        {
            Log.Info($"[NOTICES] None come after the game's end: {error.Message}");
        }
        return false;
    }
}
