using System.Globalization;
using System.Text;

/// <summary>What players and cartels may be called: something that can be seen, and told from other names.</summary>
public static class Names
{
    /// <summary>They join letters or keep them apart, and some scripts need them.</summary>
    static readonly Rune[] joiners = [new(0x200C), new(0x200D)];

    /// <summary>Letters by their kind, and blank all the same.</summary>
    static readonly Rune[] blanks = [new(0x115F), new(0x1160), new(0x2800), new(0x3164), new(0xFFA0)];

    public static bool CanBeRead(string name)
    {
        var letters = name.EnumerateRunes().ToList();
        return letters.TrueForAll(IsHarmless) && letters.Exists(IsSeen);
    }

    /// <summary>The same for names that look the same but for their case.</summary>
    public static string Folded(string name) =>
        Spelling
            .Composed(joiners.Aggregate(name, static (rest, joiner) => rest.Replace($"{joiner}", "")))
            .ToLowerInvariant();

    static bool IsHarmless(Rune letter) =>
        !blanks.Contains(letter)
        && letter != Rune.ReplacementChar
        && (
            joiners.Contains(letter)
            || Rune.GetUnicodeCategory(letter)
                is not (
                    UnicodeCategory.Control
                    or UnicodeCategory.Format // among them what turns the direction of a text
                    or UnicodeCategory.LineSeparator
                    or UnicodeCategory.ParagraphSeparator
                    or UnicodeCategory.PrivateUse
                )
        );

    static bool IsSeen(Rune letter) =>
        Rune.IsLetterOrDigit(letter) || Rune.IsPunctuation(letter) || Rune.IsSymbol(letter);
}
