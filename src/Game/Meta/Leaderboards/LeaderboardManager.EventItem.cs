partial class LeaderboardManager
{
    /// <summary>A contest that lasts a few days, with its own board.</summary>
    public sealed class EventItem(SSEventInfo info)
    {
        /// <summary>
        /// Missing texts become empty here, so that readers of an event need no null checks.
        /// </summary>
        public readonly string name = info.Name ?? "";
        public readonly string code = info.Code ?? "";
        public readonly int date = info.Date;
        public readonly int days = info.Days;
        public readonly string commodityFID = info.FID ?? "";
        /// <summary>
        /// This column and the three other enum columns are converted once, when the event is made,
        /// so later code compares values and not strings.
        /// </summary>
        public readonly LeaderboardItem.Category cat = Named<LeaderboardItem.Category>(info.Cat);
        public readonly LeaderboardItem.From from = Named<LeaderboardItem.From>(info.From);
        public readonly LeaderboardItem.Tracking tracking = Named<LeaderboardItem.Tracking>(info.Tracking);
        public readonly LeaderboardItem.RewardType rewardType = Named<LeaderboardItem.RewardType>(info.RewardType);
        public readonly string rewardTable = info.RewardTable ?? "";
    }

    /// <summary>A row of the events' file.</summary>
    public sealed class SSEventInfo
    {
        public string? Name;
        public string? Code;
        /// <summary>
        /// A number that the row leaves out stays 0, and EventItem copies it unchecked.
        /// </summary>
        public int Date;
        public int Days;
        public string? FID; // of the commodity that is ranked
        /// <summary>
        /// From here to RewardType the columns are plain text, which EventItem passes through Named
        /// to get enum values.
        /// </summary>
        public string? Cat;
        public string? From;
        public string? Tracking;
        public string? RewardType;
        public string? RewardTable;
    }
}
