/// <summary>The mission with which a developer's scene starts, without going through the menus.</summary>
public sealed class StandaloneBoot : MonoSingleton<StandaloneBoot>
{
    public const string defaultMissionRegion = "RegionMDE";
    public const string defaultMissionSet = "49141EFF";
    public const string defaultMissionStage = "1";

    public string theMissionRegion = defaultMissionRegion;
    public string theMissionSet = defaultMissionSet;
    public string theMissionStage = defaultMissionStage;
    public string theEnemyOverride = "";
    public bool useLocalScenarioData = true;
    public bool forceProjectileCamera;
}
