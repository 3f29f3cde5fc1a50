namespace Vaskel;

/// <summary>The date and time of day for everything that asks, including the game and its embedded server.</summary>
public static class WallClock
{
    /// <summary>The system's clock, unless a test replaces it with its own. It is kept when an engine ends.</summary>
    public static TimeProvider Provider { get; set; } =
        OperatingSystem.IsWindows() ? TimeProvider.System : new WakefulClock();

    public static DateTime UtcNow => Provider.GetUtcNow().UtcDateTime;
}
