/// <summary>Knows the leaderboards, and asks the server for the parts of them that screens show.</summary>
public sealed partial class LeaderboardManager : MonoSingletonAuto<LeaderboardManager>, IGameFlow
{
    readonly Dictionary<string, LeaderboardItem> leaderboardItemMap = [];
    readonly Dictionary<string, EventItem> eventItemMap = [];
    readonly Dictionary<string, RewardTable> rewardTableMap = [];
    readonly Dictionary<string, HighscoreData> highscoreTableMap = [];
    bool requestIsActive; // for a high score

    public int EnumerateData() => 3;

    public void LoadData()
    {
        DataTable.Request<SSLeaderboardInfo>(DataFiles.Leaderboards, LoadBoards);
        DataTable.Request<SSEventInfo>(DataFiles.LeaderboardEvents, LoadEvents);
        DataTable.Request<SSRewardInfo>(DataFiles.SeasonRewards, LoadRewards);
    }

    public LeaderboardItem? GetLeaderboard(string? code) => leaderboardItemMap.GetValueOrDefault(code ?? "");

    public EventItem? GetEvent(string? code) => eventItemMap.GetValueOrDefault(code ?? "");

    public RewardTable? GetRewardTable(string? name) => rewardTableMap.GetValueOrDefault(name ?? "");

    /// <summary>Whether an entry is the player's, or his cartel's.</summary>
    public static bool GetIsPlayer(MetaLBSlot? slot, LeaderboardItem.Category category)
    {
        var profile = ProfileManager.Instance;
        return category switch
        {
            _ when slot == null => false,
            LeaderboardItem.Category.Personal => slot.ProfileID == profile.GetAnalID(),
            LeaderboardItem.Category.Cartel => profile.GetProfile().CartelUID is { Valid: true } cartel
                && slot.ProfileID == cartel,
            _ => false,
        };
    }

    /// <summary>The best run in an arena's current slot. Null until the server has answered: ask again later.</summary>
    public MetaLBSlot? GetHighscore_Arena(ArenaMatchDefinition? matchDef)
    {
        if (matchDef == null)
            return null;
        var arena = $"{matchDef.missionUID}:{matchDef.missionStage}";
        var start = GetDateTimeAsLong(matchDef.ResolvedScheduleStartTime().Time);
        return GetHighscore(
            $"{arena}:{start}",
            $"Arena_{arena}",
            start,
            MetaConstsManager.metaConsts.leaderboardsFetchInterval_ArenaHighscore
        );
    }

    /// <summary>A board's current leader. Null until the server has answered: ask again later.</summary>
    public MetaLBSlot? GetHighscore_Leaderboard(string code) =>
        GetLeaderboard(code) is { } board
            ? GetHighscore(
                $"LB:{code}",
                code,
                board.GetLBFetchDate(historyIndex: 0),
                MetaConstsManager.metaConsts.leaderboardsFetchInterval_Highscore
            )
            : null;

    /// <summary>Makes the next look at any board ask the server again.</summary>
    public void ClearLeaderboardCaches()
    {
        foreach (var board in leaderboardItemMap.Values)
            board.ForceOutOfDate();
        highscoreTableMap.Clear();
    }

    public void OnBootComplete(int bootCount) => requestIsActive = false;

    public void OnNetworkErrorRestart() => requestIsActive = false;

    /// <summary>Whole seconds since 1970, as the server names periods.</summary>
    public static long GetDateTimeAsLong(DateTime dateTime) =>
        (dateTime.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    public void LoadBoards(List<SSLeaderboardInfo> rows) =>
        Load(leaderboardItemMap, rows, static row => row.Code, static row => new LeaderboardItem(row));

    public void LoadEvents(List<SSEventInfo> rows) =>
        Load(eventItemMap, rows, static row => row.Code, static row => new EventItem(row));

    public void LoadRewards(List<SSRewardInfo> rows)
    {
        rewardTableMap.Clear();
        foreach (var (name, table) in RewardTable.Read(rows))
            rewardTableMap.TryAdd(name, table);
    }

    static void Load<TRow, TItem>(
        Dictionary<string, TItem> items,
        List<TRow> rows,
        Func<TRow, string?> codeOf,
        Func<TRow, TItem> make
    )
    {
        items.Clear();
        foreach (var row in rows)
        {
            var code = codeOf(row);
            if (string.IsNullOrEmpty(code) || !items.TryAdd(code, make(row)))
                Log.Error($"[LEADERBOARD] The board \"{code}\" has no code of its own and is left out");
        }
    }

    static T Named<T>(string? name)
        where T : struct, Enum => Enum.GetNames<T>().Contains(name) ? Enum.Parse<T>(name!) : default;

    MetaLBSlot? GetHighscore(string key, string code, long date, int minutes)
    {
        if (minutes < 1)
            return null;
        if (highscoreTableMap.TryGetValue(key, out var known) && WallClock.UtcNow < known.Asked.AddMinutes(minutes))
            return known.Top;
        if (requestIsActive || WaitUIManager.Instance.GetIsWaiting())
            return null;
        requestIsActive = true;
        ProfileManager.Instance.RequestLB(code, date, ourRank: false, topCount: 1, aroundUs: 0, OnReply);
        return null;

        void OnReply(RequestHandle handle)
        {
            requestIsActive = false;
            if (!handle.AckResponse())
                highscoreTableMap[key] = new(ProfileManager.Instance.LeaderBoard?.TopN?.FirstOrDefault());
        }
    }

    /// <summary>The leader; also remembers that there is none.</summary>
    sealed record HighscoreData(MetaLBSlot? Top)
    {
        public DateTime Asked { get; } = WallClock.UtcNow;
    }

    /// <summary>A row of the boards' file. Each text is the name of a value.</summary>
    public sealed class SSLeaderboardInfo
    {
        public string? Code;
        public string? FID; // of the commodity that is ranked
        public string? Cat;
        public string? From;
        public string? ResetSched;
        public string? Tracking;
        public string? RewardSched;
        public string? RewardType;
        public string? RewardTable;
    }

    /// <summary>A row of the rewards' file; those that follow a named one belong to its table.</summary>
    public sealed class SSRewardInfo
    {
        public string? Name;
        public int[]? Places; // the best and the worst, from 1
        public string[]? Rewards;
    }
}
