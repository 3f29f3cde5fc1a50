/// <summary>A shot in a match, as the server has recorded it.</summary>
public sealed class MetaPvPShot
{
    public ServerTime? Time;
    public int Index; // the shooter's place in the record
    public int Index2; // the target's place
    public int Data; // the bone in the lower half, the part of the body in the upper
    public MetaPvPShotType Type;

    public MetaPvPShot() { }

    public MetaPvPShot(ServerTime time, int from, int to, int hitBoneID, int hitRegion, MetaPvPShotType type) =>
        (Time, Index, Index2, Data, Type) = (time, from, to, hitBoneID | (hitRegion << 16), type);

    public int BoneID() => Data & 0xFFFF;

    public int HitRegion() => Data >>> 16;

    public override string ToString() => $"Time {Time}\nIndex {Index}\nIndex2 {Index2}\nType {Type}\n";
}
