using System.Globalization;

// Tokens in angle brackets, such as <Side:Top>, and the small grammars of the server's texts. Methods that take a token
// out of a text return its position, or -1.
public static partial class MenuMode_Helpers
{
    const int LongestRange = 100_000;

    public static int ExtractToken(string token, ref string text, int startIndex = 0)
    {
        var index = IndexOf($"<{token}>", text, startIndex);
        if (index >= 0)
            text = text.Remove(index, token.Length + 2);
        return index;
    }

    /// <param name="value">0 unless the token has a whole number.</param>
    public static int ExtractToken(string token, ref string text, out int value, int startIndex = 0)
    {
        var index = ExtractToken(token, ref text, out string? written, startIndex);
        TryParse(written, out value);
        return index;
    }

    public static int ExtractToken(string token, ref string text, out string? value, int startIndex = 0)
    {
        value = null;
        var start = IndexOf($"<{token}", text, startIndex);
        var valueStart = start + 1 + token.Length;
        var end = start < 0 ? -1 : text.IndexOf('>', valueStart);
        if (end < 0)
            return -1;
        value = text[valueStart..end];
        text = text.Remove(start, end + 1 - start);
        return start;
    }

    public static int ReplaceTokenUsingString(
        string token,
        ref string text,
        Func<string, string>? replaceFunc,
        int startIndex = 0
    )
    {
        var index = ExtractToken(token, ref text, out string? value, startIndex);
        if (value != null && replaceFunc != null)
            text = text.Insert(index, replaceFunc(value));
        return index;
    }

    public static int ReplaceTokenUsingInteger(
        string token,
        ref string text,
        Func<int, string>? replaceFunc,
        int startIndex = 0
    ) =>
        ReplaceTokenUsingString(
            token,
            ref text,
            value => replaceFunc != null && TryParse(value, out var number) ? replaceFunc(number) : "",
            startIndex
        );

    /// <summary>The value of a key in a list such as "type:rifle, tier:2".</summary>
    public static string? GetCommaSeparatedProperty(string? meta, string type)
    {
        foreach (var item in meta?.Split(',') ?? [])
        {
            if (
                item.Split(':', StringSplitOptions.TrimEntries) is [var key, var value]
                && key.Equals(type, StringComparison.OrdinalIgnoreCase)
            )
                return value;
        }
        return null;
    }

    /// <summary>The numbers of a list such as "1-3, 7". A range of absurd length is cut short.</summary>
    public static HashSet<int> ExtractIndicesFromCommaSeparatedString(string? csText)
    {
        HashSet<int> indices = [];
        foreach (var item in csText?.Split(',') ?? [])
        {
            var ends = item.Split('-');
            if (ends.Length <= 2 && TryParse(ends[0], out var first) && TryParse(ends[^1], out var last))
                indices.UnionWith(Enumerable.Range(first, (int)Math.Clamp(last + 1L - first, 0, LongestRange)));
        }
        return indices;
    }

    /// <summary>The first number in a card's id.</summary>
    public static int ExtractMajorIndexFromBaseFID(string? baseFID, int fallback)
    {
        var digits = string.Concat(
            (baseFID ?? "").SkipWhile(static letter => !char.IsAsciiDigit(letter)).TakeWhile(char.IsAsciiDigit)
        );
        return TryParse(digits, out var index) ? index : fallback;
    }

    /// <summary>How many bits the largest of the values needs.</summary>
    public static int CountBitWidth(uint[] layout) =>
        32 - BitOperations.LeadingZeroCount(layout.Aggregate(0u, static (all, value) => all | value));

    static int IndexOf(string wanted, string text, int startIndex) =>
        startIndex < 0 || startIndex > text.Length ? -1 : text.IndexOf(wanted, startIndex, StringComparison.Ordinal);

    static bool TryParse(string? text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);
}
