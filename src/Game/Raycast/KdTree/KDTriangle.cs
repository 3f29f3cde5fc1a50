/// <summary>A triangle in a KD-tree. Rays hit only its front.</summary>
public class KDTriangle(Vector3 _p0, Vector3 _p1, Vector3 _p2, int _trID, int _trTag)
{
    public Vector3 p0 = _p0;
    public Vector3 p1 = _p1;
    public Vector3 p2 = _p2;

    /// <summary>The direction that the front faces, with length 1.</summary>
    public Vector3 n = DRCM.FaceNormal(_p0, _p1, _p2);

    public int trID = _trID;
    public int trTag = _trTag;

    public Vector3[] Vertices() => [p0, p1, p2];

    /// <inheritdoc cref="DRCM.Barycentric"/>
    public static void Barycentric(Vector3 a, Vector3 b, Vector3 c, Vector3 I, out Vector3 barycentric) =>
        DRCM.Barycentric(a, b, c, I, out barycentric);

    /// <summary>Whether the ray meets the triangle, including its edges, within the distance.</summary>
    public static bool TriangleIntersectRay(KDTriangle tr, in Ray ray, float dist) => tr.Meets(ray, dist, out _, out _);

    /// <summary>Whether the ray meets the triangle nearer than the record's hit. If so, updates the record.</summary>
    public static bool TriangleIntersectRay(KDTriangle tr, in Ray ray, DRCHitInfo hitInfo) =>
        tr.TriangleIntersectRay(ray, float.MaxValue, hitInfo);

    /// <summary>
    /// Whether the ray meets the triangle nearer than both the distance and the record's hit. If so, the record is
    /// updated. Hits exactly on an edge don't count.
    /// </summary>
    public bool TriangleIntersectRay(in Ray ray, float distance, DRCHitInfo hitInfo)
    {
        if (!Meets(ray, MathF.Min(distance, hitInfo.hitDistance), out var met, out var weights))
            return false;
        if (weights.X == 0 || weights.Y == 0 || weights.Z == 0)
            return false;
        hitInfo.hitPoint = ray.At(met);
        hitInfo.hitDistance = met;
        hitInfo.hitNormal = n;
        hitInfo.triangleIndex = trID;
        hitInfo.barycentricCoordinate = weights;
        return true;
    }

    bool Meets(in Ray ray, float limit, out float distance, out Vector3 weights)
    {
        distance = 0;
        weights = default;
        return trTag != DRCM.NeverHit
            && new TriangleRay(ray.Origin, ray.Direction).Meets(p0, p1, p2, out distance, out weights)
            && distance < limit;
    }
}
