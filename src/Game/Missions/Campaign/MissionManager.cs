/// <summary>Holds the campaign, the missions of the loaded regions, and the mission being played.</summary>
public sealed partial class MissionManager : MonoSingletonAuto<MissionManager>, IGameFlow, IGameSession
{
    public const int objectivesPerMission = 3;
    public const string CampaignFile = "Campaign.JSON";

    public const string storyMissionType = "story";
    public const string pathMissionType = "path";
    public const string arenaMissionType = "arena";
    public const string challengeMissionType = "challenge";
    public const string vehicleMissionType = "vehicle";
    public const string pvpMissionType = "pvp";
    public const string rifleMissionType = "rifle";
    public const string automaticMissionType = "automatic";
    public const string pistolMissionType = "pistol";
    public const string shotgunMissionType = "shotgun";
    public const string bossMissionType = "boss";
    public const string unknownMissionType = "unknown";

    public const string unknownMissionUID = "????";

    const string KnownRegionKey = "NewestRegion"; // when the player last chose one

    readonly OrderedDictionary<string, RegionSheet> regions = []; // in the order in which they were first loaded
    List<MetaCampaignData> metaCampaignData = [];

    static int NewestRegion =>
        (int)
            Math.Min(
                ProfileManager.Instance.MaxUnlockedRegion,
                MetaConstsManager.metaConsts.uiMissionMaxPlayableRegion
            );

    /// <summary>Whether missions of a type belong to the story, where each type has its own class of weapons.</summary>
    public static bool IsStoryType(string missionType) =>
        missionType
            is rifleMissionType
                or automaticMissionType
                or pistolMissionType
                or shotgunMissionType
                or bossMissionType;

    public static string GetCampaignMissionUID(string? missionKey) =>
        string.IsNullOrEmpty(missionKey) ? unknownMissionUID : missionKey;

    public int EnumerateDataBoot() => 2;

    /// <summary>Loads the campaign and the first mission's scenario, so that a new player needn't wait.</summary>
    public void LoadDataBoot()
    {
        DataTable.Request<MetaCampaignData>(CampaignFile, rows => metaCampaignData = rows);
        ServerDataManager.Instance.RequestBucket(ScenarioFiles.BucketName("RegionSHP", "sc_sr1"));
    }

    /// <summary>Fetches the region's missions, even if they are already loaded.</summary>
    public RequestHandle LoadRegionData(string regionID)
    {
        var file = new ProfileManager.FileRequestAction(
            static () => 1,
            () => DataTable.Request<MetaMissionData>($"{regionID}.JSON", rows => OnRegionDataLoaded(regionID, rows))
        );
        return new ProfileManager.ServerFileGroup([file]).RequestFiles($"RequestFiles {regionID}");
    }

    public RequestHandle LoadCurrentRegionData(string missionType) => LoadRegionData(ProfileRegion(missionType));

    /// <exception cref="InvalidDataException">The rows contradict each other; the region doesn't change.</exception>
    public void OnRegionDataLoaded(string regionID, List<MetaMissionData> rows)
    {
        var sheet = new RegionSheet(rows, GetCampaign(regionID), MetaConstsManager.metaConsts.exp01Data);
        sheet.ResolveWeaponSpecs(static id => CardDefinitionManager.Instance.CardDefinition(id));
        foreach (var row in rows)
            row.ResolvedMissionVars = new MissionVariables(row);
        regions[regionID] = sheet;
    }

    public static string RegionStorageKey(string missionType) => $"PrfRGN_{missionType}";

    /// <summary>The region of the player's last mission of that type, if the campaign still has it.</summary>
    public string ProfileRegion(string missionType)
    {
        var start = MetaConstsManager.metaConsts.defaultRegion;
        var region = PlayerPrefsHelper.ReadString(RegionStorageKey(missionType), start);
        return metaCampaignData is [] || GetCampaign(region) != null ? region : start;
    }

    /// <summary>The first mission of that region; null if the region isn't loaded.</summary>
    public MetaMissionData? ProfileMission(string missionType) =>
        regions.GetValueOrDefault(ProfileRegion(missionType))?.Rows is [var first, ..] ? first : null;

    public void WriteProfileMission(string missionType, string regionID)
    {
        PlayerPrefsHelper.WriteString(RegionStorageKey(missionType), regionID);
        PlayerPrefsHelper.WriteInt(KnownRegionKey, NewestRegion);
        Preferences.Save();
    }

    /// <summary>
    /// Makes the newest region the player's if it has been opened since he last chose one: he may have quit right after its
    /// boss, or played on another machine. It stays new until he chooses, or sees it on the map.
    /// </summary>
    /// <returns>Its index; -1 if nothing is new to him.</returns>
    public int FollowNewRegion()
    {
        var regionIDs = RegionIDs();
        var newest = NewestRegion;
        var known = PlayerPrefsHelper.ReadInt(KnownRegionKey, regionIDs.IndexOf(ProfileRegion(rifleMissionType)));
        if (newest <= known || newest >= regionIDs.Count)
            return -1;
        PlayerPrefsHelper.WriteInt(KnownRegionKey, known);
        PlayerPrefsHelper.WriteString(RegionStorageKey(rifleMissionType), regionIDs[newest]);
        Preferences.Save();
        return newest;
    }

    public List<MetaCampaignData> GetCampaignData() => metaCampaignData;

    public MetaCampaignData? GetCampaign(string? regionID) =>
        metaCampaignData.Find(entry => entry.regionID == regionID);

    /// <summary>The last region whose number isn't above the given one.</summary>
    public MetaCampaignData? GetCampaignRegionHighestLE(long region) =>
        metaCampaignData.Where(entry => entry.region <= region).MaxBy(static entry => entry.region);

    public List<string> RegionIDs() => metaCampaignData.ConvertAll(static entry => entry.regionID);

    public bool RegionDataLoaded(string regionID) => regions.ContainsKey(regionID);

    public List<string>? MissionSetIDs(string regionID) => regions.GetValueOrDefault(regionID)?.MissionKeys();

    public List<string>? MissionIDs(string regionID, string missionKey) =>
        regions.GetValueOrDefault(regionID)?.StageKeys(missionKey);

    public MetaMissionData? MissionData(string regionID, string missionKey, string stageKey) =>
        regions.GetValueOrDefault(regionID)?.Find(missionKey, stageKey);

    /// <summary>Also works for regions that aren't loaded, if the campaign names the mission.</summary>
    public string? MissionHashToRegionID(string missionKey) =>
        metaCampaignData.Find(region => region.MissionTypeOf(missionKey) != unknownMissionType)?.regionID
        ?? regions.FirstOrDefault(region => region.Value.StageKeys(missionKey) != null).Key;

    /// <summary>Null if the player has never started the mission.</summary>
    public MetaUserStageData? MissionUserStageData(string? missionKey, string stageKey) =>
        ProfileManager.Instance.GetMissionStat(missionKey)?.StageData?.GetValueOrDefault(stageKey);

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        CurrentMissionInstance = new MissionInstanceNull();
        metaCampaignData = [];
        regions.Clear();
        enemyScoringDataMap.Clear();
        return null;
    }
}
