/*
 * Plays the first mission through its ends: won, lost, restarted, quit, or interrupted by a lost
 * focus or an alert. Most tests start in the mission, act through keys, buttons and shots, or
 * count a criterion directly, and then wait for a screen or a text. Results are read from the
 * player's cash and from the stage's record, which outlive a mission, while Mission gives the
 * attempt now running. A restart replaces that object, so tests that go on after one wait until it
 * differs from the one they kept.
 */
using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

/// <summary>A new player's ways from a cold start to the results of the first mission.</summary>
public class FirstMissionTests
{
    const int Fee = 300;
    const int Star = 100;
    const int HeadShot = 25;

    static long Cash => ProfileManager.Instance.Cash;

    static MetaUserStageData Record =>
        MissionManager.Instance.MissionUserStageData(GameFlow.FirstMission, GameFlow.FirstStage)!;

    /// <summary>
    /// What a loss pays: a percentage of the fee, taken from the loaded constants and so read anew
    /// at each use.
    /// </summary>
    static int Consolation => MissionRewards.Consolation(Fee, MetaConstsManager.metaConsts.failMissionRewardPercent);

    [Fact]
    public void A_clean_shot_wins_three_stars_and_cash_that_outlast_the_program()
    {
        using var game = Started();
        game.WaitForControl();
        // Reckoned before the shot: 300 for the mission, 200 for stars and 25 for the head make
        // 525 on top of the cash in hand.
        var earned = Cash + Fee + 2 * Star + HeadShot;

        game.RaiseScope();
        game.ShootInTheHead("collector");
        game.WaitUntil(PlayerController.IsProjectileCameraActive);
        game.WaitFor(MenuModes.missionComplete);
        game.WaitForText("Mission complete");
        game.WaitForText($"{Fee + 2 * Star + HeadShot}");
        game.Press("Continue");
        game.Enlist("Wren");
        game.WaitUntil(() => CurrentScreen is MenuModes.missionSelect or MenuModes.mainMenu);
        Assert.False(PlayerController.IsProjectileCameraActive());
        var downloads = game.Lines.Count(line => line.Contains("[PATCH] begin"));
        game.Restart(after: TimeSpan.FromHours(1));

        Assert.Equal((MenuModes.mainMenu, earned, "Wren"), (CurrentScreen, Cash, ProfileManager.Instance.GetName()));
        // The expected text has 29 characters; whatever the record prints after them is left out
        // of the comparison.
        Assert.Equal("o : 7 s : 1 w : 1 l : 0 q : 0", $"{Record}"[..29]);
        Assert.Equal((1, 1), (downloads, game.Lines.Count(line => line.Contains("[PATCH] begin"))));
    }

    [Fact]
    public void Whoever_closes_the_game_while_the_winning_bullet_flies_has_won()
    {
        using var game = InFirstMission();
        game.RaiseScope();
        game.ShootInTheHead("collector");
        game.WaitUntil(PlayerController.IsProjectileCameraActive);
        game.Wait(0.5f);
        // The target still lives at this point, so the win is not yet counted when the player
        // quits.
        Assert.False(Person("collector")!.IsDead());

        Engine.Current.RequestQuit();
        game.Wait(Frame);
        // The quit waits for unfinished work. A restart before that is done would cut off the
        // saving of the win that this test is about.
        game.WaitUntil(static () => !Engine.Current.IsUnfinished!());
        game.Restart();

        Assert.Equal((7u, 1, 1), (Record.o, Record.s, Record.w));
    }

    [Fact]
    public void A_second_miss_raises_the_alarm_and_the_next_attempts_start_clean_and_pay_only_what_is_new()
    {
        using var game = InFirstMission();
        var (cash, atFirst) = (Cash, Census());

        // Aims 20 units above the head, so that both shots miss.
        game.AimAt(() => HeadOf(Person("collector")!) + new Vector3(0, 20, 0));
        game.Fire();
        game.WaitForText("Nobody looked up");
        game.Wait(2);
        Assert.False(BeaconManager.Instance!.allBrainsAlerted);
        game.Fire();
        game.WaitForText("The target got away");
        game.WaitUntil(() => Input.HidesPointer, 0.5f); // it would lie in the middle of these words
        game.WaitFor(MenuModes.missionComplete);
        game.WaitForText("Mission failed");
        // The expected cash is raised within the assertion and carries over to the next attempt.
        Assert.Equal(cash += Consolation, Cash);

        // The first win pays fee and stars, 300 + 200, and the head shot's 25 comes on top. The
        // second win earns no new stars, so it pays what a loss does, again with the 25.
        foreach (var pay in (int[])[Fee + 2 * Star, Consolation])
        {
            game.Press("Restart");
            game.WaitForControl();
            // Markers, brains and the count of shots must be as at the very first start; leftovers
            // of the last attempt would raise them.
            Assert.Equal((atFirst, 0), (Census(), Mission.numShots));
            game.RaiseScope();
            game.ShootInTheHead("collector");
            game.WaitFor(MenuModes.missionComplete);
            Assert.Equal(cash += pay + HeadShot, Cash);
        }
        Assert.Equal((3, 2, 1), (Record.s, Record.w, Record.l));
    }

    [Fact]
    public void Whoever_fires_twice_at_once_hears_that_the_target_runs_and_not_that_nobody_looked_up()
    {
        using var game = InFirstMission();
        game.WaitForText("White suit, red tie");

        game.Fire();
        game.WaitUntilReady();
        game.Fire();
        game.WaitUntil(() => BeaconManager.Instance!.allBrainsAlerted);
        // Waits for either text, so that the wrong one fails at the assertion below and not by
        // running out of time.
        game.WaitUntil(static () => Shows("They know") || Shows("Nobody looked up"));

        Assert.True(Shows("They know"));
    }

    [Fact]
    public void The_first_shot_finds_its_bullet_and_its_tracer_made()
    {
        using var game = InFirstMission();
        // Counted before the shot and again while the bullet flies: equal numbers mean that firing
        // made no new object.
        var made = (Find.Everything<Projectile>().Count, Find.Everything<Tracer>().Count);

        game.RaiseScope();
        game.ShootInTheHead("collector");
        game.WaitUntil(PlayerController.IsProjectileCameraActive);

        Assert.Equal(made, (Find.Everything<Projectile>().Count, Find.Everything<Tracer>().Count));
    }

    [Fact]
    public void A_mission_that_breaks_off_while_it_loads_ends_in_an_alert_and_a_restart_helps()
    {
        using var game = Started();
        game.WaitUntil(() => GameSessionController.Instance?.ActiveSession != null);
        game.Tolerate(nameof(NullReferenceException), "Object reference");
        var sections = ScenarioManager.Instance!.markupSections;
        // Breaks the loading with a null reference once a session is active.
        ScenarioManager.Instance.markupSections = null!;
        game.WaitUntil(() => SystemAlert.Open != null);

        // Put back before the answer, or the load after the restart could break in the same way.
        ScenarioManager.Instance.markupSections = sections;
        game.Answer("Restart");

        game.WaitForControl();
    }

    [Fact]
    public void The_pause_resumes_restarts_and_quits()
    {
        using var game = InFirstMission();
        var first = Mission;

        game.Press(Key.Escape);
        game.Press("Resume");
        game.WaitForControl();
        Assert.Same(first, Mission);

        game.Press(Key.Escape);
        game.Press("Restart");
        // Without this wait, the old mission could still be the one that gives control.
        game.WaitUntil(() => Mission != first);
        game.WaitForControl();

        game.Press(Key.Escape);
        game.Press("Quit");
        game.WaitFor(MenuModes.mainMenu);
        Assert.Equal((2, 0, 2, 1f), (Record.s, Record.w, Record.q, Time.Scale));
    }

    [Fact]
    public void Without_the_focus_a_mission_stands_still_behind_the_pause_screen_and_the_menus_go_on()
    {
        using var game = InFirstMission();
        game.Wait(8); // until the guard is on his round
        game.SetFocus(false);
        var before = Moment();

        game.Wait(5);
        game.SetFocus(true);
        // The focus is back for five seconds, and still nothing may move: only the player ends
        // this pause.
        game.Wait(5);

        Assert.Equal(before, Moment());
        Assert.True(Shows("Paused"));
        game.Press("Quit");
        game.WaitFor(MenuModes.mainMenu);
        game.SetFocus(false);
        // In the main menu a lost focus neither pauses nor slows anything.
        Assert.Equal((false, 1f), (PauseManager.Instance.GamePaused(), Time.Scale));

        // A tuple compares by its values, so equal moments mean that the guard's place and both
        // timers have not changed.
        static object Moment() =>
            (Person("round")!.Transform.Position, Mission.missionTimer, Mission.currentAlertTimer);
    }

    /// <summary>
    /// The pause screen is left over if the player was away at a time without an alert: before it
    /// in the second case, after its answer in the third. In the first he leaves and returns under
    /// it, so the answer lets the mission go on.
    /// </summary>
    [Theory]
    [InlineData("alert leave return answer", false)]
    [InlineData("leave alert return answer", true)]
    [InlineData("alert leave answer return", true)]
    public void A_mission_stands_still_under_an_alert_wherever_the_focus_goes(string events, bool isPausedAfterwards)
    {
        using var game = InFirstMission();
        game.Tolerate("NoConnection", "Retry");
        foreach (var happens in events.Split(' '))
        {
            if (happens == "alert")
                ErrorManager.Instance.HandleRetryResponse(ServerDataManager.ServerErrorType.NoConnection);
            else if (happens == "answer")
                SystemAlert.Open!.Dismiss();
            else
                game.SetFocus(happens == "return");
            game.Wait(0.5f);
            // The mission must stand still after each event but the last; no word occurs twice in
            // a case, so comparing words is enough.
            Assert.True(PauseManager.Instance.GamePaused() || happens == events.Split(' ')[^1]);
        }

        Assert.Equal((isPausedAfterwards, isPausedAfterwards), (PauseManager.Instance.GamePaused(), Shows("Paused")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mission_that_comes_in_while_the_player_looks_elsewhere_waits_for_him(bool hasLoaded)
    {
        using var game = InFirstMission();
        var first = Mission;
        game.Press(Key.Escape);
        game.Press("Restart");
        // Either the focus goes while the new mission is still loading, or just after it has come
        // in.
        if (hasLoaded)
            game.WaitUntil(() => Mission != first);

        game.SetFocus(false);
        game.Wait(30);
        Assert.NotSame(first, Mission);
        game.SetFocus(true);
        game.WaitForControl();

        // Thirty seconds went by without the focus; a timer of at most 3 shows that they were not
        // counted.
        Assert.InRange(Mission.missionTimer, 0, 3);
    }

    /// <summary>As when he reads on elsewhere while the program starts.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_looks_elsewhere_while_the_game_starts_comes_back_to_a_mission_that_begins(int sessions)
    {
        using var game = Started();
        // With 0 the condition holds at once and the focus goes at the very start; with 1 it goes
        // when a session begins to load.
        game.WaitUntil(() => sessions == 0 || GameSessionController.Instance?.LoadingSession != null);

        game.SetFocus(false);
        game.WaitUntil(() => MissionManager.SessionMission != null);
        game.Wait(10);
        game.SetFocus(true);
        game.WaitForControl();

        Assert.InRange(Mission.missionTimer, 0, 3);
        game.Press(Key.Escape);
        // The button is there only if the pause screen opens, so this also shows that the keys
        // work again.
        game.Press("Resume");
    }

    [Fact]
    public void On_a_slow_machine_too_the_first_words_are_who_the_target_is()
    {
        using var game = Started();
        game.WaitUntil(() => GameSessionController.Instance?.LoadingSession != null);
        // About three frames a second, from the loading of the session on.
        game.FrameSeconds = 0.3f;

        game.WaitForText("White suit, red tie");
    }

    [Fact]
    public void A_pause_that_is_asked_for_as_the_mission_ends_does_not_hide_its_results()
    {
        using var game = InFirstMission();

        // The key follows the death with no wait between them, so the pause is asked for before
        // the results are up.
        Player!.GetAIBrain()!.KillMe();
        game.Press(Key.Escape);

        game.WaitFor(MenuModes.missionComplete);
        Assert.False(PauseManager.Instance.GamePaused());
    }

    /// <summary>
    /// Two counters in one case are counted in the same moment, and the more precise reason has to
    /// win.
    /// </summary>
    [Theory]
    [InlineData("playerDeaths", "You were killed")]
    [InlineData("playerDeaths playerSniped", "A marksman got you first")]
    [InlineData("civilian_kills", "You shot a civilian")]
    [InlineData("", "Time ran out")]
    public void A_loss_says_why(string counted, string reason)
    {
        using var game = InFirstMission();

        if (counted == "")
            Mission.OnMissionTimeout();
        else
            Array.ForEach(counted.Split(' '), Count);

        game.WaitForText(reason);
        game.WaitFor(MenuModes.missionComplete);
        Assert.Equal((0, 1), (Record.w, Record.l));
    }

    [Fact]
    public void A_win_without_the_bullet_camera_ends_once_and_a_death_right_after_it_changes_nothing()
    {
        using var game = InFirstMission();

        // Counting the kill directly wins the mission with no bullet in flight, and so without its
        // camera.
        Count("collector_kills");
        game.WaitUntil(() => Mission.MissionEndRequested, seconds: 1);
        // The end has been requested but the results are not up yet; a death in this gap must not
        // turn the win into a loss.
        Count("playerDeaths");
        game.Wait(0.5f);

        Assert.False(Shows("You were killed"));
        game.WaitFor(MenuModes.missionComplete);
        Assert.Equal((1, 0), (Record.w, Record.l));
    }

    [Fact]
    public void Without_the_energy_for_it_a_new_player_starts_in_the_main_menu()
    {
        using var game = InFirstMission();
        // With its energy card deleted, the profile cannot pay for the mission that a new player
        // would otherwise start in.
        game.Await(
            ProfileManager.Instance.DebugRequestDeleteCard(ProfileManager.Instance.FindCard("commodityEnergy")!.IID!)
        );

        game.Restart();
        game.Press("Wait");

        game.WaitFor(MenuModes.mainMenu);
        Assert.False(UIRoot.IsModalActive());
    }

    static void Count(string counter) => MissionManager.Instance.AddToCriteria([counter, "", ""]);

    static (int Markers, int Brains) Census() => (Find.AllActive<MarkUp>().Count, Find.AllActive<AIBrain>().Count);
}
