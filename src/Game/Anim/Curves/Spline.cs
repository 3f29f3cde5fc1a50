namespace Ulvar;

/// <summary>
/// Single segments of the classic kinds of spline, each with four control points. Times outside 0 to 1 continue the
/// curve.
/// </summary>
public static class Spline
{
    /// <summary>From <c>v1</c> to <c>v2</c>, smooth at the joints.</summary>
    public static Vector3 EvaluateSpline_CatmullRom(
        in Vector3 v0,
        in Vector3 v1,
        in Vector3 v2,
        in Vector3 v3,
        float t
    ) => Curve_CatmullRom.Position(v0, v1, v2, v3, t);

    /// <param name="direction">The first derivative.</param>
    public static Vector3 EvaluateSpline_CatmullRom(
        in Vector3 v0,
        in Vector3 v1,
        in Vector3 v2,
        in Vector3 v3,
        float t,
        out Vector3 direction
    )
    {
        direction = Curve_CatmullRom.Velocity(v0, v1, v2, v3, t);
        return Curve_CatmullRom.Position(v0, v1, v2, v3, t);
    }

    /// <param name="direction">The first derivative.</param>
    /// <param name="directionChange">The second derivative.</param>
    public static Vector3 EvaluateSpline_CatmullRom(
        in Vector3 v0,
        in Vector3 v1,
        in Vector3 v2,
        in Vector3 v3,
        float t,
        out Vector3 direction,
        out Vector3 directionChange
    )
    {
        directionChange = Curve_CatmullRom.Acceleration(v0, v1, v2, v3, t);
        return EvaluateSpline_CatmullRom(v0, v1, v2, v3, t, out direction);
    }

    /// <summary>From <c>v0</c> to <c>v3</c>, drawn towards the two points between them.</summary>
    public static Vector3 EvaluateSpline_Bezier(in Vector3 v0, in Vector3 v1, in Vector3 v2, in Vector3 v3, float t)
    {
        var left = 1 - t;
        return left * left * left * v0 + 3 * t * left * left * v1 + 3 * t * t * left * v2 + t * t * t * v3;
    }

    /// <summary>From <c>v1</c> to <c>v3</c>, drawn towards <c>v2</c>.</summary>
    public static Vector3 EvaluateSpline_QuadraticBezier(
        in Vector3 v0,
        in Vector3 v1,
        in Vector3 v2,
        in Vector3 v3,
        float t
    )
    {
        var left = 1 - t;
        return left * left * v1 + 2 * t * left * v2 + t * t * v3;
    }

    /// <summary>Passes near its points rather than through them, with continuous curvature.</summary>
    public static Vector3 EvaluateSpline_BSpline(in Vector3 v0, in Vector3 v1, in Vector3 v2, in Vector3 v3, float t)
    {
        var c0 = (v0 + 4 * v1 + v2) / 6;
        var c1 = (v2 - v0) / 2;
        var c2 = (v0 + v2) / 2 - v1;
        var c3 = (v3 - v0) / 6 + (v1 - v2) / 2;
        return c0 + t * (c1 + t * (c2 + t * c3));
    }

    /// <summary>From halfway before <c>v1</c> to halfway after it.</summary>
    public static Vector3 EvaluateSpline_Parabolic(in Vector3 v0, in Vector3 v1, in Vector3 v2, in Vector3 v3, float t)
    {
        var left = 1 - t;
        return (left * left * v0 + (1 + 2 * t * left) * v1 + t * t * v2) / 2;
    }

    /// <summary>A straight line from <c>v1</c> to <c>v2</c>, slow at both ends.</summary>
    public static Vector3 EvaluateSpline_Cubic(in Vector3 v0, in Vector3 v1, in Vector3 v2, in Vector3 v3, float t) =>
        v1 + t * t * (3 - 2 * t) * (v2 - v1);

    /// <summary>From <c>v1</c> to <c>v2</c>, with tangents shaped by three settings; all 0 gives Catmull-Rom.</summary>
    /// <param name="tension">1 stops at the points; -1 swings wide.</param>
    /// <param name="continuity">Values other than 0 make corners.</param>
    /// <param name="bias">1 leaves a point in the direction of arrival; -1 in that of the next point.</param>
    public static Vector3 EvaluateSpline_KB(
        in Vector3 v0,
        in Vector3 v1,
        in Vector3 v2,
        in Vector3 v3,
        float t,
        float tension,
        float continuity,
        float bias
    )
    {
        var smooth = (1 - tension) * (1 + continuity) / 2;
        var sharp = (1 - tension) * (1 - continuity) / 2;
        var leaving = smooth * (1 + bias) * (v1 - v0) + sharp * (1 - bias) * (v2 - v1);
        var arriving = sharp * (1 + bias) * (v2 - v1) + smooth * (1 - bias) * (v3 - v2);
        var left = 1 - t;
        return left * left * ((1 + 2 * t) * v1 + t * leaving) + t * t * ((3 - 2 * t) * v2 - left * arriving);
    }

    /// <summary>The position between two points of a list; zero if the list has fewer than four.</summary>
    /// <param name="after">The index of the first of the two. The end points stand in for any beyond them.</param>
    public static Vector3 SplinePos(IReadOnlyList<Vector3>? vcts, int after, float t)
    {
        if (vcts == null || vcts.Count < 4)
            return Vector3.Zero;
        var last = vcts.Count - 1;
        var from = int.Clamp(after, 0, last);
        return Curve_CatmullRom.Position(
            vcts[int.Max(from - 1, 0)],
            vcts[from],
            vcts[int.Min(from + 1, last)],
            vcts[int.Min(from + 2, last)],
            t
        );
    }
}
