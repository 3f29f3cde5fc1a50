/// <summary>A point on a surface, the direction that the surface faces there, and possibly its triangle.</summary>
public readonly record struct DRCFace(
    Vector3 point,
    Vector3 normal,
    Vector3 p0 = default,
    Vector3 p1 = default,
    Vector3 p2 = default
);
