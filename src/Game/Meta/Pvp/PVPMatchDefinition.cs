/// <summary>One kind of duel.</summary>
// UNFINISHED: only where it is played; its rules, costs and rewards are missing, and nothing loads it.
public sealed class PVPMatchDefinition
{
    public string friendlyID = "";
    public string missionRegion = "";
    public string missionUID = "";
    public string missionStage = "";
}
