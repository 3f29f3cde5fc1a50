using System.Text;

namespace Vaskel.Content.Scenarios;

/// <summary>The scenarios of one region, in the buckets in which the server hands them out. Each region has one heir.</summary>
/// <param name="region">Such as "RegionSHP".</param>
public abstract class ScenariosPack(string region) : Pack($"scenarios-{region}")
{
    public string Region => region;

    /// <summary>Each with the scene that has its navigation mesh, such as "Valley"; none for one in which nobody walks.</summary>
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
