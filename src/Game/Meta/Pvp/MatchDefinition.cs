// UNFINISHED: only where it is played and how it is named; its schedule and a title of its own are missing.
/// <summary>A kind of match that a schedule puts on offer.</summary>
public abstract class MatchDefinition
{
    public string friendlyID = "";
    public string missionRegion = "";
    public string missionUID = "";
    public string missionStage = "";
    public string iconPath = ""; // of its picture's material

    public string ResolvedMapTitle() =>
        TextManager.Msg($"TX_MISSION_{missionRegion}_{missionUID}_{missionStage}_Title");

    public string ResolvedMapRegion() => TextManager.Msg($"TX_MISSION_{missionRegion}_Location");
}
