using static LeaderboardManager.LeaderboardItem;

namespace Vaskel.GameServer;

/// <summary>Ends the seasons of the leaderboards, and pays those who have done well.</summary>
static class Seasons
{
    const int PastSeasonsKept = 6;
    const int DaysThatSlotsAreKept = 14; // those of arenas

    public static void EndThoseThatAreOver(Store store, Tables tables, DateTime now)
    {
        foreach (var board in tables.Boards.All)
        {
            if (board.GetActiveSchedule() is not { } schedule)
                continue;
            var start = Boards.SeasonStart(board, now);
            foreach (var season in store.SeasonsBefore(board.GetCode(), start))
            {
                Pay(store, tables, board, season);
                store.EndSeason(season);
            }
            var oldest = schedule.AdjustDateForHistory(PastSeasonsKept, schedule.GetStartTime(now));
            store.RemoveSeasons(board.GetCode(), before: LeaderboardManager.GetDateTimeAsLong(oldest));
        }
        store.RemoveSeasonsOfArenas(before: LeaderboardManager.GetDateTimeAsLong(now.AddDays(-DaysThatSlotsAreKept)));
    }

    static void Pay(Store store, Tables tables, LeaderboardManager.LeaderboardItem board, long season)
    {
        if (tables.Boards.RewardsOf(board) is not { } table || board.Pays == RewardType.None)
            return;
        foreach (var (index, (owner, _)) in store.BestOf(season, table.GetEntryCount()).Index())
        {
            var place = index + 1;
            if (table.GroupOf(place) is not { rewards: [_, ..] rewards })
                continue;
            if (board.GetCategory() == Category.Personal)
                Send(owner, rewards);
            else
                store.ContributorsTo(season, owner).ForEach(member => Send(member, rewards));

            void Send(string player, string[] rewards) =>
                Posts.Send(
                    store,
                    player,
                    Posts.Gift(
                        $"TX_INBOXMESSAGE_Season_{board.GetCode()}_Title",
                        $"TX_INBOXMESSAGE_Season_{board.GetCode()}_Desc",
                        rewards,
                        $"{place}"
                    )
                );
        }
    }
}
