using System.Globalization;
using System.Text;

/// <summary>Rules for the names of players and cartels: they have to be visible, and distinguishable.</summary>
public static class Names
{
    const char DotAbove = '\u0307';

    /// <summary>These join or separate letters, which some scripts need.</summary>
    static readonly Rune[] joiners = [new(0x200C), new(0x200D)];

    /// <summary>These count as letters, but are blank.</summary>
    static readonly Rune[] blanks = [new(0x115F), new(0x1160), new(0x2800), new(0x3164), new(0xFFA0)];

    /// <summary>
    /// Cyrillic, Greek and Turkish letters that look like a usual Latin one, even if only as capitals; and "l", which looks
    /// like a capital "I".
    /// </summary>
    static readonly Dictionary<char, char> lookalikes =
        "аaвbеeкkмmнhһhоoрpсcтtуyхxіiӏiјjѕsԁdԛqԝwαaβbεeζzηhιiκkμmνnοoρpτtυyχxİiıili"
            .Chunk(2)
            .ToDictionary(static pair => pair[0], static pair => pair[1]);

    /// <summary>A black flag followed by tags, which are invisible without it.</summary>
    static readonly string[] flagsOfRegions = Array.ConvertAll(["gbeng", "gbsct", "gbwls"], FlagOf);

    public static bool CanBeRead(string name) => Readable(name) == name && CanBeSeen(name);

    /// <summary>Whether any part of a text is visible.</summary>
    public static bool CanBeSeen(string text) => text.EnumerateRunes().Any(IsSeen);

    /// <summary>The name without the invisible characters that aren't allowed.</summary>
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

    /// <param name="text">The first and last character of a range in hexadecimal, such as "3C,3E".</param>
    public static bool TryParseRange(string text, out (int First, int Last) range)
    {
        range = default;
        return text.Split(',') is [var first, var last]
            && int.TryParse(first, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out range.First)
            && int.TryParse(last, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out range.Last);
    }

    /// <summary>Makes names equal that look alike, ignoring case. Saves use it: a change needs a step there.</summary>
    public static string Folded(string name)
    {
        var folded = new StringBuilder();
        var seen = string.Concat(name.EnumerateRunes().Where(static letter => !IsUnseen(letter)));
        foreach (var letter in Spelling.Composed(seen).ToLowerInvariant().Select(Narrow))
        {
            if (letter == DotAbove && folded.Length > 0 && folded[^1] is 'i' or 'j')
                continue; // these have one anyway
            if (!char.IsWhiteSpace(letter))
                folded.Append(lookalikes.GetValueOrDefault(letter, letter));
            else if (folded.Length > 0 && folded[^1] != ' ')
                folded.Append(' ');
        }
        return folded.ToString();
    }

    /// <summary>The Latin letter that a wide one, as beside Chinese characters, stands for.</summary>
    static char Narrow(char letter) => letter is >= '\uFF01' and <= '\uFF5E' ? (char)(letter - '\uFF01' + '!') : letter;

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
                    or UnicodeCategory.Format // includes characters that change the text's direction
                    or UnicodeCategory.LineSeparator
                    or UnicodeCategory.ParagraphSeparator
                    or UnicodeCategory.PrivateUse
                )
        );

    /// <summary>Whether a name looks the same without the character, which Unicode calls "default ignorable".</summary>
    static bool IsUnseen(Rune letter) =>
        joiners.Contains(letter)
        || letter.Value
            is 0x034F
                or 0x17B4
                or 0x17B5
                or (>= 0x180B and <= 0x180F)
                or 0x2065
                or (>= 0xFE00 and <= 0xFE0F)
                or (>= 0xFFF0 and <= 0xFFF8)
                or (>= 0xE0000 and <= 0xE0FFF);

    static bool IsSeen(Rune letter) =>
        !blanks.Contains(letter)
        && (Rune.IsLetterOrDigit(letter) || Rune.IsPunctuation(letter) || Rune.IsSymbol(letter));
}
