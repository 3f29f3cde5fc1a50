using System.Text;

/// <summary>What all fonts of the screens share.</summary>
public static class UIFontManager
{
    const int ClusterMark = 0x40000000;

    /// <summary>
    /// Reads one sign: a code point, or several that are drawn as one, such as a flag or a waving hand of some colour.
    /// </summary>
    /// <param name="index">Where it begins; afterwards, the last index that belongs to it.</param>
    /// <param name="charID">The code point, or a number of its own for several.</param>
    /// <param name="endIndex">The last index that may be read.</param>
    /// <returns>The text of several code points; none for one.</returns>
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
                for (var i = 0; i < 7 && Joins(text, ref end, 0xE0020, 0xE007F); i++) { } // and tags its region
                break;
            case >= 0x2600 and <= 0x27BF:
                JoinPictures(text, ref end, leastNext: 0x2600);
                break;
            case (>= 0x1F300 and <= 0x1F77F) or (>= 0x1F900 and <= 0x1F9FF):
                JoinPictures(text, ref end, leastNext: 1);
                break;
            default:
                JoinsVariation(text, ref end);
                break;
        }
        return end;
    }

    /// <summary>Takes in what changes a picture, and up to three more that joiners link to it.</summary>
    static void JoinPictures(ReadOnlySpan<char> text, ref int end, int leastNext)
    {
        for (var i = 0; i < 3; i++)
        {
            Joins(text, ref end, 0x1F3FB, 0x1F3FF); // the colour of skin
            JoinsVariation(text, ref end);
            if (!Joins(text, ref end, 0x200D, 0x200D) || !Joins(text, ref end, leastNext, int.MaxValue))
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

    /// <summary>The code point at an index, which moves behind it; 0 at the end.</summary>
    static int Next(ReadOnlySpan<char> text, ref int index)
    {
        if (index >= text.Length)
            return 0;
        Rune.DecodeFromUtf16(text[index..], out var rune, out var length);
        index += length;
        return rune.Value;
    }
}
