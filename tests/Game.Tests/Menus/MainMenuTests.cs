/*
 * Walks through the main menu and what opens from it: the tiles, the armoury, and the strip with
 * options and cartel. InMainMenu starts a game there, with lessons unless guided is false. Things
 * are mostly pressed by the words they show, and results are read from the screen, the scene or
 * the managers. Screens change over time, so a WaitFor or a short wait comes before the next
 * press.
 */
using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Menus;

public class MainMenuTests
{
    [Fact]
    public void Tiles_lead_to_their_screens_and_stand_whole_on_every_visit()
    {
        using var game = InMainMenu(guided: false);

        // The checks at the head of the second round judge the return from the first: the tile is
        // back at full size and just one figure stands in the scene.
        foreach (
            var (tile, screen) in new[] { ("Campaign", MenuModes.missionSelect), ("Arena", MenuModes.arenaMission) }
        )
        {
            game.Wait(1);
            Assert.Equal(Vector2.One, MenuMode_MainMenu.GetCampaignElement()!.Scale);
            Assert.Single(Find.AllActive<AIBrain>());
            game.Press(tile);
            game.WaitFor(screen);
            game.Wait(1);
            game.Press(Key.Escape);
            game.WaitFor(MenuModes.mainMenu);
        }
    }

    [Fact]
    public void The_armoury_is_a_click_away_once_no_lesson_has_other_plans()
    {
        using var game = InMainMenu();
        Assert.False(Shows("Armoury"));
        // Ending the lesson isn't enough, since another could follow, so lessons are switched off
        // too.
        TutorialManager.Instance.ConsumeAndClear(TutorialManager.Instance.GetActiveTutorialID()!);
        TutorialManager.Instance.enableTutorial = false;
        game.Press("Campaign");
        game.WaitForGlobe();
        game.Press(Key.Escape);
        game.WaitFor(MenuModes.mainMenu);

        game.Grant("gearVest02_1_1");
        game.Press("Armoury");
        game.WaitFor(MenuModes.armory);
        game.PutOn("gearVest02");
        game.Wait(1);
        game.LeaveArmoury();
        game.WaitFor(MenuModes.mainMenu);
        // Looks through the whole scene, because the figure here is the menu's and not the
        // armoury's.
        Assert.Contains(Find.AllActive<SkinnedRenderer>(), static part => part.Name.Contains("Vest 2"));
    }

    [Theory]
    [InlineData("Campaign", MenuModes.missionSelect)]
    [InlineData("Arena", MenuModes.arenaMission)]
    public void The_figure_wears_what_was_put_on_for_missions_whatever_screen_it_comes_from(
        string tile,
        MenuModes screen
    )
    {
        // The armoury is entered from the campaign's screen, so the menu has to dress its figure
        // anew on the way back. The second trip then shows that the clothes outlast a visit to
        // either screen.
        using var game = InMainMenu(guided: false);
        game.Grant("gearFace02_1_1");
        game.Press("Campaign");
        game.WaitForGlobe();
        game.OpenArmoury();
        game.PutOn("gearFace02");
        game.Wait(1);
        game.LeaveArmoury();
        game.WaitForGlobe();
        game.Press(Key.Escape);
        game.WaitFor(MenuModes.mainMenu);
        Assert.Contains(Find.AllActive<SkinnedRenderer>(), static part => part.Name.Contains("Face 2"));

        game.Press(tile);
        game.WaitFor(screen);
        game.Wait(1);
        game.Press(Key.Escape);
        game.WaitFor(MenuModes.mainMenu);
        Assert.Contains(Find.AllActive<SkinnedRenderer>(), static part => part.Name.Contains("Face 2"));
    }

    [Fact]
    public void Above_the_last_level_the_strip_tells_the_experience_alone()
    {
        using var game = InMainMenu(guided: false);
        game.Grant("commodityXP:10000000");
        // So much experience may bring up dialogs, which would cover the strip.
        game.PutAwayDialogs();
        game.Wait(1);

        HeroManager.GetHeroXPProgress(out _, out long progress, out var required, out _);
        // A required amount of 0 says that no level follows, so there is nothing to measure
        // progress against and the bare number is shown.
        Assert.Equal(0, required);
        Assert.Contains(MenuMode_Helpers.FormatNumberToMinimal(progress), Texts());
    }

    [Fact]
    public void The_supply_tile_opens_its_chest_and_counts_down_to_the_next()
    {
        using var game = InMainMenu(guided: false);
        game.Wait(1);
        // Pressed only if no drop is under way, for the same tile opens the chest once it has
        // landed.
        if (!LootDropManager.Instance.GetIsActive())
            game.Press("Supplies");
        game.WaitForText("Landed");

        game.Press("Supplies");
        game.TakeRewards();
        game.WaitForText("Next drop in");
        // Moves the clock by exactly what is left, so the next drop is due without the wait.
        game.MoveClock(LootDropManager.Instance.GetTimeUntilNextDrop());

        game.WaitForText("Landed");
    }

    [Fact]
    public void The_duels_tile_shows_who_leads_also_without_a_name_and_lets_him_tell_his_cartel()
    {
        using var game = InMainMenu(guided: false);
        game.GrantTogether("commodityTrophy:60", "commodityWinPvP:1", "commodityCash:1000");
        // Awaited, because the message at the end needs a cartel to arrive in.
        game.Await(
            ProfileManager.Instance.RequestCreateCartel3(
                "Herons",
                "One shot",
                0,
                MetaCartel.Accessibility.InviteOnly,
                0,
                0
            )
        );

        game.WaitForText("Top player");
        Assert.True(Shows("Nameless"));

        game.Wait(0.5f);
        // Several tiles may be of this type. Single demands that exactly one of them shows its
        // button.
        var tell = Find.AllActive<XUIPanelTypeE>()
            .Select(static tile => tile.buttonScoreBrag!)
            .Single(static button => button.GetUI()!.GetIsVisibleInHierarchy());
        game.ClickOn(tell.GetUI()!);
        // The button goes dead once used, which tells that the click was taken before the cartel
        // is opened.
        game.WaitUntil(() => !tell.IsEnabled());
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Cartel");
        game.WaitForText("I lead the board of duellists.");
    }

    [Fact]
    public void Options_are_kept_offer_a_mouse_no_pinching_and_open_where_they_were_left()
    {
        using var game = InMainMenu();
        game.Press("Options");
        // The second click lands where the first did and must not shut the strip again.
        game.ClickAt(Input.Pointer); // a double click
        game.Wait(0.5f);
        Assert.True(MenuOverlay_RightStrip.IsOpen());
        Assert.False(Shows("Pinch"));
        game.ClickOn(Find.AllActive<OptionsHelpers.PageSettings>()[0].optionMusic!.buttonToggle!.GetUI()!);
        game.Press("Help", "What is stored about you");
        // The page that the game handed to the browser is fetched here, and its text can be read
        // only when the request is done.
        using var page = WebRequest.Get(Browser.LastOpened!).Send();
        game.WaitUntil(() => page.Done);
        Assert.Contains("stand-ins", page.Text);
        Assert.False(Shows("Forum"));

        game.Press(Key.Escape);
        game.Wait(1);
        Assert.False(MenuOverlay_RightStrip.IsOpen() || UIRoot.IsModalActive());
        // Copy is pressed without going to Help first, so this works only if the strip opens on
        // the page where it was left.
        game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
        game.Press("Copy");
        Assert.Contains(ProfileManager.Instance.AdminID()!, Clipboard.Read());

        game.Restart();
        Assert.False(SettingsManager.Instance.EnableMusic);
    }

    [Fact]
    public void A_reminder_that_is_switched_off_is_stored_in_the_profile()
    {
        using var game = InMainMenu();
        game.Press("Options", "Reminders");
        game.WaitForText("my energy is full");
        game.Wait(0.5f);

        game.ClickOn(
            Find.AllActive<ModalDialog_Notifications>()[0]
                .SceneObject.GetBelow<XUIOptionPanelToggle>()!
                .buttonToggle!.GetUI()!
        );
        game.Press("Save");
        game.WaitUntil(() => !UIRoot.IsModalActive());

        // The profile holds the reminders as one number of flags. The mask leaves the alerts
        // alone, of which only the energy one may remain, and the permission is checked apart from
        // them.
        var flags = (PushNotifType)ProfileManager.Instance.GetProfile().PushNotifs;
        Assert.Equal(PushNotifType.EnergyAlerts, flags & PushNotifType.AlertsMask);
        Assert.True(flags.HasFlag(PushNotifType.GamePermission));
    }

    [Fact]
    public void The_social_network_pays_its_reward_only_for_the_first_connection()
    {
        using var game = InMainMenu(guided: false);
        var gold = new List<long> { ProfileManager.Instance.Hard };
        game.Press("Options", "Social");

        // Each round connects and then disconnects, so the second starts as the first did. The
        // gold is noted after disconnecting, which shows that the reward isn't taken back either.
        for (var i = 0; i < 2; i++)
        {
            game.Press("Social network: not connected");
            game.Answer("OK");
            game.Press("Social network: connected");
            gold.Add(ProfileManager.Instance.Hard);
        }

        Assert.True(gold[1] > gold[0]);
        Assert.Equal(gold[1], gold[2]);
    }

    [Fact]
    public void Another_language_is_asked_about_on_leaving_the_page_and_the_window_works_after_the_restart()
    {
        using var game = InMainMenu();
        MetaConstsManager.metaConsts.languageSortedAvailableList = ["Second"]; // his own is no longer offered
        // It keeps the language code en, so the English words pressed after the change can still
        // be found.
        LanguageManager.Instance.LanguageDic["Second"] = new()
        {
            languageType = "Second",
            languageCode = "en",
            cultureCode = "en-GB",
            isSupported = true,
        };
        game.Press("Options");

        // Going from Settings to Help with another language chosen raises the question. The first
        // round declines, and the second must be asked afresh and accepts.
        foreach (var answer in (string[])["Keep this one", "Change"])
        {
            game.Press("Settings");
            game.Wait(0.5f);
            game.ClickOn(Find.AllActive<OptionsHelpers.PageSettings>()[0].optionLanguage!.buttonNext!.GetUI()!);
            game.Press("Help");
            game.Wait(0.5f);
            game.Press(answer);
            game.Wait(0.5f);
        }
        // The change takes the game out of the main menu. Without this wait, the old menu could be
        // mistaken for the new one.
        game.WaitUntil(() => CurrentScreen != MenuModes.mainMenu);
        game.QuitToMainMenu();
        game.Press("Options", "Help");

        game.WaitForText("Your player id");
    }
}
