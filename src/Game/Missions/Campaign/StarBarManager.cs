/// <summary>Knows each region's rewards for stars.</summary>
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

    /// <summary>Sorted by stars, fewest first; null if the region has no rewards.</summary>
    public List<RegionRewardInfo>? GetForRegion(int region) => rewardTable.GetValueOrDefault(region);

    /// <summary>One reward along a region's bar.</summary>
    public sealed class RegionRewardInfo
    {
        public int region;
        public int index; // the bit with which the server marks the reward as taken
        public int stars;
        public string[] rewards = [];
    }
}
