using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Vaskel;

/// <summary>
/// The order of text with mixed directions. Uses FriBidi if the system has it, otherwise rules that cover what people
/// usually write.
/// </summary>
public static unsafe partial class Bidi
{
    const uint LeftToRightParagraph = 272;
    const uint RightToLeftParagraph = 273;

    static readonly nint library = LoadLibrary();

    public static bool IsComplete => library != 0;

    /// <summary>Whether a code point is a letter of a right-to-left script, or a mark for that direction.</summary>
    public static bool IsRightToLeft(int codePoint) =>
        codePoint switch
        {
            < 0x0590 => false,
            <= 0x08FF or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFC) => !IsMark(codePoint)
                && !IsDigit(codePoint),
            (>= 0x10800 and <= 0x10FFF) or (>= 0x1E800 and <= 0x1EFFF) => true,
            _ => codePoint is 0x200F or 0x202B or 0x202E or 0x2067,
        };

    /// <summary>Whether a code point is drawn onto the one before it.</summary>
    public static bool IsMark(int codePoint) =>
        CharUnicodeInfo.GetUnicodeCategory(codePoint)
            is UnicodeCategory.NonSpacingMark
                or UnicodeCategory.EnclosingMark;

    /// <summary>Finds how deeply each code point of a line is embedded; odd levels run from right to left.</summary>
    /// <param name="rightToLeft">The direction of the line as a whole.</param>
    public static void FindLevels(ReadOnlySpan<int> codePoints, Span<byte> levels, bool rightToLeft = false)
    {
        if (!IsComplete || !TryFriBidi(codePoints, levels, rightToLeft))
            FindLevelsByRules(codePoints, levels, rightToLeft);
    }

    /// <summary>Whether the first letter of a text runs from right to left, and so the text that somebody writes.</summary>
    public static bool BeginsRightToLeft(ReadOnlySpan<int> codePoints)
    {
        foreach (var codePoint in codePoints)
        {
            if (IsRightToLeft(codePoint))
                return true;
            if (Rune.IsLetter(new Rune(codePoint)))
                return false;
        }
        return false;
    }

    /// <summary>Sorts the items of one line from reading order into left-to-right order.</summary>
    public static void Reorder<T>(Span<T> line, Func<T, byte> levelOf)
    {
        var deepest = 0;
        foreach (var item in line)
            deepest = Math.Max(deepest, levelOf(item));
        for (var level = deepest; level > 0; level--)
        {
            for (int start = 0, end; start < line.Length; start = end + 1)
            {
                for (end = start; end < line.Length && levelOf(line[end]) >= level; end++) { }
                line[start..end].Reverse();
            }
        }
    }

    static bool IsDigit(int codePoint) =>
        CharUnicodeInfo.GetUnicodeCategory(codePoint) == UnicodeCategory.DecimalDigitNumber;

    static bool TryFriBidi(ReadOnlySpan<int> codePoints, Span<byte> levels, bool rightToLeft)
    {
        var order = (delegate* unmanaged<int*, int, uint*, int*, int*, int*, byte*, sbyte>)
            NativeLibrary.GetExport(library, "fribidi_log2vis");
        var direction = rightToLeft ? RightToLeftParagraph : LeftToRightParagraph;
        fixed (int* text = codePoints)
        fixed (byte* results = levels[..codePoints.Length])
            return order(text, codePoints.Length, &direction, null, null, null, results) > 0;
    }

    static nint LoadLibrary()
    {
        foreach (var name in (ReadOnlySpan<string>)["libfribidi.so.0", "libfribidi.0.dylib", "fribidi-0.dll"])
        {
            if (NativeLibrary.TryLoad(name, out var handle))
                return handle;
        }
        return 0;
    }
}
