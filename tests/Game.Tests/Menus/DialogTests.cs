/*
 * Drives the running program through WholeGame and checks how modal dialogs take input and what
 * stays behind once they close. A typical test starts a game, shows a dialog directly or through
 * play, lets the fader settle, then presses a key or clicks and counts the dialogs still active.
 * Time matters: input sent before a dialog has settled is expected to be ignored, and the same
 * input afterwards to be obeyed. Several tests finish in AssertNothingIsLeft, which needs the main
 * menu on screen and opens a dialog of its own, so it has to come last.
 */
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Menus;

public class DialogTests
{
    /// <summary>
    /// Waited out both after opening, so that the dialog accepts an answer, and after closing, so
    /// that a count of dialogs no longer includes the one that is fading.
    /// </summary>
    const float SecondsToSettle = 0.8f; // a fader takes half a second

    /// <summary>
    /// Four pixels from the left edge and half way down a picture 640 high, so a click here falls
    /// outside the dialog in the middle and counts as declining it.
    /// </summary>
    static readonly Vector2 beside = new(4, 320);

    /// <summary>
    /// Searched afresh at each read, so a callback that reads it records how many dialogs are
    /// active at that very moment.
    /// </summary>
    static int OpenDialogs => Find.AllActive<ModalDialogPrefabBase>().Count;

    [Fact]
    public void Two_dialogs_of_one_frame_close_from_the_top_and_leave_nothing_behind()
    {
        using var game = InMainMenu();
        var closed = new List<string>();
        // Nothing waits between the two calls, so both dialogs open in one frame with "upper" over
        // "lower". Each callback notes the count as it runs: "upper 1" means that the upper dialog
        // was already inactive and only the lower one remained.
        foreach (var name in (string[])["lower", "upper"])
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                name,
                "",
                "Yes",
                () => closed.Add($"{name} {OpenDialogs}")
            );

        // One Escape for each dialog, with the fader settled first. If a single press closed both,
        // or the lower one went first, the list would differ in its order or its counts.
        for (var i = 0; i < 2; i++)
        {
            game.Wait(SecondsToSettle);
            game.Press(Key.Escape);
        }
        game.Wait(SecondsToSettle);

        Assert.Equal(["upper 1", "lower 0"], closed);
        AssertNothingIsLeft(game);
    }

    [Fact]
    public void A_dialog_keeps_escape_when_a_screen_begins_behind_it()
    {
        using var game = InFirstMission();
        // The exit dialog is opened after the time has run out but before the results arrive, so
        // missionComplete begins while the dialog already lies on top.
        Mission.OnMissionTimeout();
        game.WaitForText("Time ran out");
        MenuOverlay_TopStrip.ShowExitDialog();
        game.WaitFor(MenuController.MenuModes.missionComplete);

        game.Press(Key.Escape);
        game.Wait(1);

        // Both halves are needed: the dialog's text must be gone, and the screen behind must still
        // be the results, which shows that the one Escape was not passed on to them.
        Assert.Equal((MenuController.MenuModes.missionComplete, false), (CurrentScreen, Shows("Leave the game")));
    }

    [Fact]
    public void Only_its_own_button_runs_a_purchase()
    {
        using var game = InMainMenu();
        // The first two answers decline, by key and by a click outside. The third presses the
        // button labelled with the price, which is the 3 of "commodityHard:3". Hence the expected
        // order of not, not, bought.
        Action[] answers = [() => game.Press(Key.Escape), () => game.ClickAt(beside), () => game.Press("3")];
        var chosen = new List<string>();

        foreach (var answer in answers)
        {
            ModalDialog_GenericConfirmation.ShowPurchase(
                "Buy",
                "",
                "commodityHard:3",
                () => chosen.Add("bought"),
                "No",
                () => chosen.Add("not")
            );
            // Well under SecondsToSettle, so the click arrives while the dialog is still opening.
            // It must have no effect, and the count of 1 below proves that before the real answer
            // is given.
            game.Wait(0.2f);
            game.ClickAt(beside); // the second half of a double click
            game.Wait(SecondsToSettle);
            Assert.Equal(1, OpenDialogs);
            answer();
            game.Wait(SecondsToSettle);
        }

        Assert.Equal(["not", "not", "bought"], chosen);
    }

    [Fact]
    public void A_dialog_that_is_removed_by_force_gives_everything_back()
    {
        using var game = InMainMenu();

        // Removal is tried at both ends: with 0 the dialog goes before its fader has run, with 0.8
        // after it has settled. Each way must release the fader, the cameras and the input.
        foreach (var seconds in (float[])[0, SecondsToSettle])
        {
            const WeaponManager.WeaponStatID damage = WeaponManager.WeaponStatID.Damage;
            ModalDialog_WeaponCriteria.Show(
                ModalDialog_WeaponCriteria.Mode.Campaign,
                true,
                "rifle",
                damage,
                90,
                null,
                null,
                null
            );
            game.Wait(seconds);
            ModalDialog_WeaponCriteria.ForceRemove();
            game.Wait(SecondsToSettle);
        }

        AssertNothingIsLeft(game);
    }

    [Fact]
    public void A_dialog_that_cannot_be_filled_gives_everything_back()
    {
        using var game = InMainMenu();
        game.Tolerate("InvalidCastException", "Unable to cast");

        // The payload belongs to the tutorial dialog but the prefab to the generic confirmation,
        // so filling it raises the cast error tolerated above, at a point where the dialog has
        // already begun to open.
        ModalDialogPrefabBase.Show(
            new ModalDialog_Tutorial.Payload(),
            MenuController.uiPrefabs!.prefabDialogGenericConfirmation,
            ModalDialogPrefabBase.FaderType.Dark
        );
        game.Wait(SecondsToSettle);

        AssertNothingIsLeft(game);
    }

    [Fact]
    public void A_players_figure_that_was_shown_when_the_game_began_anew_can_be_shown_again()
    {
        using var game = InMainMenu();
        ShowFigure();
        game.BeginAnew();
        game.QuitToMainMenu();

        // The wait inside ShowFigure is the check here: the second showing must again end with a
        // figure that has a brain and with no waiting sign left.
        ShowFigure();

        void ShowFigure()
        {
            ModalDialog_PlayerProfile.Show(0, "weaponRifleR1", useOwnLighting: true, closedAction: null);
            game.WaitUntil(static () =>
                Find.Active<ModalDialog_PlayerProfile>()?.spawnViewer?.Brain() != null
                && !WaitUIManager.Instance.GetIsWaiting()
            );
        }
    }

    [Fact]
    public void Options_change_in_a_paused_mission_and_outlast_the_program()
    {
        using var game = InFirstMission();
        game.Press(Key.Escape);
        game.Press("Options");
        game.Wait(SecondsToSettle);
        var options = Find.Active<ModalDialog_InGameOptions>()!;
        var track = UIHelper.GetRegionRect(options.sliderTouchSensitivity!.uiGridLayoutPuck!);
        // The track's rectangle measures its height from the opposite edge to the pointer, so the
        // middle of the track is mirrored before it can serve as a pointer position.
        var y = Screen.Height - (track.YMin + track.YMax) / 2;

        game.ClickOn(options.buttonToggleMusic!.GetUI()!);
        game.Hands.MovePointer(new Vector2(track.X + track.Width / 2, y));
        game.Hands.PressButton();
        game.Wait(0.1f);
        game.Hands.MovePointer(new Vector2(track.X + track.Width * 0.8f, y + 100)); // off the track
        game.Wait(0.1f);
        game.Hands.ReleaseButton();
        game.Wait(0.1f);
        // The button is already up, so this move to the low end of the track must not change the
        // value. If the slider still followed, the sensitivity would end near 0 instead of 0.8.
        game.Hands.MovePointer(new Vector2(track.X, y));
        game.Wait(0.1f);
        // The restart comes before the checks so that they read what was stored, not what was
        // still in memory. Sound effects stay on, which shows that the toggle touched the music
        // alone.
        game.Restart();

        Assert.Equal((false, true), (SettingsManager.Instance.EnableMusic, SettingsManager.Instance.EnableSFX));
        Assert.Equal(0.8f, SettingsManager.Instance.TouchSensitivity, 0.05f);
    }

    [Fact]
    public void A_new_level_is_announced_pays_its_chest_and_fills_the_bar_through()
    {
        using var game = InMainMenu();
        var bar = MenuOverlay_TopStrip.GetInstance()!.GetXPUI()!;

        // 211 less the 130 for level two leaves 81 towards the 163 for level three, and 81 / 163
        // is 0.497, which is the half-filled bar expected at the end.
        game.Grant("commodityXP:211"); // the second level costs 130 and the third 163
        game.WaitUntil(() => Find.Active<ModalDialog_LevelUp>() != null);
        game.Wait(0.5f);
        game.Press(Key.Escape); // meant for what came before
        game.Wait(1);
        game.ClickAt(beside); // would decline the advert
        game.Wait(SecondsToSettle);
        Assert.Equal(1, OpenDialogs);
        game.Press(Key.Escape);
        game.TakeRewards();
        // The bar is read only after the reward has been taken and its filling has had time to run
        // through to the end.
        game.Wait(3);

        Assert.Equal("Level 2", bar.uiTextBlockLevel!.Text);
        Assert.Equal(0.5f, bar.GetProgressFill(), 0.01f);
        Assert.Equal("heroHero_1_2", HeroManager.GetHeroCard()!.FID);
        AssertNothingIsLeft(game);
    }

    [Fact]
    public void No_offer_that_nobody_has_asked_for_comes_over_the_announcement_of_a_new_level()
    {
        using var game = InMainMenu(guided: false);
        var offer = new OfferController.ItemData(CardEventManager.Instance.ScheduledEventItems()[0]);

        game.Grant("commodityXP:130");
        game.WaitUntil(() => Find.Active<ModalDialog_LevelUp>() != null);
        // The offer is presented while the level announcement is open. A count of 1 two seconds
        // later means that it did not open over the announcement.
        DynamicOfferManager.Instance.PresentPopupOffer(offer, onClose: null);
        game.Wait(2);

        Assert.Equal(1, OpenDialogs);
    }

    [Fact]
    public void A_tooltip_at_any_edge_stays_in_the_picture_and_points_at_its_place()
    {
        using var game = InMainMenu();
        (Vector2 At, ModalDialog_ToolTip.Layout Side)[] cases =
        [
            (new(0.03f, 0.5f), ModalDialog_ToolTip.Layout.AboveItem),
            (new(0.97f, 0.5f), ModalDialog_ToolTip.Layout.BelowItem),
            (new(0.5f, 0.04f), ModalDialog_ToolTip.Layout.LeftItem),
            (new(0.5f, 0.96f), ModalDialog_ToolTip.Layout.RightItem),
            (new(0.97f, 0.2f), ModalDialog_ToolTip.Layout.RightItem), // where only the other side has room
            (new(0.5f, 0.04f), ModalDialog_ToolTip.Layout.AboveItem),
        ];

        foreach (var (at, side) in cases)
        {
            ModalDialog_ToolTip.Show(at, ["A line that is fairly long", "and another", "and a third"], null, side);
            game.Wait(SecondsToSettle);
            var tip = Find.Active<ModalDialog_ToolTip>()!;
            var bubble = UIHelper.GetRegionRect(tip.uiCanvasItem!);
            // Single fails unless exactly one of the four tabs is shown, so this also checks that
            // the bubble points in one direction only.
            var tab = UIHelper.GetRegionRect(
                new[]
                {
                    tip.uiElementTabAbove,
                    tip.uiElementTabBelow,
                    tip.uiElementTabLeft,
                    tip.uiElementTabRight,
                }.Single(tab => tab!.IsShown())!
            );
            // The picture is 1136 by 640, and one pixel of overhang is allowed on each side for
            // rounding.
            Assert.True(bubble is { X: > -1, Y: > -1, XMax: < 1137, YMax: < 641 }, $"{side}: {bubble}");
            var middle = new Vector2(tab.XMin + tab.XMax, tab.YMin + tab.YMax) / 2;
            // The tab's middle may lie up to 14 pixels from the place it points at. For (0.97,
            // 0.2) that place is (1101.92, 128).
            Assert.InRange(Vector2.Distance(middle, at * new Vector2(1136, 640)), 0, 14);
            game.Press(Key.Escape);
            game.Wait(SecondsToSettle);
        }
        AssertNothingIsLeft(game);
    }

    [Fact]
    public void The_next_click_closes_a_hint_wherever_it_is()
    {
        using var game = InMainMenu(guided: false);
        // The second click lands on a button of the menu beneath, which must not keep the hint
        // open. Each round shows a hint of its own, because the click before has closed the last.
        foreach (var click in (Action[])[() => game.ClickAt(beside), () => game.Press("Armoury")])
        {
            ModalDialog_ToolTip.Show(new Vector2(0.5f), ["A line"], null, ModalDialog_ToolTip.Layout.AboveItem);
            game.Wait(SecondsToSettle);
            click();
            game.Wait(SecondsToSettle);
            Assert.Equal(0, OpenDialogs);
        }
    }

    /// <summary>
    /// Needs the main menu on screen, with the dialogs already given time to fade. It ends by
    /// opening the exit dialog with Escape: if a closed dialog still held the input, that text
    /// would not appear.
    /// </summary>
    static void AssertNothingIsLeft(WholeGame game)
    {
        Assert.Equal(0, OpenDialogs);
        Assert.False(WaitUIManager.Instance.GetIsWaiting());
        Assert.False(MenuController.Instance!.UIHelper.FaderActive());
        Assert.False(MenuController.ConfirmationUICamera()!.SceneObject.Active);
        MenuOverlay_RightStrip.Disable(); // the one other user of that camera
        Assert.False(MenuController.OverlayUICamera()!.SceneObject.Active);
        game.Press(Key.Escape);
        game.WaitForText("Leave the game");
    }

    [Fact]
    public void The_second_half_of_a_double_click_leaves_open_what_the_first_has_opened()
    {
        using var game = InMainMenu(guided: false);
        game.Press("Your league");
        game.WaitForText("Recruits");
        // A click this soon after the opening must be swallowed. The same click, repeated once the
        // dialog has settled, must close it, so the two counts of 1 and 0 differ by timing alone.
        game.Wait(0.2f);
        game.ClickAt(beside);
        game.Wait(SecondsToSettle);
        Assert.Equal(1, OpenDialogs);

        game.ClickAt(beside);
        game.Wait(SecondsToSettle);
        Assert.Equal(0, OpenDialogs);
    }
}
