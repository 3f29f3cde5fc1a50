/// <summary>The stars that a player has won in a region. They fill the reward bar.</summary>
public static class RegionStars
{
    /// <summary>Only missions of the types that the menus list have stars.</summary>
    public static bool Counts(MetaMissionData mission, MetaConsts consts) =>
        consts.uiMissionTypesSortedForDisplayONLY?.Contains(mission.MissionType) == true;

    /// <param name="resultsOf">The player's results in one mission; null before its first start.</param>
    public static int Of(
        IEnumerable<MetaMissionData> region,
        MetaConsts consts,
        Func<MetaMissionData, MetaUserStageData?> resultsOf
    ) => region.Where(mission => Counts(mission, consts)).Sum(mission => resultsOf(mission)?.Stars ?? 0);
}
