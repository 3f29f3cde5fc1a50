/*
 * Writes numbers, units, time spans, ranks and leagues for display. Most methods pick a text key,
 * fetch its text from TextManager and put the values in place of markers such as <VALUE>. Numbers
 * reach those markers in two ways: FormatNumber and its relatives follow the game's culture
 * through LanguageManager, while Digits writes bare invariant digits for times and shortened
 * numbers. LeadingUnits chooses the units of a time span, and its result becomes the end of a key,
 * so its words must match the keys. Nothing here keeps state.
 */
using System.Globalization;

// Numbers, units, times and ranks, as the player reads them.
public static partial class MenuMode_Helpers
{
    const int TopLeague = 8; // has no levels
    const int LevelsInLeague = 3;
    /// <summary>
    /// Five years of 365 days; from there on FormatTimeAgo names no number of days.
    /// </summary>
    const int DaysThatAreAges = 1825;

    public static string FormatNumber(long number) => LanguageManager.FormatNumberForGameCulture(number);

    public static string FormatNumberPadded(long number, int paddedLength) =>
        LanguageManager.FormatNumberPaddedForGameCulture(number, paddedLength);

    public static string FormatFPNumber(float number) => LanguageManager.FormatFPNumberForGameCulture(number);

    public static string FormatFPNumber(float number, string template) =>
        LanguageManager.FormatFPNumberForGameCulture(number, template);

    public static string FormatFPNumber1DP(float number, bool trimTrailingZeros) =>
        Trimmed(LanguageManager.FormatFPNumber1DPForGameCulture(number), trimTrailingZeros);

    public static string FormatFPNumber2DP(float number, bool trimTrailingZeros) =>
        Trimmed(LanguageManager.FormatFPNumber2DPForGameCulture(number), trimTrailingZeros);

    /// <summary>In thousands or millions, always rounded down.</summary>
    public static string FormatNumberToMinimal(long number)
    {
        // Int128, because the absolute value of the lowest long doesn't fit a long.
        var size = Int128.Abs(number);
        if (size < 1000)
            return FormatNumber(number);
        // Millions are the largest unit, so a billion is written as 1000 of them.
        var (unit, name) = size < 1_000_000 ? (1000, "Thousands") : (1_000_000, "Millions");
        // The fraction is a single digit, and is left out from 100 units up. 12,345 gives whole 12
        // and, from the rest of 345 divided by 100, fraction 3; 999,999 gives 999 thousands with
        // no fraction.
        var text = TextManager
            .Msg(size / unit < 100 ? $"MINIMALNUMBER_{name}" : $"MINIMALNUMBER_{name}_NoFraction")
            .Replace("<WHOLE>", Digits((long)(size / unit)))
            .Replace("<FRACTION>", Digits((long)(size % unit / (unit / 10))));
        // The digits come from the absolute value, so the sign is put back here, and negative
        // numbers are cut towards zero.
        return number < 0 ? $"-{text}" : text;
    }

    public static string FormatAsPercentage(string value) => WithValue("TX_UNITSVALUE_Percent", value);

    public static string FormatAsDistance(string value) => WithValue("TX_UNITSVALUE_Metres", value);

    public static string FormatAsSeconds(string value) => WithValue("TX_UNITSVALUE_Seconds", value);

    public static string FormatAsPerSecond(string value) => WithValue("TX_UNITSVALUE_PerSecond", value);

    public static string FormatNumberAsPercentage(long value) => FormatAsPercentage(FormatNumber(value));

    public static string FormatFPNumberAsPercentage(float value) => FormatAsPercentage(FormatFPNumber(value));

    /// <summary>The text of a key, with its "&lt;VALUE&gt;" filled in.</summary>
    public static string WithValue(string key, string value) => TextManager.Msg(key).Replace("<VALUE>", value);

    public static string WithValue(string key, long value) => WithValue(key, FormatNumber(value));

    /// <summary>"Name: value", as the language writes it.</summary>
    public static string WithColon(string name, string value) =>
        TextManager.Msg("TX_OPTION_Social_State_TwoValue").Replace("<VALUE1>", name).Replace("<VALUE2>", value);

    /// <summary>Rounds as the server does: halves go up.</summary>
    public static int ServerRoundToInt(float value) => (int)MathF.Floor(value + 0.5f);

    public static string FormatTime(TimeSpan ts)
    {
        var units = LeadingUnits(ts);
        // Exactly one of the leading unit, with none of the next, takes the singular key: cutting
        // the last letter turns "Days" into "Day" and "Mins" into "Min". One day and 30 minutes
        // counts too, as the minutes aren't shown. Seconds have no singular.
        if (
            ts
            is { Days: 1, Hours: 0 }
                or { Days: 0, Hours: 1, Minutes: 0 }
                or { Days: 0, Hours: 0, Minutes: 1, Seconds: 0 }
        )
            units = units[..^1];
        return WithTime($"TX_TIME_Remaining_{units}", ts);
    }

    /// <summary>
    /// Unlike FormatTime, this has no singular keys: one hour still uses "Hours".
    /// </summary>
    public static string FormatTimeShort(TimeSpan ts) => WithTime($"TX_TIME_RemainingShort_{LeadingUnits(ts)}", ts);

    /// <param name="minutesSize">The least number of digits for the minutes.</param>
    public static string FormatTimeShort_MinutesAndSeconds(TimeSpan ts, int minutesSize) =>
        TextManager
            .Msg("TX_TIME_RemainingShort_MinsSecs")
            .Replace("<MINS>", Digits((long)Math.Floor(ts.TotalMinutes), minutesSize))
            .Replace("<SECS>", Digits(ts.Seconds, 2));

    public static string FormatTimeAgo(TimeSpan ts)
    {
        // The arms run from the largest unit down, and the first that fits wins: 36 hours are 1.5
        // days, written as 1 day. A negative span ends up in the seconds.
        var (unit, total) = ts switch
        {
            { TotalDays: >= DaysThatAreAges } => ("Ages", 0),
            { TotalDays: >= 1 } => ("Days", ts.TotalDays),
            { TotalHours: >= 1 } => ("Hours", ts.TotalHours),
            { TotalMinutes: >= 1 } => ("Minutes", ts.TotalMinutes),
            _ => ("Seconds", ts.TotalSeconds),
        };
        return WithValue($"TX_TIME_Ago_{unit}", Digits((long)Math.Floor(total)));
    }

    /// <summary>
    /// Drops the time of day and marks the date as UTC without converting it, so a local time keeps
    /// its own calendar date.
    /// </summary>
    public static DateTime QuantiseToDay(DateTime dt) => DateTime.SpecifyKind(dt.Date, DateTimeKind.Utc);

    /// <param name="maxRank">-1 if there is no highest rank.</param>
    public static string GetRankName(int rankIndex, int maxRank) =>
        TextManager.Msg(maxRank != -1 && rankIndex == maxRank ? "RANKNAME_MAX" : $"RANKNAME_{rankIndex}");

    /// <summary>
    /// The range test relies on the order of the enum's values; a rank outside it reads as new.
    /// </summary>
    public static string GetCartelRankAsText(MetaCartelRank rank) =>
        TextManager.Msg(
            rank is >= MetaCartelRank.Leader and <= MetaCartelRank.Banished
                ? $"TX_CARTEL_Stature_{rank}"
                : "TX_CARTEL_Stature_New"
        );

    /// <returns>The key, not its text.</returns>
    public static string GetCartelAccessibilityAsManagedText(MetaCartel.Accessibility accessibility) =>
        accessibility == MetaCartel.Accessibility.InviteOnly
            ? "TX_CARTEL_Type_InviteOnly"
            : "TX_CARTEL_Type_AnyoneCanJoin";

    /// <param name="minor">From 0; -1 outside the leagues and in the top one.</param>
    public static void DecomposeLeagueIndex(long index, out long major, out long minor)
    {
        // Leagues start at index 1 and hold three levels each: 1 to 3 are league 1, 5 is league 2
        // with minor 1, and 22 or more is the top league. Zero or less is outside the leagues.
        major = index <= 0 ? 0 : Math.Min((index - 1) / LevelsInLeague + 1, TopLeague);
        minor = major is 0 or TopLeague ? -1 : (index - 1) % LevelsInLeague;
    }

    public static void GetLeagueIconsFromIndex(long index, out string majorIcon, out string minorIcon)
    {
        DecomposeLeagueIndex(index, out var major, out var minor);
        majorIcon = $"LeagueLarge_{major}";
        // The icons count the other way: minor 0 shows LVL3 and minor 2 shows LVL1.
        minorIcon = minor < 0 ? "" : $"LeagueLarge_LVL{LevelsInLeague - minor}";
    }

    /// <summary>
    /// Pads with leading zeros up to the least number of digits, and writes no group separators.
    /// </summary>
    static string Digits(long number, int least = 1) => number.ToString($"D{least}", CultureInfo.InvariantCulture);

    static string Trimmed(string text, bool trim)
    {
        if (!trim)
            return text;
        // Expects a text with decimals, since "10" would lose its zero. "2.50" becomes "2.5", and
        // "3.00" becomes "3.", whose separator the next line takes off.
        text = text.TrimEnd('0');
        // The check of the length keeps the index from failing on a text that was all zeros.
        return text.Length == 0 || char.IsDigit(text[^1]) ? text : text[..^1];
    }

    /// <summary>The largest unit that the span has, and the next one if it has that too.</summary>
    static string LeadingUnits(TimeSpan ts) =>
        ts switch
        {
            { Days: >= 1 } => ts.Hours >= 1 ? "DaysHours" : "Days",
            { Hours: >= 1 } => ts.Minutes >= 1 ? "HoursMins" : "Hours",
            { Minutes: >= 1 } => ts.Seconds >= 1 ? "MinsSecs" : "Mins",
            _ => "Secs",
        };

    /// <summary>
    /// Fills in the parts of the span, not its totals, so hours run only to 23 and a key should
    /// name the days as well when there are any.
    /// </summary>
    static string WithTime(string key, TimeSpan ts) =>
        TextManager
            .Msg(key)
            .Replace("<DAYS>", Digits(ts.Days))
            .Replace("<HOURS>", Digits(ts.Hours))
            .Replace("<MINS>", Digits(ts.Minutes))
            .Replace("<SECS>", Digits(ts.Seconds));
}
