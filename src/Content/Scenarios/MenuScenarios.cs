namespace Vaskel.Content.Scenarios;

/// <summary>The figures that menus show: the player, his spotter, his handler, and a stand-in for all others.</summary>
sealed class MenuScenarios() : ScenariosPack(ScenarioInstance.MenuFolder)
{
    public override IEnumerable<(string? Level, ScenarioData Data)> Scenarios() =>
        [(null, Make("sc_ui1")), (null, Make("sc_ui2"))];

    static ScenarioData Make(string id) =>
        new Scenario(id, default(Place))
        {
            Script.Guard("figure", "Officer").Later(),
            Script.Spotter(),
            Script.Civilian("SpawnTutorial", "Handler").Later(),
        }.ToData();
}
