partial class LeaderboardManager
{
    // A board's periods: when it begins afresh, and when it pays.
    partial class LeaderboardItem
    {
        readonly ScheduleData resetSchedule = new(info.ResetSched);
        readonly ScheduleData rewardSchedule = new(info.RewardSched);

        public ScheduleData ResetSchedule => resetSchedule;

        /// <summary>The one that players follow; none for a board that never ends.</summary>
        public ScheduleData? GetActiveSchedule() =>
            rewardSchedule.period != ScheduleData.Period.Fixed ? rewardSchedule
            : resetSchedule.period != ScheduleData.Period.Fixed ? resetSchedule
            : null;

        /// <summary>Empty for a board that never ends.</summary>
        public string GetTimeRemainingAsText() => GetActiveSchedule()?.GetTimeRemainingAsText() ?? "";

        /// <summary>Names a period for the server, by its start.</summary>
        public long GetLBFetchDate(int historyIndex) =>
            GetActiveSchedule() is { } schedule
                ? GetDateTimeAsLong(schedule.AdjustDateForHistory(historyIndex, schedule.GetStartTime(Now)))
                : 0;

        /// <summary>Days, weeks that begin on Sunday, or months, all in UTC.</summary>
        public sealed class ScheduleData(string? scheduleText)
        {
            public readonly Period period = Named<Period>(scheduleText);

            public enum Period
            {
                Fixed = 0,
                Daily = 1,
                Weekly = 2,
                Monthly = 3,
            }

            /// <summary>Of the period that a time lies in.</summary>
            public DateTime GetStartTime(DateTime dt) =>
                period switch
                {
                    Period.Daily => dt.Date,
                    Period.Weekly => dt.Date.AddDays(-(int)dt.DayOfWeek),
                    Period.Monthly => dt.Date.AddDays(1 - dt.Day),
                    _ => DateTime.UnixEpoch,
                };

            /// <summary>Goes back by so many periods.</summary>
            public DateTime AdjustDateForHistory(int historyIndex, DateTime dt) =>
                period switch
                {
                    Period.Daily => dt.AddDays(-historyIndex),
                    Period.Weekly => dt.AddDays(-7 * historyIndex),
                    Period.Monthly => dt.AddMonths(-historyIndex),
                    _ => dt,
                };

            /// <summary>Whether a time lies outside the present period.</summary>
            public bool GetIsDifferentSeason(DateTime dt) => GetStartTime(Now) != GetStartTime(dt);

            public string GetTimeRemainingAsText() =>
                period == Period.Fixed
                    ? ""
                    : MenuMode_Helpers.WithValue(
                        "TX_LEADERBOARD_TimeRemaining",
                        MenuMode_Helpers.FormatTimeShort(AdjustDateForHistory(-1, GetStartTime(Now)) - Now)
                    );
        }
    }
}
