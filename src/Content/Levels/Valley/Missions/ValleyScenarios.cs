using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

sealed class ValleyScenarios() : ScenariosPack("RegionSHP")
{
    public override IEnumerable<(string? Level, ScenarioData Data)> Scenarios() =>
        In(ValleyLevel.Name, Paymaster.Make());
}
