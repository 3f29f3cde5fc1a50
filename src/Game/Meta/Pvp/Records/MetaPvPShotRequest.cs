using System.Globalization;

public enum MetaPvPShotType
{
    Undefined = 0,
    Miss = 1,
    Hit = 2,
    Kill = 3,
    HitDecoy = 4,
}

/// <summary>A shot in a match, as its shooter reports it.</summary>
public sealed class MetaPvPShotRequest
{
    public string Time = ""; // on the server's clock, in milliseconds since 1970
    public int Index; // the target's place in the record
    public int Data; // the bone in the lower half, the part of the body in the upper
    public MetaPvPShotType Type;

    public MetaPvPShotRequest() { }

    public MetaPvPShotRequest(string time, int target, MetaPvPShotType type, int hitBoneID, int hitRegion) =>
        (Time, Index, Data, Type) = (time, target, (hitBoneID & 0xFFFF) | (hitRegion << 16), type);

    /// <exception cref="FormatException">Its time is no number.</exception>
    /// <exception cref="OverflowException">Its time lies outside the calendar.</exception>
    public static ServerTime TimeOf(string milliseconds)
    {
        var ticks = checked(long.Parse(milliseconds, CultureInfo.InvariantCulture) * TimeSpan.TicksPerMillisecond);
        return ticks >= 0 && ticks <= (DateTime.MaxValue - DateTime.UnixEpoch).Ticks
            ? new ServerTime(DateTime.UnixEpoch.AddTicks(ticks))
            : throw new OverflowException($"No calendar has {milliseconds} milliseconds since 1970");
    }

    /// <summary>The shot as the server records it.</summary>
    /// <param name="shooter">The shooter's place in the record.</param>
    public MetaPvPShot Recorded(int shooter) => new(TimeOf(Time), shooter, Index, Data & 0xFFFF, Data >>> 16, Type);
}
