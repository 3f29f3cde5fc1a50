using System.Text.Json;
using System.Text.RegularExpressions;
using SDL;
using Vaskel.Content;

namespace Vaskel.Tests;

// Tests name what they look for in English, whatever the game's language is.
sealed partial class WholeGame
{
    const RegexOptions AnyCase = RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.Singleline;

    static readonly Dictionary<(string, bool), Regex> translations = [];

    /// <summary>The language that players have chosen, by its code; null for that of an English desktop.</summary>
    public static string? Language
    {
        get;
        set
        {
            field = value;
            translations.Clear();
        }
    }

    static string NameOf(string language) =>
        TableFiles.Languages.Find(one => one.languageCode == language)?.languageType
        ?? throw new ArgumentException($"The game has no language {language}");

    /// <summary>A folder with the language's texts, in place of those that the game has; null for these.</summary>
    public static string? TextFolder { get; set; }

    void ChooseLanguage()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_PREFERRED_LOCALES, "en_GB"u8); // the machine's may be any
        if (Language == null)
            return;
        Preferences.SetText(LanguageManager.StoredNameKey, NameOf(Language));
        if (TextFolder == null)
            return;
        var texts = new Dictionary<string, string>(TableFiles.TextsIn(Language));
        foreach (var file in Directory.EnumerateFiles(TextFolder))
        {
            foreach (var (key, text) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file))!)
                texts[key] = text;
        }
        File.WriteAllText(OwnTable(LanguageManager.TextsOf(Language)), JsonSerializer.Serialize(texts));
    }

    /// <summary>Whether a text on the screen says the same as an English one, or contains it.</summary>
    static bool Says(string shown, string english, bool whole = false) =>
        Has(shown, english, whole) || (Language != null && Translate(english, whole).IsMatch(shown));

    static bool Has(string text, string part, bool whole) =>
        whole
            ? text.Equals(part, StringComparison.OrdinalIgnoreCase)
            : text.Contains(part, StringComparison.OrdinalIgnoreCase);

    static Regex Translate(string english, bool whole)
    {
        if (translations.TryGetValue((english, whole), out var known))
            return known;
        var patterns =
            from text in TableFiles.TextsIn("en")
            where Has(FormatTag().Replace(text.Value, ""), english, whole)
            select PatternOf(PiecesOf(TextManager.Msg(text.Key))).ToString();
        return translations[(english, whole)] = new Regex(string.Join('|', patterns.Append("(?!)")), AnyCase);
    }

    /// <summary>The key of the text that is on the screen; of several that could read so, the one that says the most.</summary>
    public static string? KeyOf(string shown) =>
        TextManager
            .LocalisedMessages!.Select(static text => (text.Key, Pieces: PiecesOf(text.Value)))
            .Where(text =>
                text.Pieces.Any(static piece => piece.Any(char.IsLetter)) && PatternOf(text.Pieces).IsMatch(shown)
            )
            .OrderByDescending(static text => text.Pieces.Sum(static piece => piece.Length))
            .Select(static text => text.Key)
            .FirstOrDefault();

    /// <summary>What a text says between its placeholders.</summary>
    static string[] PiecesOf(string text) => Placeholder().Split(FormatTag().Replace(text, ""));

    static Regex PatternOf(string[] pieces) => new($"^{string.Join(".*", pieces.Select(Regex.Escape))}$", AnyCase);

    [GeneratedRegex("<(?:[#＃/!?][^<>]*|[sf][0-9.]+|i|(?:C|Element|Side):[^<>]*)>")]
    private static partial Regex FormatTag();

    [GeneratedRegex(@"<[^<>]*>|\{\d[^{}]*\}")]
    private static partial Regex Placeholder();
}
