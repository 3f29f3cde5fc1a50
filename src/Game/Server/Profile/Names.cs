using System.Globalization;
using System.Text;

/// <summary>What players and cartels may be called: something that can be seen, and told from other names.</summary>
public static class Names
{
    /// <summary>They join letters or keep them apart, and some scripts need them.</summary>
    static readonly Rune[] joiners = [new(0x200C), new(0x200D)];

    /// <summary>Letters by their kind, and blank all the same.</summary>
    static readonly Rune[] blanks = [new(0x115F), new(0x1160), new(0x2800), new(0x3164), new(0xFFA0)];

    /// <summary>Cyrillic and Greek letters that look like a Latin one, if only as capitals.</summary>
    static readonly Dictionary<char, char> lookalikes = "аaвbеeкkмmнhоoрpсcтtуyхxіiјjѕsαaβbεeζzηhιiκkμmνnοoρpτtυyχx"
        .Chunk(2)
        .ToDictionary(static pair => pair[0], static pair => pair[1]);

    /// <summary>A black flag, and tags that can't be seen without it.</summary>
    static readonly string[] flagsOfRegions = Array.ConvertAll(["gbeng", "gbsct", "gbwls"], FlagOf);

    public static bool CanBeRead(string name) => Readable(name) == name && CanBeSeen(name);

    /// <summary>Whether a text shows anything at all.</summary>
    public static bool CanBeSeen(string text) => text.EnumerateRunes().Any(IsSeen);

    /// <summary>What is left of a name without the characters that it may not have because nobody sees them.</summary>
    public static string Readable(string name)
    {
        var readable = new StringBuilder();
        for (int i = 0, length; i < name.Length; i += length)
        {
            Rune.DecodeFromUtf16(name.AsSpan(i), out var letter, out length);
            if (
                Array.Find(flagsOfRegions, flag => string.CompareOrdinal(name, i, flag, 0, flag.Length) == 0) is
                { } sign
            )
                length = sign.Length;
            if (IsHarmless(letter))
                readable.Append(name, i, length);
        }
        return readable.ToString();
    }

    /// <param name="text">The first and the last of some characters in hexadecimal, such as "3C,3E".</param>
    public static bool TryParseRange(string text, out (int First, int Last) range)
    {
        range = default;
        return text.Split(',') is [var first, var last]
            && int.TryParse(first, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out range.First)
            && int.TryParse(last, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out range.Last);
    }

    /// <summary>The same for names that look the same but for their case. Saves have it, so a change needs a step there.</summary>
    public static string Folded(string name)
    {
        var folded = new StringBuilder();
        var seen = string.Concat(name.EnumerateRunes().Where(static letter => !IsUnseen(letter)));
        foreach (var letter in Spelling.Composed(seen).ToLowerInvariant())
        {
            if (!char.IsWhiteSpace(letter))
                folded.Append(lookalikes.GetValueOrDefault(letter, letter));
            else if (folded.Length > 0 && folded[^1] != ' ')
                folded.Append(' ');
        }
        return folded.ToString();
    }

    static string FlagOf(string region)
    {
        const int Tags = 0xE0000;
        const int End = 0x7F;
        return string.Concat(
            region
                .Select(static letter => Tags + letter)
                .Prepend(0x1F3F4)
                .Append(Tags + End)
                .Select(char.ConvertFromUtf32)
        );
    }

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

    /// <summary>Nobody sees whether a name has it.</summary>
    static bool IsUnseen(Rune letter) =>
        joiners.Contains(letter) || letter.Value is 0x034F or (>= 0xFE00 and <= 0xFE0F) or (>= 0xE0100 and <= 0xE01EF);

    static bool IsSeen(Rune letter) =>
        !blanks.Contains(letter)
        && (Rune.IsLetterOrDigit(letter) || Rune.IsPunctuation(letter) || Rune.IsSymbol(letter));
}
