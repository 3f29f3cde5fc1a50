/*
 * Checks which profile a boot ends up with, given the identity file, the signed-in account and
 * what the server knows, and what the player is asked when these disagree. The constructor does
 * not boot, so that a test can first write an identity file or change the settings. Tests that
 * expect a question call BeginBoot, answer the alerts in turn and then await the boot's handle;
 * the others call Boot. The outcome is read from the player's UID and from the files, where an
 * identity that was replaced stays beside the current one as an .old file.
 */
using System.Diagnostics;
using Vaskel.GameServer;
using static Vaskel.Tests.Server.ConnectedGame;

namespace Vaskel.Tests.Server;

public sealed class LoginTests : IDisposable
{
    const string Anna = "0123456789abcdef0123456789abcdef";
    const string Bert = "fedcba9876543210fedcba9876543210";

    readonly ConnectedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_boot_makes_a_profile_and_the_next_finds_it_with_its_name()
    {
        game.Boot();
        var id = Player.GetUID();
        // Reading the property clears it, and a tuple is evaluated from left to right, so the
        // first read gives true and the second false.
        Assert.Equal((true, false), (Player.ProfileCreatedDuringLogin, Player.ProfileCreatedDuringLogin));
        game.Await(Player.RequestProfileRename("Ёж 李"));

        game.Server.Stop();
        game.Boot();

        Assert.Equal((id, "Ёж 李", false), (Player.GetUID(), Player.GetName(), Player.ProfileCreatedDuringLogin));
        Assert.True(ProfileManager.ProfileValid());
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(IdentityFile));
    }

    [Fact]
    public void A_login_without_accounts_makes_a_profile_and_finds_it_again()
    {
        game.Boot();
        Player.SetLoginHandler(new ProfileManager.LoginHandlerBasic(Player));
        File.Delete(IdentityFile);
        List<string> ids = [Player.GetUID().ID];

        // The first round finds no identity file and makes a profile; the second has to find that
        // one, so ids[1] and ids[2] agree while ids[0] differs.
        for (var logins = 0; logins < 2; logins++)
        {
            Player.BootReset();
            Assert.False(game.Await(Player.BootServer(null)).ResponseError);
            ids.Add(Player.GetUID().ID);
        }

        Assert.NotEqual(ids[0], ids[1]);
        Assert.Equal(ids[1], ids[2]);
    }

    [Fact]
    public void A_new_profile_is_still_news_after_a_boot_that_did_not_get_to_report_it()
    {
        game.Boot();

        // ProfileCreatedDuringLogin is deliberately not read before this second boot, since
        // reading it would use up the news.
        Player.BootReset();
        game.Await(Player.BootServer(null));

        Assert.True(Player.ProfileCreatedDuringLogin);
    }

    /// <summary>
    /// The first two cases cannot be used as they stand, one being broken JSON and the other
    /// lacking "s", and are replaced without a question. The third is complete, so it takes the
    /// server to turn it down, and the player is told.
    /// </summary>
    [Theory]
    [InlineData("{ damaged", false)]
    [InlineData("""{"u":"only half"}""", false)]
    [InlineData("""{"u":"unknown to the server","s":"secret"}""", true)]
    public void An_identity_that_is_of_no_use_is_kept_aside(string content, bool isAnnounced)
    {
        File.WriteAllText(IdentityFile, content);

        var boot = game.BeginBoot();
        if (isAnnounced)
            game.AwaitAlert().Dismiss();

        Assert.False(game.Await(boot).ResponseError);
        Assert.Equal(content, File.ReadAllText($"{IdentityFile}.1.old"));
        Assert.Contains(Player.GetUID().ID, File.ReadAllText(IdentityFile));
    }

    [Fact]
    public void An_identity_that_another_program_holds_is_waited_for_and_never_replaced()
    {
        game.Boot();
        var id = Player.GetUID();
        RequestHandle boot;
        var patience = PatientFile.Patience;
        // With no patience the game reports the held file at once instead of waiting for it. The
        // value is static, so it is put back before the boot goes on.
        PatientFile.Patience = TimeSpan.Zero;
        using (File.Open(IdentityFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            boot = game.BeginBoot();
            game.AwaitAlert();
        }
        PatientFile.Patience = patience;
        SystemAlert.Open!.Press(TextManager.Msg("TX_SRVERR_BTN1_IdentityHeld"));
        game.Await(boot);

        Assert.Equal((id, false), (Player.GetUID(), Player.ProfileCreatedDuringLogin));
    }

    [Fact]
    public void A_profile_whose_secret_was_made_on_another_machine_goes_only_if_the_player_says_so()
    {
        const string Foreign = """{"u":"a profile","s":"protected:AAAA"}""";
        File.WriteAllText(IdentityFile, Foreign);

        // Dismissing the alert must not cost the profile: the game asks to quit and leaves the
        // file as it was. It takes the third button, on the next boot, to set the identity aside.
        game.BeginBoot();
        game.AwaitAlert().Dismiss();
        game.Step(10);
        Assert.Equal((true, Foreign), (Engine.Current.QuitRequested, File.ReadAllText(IdentityFile)));

        var boot = game.BeginBoot();
        game.AwaitAlert().Press(TextManager.Msg("TX_SRVERR_BTN3_IdentityLocked"));
        Assert.False(game.Await(boot).ResponseError);
        Assert.Equal(Foreign, File.ReadAllText($"{IdentityFile}.1.old"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Whose_key_was_revoked_goes_on_with_a_new_one_or_begins_anew(bool getsNewKey)
    {
        game.Boot();
        var id = Player.GetUID();
        var printed = await Operator.Run(["revoke", Player.AdminID()!], game.Server.Options.DataFolder);
        Assert.Equal(ServerDataManager.ServerErrorType.KeyChanged, game.Await(Player.RequestGetCards()).ErrorType);

        var boot = game.BeginBoot();
        game.AwaitAlert().Press(TextManager.Msg("TX_SRVERR_BTN1_KeyChanged")); // with nothing copied
        game.Until(static () => SystemAlert.Open != null);
        Assert.Equal(TextManager.Msg("TX_SRVERR_BODY_KeyNotFound"), SystemAlert.Open!.Text);
        // The new key is on the clipboard in both cases, so it is the button alone that decides
        // between keeping the profile and beginning anew.
        Clipboard.Write(printed!);
        SystemAlert.Open.Press(TextManager.Msg($"TX_SRVERR_BTN{(getsNewKey ? 1 : 3)}_KeyNotFound"));

        Assert.False(game.Await(boot).ResponseError);
        Assert.Equal((getsNewKey, !getsNewKey), (id == Player.GetUID(), File.Exists($"{IdentityFile}.1.old")));
        // A further boot shows that the outcome was stored and did not just hold for the running
        // session.
        game.Boot();
        Assert.Equal(getsNewKey, id == Player.GetUID());
    }

    [Fact]
    public void The_desktop_keeps_the_secret_for_another_server_and_costs_nobody_his_profile_when_it_does_not_answer()
    {
        using var bus = new PrivateBus();
        var store = bus.Start("gnome-keyring-daemon", "--unlock", "--components=secrets", "--foreground");
        store.StandardInput.Write("password");
        // The daemon reads the password up to the end of its input, so the stream has to be closed
        // before it unlocks.
        store.StandardInput.Close();
        // The address stays the same, but remote settings give the identity a file of its own,
        // whose secret is then marked with "kept:".
        ServerDataManager.Settings = ServerSettings.Remote([ServerDataManager.Settings.Addresses[0]], allowHttp: false);
        game.Boot();
        var id = Player.GetUID();
        Assert.Contains("\"kept:", File.ReadAllText(Directory.GetFiles(Folders.Persistent, "VSK_*_UID.json").Single()));

        // STOP freezes the daemon without ending it, so it is still there but does not answer.
        // CONT has to come before the button is pressed, or the second try would meet the same
        // silence.
        Signal("STOP");
        var boot = game.BeginBoot();
        game.AwaitAlert();
        Signal("CONT");
        SystemAlert.Open!.Press(TextManager.Msg("TX_SRVERR_BTN1_IdentityLocked"));

        Assert.False(game.Await(boot).ResponseError);
        Assert.Equal(id, Player.GetUID());

        void Signal(string name) => Process.Start("kill", [$"-{name}", $"{store.Id}"]).WaitForExit();
    }

    [Fact]
    public void A_server_that_has_its_players_back_gives_each_his_old_profile_again()
    {
        game.Boot();
        var (id, players) = (Player.GetUID(), game.Server.Options);
        Serve(players with { DataFolder = $"{players.DataFolder}/Wrong" });
        var boot = game.BeginBoot();
        game.AwaitAlert().Dismiss();
        game.Await(boot);
        var meanwhile = Player.GetUID();
        Assert.NotEqual(id, meanwhile);

        // The array is built once, before the loop, so game.Server.Options here still means the
        // Wrong folder, whatever Serve sets later. The rounds therefore go old, meanwhile, old,
        // and none of them may raise a question.
        foreach (var (options, expected) in new[] { (players, id), (game.Server.Options, meanwhile), (players, id) })
        {
            Serve(options);
            game.Boot();
            Assert.Equal(expected, Player.GetUID());
        }
        // A single .old file after these changes shows that the two identities swap places instead
        // of piling up.
        var kept = Assert.Single(Directory.GetFiles(Folders.Persistent, "*.old"));

        Serve(game.Server.Options with { DataFolder = $"{players.DataFolder}/Wrong" });
        // The last round ended on the old profile, so the kept file holds the one made meanwhile.
        // While it is locked the boot must wait for it and not make a third profile; once it is
        // released, that profile comes back.
        using (File.Open(kept, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            boot = game.BeginBoot();
            game.Until(static () => Link.GetErrorType() == ServerDataManager.ServerErrorType.ForceNewProfile);
            Time.RealClock = static () => 0; // frames go on while work in the background does
            game.Step(10);
            Time.RealClock = null;
        }
        game.Await(boot);
        Assert.Equal(meanwhile, Player.GetUID());

        void Serve(ServerOptions options)
        {
            game.Server.Stop();
            game.Server.Options = options;
        }
    }

    /// <summary>
    /// In the second row the player first agrees to switch, then closes the repeated question and
    /// the one after it, and so keeps his own profile. In the last row his profile already belongs
    /// to Anna, so one closed alert is enough and Bert's profile comes.
    /// </summary>
    [Theory]
    [InlineData("", "BTN1 BTN1", true, 6)] // this profile's account, the answers, whether Bert's profile comes, the link
    [InlineData("", "BTN1 close close", false, 5)]
    [InlineData("", "close close", false, 5)]
    [InlineData(Anna, "close", true, 6)]
    public async Task The_player_settles_which_of_two_profiles_goes_on(
        string linked,
        string answers,
        bool switches,
        int link
    )
    {
        var elsewhere = new RawClient(() => game.Server.Address);
        await elsewhere.CreateProfile(Bert);
        game.Await(BootAs(linked));
        var own = Player.GetUID();

        var boot = BootAs(Bert);
        foreach (var (index, answer) in answers.Split(' ').Index())
        {
            if (answer == "close")
                game.AwaitAlert().Dismiss();
            else
                game.AwaitAlert()
                    .Press(TextManager.Msg($"TX_SRVERR_{answer}_LoginProfileError5{(index > 0 ? "Again" : "")}_GPG"));
        }

        Assert.False(game.Await(boot).ResponseError);
        Assert.Equal(
            (switches ? elsewhere.ProfileId : own.ID, link, switches),
            (Player.GetUID().ID, Player.ProfilePermutation, Player.ProfileChangedDuringLogin)
        );
    }

    [Fact]
    public async Task A_login_elsewhere_fails_the_next_request_and_the_player_is_told_once()
    {
        game.Await(BootAs(Anna));
        await new RawClient(() => game.Server.Address).CreateProfile(Anna);

        var handle = game.Await(Player.RequestGetCards());

        Assert.Equal(ServerDataManager.ServerErrorType.MultipleActiveLogIns, handle.ErrorType);
        Assert.True(handle.AckResponse());
        Assert.EndsWith(" [5]", SystemAlert.Open!.Text);
        // The player has been told already, so raising the same handle again reports nothing.
        Assert.False(ErrorManager.Instance.RaiseRequestError(handle));
        Assert.False(ProfileManager.ProfileValid());
    }

    /// <summary>
    /// Plain http is accepted for the loopback address, and elsewhere if allowHttp is set. An
    /// address without a scheme or with file: is refused even then.
    /// </summary>
    [Theory]
    [InlineData("https://example.org/vaskel", false, true)]
    [InlineData("http://127.0.0.1:5080", false, true)]
    [InlineData("http://example.org", false, false)]
    [InlineData("http://example.org", true, true)]
    [InlineData("example.org", true, false)]
    [InlineData("file:///etc", true, false)]
    public void Another_server_has_to_be_safe_to_talk_to_and_gets_an_identity_of_its_own(
        string address,
        bool allowHttp,
        bool accepted
    )
    {
        if (!accepted)
        {
            Assert.Throws<ArgumentException>(() => ServerSettings.Remote([address], allowHttp));
            return;
        }
        var tag = ServerSettings.Remote([address], allowHttp).IdentityTag;

        // A trailing slash or a further address must not change the tag, or the player would lose
        // touch with his identity. A different path does change it, as the first case shows.
        Assert.Equal(
            tag,
            ServerSettings.Remote([address + "/", "https://elsewhere.example.org"], allowHttp).IdentityTag
        );
        Assert.NotEqual(tag, ServerSettings.Remote(["https://example.org"], allowHttp).IdentityTag);
    }

    /// <summary>
    /// Returns while the boot is still under way, because some callers have alerts to answer before
    /// it can finish.
    /// </summary>
    RequestHandle BootAs(string account)
    {
        var boot = game.BeginBoot();
        new LocalGamesService().SignInAs(account);
        new SceneObject("Accounts").Add<UlvarEngineSocialHelper>();
        return boot;
    }
}
