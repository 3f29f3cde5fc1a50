using Vaskel.Content.Scenarios;

namespace Vaskel.Tests;

sealed partial class WholeGame
{
    /// <summary>A new player in the first mission, with its objectives, but with another scenario in its level.</summary>
    public static WholeGame Playing(Scenario scenario) => Playing(scenario.ToData());

    public static WholeGame Playing(ScenarioData scenario)
    {
        var game = Started();
        game.Guarded(() =>
        {
            game.WaitUntil(() => GameSessionController.Instance?.ActiveSession != null);
            GameSessionController.Instance!.CacheScenarioData("RegionSHP/sc_sr1.json", scenario);
            game.WaitForControl();
        });
        return game;
    }
}
