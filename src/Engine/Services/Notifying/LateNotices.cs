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

    /// <summary>
    /// Shows a notice with the icon $3, the title $4 and the text $5. The desktop's number for it goes into the file $2, so
    /// that a later notice can take its place, as this one takes that of the notice whose number is in the file $1.
    /// </summary>
    const string Show = """
        cd "$XDG_RUNTIME_DIR"
        shown=$(busctl --user call org.freedesktop.Notifications /org/freedesktop/Notifications \
            org.freedesktop.Notifications Notify 'susssasa{sv}i' \
            Vaskel "$(cat "$1" 2>/dev/null || echo 0)" "$3" "$4" "$5" 0 0 0) &&
            echo "${shown#u }" >"$2"
        """;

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
                "sh",
                "-c",
                Plain(Show),
                "sh",
                notice.Replaces is { } former ? $"{Unit}{former}" : "",
                $"{Unit}{notice.Number}",
                notice.Icon,
                Plain(notice.Title),
                Plain(notice.Text),
            ]
        );

    /// <summary>Else the manager would replace variables in the text.</summary>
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
