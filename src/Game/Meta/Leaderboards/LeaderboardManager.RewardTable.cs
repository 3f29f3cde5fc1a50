partial class LeaderboardManager
{
    /// <summary>What a board pays for which places, the best first.</summary>
    public sealed class RewardTable
    {
        readonly List<RewardGroup> groups;

        public RewardTable(IEnumerable<RewardGroup> groups) => this.groups = [.. groups];

        public IReadOnlyList<RewardGroup> Groups => groups;

        /// <summary>The tables of the file, by name.</summary>
        public static Dictionary<string, RewardTable> Read(List<SSRewardInfo> rows)
        {
            Dictionary<string, RewardTable> tables = [];
            RewardTable? current = null;
            foreach (var row in rows)
            {
                if (!string.IsNullOrEmpty(row.Name) && !tables.TryAdd(row.Name, current = new RewardTable([])))
                    Log.Error($"[LEADERBOARD] There are two tables of rewards named \"{row.Name}\"; the first counts");
                if (row.Places is [var min, ..] places)
                    current?.groups.Add(new RewardGroup(min, places[^1], row.Rewards ?? []));
            }
            return tables;
        }

        /// <summary>Null for a place that isn't paid.</summary>
        public RewardGroup? GroupOf(int place) => groups.Find(group => place >= group.min && place <= group.max);

        /// <summary>The number of places that it pays.</summary>
        public int GetEntryCount() => groups.Count == 0 ? 0 : groups[^1].max;
    }

    public sealed record RewardGroup(int min, int max, string[] rewards);
}
