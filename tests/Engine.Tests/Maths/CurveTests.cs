/*
 * Checks keyframe curves, colour gradients and MinMaxCurve against values worked out by hand.
 * Curves are smooth between keys unless built with Linear or given infinite tangents, and wrap
 * modes map a time outside the keys back onto them. MinMaxCurve builds on the curves and takes a
 * second argument that picks a point between its lower and upper value.
 */
namespace Vaskel.Tests;

public class CurveTests
{
    // Rises from 0 to 10 over seconds 1 to 3, flat at both ends.
    static readonly Keyframe[] rise = [new(1, 0), new(3, 10)];

    /// <summary>
    /// A quarter of the way up, the flat-ended curve gives 10 * (3 * 0.25² - 2 * 0.25³) = 1.5625,
    /// and 8.4375 at three quarters. The keys span 2 seconds, so Loop reads 0.5 as 2.5, while
    /// PingPong mirrors it at 1 and reads 1.5.
    /// </summary>
    [Theory]
    [InlineData(WrapMode.ClampForever, 2f, 5f)]
    [InlineData(WrapMode.ClampForever, 1.5f, 1.5625f)]
    [InlineData(WrapMode.ClampForever, 0f, 0f)]
    [InlineData(WrapMode.Default, 9f, 10f)]
    [InlineData(WrapMode.Loop, 4f, 5f)]
    [InlineData(WrapMode.Loop, 3f, 10f)] // the end itself is still the end
    [InlineData(WrapMode.Loop, 0.5f, 8.4375f)]
    [InlineData(WrapMode.PingPong, 3.5f, 8.4375f)]
    [InlineData(WrapMode.PingPong, 0.5f, 1.5625f)]
    public void A_curve_follows_its_keys_and_its_wrap_modes(WrapMode wrap, float time, float expected)
    {
        var curve = new KeyframeCurve(rise) { PreWrap = wrap, PostWrap = wrap };

        Assert.Equal(expected, curve.Evaluate(time), 1e-4f);
    }

    [Fact]
    public void Times_in_any_order_find_their_keys()
    {
        var points = Enumerable.Range(0, 40).Select(i => ((float)i, (float)(i * i))).ToArray();
        var curve = KeyframeCurve.Linear(points);

        // The times step on, jump both ways and touch both ends, so a result must not depend on
        // the time asked before.
        foreach (var time in new[] { 3, 4, 5, 38, 0, 39, 17, 16, 18, 38 })
            Assert.Equal(time * time, curve.Evaluate(time), 1e-3f);
        // Halfway between 289 and 324 lies 306.5, which is 289 + 17.5.
        Assert.Equal(17 * 17 + 17.5f, curve.Evaluate(17.5f), 1e-3f);
    }

    [Fact]
    public void Infinite_tangents_make_steps()
    {
        // The infinite outgoing tangent holds the 1 until the next key, whose own time already
        // gives 2.
        var steps = new KeyframeCurve(new(0, 1, 0, float.PositiveInfinity), new(1, 2), new(2, 2));

        Assert.Equal([1, 2, 2], new[] { 0.99f, 1, 1.5f }.Select(steps.Evaluate));
    }

    [Fact]
    public void Keys_added_out_of_order_are_sorted_and_smoothed_by_their_neighbours()
    {
        var curve = new KeyframeCurve();
        curve.AddKey(2, 4);
        curve.AddKey(0, 0);
        // AddKey returns the index after sorting, here between the two earlier keys.
        Assert.Equal(1, curve.AddKey(1, 1));

        curve.SmoothTangents(0, 0);
        curve.SmoothTangents(1, 0);
        curve.SmoothTangents(2, 0);

        // The slopes between the keys are 1 and 3. The middle key gets their average, and each end
        // key has only one slope to take.
        Assert.Equal([1f, 2f, 3f], curve.Keys.Select(key => key.InTangent));
    }

    [Fact]
    public void A_gradient_blends_colour_and_alpha_apart_or_holds_each_key_up_to_its_time()
    {
        var gradient = new Gradient
        {
            ColourKeys = [new(Colour.Black, 1), new(Colour.White, 0)],
            AlphaKeys = [new(0, 0), new(1, 0.5f)],
        };
        // The colour keys are given out of order and still blend from white at 0 to black at 1.
        // Alpha is already halfway, as its last key is at 0.5.
        Assert.Equal(new Colour(0.75f, 0.75f, 0.75f, 0.5f), gradient.Evaluate(0.25f));
        Assert.Equal(new Colour(0, 0, 0, 1), gradient.Evaluate(2));

        gradient.Mode = GradientMode.Fixed;
        // Fixed takes the next key instead of blending: black from time 1 and alpha 1 from time
        // 0.5.
        Assert.Equal(new Colour(0, 0, 0, 1), gradient.Evaluate(0.25f));
        Assert.Equal(Colour.White, new Gradient().Evaluate(0.5f));
    }

    [Fact]
    public void A_min_max_value_spans_from_the_lower_to_the_upper_one()
    {
        var rising = KeyframeCurve.Linear((0, 0), (1, 1));

        Assert.Equal(3, new MinMaxCurve(3).Evaluate(0.5f));
        Assert.Equal(2.5f, new MinMaxCurve(2, 4).Evaluate(0, 0.25f));
        // The 2 scales the curve: 2 * 0.5 = 1.
        Assert.Equal(1, new MinMaxCurve(2, rising).Evaluate(0.5f));
        // Scaled by 2, the lower curve gives 1 and the upper one 2; halfway between them is 1.5.
        Assert.Equal(1.5f, new MinMaxCurve(2, rising, KeyframeCurve.Constant(1)).Evaluate(0.5f, 0.5f));
    }
}
