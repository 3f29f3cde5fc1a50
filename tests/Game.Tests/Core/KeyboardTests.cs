using Ulvar;

namespace Vaskel.Tests.Core;

public sealed class KeyboardTests : IDisposable
{
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    readonly Engine engine = new();
    readonly InputSource player;
    readonly OSKHelper keyboard = OSKHelper.Instance;
    readonly List<string> log = [];

    public KeyboardTests() => player = engine.Add(new InputSource());

    public void Dispose() => engine.Dispose();

    void Edit(string text, string name = "") =>
        keyboard.BeginEdit(
            text,
            delFinalise: result => log.Add($"{name}accepted {result}"),
            delReject: result => log.Add($"{name}rejected {result}"),
            delHide: result => log.Add($"{name}hidden {result}")
        );

    [Fact]
    public void What_is_typed_is_cleaned_shown_and_accepted()
    {
        var shown = "";
        keyboard.BeginEdit("A", delDisplayText: text => shown = text, delFinalise: log.Add);
        player.Type("bc");
        engine.Step();
        Assert.Equal("ABC", shown);

        player.PressKey(Key.Return);
        engine.Step();
        Assert.Equal(["ABC"], log);
        Assert.False(keyboard.GetIsActive());
    }

    [Fact]
    public void An_edit_ends_as_rejected_hidden_or_by_the_next_one()
    {
        Edit("one");
        Edit("two", "second ");
        player.PressKey(Key.Escape);
        engine.Step();

        Edit("three");
        player.PressButton(); // beside the keyboard
        engine.Step();
        keyboard.Hide(); // nothing is left to hide
        Assert.Equal(["accepted one", "second rejected two", "hidden three"], log);
    }

    [Theory]
    [InlineData(Letters, "ABCDEFGHIJKLMNOPQRS TUVWXYZ")] // 19 letters fit between breaks
    [InlineData("a " + Letters, "A ABCDEFGHIJKLMNOPQR STUVWXYZ")]
    [InlineData("stra\u00DFe e\u0301", "STRA\u00DFE E\u0301")]
    public void Letters_become_large_and_long_words_are_broken(string typed, string expected)
    {
        Edit("");
        Assert.Equal(expected, keyboard.ProcessText(typed));
    }

    [Theory]
    [InlineData("<b>hello</>", "<b>HELLO</>")]
    [InlineData("hello<#ff", "HELLO<#ff")]
    [InlineData("<!>a<b</>", "<!>A<B</>")] // no tag counts where breaks are forbidden
    [InlineData("a<", "A<")]
    public void Tags_are_copied_as_they_are(string typed, string expected)
    {
        keyboard.BeginEdit("", richText: true);
        Assert.Equal(expected, keyboard.ProcessText(typed));
    }

    [Fact]
    public void What_does_not_fit_or_is_excluded_is_dropped()
    {
        const string flag = "\U0001F1E6\U0001F1FA";
        keyboard.BeginEdit("", maxLength: 5);
        Assert.Equal("ABCDE", keyboard.ProcessText("abcdefg"));

        keyboard.BeginEdit("", digitsOnly: true);
        Assert.Equal("123", keyboard.ProcessText("1a 2" + flag + "3"));

        var excluded = new OSKBlackList();
        excluded.AddRange('X', 'Z');
        excluded.AddRange('0', '9');
        keyboard.BeginEdit("", forceUpperCase: false, excludeEmojis: true, oskBlackList: excluded);
        Assert.Equal("aWx", keyboard.ProcessText("a1WXx" + flag));
        keyboard.BeginEdit("", excludeEmojis: true);
        Assert.Equal(flag, keyboard.ProcessText(flag));
    }

    [Theory]
    [InlineData("1\uFE0F\u20E3x", 3)] // a key
    [InlineData("12", 1)]
    [InlineData("\U0001F1E6\U0001F1FA\U0001F1E6", 4)] // a flag, and half of another
    [InlineData("\U0001F468\u200D\U0001F469\u200D\U0001F467x", 8)] // a family
    [InlineData("\U0001F44B\U0001F3FDx", 4)] // a hand with its colour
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
