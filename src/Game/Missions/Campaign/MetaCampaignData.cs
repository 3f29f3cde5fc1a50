/// <summary>One region of the campaign: where it lies, and which of its mission sets is of which type.</summary>
public sealed class MetaCampaignData
{
    public int region; // its place in the campaign, from 0
    public string regionID = ""; // also the name of its mission file
    public string uacEvent = ""; // reported when a player first gets here
    public string storyMissions = ""; // this and the following: a mission key, or empty if the region has no such missions
    public string pathMissions = "";
    public string arenaMissions = "";
    public string vehicleMissions = "";
    public string challengeMissions = "";
    public string rifleMissions = "";
    public string automaticMissions = "";
    public string pistolMissions = "";
    public string shotgunMissions = "";
    public string bossMissions = "";
    public string pvpMission = "";
    public string cardIcon = "";
    public string cardIconCampaign = "";
    public string[] cardIconCampaignColours = [];
    public float[] uiGPS = []; // two numbers: its place on the globe
    public float[] cutsceneMapCoordinates = []; // three places of three numbers each, from far to near
    public float arenaCashRewardMultiplier;

    /// <summary>The type of the region's missions that have this key.</summary>
    public string MissionTypeOf(string? missionKey)
    {
        // Of two types that name the same key, the earlier counts.
        (string Key, string Type)[] types =
        [
            (pvpMission, MissionManager.pvpMissionType),
            (storyMissions, MissionManager.storyMissionType),
            (pathMissions, MissionManager.pathMissionType),
            (arenaMissions, MissionManager.arenaMissionType),
            (challengeMissions, MissionManager.challengeMissionType),
            (vehicleMissions, MissionManager.vehicleMissionType),
            (rifleMissions, MissionManager.rifleMissionType),
            (automaticMissions, MissionManager.automaticMissionType),
            (pistolMissions, MissionManager.pistolMissionType),
            (shotgunMissions, MissionManager.shotgunMissionType),
            (bossMissions, MissionManager.bossMissionType),
        ];
        return Array.Find(types, entry => !string.IsNullOrEmpty(entry.Key) && entry.Key == missionKey).Type
            ?? MissionManager.unknownMissionType;
    }
}
