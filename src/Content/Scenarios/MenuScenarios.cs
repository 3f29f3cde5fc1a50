namespace Vaskel.Content.Scenarios;

/// <summary>What the menus take their figures from: the player, his spotter, and somebody who stands in for everybody else.</summary>
sealed class MenuScenarios() : ScenariosPack(ScenarioInstance.MenuFolder)
{
    const string Figure = "figure",
        Spotter = "spotter";

    public override IEnumerable<(string? Level, ScenarioData Data)> Scenarios() =>
        [(null, Make("sc_ui1")), (null, Make("sc_ui2"))];

    static ScenarioData Make(string id)
    {
        var data = new Scenario(id, default(Place))
        {
            Script.Guard(Figure, "Officer").Later(),
            Script.Civilian(Spotter, "Farmer").Later(),
        }.ToData();
        data.scenarioUIData = new()
        {
            menuModes = ["MenuMode_StoryBoard", nameof(MenuMode_MissionComplete)],
            spawnIDs = [Figure, Spotter],
            aiOverrides = ["enemy_ui_viewer", "enemy_ui_viewer"],
        };
        return data;
    }
}
