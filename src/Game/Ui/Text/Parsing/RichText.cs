using System.Globalization;
using System.Text;

/// <summary>
/// Reads the tags of a text: &lt;#RRGGBB&gt; or &lt;#AARRGGBB&gt;, &lt;s1.5&gt; for size, &lt;f1&gt; for a font, &lt;i&gt;, and &lt;!&gt; against line
/// breaks, each ended by &lt;/&gt;; &lt;br&gt;; and &lt;?sprite&gt;. What is no tag is shown as it stands, as is a tag behind a second "&lt;".
/// </summary>
public static class RichText
{
    /// <summary>Where a long word may go on in the next line.</summary>
    public const char SoftHyphen = '\u00AD';

    /// <summary>Ends a text that was escaped.</summary>
    public const char ZeroWidthSpace = '\u200B';

    /// <summary>Is drawn as a bar where the player types. The letters around it stay as they are without it.</summary>
    public const char Cursor = '\u2063';

    const char WordJoiner = '\u2060';
    const int LongestColour = 8;
    const int LongestScale = 3;
    const int LongestFont = 2;
    const int LongestToken = 99;

    static readonly Stack<TextFormat> outerFormats = [];

    /// <summary>Makes a text show as it is written, and keeps it from becoming part of a tag in the text around it.</summary>
    public static string Escape(string text)
    {
        var escaped = new StringBuilder(text.Length + 1);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] is (>= '\u202A' and <= '\u202E') or (>= '\u2066' and <= '\u2069') or Cursor)
                continue; // all but the last would turn round what follows the text
            escaped.Append(text[i]);
            if (text[i] == '<')
                escaped.Append(WordJoiner);
        }
        return text is [.., not ZeroWidthSpace] ? escaped.Append(ZeroWidthSpace).ToString() : escaped.ToString();
    }

    /// <summary>Adds a text's units to a list, each with the format that holds where it stands.</summary>
    /// <param name="fontStyles">What font tags choose from, counting from 1.</param>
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

    /// <summary>What stands between the brackets, if it begins like a tag; else nothing.</summary>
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

    /// <returns>False for what is no tag after all.</returns>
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
