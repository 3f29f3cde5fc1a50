/*
 * Checks that leaderboard queries hardly slow down as a board grows. Compare fills two boards in
 * one in-memory database and times the same question on both, the large one as ours and the small
 * one as the baseline.
 */
using Vaskel.GameServer;
using Vaskel.Tests;

namespace Vaskel.Bench;

/// <summary>Leaderboards of a full server against those of a small one.</summary>
public static class Ranking
{
    /// <summary>
    /// A query that went through all players would take towards 100 times as long on the larger
    /// board.
    /// </summary>
    const int Limit = 3;

    public static Result A_players_rank_among_100000_and_among_1000() =>
        Compare(static (store, season, owner) => store.RankOf(season, owner));

    public static Result A_boards_best_50_among_100000_players_and_among_1000() =>
        Compare(static (store, season, _) => store.BestOf(season, 50));

    static Result Compare<T>(Func<Store, long, string, T> ask)
    {
        using var sql = new Statements(":memory:");
        Schema.BringUpToDate(sql);
        var store = new Store(sql);
        sql.Run("BEGIN");
        var (many, few) = (Fill(store, "Many", 100_000), Fill(store, "Few", 1000));
        var next = 0;
        // Owners are named by number, as in Fill. Stepping by 7919, which shares no factor with
        // either size, scatters the players asked for.
        return Measures.Compare(
            () => ask(store, many, $"{next++ * 7919 % 100_000}"),
            () => ask(store, few, $"{next++ * 7919 % 1000}"),
            Limit
        );
    }

    /// <summary>Most have little, as it is with trophies, and many the same.</summary>
    static long Fill(Store store, string board, int players)
    {
        var season = store.SeasonFrom(board, 0);
        var random = new Random(players);
        // The fourth power pushes scores down: 0.5 gives 126, and about 15 in 100 players get 1.
        // Only 2,000 scores are possible, so 100,000 players must tie.
        for (var i = 0; i < players; i++)
            store.SetScore(season, $"{i}", 1 + (int)(2000 * Math.Pow(random.NextDouble(), 4)), WallClock.UtcNow);
        return season;
    }
}
