/*
 * Checks the on-screen keyboard: how typed input changes a text, how it is shown, and how an edit
 * ends. Typing, key presses and clicks go to the InputSource and take effect at the next engine
 * step. ProcessText needs no step; it cleans a text by the options of the latest BeginEdit, which
 * is why each of those tests begins an edit first. An edit reports its end through one of three
 * callbacks, which the tests collect in log.
 */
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

    /// <summary>
    /// The name marks which edit a log entry belongs to when several follow each other.
    /// </summary>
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
    public void What_is_typed_into_the_middle_of_a_full_text_gives_way_to_it()
    {
        keyboard.BeginEdit("ABEF", maxLength: 5);
        player.PressKey(Key.Left);
        player.PressKey(Key.Left);
        player.Type("cd");
        engine.Step();
        // The bar stood between B and E. C fills the fifth place and D is dropped, so EF is not
        // pushed out.
        Assert.Equal("ABC|EF", Shown);
    }

    [Fact]
    public void What_an_input_method_composes_shows_in_the_text_and_is_kept_by_whoever_clicks_elsewhere()
    {
        Edit("AB");
        player.PressKey(Key.Left);
        player.Compose("ㅎ");
        // Each composed text replaces the one before it, and the finished 한 replaces the last.
        // Until then the Backspace must not delete the A.
        player.Compose("하");
        player.PressKey(Key.Backspace); // is for the input method
        engine.Step();
        Assert.Equal("A하|B", Shown);

        player.Type("한");
        engine.Step();
        Assert.Equal("A한|B", Shown);

        player.Compose("글");
        player.PressButton();
        engine.Step();
        // The unfinished 글 is part of the result, so a click elsewhere loses nothing.
        Assert.Equal(["hidden A한글B"], log);
    }

    [Fact]
    public void What_is_selected_is_seen_and_the_bar_stands_at_its_end()
    {
        keyboard.BeginEdit("a<b", forceUpperCase: false);
        // Shift and Left select the b, which is coloured by tags, and the bar moves to the
        // selection's left end. The typed < gets an invisible word joiner behind it.
        player.PressKey(Key.LeftShift);
        player.PressKey(Key.Left);
        engine.Step();
        Assert.Equal("a<\u2060|<#F2A93B>b</>", Shown);
        Assert.Equal(keyboard.TextWithBar.IndexOf(RichText.Cursor), keyboard.BarIndex);
    }

    [Theory]
    [InlineData("https://example.com/reports/2026/december/the-valley-and-the-dam")]
    [InlineData("今天我们在河边等了三个小时，结果还是赢了真是太好了，明天再来一次吧大家记得早点到")]
    public void Whoever_pastes_a_long_word_goes_on_typing_behind_it(string pasted)
    {
        keyboard.BeginEdit("", forceUpperCase: false);
        foreach (var typed in new[] { pasted, " ", "l", "o", "o", "k" })
        {
            player.Type(typed);
            engine.Step();
        }
        // The typed word must stay in one piece behind its space. The second check removes the
        // spaces, because long words get breaks inserted, and so shows that no character was lost.
        Assert.EndsWith(" look|", Shown);
        Assert.Equal($"{pasted}look|", Shown.Replace(" ", ""));
    }

    /// <summary>
    /// These texts have places where a line can break without spaces, so none may be inserted.
    /// </summary>
    [Theory]
    [InlineData("今天我们在河边等了三个小时结果还是赢了真是太好了。明天再来")]
    [InlineData("ฉันชอบเล่นเกมนี้มากเพราะมันสนุกและท้าทายจริงๆ")]
    [InlineData("😀😀😀👋🏽👋🏽👋🏽😀😀😀😀")]
    public void Nothing_is_broken_that_a_line_breaks_by_itself(string typed)
    {
        keyboard.BeginEdit("");
        Assert.Equal(typed, keyboard.ProcessText(typed));
    }

    /// <summary>
    /// Makes TextWithBar readable for comparison: zero-width spaces are removed and the cursor
    /// becomes a plain bar.
    /// </summary>
    string Shown => keyboard.TextWithBar.Replace("\u200B", "").Replace(RichText.Cursor, '|');

    [Theory]
    [InlineData(3, "KI NG FI SH ER")]
    [InlineData(0, "KINGFISHER")]
    public void Words_are_broken_only_where_they_have_a_greatest_length(int longest, string expected)
    {
        keyboard.BeginEdit("Kingfisher", maxWordLength: longest);
        Assert.Equal(expected, keyboard.ProcessText("Kingfisher"));
    }

    [Theory]
    [InlineData("Wren", true)]
    [InlineData("\u3164", false)] // looks like none
    [InlineData("Wren\u200E", true)] // as a keyboard for Hebrew writes it
    [InlineData("\U0001F3F4\U000E0067\U000E0062\U000E0073\U000E0063\U000E0074\U000E007F", true)] // the flag of Scotland
    public void Only_a_name_that_the_server_will_take_can_be_entered(string name, bool isEntered)
    {
        // The limits must be set before the field is edited.
        MetaConstsManager.metaConsts = new MetaConsts { playerMaxNameLength = 16, languageTextEntryMaxWordLength = 20 };
        var field = new NameField(null, static _ => { });
        field.Edit();
        player.Type(name);
        engine.Step();
        player.PressKey(Key.Return);
        engine.Step();
        Assert.Equal(isEntered, field.IsEntered);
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
        // A new edit accepts the one before it, Escape rejects, and a click outside hides. Each
        // edit reports just once, so the extra Hide adds nothing.
        Assert.Equal(["accepted one", "second rejected two", "hidden three"], log);
    }

    [Fact]
    public void A_click_that_closes_the_keyboard_and_begins_another_edit_leaves_that_one_open()
    {
        Edit("name");
        // Disabling the keyboard for this step lets the next edit begin before the keyboard has
        // dealt with the click.
        keyboard.Enabled = false; // the screen hears of the click first
        player.PressButton();
        engine.Step();
        Edit("motto");
        keyboard.Enabled = true;

        player.Type("s");
        player.PressKey(Key.Return);
        engine.Step();
        // "name" was never typed into and returns as given, while typing one letter made the whole
        // of "motto" large.
        Assert.Equal(["accepted name", "accepted MOTTOS"], log);
    }

    /// <summary>
    /// ß stays one letter and doesn't become SS, and the combining accent stays with its E.
    /// </summary>
    [Theory]
    [InlineData(Letters, "ABCDEFGHIJKLMNOPQRS TUVWXYZ")] // 19 letters fit between breaks
    [InlineData("a " + Letters, "A ABCDEFGHIJKLMNOPQRS TUVWXYZ")]
    [InlineData("stra\u00DFe e\u0301", "STRA\u00DFE E\u0301")]
    public void Letters_become_large_and_long_words_are_broken(string typed, string expected)
    {
        Edit("");
        Assert.Equal(expected, keyboard.ProcessText(typed));
    }

    /// <summary>
    /// An unfinished tag such as &lt;#ff keeps its small letters, whereas a tag's contents are
    /// changed like other text.
    /// </summary>
    [Theory]
    [InlineData("<b>hello</>", "<b>HELLO</>")]
    [InlineData("hello<#ff", "HELLO<#ff")]
    [InlineData("<!>a<b</>", "<!>A<B</>")] // no tag counts where breaks are forbidden
    [InlineData("<!>" + Letters + "</>x", "<!>" + Letters + " </>X")] // the break waits until it is allowed
    [InlineData("a<x>b", "A<x>b")] // an unknown tag reaches to the end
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
        // The space and the flag are dropped along with the letter.
        Assert.Equal("123", keyboard.ProcessText("1a 2" + flag + "3"));

        var excluded = new OSKBlackList();
        excluded.AddRange('X', 'Z');
        excluded.AddRange('0', '9');
        excluded.AddRange(0xD800, 0xDFFF);
        keyboard.BeginEdit("", forceUpperCase: false, excludeEmojis: true, oskBlackList: excluded);
        // The ranges include their ends: 1 and X go, W and the small x stay. The range of
        // surrogates also removes half a character.
        Assert.Equal("aWx", keyboard.ProcessText("a1WXx\uD83D" + flag));
        // Without a black list the flag is kept, even though emojis are excluded.
        keyboard.BeginEdit("", excludeEmojis: true);
        Assert.Equal(flag, keyboard.ProcessText(flag));
    }

    [Fact]
    public void A_text_is_reduced_to_ASCII_or_to_its_digits()
    {
        // The accented letter becomes one question mark, and the space stays until the second call
        // removes all that is no digit.
        OSKHelper.PurgeUnicodeCharacters("4\u00E9 2", out var text);
        Assert.Equal("4? 2", text);
        OSKHelper.PurgeNonDigits(ref text);
        Assert.Equal("42", text);
    }
}
