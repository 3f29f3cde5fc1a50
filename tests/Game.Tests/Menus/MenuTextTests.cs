/*
 * Checks the helpers that shape or take apart the menus' texts: numbers, times, tokens, ranges,
 * league icons and tutorial messages. The helpers are called directly, with no game played. Only
 * an engine and the English texts are set up, anew for each case, since xUnit makes an instance
 * for each.
 */
using Vaskel.Content;
using static MenuMode_Helpers;

namespace Vaskel.Tests.Menus;

public sealed class MenuTextTests : IDisposable
{
    readonly Engine engine = new();

    public MenuTextTests() => TextManager.LocalisedMessages = new(TableFiles.TextsIn("en"));

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// Three digits are kept at most: 99,999 is 99.999k and is cut to 99.9k, while 999,999 loses
    /// its decimals, where rounding would give 1000k.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1000, "1.0k")]
    [InlineData(99_999, "99.9k")]
    [InlineData(999_999, "999k")]
    [InlineData(2_750_000, "2.7m")]
    [InlineData(123_456_789, "123m")]
    [InlineData(-1500, "-1.5k")]
    public void A_compact_number_is_cut_off_and_never_rounded_up(long number, string text) =>
        Assert.Equal(text, FormatNumberToMinimal(number));

    /// <summary>
    /// A second unit shows only if it comes right after the first and isn't zero: 2 days and 59
    /// minutes is just 2 days.
    /// </summary>
    [Theory]
    [InlineData("1.00:00:00", "1 day", "1d")]
    [InlineData("1.03:20:00", "1 d 3 h", "1d 3h")]
    [InlineData("2.00:59:00", "2 days", "2d")]
    [InlineData("01:00:30", "1 hour", "1h")]
    [InlineData("00:01:00", "1 minute", "1m")]
    [InlineData("00:05:07", "5 min 7 s", "5m 7s")]
    [InlineData("00:00:00", "0 s", "0s")]
    public void A_time_shows_its_largest_units(string span, string text, string brief) =>
        Assert.Equal((text, brief), (FormatTime(TimeSpan.Parse(span)), FormatTimeShort(TimeSpan.Parse(span))));

    /// <summary>
    /// An empty value is found as "", whereas a token without its end gives null and -1 and leaves
    /// the text alone. The tuple is evaluated from left to right, so found and text are read after
    /// the call has set them.
    /// </summary>
    [Theory]
    [InlineData("<C:Tu>Go <C:W>", 0, "Tu", "Go <C:W>")]
    [InlineData("a > b <C:>", 6, "", "a > b ")]
    [InlineData("Go <C:Tu", -1, null, "Go <C:Tu")]
    [InlineData("<c:Tu>", -1, null, "<c:Tu>")]
    public void A_token_is_taken_out_only_when_it_is_whole(string text, int index, string? value, string rest) =>
        Assert.Equal((index, value, rest), (ExtractToken("C:", ref text, out string? found), found, text));

    /// <summary>
    /// Backward, malformed and negative entries are dropped without spoiling the rest. The last row
    /// ends at int.MaxValue, where a careless counter would overflow.
    /// </summary>
    [Theory]
    [InlineData("1-3, 7", new[] { 1, 2, 3, 7 })]
    [InlineData("5-2,x,1-2-3,-4", new int[0])]
    [InlineData("2147483646-2147483647", new[] { int.MaxValue - 1, int.MaxValue })]
    public void A_list_of_ranges_skips_what_makes_no_sense(string text, int[] indices) =>
        Assert.Equal(indices, ExtractIndicesFromCommaSeparatedString(text).Order());

    /// <summary>
    /// From 1 on, three indices share a league and the level falls from 3 to 1, so 21 is the last
    /// of league 7.
    /// </summary>
    [Theory]
    [InlineData(0, "LeagueLarge_0", "")]
    [InlineData(1, "LeagueLarge_1", "LeagueLarge_LVL3")]
    [InlineData(21, "LeagueLarge_7", "LeagueLarge_LVL1")]
    [InlineData(100, "LeagueLarge_8", "")]
    public void A_league_has_three_levels_but_for_the_top_one(long index, string major, string minor)
    {
        GetLeagueIconsFromIndex(index, out var league, out var level);
        Assert.Equal((major, minor), (league, level));
    }

    [Fact]
    public void A_messages_directives_leave_its_text()
    {
        // The colour token stays, since it belongs to the text. Only the first colon parts a
        // directive from its value, so wpart:grip:2 arrives whole.
        var message = MenuOverlay_Tutorial.Message.Parse(
            "<Side:topright>Fire <C:W>now<Element:wpart:grip:2><Btn:TX_Go>"
        );

        Assert.Equal(
            ("Fire <C:W>now", "wpart:grip:2", MenuOverlay_Tutorial.FocusOrientation.TopRight, "TX_Go"),
            (message.Text, message.Element, message.Side, message.ButtonKey)
        );
    }
}
