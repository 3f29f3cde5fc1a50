/*
 * Plays missions of the campaign in a whole running game. Most tests hand a Marksman to Attempt,
 * which opens a new game for each try, and look at the Outcome; the others steer the game
 * themselves to test one scene or film. Person, Mission and Shows are static and speak of the game
 * that is open, so they are used before it is disposed. The long runs over all missions and
 * weapons are explicit.
 */
namespace Vaskel.Tests;

/// <summary>The scripted marksman plays the missions of the campaign, each by its region's playbook.</summary>
public class EveryMissionTests
{
    public static TheoryData<string> Missions => [.. CampaignMission.All.Select(mission => mission.Name)];

    [Theory(Explicit = true)]
    [MemberData(nameof(Missions))]
    public void It_can_be_won_with_each_star_and_lost(string name)
    {
        var won = Attempt(name, marksman => marksman.Win());
        // Some missions can't give all stars in one run. Where the playbook knows no other way to
        // win, the first run has to earn the third star too.
        var other = Playbook.For(name).WinOtherwise == null ? won : Attempt(name, marksman => marksman.WinOtherwise()!);
        Assert.True(won.Stars[0] && won.Stars[1] && other.Stars[2], $"{won}; {other}");

        Assert.False(Attempt(name, marksman => marksman.Lose()).Won);
    }

    [Theory]
    [InlineData("SHP/sr5")] // sleepers whom the script wakes, and a lesson that holds the game
    [InlineData("SHP/hg1")] // a player who walks, and two doors
    public void It_can_be_won(string name) => Assert.True(Attempt(name, marksman => marksman.Win()).Won);

    [Fact]
    public void A_head_shot_at_the_pilot_counts_though_his_helicopter_takes_him_down() =>
        Assert.True(Attempt("DAM/bb1", marksman => marksman.Win()).Stars[1]);

    [Fact]
    public void The_first_knife_reaches_the_witness_if_nobody_stops_him() =>
        Assert.False(Attempt("SHP/sr5", marksman => marksman.Lose()).Won);

    /// <summary>
    /// The car drives towards smaller x, from 107.5 past the gate at 104. Killing the driver at 105
    /// stops it short of the gate and counts 0; at 102 it is through and counts 1.
    /// </summary>
    [Theory]
    [InlineData(105, false)]
    [InlineData(102, true)]
    public void A_car_that_a_shot_sends_off_early_counts_as_through_the_gate_once_it_has_passed_it(float x, bool counts)
    {
        using var game = WholeGame.In(CampaignMission.Named("PRT/sr2"));
        var (car, driver) = (WholeGame.Person("car")!, WholeGame.Person("chauffeur")!);
        game.WaitUntil(() => car.Transform.Position.X < 107.5f, 30); // it waits here, before the gate at 104

        game.Fire();
        game.WaitUntil(() => car.Transform.Position.X < x, 5);
        // The driver dies only after the car has reached x, so the count depends on the place and
        // not on his being alive at the end.
        driver.KillMe();
        game.Wait(5);

        Assert.Equal(counts ? 1 : 0, WholeGame.Mission.GetCriteriaParameterValue("throughGate"));
    }

    [Fact]
    public void A_click_skips_the_storys_film_and_leaves_the_player_looking_at_its_target()
    {
        using var game = WholeGame.In(CampaignMission.Named("SHP/sn1"));
        game.WaitUntil(() => CutsceneManager.Playing != null, 2);
        game.Wait(1);

        game.Fire();
        game.WaitUntil(() => WholeGame.Shows("Press 2"), 4);

        // In the viewport the middle of the picture is 0.5 in both directions, so the sergeant has
        // to stand within a twentieth of it.
        var seen = PlayerController.GetMainCamera()!.WorldToViewport(WholeGame.Person("sergeant")!.Transform.Position);
        Assert.InRange(Vector2.Distance(seen.AsVector2(), new(0.5f)), 0, 0.05f);
        // The click that skipped the film must not count as a shot.
        Assert.Equal(0, WholeGame.Mission.numShots);
    }

    [Fact]
    public void After_a_film_of_nobody_in_particular_the_player_looks_where_the_mission_wants_him_to()
    {
        using var game = WholeGame.In(CampaignMission.Named("PRT/bb1"));
        game.WaitUntil(() => CutsceneManager.Playing != null, 2);
        game.Fire();

        // The view is checked here and again half a second after the player has control, so that
        // it can neither start wrong nor swing away when it is handed over.
        game.WaitUntil(static () => CameraManager.Instance.aimWeight == 1); // the first picture after the film
        AssertView();
        game.WaitForControl();
        game.Wait(0.5f);
        AssertView();

        static void AssertView()
        {
            var wanted = ScenarioManager.Instance!.FindPlayerSpawnByMarkupID("player")!.markupRot;
            var seen = PlayerController.GetMainCamera()!.Transform.EulerAngles;
            // Compares the turn between the angles with zero, since 359 and 1 degree are close
            // although their numbers are not.
            Assert.Equal(0, Angles.Turn(wanted.X, seen.X), 1f);
            Assert.Equal(0, Angles.Turn(wanted.Y, seen.Y), 1f);
        }
    }

    [Theory]
    [InlineData("SHP/bb1")]
    [InlineData("DAM/hg1")] // in which he then walks by himself
    public void Who_clicks_on_and_on_to_get_past_a_film_doesnt_fire_when_it_ends(string mission)
    {
        using var game = WholeGame.In(CampaignMission.Named(mission));
        game.WaitUntil(() => CutsceneManager.Playing != null, 5);

        // Clicks made during the film add nothing. Once the mouse is taken each adds 0.3, so the
        // player clicks three more times, to 0.9, before he stops.
        for (var aimed = 0f; aimed < 0.8f; aimed += Ulvar.InputManager.MouseIsTaken ? 0.3f : 0)
        {
            game.Click(Input.LeftButton);
            game.Wait(0.25f);
        }

        Assert.Equal(0, WholeGame.Mission.numShots);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_radio_explains_the_scope_only_to_who_has_not_raised_it(bool raises)
    {
        using var game = WholeGame.InFirstMission();
        if (raises)
            game.RaiseScope();

        // Either text ends the wait, so the assertion below can tell which of the two came.
        game.WaitUntil(() => WholeGame.Shows("Right click") || WholeGame.Shows("Let him stop"), 20);

        Assert.Equal(!raises, WholeGame.Shows("Right click"));
    }

    [Fact]
    public void Whoever_only_looks_at_the_first_mission_doesnt_lose_it()
    {
        using var game = WholeGame.InFirstMission();
        // Long frames keep the 200 seconds down to about 2000 steps.
        game.FrameSeconds = 0.1f;

        game.Wait(200);

        Assert.False(BeaconManager.Instance!.allBrainsAlerted);
        Assert.NotNull(WholeGame.Person("collector"));
    }

    [Fact]
    public void The_last_boss_is_seen_to_fall_also_when_he_has_bled_to_death()
    {
        using var game = WholeGame.In(CampaignMission.Named("DAM/bb1"));
        game.WaitUntil(() => WholeGame.Person("holm") != null, 20);
        game.Wait(10);
        // Found while the pilot is still alive, so that the fall can be watched from its first
        // moment.
        var fall = WholeGame.Person("gunship")!.FindAIAction<AIAction_HelicopterDeath>()!;

        // Kills him by damage alone, with no shot from the player whose bullet a camera could
        // follow.
        WholeGame.Person("holm")!.HitBrain(new HitInfo { damage = 1_000_000 });
        game.WaitUntil(() => fall.IsFalling, 5);

        // Ends when the game leaves the mission or when the fall is over, whichever is first. If
        // the mission is still on screen, the fall was seen to its end.
        game.WaitUntil(() => WholeGame.CurrentScreen != MenuController.MenuModes.inGame || !fall.IsFalling, 30);
        Assert.Equal(MenuController.MenuModes.inGame, WholeGame.CurrentScreen);
    }

    [Theory(Explicit = true)]
    [InlineData("DAM/mg1", "weaponAutomaticR2", "weaponAutomaticR1")] // squads on the ice, sixty metres away
    [InlineData("DAM/mg2", "weaponAutomaticR1", "weaponAutomaticR2")] // a garrison on three sides, twenty metres away
    [InlineData("DAM/hg1", "weaponPistolR2", "weaponPistolR1", true)] // heads between machines
    [InlineData("SHP/hg1", "weaponPistolR1", "weaponPistolR2")] // three at once in a small room
    [InlineData("DAM/sg1", "weaponShotgunR2", "weaponShotgunR1")] // single men at the far end of a hall
    [InlineData("PRT/sg1", "weaponShotgunR1", "weaponShotgunR2")] // pairs, a few steps away
    public void An_average_player_does_better_with_one_weapon(
        string name,
        string better,
        string other,
        bool heads = false
    )
    {
        // Tuples compare their first parts first, so the stars decide and the haste only breaks a
        // tie. Haste is the negative of the seconds, which makes the quicker weapon the greater.
        Assert.True(With(better).CompareTo(With(other)) > 0);

        (int Stars, float Haste) With(string weapon)
        {
            // Nothing is played until the outcomes are asked for, and playing stops at the fifth
            // that counts. Both weapons start from the same numbers for luck, so neither gets the
            // steadier hand, and twenty tries leave room for some that are dropped.
            var plays = Enumerable.Range(1, 20).Select(luck => Play(weapon, luck));
            var outcomes = plays.OfType<Outcome>().Take(5).ToList();
            Assert.Equal(5, outcomes.Count);
            return (
                outcomes.Sum(outcome => outcome.Stars.Count(star => star)),
                -outcomes.Sum(outcome => outcome.Seconds)
            );
        }

        // None if somebody harmless ran into a shot, which would lose the mission with any weapon.
        Outcome? Play(string weapon, int luck)
        {
            using var game = WholeGame.In(CampaignMission.Named(name), weapon: weapon);
            var outcome = new Marksman(game) { Hand = new Random(luck), AimsAtHeads = heads }.Try();
            return WholeGame.Mission.GetCriteriaParameterValue("civilian_kills") == 0 ? outcome : null;
        }
    }

    /// <summary>
    /// The play has to finish before the game is disposed, so the Outcome is returned from inside
    /// and is all that remains of the try.
    /// </summary>
    static Outcome Attempt(string name, Func<Marksman, Outcome> play)
    {
        using var game = WholeGame.In(CampaignMission.Named(name));
        return play(new Marksman(game));
    }
}
