partial class LeaderboardManager
{
    /// <summary>One board, with what the server has told of it.</summary>
    public sealed partial class LeaderboardItem(SSLeaderboardInfo info)
    {
        /// <summary>
        /// Filled on demand by GetHistoryData. The keys count back from now, so once a season
        /// turns, entry 0 still holds the old season until it is fetched again; timeRequested gives
        /// that away.
        /// </summary>
        readonly Dictionary<int, HistoryData> historyDataTable = []; // 0 is the present period, 1 the last one
        int playerRank = -1;
        DateTime playerRank_TimeRequested = DateTime.UnixEpoch;
        readonly List<Action> waiting = []; // what to ask once the current request is answered
        bool serverRequestActive;

        /// <summary>
        /// Named compares these names with the file's text, case and all, so "personal" or "1"
        /// gives Unknown, as does a missing text.
        /// </summary>
        public enum Category
        {
            Unknown = 0,
            Personal = 1,
            Cartel = 2,
        }

        public enum From
        {
            Unknown = 0,
            Any = 1,
            Story = 2,
            Path = 3,
            Arena = 4,
            PvP = 5,
        }

        public enum Tracking
        {
            Unknown = 0,
            Value = 1,
            Total = 2,
            Gained = 3,
            Used = 4,
        }

        public enum RewardType
        {
            None = 0,
            TopN = 1,
            TopNSplit = 2,
            TopNSplitCont = 3,
        }

        // Only the server uses these two and the rewards' type.
        public From Source { get; } = Named<From>(info.From);

        public Tracking Counts { get; } = Named<Tracking>(info.Tracking);

        public RewardType Pays { get; } = Named<RewardType>(info.RewardType);

        static DateTime Now => ProfileManager.Instance.GetServerTime(); // the seasons are the server's

        public string GetCode() => info.Code ?? "";

        public Category GetCategory() => Named<Category>(info.Cat);

        public string GetTrackedCommodity() => info.FID ?? "";

        public string GetRewardTable() => info.RewardTable ?? "";

        public string GetTitle() => UIPalette.Expand(TextManager.Msg($"TX_LEADERBOARD_Title_{GetCode()}"));

        /// <summary>The latest known rank, from 0; -1 for none. The callback may bring a newer one.</summary>
        public int GetPlayerRank(Action? onFetched = null)
        {
            // Age alone isn't enough: on a daily board, a rank asked for at 23:58 belongs to
            // yesterday by 00:01, though only three minutes have gone by.
            var isOld =
                resetSchedule.GetIsDifferentSeason(playerRank_TimeRequested)
                || IsPast(playerRank_TimeRequested, MetaConstsManager.metaConsts.leaderboardsFetchInterval_PlayerRank);
            // A fresh rank calls back before this method returns. While a request runs, a caller
            // with a callback is queued and has the age checked anew later; one without just gets
            // the stored rank.
            if (!isOld)
                onFetched?.Invoke();
            else if (!serverRequestActive)
                Request(GetLBFetchDate(0), wantsRank: true, topCount: 0, aroundUs: 0, TakeRank);
            else if (onFetched != null)
                waiting.Add(() => GetPlayerRank(onFetched));
            return playerRank;

            void TakeRank(MetaLB? reply)
            {
                playerRank = reply?.Rank ?? playerRank;
                // Stamped even when the reply is null, so after a failure the old rank stands and
                // counts as fresh for another interval.
                playerRank_TimeRequested = Now;
                onFetched?.Invoke();
            }
        }

        /// <summary>Fetches the best entries of a period, unless they are known.</summary>
        /// <param name="entriesToFetch">-1 for as many places as the board pays.</param>
        public void RequestTopN(int historyIndex, int entriesToFetch, Action? onFetched)
        {
            var history = GetHistoryData(historyIndex);
            var isPresent = historyIndex == 0;
            // A past period ages only when the reset schedule turns, which is when index 1 comes
            // to mean another period. The present one also ages by the minute.
            var isOld =
                resetSchedule.GetIsDifferentSeason(history.timeRequested)
                || (
                    isPresent
                    && IsPast(history.timeRequested, MetaConstsManager.metaConsts.leaderboardsFetchInterval_TopN)
                );
            var count = entriesToFetch >= 0 ? entriesToFetch : DefaultCount(isPresent);
            // A count of 0, as from a reward table without groups, calls back with nothing
            // fetched.
            if (!isOld || count < 1)
                onFetched?.Invoke();
            else if (serverRequestActive)
                waiting.Add(() => RequestTopN(historyIndex, entriesToFetch, onFetched));
            else
                Request(GetLBFetchDate(historyIndex), isPresent, count, aroundUs: isPresent ? 1 : 0, Take);

            void Take(MetaLB? reply)
            {
                // A failure leaves the lists and the time as they were, so the next call asks
                // again. The callback runs all the same, because the screen's Fetch loops until it
                // does.
                if (reply != null)
                {
                    (history.topN, history.aroundUs) = ([.. reply.TopN ?? []], [.. reply.AroundUs ?? []]);
                    history.timeRequested = Now;
                    if (isPresent)
                        (playerRank, playerRank_TimeRequested) = (reply.Rank, Now);
                }
                onFetched?.Invoke();
            }
        }

        /// <summary>Null until they have been fetched.</summary>
        public List<MetaLBSlot>? GetTopN(int historyIndex) => GetHistoryData(historyIndex).topN;

        /// <summary>The entries around the player, even if he isn't among the best; null until fetched.</summary>
        public List<MetaLBSlot>? GetAroundUs(int historyIndex) => GetHistoryData(historyIndex).aroundUs;

        public void ForceOutOfDate()
        {
            playerRank_TimeRequested = DateTime.UnixEpoch;
            foreach (var history in historyDataTable.Values)
                history.timeRequested = DateTime.UnixEpoch;
        }

        static bool IsPast(DateTime time, int minutes) => Now > time.AddMinutes(minutes);

        HistoryData GetHistoryData(int historyIndex)
        {
            // Clamped, so 9 reads period 6, and on a board that never ends each index reads entry
            // 0.
            historyIndex = Math.Clamp(historyIndex, 0, GetMaxHistory());
            if (!historyDataTable.TryGetValue(historyIndex, out var history))
                historyDataTable[historyIndex] = history = new HistoryData();
            return history;
        }

        /// <summary>
        /// For the present this is the last place that the reward table pays, or the default count
        /// if the table isn't known; for a past period, just the winner.
        /// </summary>
        int DefaultCount(bool isPresent) =>
            isPresent
                ? Instance.GetRewardTable(GetRewardTable())?.GetEntryCount()
                    ?? MetaConstsManager.metaConsts.leaderboardsDefaultFetchCount
                : 1;

        /// <param name="take">Gets null if the server has failed.</param>
        void Request(long date, bool wantsRank, int topCount, int aroundUs, Action<MetaLB?> take)
        {
            serverRequestActive = true;
            ProfileManager.Instance.RequestLB(
                GetCode(),
                date,
                wantsRank,
                topCount,
                aroundUs,
                handle =>
                {
                    // Cleared before take, whose callback may start a new request. A true
                    // AckResponse means failure.
                    serverRequestActive = false;
                    take(handle.AckResponse() ? null : ProfileManager.Instance.LeaderBoard);
                    // Copied and emptied before the asks run, since they may queue up again: of
                    // three stale ones, the first can send a request and the other two return to
                    // waiting. Clearing afterwards would lose them.
                    Action[] next = [.. waiting];
                    waiting.Clear();
                    Array.ForEach(next, static ask => ask());
                }
            );
        }

        sealed class HistoryData
        {
            public DateTime timeRequested = DateTime.UnixEpoch;
            public List<MetaLBSlot>? topN;
            public List<MetaLBSlot>? aroundUs;
        }
    }
}
