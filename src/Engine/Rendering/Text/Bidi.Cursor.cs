using System.Globalization;
using System.Runtime.InteropServices;

namespace Vaskel;

// Where a cursor stands among letters of both directions: next to the neighbour that is more deeply embedded. That
// gives each cursor index in the text its own place on the line.
public static partial class Bidi
{
    /// <summary>The indices at which a cursor can stand, from left to right.</summary>
    public static int[] CursorPlaces(string text)
    {
        int[] codePoints = [.. (text + EndMark(text)).EnumerateRunes().Select(static letter => letter.Value)];
        var (levels, rightToLeft) = (new byte[codePoints.Length], BeginsRightToLeft(codePoints));
        FindLevels(codePoints, levels, rightToLeft);

        var line = new List<(int Index, byte Level, bool IsCursor)>();
        var (index, at, before) = (0, 0, (byte)(rightToLeft ? 1 : 0));
        while (index < text.Length)
        {
            var level = levels[at];
            line.Add((index, CursorLevel(before, level), true));
            line.Add((index, level, false));
            for (var end = index + StringInfo.GetNextTextElementLength(text, index); index < end; at++)
                index += codePoints[at] > char.MaxValue ? 2 : 1;
            before = level;
        }
        line.Add((index, before, true));
        Reorder(CollectionsMarshal.AsSpan(line), static item => item.Level);
        return [.. line.Where(static item => item.IsCursor).Select(static item => item.Index)];
    }

    /// <summary>How deeply a cursor is embedded between two neighbours.</summary>
    public static byte CursorLevel(byte before, byte after) => Math.Max(before, after);

    /// <summary>A mark that keeps spaces at the end of an unfinished text next to its last letter.</summary>
    public static string EndMark(string text)
    {
        for (var i = text.Length - 1; i >= 0; i--)
        {
            if (!char.IsLetter(text[i]))
                continue;
            return IsRightToLeft(text[i]) ? $"{RightToLeftMark}"
                : BeginsRightToLeft([.. text.EnumerateRunes().Select(static letter => letter.Value)])
                    ? $"{LeftToRightMark}"
                : "";
        }
        return "";
    }
}
