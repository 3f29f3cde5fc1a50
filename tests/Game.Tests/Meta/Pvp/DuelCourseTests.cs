/*
 * Plays duels in a whole game against a second player, whom MeetRival brings in and the test
 * steers: he shoots, aims, leaves or falls silent. Where he has a part to play, MeetRival comes
 * before the duel is started. The tests then wait until WholeGame.Duel has reached the round and
 * phase they need, and disturb it by cutting the line, moving the clock or ending the game. After
 * LoseRival he no longer acts by himself.
 */
namespace Vaskel.Tests.Meta;

public class DuelCourseTests
{
    [Fact]
    public void A_duel_goes_on_from_round_to_round_as_the_other_player_hits()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = game.MeetRival();
        game.StartDuel("lake");
        Assert.Equal(rival.Client.PublicId, WholeGame.Duel.OpponentProfile1v1!.PID!.ID);

        rival.Shoot(MetaPvPShotType.Kill);
        game.WaitUntil(() => WholeGame.Duel is { MatchRound: 2, MatchPlayModeActive: true });
        Assert.Equal(1, WholeGame.Duel.MyProfile!.Deaths);

        rival.Shoot(MetaPvPShotType.Miss); // both arrive at once, and the second counts
        rival.Shoot(MetaPvPShotType.Kill);
        game.WaitUntil(() => WholeGame.Duel.MatchMissionEnded, 90);

        Assert.False(WholeGame.Duel.MatchWinner!.IsMe());
        // The card may not exist until the loss has been counted; null isn't equal to 1, so the
        // wait simply goes on.
        game.WaitUntil(() => ProfileManager.Instance.FindCard("commodityLosePvP")?.Value == 1);
    }

    [Fact]
    public void Each_round_begins_with_a_look_straight_ahead_wherever_the_player_looked_last()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = game.MeetRival();
        game.StartDuel("lake");
        game.WaitForControl();
        var ahead = WholeGame.Player!.GetAimAngles().Y;
        var eyes = PlayerController.GetMainCamera()!.Transform;
        game.TurnTo(eyes.Position + eyes.Forward * 10 + eyes.Right * 5);
        game.Wait(0.5f);
        // A point 5 to the right at a distance of 10 lies atan(0.5), about 26.6 degrees, off the
        // old line of sight. This makes sure that the player really looked away.
        Assert.Equal(26, Angles.Turn(ahead, WholeGame.Player.GetAimAngles().Y), 2f);

        rival.Shoot(MetaPvPShotType.Kill);
        game.WaitUntil(static () => WholeGame.Duel is { MatchRound: 2, MatchPlayModeActive: true });

        // Compared with the way the player now stands and not with the first round's angle, since
        // he may start the next one facing elsewhere.
        Assert.Equal(0, Angles.Turn(WholeGame.Player!.Transform.EulerAngles.Y, WholeGame.Player.GetAimAngles().Y), 1f);
    }

    [Fact]
    public void Who_lifts_his_fingers_from_a_pinch_between_two_rounds_can_drag_the_zoom_in_the_next()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        SettingsManager.Instance.EnablePinchToZoom = true;
        var rival = game.MeetRival();
        game.StartDuel("lake");
        game.WaitForControl();
        var fingers = new[] { 0.4f, 0.6f }
            .Select(static x => new Vector2(x * Screen.Width, Screen.Height / 2))
            .ToList();
        // The place in the list serves as the number of the finger.
        fingers.ForEach(place => game.Hands.BeginTouch(fingers.IndexOf(place), place));
        game.Wait(0.1f);

        rival.Shoot(MetaPvPShotType.Kill);
        // Between two rounds there is no player, so nobody in the duel is there to notice the
        // fingers being lifted.
        game.WaitUntil(static () => WholeGame.Player == null);
        fingers.ForEach(place => game.Hands.EndTouch(fingers.IndexOf(place), place));
        game.WaitUntil(static () => WholeGame.Duel is { MatchRound: 2, MatchPlayModeActive: true });
        game.Wait(1);

        var slider = PlayerController.GetHUDZoomSlider()!;
        // Uses finger 0 again, which was part of the pinch. If the pinch were still held to be
        // going on, the slider wouldn't get this touch as a drag.
        game.Hands.BeginTouch(0, WholeGame.MiddleOf(slider.uiElementRegion!));
        game.Wait(0.2f);
        Assert.True(slider.IsZoomed());
    }

    [Fact]
    public void A_player_who_comes_back_when_the_server_has_given_the_duel_up_is_not_kept_in_it()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.StartDuel("lake");

        // Longer than the server keeps a duel going without hearing from its players.
        game.MoveClock(TimeSpan.FromMinutes(16));

        game.WaitFor(MenuController.MenuModes.pvp1v1Lobby);
    }

    [Fact]
    public void Whoever_gives_a_duel_up_is_out_of_it_at_once_and_can_play_another()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.MeetRival();
        game.StartDuel("lake");
        // Kept to show at the end that the second duel is a new match and not the one given up.
        var given = WholeGame.Duel.CommonMatchKey;

        game.Press(Key.Escape);
        game.WaitForText("your opponent has won");
        game.Wait(0.5f);
        game.Press("Give up");
        game.WaitFor(MenuController.MenuModes.mainMenu);
        game.LoseRival();
        Assert.Null(PVPManager.Instance.SessionMatch()); // or it would put its players into every other mission

        game.StartDuel("lake");
        Assert.NotEqual(given, WholeGame.Duel.CommonMatchKey);
    }

    [Fact]
    public void Whose_opponent_gives_up_has_won_without_waiting()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = game.MeetRival();
        game.StartDuel("lake");

        WholeGame.Do(rival.Leave());
        // Leaving has to reach the server first; after that he mustn't act any more.
        game.LoseRival();
        game.WaitForText("has given up");
        game.WaitFor(MenuController.MenuModes.pvp1v1Lobby);

        game.WaitForText("Victory");
    }

    /// <summary>Whether he closes his game as usual, or it crashes and he starts it again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whose_game_ends_in_the_middle_of_a_duel_leaves_nobody_alone_in_it(bool closesIt)
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = game.MeetRival();
        game.StartDuel("lake");
        game.LoseRival(); // from here on, he does only what the test says

        if (closesIt)
        {
            // Quitting isn't immediate: one step lets the game take the request up, and it then
            // stays unfinished until it has left the duel.
            Engine.Current.RequestQuit();
            Engine.Current.Step();
            game.WaitUntil(static () => !Engine.Current.IsUnfinished!());
        }
        else
        {
            // A crash has no time to leave, so the next start has to do it.
            game.KillAndStart();
            game.WaitFor(MenuController.MenuModes.mainMenu);
            game.Wait(1);
        }

        // Fetches the match anew as the rival sees it; his Opponent is the player whose game has
        // ended.
        WholeGame.Do(rival.Watch());
        Assert.Equal((MetaPvPState.Finished, MetaPvPProfileState.Inactive), (rival.Match.State, rival.Opponent.State));
    }

    [Fact]
    public void Who_closes_his_game_while_the_server_is_out_of_reach_leaves_the_duel_with_the_next_start()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = game.MeetRival();
        game.StartDuel("lake");
        game.LoseRival();
        game.Tolerate("NoConnection", "Retry");
        // The server has to be gone before the game quits, so that the duel can't be left on the
        // way out and it falls to the next start.
        game.StopServer();
        Engine.Current.RequestQuit();
        game.Wait(1);

        game.KillAndStart();
        game.WaitFor(MenuController.MenuModes.mainMenu);
        game.Wait(1);

        WholeGame.Do(rival.Watch());
        Assert.Equal(MetaPvPState.Finished, rival.Match.State);
    }

    [Fact]
    public void Who_is_left_alone_in_a_duel_can_leave_it_as_its_winner()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = game.MeetRival();
        game.StartDuel("lake");
        game.LoseRival();
        game.WaitForText("has lost the connection");
        try
        {
            WebRequest.Line = static _ => new Passage(Frames: 0, Loss.Question); // and now he loses his own
            game.Wait(12);
        }
        finally
        {
            // The line is set on the class itself and would otherwise stay cut for whatever runs
            // next, even after a failure above.
            WebRequest.Line = null;
        }
        game.Wait(1);

        game.Press(Key.Escape);
        game.WaitForText("you have won");
        // The rival is heard of again while the dialog still promises a win. Pressing Leave
        // therefore doesn't leave, but asks again with the words that now hold.
        WholeGame.Do(rival.KeepUp());
        game.Wait(1);
        game.Press("Leave");
        game.WaitForText("your opponent has won"); // for he was back
        // Now it turns the other way: once he counts as lost again, Give up asks once more as
        // well, and only the Leave after that ends the duel with a win.
        game.WaitUntil(static () => WholeGame.Duel.HasDisconnected(WholeGame.Duel.OpponentProfile1v1));
        game.Press("Give up");
        game.WaitForText("you have won");
        game.Wait(0.5f);
        game.Press("Leave");
        game.WaitFor(MenuController.MenuModes.mainMenu);

        Assert.Equal(20, ProfileManager.Instance.Trophies);
    }

    [Fact]
    public void Whose_opponent_has_left_as_the_winner_while_he_was_cut_off_doesnt_play_on_alone()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = game.MeetRival();
        game.StartDuel("lake");
        try
        {
            WebRequest.Line = static _ => new Passage(Frames: 0, Loss.Question);
            // Long enough for the rival to be able to leave as the winner while this player knows
            // nothing of it.
            game.Wait(35);
            WholeGame.Do(rival.Leave());
            game.LoseRival();
        }
        finally
        {
            WebRequest.Line = null;
        }

        game.WaitUntil(static () => WholeGame.Shows("Defeat"), seconds: 20);
    }

    [Fact]
    public void Whose_opponent_has_gone_before_the_first_round_reads_it_when_that_begins()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.MeetRival();
        // Searching and entering are done separately in place of StartDuel, so that the rival can
        // be lost after the match has started but before the first round.
        game.SearchForDuel("lake");
        game.WaitUntil(static () => WholeGame.Duel.LobbyMatchStarted);
        game.LoseRival();

        game.EnterDuel();

        // One second, because the message has to be there as the round begins and not after a new
        // wait for the rival.
        game.WaitUntil(static () => WholeGame.Shows("has lost the connection"), seconds: 1);
    }

    /// <summary>Whether he still sees the end of the countdown to the mark, or comes after it.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(40)]
    public void Whose_machine_has_slept_into_the_next_round_finds_his_opponent_marked_too(int seconds)
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = game.MeetRival();
        game.StartDuel("lake");
        game.WaitUntil(static () => EnemyTagManager.Instance.IsTagged(WholeGame.DuelOpponent!), 40);

        rival.Shoot(MetaPvPShotType.Kill);
        WholeGame.Do(rival.KeepUp());
        // The rival goes on to the second round without the player, whose clock then jumps ahead
        // in one go.
        WholeGame.Do(rival.NextRound());
        game.MoveClock(TimeSpan.FromSeconds(seconds));
        game.WaitUntil(static () => WholeGame.Duel is { MatchRound: 2, MatchPlayModeActive: true });
        game.Wait(1.5f);

        var clock = Find.AllActive<MenuMode_ElementCollection_InGame>().Single().elements.uiTextBlock_PvPTimer;
        Assert.InRange(clock.FontColour.A, 0.25f, 1); // it may pulse
        // After 20 seconds the mark is still to come and gets up to 11 more; after 40 it is
        // overdue and has to be there within one.
        game.WaitUntil(static () => EnemyTagManager.Instance.IsTagged(WholeGame.DuelOpponent!), seconds < 30 ? 11 : 1);
    }

    [Fact]
    public void The_last_seconds_of_a_round_say_what_they_count()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.MeetRival(); // who leaves him alone
        game.StartDuel("lake");
        Assert.Equal(TextManager.Msg("TX_PVP_AutoTagTime"), WholeGame.Duel.MatchDisplayTimeHeader());

        // The heading has to have changed while the clock shows 0:09, so both are checked at the
        // same moment. The long limit is for a round that is played to its end.
        game.WaitUntil(() => WholeGame.Duel.MatchDisplayTime().Text == "0:09" && WholeGame.Shows("Round ends in"), 200);
    }

    [Fact]
    public void Perks_show_where_the_opponent_aims_and_shoots_from_and_he_has_a_decoy_for_a_while()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.WearInDuels("perkCompass_3_1", "perkTracer_3_1", "perkLaserGlow_3_1");
        var rival = game.MeetRival("lake", "perkDecoy_1_1");
        game.StartDuel("lake");
        Assert.True(DecoyStands());

        // The aim feeds the laser and the missed shot the tag, so both perks can be seen together.
        rival.Aim = Vector3.UnitX;
        rival.Shoot(MetaPvPShotType.Miss);
        game.WaitUntil(static () => Find.Active<PVPPerkLaser>() != null && Find.Active<EnemyHUDMissTag>() != null, 5);

        game.WaitUntil(static () => !DecoyStands(), 20);
        // The opponent still lives, so it was the decoy that went and not he.
        Assert.False(WholeGame.DuelOpponent!.IsDead());

        static bool DecoyStands() =>
            AIBrainManager.Instance.LivingBrains().Any(static brain => brain.FindAIAction<AIAction_PVPDecoy>() != null);
    }

    [Fact]
    public void The_beam_of_the_opponents_aim_doesnt_cross_the_film_of_a_lost_duel()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.WearInDuels("perkLaserGlow_3_1");
        var rival = game.MeetRival();
        game.StartDuel("lake");
        while (!WholeGame.Duel.MatchComplete)
        {
            rival.Aim = Vector3.UnitX;
            // The beam has to be on the screen before each deadly shot, or there would be nothing
            // left over to cross the film.
            game.WaitUntil(static () => Find.Active<PVPPerkLaser>() != null, 5);
            rival.Shoot(MetaPvPShotType.Kill);
            // Waits for play to stop before waiting for it to go on; without this, the next line
            // would be satisfied at once by the round just lost.
            game.WaitUntil(static () => !WholeGame.Duel.MatchPlayModeActive);
            game.WaitUntil(static () => WholeGame.Duel.MatchPlayModeActive || WholeGame.Duel.MatchComplete);
        }

        game.WaitUntil(static () => CameraManager.Instance.CameraShowing(CameraManager.cameraProjectile), 20);
        game.Wait(0.1f);

        Assert.Null(Find.Active<PVPPerkLaser>());
    }

    [Fact]
    public void A_lost_duel_ends_though_the_film_of_its_last_shot_breaks_off()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = game.MeetRival();
        game.StartDuel("lake");
        rival.Shoot(MetaPvPShotType.Kill);
        game.WaitUntil(static () => WholeGame.Duel is { MatchRound: 2, MatchPlayModeActive: true });
        // The second lost round decides the duel, and its last shot is the one that is filmed.
        rival.Shoot(MetaPvPShotType.Kill);
        game.WaitUntil(static () => CameraManager.Instance.CameraShowing(CameraManager.cameraProjectile), 20);

        // Takes the camera away in the middle of the film; the way to the lobby mustn't depend on
        // the film reaching its end.
        CameraManager.Instance.ForceReleaseProjectileCamera();

        game.WaitFor(MenuController.MenuModes.pvp1v1Lobby);
    }

    [Fact]
    public void A_developer_sees_the_tracer_of_an_opponent_who_has_not_shot()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.StartDuel("lake");
        var figure = ReplicaManager.Instance.ReplicaInterface(WholeGame.Duel.MyProfile!.ReplicaKey())!.AIBrain()!;

        figure.debugShowPVPShotTracer = true;

        game.WaitUntil(static () => Find.Active<PVPTracer>() != null, 1);
        // The flag works once: showing the tracer clears it, and it has to be set again for
        // another.
        Assert.False(figure.debugShowPVPShotTracer);
    }

    [Fact]
    public void White_noise_blinds_a_thermal_sight_as_the_round_begins()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.ArmForDuels("weaponRifleR4");
        game.MeetRival("harbourThermal", "perkStatic_1_1");
        game.StartDuel("harbourThermal");
        var sight = MenuMode_InGame.Current!.ThermalButton;
        game.Press(Key.T);
        // Pressing the key while the sight is scrambled has no effect.
        Assert.True(sight.Scrambled() && !IsOn());

        game.WaitUntil(() => !sight.Scrambled(), 10);
        game.Press(Key.T);
        // One press switches the sight on, so the earlier one wasn't kept for later; if it had
        // been, this one would have switched it off.
        Assert.True(IsOn());

        static bool IsOn() => GameHUDManager.Instance.HUDZoomSlider()!.GetIsThermalActive();
    }
}
