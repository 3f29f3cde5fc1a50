/*
 * Checks how the tokens in a chat message are replaced by values, which of them set its looks
 * instead, and what messages and rooms reveal when they are turned into text for the log.
 * ExpandTokens takes its values from a shared array and its words from the static TextManager,
 * which the constructor fills once the engine exists.
 */
using Vaskel.Content;
using static ChatMessageTokeniser;

namespace Vaskel.Tests.Meta;

public sealed class ChatTextTests : IDisposable
{
    /// <summary>
    /// With a tokenIndexBase of 1, number 0 in a token means the second entry: &lt;RawText:1&gt;
    /// gives "one" and &lt;Tag:2&gt; gives "loop".
    /// </summary>
    static readonly MetaUTF8String[] values =
    [
        new("a key"), // which the numbers in a text don't count
        new("<RawText:1><T:Neg>"),
        new("one"),
        new("loop"),
        new("commodityCash:3"),
        new("1:2:3"),
    ];

    readonly Engine engine = new();

    /// <summary>
    /// "loop" refers to itself: &lt;Tag:2&gt; finds "loop", whose text holds &lt;Tag:2&gt; again.
    /// This has to stop after four rounds.
    /// </summary>
    public ChatTextTests() =>
        TextManager.LocalisedMessages = new(TableFiles.TextsIn("en"))
        {
            ["loop"] = "round <Tag:2>",
            ["TX_CTITLE_commodityCash"] = "Cash",
        };

    public void Dispose() => engine.Dispose();

    [Theory]
    [InlineData("<RawText:0> and <RawText:1>", "<RawText:1><T:Neg> and one")] // what players type counts for nothing
    [InlineData("<RawText:9>|<RawText:x>|<Tag:-5>", "||")]
    [InlineData("<Tag:2>", "round round round round ")] // comes to an end
    [InlineData("<RawText:1", "<RawText:1")]
    [InlineData("Given: <TroopDonations:3>", "Given: 3x Cash")]
    public void A_message_is_filled_in_without_reading_what_was_filled_in(string text, string filled) =>
        Assert.Equal(filled, ExpandTokens(text, tokenIndexBase: 1, values));

    [Theory]
    [InlineData(MetaChatType.NewGlobal)]
    [InlineData(MetaChatType.NewCartel)]
    [InlineData(MetaChatType.AdminChat)]
    [InlineData(MetaChatType.CartelJoinRequest)]
    public void The_log_learns_nothing_of_what_players_write(MetaChatType type)
    {
        var room = new MetaPrivateChatRoom { Name = new("Heron"), LastMessage = new("meet me") };
        var line = new MetaChatMessage
        {
            MsgType = type,
            Strs = [new("Heron"), new("meet me")],
            Name = new("Heron"),
        };

        // The name may be logged, the last message not.
        Assert.StartsWith("Heron\n", $"{room}");
        Assert.DoesNotContain("meet me", $"{room}{line}");
    }

    [Fact]
    public void Tokens_say_how_a_message_is_to_be_shown()
    {
        // Black is set beforehand to show that <PCol:FFF>, with three digits instead of six,
        // leaves the colour alone.
        var look = new TokenData { panelColour = Colour.Black };

        var text = ExpandTokens(
            "A<T:Pos><TCol:FF8000><PCol:FFF><CardFID:1><Mission:3><Mission:1><Button:Go>B",
            tokenIndexBase: 1,
            values,
            look
        );

        Assert.Equal("A<Mission:1>B", text); // only the first of a kind counts
        Assert.Equal((TokenData.Type.Positive, "one", "Go"), (look.type, look.cardFID, look.buttonText));
        Assert.Equal((new Colour(1, 128 / 255f, 0), Colour.Black), (look.textColour, look.panelColour));
        // <Mission:3> points to "commodityCash:3", which is split at the colon into a name and a
        // stage.
        Assert.Equal(("commodityCash", 3), (look.missionUID, look.missionStage));
    }
}
