using System.Globalization;
using System.Text;

/// <summary>How languages write numbers and capitals. The program contains no other data on cultures.</summary>
static class Cultures
{
    const int LeastGrouped = 10_000; // in languages that write four digits together

    static readonly NumberFormatInfo pointsAndComma = Separators(".", ",");
    static readonly NumberFormatInfo spacesAndComma = Separators("\u00A0", ",");
    static readonly NumberFormatInfo apostrophesAndPoint = Separators("'", ".");
    static readonly NumberFormatInfo comma = Separators("", ",");

    // The mark keeps the sign before its number in a line that runs from right to left.
    static readonly NumberFormatInfo markedSign = Separators(",", ".", "\u200E-");

    /// <param name="cultureCode">A code such as "de-DE". Unknown codes use the English format.</param>
    /// <param name="number">What is to be written.</param>
    public static NumberFormatInfo NumbersOf(string cultureCode, double number) =>
        cultureCode switch
        {
            "de-CH" or "it-CH" => apostrophesAndPoint,
            "es-MX" or "es-US" => NumberFormatInfo.InvariantInfo,
            "pt-PT" => Math.Abs(number) < LeastGrouped ? comma : spacesAndComma,
            _ => LanguageOf(cultureCode) switch
            {
                "es" or "pl" when Math.Abs(number) < LeastGrouped => comma,
                "da" or "de" or "el" or "es" or "hr" or "id" or "it" or "nl" or "pt" or "ro" or "tr" or "vi" =>
                    pointsAndComma,
                "bg" or "cs" or "fi" or "fr" or "hu" or "lt" or "nb" or "pl" or "ru" or "sk" or "sv" or "uk" =>
                    spacesAndComma,
                "ar" or "fa" or "he" => markedSign,
                _ => NumberFormatInfo.InvariantInfo,
            },
        };

    public static string ToUpper(string text, string cultureCode)
    {
        var capitals = new StringBuilder(text.Length);
        foreach (var letter in text.EnumerateRunes())
            capitals.Append(ToUpper(letter, cultureCode));
        return capitals.ToString();
    }

    public static Rune ToUpper(Rune letter, string cultureCode) =>
        letter.Value switch
        {
            'i' when LanguageOf(cultureCode) is "tr" or "az" => new Rune('İ'),
            'ı' => new Rune('I'),
            'ß' => new Rune('ẞ'),
            _ => Rune.ToUpperInvariant(letter),
        };

    static ReadOnlySpan<char> LanguageOf(string cultureCode) =>
        cultureCode.IndexOf('-') is >= 0 and var end ? cultureCode.AsSpan(0, end) : cultureCode;

    static NumberFormatInfo Separators(string group, string fraction, string minus = "-") =>
        NumberFormatInfo.ReadOnly(
            new()
            {
                NumberGroupSeparator = group,
                NumberDecimalSeparator = fraction,
                NegativeSign = minus,
            }
        );
}
