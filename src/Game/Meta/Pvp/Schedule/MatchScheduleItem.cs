/// <summary>One slot of a schedule. Slots with the same start form a group, and repeat one after another from then on.</summary>
public sealed class MatchScheduleItem
{
    public string matchFID = ""; // the definition that is on offer
    public string startDate = ""; // the group's: year, month and day, with hyphens between them
    public int startTime; // the group's hour on that day, in UTC
    public int durationHours;
    public int durationMinutes;

    /// <exception cref="FormatException">It begins on no day of the calendar.</exception>
    /// <exception cref="ArgumentOutOfRangeException">It begins on no day of the calendar.</exception>
    public ServerTime StartDate() => new(startDate, startTime);

    /// <summary>Why it has no start; null if it has one.</summary>
    public string? StartFault()
    {
        try
        {
            _ = StartDate();
            return null;
        }
        catch (Exception error) when (error is FormatException or ArgumentOutOfRangeException or OverflowException)
        {
            return error.Message;
        }
    }

    public int TotalMinutes() => durationMinutes + 60 * durationHours;
}
