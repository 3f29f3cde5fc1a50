using System.Globalization;

/// <summary>One event's turn in the cycle of its group.</summary>
public sealed class CardEventScheduleItem
{
    public string friendlyID = "";
    public string startDate = ""; // of the cycle: year, month and day, with hyphens between them
    public int startTime; // the hour of that day
    public int durationHours;
    public int durationMinutes;
    public string groupName = "";

    /// <summary>Null if there is no such day or hour.</summary>
    public ServerTime? StartDate() =>
        startTime is >= 0 and < 24
        && DateTime.TryParseExact(startDate, "yyyy-M-d", CultureInfo.InvariantCulture, default, out var day)
            ? new ServerTime(day.AddHours(startTime))
            : null;

    public int TotalMinutes() => durationMinutes + (60 * durationHours);
}
