using System.Globalization;
using System.Text;

/// <summary>
/// Reads the tags of a text: &lt;#RRGGBB&gt; or &lt;#AARRGGBB&gt;, &lt;s1.5&gt; for size, &lt;f1&gt; for a font,
/// &lt;i&gt;, and &lt;!&gt; to prevent line breaks, each ended by &lt;/&gt;; &lt;br&gt;; and &lt;?sprite&gt;. Anything
/// else is shown as written, as is a tag after a second "&lt;".
/// </summary>
public static class RichText
{
    /// <summary>Where a long word may break.</summary>
    public const char SoftHyphen = '\u00AD';

    /// <summary>Ends a text that was escaped.</summary>
    public const char ZeroWidthSpace = '\u200B';

    /// <summary>Drawn as a bar where the player types. Doesn't affect the letters around it.</summary>
    public const char Cursor = '\u2063';

    const char WordJoiner = '\u2060';
    const int LongestColour = 8;
    const int LongestScale = 3;
    const int LongestFont = 2;
    const int LongestToken = 99;

    static readonly Stack<TextFormat> outerFormats = [];

    /// <summary>Makes a text appear exactly as written, and keeps it from joining a tag in the text around.</summary>
    public static string Escape(string text)
    {
        var escaped = new StringBuilder(text.Length + 1);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] is (>= '\u202A' and <= '\u202E') or (>= '\u2066' and <= '\u2069') or Cursor)
                continue; // all but the cursor would reverse the text that follows
            escaped.Append(text[i]);
            if (text[i] == '<')
                escaped.Append(WordJoiner);
        }
        return text is [.., not ZeroWidthSpace] ? escaped.Append(ZeroWidthSpace).ToString() : escaped.ToString();
    }

    /// <summary>Whether a character comes from <see cref="Escape"/>; it isn't seen.</summary>
    public static bool IsEscape(int character) => character is WordJoiner or ZeroWidthSpace;

    /// <summary>Adds a text's units to a list, each with the format at its place.</summary>
    /// <param name="fontStyles">The styles that font tags choose from, counting from 1.</param>
    public static void Read(
        string text,
        bool readTags,
        UIFontStyle mainStyle,
        UIFontStyle?[] fontStyles,
        List<TextCodepoint> units
    )
    {
        outerFormats.Clear();
        var format = mainStyle.BaseFormat;
        for (var i = 0; i < text.Length; i++)
        {
            if (readTags && text[i] == '<' && TagAt(text, i) is [_, ..] tag)
            {
                if (i > 0 && text[i - 1] == '<')
                    continue;
                if (Apply(tag, ref format, mainStyle, fontStyles, units))
                {
                    i += tag.Length + 1;
                    continue;
                }
            }
            var start = i;
            var cluster = UIFontManager.SplitMultiCodePointString(text, ref i, out var character, text.Length - 1);
            if (character is not (0 or '\r'))
                units.Add(new TextCodepoint(character, cluster, format) { Source = start });
        }
        if (text.EndsWith("<br>", StringComparison.Ordinal) && units is [.., { IsLineFeed: true }])
            units.RemoveAt(units.Count - 1); // a break tag at the very end opens no further line
    }

    /// <summary>The text between the brackets if it begins like a tag, otherwise empty.</summary>
    static ReadOnlySpan<char> TagAt(string text, int start)
    {
        var rest = text.AsSpan(start + 1);
        var end = rest.IndexOfAny('<', '>', ZeroWidthSpace);
        return
            end > 0
            && rest[end] == '>'
            && rest[..end] is "i" or "!" or "br" or ['#' or '＃' or 's' or 'f' or '?' or '/', ..]
            ? rest[..end]
            : [];
    }

    /// <returns>False if it turns out not to be a tag.</returns>
    static bool Apply(
        ReadOnlySpan<char> tag,
        ref TextFormat format,
        UIFontStyle mainStyle,
        UIFontStyle?[] fontStyles,
        List<TextCodepoint> units
    )
    {
        switch (tag)
        {
            case "/":
                format = outerFormats.TryPop(out var outer) ? outer : format;
                return true;
            case "br":
                units.Add(new TextCodepoint(TextCodepoint.LineFeed, null, format));
                return true;
            case ['?', .. { Length: <= LongestToken } token]:
                units.Add(new TextCodepoint(TextCodepoint.Image, null, format) { Token = new(token.ToString()) });
                return true;
        }
        if (Changed(format, tag, mainStyle, fontStyles) is not { } inner)
            return false;
        outerFormats.Push(format);
        format = inner;
        return true;
    }

    static TextFormat? Changed(
        TextFormat format,
        ReadOnlySpan<char> tag,
        UIFontStyle mainStyle,
        UIFontStyle?[] fontStyles
    )
    {
        var content = tag[1..];
        var invariant = CultureInfo.InvariantCulture;
        return (tag[0], content.Length) switch
        {
            ('i', 0) => format with { Italic = true },
            ('!', 0) => format with { NoBreak = true },
            ('#' or '＃', <= LongestColour)
                when uint.TryParse(content, NumberStyles.HexNumber, invariant, out var bits) => format with
            {
                Colour = ColourOf(content.Length == LongestColour ? bits : bits | 0xFF000000),
            },
            ('s', <= LongestScale)
                when float.TryParse(content, NumberStyles.Float, invariant, out var scale) && float.IsFinite(scale) =>
                format with
                {
                    Scale = MathF.Max(0, scale),
                },
            ('f', <= LongestFont) when uint.TryParse(content, NumberStyles.Number, invariant, out var number) =>
                format with
                {
                    FontStyle = fontStyles.ElementAtOrDefault((int)number - 1) ?? mainStyle,
                },
            _ => null,
        };
    }

    static Colour ColourOf(uint argb) =>
        new Colour(argb >> 16 & 0xFF, argb >> 8 & 0xFF, argb & 0xFF, argb >> 24) * (1 / 255f);
}
