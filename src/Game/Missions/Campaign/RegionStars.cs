/// <summary>The stars that a player has won in a region. They fill the bar that pays rewards.</summary>
public static class RegionStars
{
    /// <summary>Missions of other types than the menus list have none.</summary>
    public static bool Counts(MetaMissionData mission, MetaConsts consts) =>
        consts.uiMissionTypesSortedForDisplayONLY?.Contains(mission.MissionType) == true;

    /// <param name="resultsOf">The player's, in one mission; none before its first start.</param>
    public static int Of(
        IEnumerable<MetaMissionData> region,
        MetaConsts consts,
        Func<MetaMissionData, MetaUserStageData?> resultsOf
    ) => region.Where(mission => Counts(mission, consts)).Sum(mission => resultsOf(mission)?.Stars ?? 0);
}
