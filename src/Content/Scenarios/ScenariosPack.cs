using System.Text;

namespace Vaskel.Content.Scenarios;

/// <summary>The scenarios of a region, in the buckets that the server hands out. Each region has a subclass.</summary>
/// <param name="region">The region's id, such as "RegionSHP".</param>
public abstract class ScenariosPack(string region) : Pack($"scenarios-{region}")
{
    public string Region => region;

    /// <summary>Each scenario with the scene of its navigation mesh, such as "Valley"; null if nobody walks.</summary>
    public abstract IEnumerable<(string? Level, ScenarioData Data)> Scenarios();

    public override void Fill(PackWriter pack)
    {
        var buckets = Scenarios()
            .Select(scenario => (File: $"{scenario.Data.scenarioID}.json", scenario.Data))
            .GroupBy(
                scenario => ScenarioFiles.BucketName(region, scenario.File),
                scenario => KeyValuePair.Create(scenario.File, Encoding.UTF8.GetBytes(Json.Write(scenario.Data)))
            );
        foreach (var bucket in buckets)
            pack.AddFile(bucket.Key, DataBucket.Pack([.. bucket]));
    }

    protected static IEnumerable<(string? Level, ScenarioData Data)> In(string level, params Scenario[] scenarios) =>
        scenarios.Select(scenario => ((string?)level, scenario.ToData()));
}
