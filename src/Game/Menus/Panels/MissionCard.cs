/// <summary>Where the cards of a mission find its words and its picture.</summary>
public static class MissionCard
{
    /// <param name="part">"Title" or "Info".</param>
    public static string Text(MissionInstance mission, string part) =>
        UIPalette.Expand(
            TextManager.Msg($"TX_MISSION_{mission.regionHash}_{mission.missionHash}_{mission.stageHash}_{part}")
        );

    /// <summary>The material that its row names, or else the view of its scenario; without ".mat".</summary>
    public static string PicturePath(MissionInstance mission) =>
        mission.CardIconPath + mission.CardIcon is { Length: > 0 } own
            ? own
            : ViewPath(mission.regionHash, mission.MissionScenario);

    public static string ViewPath(string regionID, string scenario) =>
        $"Assets/Content/Common/{regionID}/Interface/Missions/{scenario}";
}
