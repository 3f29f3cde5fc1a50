using static LeaderboardManager;

namespace Vaskel.GameServer;

/// <summary>The tables of leaderboards, what they pay, and the leagues.</summary>
sealed class Boards
{
    readonly List<SSLeaderboardInfo> rows;
    readonly ILookup<string, LeaderboardItem> byCommodity;
    readonly Dictionary<string, RewardTable> rewards;

    public Boards(Tables tables)
    {
        rows = tables.Rows<SSLeaderboardInfo>(DataFiles.Leaderboards);
        All = rows.ConvertAll(static row => new LeaderboardItem(row));
        byCommodity = All.ToLookup(static board => board.GetTrackedCommodity());
        rewards = RewardTable.Read(tables.Rows<SSRewardInfo>(DataFiles.SeasonRewards));
        Leagues =
        [
            .. tables
                .Rows<LeagueManager.SSLeagueInfo>(DataFiles.Leagues)
                .Select(static (row, index) => new LeagueManager.LeagueItem(index, row)),
        ];
        var uneven = All.Find(static board =>
            board.GetActiveSchedule() is { } schedule && schedule.period != board.ResetSchedule.period
        );
        if (uneven != null)
            throw new ServerStartException($"The board {uneven.GetCode()} must pay whenever it begins afresh");
    }

    public List<LeaderboardItem> All { get; }

    public List<LeagueManager.LeagueItem> Leagues { get; }

    /// <summary>The start of a time's season, in seconds since 1970; 0 on a board that never ends.</summary>
    public static long SeasonStart(LeaderboardItem board, DateTime time) =>
        GetDateTimeAsLong(board.ResetSchedule.GetStartTime(time));

    public IEnumerable<LeaderboardItem> Tracking(string commodity) => byCommodity[commodity];

    public LeaderboardItem? Named(string code) => All.Find(board => board.GetCode() == code);

    /// <summary>The boards that begin afresh and may be withdrawn before they do, each with what it pays.</summary>
    public IEnumerable<KeptBoard> ToKeep() =>
        from pair in rows.Zip(All)
        where pair.Second.GetActiveSchedule() != null
        select new KeptBoard(pair.First, [.. RewardsOf(pair.Second)?.Groups ?? []]);

    public RewardTable? RewardsOf(LeaderboardItem board) => rewards.GetValueOrDefault(board.GetRewardTable());
}

/// <summary>A leaderboard as the tables last had it, so that its season is paid even if they have dropped it.</summary>
sealed record KeptBoard(SSLeaderboardInfo Row, RewardGroup[] Rewards);
