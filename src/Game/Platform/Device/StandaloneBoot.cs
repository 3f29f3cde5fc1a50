/// <summary>The mission that a developer's scene starts with, without the menus before it.</summary>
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
