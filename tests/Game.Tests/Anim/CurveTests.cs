/*
 * Tests the curve that paths are made of and the root finder for polynomials that lies within it.
 * The curve is measured against its own control points, against its length, and against a search
 * that samples it densely. The root finder gets polynomials multiplied together from known kinds
 * of roots, and its answers are put back into them. Random input comes from fixed seeds, so a
 * failure comes back in the next run.
 */
using Ulvar;
using RootFinder = Ulvar.Curve.RealPolynomialRootFinder;

namespace Vaskel.Tests.Anim;

public class CurveTests
{
    /// <summary>
    /// An open path runs only between the second point and the last but one, and the outer two
    /// merely shape its ends: six points give three segments. A loop uses all six.
    /// </summary>
    static readonly Vector3[] bend =
    [
        new(0, 0, 0),
        new(10, 0, 0),
        new(20, 5, 0),
        new(24, 0, 9),
        new(20, 0, 20),
        new(0, 0, 20),
    ];

    [Theory]
    [InlineData(false, 3, 1, 4)] // loop, segments, the points where the path starts and ends
    [InlineData(true, 6, 0, 0)]
    public void A_path_passes_through_its_points_at_an_even_speed(bool loop, int segments, int start, int end)
    {
        var curve = new Curve(bend, loop);
        const int steps = 1000;

        Assert.Equal(segments, curve.NumSegments);
        var last = curve.Position(0f, out var segment);
        Assert.Equal(0, segment);
        AssertNear(bend[start], last);
        for (var i = 1; i <= steps; i++)
        {
            var point = curve.Position(out var direction, i / (float)steps, out segment);
            // Even speed means that a thousandth of the time always covers a thousandth of the
            // length.
            Assert.Equal(curve.Length() / steps, Vector3.Distance(last, point), 0.003f);
            Assert.True(Vector3.Dot(direction, point - last) > 0);
            last = point;
        }
        AssertNear(bend[end], last);
        Assert.Equal(segments - 1, segment);
        // The lengths of two parts of a segment, split at 0.4, must add up to the whole.
        curve.GetCpi(1, out var i0, out var i1, out var i2, out var i3);
        Assert.Equal(
            curve.Length(1),
            curve.ArcLength(i0, i1, i2, i3, 0, 0.4f) + curve.ArcLength(i0, i1, i2, i3, 0.4f, 1),
            0.01f
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_jumps_on_a_path_whose_points_lie_close_together_after_a_long_way(bool loop)
    {
        const int steps = 1000;
        var random = new Random(5);
        for (var path = 0; path < 100; path++)
        {
            var at = Vector3.Zero;
            // The lambda adds each leg to the running position, so the points form a chain.
            var curve = new Curve([.. Enumerable.Range(0, 9).Select(_ => at += Leg())], loop);
            var last = curve.Position(0f, out _);
            for (var i = 1; i <= steps; i++)
            {
                var point = curve.Position(i / (float)steps, out _);
                // Some unevenness is allowed, up to 8 times the average step: on a path of 1000
                // metres no step may exceed 8.
                Assert.InRange(Vector3.Distance(last, point), 0, 8 * curve.Length() / steps);
                last = point;
            }
        }

        // From 1 to 100 metres.
        Vector3 Leg() =>
            Vector3.Transform(
                Vector3.UnitZ * MathF.Pow(100, random.NextSingle()),
                Rotation.About(Vector3.UnitY, random.Next(-60, 60))
            );
    }

    [Fact]
    public void The_nearest_point_is_found_on_any_path_however_far_from_the_origin()
    {
        var random = new Random(7);
        for (var path = 0; path < 50; path++)
        {
            var away = new Vector3(random.Next(-2000, 2000), 0, random.Next(-2000, 2000));
            // Every other path is straight and evenly spaced, so its segments are no true cubics.
            var curve = new Curve([
                .. Enumerable
                    .Range(0, 8)
                    .Select(i => path % 2 == 0 ? away + new Vector3(i * 10, 0, 0) : away + Somewhere(random)),
            ]);
            for (var i = 0; i < 20; i++)
            {
                var wanted = away + Somewhere(random);
                // The distance that comes back is squared, as the comparisons below show.
                var time = curve.FindNearest(wanted, out var segment, out var distance);

                // Tries 200 places on each segment: step 450 is segment 2 at 0.25. The curve's
                // answer may be better than the best of these, but not worse.
                var closest = Enumerable
                    .Range(0, curve.NumSegments * 200)
                    .Min(step => Vector3.DistanceSquared(wanted, curve.Position(step % 200 / 200f, step / 200)));
                Assert.True(distance <= closest + 0.01f, $"{distance} is not the least: {closest}");
                // The time and segment must lead to the very point whose distance was given.
                Assert.Equal(distance, Vector3.DistanceSquared(wanted, curve.Position(time, segment)), 0.01f);
            }
        }
    }

    [Fact]
    public void Paths_without_length_give_points_not_numbers_gone_wrong()
    {
        // No points at all give the zero vector. One point, or five equal ones, give that point,
        // where a division by the length would yield NaN.
        Assert.Equal(default, new Curve().Position(0.5f, out _));
        var one = new Vector3(3, 4, 5);
        foreach (var points in new Vector3[][] { [one], [one, one, one, one, one] })
        {
            var curve = new Curve(points);
            Assert.Equal(one, curve.Position(0.5f, out _));
            Assert.Equal(0, curve.FindNearest(one, out _, out var distance));
            Assert.Equal(0, distance);
        }
    }

    [Fact]
    public void Changed_points_change_the_path()
    {
        var curve = new Curve(bend);
        // With a new last point, the former last one becomes the end of the path. In the same way,
        // deleting the first point below moves the start on to bend[2].
        curve.InsertControlPoint(6, new(-10, 0, 20));
        AssertNear(bend[5], curve.Position(1f, out _));
        curve.DeleteControlPoint(0);
        AssertNear(bend[2], curve.Position(0f, out _));
        curve.SetControlPoint(1, Vector3.Zero);
        AssertNear(Vector3.Zero, curve.Position(0f, out _));

        curve.SetControlPoints([new(0, 0, 0), new(2, 4, 0), new(4, 8, 0)]);
        // Each axis is stretched to -1 to 1 on its own: X from 0 to 4 and Y from 0 to 8 both fill
        // it. Z has no extent, and comes out as -1.
        curve.NormalizeControlPoints();
        Assert.Equal(
            [new(-1, -1, -1), new(0, 0, -1), new(1, 1, -1)],
            Enumerable.Range(0, 3).Select(curve.ControlPoint)
        );
    }

    /// <summary>
    /// Factors start with the highest power: 1, -3, 2 is x² - 3x + 2, with the roots 2 and 1. A
    /// leading zero gives no roots. Adding 0 to the real part turns a negative zero into a plain
    /// one, so that no "-0" is printed.
    /// </summary>
    [Theory]
    [InlineData(new double[] { 1, -3, 2 }, "2 1")]
    [InlineData(new double[] { 1, 0, 1 }, "0-1i 0+1i")]
    [InlineData(new double[] { 2, -4 }, "2")]
    [InlineData(new double[] { 1, -1, 0, 0 }, "1 0 0")]
    [InlineData(new double[] { 0, 1, 2 }, "")]
    [InlineData(new double[] { 1, 0, 0, 0, 0, 0, 0, 0, -1 }, "")] // more than it takes
    public void Roots_come_in_the_order_in_which_they_were_left(double[] factors, string expected) =>
        Assert.Equal(
            expected,
            string.Join(
                ' ',
                RootFinder
                    .rpoly_ak1(factors)
                    .Select(root =>
                        root.Imag == 0 ? $"{root.Real:0.###}" : $"{root.Real + 0:0.###}{root.Imag:+0.###;-0.###}i"
                    )
            )
        );

    [Fact]
    public void All_roots_of_any_polynomial_are_found()
    {
        var random = new Random(11);
        for (var run = 0; run < 2000; run++)
        {
            // Real roots and pairs, some of them close together, and factors of very different size.
            var factors = new double[] { double.Pow(10, random.Next(-12, 12)) };
            var degree = random.Next(3, 8);
            // A pair adds two to the degree, so it is allowed only while at least two are missing.
            // The loop therefore ends at exactly the wanted degree.
            while (factors.Length <= degree)
            {
                // Every fourth run picks from whole numbers plus 0, 0.01 or 0.02, which makes
                // equal and nearly equal roots likely.
                var root = run % 4 == 0 ? random.Next(-3, 4) + 0.01 * random.Next(3) : random.NextDouble() * 20 - 10;
                var pair = factors.Length < degree && random.Next(2) == 0;
                // The pair is root ± i: for 2 that is x² - 4x + 5.
                factors = pair ? Times(factors, 1, -2 * root, root * root + 1) : Times(factors, 1, -root);
            }

            var roots = RootFinder.rpoly_ak1(factors);

            Assert.Equal(degree, roots.Count);
            foreach (var root in roots)
            {
                var z = new Complex(root.Real, root.Imag);
                var value = factors.Aggregate(Complex.Zero, (sum, factor) => sum * z + factor);
                // The same sum with absolute values tells how large the terms were before they
                // cancelled out. The error is judged against that, since the leading factor ranges
                // from 1e-12 to 1e11.
                var size = factors.Aggregate(0d, (sum, factor) => sum * Complex.Abs(z) + double.Abs(factor));
                Assert.True(Complex.Abs(value) <= 1e-6 * size, $"run {run}: {root} gives {value}");
            }
        }
    }

    /// <summary>
    /// Multiplies two polynomials, highest power first: (1, -1) times (1, -2) gives (1, -3, 2).
    /// </summary>
    static double[] Times(double[] a, params double[] b)
    {
        var product = new double[a.Length + b.Length - 1];
        for (var i = 0; i < a.Length; i++)
        {
            for (var j = 0; j < b.Length; j++)
                product[i + j] += a[i] * b[j];
        }
        return product;
    }

    static Vector3 Somewhere(Random random) => new(random.Next(-50, 50), random.Next(-50, 50), random.Next(-50, 50));

    static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"expected {expected}, got {actual}");
}
