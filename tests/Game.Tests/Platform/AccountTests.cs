/*
 * Plays sign-in, sign-out, change of account, achievements and score posting against local
 * services, and checks which profile the player ends up with and what reaches the log and the
 * reports. Most tests start a WholeGame, press buttons by their text or text key, and wait until a
 * state holds before they read it. StartAnewBesideAccount prepares the central conflict, an
 * account that has one profile while the player has another, with the help of SignIn and
 * RestartIntoMenu. The achievements test needs no menus and builds just an engine with the helper
 * on a scene object.
 */
using static ProfileManager.ProfilePermutationEnum;

namespace Vaskel.Tests.Platform;

public class AccountTests
{
    /// <summary>
    /// Read from Instance at each use, so no test holds on to an object across game.Restart().
    /// </summary>
    static UlvarEngineSocialHelper Accounts => UlvarEngineSocialHelper.Instance!;

    static ProfileManager Player => ProfileManager.Instance;

    [Fact]
    public void Signing_in_links_the_profile_and_the_account_brings_it_back_after_two_confirmations()
    {
        using var game = WholeGame.InMainMenu();
        var (first, account) = StartAnewBesideAccount(game);
        SignIn(game);
        // The account's profile is taken with the first button of two dialogs in turn, Error5 and
        // then Error5Again.
        foreach (var dialog in (string[])["5", "5Again"])
            game.Press(TextManager.Msg($"TX_SRVERR_BTN1_LoginProfileError{dialog}_GPG"));
        // StartAnewBesideAccount has asserted that the current UID differs from first, so this
        // can't hold before the profile has really changed.
        game.WaitUntil(() => Player.GetUID() == first && MenuController.InStableMode);

        Assert.DoesNotContain(game.Lines, line => line.Contains(account));
    }

    [Fact]
    public void Whoever_keeps_his_profile_beside_the_accounts_own_is_asked_again_only_when_he_signs_in()
    {
        using var game = WholeGame.InMainMenu();
        StartAnewBesideAccount(game);
        var kept = Player.GetUID();
        // The sign-out at the end of the first round brings the same conflict back, so the second
        // round shows that the earlier choice doesn't answer a new sign-in.
        for (var signIn = 0; signIn < 2; signIn++)
        {
            SignIn(game);
            // The second button declines the account's profile, and the first button of the Advise
            // dialog then confirms that.
            game.Press(TextManager.Msg("TX_SRVERR_BTN2_LoginProfileError5_GPG"));
            game.Press(TextManager.Msg("TX_SRVERR_BTN1_LoginProfileError5Advise_GPG"));

            RestartIntoMenu(game);
            // Gives an unwanted dialog time to appear; without it the checks for none could pass
            // too early.
            game.Wait(1);

            Assert.Null(SystemAlert.Open);
            Assert.False(UIRoot.IsModalActive());
            Assert.Equal((kept, true), (Player.GetUID(), Accounts.IsUserAuthenticated()));
            Accounts.SignOut();
        }
    }

    [Fact]
    public void Whoever_changes_to_another_account_gets_that_accounts_own_profile_and_can_change_back()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        SignIn(game);
        // Both ids are read after the link is reported, because they are compared with later
        // states.
        game.WaitUntil(() => Player.GetProfilePermutationEnum() == AuthAccountJustLinkedToThisProf);
        var (first, account) = (Player.GetUID(), Accounts.GetUserID());

        // The first change goes to an account without a profile and meets dialog 4; the way back
        // goes to one that has a profile and meets dialog 7.
        ChangeTo("0123456789abcdef0123456789abcdef", "4");
        Assert.NotEqual(first, Player.GetUID());
        ChangeTo(account, "7");
        Assert.Equal(first, Player.GetUID());

        void ChangeTo(string id, string conflict)
        {
            // Counted before the change, because the menu may still be stable from the boot
            // before; a higher count proves that a new one has taken place.
            var boots = GameFlow.ShellCycleCount();
            game.Tolerate($"ProfileError{conflict}", "device_linked : unknown reason");
            ((LocalGamesService)Accounts.Service).SignInAs(id);
            game.Press(TextManager.Msg($"TX_SRVERR_BTN_LoginProfileError{conflict}_GPG"));
            game.WaitUntil(() => GameFlow.ShellCycleCount() > boots && MenuController.InStableMode, 60);
        }
    }

    [Fact]
    public void An_account_that_has_stayed_signed_in_is_reported_without_giving_it_away()
    {
        const string Account = "0123456789abcdef0123456789abcdef";
        using var game = WholeGame.InFirstMission();
        // A service object of the test's own signs in, so the running game isn't told and has to
        // find the account at its restart.
        new LocalGamesService().SignInAs(Account);

        game.Restart();
        game.WaitForControl();

        var reports = File.ReadAllText(LocalAnalytics.Journal.File);
        // Wants at least one character after the opening quote, so an empty id fails here, while
        // the next check fails if the id is the account itself.
        Assert.Matches("\"gp_games_id\":\"[^\"]", reports);
        Assert.DoesNotContain(Account, reports);
    }

    [Fact]
    public void A_player_who_says_no_is_not_asked_by_the_game_again()
    {
        using var game = WholeGame.InMainMenu();
        game.Tolerate("User Authentication failed");

        UlvarEngineSocialUserMonitor.TryStartSocialLogin();
        game.Answer("Cancel");
        // The refusal has to be dealt with before the restart, or the test would cut off a sign-in
        // that is still going on.
        game.WaitUntil(() => !Accounts.IsSigningIn());
        game.Restart();

        Assert.Equal((false, false), (Accounts.IsUserAuthenticated(), UlvarEngineSocialHelper.AppShouldAutoSignIn));
    }

    [Fact]
    public void Achievements_go_to_the_service_under_its_own_ids_until_they_are_complete()
    {
        using var saves = new FreshSaves();
        using var engine = new Engine();
        new LocalGamesService().SignInAs("anna");
        new SceneObject("Accounts").Add<UlvarEngineSocialHelper>();
        Accounts.googlePlayFeatures = UlvarEngineSocialHelper.GooglePlayFeatures.Achievements;
        // The first entry maps daily to B1 and its third part has no effect; the second has no
        // equals sign and must not spoil the first.
        Accounts.SetAchievementRemaps(["daily=B1=ignored", "broken"]);

        // 3 of 4 is 75 percent, so daily stays incomplete, while 250 percent counts as complete.
        // The increment of 25 below then brings daily to 100 and completes it as B1.
        Accounts.ReportAchievementProgress("daily", 3, 4, null);
        Accounts.ReportAchievementProgress("broken", 250, null);
        Assert.Equal(
            (false, true),
            (Accounts.IsAchievementComplete("daily"), Accounts.IsAchievementComplete("broken"))
        );
        Accounts.IncrementAchievement("daily", 25, null);

        Assert.Equal(new Achievement("B1", true), Accounts.GetInternalAchievement("B1"));
    }

    [Fact]
    public void A_score_is_posted_only_with_the_players_leave_and_a_refusal_holds_for_the_run()
    {
        using var game = WholeGame.InMainMenu();
        UlvarFacebookManager.Login(null);
        game.Answer("OK");
        UlvarFacebookManager.PostScore(7, null);
        game.Answer("Cancel");
        UlvarFacebookManager.PostScore(8, null);
        // The refusal of 7 also answers for 8, so no question is open. After the restart the
        // player is asked anew, and 9 ends up as the single score.
        Assert.Null(SystemAlert.Open);

        game.Restart();
        UlvarFacebookManager.PostScore(9, null);
        game.Answer("OK");
        UlvarFacebookManager.GetScores(10, null);

        Assert.Equal(9, Assert.Single(UlvarFacebookManager.Scores).score);
        Assert.Equal("Local player", UlvarFacebookManager.Name());
    }

    [Fact]
    public void No_account_is_said_to_keep_what_lies_in_the_players_own_folder()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        SignIn(game);
        game.WaitUntil(() => Player.GetProfilePermutationEnum() == AuthAccountJustLinkedToThisProf);

        // SignIn opens the same dialog; here the player is already linked, and it has to name the
        // absolute path of his folder.
        ProfileLinkedStatusHelper.ShowLinkedStatusDialog();

        game.WaitForText("only on this machine");
        game.WaitForText(Path.GetFullPath(Folders.Persistent));
    }

    /// <summary>Leaves an account with a profile of its own, and the player in the main menu with a new one.</summary>
    static (MetaID Profile, string Account) StartAnewBesideAccount(WholeGame game)
    {
        // The order matters: the profile is linked to the account first, then the player signs
        // out, and with the UID file deleted the restart gives him a new profile. The conflict
        // itself arises at the caller's next SignIn, which is why ProfileError5 is tolerated from
        // here on.
        SignIn(game);
        game.WaitUntil(() => Player.GetProfilePermutationEnum() == AuthAccountJustLinkedToThisProf);
        var (first, account) = (Player.GetUID(), Accounts.GetUserID());
        Accounts.SignOut();
        Assert.True(ServerDataManager.DeleteUIDFile());
        RestartIntoMenu(game);
        Assert.NotEqual(first, Player.GetUID());
        game.Tolerate("ProfileError5");
        return (first, account);
    }

    /// <summary>For a player who is still in his first mission.</summary>
    static void RestartIntoMenu(WholeGame game)
    {
        // Escape is pressed after the player has control, and the method returns once the main
        // menu is up, so a caller can open a dialog at once.
        game.Restart();
        game.WaitForControl();
        game.Press(Key.Escape);
        game.Press("Quit");
        game.WaitFor(MenuController.MenuModes.mainMenu);
    }

    /// <summary>
    /// Answers two questions whose buttons have the same text and returns without waiting for the
    /// outcome, so callers wait for the state they expect, be it a link or a conflict.
    /// </summary>
    static void SignIn(WholeGame game)
    {
        ProfileLinkedStatusHelper.ShowLinkedStatusDialog();
        game.Press("Sign in");
        game.Answer("Sign in");
    }
}
