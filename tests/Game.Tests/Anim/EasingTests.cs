/*
 * Pins down the easing curves by number, by two values on the way and by both ends. The numbers
 * matter in their own right: a curve is picked by casting an integer, so inserting or reordering a
 * type would give a stored number another shape. Numbers outside the range have an answer of their
 * own, tested at the end.
 */
using Ulvar;
using static Ulvar.EasingFunctions;

namespace Vaskel.Tests.Anim;

public class EasingTests
{
    // Each moves from 10 to 14 within 2 seconds; the values are those after 0.6 and 1.7 seconds.
    [Theory]
    [InlineData(0, EaseType.Linear, 11.2f, 13.4f)]
    [InlineData(1, EaseType.QuadEaseOut, 12.04f, 13.91f)]
    [InlineData(2, EaseType.QuadEaseIn, 10.36f, 12.89f)]
    [InlineData(3, EaseType.QuadEaseInOut, 10.72f, 13.82f)]
    [InlineData(4, EaseType.QuadEaseOutIn, 11.68f, 12.98f)]
    [InlineData(5, EaseType.ExpoEaseOut, 13.5f, 13.989f)]
    [InlineData(6, EaseType.ExpoEaseIn, 10.0312f, 11.4142f)]
    [InlineData(7, EaseType.ExpoEaseInOut, 10.125f, 13.9844f)]
    [InlineData(8, EaseType.ExpoEaseOutIn, 11.9688f, 12.25f)]
    [InlineData(9, EaseType.CubicEaseOut, 12.628f, 13.9865f)]
    [InlineData(10, EaseType.CubicEaseIn, 10.108f, 12.4565f)]
    [InlineData(11, EaseType.CubicEaseInOut, 10.432f, 13.946f)]
    [InlineData(12, EaseType.CubicEaseOutIn, 11.872f, 12.686f)]
    [InlineData(13, EaseType.QuartEaseOut, 13.0396f, 13.998f)]
    [InlineData(14, EaseType.QuartEaseIn, 10.0324f, 12.088f)]
    [InlineData(15, EaseType.QuartEaseInOut, 10.2592f, 13.9838f)]
    [InlineData(16, EaseType.QuartEaseOutIn, 11.9488f, 12.4802f)]
    [InlineData(17, EaseType.QuintEaseOut, 13.3277f, 13.9997f)]
    [InlineData(18, EaseType.QuintEaseIn, 10.0097f, 11.7748f)]
    [InlineData(19, EaseType.QuintEaseInOut, 10.1555f, 13.9951f)]
    [InlineData(20, EaseType.QuintEaseOutIn, 11.9795f, 12.3361f)]
    [InlineData(21, EaseType.CircEaseOut, 12.8566f, 13.9547f)]
    [InlineData(22, EaseType.CircEaseIn, 10.1842f, 11.8929f)]
    [InlineData(23, EaseType.CircEaseInOut, 10.4f, 13.9079f)]
    [InlineData(24, EaseType.CircEaseOutIn, 11.833f, 12.5717f)]
    [InlineData(25, EaseType.SineEaseOut, 11.816f, 13.8895f)]
    [InlineData(26, EaseType.SineEaseIn, 10.436f, 13.0662f)]
    [InlineData(27, EaseType.SineEaseInOut, 11.618f, 13.092f)]
    [InlineData(28, EaseType.SineEaseOutIn, 11.618f, 13.092f)]
    [InlineData(29, EaseType.ElasticEaseOut, 13.5f, 13.9945f)]
    [InlineData(30, EaseType.ElasticEaseIn, 9.9844f, 8.5858f)]
    [InlineData(31, EaseType.ElasticEaseInOut, 10.0958f, 14.0147f)]
    [InlineData(32, EaseType.ElasticEaseOutIn, 11.9688f, 12.25f)]
    [InlineData(33, EaseType.BounceEaseOut, 12.7225f, 13.7806f)]
    [InlineData(34, EaseType.BounceEaseIn, 10.2775f, 13.3194f)]
    [InlineData(35, EaseType.BounceEaseInOut, 10.18f, 13.8613f)]
    [InlineData(36, EaseType.BounceEaseOutIn, 11.545f, 12.6387f)]
    [InlineData(37, EaseType.BackEaseOut, 13.6285f, 14.1167f)]
    [InlineData(38, EaseType.BackEaseIn, 9.6792f, 11.7189f)]
    [InlineData(39, EaseType.BackEaseInOut, 9.6847f, 14.273f)]
    [InlineData(40, EaseType.BackEaseOutIn, 12.1987f, 12.1857f)]
    [InlineData(41, EaseType.FlickerIn, 12f, 12.5f)]
    public void Each_curve_keeps_its_number_its_shape_and_its_ends(int number, EaseType type, float early, float late)
    {
        // Made from the bare number, while the type beside it is only compared, so a row fails if
        // the two drift apart.
        var ease = new EaseValue((EaseType)number);

        Assert.Equal(number, (int)type);
        // The arguments are time, start, change and duration: the 4 is how far the value moves,
        // not where it ends.
        Assert.Equal(10, ease.Calculate(0, 10, 4, 2), 0.003f);
        // For QuadEaseIn, 0.6 of 2 seconds is 0.3, whose square 0.09 times 4 gives 10.36. The
        // values may leave the range from 10 to 14, as those of the Back and Elastic curves do.
        Assert.Equal(early, ease.Calculate(0.6f, 10, 4, 2), 0.0005f);
        Assert.Equal(late, ease.Calculate(1.7f, 10, 4, 2), 0.0005f);
        // The end is held far more tightly than the start, so that a finished movement rests on
        // its goal.
        Assert.Equal(14, ease.Calculate(2, 10, 4, 2), 0.00001f);
    }

    /// <summary>
    /// The two numbers just outside 0 to 41. The result is a plain 1, whatever start and change
    /// were given, and no exception.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(42)]
    public void A_number_without_a_curve_gives_1(int number) =>
        Assert.Equal(1, new EaseValue((EaseType)number).Calculate(0.3f, 10, 4, 2));
}
