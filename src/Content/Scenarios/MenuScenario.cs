namespace Vaskel.Content.Scenarios;

/// <summary>What the menus take their figures from: the player, and somebody who stands in for everybody else.</summary>
static class MenuScenario
{
    const string Figure = "figure";

    public static ScenarioData Make(string id)
    {
        var data = new Scenario(id, default(Place)) { Script.Guard(Figure, "Officer").Later() }.ToData();
        data.scenarioUIData = new()
        {
            menuModes = ["MenuMode_StoryBoard"],
            spawnIDs = [Figure],
            aiOverrides = ["enemy_ui_viewer"],
        };
        return data;
    }
}
