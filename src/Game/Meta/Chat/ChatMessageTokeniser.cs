using System.Globalization;
using System.Text.RegularExpressions;
using static MenuMode_Helpers;

/// <summary>
/// Replaces tokens such as &lt;RawText:0&gt; in a message's text by its values, and extracts how the text is to be
/// shown. Tokens that players have typed stay as they are.
/// </summary>
public static partial class ChatMessageTokeniser
{
    const int DeepestText = 4;

    /// <param name="tokenIndexBase">The index of the string for token number 0.</param>
    /// <param name="tokenData">Keeps whatever the text doesn't set.</param>
    /// <param name="escapes">For a text in which tags will be read: players may have typed some in the values.</param>
    public static string ExpandTokens(
        string text,
        int tokenIndexBase,
        IReadOnlyList<MetaUTF8String> strings,
        TokenData? tokenData = null,
        bool escapes = false
    ) => Expand(text, strings.Skip(tokenIndexBase).ToList(), tokenData ?? new TokenData(), escapes, depth: 0);

    static string Expand(string text, List<MetaUTF8String> values, TokenData data, bool escapes, int depth)
    {
        if (ExtractToken("T:", ref text, out string? type) >= 0)
            data.type = type switch
            {
                "Neg" => TokenData.Type.Negative,
                "Pos" => TokenData.Type.Positive,
                _ => data.type,
            };
        if (ExtractToken("Button:", ref text, out string? button) >= 0)
            data.buttonText = button;
        if (ExtractToken("CardFID:", ref text, out int card) >= 0)
            data.cardFID = Value(card) ?? data.cardFID;
        TakeColour("TCol:", ref text, ref data.textColour);
        TakeColour("PCol:", ref text, ref data.panelColour);
        if (
            ExtractToken("Mission:", ref text, out int mission) >= 0
            && Value(mission)?.Split(':') is [var uid, var stage]
        )
            (data.missionUID, data.missionStage) = (uid, int.TryParse(stage, out var number) ? number : 0);
        var given = ExtractToken("TroopDonations:", ref text, out int first) >= 0 ? Donations(values.Skip(first)) : "";
        return ValueToken().Replace(text, Fill) + given;

        string? Value(int index) => values.ElementAtOrDefault(index)?.text;

        string Fill(Match token)
        {
            var value = int.TryParse(token.Groups["index"].ValueSpan, out var index) ? Value(index) : null;
            if (value == null || token.Groups["kind"].Value == "RawText")
                return escapes ? UITextBlock.EscapeTags(value) : value ?? "";
            return depth < DeepestText
                ? Expand(TextManager.Msg(value), values, new TokenData(), escapes, depth + 1)
                : "";
        }
    }

    /// <summary>Such as "3x Cash", each on its own line, up to the first value that isn't card and number.</summary>
    static string Donations(IEnumerable<MetaUTF8String> values)
    {
        List<string> lines = [];
        foreach (var value in values)
        {
            if (!CommodityText.TryParse(value.text, out var card, out var count))
                break;
            lines.Add($"{FormatNumber(count)}x {TextManager.Msg($"TX_CTITLE_{card.Split('_')[0]}")}");
        }
        return string.Join('\n', lines);
    }

    static void TakeColour(string token, ref string text, ref Colour colour)
    {
        if (
            ExtractToken(token, ref text, out string? value) >= 0
            && value!.Length == 6
            && int.TryParse(value, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out _)
        )
            colour = ConvertHexToColour(value, colour);
    }

    [GeneratedRegex("<(?<kind>Tag|RawText):(?<index>[^>]*)>")]
    private static partial Regex ValueToken();

    /// <summary>How a message is to be shown.</summary>
    public sealed class TokenData
    {
        public Type type;
        public Colour textColour = Colour.White;
        public Colour panelColour = Colour.White;
        public string? cardFID;
        public string? missionUID;
        public int missionStage = -1;
        public string? buttonText;

        public enum Type
        {
            Unknown = 0,
            Negative = 1,
            Positive = 2,
        }
    }
}
