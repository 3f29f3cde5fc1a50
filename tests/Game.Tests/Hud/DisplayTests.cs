/*
 * Plays the game through simulated keys, clicks and waits, and checks what the in-game display
 * shows and what it lets the player do. Apart from one test that builds a lone button on a bare
 * engine, a test starts a whole game with Practising or InFirstMission, whose disposal ends it. It
 * then brings about a state, lets game time pass, and reads the result through Hud, Elements or
 * the texts on the screen. The waits are part of the logic: keys, fades and screen changes take
 * effect over frames, so a check right after an action could see the old state.
 */
using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Hud;

public class DisplayTests
{
    const string SlowMotion = "commoditySlowMo",
        ArmourPiercing = "commodityArmorPierce";

    static GameHUDManager Hud => GameHUDManager.Instance;

    /// <summary>
    /// Looked up at each use, so it follows a screen that has been replaced. Single throws unless
    /// exactly one such collection is active, so read it while the in-game screen is up.
    /// </summary>
    static UIElementCollection_InGame Elements => Find.AllActive<MenuMode_ElementCollection_InGame>().Single().elements;

    static string Clip => Elements.uiTextBlock_ClipAmount.Text;

    [Fact]
    public void Every_key_works_but_none_while_the_display_is_hidden()
    {
        using var game = Practising("weaponRifleR4");
        // Leaves the clip one round short. Without that, R would change nothing, and neither the
        // hidden nor the visible half of the test could tell whether the key had worked.
        game.Fire();
        game.WaitUntilReady();
        Hud.ShowHUDElement("THERMAL", true);
        Elements.buttonThermal.Setup(duration: 20);
        // Taken after the rifle is ready again, so that the end of the shot itself doesn't count
        // as a change.
        var (before, stock) = (State(), Stock());

        Hud.ShowHUD(false);
        Hud.ShowPowerUps(true); // as whenever he is handed a weapon
        Hud.ShowThermalTimer(true);
        game.RaiseScope();
        PressEach(Key.R, Key.T, Key.Digit1, Key.Digit2);
        game.Fire();
        // A key that had worked in secret would show by now as a fuller clip, a slower clock or
        // less thermal time.
        game.Wait(1);
        Assert.Equal((before, stock), (State(), Stock()));

        Hud.ShowHUD(true);
        game.WaitUntil(MenuMode_InGame.Current!.IsHUDVisible, seconds: 1); // the letterbox goes first
        PressEach(Key.R, Key.Digit1, Key.Digit2);
        Assert.True(Time.Scale < 1);
        // The reload and the slow motion must both be over before the scope and T are tried, so
        // that neither disturbs the thermal check.
        game.WaitUntil(() => Clip == Elements.uiTextBlock_ClipSize.Text && Time.Scale == 1);
        game.WaitUntilReady();
        game.RaiseScope();
        game.Press(Key.T);
        game.Wait(0.5f);
        // The sight was set up with 20 and half a second has passed with it on, so any drain puts
        // it below 20.
        Assert.True(Hud.GetThermalTime() < 20);
        // Compared with the stock from before the display was hidden, so the two presses that
        // counted are the whole cost.
        Assert.Equal((stock.Slow - 1, stock.Piercing - 1), Stock());

        void PressEach(params Key[] keys)
        {
            foreach (var key in keys)
                game.Press(key);
        }

        // Holds one value for each thing that the keys could alter. It is boxed, but a tuple's
        // Equals still compares by value, so two snapshots can be compared as a whole.
        static object State() => (Clip, Time.Scale, Hud.HUDZoomSlider()!.GetValue(), Hud.GetThermalTime());

        static (long Slow, long Piercing) Stock() =>
            (ProfileManager.Instance.Commodity(SlowMotion), ProfileManager.Instance.Commodity(ArmourPiercing));
    }

    [Fact]
    public void A_click_on_slow_motion_costs_one_and_it_lasts_its_time_in_real_seconds()
    {
        using var game = Practising();
        var stock = ProfileManager.Instance.Commodity(SlowMotion);
        game.Hands.PressKey(Key.Tab);
        game.Wait(0.3f);

        game.ClickOn(Elements.buttonPowerUpList.Single(button => button.GetCommodity() == SlowMotion).GetUIElement());
        game.WaitUntil(MenuMode_InGame.IsSlowMoActive, seconds: 1);
        // The scaled clock is itself slowed by the effect: at a scale of 0.5, ten real seconds
        // would measure as five. Hence the unscaled time.
        var start = Time.UnscaledNow;
        game.WaitUntil(() => !MenuMode_InGame.IsSlowMoActive());

        Assert.Equal(MetaConstsManager.metaConsts.powerUpSlowMoDuration, Time.UnscaledNow - start, 0.5f);
        Assert.Equal(stock - 1, ProfileManager.Instance.Commodity(SlowMotion));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(800, 600)]
    public void The_distance_stands_beside_the_scopes_lens(int width, int height)
    {
        const float lens = 0.98f; // its radius in halves of the picture's height
        using var game = InFirstMission(_ => Screen.SetSize(width, height));
        var distance = Hud.HUDZoomSlider()!.uiZoomOverlayTextBlock!;

        game.RaiseScope();
        game.WaitUntil(distance.GetIsVisibleInHierarchy, seconds: 2);

        var corner = UIRoot.ConvertControlPointToWorldPoint(distance, new(0, distance.RenderSize.Height));
        var fromMiddle =
            distance.Root!.ActiveCamera()!.WorldToScreen(corner).AsVector2() - new Vector2(width, height) / 2;
        // The corner must lie outside the lens but no farther out than half the width. That is
        // 352.8 to 640 pixels at 1280 by 720, and 294 to 400 at 800 by 600.
        Assert.InRange(fromMiddle.Length(), lens * height / 2, width / 2f);
    }

    [Fact]
    public void A_power_up_that_lasts_no_time_isnt_offered()
    {
        using var engine = new Engine();
        var button = new SceneObject("Slow motion").Add<UIGrid>().SceneObject.Add<XUIInGamePowerUpButton>();
        var uses = 0;

        // The same button is filled twice and used each time. With 0 seconds the use must not
        // reach the callback, with 5 it must, which makes one use in all.
        foreach (var seconds in (float[])[0, 5])
        {
            button.Populate(new(SlowMotion, "", "", seconds, default, _ => uses++, Stop: null, static (_, _) => { }));
            button.Use();
        }

        Assert.Equal(1, uses);
    }

    [Fact]
    public void A_power_ups_button_does_what_its_owner_says_now()
    {
        using var game = Practising();
        game.Hands.PressKey(Key.Tab);
        game.Wait(0.3f);
        var button = Elements.buttonPowerUpList.Single(static button => button.GetCommodity() == SlowMotion);
        // Collects what the two handlers report, in order. The first click finds stock and adds
        // "used ", the second finds none and adds the store's name.
        var outcome = "";
        button.SetActionEventHandler(_ => outcome += "used ");
        button.SetPurchaseEventHandler((_, store) => outcome += store);
        button.SetPurchaseStoreType(ModalDialog_PurchaseCommodity.StoreType.Offers);

        game.ClickOn(button.GetUIElement());
        game.Wait(0.3f);
        // The stock is emptied in the profile without telling the button, which therefore has to
        // look at the present quantity rather than at what it was filled with.
        ProfileManager.Instance.FindCard(SlowMotion)!.Value = 0;
        Assert.False(button.GetHasQuantity());
        game.ClickOn(button.GetUIElement());
        game.Wait(0.3f);

        Assert.Equal($"used {button.GetPurchaseStoreType()}", outcome);
    }

    [Fact]
    public void A_click_on_the_zoom_slider_raises_the_scope()
    {
        using var game = Practising();
        game.Hands.PressKey(Key.Tab);
        game.Wait(0.3f);

        game.ClickOn(Hud.HUDZoomSlider()!.uiElementRegion!);

        game.WaitUntil(Hud.HUDZoomSlider()!.IsZoomed, seconds: 1);
    }

    [Fact]
    public void The_thermal_view_drains_only_while_it_is_on_and_goes_off_when_it_is_spent()
    {
        using var game = Practising("weaponRifleR4");
        Elements.buttonThermal.Setup(duration: 3);
        game.RaiseScope();
        // The scope is up for a second but the thermal view is off, so the full 3 must be left.
        game.Wait(1);
        Assert.Equal(3, Hud.GetThermalTime());

        game.Hands.PressKey(Key.Tab);
        game.Wait(0.3f);
        game.ClickOn(Elements.buttonThermal.Get<UIElement>()!);

        Assert.Equal(3, game.SecondsUntil(() => !Hud.HUDZoomSlider()!.GetIsThermalActive()), 0.3f);
        // With the time used up, the key must not bring the view back.
        game.Press(Key.T);
        Assert.False(Hud.HUDZoomSlider()!.GetIsThermalActive());
    }

    [Fact]
    public void The_cross_hair_is_back_when_the_scope_comes_down_right_after_a_pause()
    {
        using var game = Practising();
        game.RaiseScope();
        game.Press(Key.Escape);
        game.Press("Resume");
        game.WaitForControl();

        game.Hands.PressButton(Input.RightButton);
        game.Wait(0.1f);
        game.Hands.ReleaseButton(Input.RightButton);
        // Leaves time for the overlay to fade in again; its opacity is compared with 1 below.
        game.Wait(2);

        Assert.False(Hud.HUDZoomSlider()!.IsZoomed());
        Assert.Equal(1, Hud.HUDZoomSlider()!.uiDefaultOverlayBorder1!.VertexColour.A, 0.01f);
    }

    [Theory]
    [InlineData(true)] // in the very frame of the shot
    [InlineData(false)]
    public void Escape_neither_stops_the_last_bullets_film_nor_offers_to_leave(bool atOnce)
    {
        using var game = InFirstMission();
        game.RaiseScope();
        game.AimAt(() => HeadOf(Person("collector")!));
        // In the first case the key goes down before the shot and comes up after it, so both meet
        // in one frame. In the second it is pressed 0.2 seconds into the film.
        if (atOnce)
            game.Hands.PressKey(Key.Escape);
        game.Fire();
        game.Hands.ReleaseKey(Key.Escape);
        game.WaitUntil(PlayerController.IsProjectileCameraActive, seconds: 1);
        game.Wait(0.2f);
        if (!atOnce)
            game.Press(Key.Escape);
        game.Wait(0.2f);

        Assert.True(PlayerController.IsProjectileCameraActive());
        // Either text would mean that Escape had been taken as a wish to pause or to leave. The
        // texts on the screen go into the failure message.
        Assert.False(Shows("Paused") || Shows("Leave now"), string.Join('|', Texts()));
        game.WaitForText("Mission complete");
    }

    [Theory]
    [InlineData(0.2f, 0, 0)]
    [InlineData(0.5f, 1, 1)]
    [InlineData(1, 1, 3)]
    public void An_alert_without_timelines_lights_its_segments_from_the_centre(float level, int centre, int pairs)
    {
        using var game = Practising();
        // Index 0 is the centre, 1 to 3 are the left side and 4 to 6 the right. Setting the
        // timeline to null makes the alert fall back on these images.
        UIImage[] segments = [.. Enumerable.Range(0, 7).Select(_ => new SceneObject("Segment").Add<UIImage>())];
        (Elements.uiTimelineAlert, Elements.uiImageAlertCentre) = (null, segments[0]);
        (Elements.uiImagesAlertLeft, Elements.uiImagesAlertRight) = (segments[1..4], segments[4..]);

        MenuMode_InGame.Current!.HideAlert();
        MenuMode_InGame.Current.ShowAlert(level);

        Assert.Equal((centre, pairs, pairs), (Lit(segments[..1]), Lit(segments[1..4]), Lit(segments[4..])));

        // A segment counts as lit when its colour has more red than green, so the exact shade may
        // change without breaking the test.
        static int Lit(UIImage[] part) => part.Count(static image => image.VertexColour.R > image.VertexColour.G);
    }

    [Theory]
    [InlineData("Resume", MenuModes.inGame)]
    [InlineData("Restart", MenuModes.inGame)]
    [InlineData("Quit", MenuModes.mainMenu)]
    public void No_way_out_of_a_pause_in_slow_motion_leaves_time_slow_or_the_screen_waiting(string way, MenuModes next)
    {
        using var game = Practising();
        game.Press(Key.Digit1);
        game.Wait(0.5f);
        // Slow motion must really be on before the pause, or the checks at the end would pass
        // without having tested anything.
        Assert.InRange(Time.Scale, 0.01f, 0.9f);

        game.Press(Key.Escape);
        game.Press(way);
        if (way == "Resume")
            game.WaitUntil(() => Time.Scale is > 0 and < 0.9f, seconds: 1); // what is left of it goes on
        else
            game.WaitUntil(() => CurrentScreen != MenuModes.inGame);
        game.WaitFor(next);
        // After Resume the rest of the effect may run out, for which there are 60 seconds. After
        // Restart and Quit it must be over already when the new screen is there, hence 0.
        game.WaitUntil(() => !MenuMode_InGame.IsSlowMoActive(), seconds: way == "Resume" ? 60 : 0);
        game.Wait(1);

        Assert.Equal((1f, false), (Time.Scale, WaitUIManager.Instance.GetIsWaiting()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Wounds_darken_the_picture_also_after_a_pause_and_heal(bool blood)
    {
        using var game = Practising();
        SettingsManager.Instance.ShowBlood = blood;
        // The setting decides which of two pictures shows the wounds; the other must stay at
        // opacity 0.
        var (shown, other) = blood ? (Elements.uiBlood, Elements.uiNoBlood1) : (Elements.uiNoBlood1, Elements.uiBlood);
        var player = Player!.Get<AIBrain>()!;

        player.SetHealth(player.MaxHealth() * 0.7f);
        game.Wait(0.1f);
        var atFirst = Opacity(shown);
        Assert.Equal((true, 0), (atFirst > 0.5f, Opacity(other)));

        game.Press(Key.Escape);
        game.Press("Resume");
        game.WaitForControl();
        player.SetHealth(player.MaxHealth() * 0.5f);
        game.Wait(0.1f);
        // The lower health has to darken the picture further, which shows that it still follows
        // the player's health after the pause.
        Assert.True(Opacity(shown) > atFirst);

        // First paler but still visible, then gone: a picture that was simply switched off would
        // not pass the first wait.
        game.WaitUntil(() => Opacity(shown) > 0 && Opacity(shown) < atFirst - 0.1f);
        game.WaitUntil(() => Opacity(shown) == 0);

        // A hidden element counts as 0 whatever its colour says, since its alpha may keep an old
        // value.
        static float Opacity(UIElement element) =>
            element.GetIsVisibleInHierarchy() ? ((UIImage)element).VertexColour.A : 0;
    }

    [Fact]
    public void Radio_lines_take_turns_and_none_outlives_its_mission()
    {
        using var game = InFirstMission();
        // Waits for the start of the mission's own line, so that the three added below have to
        // queue behind it.
        game.WaitForText(TextManager.Msg("TX_Radio_Collector_Who")[..12]);
        var (screen, first) = (MenuMode_InGame.Current!, Mission);
        screen.AddChatter("One", holdTime: 2, postHoldTime: 1);
        screen.AddChatter("Two", holdTime: 2, postHoldTime: 0);
        screen.AddChatter("Three", holdTime: 2, postHoldTime: 0);

        game.WaitUntil(() => Line() == "One");
        // From "One" to "Two" it takes the hold time of 2 and the pause of 1 after it, 3 seconds
        // in all.
        Assert.Equal(3, game.SecondsUntil(() => Line() == "Two"), 0.2f);

        game.Press(Key.Escape);
        game.Press("Restart");
        game.WaitUntil(() => Mission != first);
        game.WaitForControl();
        // At the restart "Two" was showing and "Three" was waiting. The first line that appears
        // now must be the mission's opening line, not one of those.
        game.WaitUntil(() => Line() != "");
        Assert.Equal(TextManager.Msg("TX_Radio_Collector_Who"), Line());

        static string Line() => Elements.uiTextBlock_MissionChatter.Text;
    }

    [Fact]
    public void A_mission_types_its_objective_in()
    {
        const string typing = "Hud/TextLoop";
        // The typing is recognised by its looped sound, so this game is given an audio output.
        using var game = InFirstMission(static engine => engine.Add(new AudioOutput()));
        Hud.OnObjectiveCriteriaChanged(Mission, setup: true);
        game.WaitUntil(() => Audio.IsActive(typing));
        var line = Elements.uiTextBlock_Objective;
        game.WaitUntil(() => Seen() > line.Quads.Count / 3f);
        Assert.True(Seen() < line.Quads.Count - 1);
        game.WaitUntil(() => !Audio.IsActive(typing), seconds: 2);
        Assert.Equal(line.Quads.Count, Seen(), 0.01f);

        // A letter is a quad with four vertices, so the sum of alphas divided by 4 counts the
        // visible letters: ten opaque ones give 40 / 4 = 10. Without a mesh it is 0.
        float Seen() => line.Get<MeshHolder>()?.Mesh?.Colours.Sum(static colour => colour.A) / 4 ?? 0;
    }

    [Fact]
    public void The_clock_runs_below_the_objective_and_ends_the_mission()
    {
        using var game = InFirstMission();
        Assert.False(Shows("Time left"));

        Hud.SetShowMissionTimer(61);
        game.WaitForText("0:59.");
        Assert.True(Shows("Time left") && Shows("Take out the collector"));

        // Setting the timer again replaces what was left of the 61 seconds.
        Hud.SetShowMissionTimer(1);
        game.WaitForText("Time ran out");
    }

    [Fact]
    public void What_a_match_has_left_behind_is_gone_in_the_next_mission()
    {
        using var game = InFirstMission();
        // Long enough that the scrambling can't have run out by itself before the restart, which
        // alone has to end it.
        Elements.buttonThermal.SetScrambledDuration(100);
        Hud.ShowKillingSpree("Three in a row");
        game.Wait(1);
        // The height scale tells whether the message is there: 1 when it is fully open, 0 when it
        // is gone.
        Assert.Equal(1, Elements.uiTextBlockKillingSpree.Scale.Y, 0.01f);
        var first = Mission;

        game.Press(Key.Escape);
        game.Press("Restart");
        game.WaitUntil(() => Mission != first);
        game.WaitForControl();

        Assert.False(Elements.buttonThermal.Scrambled());
        game.WaitUntil(() => Elements.uiTextBlockKillingSpree.Scale.Y == 0, seconds: 2);
    }

    [Fact]
    public void The_thermal_sight_comes_back_with_the_scope_after_a_reload_but_not_once_the_player_has_lowered_it()
    {
        using var game = Practising("weaponRifleR4");
        Hud.ShowHUDElement("THERMAL", true);
        Elements.buttonThermal.Setup(duration: 60);
        var scope = Hud.HUDZoomSlider()!;
        game.RaiseScope();
        game.Press(Key.T);
        // Makes room in the clip, so that R below starts a reload.
        game.Fire();
        game.WaitUntilReady();

        game.Press(Key.R);
        game.WaitUntil(() => !scope.GetScopeActive());
        Assert.False(scope.GetIsThermalActive());
        game.WaitUntil(scope.GetScopeActive);
        Assert.True(scope.GetIsThermalActive());

        game.RaiseScope(); // lowers it
        game.RaiseScope();
        // The scope was lowered by the player this time, so raising it must bring back the plain
        // view, although thermal time is left.
        Assert.Equal((true, false), (scope.GetScopeActive(), scope.GetIsThermalActive()));
    }
}
