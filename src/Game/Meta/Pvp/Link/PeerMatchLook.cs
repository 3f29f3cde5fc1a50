/// <summary>Reports over a direct link where a participant aims.</summary>
public sealed class PeerMatchLook
{
    public byte Peer { get; set; } // his place in the match's record
    public float X { get; set; } // pitch
    public float Y { get; set; } // yaw

    public Vector2 Rot() => new(X, Y);
}
