public enum MetaPvPShotType
{
    Undefined = 0,
    Miss = 1,
    Hit = 2,
    Kill = 3,
    HitDecoy = 4,
}

/// <summary>A shot in a duel, as its shooter reports it.</summary>
public sealed class MetaPvPShotRequest
{
    public string Time = ""; // milliseconds since 1970
    public int Index; // the seat that it was aimed at
    public int Data; // the bone in the lower half, the part of the body in the upper
    public MetaPvPShotType Type;
}
