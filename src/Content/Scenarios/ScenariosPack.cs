using System.Text;

namespace Vaskel.Content.Scenarios;

/// <summary>Every scenario, in the buckets in which the server hands them out.</summary>
public sealed class ScenariosPack() : Pack("scenarios")
{
    /// <summary>Each with its region's folder, and the level that it is played in; the menus have none.</summary>
    public static IEnumerable<(string Folder, string? Level, ScenarioData Data)> Scenarios() =>
        [
            (ScenarioInstance.MenuFolder, null, MenuScenario.Make("sc_ui1")),
            (ScenarioInstance.MenuFolder, null, MenuScenario.Make("sc_ui2")),
            ("RegionSHP", ValleyLevel.Name, Paymaster.Make().ToData()),
        ];

    public override void Fill(PackWriter pack)
    {
        var buckets = Scenarios()
            .Select(scenario => (scenario.Folder, File: $"{scenario.Data.scenarioID}.json", scenario.Data))
            .GroupBy(
                scenario => ScenarioFiles.BucketName(scenario.Folder, scenario.File),
                scenario => KeyValuePair.Create(scenario.File, Encoding.UTF8.GetBytes(Json.Write(scenario.Data)))
            );
        foreach (var bucket in buckets)
            pack.AddFile(bucket.Key, DataBucket.Pack([.. bucket]));
    }
}
