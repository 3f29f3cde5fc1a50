/*
 * Closes the seasons that are over, for boards in the tables and for boards that the tables have
 * dropped since. The store keeps a copy of each board's row and rewards, so a withdrawn board can
 * still be paid by its own terms. For each board, finished seasons are paid, then ended, and only
 * then are old ones removed. The list of kept boards is rewritten after that, because it depends
 * on which seasons are left.
 */
using static LeaderboardManager.LeaderboardItem;

namespace Vaskel.GameServer;

/// <summary>Ends the seasons of the leaderboards, and pays those who have done well.</summary>
static class Seasons
{
    const int PastSeasonsKept = 6;
    const int DaysThatSlotsAreKept = 14; // for arenas

    public static void EndThoseThatAreOver(Store store, Tables tables, DateTime now)
    {
        foreach (var board in tables.Boards.All)
            EndThoseThatAreOver(store, board, tables.Boards.RewardsOf(board), now);
        var withdrawn = store.KeptBoards.FindAll(kept => tables.Boards.Named(kept.Row.Code ?? "") == null);
        foreach (var (row, rewards) in withdrawn)
            EndThoseThatAreOver(store, new LeaderboardManager.LeaderboardItem(row), new(rewards), now);
        // A withdrawn board stays on the list only while the store has seasons of it. Its running
        // season isn't ended above, so the row and rewards are needed until a later call.
        store.KeptBoards =
        [
            .. tables.Boards.ToKeep(),
            .. withdrawn.Where(kept => store.HasSeasons(kept.Row.Code ?? "")),
        ];
        store.RemoveSeasonsOfArenas(before: LeaderboardManager.GetDateTimeAsLong(now.AddDays(-DaysThatSlotsAreKept)));
    }

    static void EndThoseThatAreOver(
        Store store,
        LeaderboardManager.LeaderboardItem board,
        LeaderboardManager.RewardTable? rewards,
        DateTime now
    )
    {
        if (board.GetActiveSchedule() is not { } schedule)
            return;
        // Only seasons that began before the present one are taken; the running season is left
        // alone.
        foreach (var season in store.SeasonsBefore(board.GetCode(), Boards.SeasonStart(board, now)))
        {
            Pay(store, board, rewards, season);
            store.EndSeason(season);
        }
        var oldest = schedule.AdjustDateForHistory(PastSeasonsKept, schedule.GetStartTime(now));
        store.RemoveSeasons(board.GetCode(), before: LeaderboardManager.GetDateTimeAsLong(oldest));
    }

    static void Pay(
        Store store,
        LeaderboardManager.LeaderboardItem board,
        LeaderboardManager.RewardTable? table,
        long season
    )
    {
        if (table == null || board.Pays == RewardType.None)
            return;
        foreach (var (index, (owner, _)) in store.BestOf(season, table.GetEntryCount()).Index())
        {
            var place = index + 1;
            // A place without a reward group, or with an empty one, is passed over, but lower
            // places are still looked at.
            if (table.GroupOf(place) is not { rewards: [_, ..] rewards })
                continue;
            if (board.GetCategory() == Category.Personal)
                Send(owner, rewards);
            else
                store.ContributorsTo(season, owner).ForEach(member => Send(member, rewards));

            // On a board that isn't personal, each contributor gets the full rewards, not a part
            // of them.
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
