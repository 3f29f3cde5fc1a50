/*
 * Checks how server errors are told to the player and how alerts take his answers. Failed records
 * an error and ends a request with it, AckResponse opens the alert, and the tests read its text
 * and watch what closing it does. Later tests open alerts directly, as dialogs of the system or
 * drawn by the game, and answer them by pointer and keys while they step the engine.
 */
using static ServerDataManager;

namespace Vaskel.Tests.Platforms;

public sealed class ErrorTests : IDisposable
{
    readonly MovableClock clock = new();
    readonly Engine engine = new();

    public ErrorTests()
    {
        // No server has to answer, since the tests set the errors by hand.
        Settings = ServerSettings.Embedded("http://127.0.0.1:1");
        // TimeOut has no text here, so its case shows the general words. The doubled backslashes
        // put a backslash and an n into the text, which must come out as a line break.
        TextManager.Load(
            new Dictionary<string, string>
            {
                ["SRVERR_TITLE_ServerMaintainance"] = "Closed",
                ["SRVERR_BODY_ServerMaintainance"] = "Closed.\\nBack in <TIME>.",
                ["SRVERR_TITLE_DataUpdate"] = "News",
                ["SRVERR_BODY_DataUpdate"] = "New tables.",
                ["SRVERR_TITLE_OwnDiskFull"] = "Full",
                ["SRVERR_BODY_OwnDiskFull"] = "No room here.",
                ["SRVERR_BODY_ForcedUpdate"] = "Update the game.",
                ["SRVERR_BODY_OlderServer"] = "Update the server.",
            }
        );
    }

    public void Dispose()
    {
        engine.Dispose();
        clock.Dispose();
    }

    /// <summary>
    /// Times are split into days, hours and minutes, and parts that are zero are left out: 1565
    /// minutes give 1d 2h 5m, and 74 hours give 3d 2h. A block of 400 days is told without a time.
    /// Where the text holds no time, the sentence or line about it is dropped.
    /// </summary>
    [Theory]
    [InlineData(ServerErrorType.ServerMaintenance, "", 90, "Closed.\nBack in 1h 30m.")] // the text, then a time so many minutes ahead
    [InlineData(ServerErrorType.ServerMaintenance, "", 26 * 60 + 5, "Closed.\nBack in 1d 2h 5m.")]
    [InlineData(ServerErrorType.ServerMaintenance, "Server maintenance", null, "Closed.")]
    [InlineData(ServerErrorType.ProfileBlocked, "ABC:", 74 * 60, "\nID : ABC\n3d 2h")]
    [InlineData(ServerErrorType.ProfileBlocked, "ABC:", 400 * 24 * 60, "\nID : ABC")]
    [InlineData(ServerErrorType.ProfileBlocked, "ABC:soon", null, "\nID : ABC")]
    [InlineData(ServerErrorType.DataUpdate, "", null, "New tables. [10]")]
    [InlineData(ServerErrorType.TimeOut, "", null, "try again. [3]")]
    [InlineData(ServerErrorType.DiskFull, "", null, "No room here. [25]")]
    public void Each_error_is_told_once_in_its_own_words(ServerErrorType type, string text, int? minutes, string ending)
    {
        var handle = Failed(
            type,
            text + (minutes == null ? "" : ServerTime.TextOf(WallClock.UtcNow.AddMinutes(minutes.Value)))
        );
        handle.AckResponse();
        var alert = SystemAlert.Open!;

        // A second acknowledgement must not open another alert, hence the comparison by identity.
        handle.AckResponse();

        Assert.Same(alert, SystemAlert.Open);
        Assert.EndsWith(ending, alert.Text);
    }

    [Theory]
    [InlineData(ServerErrorType.ServerMaintenance, null)]
    [InlineData(ServerErrorType.DeviceUnsupported, null)]
    [InlineData(ServerErrorType.ProfileBlocked, null)]
    [InlineData(ServerErrorType.ForcedUpdate, "https://example.org/update")]
    public void Some_errors_end_the_game(ServerErrorType type, string? opened)
    {
        // All types get the same address, but it is opened for a forced update alone. The game
        // quits when the alert is closed, not when it opens.
        Failed(type, "https://example.org/update").AckResponse();
        Assert.False(engine.QuitRequested);

        SystemAlert.Open!.Dismiss();

        Assert.Equal((true, opened), (engine.QuitRequested, Browser.LastOpened));
    }

    /// <summary>
    /// With a version in place of an address, the older side has to update: 99.0 is ahead of the
    /// game, while 0.9 or no version puts it on the server. Nothing is opened, but the game still
    /// quits.
    /// </summary>
    [Theory]
    [InlineData("99.0", "Update the game.")]
    [InlineData("0.9", "Update the server.")]
    [InlineData("", "Update the server.")] // from servers that don't tell their version yet
    public void Without_an_address_the_player_is_told_who_has_to_update(string serversVersion, string expected)
    {
        Failed(ServerErrorType.ForcedUpdate, serversVersion).AckResponse();

        Assert.EndsWith(expected, SystemAlert.Open!.Text);
        SystemAlert.Open.Dismiss();

        Assert.Equal((true, null), (engine.QuitRequested, Browser.LastOpened));
    }

    /// <summary>
    /// Closing the native dialog and pressing Escape in the drawn one both count as the middle
    /// button, Later. The click lands on the third, No.
    /// </summary>
    [Theory]
    [InlineData(true, false, "Later")]
    [InlineData(false, false, "Later")]
    [InlineData(false, true, "No")]
    public void An_alert_is_answered_by_its_buttons_and_closing_it_commits_least(
        bool native,
        bool clicks,
        string expected
    )
    {
        List<string> answers = [];
        var input = engine.Add(new InputSource());
        DialogWrapper.useNativeDialogs = native;
        DialogWrapper.MessageBox3(
            "id",
            "",
            "",
            NativeDialog.IconType.Info,
            "Yes",
            "Later",
            "No",
            answers.Add,
            answers.Add,
            answers.Add
        );
        for (var start = Time.PreciseUnscaledNow; Time.PreciseUnscaledNow < start + 0.6; )
            engine.Step(); // for somebody has to see it first

        // The first point lies on a button and the second beside them, so that click must answer
        // nothing and leaves it to Dismiss or Escape.
        input.MovePointer(clicks ? new Vector2(850, 190) : new Vector2(850, 400));
        input.PressButton();
        input.ReleaseButton();
        if (native)
            SystemAlert.Open!.Dismiss();
        else if (!clicks)
            input.PressKey(Key.Escape);
        // Further frames would bring out a second answer, which the comparison with a single one
        // would catch.
        for (var frame = 0; frame < 5; frame++)
            engine.Step();

        Assert.Equal([expected], answers);
    }

    [Fact]
    public void Drawn_alerts_take_turns_and_keep_the_players_input_from_the_game()
    {
        List<int> answers = [];
        var input = engine.Add(new InputSource());
        SystemAlert.UsesSystem = false;
        // The sums tell which alert was answered and how: 10 + 0 is Yes to the first, 20 +
        // Dismissed is the second closed.
        foreach (var alert in (int[])[10, 20])
            SystemAlert.Show("", "", ["Yes", "No"], answer => answers.Add(alert + answer));

        engine.Step();
        // The first Return answers the first alert. The second is a repeat of the held key and
        // must not answer the next alert, which Escape then closes. With none left, Space gets
        // through to the game.
        foreach (var key in (Key[])[Key.Return, Key.Return, Key.Escape, Key.Space])
        {
            input.PressKey(key); // a key that is held comes again and again
            engine.Step();
            Assert.Equal(key == Key.Space, Input.KeyPressed(key));
        }

        Assert.Equal([10, 20 + SystemAlert.Dismissed], answers);
    }

    [Fact]
    public void An_alert_that_the_system_cannot_show_is_drawn_by_the_game()
    {
        // On a machine with a screen the system would show the alert, so the test is skipped there
        // through the prefix that xUnit looks for. An empty variable counts as no screen.
        if (!OperatingSystem.IsLinux() || HasScreen("DISPLAY") || HasScreen("WAYLAND_DISPLAY"))
            throw new PlatformNotSupportedException("$XunitDynamicSkip$Somebody would have to answer it here");
        // Starts as Dismissed, so the 0 at the end can come only from the button.
        var answer = SystemAlert.Dismissed;
        var input = engine.Add(new InputSource());
        SystemAlert.Show("", "", ["Yes"], button => answer = button);
        Time.RealClock = static () => 0;
        engine.Step();
        engine.Step();

        input.PressKey(Key.Return);
        engine.Step();

        Assert.Equal(0, answer);

        static bool HasScreen(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };
    }

    [Fact]
    public void Frames_keep_their_usual_pace_while_an_alert_is_drawn_over_a_boot()
    {
        // Stays set beneath the alert: it reads false while the alert is open and true again
        // after, without being set anew.
        engine.Hurries = true;
        SystemAlert.UsesSystem = false;
        var alert = SystemAlert.Show("", "", ["Yes"], static _ => { });
        engine.Step();
        Assert.False(engine.Hurries);

        alert.Dismiss();
        Assert.True(engine.Hurries);
    }

    /// <summary>
    /// The error is set on the manager before the handle ends, because ResponseHandler is told only
    /// that there was one. No alert opens until the caller acknowledges.
    /// </summary>
    static RequestHandle Failed(ServerErrorType type, string text)
    {
        ServerDataManager.Instance.SetServerError(type, text);
        var handle = new RequestHandle("test");
        handle.ResponseHandler(error: true);
        return handle;
    }
}
