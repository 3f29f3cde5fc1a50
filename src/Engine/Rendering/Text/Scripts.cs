using HarfBuzzSharp;

namespace Vaskel;

/// <summary>Writing systems, each as the four letters of its ISO 15924 name packed into a number.</summary>
public static class Scripts
{
    public const int Latin = 'L' << 24 | 'a' << 16 | 't' << 8 | 'n';
    public const int Han = 'H' << 24 | 'a' << 16 | 'n' << 8 | 'i';
    public const int Hiragana = 'H' << 24 | 'i' << 16 | 'r' << 8 | 'a';
    public const int Katakana = 'K' << 24 | 'a' << 16 | 'n' << 8 | 'a';

    /// <summary>For spaces, digits, signs and pictures, which belong to no script.</summary>
    public const int Common = 'Z' << 24 | 'y' << 16 | 'y' << 8 | 'y';

    /// <summary>The script that a code point belongs to by itself.</summary>
    public static int Of(int codePoint) => (int)(uint)UnicodeFunctions.Default.GetScript(codePoint);

    /// <summary>
    /// Finds the script of each code point. Those without one take that of the text before, or after.
    /// </summary>
    public static void Find(ReadOnlySpan<int> codePoints, Span<int> scripts)
    {
        var current = Common;
        for (var i = 0; i < codePoints.Length; i++)
        {
            var own = UnicodeFunctions.Default.GetScript(codePoints[i]);
            if (own != Script.Common && own != Script.Inherited && own != Script.Unknown)
            {
                if (current == Common)
                    scripts[..i].Fill((int)(uint)own);
                current = (int)(uint)own;
            }
            scripts[i] = current;
        }
    }
}
