namespace Ulvar;

// The point of the path that is nearest to another.
public sealed partial class Curve
{
    /// <summary>Looks at all segments, and answers with the time within the nearest.</summary>
    public float FindNearest(Vector3 pt, out int segment, out float minDistSqr)
    {
        var best = 0f;
        segment = 0;
        minDistSqr = float.MaxValue;
        for (var i = 0; i < NumSegments; i++)
        {
            var time = FindNearest(pt, i, out var distance);
            if (distance < minDistSqr)
                (best, segment, minDistSqr) = (time, i, distance);
        }
        return best;
    }

    /// <summary>Looks at one segment only.</summary>
    public float FindNearest(Vector3 pt, int segment, out float minDistSqr)
    {
        minDistSqr = float.MaxValue;
        if (points.Length == 0)
            return 0;
        var path = SegmentAt(segment);
        var best = 0f;
        minDistSqr = Vector3.DistanceSquared(path.V1, pt);
        TryTime(1, ref best, ref minDistSqr);

        Span<double> slope = stackalloc double[6];
        SlopeOfDistance(path, pt, slope);
        Span<RealPolynomialRootFinder.ComplexUlvar> roots = stackalloc RealPolynomialRootFinder.ComplexUlvar[5];
        var found = RealPolynomialRootFinder.Solve(slope.TrimStart(0d), roots);
        foreach (var root in roots[..found])
        {
            if (root.Imag == 0 && root.Real is >= 0 and <= 1)
                TryTime((float)root.Real, ref best, ref minDistSqr);
        }
        return best;

        void TryTime(float time, ref float best, ref float smallest)
        {
            var distance = Vector3.DistanceSquared(path.Position(time), pt);
            if (distance < smallest)
                (best, smallest) = (time, distance);
        }
    }

    /// <summary>
    /// With the segment as p + a·t + b·t² + c·t³, seen from the other point, the distance to it changes with the product of
    /// that and its own slope. Where the product is 0, the distance is smallest or largest.
    /// </summary>
    /// <param name="slope">Takes the factors of the product, that of t⁵ first.</param>
    static void SlopeOfDistance(in Segment path, Vector3 seenFrom, Span<double> slope)
    {
        var p = path.V1 - seenFrom;
        var a = path.Velocity(0);
        var b = Curve_CatmullRom.Acceleration(path.V0, path.V1, path.V2, path.V3, 0) / 2;
        var c = path.V2 - path.V1 - a - b;
        slope[0] = 3 * Vector3.Dot(c, c);
        slope[1] = 5 * Vector3.Dot(b, c);
        slope[2] = 4 * Vector3.Dot(a, c) + 2 * Vector3.Dot(b, b);
        slope[3] = 3 * (Vector3.Dot(p, c) + Vector3.Dot(a, b));
        slope[4] = 2 * Vector3.Dot(p, b) + Vector3.Dot(a, a);
        slope[5] = Vector3.Dot(p, a);
    }
}
