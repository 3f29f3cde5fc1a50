/// <summary>Reports a shot over a direct link.</summary>
public sealed class PeerMatchShot
{
    public PeerMatchShot() { }

    public PeerMatchShot(byte peer, MetaPvPShotRequest request) =>
        (Time, From, Target, Data, Type) = (request.Time, peer, (byte)request.Index, request.Data, (byte)request.Type);

    public string Time { get; set; } = ""; // milliseconds since 1970
    public byte From { get; set; }
    public byte Target { get; set; }
    public int Data { get; set; }
    public byte Type { get; set; }

    /// <summary>The shot as the server would record it.</summary>
    /// <exception cref="FormatException">Its time is no number.</exception>
    /// <exception cref="OverflowException">Its time lies outside the calendar.</exception>
    public MetaPvPShot PVPShot() =>
        new(MetaPvPShotRequest.TimeOf(Time), From, Target, Data & 0xFFFF, Data >>> 16, (MetaPvPShotType)Type);
}
