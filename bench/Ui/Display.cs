/*
 * Measures what the mission display adds to a frame by running one game with its parts shown and
 * hidden in turn. TaggedGuards supplies the mission, with guards tagged at the start so that they
 * get markers.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using Vaskel.Tests;

namespace Vaskel.Bench;

/// <summary>A mission without a window, so that drawing the world doesn't hide what the display costs.</summary>
public static class Display
{
    const int Enemies = 10;
    const int Turns = 30;

    public static Result A_missions_frame_with_the_display_and_ten_markers()
    {
        using var game = WholeGame.Playing(TaggedGuards());
        game.Wait(5);
        // Gathered once, after five seconds of play and before anything is hidden, because
        // AllActive wouldn't find hidden markers.
        List<SceneObject> parts =
        [
            MenuController.GetSceneUIRoot(MenuMode_InGame.modeScene)!.SceneObject,
            .. Find.AllActive<EnemyHUD>().Select(static marker => marker.SceneObject),
        ];
        var (with, without) = (double.MaxValue, double.MaxValue);
        for (var turn = 0; turn < Turns; turn++)
            (with, without) = (Math.Min(with, Frame(shown: true)), Math.Min(without, Frame(shown: false)));
        return new Result(with, without, 1.15);

        double Frame(bool shown)
        {
            parts.ForEach(part => part.Active = shown);
            return Measures.Best(() => game.Wait(0.01f), runs: 8, repeats: 10);
        }
    }

    static Scenario TaggedGuards()
    {
        // The measurement plays some 48 seconds of game time, so an alarm after an hour can't
        // disturb it.
        var scenario = new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 3600);
        for (var i = 0; i < Enemies; i++)
        {
            // Guards start one unit apart instead of inside each other.
            var place = Market.SouthWest with { Position = Market.SouthWest.Position + new Vector3(i, 0, 0) };
            var guard = Script.Guard($"guard{i}", "Private").Walks(place, Market.SouthEast);
            scenario.Add(guard);
            scenario.Add(Script.When(Script.Start).Then(Script.Tag(guard)));
        }
        return scenario;
    }
}
