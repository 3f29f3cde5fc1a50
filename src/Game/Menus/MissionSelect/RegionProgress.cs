/// <summary>The missions of a region whose types the menus list, and how far the player has got in them.</summary>
public sealed class RegionProgress(string regionID)
{
    /// <summary>In the order of their buttons.</summary>
    public static string[] ListedTypes => MetaConstsManager.metaConsts.uiMissionTypesSortedForDisplayONLY ?? [];

    public string ID => regionID;

    public string Name => TextManager.Msg($"TX_MISSION_{regionID}_Location");

    /// <summary>Set by set; empty until the region's data is loaded.</summary>
    public List<MetaMissionData> Missions { get; } =
    [
        .. from set in MissionManager.Instance.MissionSetIDs(regionID) ?? []
        from stage in MissionManager.Instance.MissionIDs(regionID, set) ?? []
        let mission = MissionManager.Instance.MissionData(regionID, set, stage)
        where mission != null && RegionStars.Counts(mission, MetaConstsManager.metaConsts)
        select mission,
    ];

    public int Stars => RegionStars.Of(Missions, MetaConstsManager.metaConsts, ResultsOf);

    public int MostStars => Missions.Count * MissionManager.objectivesPerMission;

    /// <summary>Whether the player can start a mission, as far as the loaded tables tell.</summary>
    public static bool MayBePlayed(string key, string stage)
    {
        var missions = MissionManager.Instance;
        var regions = missions.RegionIDs();
        if (regions.Count == 0)
            return true;
        if (missions.MissionHashToRegionID(key) is not { } region)
            return false;
        return regions.IndexOf(region) <= ProfileManager.Instance.MaxUnlockedRegion
            && (
                !missions.RegionDataLoaded(region)
                || MissionOrder
                    .Open(
                        (missions.MissionIDs(region, key) ?? []).Select(id => missions.MissionData(region, key, id)!),
                        static mission => StarsOf(mission) > 0,
                        IsShown
                    )
                    .Any(mission => mission.missionID == stage)
            );
    }

    public static int StarsOf(MetaMissionData mission) => ResultsOf(mission)?.Stars ?? 0;

    /// <summary>As "Region 02".</summary>
    public static string NumberText(int index) =>
        MenuMode_Helpers.WithValue("TX_MISSION_Region", MenuMode_Helpers.FormatNumberPadded(index + 1, 2));

    public List<MetaMissionData> OfType(string type) => Missions.FindAll(mission => mission.MissionType == type);

    /// <summary>The share of the type's stars that have been won.</summary>
    public float ShareOf(string type) =>
        OfType(type) is [_, ..] missions ? (float)missions.Average(StarsOf) / MissionManager.objectivesPerMission : 0;

    /// <summary>
    /// A type's first mission decides for all. A player who has won one of them keeps the type, even if its condition
    /// has become harder since.
    /// </summary>
    public bool IsLocked(string type) =>
        OfType(type) is [var first, ..] missions && !IsShown(first) && !missions.Exists(static one => StarsOf(one) > 0);

    /// <summary>The listed types that the region has.</summary>
    public List<string> Types() => [.. ListedTypes.Where(type => Missions.Exists(one => one.MissionType == type))];

    public List<MetaMissionData> Playable(string type) =>
        [
            .. OfType(type)
                .GroupBy(static mission => mission.UID)
                .SelectMany(static set => MissionOrder.Open(set, static mission => StarsOf(mission) > 0, IsShown)),
        ];

    static MetaUserStageData? ResultsOf(MetaMissionData mission) =>
        MissionManager.Instance.MissionUserStageData(mission.UID, mission.missionID);

    static bool IsShown(MetaMissionData mission) =>
        string.IsNullOrEmpty(mission.showCriteria)
        || ProfileManager.Instance.EvaluateExpressionBool(mission.showCriteria);
}
