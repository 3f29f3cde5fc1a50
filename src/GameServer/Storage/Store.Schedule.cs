namespace Vaskel.GameServer;

partial class Store
{
    /// <summary>When the last request came, to the hour; null before the first.</summary>
    public DateTime? LastTime
    {
        get => TimeIn("clock");
        set => Set("clock", value?.Ticks.ToString());
    }

    /// <summary>Since when the clock has told a new time that may be wrong.</summary>
    public DateTime? DoubtedSince
    {
        get => TimeIn("doubted clock");
        set => Set("doubted clock", value?.Ticks.ToString());
    }

    /// <summary>True once for each period of a job.</summary>
    public bool BeginPeriod(string job, DateTime period) =>
        sql.First(
            static _ => true,
            "INSERT INTO jobs VALUES ($1, $2) ON CONFLICT (name) DO UPDATE SET period = $2 WHERE period <> $2 RETURNING 1",
            job,
            period.Ticks
        );

    DateTime? TimeIn(string setting) =>
        Setting(setting) is { } ticks ? new DateTime(long.Parse(ticks), DateTimeKind.Utc) : null;
}
