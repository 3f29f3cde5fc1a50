// The basic tests behind casts and overlap queries, for separate use.
public abstract partial class DRCM
{
    /// <summary>How far rounding can shift a point, as a share of its distance.</summary>
    private protected const float Rounding = 1e-6f;

    /// <summary>Whether two boxes overlap or touch.</summary>
    public static bool OverlapOBBOBB(in OBB a, in OBB b)
    {
        // Two boxes are apart exactly if their projections are apart on one of fifteen axes: the three of each box and
        // the nine perpendicular to one axis of each (Gottschalk, Lin and Manocha, "OBBTree").
        Span<Vector3> turn = stackalloc Vector3[3];
        Span<Vector3> spread = stackalloc Vector3[3];
        for (var i = 0; i < 3; i++)
        {
            turn[i] = new Vector3(
                Vector3.Dot(a.d[i], b.d[0]),
                Vector3.Dot(a.d[i], b.d[1]),
                Vector3.Dot(a.d[i], b.d[2])
            );
            // For two parallel edges, there is no axis perpendicular to both. Adding epsilon keeps that from separating
            // the boxes.
            spread[i] = Vector3.Abs(turn[i]) + new Vector3(float.Epsilon);
        }
        var between = b.c - a.c;
        var t = new Vector3(Vector3.Dot(between, a.d[0]), Vector3.Dot(between, a.d[1]), Vector3.Dot(between, a.d[2]));

        for (var i = 0; i < 3; i++)
        {
            if (MathF.Abs(t[i]) > a.e[i] + Vector3.Dot(b.e, spread[i]))
                return false;
        }
        for (var j = 0; j < 3; j++)
        {
            var apart = t[0] * turn[0][j] + t[1] * turn[1][j] + t[2] * turn[2][j];
            var reach = a.e[0] * spread[0][j] + a.e[1] * spread[1][j] + a.e[2] * spread[2][j];
            if (MathF.Abs(apart) > reach + b.e[j])
                return false;
        }
        for (var i = 0; i < 3; i++)
        {
            var (i1, i2) = ((i + 1) % 3, (i + 2) % 3);
            for (var j = 0; j < 3; j++)
            {
                var (j1, j2) = ((j + 1) % 3, (j + 2) % 3);
                var apart = t[i2] * turn[i1][j] - t[i1] * turn[i2][j];
                var reachOfA = a.e[i1] * spread[i2][j] + a.e[i2] * spread[i1][j];
                var reachOfB = b.e[j1] * spread[i][j2] + b.e[j2] * spread[i][j1];
                if (MathF.Abs(apart) > reachOfA + reachOfB)
                    return false;
            }
        }
        return true;
    }

    /// <summary>Whether the ray meets the sphere within the distance; always true if it starts inside.</summary>
    public static bool RaySphereIntersect(DRCRay ray, Vector3 center, float radius, float distance)
    {
        var away = ray.P0 - center;
        var squaredRadius = radius * radius;
        if (away.LengthSquared() <= squaredRadius)
            return true;
        var along = Vector3.Dot(away, ray.P1);
        if (along > 0)
            return false;
        var squaredLength = ray.P1.LengthSquared();
        var beside = squaredLength > 0 ? away - ray.P1 * (along / squaredLength) : away;
        if (beside.LengthSquared() > squaredRadius)
            return false;
        var entry = center + beside - ray.P1 * MathF.Sqrt(squaredRadius - beside.LengthSquared());
        return Vector3.Distance(entry, ray.P0) <= distance;
    }

    /// <summary>Whether the ray meets the front of the triangle within the distance.</summary>
    public static bool RayTriangleIntersect(DRCRay ray, Vector3 v0, Vector3 v1, Vector3 v2, float distance) =>
        new TriangleRay(ray.P0, ray.P1).Meets(v0, v1, v2, out var along, out _) && along * ray.P1.Length() <= distance;

    /// <summary>Whether a sphere that moves from C0 to C1 touches the box on its way.</summary>
    /// <param name="hitPoint">
    /// The sphere's centre at that point; behind C0 if it starts within reach of the box.
    /// </param>
    public static bool AABBSweptSphereIntersect(float radius, Vector3 C0, Vector3 C1, in Bounds b, out Vector3 hitPoint)
    {
        hitPoint = Vector3.Zero;
        var grown = new Bounds(b.Centre, b.Extents + new Vector3(radius));
        var direction = (C1 - C0).Normalised();
        var toMin = (grown.Min - C0) / direction;
        var toMax = (grown.Max - C0) / direction;
        var enter = Vector3.Min(toMin, toMax);
        var leave = Vector3.Max(toMin, toMax);
        var first = MathF.Max(MathF.Max(enter.X, enter.Y), enter.Z);
        var last = MathF.Min(MathF.Min(leave.X, leave.Y), leave.Z);
        if (last < 0 || last < first)
            return false;
        hitPoint = C0 + direction * first;
        var reaches = Vector3.DistanceSquared(hitPoint, C0) < Vector3.DistanceSquared(C1, C0);
        if (reaches)
            DebugLines.Add(C0, C1, new Colour(0, 0, 1), seconds: 10);
        return reaches;
    }

    /// <summary>Whether the triangle touches the box, whichever side it shows.</summary>
    public static bool AABBIntersectTriangle(in Bounds bounds, Vector3 p0, Vector3 p1, Vector3 p2)
    {
        // The two are apart exactly if their projections are apart on one of thirteen axes: the three of the box, the
        // nine perpendicular to an edge of each, and the triangle's normal.
        var (a, b, c) = (p0 - bounds.Centre, p1 - bounds.Centre, p2 - bounds.Centre);
        // Rounding must not lose a triangle that lies in a side of the box.
        var extents = bounds.Extents + new Vector3(Rounding * (bounds.Centre.Length() + bounds.Extents.Length()));
        foreach (var axis in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
        {
            var meet =
                ShadowsMeet(axis)
                && ShadowsMeet(Vector3.Cross(axis, b - a))
                && ShadowsMeet(Vector3.Cross(axis, c - b))
                && ShadowsMeet(Vector3.Cross(axis, a - c));
            if (!meet)
                return false;
        }
        return ShadowsMeet(Vector3.Cross(b - a, c - a));

        bool ShadowsMeet(Vector3 axis)
        {
            var (ofA, ofB, ofC) = (Vector3.Dot(a, axis), Vector3.Dot(b, axis), Vector3.Dot(c, axis));
            var reach = Vector3.Dot(extents, Vector3.Abs(axis));
            return MathF.Min(ofA, MathF.Min(ofB, ofC)) <= reach && MathF.Max(ofA, MathF.Max(ofB, ofC)) >= -reach;
        }
    }

    /// <summary>The direction that the front of a triangle faces; zero if the triangle has no area.</summary>
    internal static Vector3 FaceNormal(Vector3 p0, Vector3 p1, Vector3 p2)
    {
        var square = Vector3.Cross(p1 - p0, p2 - p0);
        var length = square.Length();
        return length > 0 ? square / length : Vector3.Zero;
    }

    /// <summary>The point of the triangle that is nearest to another point.</summary>
    public static void ClosestPointToTriangle(
        Vector3 sourcePoint,
        Vector3 p0,
        Vector3 p1,
        Vector3 p2,
        out Vector3 hitPoint
    )
    {
        // Over the plane p0 + s E0 + t E1, the distance is a parabola. If its lowest point is outside the triangle, the
        // signs of s and t there say which edge is nearest (Eberly, "Distance Between Point and Triangle in 3D").
        var E0 = p1 - p0;
        var E1 = p2 - p0;
        var V = p0 - sourcePoint;
        var a = E0.LengthSquared();
        var b = Vector3.Dot(E0, E1);
        var c = E1.LengthSquared();
        var d = Vector3.Dot(E0, V);
        var e = Vector3.Dot(E1, V);
        var det = a * c - b * b;
        var s = b * e - c * d;
        var t = b * d - a * e;

        if (s + t < det)
        {
            if (s >= 0 && t >= 0)
                (s, t) = (s / det, t / det);
            else if (t < 0 && (s >= 0 || d < 0))
                (s, t) = (Share(-d / a), 0);
            else
                (s, t) = (0, Share(-e / c));
        }
        else if (s < 0 ? c + e > b + d : t >= 0 || a + d > b + e)
        {
            s = Share((c + e - b - d) / (a - 2 * b + c));
            t = 1 - s;
        }
        else
        {
            (s, t) = s < 0 ? (0f, Share(-e / c)) : (Share(-d / a), 0f);
        }
        hitPoint = p0 + E0 * s + E1 * t;

        static float Share(float x) =>
            x < 0 ? 0
            : x > 1 ? 1
            : x;
    }

    /// <summary>Finds the same point by checking beyond which corner or edge the other point lies.</summary>
    public static void ClosestPointToTriangle2(Vector3 p, Vector3 a, Vector3 b, Vector3 c, out Vector3 hitPoint)
    {
        var (ab, ac) = (b - a, c - a);
        // The distance of the point from each corner, along the two edges that begin at a.
        var (d1, d2) = (Vector3.Dot(ab, p - a), Vector3.Dot(ac, p - a));
        var (d3, d4) = (Vector3.Dot(ab, p - b), Vector3.Dot(ac, p - b));
        var (d5, d6) = (Vector3.Dot(ab, p - c), Vector3.Dot(ac, p - c));
        // The weight of each corner, negative beyond the opposite edge.
        var (va, vb, vc) = (d3 * d6 - d5 * d4, d5 * d2 - d1 * d6, d1 * d4 - d3 * d2);
        hitPoint =
            d1 <= 0 && d2 <= 0 ? a
            : d3 >= 0 && d4 <= d3 ? b
            : vc <= 0 && d1 >= 0 && d3 <= 0 ? a + ab * (d1 / (d1 - d3))
            : d6 >= 0 && d5 <= d6 ? c
            : vb <= 0 && d2 >= 0 && d6 <= 0 ? a + ac * (d2 / (d2 - d6))
            : va <= 0 && d4 >= d3 && d5 >= d6 ? b + (c - b) * ((d4 - d3) / (d4 - d3 + (d5 - d6)))
            : a + (ab * vb + ac * vc) / (va + vb + vc);
    }

    /// <summary>
    /// The point on the ray's line nearest to another point. The line also extends behind the ray's origin.
    /// </summary>
    public static Vector3 ClosestPointToRay(Vector3 hitPoint, in Ray ray) =>
        ray.At(Vector3.Dot(hitPoint - ray.Origin, ray.Direction));

    /// <summary>The weight of each corner of a triangle at a point in its plane.</summary>
    public static void Barycentric(Vector3 a, Vector3 b, Vector3 c, Vector3 I, out Vector3 barycentric)
    {
        var (v0, v1, v2) = (b - a, c - a, I - a);
        var d00 = v0.LengthSquared();
        var d01 = Vector3.Dot(v0, v1);
        var d11 = v1.LengthSquared();
        var d20 = Vector3.Dot(v2, v0);
        var d21 = Vector3.Dot(v2, v1);
        var denom = d00 * d11 - d01 * d01;
        var ofB = (d11 * d20 - d01 * d21) / denom;
        var ofC = (d00 * d21 - d01 * d20) / denom;
        barycentric = new Vector3(1 - ofC - ofB, ofB, ofC);
    }
}
