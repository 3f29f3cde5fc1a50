/// <summary>One mission while it is played.</summary>
public sealed class MissionInstance(string missionType)
{
    /// <summary>What the player took along, as "slot0" or "vest" and the card, for the report at the end.</summary>
    public readonly Dictionary<string, string> analyticsPerkData = [];
    public readonly Dictionary<string, string> analyticsGearData = [];
    public readonly Dictionary<string, string> analyticsGoldData = [];

    public string MissionType => missionType;

    public void ClearAnalyticsPerkData() => analyticsPerkData.Clear();

    public void ClearAnalyticsGearData() => analyticsGearData.Clear();

    public void ClearAnalyticsGoldData() => analyticsGoldData.Clear();

    public void AddAnalyticsPerkData(string perk, string value) => analyticsPerkData.Add(perk, value);

    public void AddAnalyticsGearData(string gear, string value) => analyticsGearData.Add(gear, value);

    public void AddAnalyticsGoldData(string boost, string value) => analyticsGoldData.Add(boost, value);
}
