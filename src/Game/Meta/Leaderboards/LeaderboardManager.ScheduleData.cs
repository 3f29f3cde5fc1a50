partial class LeaderboardManager
{
    // A board's periods: when each begins, and when the board pays.
    partial class LeaderboardItem
    {
        const int PastPeriods = 6; // that can be looked up

        readonly ScheduleData resetSchedule = new(info.ResetSched);
        readonly ScheduleData rewardSchedule = new(info.RewardSched);

        public ScheduleData ResetSchedule => resetSchedule;

        /// <summary>The schedule that players follow; null for a board that never ends.</summary>
        public ScheduleData? GetActiveSchedule() =>
            rewardSchedule.period != ScheduleData.Period.Fixed ? rewardSchedule
            : resetSchedule.period != ScheduleData.Period.Fixed ? resetSchedule
            : null;

        /// <summary>Empty for a board that never ends.</summary>
        public string GetTimeRemainingAsText() => GetActiveSchedule()?.GetTimeRemainingAsText() ?? "";

        /// <summary>The oldest period that is kept: 0 for a board that never ends.</summary>
        public int GetMaxHistory() => GetActiveSchedule() == null ? 0 : PastPeriods;

        /// <summary>What a period is called, such as "Last week" or "3 weeks ago".</summary>
        public string GetHistoryText(int historyIndex)
        {
            var name =
                historyIndex < 1 || GetActiveSchedule() is not { } schedule
                    ? "Current"
                    : $"{schedule.period}{(historyIndex == 1 ? "Single" : "Plural")}";
            return MenuMode_Helpers.WithValue($"TX_LEADERBOARD_Session_{name}", historyIndex);
        }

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

            /// <summary>The start of the period that contains this time.</summary>
            public DateTime GetStartTime(DateTime dt) =>
                period switch
                {
                    Period.Daily => dt.Date,
                    Period.Weekly => dt.Date.AddDays(-(int)dt.DayOfWeek),
                    Period.Monthly => dt.Date.AddDays(1 - dt.Day),
                    _ => DateTime.UnixEpoch,
                };

            /// <summary>Goes back by that many periods.</summary>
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
