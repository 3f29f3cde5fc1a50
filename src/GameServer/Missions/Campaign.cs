namespace Vaskel.GameServer;

/// <summary>The regions, their missions, and what the missions cost and pay.</summary>
sealed class Campaign
{
    readonly Dictionary<string, Mission> missions = [];

    public Campaign(Tables tables)
    {
        Regions = tables.Rows<MetaCampaignData>(MissionManager.CampaignFile);
        StarBar = tables.Rows<StarBarReward>(DataFiles.StarBar);
        foreach (var (index, region) in Regions.Index())
        {
            var sheet = tables.Files.Source.Missions(region, tables.Consts);
            foreach (var stages in sheet.Rows.GroupBy(static row => row.UID ?? ""))
            {
                // No request names a region, so the key alone has to identify the mission.
                if (!missions.TryAdd(stages.Key, new Mission(stages.Key, region, index, [.. stages])))
                    throw new ServerStartException($"The mission {stages.Key} is in two regions");
            }
        }
    }

    public List<MetaCampaignData> Regions { get; }

    public List<StarBarReward> StarBar { get; }

    public IEnumerable<Mission> Missions => missions.Values;

    public Mission? Mission(string key) => missions.GetValueOrDefault(key);
}

/// <summary>Stages that are played one after another.</summary>
sealed record Mission(string Key, MetaCampaignData Region, int RegionIndex, List<MetaMissionData> Stages)
{
    public string Type { get; } = Region.MissionTypeOf(Key);

    public MetaMissionData? Stage(string key) => Stages.Find(stage => stage.missionID == key);
}

/// <param name="index">The reward's bit among the claimed rewards of its region.</param>
sealed record StarBarReward(int region, int index, int stars, string[] rewards);
