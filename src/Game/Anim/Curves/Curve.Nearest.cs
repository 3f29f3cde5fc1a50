namespace Ulvar;

// Finds the point on the path nearest to another point.
public sealed partial class Curve
{
    /// <summary>Searches all segments, and returns the time within the nearest one.</summary>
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

    /// <summary>Searches a single segment.</summary>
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
    /// Relative to the other point, the segment is p + a·t + b·t² + c·t³. The distance is smallest or largest where the
    /// product of this and its derivative is 0.
    /// </summary>
    /// <param name="slope">Receives the coefficients of the product, starting with that of t⁵.</param>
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
