/*
 * Checks the spline formulas against points that can be worked out by hand. One theory finds the
 * kinds by name and tries them at t = 0, 0.5 and 1, another compares EvaluateSpline_KB with the
 * two curves it lies between, and the last test walks SplinePos along a list. The four points are
 * shared and constant.
 */
using Ulvar;

namespace Vaskel.Tests.Anim;

public class SplineTests
{
    static readonly Vector3 p0 = new(0, 8, 0);
    static readonly Vector3 p1 = new(8, 0, 0);
    static readonly Vector3 p2 = new(16, 8, 0);
    static readonly Vector3 p3 = new(24, 0, 8);

    /// <summary>
    /// CreateDelegate needs a matching signature, and Func can't express the in parameters.
    /// </summary>
    delegate Vector3 Segment(in Vector3 v0, in Vector3 v1, in Vector3 v2, in Vector3 v3, float t);

    /// <summary>
    /// The fractions are the weights of each formula at that t. Catmull-Rom halfway gives x = (9 *
    /// (8 + 16) - 0 - 24) / 16 = 12. The quadratic kind leaves out p0, and the B-spline only passes
    /// near its points.
    /// </summary>
    public static TheoryData<string, Vector3, Vector3, Vector3> Kinds =>
        new() // at the start, halfway and at the end
        {
            { nameof(Spline.EvaluateSpline_CatmullRom), p1, (9 * (p1 + p2) - p0 - p3) / 16, p2 },
            { nameof(Spline.EvaluateSpline_Bezier), p0, (p0 + 3 * p1 + 3 * p2 + p3) / 8, p3 },
            { nameof(Spline.EvaluateSpline_QuadraticBezier), p1, (p1 + 2 * p2 + p3) / 4, p3 },
            {
                nameof(Spline.EvaluateSpline_BSpline),
                (p0 + 4 * p1 + p2) / 6,
                (p0 + 23 * p1 + 23 * p2 + p3) / 48,
                (p1 + 4 * p2 + p3) / 6
            },
            { nameof(Spline.EvaluateSpline_Parabolic), (p0 + p1) / 2, (p0 + 6 * p1 + p2) / 8, (p1 + p2) / 2 },
            { nameof(Spline.EvaluateSpline_Cubic), p1, (p1 + p2) / 2, p2 },
        };

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Each_kind_passes_its_own_points(string kind, Vector3 start, Vector3 middle, Vector3 end)
    {
        // The count of five parameters picks one overload of the name; Single fails if none or
        // several fit.
        var segment = typeof(Spline)
            .GetMethods()
            .Single(method => method.Name == kind && method.GetParameters().Length == 5)
            .CreateDelegate<Segment>();

        Assert.True(segment(p0, p1, p2, p3, 0).IsNear(start));
        Assert.True(segment(p0, p1, p2, p3, 0.5f).IsNear(middle));
        Assert.True(segment(p0, p1, p2, p3, 1).IsNear(end));
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.7f)]
    public void Bent_tangents_lie_between_Catmull_Rom_and_a_straight_line(float t)
    {
        var smooth = Spline.EvaluateSpline_CatmullRom(p0, p1, p2, p3, t);
        var straight = Spline.EvaluateSpline_Cubic(p0, p1, p2, p3, t);

        Assert.True(Spline.EvaluateSpline_KB(p0, p1, p2, p3, t, 0, 0, 0).IsNear(smooth));
        // A first number of 1 takes the tangents away, so the other two no longer show.
        Assert.True(Spline.EvaluateSpline_KB(p0, p1, p2, p3, t, 1, 0.5f, -0.5f).IsNear(straight));
        Assert.True(Spline.EvaluateSpline_KB(p0, p1, p2, p3, t, 0.5f, 0, 0).IsNear((smooth + straight) / 2));
    }

    [Fact]
    public void The_ends_of_a_list_stand_for_what_is_beyond_them()
    {
        Vector3[] list = [p0, p1, p2, p3];
        // An index before the list counts as 0, and p0 stands in for its missing neighbour.
        Assert.Equal(Spline.EvaluateSpline_CatmullRom(p0, p0, p1, p2, 0.3f), Spline.SplinePos(list, -5, 0.3f));
        Assert.Equal(Spline.EvaluateSpline_CatmullRom(p0, p1, p2, p3, 0.3f), Spline.SplinePos(list, 1, 0.3f));
        Assert.Equal(p3, Spline.SplinePos(list, 3, 0));
        // Three points are too few for a segment and give zero.
        Assert.Equal(Vector3.Zero, Spline.SplinePos([p0, p1, p2], 1, 0.3f));
    }
}
