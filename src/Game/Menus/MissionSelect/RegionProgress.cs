// UNFINISHED: knows only the rifle missions of the region that the player is in.
/// <summary>A region's missions, with the stars that the player has earned in them.</summary>
public sealed class RegionProgress
{
    public RegionProgress()
    {
        var missions = MissionManager.Instance;
        ID = missions.ProfileRegion(MissionManager.rifleMissionType);
        var set = missions.GetCampaign(ID)?.rifleMissions ?? "";
        Missions =
        [
            .. (missions.MissionIDs(ID, set) ?? [])
                .Select(stage => missions.MissionData(ID, set, stage))
                .OfType<MetaMissionData>(),
        ];
    }

    public string ID { get; }

    public List<MetaMissionData> Missions { get; }

    public string Name => TextManager.Msg($"TX_REGION_{ID}");

    /// <summary>As "2 / 15".</summary>
    public string StarsText => $"{Missions.Sum(Stars)} / {Missions.Count * MissionManager.objectivesPerMission}";

    public static int Stars(MetaMissionData mission) =>
        Enumerable.Range(0, MissionManager.objectivesPerMission).Count(mission.GetObjectiveState);
}
