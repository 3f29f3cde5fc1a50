/*
 * Plays the whole game against its own server and makes that server refuse, vanish, forget or
 * close, then checks the alert the player reads and what his answer leads to. Tolerate names the
 * errors a test brings about on purpose. Most tests wait for SystemAlert.Open, answer it and then
 * wait for control; ShellCycleCount shows how often the game has restarted. AlertsOf finds alerts
 * that are closed already, which SystemAlert.Open can't show.
 */
using Vaskel.GameServer;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Platforms;

/// <summary>What the player of the whole game sees when its server says no.</summary>
public class TroubleTests
{
    [Fact]
    public async Task A_login_elsewhere_pauses_the_mission_says_so_once_and_the_restart_takes_the_profile_back()
    {
        using var game = InFirstMission();
        game.Tolerate("MultipleActiveLogIns");
        ServerDataManager.LoadUID(out var id, out var secret);
        // Logs in with the game's own id and secret, which makes this the newer session. The game
        // learns of it only with its next request, the one below.
        await new RawClient(static () => ServerDataManager.ServerUrl) { ProfileId = id, Secret = secret }.LogIn();

        ProfileManager.Instance.RequestGetCards(static handle => handle.AckResponse());
        game.WaitUntil(() => SystemAlert.Open != null);
        // Half a second more gives a second alert time to appear; the count at the end would then
        // be 2.
        game.Wait(0.5f);
        Assert.Contains("opened in another game", SystemAlert.Open!.Text);
        Assert.True(PauseManager.Instance.GamePaused());

        game.Answer("Restart");
        game.WaitUntil(() => GameFlow.ShellCycleCount() == 1);
        game.WaitForControl();
        Assert.Equal((id, 1), (ProfileManager.Instance.GetUID(), AlertsOf(game)));
    }

    [Fact]
    public void What_is_refused_again_and_again_is_named_and_then_left_out()
    {
        using var game = InMainMenu();
        game.Tolerate("AssignIIDs", "ServerRefused");
        // The first refusal offers only a restart and doesn't name the request. The second names
        // it and offers another try or quitting. The first button restarts the game in both cases,
        // so the cycle count equals the number of refusals.
        for (var refusals = 1; refusals <= 2; refusals++)
        {
            AttachNonsense();
            game.WaitUntil(static () => SystemAlert.Open != null);
            Assert.Equal(refusals == 2, SystemAlert.Open!.Text.Contains("wrong again: AssignIIDs. "));
            Assert.Equal(refusals == 1 ? ["Restart"] : ["Try again", "Quit"], SystemAlert.Open.Buttons);
            game.Answer(SystemAlert.Open.Buttons[0]);
            game.WaitUntil(() => GameFlow.ShellCycleCount() == refusals);
            game.WaitForControl();
        }

        // After two refusals the same request fails at once for its caller, without an alert, and
        // the game can still be played on to the main menu.
        var third = AttachNonsense();

        game.WaitUntil(() => third.ResponseComplete);
        Assert.Equal((true, null), (third.ResponseFail, SystemAlert.Open));
        game.QuitToMainMenu();

        static RequestHandle AttachNonsense() =>
            ProfileManager.Instance.RequestAttachIIDs("nonsense", [], static reply => reply.AckResponse());
    }

    [Fact]
    public async Task Maintenance_is_announced_once_with_its_length_and_ends_the_game()
    {
        using var game = Started();
        game.Tolerate("ServerMaintenance");
        // The operator's command works on the data folder of the server that the game has started
        // for itself. 90 minutes must be shown as 1h 30m.
        await Operator.Run(["maintenance", "90"], ServerOptions.Embedded("", Folders.Persistent).DataFolder);

        game.WaitUntil(() => SystemAlert.Open != null);
        Assert.EndsWith("back in 1h 30m.", SystemAlert.Open!.Text);
        game.Answer("Quit");
        // Leaves time for a second alert, which the count below would reveal.
        game.Wait(2);

        Assert.Equal((true, 1), (Engine.Current.QuitRequested, AlertsOf(game)));
    }

    [Fact]
    public void Without_a_server_the_first_start_says_why_and_goes_on_by_itself_once_there_is_one()
    {
        using var game = Started();
        game.Tolerate("[bt]");
        game.Tolerate("NoConnection");
        game.Tolerate("Retry");
        game.StopServer();
        game.WaitUntil(() => SystemAlert.Open != null);
        Assert.StartsWith("The server can't be reached", SystemAlert.Open!.Text);

        // Nobody answers the alert: it has to close by itself once the server is back. Products in
        // the shop show that the start was then completed.
        game.StartServer();

        game.WaitForControl();
        Assert.Null(SystemAlert.Open);
        Assert.NotEmpty(IAPManager.Instance.Shop.Products);
    }

    [Fact]
    public void Restart_restarts_also_when_nobody_waits_for_the_failed_request_any_more()
    {
        using var game = InMainMenu();
        game.Tolerate("NetworkError", "NoConnection", "UserCancel", "Restart");
        // The queue must be empty first, so that the request below is the one that fails. It is
        // made without a callback, so no caller is left waiting for it.
        game.WaitUntil(static () => ServerDataManager.Instance.RequestsInQueue() == 0);
        ProfileManager.Instance.RequestGetCards();
        game.StopServer();
        game.WaitUntil(static () => SystemAlert.Open != null);

        // The server is back before the answer is given, so the restart finds it.
        game.StartServer();
        game.Answer("Restart");

        game.WaitUntil(static () => GameFlow.ShellCycleCount() == 1);
        game.WaitForControl();
    }

    [Fact]
    public void A_server_that_has_lost_its_players_gives_this_one_a_new_profile_though_he_waits_for_nothing()
    {
        using var game = InMainMenu();
        game.Tolerate("Unknown session", "ForceNewProfile", "device_linked");
        game.StopServer();
        // Deleted while the server is stopped, so that it starts with no knowledge of the player,
        // whose game still holds the old id.
        Directory.Delete($"{Folders.Persistent}/Server", recursive: true);
        game.StartServer();

        ProfileManager.Instance.RequestGetCards();

        game.Answer("Restart");
        // The restart brings a second alert, about the unknown profile; once that is dismissed the
        // game must reach the player's control without further help.
        game.WaitUntil(static () => SystemAlert.Open?.Text.Contains("doesn't know your profile") == true);
        SystemAlert.Open!.Dismiss();
        game.WaitForControl();
    }

    [Fact]
    public void An_update_that_fails_is_blamed_on_what_has_stopped_it()
    {
        using var game = Started();
        game.WaitUntil(ProfileManager.ProfileValid);
        // A full disk has a code of its own on Windows and the error number 28 elsewhere. The
        // Windows code is larger than the largest int, hence unchecked.
        var full = OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28;

        // An update can fail on a file held by another program, which is named, on a full disk, or
        // on anything else, which gets the general message. Each alert is dismissed, so that the
        // next round reads its own.
        foreach (
            var (error, blamed) in new[]
            {
                (new HeldFileException("Inn.bundle", new IOException("held")), "Inn.bundle"),
                (new IOException("full", full), "no room"),
                (new IOException("broken"), "could not be installed"),
            }
        )
        {
            ErrorManager.Instance.PatchError(error, restart: false);
            Assert.Contains(blamed, SystemAlert.Open!.Text);
            SystemAlert.Open.Dismiss();
        }
    }

    /// <summary>
    /// Counts in the game's log, where closed alerts remain.
    /// </summary>
    static int AlertsOf(WholeGame game) => game.Lines.Count(static line => line.StartsWith("[ALERT]"));
}
