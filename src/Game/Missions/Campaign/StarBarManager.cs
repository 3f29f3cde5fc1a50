/// <summary>Knows the rewards that a region gives for the stars won in it.</summary>
public sealed class StarBarManager : MonoSingletonAuto<StarBarManager>
{
    Dictionary<int, List<RegionRewardInfo>> rewardTable = [];

    public int EnumerateData() => 1;

    public void LoadData() =>
        DataTable.Request<RegionRewardInfo>(
            DataFiles.StarBar,
            rows =>
                rewardTable = rows.OrderBy(static row => row.stars)
                    .GroupBy(static row => row.region)
                    .ToDictionary(static region => region.Key, static region => region.ToList())
        );

    /// <summary>The one for the fewest stars first; none for a region without any.</summary>
    public List<RegionRewardInfo>? GetForRegion(int region) => rewardTable.GetValueOrDefault(region);

    /// <summary>One reward along a region's bar.</summary>
    public sealed class RegionRewardInfo
    {
        public int region;
        public int index; // the bit under which the server notes that it was taken
        public int stars;
        public string[] rewards = [];
    }
}
