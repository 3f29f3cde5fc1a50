using System.Globalization;
using System.Text;

// Numbers and capitals as the game's language writes them.
public sealed partial class LanguageManager
{
    /// <summary>Empty until a language is chosen.</summary>
    public static string GetCultureCodeForNumbers() => ValidInstance() ? Instance.Current?.cultureCode ?? "" : "";

    public static string ToUpperForGameCulture(string text) => Cultures.ToUpper(text, GetCultureCodeForNumbers());

    public static int ToUpperForGameCulture(int codePoint) =>
        Cultures.ToUpper(new Rune(codePoint), GetCultureCodeForNumbers()).Value;

    /// <summary>Grouped by thousands, unless the format says otherwise.</summary>
    public static string FormatNumberForGameCulture(
        long number,
        string numberFormat = "N0",
        string? cultureCode = null
    ) => number.ToString(numberFormat, Cultures.NumbersOf(cultureCode ?? GetCultureCodeForNumbers(), number));

    public static string FormatNumberPaddedForGameCulture(long number, int paddedLength) =>
        FormatNumberForGameCulture(number, $"D{Math.Max(0, paddedLength)}");

    /// <summary>With up to two decimals, unless the format says otherwise.</summary>
    public static string FormatFPNumberForGameCulture(
        float number,
        string numberFormat = "##,0.##",
        string? cultureCode = null
    )
    {
        var culture = Cultures.NumbersOf(cultureCode ?? GetCultureCodeForNumbers(), number);
        // Converting to decimal first avoids rounding noise, and "-0" for a small loss.
        return MathF.Abs(number) < 1e20f
            ? ((decimal)number).ToString(numberFormat, culture)
            : number.ToString(numberFormat, culture);
    }

    public static string FormatFPNumber1DPForGameCulture(float number) =>
        FormatFPNumberForGameCulture(number, "##,0.0");

    public static string FormatFPNumber2DPForGameCulture(float number) =>
        FormatFPNumberForGameCulture(number, "##,0.00");
}
