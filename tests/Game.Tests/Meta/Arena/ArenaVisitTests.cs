/*
 * Plays arena matches in the whole game, from the main menu through the search for opponents and
 * the fight to the results and back. AtTheArena starts a game, grants a fitting weapon and opens
 * the arena; FindOpponents then brings up the bots, after which a test presses Start and waits for
 * control. Matches are cut short by setting the mission timer, and schedules are passed by moving
 * the clock. What happened is read from the texts on screen and from the game's shared managers,
 * so values to compare with are noted before the step that changes them.
 */
using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Arena;

public class ArenaVisitTests
{
    /// <summary>
    /// Looked up anew at each use, so that no test holds on to the manager of an earlier game.
    /// </summary>
    static ProfileManager Profile => ProfileManager.Instance;

    [Fact]
    public void A_match_pays_what_its_results_show_and_can_be_played_again()
    {
        using var game = AtTheArena();
        game.Press("Button: Cost 3");
        // Read after the stake is chosen and before the match starts, so the difference of 3 below
        // is the stake. The tolerance lets the amount drift a little while the game runs.
        var energy = Profile.CommodityProduction("commodityEnergy");
        FindOpponents(game);
        Assert.Equal(3, Texts().Count(text => text.StartsWith("Bot ", StringComparison.Ordinal)));
        game.Press("Start");
        game.WaitForControl();
        Assert.Equal(energy - 3, Profile.CommodityProduction("commodityEnergy"), 0.1f);

        // Noted after the start, so that the differences at the end are what the match itself
        // paid.
        var (cash, points) = (Profile.Cash, Profile.Commodity("commodityCPGiven"));
        var marksman = new Marksman(game);
        marksman.Shoot("wave0");
        marksman.Shoot("wave1");
        marksman.Shoot("prize");
        var opponents = Mission.GetMissionScorecard().FindAll(row => row.charID > 0);
        // During the match an opponent's score has to be above zero and still below the final one
        // that is set for him.
        Assert.All(opponents, row => Assert.InRange(row.score, 1, row.metaArenaScore.Score - 1));
        (Mission.missionScore, Mission.numKills) = (20_000, 40); // after a defeat he would be offered something
        // Leaves the match one second to run. The score and the kills are set before this, while
        // they can still count towards the result.
        GameHUDManager.Instance.SetShowMissionTimer(1);
        game.WaitFor(MenuModes.arenaMission);
        game.Wait(4);

        // These are the rows fetched during the match, read again: their running scores must have
        // reached the final ones.
        Assert.Equal(opponents.ConvertAll(row => row.metaArenaScore.Score), opponents.ConvertAll(row => row.score));
        Assert.Contains(MenuMode_Helpers.FormatNumber(Profile.Cash - cash), Texts());
        Assert.Contains(MenuMode_Helpers.FormatNumber(Profile.Commodity("commodityCPGiven") - points), Texts());
        // Without this a match that paid nothing, and showed as much, would pass the two checks
        // above.
        Assert.True(Profile.Cash > cash && Profile.Commodity("commodityCPGiven") > points);

        Assert.Equal(1, Profile.ArenaWinStreak);

        game.Press("Button: Cost 1", "Play again");
        game.WaitForText("Bot ");
        game.Press("Start");
        game.WaitForControl();
        // The first match ended with 20,000, so a score carried over into the second would show
        // here.
        Assert.Equal(0, Mission.missionScore);

        // The win above has made the streak 1, so there is something to lose and the question
        // names it.
        game.Press(Key.Escape);
        game.WaitForText("Your winning streak ends");
    }

    [Fact]
    public void Who_is_killed_can_buy_his_way_back_and_finds_his_attackers_gone()
    {
        using var game = AtTheArena();
        FindOpponents(game);
        game.Press("Start");
        game.WaitForControl();
        var brain = Player!.GetAIBrain()!;
        // Somebody must be attacking before the player dies, or finding no attacker afterwards
        // would prove nothing.
        game.WaitUntil(() => AIBrainManager.Instance.LivingBrains().Any(IsAttacking));
        var gold = Profile.Hard;

        // Damage of the full health kills whatever health he has left.
        brain.HitBrain(new HitInfo { damage = brain.maxHealth });
        game.WaitForText("Return now");
        game.Press("Return now");
        // Three seconds are the limit for the paid return, which costs the 3 gold checked next.
        game.WaitUntil(() => !brain.IsDead(), seconds: 3);

        Assert.Equal(gold - 3, Profile.Hard);
        Assert.DoesNotContain(AIBrainManager.Instance.LivingBrains(), IsAttacking);
        Assert.Equal(1, Mission.numDeaths);

        // An enemy counts as attacking while his attack action has a weight above zero. The
        // pattern is also false where he has no such action.
        static bool IsAttacking(AIBrain brain) =>
            brain.IsEnemy() && brain.FindAIActionTypeAndBase<AIAction_Attack>() is { actionWeight: > 0 };
    }

    [Fact]
    public void Whoever_hits_nobody_is_told_what_to_do_and_shown_the_nearest_man()
    {
        using var game = AtTheArena();
        FindOpponents(game);
        game.Press("Start");
        game.WaitForControl();
        Assert.True(Shows(TextManager.Msg("TX_Obj_Arena")) && Shows("Time left"));
        // Nobody is marked after nine seconds and one man is after thirteen, so the hint has to
        // come in between.
        game.Wait(9);
        Assert.Empty(Marked());

        game.Wait(4);

        Assert.Single(Marked());

        static IEnumerable<AIBrain> Marked() =>
            AIBrainManager.Instance.LivingBrains().Where(EnemyTagManager.Instance.IsTagged);
    }

    [Fact]
    public void Whoever_falls_still_sees_the_place_and_the_game_waits_while_he_is_offered_the_store()
    {
        using var game = AtTheArena();
        FindOpponents(game);
        game.Press("Start");
        game.WaitForControl();
        var brain = Player!.GetAIBrain()!;
        var eyes = PlayerController.GetMainCamera()!.Transform;
        // Where the camera stood before the death; it may be at most 0.3 away from there while the
        // player lies dead.
        var place = eyes.Position;
        Assert.True(ShowsRifle());

        brain.HitBrain(new HitInfo { damage = brain.maxHealth });
        game.WaitForText("Return now");
        game.Wait(3); // his body lies behind the sandbags now
        Assert.False(ShowsRifle());
        Assert.Equal(0, Vector3.Distance(place, eyes.Position), 0.3f);
        // The open dialog must hold up the return. Twelve seconds under it leave him dead, while
        // after it is closed he has to come back within ten without pressing "Return now".
        ModalDialog_GenericConfirmation.ShowOneButtonPositive("TX_DIALOG_Quit_Title", "Store?", "TX_GENERIC_OK", null);
        game.Wait(12);
        Assert.True(brain.IsDead());
        game.Press(Key.Escape);
        game.WaitUntil(() => !brain.IsDead(), seconds: 10);
        game.Wait(0.1f);
        Assert.True(ShowsRifle());

        static bool ShowsRifle() => Weapon.SceneObject.GetBelow<Renderer>()!.Enabled;
    }

    [Fact]
    public void Whoever_gives_a_match_up_is_asked_while_it_goes_on_and_gets_nothing_for_it()
    {
        using var game = AtTheArena();
        FindOpponents(game);
        game.Press("Start");
        game.WaitForControl();
        var cash = Profile.Cash;
        var time = Mission.missionTimer;

        game.Press(Key.Escape);
        game.WaitForText("Give up the match?");
        game.Wait(1);
        // The timer has gained more than a second since before Escape, so the match ran on behind
        // the question.
        Assert.True(Mission.missionTimer > time + 1);
        // Playing on comes first and giving up second, so one match goes through both answers.
        game.Press("Play on");
        game.WaitForControl();
        game.Press(Key.Escape);
        game.Wait(0.5f);
        game.Press("Give up");

        game.WaitFor(MenuModes.mainMenu);
        Assert.Equal(cash, Profile.Cash);
        // Entering and searching again shows that the abandoned match has left nothing behind that
        // blocks a new one.
        EnterArena(game);
        FindOpponents(game);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_still_asked_whether_he_gives_up_when_the_time_is_over_sees_the_scores_instead(bool saysYes)
    {
        using var game = AtTheArena();
        FindOpponents(game);
        game.Press("Start");
        game.WaitForControl();
        game.Press(Key.Escape);
        game.WaitForText("Give up the match?");
        if (saysYes)
            game.Press("Give up");
        // Time runs out almost at once, with the question still open or just answered with yes.
        // Both cases must end at the scores and the arena screen, whereas giving up in time leads
        // to the main menu.
        GameHUDManager.Instance.SetShowMissionTimer(0.01f);

        game.WaitForText("Final scores");
        game.Wait(0.3f);

        Assert.False(Shows("Give up the match?"));
        game.WaitFor(MenuModes.arenaMission);
    }

    [Fact]
    public void A_loser_is_offered_something_before_he_plays_again()
    {
        using var game = AtTheArena();
        // Both lessons are consumed before the match begins, so that neither is still due when it
        // is lost.
        foreach (var lesson in (string[])["slowMo", "armour"])
            TutorialManager.Instance.Consume(lesson);
        FindOpponents(game);
        game.Press("Start");
        game.WaitForControl();
        // No score is set before the time runs out, and so the player loses.
        GameHUDManager.Instance.SetShowMissionTimer(1);
        game.WaitFor(MenuModes.arenaMission);

        Assert.Equal(-1, PoseOfPlayer());
        // "No, thanks" declines the offer that comes between the results and the next match.
        // Without an offer there would be nothing to press and the test would fail.
        game.Press("Play again", "No, thanks");
        game.WaitForText("Start");
        Assert.Equal(0, PoseOfPlayer());

        // Viewers without a figure give null, which OfType drops. Single then demands exactly one
        // animator, so a second figure on screen fails the test.
        static int PoseOfPlayer() =>
            Find.AllActive<SpawnViewer>()
                .Select(static viewer => viewer.Brain()?.ownerAnim)
                .OfType<Animator>()
                .Single()
                .GetInt(AnimationConstants.animVAR_SuccessState);
    }

    [Fact]
    public void A_double_click_that_leaves_the_results_looks_for_no_opponents()
    {
        using var game = AtTheArena();
        FindOpponents(game);
        game.Press("Start");
        game.WaitForControl();
        (Mission.missionScore, Mission.numKills) = (20_000, 40); // after a defeat he would be offered something
        GameHUDManager.Instance.SetShowMissionTimer(1);
        game.WaitFor(MenuModes.arenaMission);

        game.Press("Continue");
        // The pointer still rests where "Continue" was, so this second click lands on whatever has
        // taken its place. Had it begun a search, "Find opponents" would no longer be shown.
        game.ClickAt(Input.Pointer);
        game.Wait(2);

        Assert.True(Shows("Find opponents"));
    }

    [Fact]
    public void When_an_arena_closes_the_screen_begins_anew_with_the_next()
    {
        using var game = AtTheArena();
        FindOpponents(game);
        // The arena closes after the opponents are found and before the match begins, so Start has
        // to lead to the next arena instead of into a fight. The second move of the clock has no
        // press after it: there the screen must change by itself.
        game.MoveClock(TimeSpan.FromHours(2));
        game.Press("Start");
        WaitForTheNext();

        game.MoveClock(TimeSpan.FromHours(2));
        WaitForTheNext();

        game.Press(Key.Escape);
        game.WaitFor(MenuModes.mainMenu);

        void WaitForTheNext()
        {
            // The title is read after the clock has moved, so it is that of the match scheduled by
            // then.
            game.WaitForText(ArenaManager.Instance.ScheduledMatch()!.ResolvedMapTitle());
            game.WaitFor(MenuModes.arenaMission);
        }
    }

    [Fact]
    public void Without_a_schedule_the_player_is_told_and_sent_back()
    {
        using var game = InMainMenu(guided: false);
        // With an empty list the arena has no match to offer. This has to happen before its panel
        // is pressed.
        MatchScheduleManager.Instance.AddMatchScheduleItems("Arena", []);

        game.Press(TextManager.Msg("TX_MAINMENU_Panel_Arena_Title"));
        game.WaitForText("No arena is open");
        game.Press("Close");

        game.WaitFor(MenuModes.mainMenu);
    }

    [Fact]
    public void A_match_that_a_restart_cut_off_has_no_results()
    {
        using var game = AtTheArena();
        FindOpponents(game);
        // The expected errors are announced before the server stops, or they would count against
        // the test.
        game.Tolerate("NoConnection", "Restart", "UserCancel");
        game.StopServer();
        game.Press("Start");
        game.WaitUntil(() => SystemAlert.Open != null);
        // The server must be up again before "Restart" is answered, because the restarted game
        // needs it to reach the main menu.
        game.StartServer();
        game.Answer("Restart");
        game.WaitUntil(() => GameFlow.ShellCycleCount() == 1);
        game.WaitFor(MenuModes.mainMenu);

        // Had the unfinished match left results behind, they would stand here in place of "Find
        // opponents".
        EnterArena(game);
        FindOpponents(game);
    }

    [Fact]
    public void Who_is_short_of_cash_is_led_to_the_arena_and_told_how_it_works()
    {
        using var game = InMainMenu(guided: false);
        var tutorials = TutorialManager.Instance;
        tutorials.enableTutorial = true;
        // Whatever does not belong to "arena" is consumed, so no other lesson can step in. Records
        // are chosen by profileID but consumed by friendlyID; "arenaIntro" below starts the
        // lesson, and "arena" is what is complete at the end.
        foreach (var other in tutorials.tutorialData.FindAll(record => record.profileID != "arena"))
            tutorials.Consume(other.friendlyID);

        tutorials.StartTutorial("arenaIntro");
        game.FollowPointer();
        game.WaitFor(MenuModes.arenaMission);
        game.WaitForText("three opponents");
        game.WaitUntil(static () => Find.Active<ModalDialog_Tutorial>()?.spawnViewer?.Brain() != null, seconds: 5);
        game.Press("Continue");
        game.WaitForText("back in eight seconds");
        game.Press("Continue");
        game.WaitUntil(() => !UIRoot.IsModalActive());
        FindOpponents(game);

        Assert.True(tutorials.IsComplete("arena"));
        Assert.Null(tutorials.GetActiveTutorial());
    }

    [Fact]
    public void Who_has_no_weapon_for_the_arena_is_shown_one_in_the_armoury()
    {
        // AtTheArena is no use here, since it grants the very weapon that has to be missing.
        using var game = InMainMenu(guided: false);
        // Set before the arena is entered, so that the screen opens with a match that demands an
        // automatic weapon.
        ArenaManager.Instance.SetScheduledMatchOverride("highWatch");
        EnterArena(game);
        if (Shows("Download"))
            game.Press("Download");
        game.WaitForText("Find opponents");

        game.Press("Find opponents");
        game.WaitUntil(static () => Find.Active<ModalDialog_WeaponCriteria>() != null);
        game.Wait(1);
        Assert.Contains("This job needs: Automatic.", Texts());
        // The call needs a variable to pass by reference; what it writes there is not used.
        var side = MenuOverlay_Tutorial.FocusOrientation.None;
        game.ClickOn(ModalDialog_WeaponCriteria.GetUpgradeButton(ref side)!);
        game.WaitFor(MenuModes.armory);

        Assert.Equal("weaponAutomaticR1", WeaponManager.Instance.GetCrewWeaponBaseID());
    }

    /// <summary>
    /// The caller owns the game that is returned and has to dispose of it, as the tests do with
    /// "using".
    /// </summary>
    static WholeGame AtTheArena()
    {
        var game = InMainMenu(guided: false);
        game.Grant("weaponAutomaticR1"); // one of the arenas asks for it
        EnterArena(game);
        return game;
    }

    static void EnterArena(WholeGame game)
    {
        game.Press(TextManager.Msg("TX_MAINMENU_Panel_Arena_Title"));
        game.WaitFor(MenuModes.arenaMission);
    }

    /// <summary>
    /// Needs the arena screen with its search button, and returns once a bot's name is shown, when
    /// Start can be pressed.
    /// </summary>
    static void FindOpponents(WholeGame game)
    {
        game.Press("Find opponents");
        game.WaitForText("Bot ");
    }
}
