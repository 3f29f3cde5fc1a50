/// <summary>One region of the campaign: its location, and the type of each of its mission sets.</summary>
public sealed class MetaCampaignData
{
    public int region; // its index in the campaign, from 0
    public string regionID = ""; // also the name of its mission file
    public string uacEvent = ""; // reported when a player first arrives
    public string storyMissions = ""; // this and the following: a mission key; empty if the region has no such missions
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
    public float[] uiGPS = []; // two numbers: the location on the globe
    public float[] cutsceneMapCoordinates = []; // three positions of three numbers each, from far to near
    public float arenaCashRewardMultiplier;

    /// <summary>The type of the region's mission set with this key.</summary>
    public string MissionTypeOf(string? missionKey)
    {
        // If two types name the same key, the earlier one counts.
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
