namespace Vaskel.GameServer;

/// <summary>How far a player has come in the campaign, by the missions that he has won.</summary>
static class CampaignProgress
{
    /// <summary>
    /// Counts anew each time, since tables may get other regions, or let players into more of them. Beating the last
    /// boss of a region opens the next, and an open region stays open.
    /// </summary>
    public static void Update(Player player, Tables tables)
    {
        var campaign = tables.Campaign;
        var won = campaign.Missions.Where(mission => mission.Stages.Exists(IsWon)).ToList();
        if (won.Count == 0)
            return;
        var reached = won.Max(mission =>
            mission.RegionIndex + (mission.Type == "boss" && IsWon(mission.Stages[^1]) ? 1 : 0)
        );
        var last = Math.Min(campaign.Regions.Count - 1, tables.Consts.uiMissionMaxPlayableRegion);
        var open = player.CardNamed(Commodities.OpenRegions);
        open.Value = Math.Max(open.Value, Math.Min(reached, last));
        player.CardNamed(Commodities.MissionsWon).Value = won.Where(mission =>
                mission.Type == "rifle" && mission.RegionIndex == open.Value
            )
            .Sum(mission => mission.Stages.Count(IsWon));

        bool IsWon(MetaMissionData stage) => MissionRequests.FindResults(player, stage)?.Achieved(0) == true;
    }
}
