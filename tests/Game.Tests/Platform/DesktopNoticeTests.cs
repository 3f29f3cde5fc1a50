/*
 * Checks that notices reach the desktop when due, that clicks come back, and that what is due
 * after the game's end is handed to the service manager. A LocalNotifier runs as an operation of
 * the engine and talks over a private bus to a daemon started on a virtual screen. Until steps the
 * engine while it waits, and Shown and Ask put questions to the daemon through dbus-send. The
 * clock is moved by hand, but patience is measured in real time.
 */
using System.Diagnostics;

namespace Vaskel.Tests.Platforms;

/// <summary>Against a real notification daemon on a screen of its own.</summary>
public sealed class DesktopNoticeTests : IDisposable
{
    const string Daemon = "org.freedesktop.Notifications";

    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    readonly PrivateBus bus = new();
    readonly VirtualScreen screen = new();
    readonly MovableClock clock = new();
    readonly Engine engine = new();

    public void Dispose()
    {
        // The folder is static and would otherwise still point into this test's bus folder in the
        // next test. The engine ends before the bus that its notifier talks to.
        LateNotices.Folder = "";
        engine.Dispose();
        clock.Dispose();
        bus.Dispose();
        screen.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_notice_shows_when_it_is_due_and_a_click_on_it_brings_its_payload(bool gameWasFirst)
    {
        using var log = new HeardLog();
        var notifier = gameWasFirst ? Notifier() : null;
        // If the game was first, its notifier has to fail once before the daemon starts, to show
        // that it finds a daemon that comes later. Without a notifier this returns at once.
        Until(() => notifier == null || HasFailed(log));
        var daemon = StartDaemon();
        notifier ??= Notifier();

        notifier.Schedule(new Notice(1, 60, "Vaskel", "Energy < full & ready", "first"));
        notifier.Schedule(new Notice(2, 3600, "Vaskel", "Later", "second"));
        engine.Step();
        Assert.Equal(0, Shown());

        // Two minutes pass the 60 seconds of the first notice but not the 3600 of the second.
        clock.Advance(TimeSpan.FromMinutes(2));
        Until(() => Shown() == 1 && notifier.ReachesPlayer);
        Ask("org.dunstproject.cmd0.NotificationAction", "uint32:0");
        Until(() => notifier.Opened == "first");

        clock.Advance(TimeSpan.FromHours(1));
        Until(() => Shown() == 1);
        // Takes back a notice that is already on the screen, too.
        notifier.CancelAll();
        Until(() => Shown() == 0);
        // Reading to the end of the output returns once the daemon is gone.
        daemon.Kill();
        Assert.Contains("Energy &lt; full &amp; ready", daemon.StandardOutput.ReadToEnd());
    }

    /// <summary>Scripts stand in for the service manager's two programs, because it doesn't run in a container.</summary>
    [Fact]
    public void What_is_due_after_the_games_end_is_left_to_the_service_manager()
    {
        // Makes the game find the two scripts below, which lie in this folder.
        LateNotices.Folder = bus.Folder;
        var calls = Path.Combine(bus.Folder, "calls");
        Script("systemctl", "");
        // The first loop drops the leading options, the second goes once through the remaining
        // words and turns doubled dollar signs into single ones. What remains is the command
        // itself, which runs at once on the private bus rather than at its due time.
        Script(
            "systemd-run",
            $$"""
            while [ "${1#--}" != "$1" ]; do shift; done
            for word; do shift; set -- "$@" "$(printf %s "$word" | sed 's/\$\$/$/g')"; done
            XDG_RUNTIME_DIR='{{bus.Folder}}' DBUS_SESSION_BUS_ADDRESS='{{SessionBus.Address}}' exec "$@"
            """
        );
        var daemon = StartDaemon();
        var notifier = Notifier();
        Until(() => notifier.OutlivesProgram);
        // The one call so far stops timers left over from an earlier run.
        Assert.EndsWith("--user stop vaskel-notice-*.timer", File.ReadAllLines(calls).Single());

        notifier.Schedule(new Notice(7, 3600, "Vaskel", "Energy is \"full\"", "", "applications-games"));
        notifier.LeaveBehind();

        Assert.Equal(1, Shown());
        // Cut off after the hour, since minutes and seconds may differ from those of the call.
        var due = (WallClock.UtcNow + TimeSpan.FromHours(1)).ToString("yyyy-MM-dd HH:");
        Assert.Contains($"--unit=vaskel-notice-7 --on-calendar={due}", File.ReadAllText(calls));

        // The new notice takes the place of number 7, so the count stays at 1 rather than 2.
        notifier.Schedule(new Notice(8, 7200, "Vaskel", "Energy is still \"full\"", "", Replaces: 7));
        notifier.LeaveBehind();
        Assert.Equal(1, Shown());

        // With no daemon running, 9 is never shown. Number 10 then has to appear although the new
        // daemon knows nothing of the notice it replaces.
        daemon.Kill();
        daemon.WaitForExit();
        notifier.Schedule(new Notice(9, 7200, "Vaskel", "Nobody shows this", "", Replaces: 8));
        notifier.LeaveBehind();
        StartDaemon();
        notifier.Schedule(new Notice(10, 7200, "Vaskel", "Energy is full all the same", "", Replaces: 9));
        notifier.LeaveBehind();
        Assert.Equal(1, Shown());

        void Script(string name, string steps)
        {
            var file = Path.Combine(bus.Folder, name);
            // Arguments are written down before the steps run, so a call is on record even if a
            // step fails.
            File.WriteAllText(file, $"#!/bin/sh\necho \"$@\" >> '{calls}'\n{steps}\n");
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }
    }

    [Fact]
    public void Without_a_daemon_the_game_knows_that_nobody_is_told()
    {
        var notifier = Notifier();

        notifier.Schedule(new Notice(1, 0, "Vaskel", "Nobody reads this", ""));
        engine.Step();

        Assert.False(notifier.ReachesPlayer);
    }

    [Theory]
    [InlineData("disabled:")] // as containers say
    [InlineData("unix:path=/nowhere/bus")]
    public void A_session_whose_bus_cannot_be_reached_has_no_notices_and_the_game_goes_on(string address)
    {
        // Set before the notifier is made, which would otherwise reach the private bus.
        SessionBus.Address = address;
        using var log = new HeardLog();
        var notifier = Notifier();

        notifier.Schedule(new Notice(1, 0, "Vaskel", "Nobody reads this", ""));
        Until(() => HasFailed(log));

        Assert.False(notifier.ReachesPlayer);
    }

    static bool HasFailed(HeardLog log)
    {
        // Lines may be added from another thread while this one searches.
        lock (log)
            return log.Exists(static line => line.StartsWith("[NOTICES]", StringComparison.Ordinal));
    }

    /// <summary>
    /// A started process may not be listening yet, so this waits until the bus knows an owner for
    /// the daemon's name.
    /// </summary>
    Process StartDaemon()
    {
        var daemon = bus.Start("env", $"DISPLAY={screen.Name}", "dunst", "-print");
        Until(() =>
            Send("org.freedesktop.DBus", "/", "org.freedesktop.DBus.NameHasOwner", $"string:{Daemon}") == "true"
        );
        return daemon;
    }

    LocalNotifier Notifier() => engine.Operations.Start(new LocalNotifier(DesktopNotices.Find()));

    /// <summary>
    /// Steps the engine between two looks at the condition, because the notifier gets on with its
    /// work there; fails after 20 seconds.
    /// </summary>
    void Until(Func<bool> condition)
    {
        for (var watch = Stopwatch.StartNew(); !condition(); Thread.Sleep(20))
        {
            Assert.True(watch.Elapsed < patience);
            engine.Step();
        }
    }

    int Shown() =>
        int.Parse(Ask("org.freedesktop.DBus.Properties.Get", "string:org.dunstproject.cmd0", "string:displayedLength"));

    string Ask(string method, params string[] arguments) =>
        Send(Daemon, "/org/freedesktop/Notifications", method, arguments);

    /// <summary>Answers with the last word of the reply.</summary>
    string Send(string program, string path, string method, params string[] arguments)
    {
        string[] words = ["--session", "--print-reply", $"--dest={program}", path, method];
        var send = bus.Start("dbus-send", [.. words, .. arguments]);
        return send.StandardOutput.ReadToEnd().Trim().Split(' ')[^1];
    }
}
