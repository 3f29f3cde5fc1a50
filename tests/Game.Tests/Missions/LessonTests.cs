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

        Assert.True(MenuMode_InGame.IsSlowMoActive());
        game.WaitUntil(static () => Time.Scale == 1, seconds: 20);
    }
}
