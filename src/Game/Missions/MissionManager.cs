/// <summary>Holds the missions that the player can choose from, and the one that is played.</summary>
public sealed class MissionManager : MonoSingletonAuto<MissionManager>, IGameSession
{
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

    /// <summary>The mission that is played, or was the last one; none before the first.</summary>
    public MissionInstance? CurrentMissionInstance { get; private set; }

    /// <summary>Whether missions of a type tell the story, each with a class of weapons of its own.</summary>
    public static bool IsStoryType(string missionType) =>
        missionType
            is rifleMissionType
                or automaticMissionType
                or pistolMissionType
                or shotgunMissionType
                or bossMissionType;

    public void OnMissionStart(MissionInstance mi) => CurrentMissionInstance = mi;
}
