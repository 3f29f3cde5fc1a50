/*
 * Runs whole games in which a lesson interrupts the mission, and checks what the player sees and
 * can do meanwhile and afterwards. Some tests build a small scenario whose lesson on slow motion
 * begins two seconds after the start, others enter a campaign mission that brings its own lesson.
 * They wait until the message shows, press keys as a player would, and then read the time scale,
 * the fire control and the markers. A lesson that holds the mission has a time scale of 0, and
 * IsTaught tells whether its message can be seen.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Tests;

public class LessonTests
{
    [Fact]
    public void Slow_motion_that_a_lesson_asks_for_runs_and_ends()
    {
        var lesson = new Lesson(Lesson.Subject.SlowMo, "TX_Lesson_SlowMo");
        using var game = WholeGame.Playing(
            new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 600)
            {
                lesson,
                When(Start).After(2).Then(lesson.Begin),
            }
        );
        game.WaitUntil(MenuOverlay_Tutorial.InGamePointerShowing);

        game.Press(Key.Digit1);

        // This is checked before the wait, because a time scale of 1 would also be reached if slow
        // motion had never begun.
        Assert.True(MenuMode_InGame.IsSlowMoActive());
        game.WaitUntil(static () => Time.Scale == 1, seconds: 20);
    }

    [Fact]
    public void The_pause_screen_covers_a_lesson_that_holds_the_mission_still_and_leaves_it_as_it_was()
    {
        var lesson = new Lesson(Lesson.Subject.SlowMo, "TX_Lesson_SlowMo");
        using var game = WholeGame.Playing(
            new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 600)
            {
                lesson,
                When(Start).After(2).Then(lesson.Begin),
            }
        );
        game.WaitUntil(IsTaught);
        Assert.Equal(0, Time.Scale);

        // The second round shows that the first pause has not used up or changed what the lesson
        // needs to come back.
        for (var pause = 0; pause < 2; pause++)
        {
            game.Press(Key.Escape);
            game.WaitForText("Restart");
            Assert.False(IsTaught());
            game.Press(Key.Escape);
            game.WaitUntil(IsTaught);
            Assert.False(WholeGame.Shows("Restart"));
        }

        // Half a second gives a late effect of closing the pause screen time to show; the world
        // must still stand and the fire control must still be off.
        game.Wait(0.5f);
        Assert.Equal((0, false), (Time.Scale, MenuMode_InGame.Current!.touchDetectFire.IsActive()));
        game.Press(Key.Digit1);
        Assert.True(MenuMode_InGame.IsSlowMoActive());
        game.WaitUntil(static () => Time.Scale == 1, seconds: 20);
        // The fire control comes back only with the end of the lesson, so it is read after the
        // time scale is 1 again.
        Assert.True(MenuMode_InGame.Current.touchDetectFire.IsActive());
    }

    [Fact]
    public void A_lesson_on_a_power_up_that_the_operator_has_switched_off_holds_nobody_up()
    {
        var lesson = new Lesson(Lesson.Subject.SlowMo, "TX_Lesson_SlowMo");
        using var game = WholeGame.Playing(
            new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 600)
            {
                lesson,
                When(Start).After(2).Then(lesson.Begin),
            }
        );
        // The button is emptied before the lesson is due at two seconds, so the lesson finds
        // nothing that the player could press.
        MenuMode_InGame.Current!.ButtonOf(MenuMode_InGame.PowerUpBtn.slowMoBtn).Populate(null);

        // Five seconds reach well past the start of the lesson; a shorter wait than two would
        // prove nothing.
        game.Wait(5);

        Assert.Equal((1, false), (Time.Scale, IsTaught()));
        Assert.True(MenuMode_InGame.Current.touchDetectFire.IsActive());
    }

    [Fact]
    public void Who_restarts_in_mid_lesson_sees_the_film_again_between_its_bars()
    {
        using var game = WholeGame.In(CampaignMission.Named("SHP/sn1"));
        game.WaitUntil(IsTaught, seconds: 30);

        game.Press(Key.Escape);
        game.Press("Restart");
        // The old mission must leave the screen first, or the next wait could look at that one
        // instead of the restarted one.
        game.WaitUntil(() => WholeGame.CurrentScreen != MenuController.MenuModes.inGame);
        game.WaitUntil(() => CutsceneManager.Playing != null && MenuMode_InGame.Current!.IsLetterboxVisible());
        var camera = PlayerController.GetMainCamera()!;
        // Both are values read at this moment, so the camera can move on without changing them. A
        // distance of at least 0.5 a second later shows that the film is really moving it.
        var (place, lens) = (camera.Transform.Position, camera.FieldOfView);
        game.Wait(1);

        Assert.True(MenuMode_InGame.Current!.IsLetterboxVisible());
        Assert.InRange(Vector3.Distance(camera.Transform.Position, place), 0.5f, 100);
        Assert.Equal(40, lens);
    }

    [Fact]
    public void The_world_stands_still_only_once_a_lesson_says_why()
    {
        using var game = WholeGame.In(CampaignMission.Named("DAM/sr4"));
        game.WaitUntil(static () => Time.Scale == 0);
        // The message has a tenth of a second to follow the halt; a world that stops without a
        // word for longer fails.
        game.Wait(0.1f);

        Assert.True(IsTaught());
    }

    [Fact]
    public void Whom_a_lesson_speaks_of_is_marked_meanwhile_but_not_over_the_pause_screen()
    {
        using var game = WholeGame.In(CampaignMission.Named("SHP/sn1"));
        game.WaitUntil(IsTaught, seconds: 30);
        Assert.True(IsMarked());

        game.Press(Key.Escape);
        game.WaitForText("Restart");
        Assert.False(IsMarked());
        game.Press(Key.Escape);
        game.WaitUntil(IsTaught);
        Assert.True(IsMarked());

        // One visible marker on any active EnemyHUD is enough, and with none active the answer is
        // false.
        static bool IsMarked() =>
            Find.AllActive<EnemyHUD>().Exists(static marker => marker.uiGridTagged.GetIsVisibleInHierarchy());
    }

    [Fact]
    public void The_sentries_wait_for_who_reads_how_to_tell_them_from_straw()
    {
        using var game = WholeGame.In(CampaignMission.Named("DAM/sr4"));
        game.WaitUntil(IsTaught);
        // The timer is read while the lesson holds the mission. After a shot and sixty seconds it
        // must be exactly the same, so not even one frame may be counted.
        var seconds = WholeGame.Mission.missionTimer;
        game.Fire();
        game.Wait(60);

        Assert.Equal((0, seconds), (Time.Scale, WholeGame.Mission.missionTimer));
        // The key does two things at once: it ends the lesson and leaves the thermal view on,
        // which the last assertion checks.
        game.Press(Key.T);
        game.Wait(1);
        Assert.Equal((1, false), (Time.Scale, IsTaught()));
        Assert.True(PlayerController.GetHUDZoomSlider()!.GetIsThermalActive());
    }

    /// <param name="stars">That he has won in the mission in an earlier session.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_restarts_or_has_won_the_mission_is_not_taught_again(int stars)
    {
        using var game = WholeGame.In(CampaignMission.Named("DAM/sr4"));
        if (stars == 0)
        {
            game.WaitUntil(IsTaught);
            game.Press(Key.T);
            game.Press(Key.Escape);
            game.Press("Restart");
            // Without this wait, WaitForControl might be satisfied by the mission that is being
            // left.
            game.WaitUntil(() => WholeGame.CurrentScreen != MenuController.MenuModes.inGame);
            game.WaitForControl();
            MenuMode_InGame.Current!.ThermalButton.Setup(5);
        }
        else
        {
            game.Credit(stars, CampaignMission.Named("DAM/sr4"));
        }

        // Looks after every frame for eight seconds, since a lesson that flashed up and vanished
        // would escape a single check at the end.
        for (var left = 8f; left > 0; left -= WholeGame.Frame)
        {
            game.Wait(WholeGame.Frame);
            Assert.Equal((1, false), (Time.Scale, IsTaught()));
        }
        Assert.True(MenuMode_InGame.Current!.touchDetectFire.IsActive());
    }

    /// <summary>
    /// The message counts as hidden when something above it is, as under the pause screen. The
    /// overlay must already exist, or this throws.
    /// </summary>
    static bool IsTaught() => MenuOverlay_Tutorial.GetInstance()!.uiGridMessage!.GetIsVisibleInHierarchy();
}
