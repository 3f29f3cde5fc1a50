using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Ulvar;

/// <summary>Small helpers for texts, files and messages to developers.</summary>
public static partial class Utils
{
    static readonly StringBuilder StrBuf0 = new(8192);

    /// <summary>The shared builder, emptied. Callers must be finished before anybody else asks for it.</summary>
    public static StringBuilder GetStrBuf() => StrBuf0.Clear();

    /// <summary>A number of bytes in megabytes, such as "1.50".</summary>
    public static string SizeAsMb(uint size) => TwoDecimals(size / 1048576.0);

    /// <summary>A fraction as a percentage, such as "33.33".</summary>
    public static string AsPercent(int num, int den) => TwoDecimals((double)num / den * 100);

    public static bool IsValidFloat(string str) => float.TryParse(str, CultureInfo.InvariantCulture, out _);

    public static bool IsValidInt(string str) => int.TryParse(str, CultureInfo.InvariantCulture, out _);

    /// <summary>An empty text is valid too.</summary>
    public static bool IsValidIdentifier(string str) => Identifier().IsMatch(str);

    /// <summary>Whether the text contains neither slashes nor quotation marks.</summary>
    public static bool IsValidString(string str) => str.AsSpan().IndexOfAny('/', '"') < 0;

    /// <summary>Removes surrogates without a matching half.</summary>
    public static string StripInvalidUnicodeCharacters(string str)
    {
        var kept = new StringBuilder(str.Length);
        for (var i = 0; i < str.Length; i++)
        {
            if (char.IsSurrogatePair(str, i))
                kept.Append(str, i++, 2);
            else if (!char.IsSurrogate(str[i]))
                kept.Append(str[i]);
        }
        return kept.ToString();
    }

    /// <summary>The length of the character at an index, including the marks that belong to it.</summary>
    /// <param name="unicodeCategorys">
    /// One bit for the general category of each character examined, including the one after the element.
    /// </param>
    public static int GetNextTextElementLength(string str, int index, out int unicodeCategorys)
    {
        unicodeCategorys = CategoryBit(str[index]);
        if (IsMark(str[index]))
            return 1;
        if (char.IsSurrogate(str[index]))
            return char.IsSurrogatePair(str, index) ? 2 : 1;
        var length = 1;
        for (var i = index + 1; i < str.Length; i++, length++)
        {
            unicodeCategorys |= CategoryBit(str[i]);
            if (!IsMark(str[i]))
                break;
        }
        return length;
    }

    static int CategoryBit(char c) => 1 << (int)char.GetUnicodeCategory(c);

    static bool IsMark(char c) =>
        char.GetUnicodeCategory(c)
            is UnicodeCategory.NonSpacingMark
                or UnicodeCategory.SpacingCombiningMark
                or UnicodeCategory.EnclosingMark;

    static string TwoDecimals(double value) => value.ToString("0.00", CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^([_A-Za-z][_A-Za-z0-9]*)?\z")]
    private static partial Regex Identifier();
}
