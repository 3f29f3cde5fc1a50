/*
 * Runs two ways of finding the direction levels of mixed text, Bidi.FindLevels and
 * Bidi.FindLevelsByRules, and demands the same level for each character, with either base
 * direction. The levels are only compared with each other, not with known right ones.
 */
namespace Vaskel.Tests.Rendering;

public class BidiTests
{
    [Theory]
    [InlineData("שלום עולם 12 טוב")]
    [InlineData("Join שלום (עולם), it's 100% free: מרחבא!")]
    [InlineData("مرحبا بالعالم 12,5 م (10:30) ok")]
    [InlineData("בְּרֵאשִׁית -5$ a[ב]c {א b} (1)")]
    public void The_order_without_FriBidi_is_that_with_it(string text) => AssertSameOrder(text);

    [Fact]
    public void It_is_the_same_in_whatever_is_typed_without_brackets()
    {
        const string letters = "אבםرم ab12٣ .,:+$%!\u05B0\u200E\u200F";
        // The fixed seed gives the same strings in each run, so a failure can be repeated.
        var random = new Random(1);
        for (var i = 0; i < 20_000; i++)
            AssertSameOrder(new string(random.GetItems<char>(letters, 10)));
    }

    static void AssertSameOrder(string text)
    {
        Assert.True(Bidi.IsComplete);
        // Takes each UTF-16 unit for a code point, so the texts must not hold surrogate pairs.
        int[] codePoints = [.. text.Select(static letter => (int)letter)];
        var (expected, actual) = (new byte[text.Length], new byte[text.Length]);
        foreach (var rightToLeft in (bool[])[false, true])
        {
            Bidi.FindLevels(codePoints, expected, rightToLeft);
            Bidi.FindLevelsByRules(codePoints, actual, rightToLeft);
            Assert.True(
                expected.SequenceEqual(actual),
                $"{string.Join(' ', text.Select(static letter => $"{(int)letter:X}"))}\n{string.Join(' ', expected)}\n{string.Join(' ', actual)}"
            );
        }
    }
}
