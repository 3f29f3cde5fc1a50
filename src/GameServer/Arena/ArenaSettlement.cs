/*
 * Turns the report of a finished arena run into cash, cartel points and a win streak. What the
 * game claims is first held to bounds worked out from the server's tables; cash and points are
 * then granted together. Last, the run is noted as awaiting its score, without which
 * ArenaRequests.SetScore ignores one.
 */
namespace Vaskel.GameServer;

/// <summary>What a run in an arena pays: the sums that its results screen shows.</summary>
static class ArenaSettlement
{
    const int LowestRank = 3;
    const int MostPickups = 50;

    public static void Settle(Player player, OpenMission run, MetaEndMissionData report, Request request)
    {
        var (consts, tables) = (request.Consts, request.Tables);
        // Regions up to the player's number of open ones qualify, and the highest sets the cash
        // multiplier; with none, it is 1.
        var region = tables.Campaign.Regions.Where(region => region.region <= player.Amount(Commodities.OpenRegions));
        var cash = region.MaxBy(static region => region.region)?.arenaCashRewardMultiplier ?? 1;
        var stake = ArenaRewards.StakeMultiplier(consts, run.Stake);
        var cartelBonus = Settlement.Bounded(request, report.p, Settlement.MostPercent, "percent of cartel points");
        var rewards = run.Rewards ?? tables.Arenas.Find(run.Key, run.Stage)?.includeRewards; // null if an older server began it
        var plain = new ArenaRewards(consts, rewards, cash, 1);
        var staked = new ArenaRewards(consts, rewards, cash * stake, stake)
        {
            Buffed = (value, _) => value + cartelBonus,
        };
        // Ranks run from 0, the only one that can win, to 3; a 7 becomes 3.
        var rank = Math.Clamp(report.k, 0, LowestRank);
        var won = report.w && rank == 0;
        // Read before the streak is prolonged or ended below, so the payout goes by the streak as
        // this run found it.
        var streak = (int)player.Amount(Commodities.ArenaStreak);
        // This ceiling leaves out the stake, which enters only when the earned sum is rounded up.
        var most = plain.Total(rank, won, streak, bestKillingSpree: int.MaxValue, deaths: 0);
        var mostKills = ArenaRequests.MostKillsIn(run.Key, run.Stage, tables);
        var headShots = (int)Settlement.Bounded(request, report.a, mostKills, "head shots in an arena");
        var earned =
            Settlement.Bounded(request, report.c, 2 * most, "cash in an arena") // buffs can double it at most
            + Settlement.Bounded(request, report.h, plain.Headshots(headShots), "cash for head shots");
        var pickups = staked.Pickups((int)Settlement.Bounded(request, report.cp, MostPickups, "pick-ups"));
        var points = staked.ClanPoints(rank, streak);
        player.GrantAndShow([
            MissionRewards.Cash(MissionRewards.RoundedUp((int)earned, stake) + pickups),
            MissionRewards.ClanPoints(points),
        ]);
        player.Add(Commodities.CartelPointsGiven, points);
        if (won)
            Streaks.Prolong(player, Commodities.ArenaStreak);
        else
            Streaks.End(player, Commodities.ArenaStreak);
        request.Store.AwaitScore(player.Record.Id, ArenaRun.NameOf(run.Key, run.Stage), run.Slot);
    }
}
