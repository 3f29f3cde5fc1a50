namespace Vaskel.Tests.Ui;

public class FontTests
{
    [Theory]
    [InlineData("1\uFE0F\u20E3x", 3)] // a key
    [InlineData("12", 1)]
    [InlineData("\U0001F1E6\U0001F1FA\U0001F1E6", 4)] // a flag, and half of another
    [InlineData("\U0001F3F4\u200D☠\uFE0Fx", 5)] // a pirate's flag
    [InlineData("\U0001F468\u200D\U0001F469\u200D\U0001F467x", 8)] // a family
    [InlineData("\U0001F469\U0001F3FD\u200D❤\uFE0F\u200D\U0001F48B\u200D\U0001F468\U0001F3FDx", 15)] // a kiss
    [InlineData("\U0001F44B\U0001F3FDx", 4)] // a hand with its colour
    [InlineData("\U0001FAF6\U0001F3FDx", 4)] // hands that form a heart
    [InlineData("\U0001F600x", 2)]
    public void Signs_of_several_code_points_are_read_as_one(string text, int length)
    {
        var index = 0;
        var sign = UIFontManager.SplitMultiCodePointString(text, ref index, out var id, text.Length - 1);

        Assert.Equal(length - 1, index);
        Assert.Equal(length > 2 ? text[..length] : null, sign);
        Assert.Equal(length > 2, id >= 0x40000000);
    }
}
