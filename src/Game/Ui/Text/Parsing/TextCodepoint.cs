/// <summary>One unit of a text: a character, a sign of several code points, a shaped glyph or a picture.</summary>
public struct TextCodepoint(int character, string? cluster, TextFormat format)
{
    public const int LineFeed = '\n';

    /// <summary>Marks a picture among the letters.</summary>
    public const int Image = 17;

    /// <summary>The code point, or the number of a cluster. A shaped glyph keeps its original character.</summary>
    public readonly int Character => character;

    /// <summary>The text of a sign made of several code points.</summary>
    public readonly string? Cluster => cluster;

    public readonly TextFormat Format => format;

    /// <summary>Null if the unit takes no room.</summary>
    public UIFont.CharInformation? Glyph { get; set; }

    public TextTokenInfo? Token { get; init; }

    /// <summary>The unit's index in the source text.</summary>
    public int Source { get; init; }

    /// <summary>Odd for text that runs from right to left.</summary>
    public byte EmbeddingLevel { get; set; }

    public int Script { get; set; } = Scripts.Latin;

    /// <summary>The distance adjustment to the previous unit, in the font's measures.</summary>
    public float Kerning { get; set; }

    public readonly int FirstCodePoint => cluster == null ? character : cluster.EnumerateRunes().First().Value;

    public readonly bool IsDigit => character is >= '0' and <= '9';

    public readonly bool IsLineFeed => character == LineFeed;

    public readonly bool IsWhiteSpace =>
        character is ' ' or '\f' or 0x1680 or (>= 0x2000 and <= 0x200A) or 0x2028 or 0x205F or 0x3000;

    public readonly bool IsEmoji => UIFontManager.IsEmojiCodepoint(FirstCodePoint, cluster);

    public override readonly string ToString() => cluster ?? char.ConvertFromUtf32(character);
}
