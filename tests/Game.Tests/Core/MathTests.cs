/*
 * Checks the numeric helpers mostly at their edges: range ends, halves, reversed limits and
 * overflow.
 */
using static Ulvar.Math;

namespace Vaskel.Tests.Core;

public class MathTests
{
    [Fact]
    public void Angles_wrap_and_turn_the_shorter_way()
    {
        // The bipolar range includes -PI but not PI. The polar one turns -TWOPI into TWOPI, not 0.
        Assert.Equal((-PI, -PI), (MakeAngleBiPolar(PI), MakeAngleBiPolar(-PI)));
        Assert.Equal((TWOPI, 1.5f * PI), (MakeAnglePolar(-TWOPI), MakeAnglePolar(-HALFPI)));
        // The difference runs from the first angle to the second across 0, so 350 to 10 is 20 and
        // not -340.
        Assert.Equal(20, RadToDeg(AngleDiff(DegToRad(350), DegToRad(10))), 0.001f);
        Assert.Equal(-20, RadToDeg(AngleDiff(DegToRad(10), DegToRad(350))), 0.001f);
        Assert.Equal(0, InterpAngle(DegToRad(350), DegToRad(10), 0.5f), 0.001f);
    }

    [Fact]
    public void Numbers_wrap_and_stay_within_limits()
    {
        // The upper bound wraps to the lower, an empty range gives its bound, and -8 becomes 2
        // after adding 5 twice.
        Assert.Equal([4, 0, 5, 2], new[] { Wrap(-1, 0, 5), Wrap(5, 0, 5), Wrap(3, 5, 5), Wrap(-8, 0, 5) });
        Assert.Equal(350f, Wrap(-10f, 0f, 360f));
        // The two overloads disagree: unsigned gives the last limit, signed the first.
        Assert.Equal((5u, 10), (Limit(1u, 10u, 5u), Limit(1, 10, 5))); // limits the wrong way round
        // int.MinValue has no positive counterpart and stays as it is.
        Assert.Equal((int.MinValue, 32), (Abs(int.MinValue), NumberOfBitsSet(-1)));
    }

    [Theory]
    [InlineData(2.5f, 0, 3f)]
    [InlineData(-2.5f, 0, -3f)]
    [InlineData(1.2345f, 2, 1.23f)]
    [InlineData(float.MaxValue, 0, float.MaxValue)]
    [InlineData(float.PositiveInfinity, 0, 2147483648f)] // stops at the largest integer
    public void Halves_round_away_from_zero(float value, int places, float expected) =>
        Assert.Equal(expected, Round(value, places));

    /// <summary>
    /// 0.4 / 0.25 is 1.6, which rounds to 2 steps, or 0.5. A step of 0 leaves the value alone.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 1f, 2f)]
    [InlineData(3.5f, 1f, 4f)]
    [InlineData(-2.5f, 1f, -2f)]
    [InlineData(0.4f, 0.25f, 0.5f)]
    [InlineData(7f, 0f, 7f)]
    public void Values_snap_to_the_nearest_multiple_and_halfway_to_the_even_one(
        float value,
        float step,
        float expected
    ) => Assert.Equal(expected, Snap(value, step));

    [Fact]
    public void Places_are_cut_off_and_values_approach_their_target()
    {
        Assert.Equal((1.99f, -1.99f), (Truncate(1.999f, 2), Truncate(-1.999f, 2)));
        // The last argument is an exponent on what remains: 1 - 0.5^3 is 0.875, so 8 + 8 * 0.875 =
        // 15.
        Assert.Equal((8f, 12f, 15f), (Interp(8, 16, 0, 2), Interp(8, 16, 0.5f, 1), Interp(8, 16, 0.5f, 3)));
        // Just above 1 the remainder is negative, and a fractional power of it would be NaN; the
        // target must come out instead.
        Assert.Equal(16, Interp(8, 16, 1.0000001f, 0.6f)); // as from blended clips
        Assert.True(IsApproximatelyIdentity(Matrix4x4.Identity with { M12 = 1e-6f }));
        Assert.False(IsApproximatelyIdentity(Matrix4x4.Identity with { M12 = 1e-4f }));
    }
}
