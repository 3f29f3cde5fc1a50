/*
 * Changes menu screens in a running game by buttons, keys and direct calls, and checks where each
 * way leads, what is left on the mode stack and which groups of scenes stay loaded. Go asks the
 * controller for a screen and returns when it is reached, so the steps after it start from a known
 * place. The other tests disturb the menus with a forced restart at six different moments, a
 * transition without its timeline range and a server wait that holds back input.
 */
using static MenuController.MenuModes;
using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Menus;

public class ScreenChangeTests
{
    static IEnumerable<MenuModes> Stack => MenuController.GetModeStack().Select(entry => entry.mode);

    [Fact]
    public void Every_screen_is_reached_and_left_by_mouse_and_by_escape_and_the_main_menu_asks_to_quit()
    {
        using var game = InMainMenu(guided: false);

        foreach (var screen in (MenuModes[])[missionSelect, armory, cartel, leaderboard, pvp1v1Lobby, arenaMission])
        {
            // Each screen is opened twice, once for the button and once for the key, and both have
            // to end in the main menu.
            foreach (var goBack in (Action[])[() => game.Press("Back"), () => game.Press(Key.Escape)])
            {
                Go(game, screen);
                if (screen == missionSelect)
                    game.WaitForGlobe(); // it takes no keys while it turns
                goBack();
                game.WaitFor(mainMenu);
            }
        }
        game.Press(Key.Escape);
        // Declining must not ask the engine to quit, and the question has to come up again at the
        // next Escape.
        game.Press("Stay");
        game.Wait(0.5f);
        Assert.False(Engine.Current.QuitRequested);
        game.Press(Key.Escape);
        game.WaitForText("Leave the game");
        game.Wait(0.5f);
        // Clicks the dialog's confirming button by its element, so the check does not depend on
        // its caption.
        game.ClickOn(Find.Active<ModalDialog_GenericConfirmation>()!.buttonPositiveActionParent!);
        game.WaitUntil(() => Engine.Current.QuitRequested, seconds: 1);
    }

    [Fact]
    public void Going_back_forgets_a_round_trip_and_a_mission_unloads_the_screens_that_it_has_no_use_for()
    {
        using var game = InMainMenu();
        foreach (var screen in (MenuModes[])[cartel, pvp1v1Lobby, cartel, leaderboard])
            Go(game, screen);

        MenuController.TransitionToPreviousMode();
        game.WaitFor(cartel);
        // The second visit to the cartel drops the lobby and the first visit from the stack. After
        // the leaderboard is left, a single entry remains.
        Assert.Equal([cartel], Stack);

        Go(game, missionSelect);
        Assert.Equal(["Main", "Game", "Mission", "PVP"], MenuControllerScenes.Instance!.LoadedGroups());
        game.StartMission(CampaignMission.Named("SHP/sr1"));
        game.WaitForControl();
        Assert.Equal(["Main", "Game"], MenuControllerScenes.Instance!.LoadedGroups());
        // The screen's logic goes with its scenes, so the controller has none to give.
        Assert.Null(MenuController.Instance!.RawLogicMode(missionSelect));
    }

    [Theory]
    [InlineData("on a screen")]
    [InlineData("on its way out")]
    [InlineData("while scenes load")]
    [InlineData("while a mission loads")]
    [InlineData("in a mission")]
    [InlineData("under a dialog and a routine that never ends")]
    public void A_forced_restart_leads_to_a_working_game(string when)
    {
        using var game = InMainMenu();
        // "on a screen" has no case of its own: the restart then comes from the main menu at rest.
        switch (when)
        {
            case "on its way out":
                // There is no wait for the new screen, so the restart falls into the transition.
                MenuController.TransitionToMode(cartel);
                break;
            case "while scenes load":
                MenuController.TransitionToMode(missionSelect);
                game.WaitUntil(WaitUIManager.Instance.GetIsWaiting);
                break;
            // Both cases go the same way up to the loading session, and only "in a mission" waits
            // for the start and plays on.
            case "while a mission loads" or "in a mission":
                Go(game, missionSelect);
                game.WaitForGlobe();
                game.Press("Take the job");
                game.WaitUntil(() => GameSessionController.Instance.LoadingSession != null);
                if (when == "in a mission")
                    game.PressStart();
                break;
            case "under a dialog and a routine that never ends":
                game.Tolerate("keep the menus from closing");
                MenuOverlay_TopStrip.ShowExitDialog();
                // The sequence yields null for ever, so this routine cannot end by itself.
                MenuController.Instance!.StartCoroutine(
                    Enumerable.InfiniteSequence(0, 0).Select(_ => (object?)null).GetEnumerator()
                );
                break;
        }
        var before = MenuController.Instance;

        MenuController.ForceRestart();

        // The old controller has to be gone first. Otherwise the waits below could be met by the
        // game from before the restart.
        game.WaitUntil(() => !before.Alive());
        game.WaitForControl(); // the tutorial's mission is still to be won
        game.Press(Key.Escape);
        game.Press("Quit");
        game.WaitFor(mainMenu);
        game.Press("Missions");
        game.WaitFor(missionSelect);
    }

    [Fact]
    public void A_transition_that_no_timeline_can_play_ends_by_itself()
    {
        using var game = InMainMenu();
        game.Tolerate("has a range TransitionOut");
        var cover = MenuController.Instance!.GetGenericTransitionTimeline()!;
        // Gives the range another identifier, so a search for "TransitionOut" finds nothing.
        // Single throws unless there is just one such range to begin with.
        cover
            .SceneObject.GetAllBelow<Ulvar.TimelineRange>(true)
            .Single(range => range.identifier == "TransitionOut")
            .AssignUniqueIdentifier();

        // Reaching the screen is the whole check, as Go waits for it.
        Go(game, cartel);
    }

    [Fact]
    public void The_top_strip_counts_up_what_is_gained_and_a_wait_blocks_clicks_before_it_shows_its_spinner()
    {
        using var game = InMainMenu();
        var cash = MenuOverlay_TopStrip.GetInstance()!.commodityCashUI!.uiTextBlockValue!;
        var before = ProfileManager.Instance.Cash;

        game.Grant("commodityCash:1000");
        game.Wait(0.5f);
        // The strip takes about a second to count up, so after half of it some 500 of the 1000 are
        // shown. The commas have to go before the text can be parsed.
        Assert.InRange(long.Parse(cash.Text.Replace(",", "")), before + 400, before + 600);
        game.Wait(0.6f);
        Assert.Equal(MenuMode_Helpers.FormatNumber(before + 1000), cash.Text);

        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        // The click and the Escape fall into the time before the spinner shows. Further down, the
        // unchanged screen and the absent quit question prove that neither got through.
        game.ClickAt(WholeGame.MiddleOf(MenuMode_MainMenu.GetCampaignElement()!));
        game.Press(Key.Escape);
        Assert.False(WaitUIManager.Instance.SpinnerUIIsShowing());
        game.Wait(2.1f);
        Assert.True(WaitUIManager.Instance.SpinnerUIIsShowing());
        Assert.Equal((mainMenu, false), (CurrentScreen, Shows("Leave the game")));
        UIHelper.DismissServerWaitDialog();
        // Once the wait is dismissed, clicks have to work again.
        game.Press("Missions");
        game.WaitFor(missionSelect);
    }

    static void Go(WholeGame game, MenuModes screen)
    {
        MenuController.TransitionToMode(screen);
        game.WaitFor(screen);
    }
}
