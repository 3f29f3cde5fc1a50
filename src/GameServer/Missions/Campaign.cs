namespace Vaskel.GameServer;

/// <summary>The regions, their missions and what those cost and pay.</summary>
sealed class Campaign
{
    readonly Dictionary<string, Mission> missions = [];

    public Campaign(Tables tables)
    {
        Regions = tables.Rows<Region>("Campaign.JSON");
        StarBar = tables.Rows<StarBarReward>("StarBar.JSON");
        foreach (var (index, region) in Regions.Index())
        {
            var rows = tables.Rows<Stage>($"{region.regionID}.JSON");
            for (var i = 1; i < rows.Count; i++)
                rows[i].FillInFrom(rows[i - 1]);
            foreach (var stages in rows.GroupBy(static row => row.UID ?? ""))
            {
                // No request names a region, so the key alone has to tell.
                if (!missions.TryAdd(stages.Key, new Mission(stages.Key, region, index, [.. stages])))
                    throw new ServerStartException($"The mission {stages.Key} is in two regions");
            }
        }
    }

    public List<Region> Regions { get; }

    public List<StarBarReward> StarBar { get; }

    public IEnumerable<Mission> Missions => missions.Values;

    public Mission? Mission(string key) => missions.GetValueOrDefault(key);
}

/// <summary>Stages that are played one after another.</summary>
sealed record Mission(string Key, Region Region, int RegionIndex, List<Stage> Stages)
{
    public string Type { get; } = Region.TypeOf(Key);

    public Stage? Stage(string key) => Stages.Find(stage => stage.missionID == key);
}

/// <param name="index">Its bit among the claimed rewards of its region.</param>
sealed record StarBarReward(int region, int index, int stars, string[] rewards);
