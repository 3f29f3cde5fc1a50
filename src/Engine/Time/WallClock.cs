namespace Vaskel;

/// <summary>The date and the time of day, for everything that asks: the game and its embedded server alike.</summary>
public static class WallClock
{
    /// <summary>The system's clock, unless a test has put one here that it can move. It outlives an engine, as time does.</summary>
    public static TimeProvider Provider { get; set; } = TimeProvider.System;

    public static DateTime UtcNow => Provider.GetUtcNow().UtcDateTime;
}
