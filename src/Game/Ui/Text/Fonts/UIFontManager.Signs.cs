using System.Text;

// Which code points are drawn as one sign.
public static partial class UIFontManager
{
    const int ClusterMark = 0x40000000;

    // csharpier-ignore
    static ReadOnlySpan<int> EmojiRanges =>
    [
        0x2194, 0x2199,   0x21A9, 0x21AA,   0x231A, 0x231B,   0x23E9, 0x23F3,   0x23F8, 0x23FA,   0x25AA, 0x25AB,
        0x25FB, 0x25FE,   0x2600, 0x27BF,   0x2934, 0x2935,   0x2B05, 0x2B07,   0x2B1B, 0x2B1C,
        0x1F000, 0x1F0F5,   0x1F170, 0x1F171,   0x1F17E, 0x1F17F,   0x1F18B, 0x1F251,   0x1F300, 0x1F77F,   0x1F900, 0x1FAFF,
    ];

    /// <summary>
    /// Reads one sign: a code point, or several that are drawn as one, such as a flag or a waving hand with a skin
    /// colour.
    /// </summary>
    /// <param name="index">Where the sign begins; afterwards, its last index.</param>
    /// <param name="charID">The code point, or a unique number for a sign of several.</param>
    /// <param name="endIndex">The last index that may be read.</param>
    /// <returns>The text of a sign of several code points; null for a single one.</returns>
    public static string? SplitMultiCodePointString(string text, ref int index, out int charID, int endIndex)
    {
        var start = index;
        var end = EndOfSign(text.AsSpan(0, endIndex + 1), start, out charID);
        if (end == start)
            return null;
        index = end - 1;
        if (end - start == 1 || (end - start == 2 && charID > char.MaxValue))
            return null;
        var sign = text[start..end];
        charID = (sign.GetHashCodeMM3Method() & (ClusterMark - 1)) | ClusterMark;
        return sign;
    }

    /// <param name="cval">The sign's first code point.</param>
    public static bool IsEmojiCodepoint(int cval, string? strCluster) =>
        cval switch
        {
            >= '#' and <= '9' => strCluster is [_, >= '\uFE00' and <= '\uFE0F', '\u20E3', ..],
            < 0x203C => false,
            0x203C or 0x2049 or 0x2122 or 0x2139 or 0x2328 or 0x23CF or 0x24C2 or 0x25B6 or 0x25C0 or 0x2B55 => true,
            _ => IsInRanges(cval, EmojiRanges),
        };

    static bool IsInRanges(int codePoint, ReadOnlySpan<int> firstsAndLasts)
    {
        for (var i = 0; i < firstsAndLasts.Length; i += 2)
        {
            if (codePoint >= firstsAndLasts[i] && codePoint <= firstsAndLasts[i + 1])
                return true;
        }
        return false;
    }

    static int EndOfSign(ReadOnlySpan<char> text, int start, out int first)
    {
        var end = start;
        first = Next(text, ref end);
        switch (first)
        {
            case >= '#' and <= '9':
                if (JoinsVariation(text, ref end))
                    Joins(text, ref end, 0x20E3, 0x20E3); // the frame of a key
                break;
            case >= 0x1F1E6 and <= 0x1F1FF:
                Joins(text, ref end, 0x1F1E6, 0x1F1FF); // two letters name the country of a flag
                break;
            case 0x1F3F4:
                for (var i = 0; i < 7 && Joins(text, ref end, 0xE0020, 0xE007F); i++) { } // tags name the flag's region
                JoinPictures(text, ref end, leastNext: 0x2600); // or a picture joins the flag, as for pirates
                break;
            case >= 0x2600 and <= 0x27BF:
                JoinPictures(text, ref end, leastNext: 0x2600);
                break;
            case (>= 0x1F300 and <= 0x1F77F) or (>= 0x1F900 and <= 0x1FAFF):
                JoinPictures(text, ref end, leastNext: 1);
                break;
            default:
                JoinsVariation(text, ref end);
                break;
        }
        return end;
    }

    /// <summary>Includes modifiers of a picture, and up to three more pictures linked by joiners.</summary>
    static void JoinPictures(ReadOnlySpan<char> text, ref int end, int leastNext)
    {
        for (var more = 3; ; more--)
        {
            Joins(text, ref end, 0x1F3FB, 0x1F3FF); // the colour of skin
            JoinsVariation(text, ref end);
            if (more == 0 || !Joins(text, ref end, 0x200D, 0x200D) || !Joins(text, ref end, leastNext, int.MaxValue))
                return;
        }
    }

    static bool JoinsVariation(ReadOnlySpan<char> text, ref int end) => Joins(text, ref end, 0xFE00, 0xFE0F);

    static bool Joins(ReadOnlySpan<char> text, ref int end, int least, int most)
    {
        var after = end;
        var next = Next(text, ref after);
        if (next < least || next > most)
            return false;
        end = after;
        return true;
    }

    /// <summary>The code point at an index; moves the index past it. 0 at the end.</summary>
    static int Next(ReadOnlySpan<char> text, ref int index)
    {
        if (index >= text.Length)
            return 0;
        Rune.DecodeFromUtf16(text[index..], out var rune, out var length);
        index += length;
        return rune.Value;
    }
}
