using System.Globalization;

/// <summary>A player's total play time, which the server stores for him as one line of text.</summary>
/// <param name="LastDay">When the first session of the last day of play began.</param>
public sealed record SessionTotals(long Sessions, double Seconds, DateTime LastDay, long DaysPlayed)
{
    const string CurrentVersion = "2";

    public static SessionTotals First(DateTime now) => new(1, 0, now, 1);

    /// <returns>Null if the text has another version or is damaged.</returns>
    public static SessionTotals? Parse(string text) =>
        text.Split(',') is [CurrentVersion, var count, var duration, var date, var days, ..]
        && long.TryParse(count, CultureInfo.InvariantCulture, out var sessions)
        && double.TryParse(duration, CultureInfo.InvariantCulture, out var seconds)
        && long.TryParse(date, CultureInfo.InvariantCulture, out var ticks)
        && (ulong)ticks <= (ulong)DateTime.MaxValue.Ticks
        && long.TryParse(days, CultureInfo.InvariantCulture, out var daysPlayed)
            ? new(sessions, seconds, new DateTime(ticks, DateTimeKind.Utc), daysPlayed)
            : null;

    /// <summary>The totals including a session that begins now, and the length of the previous one.</summary>
    public SessionTotals Next(DateTime now, double lastSeconds) =>
        now.Date == LastDay.Date
            ? new(Sessions + 1, Seconds + lastSeconds, LastDay, DaysPlayed)
            : new(Sessions + 1, Seconds + lastSeconds, now, DaysPlayed + 1);

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{CurrentVersion},{Sessions},{Seconds},{LastDay.Ticks},{DaysPlayed}"
        );
}
