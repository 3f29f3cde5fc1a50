/*
 * Turns numbers, units, colour codes and commodity names into what the screens display. It keeps
 * no state, so its methods can be called in any order. Numbers are written in the player's
 * culture, while colour codes are read in the invariant one. The unit methods take text that is
 * already formatted and put it into a translated pattern. Commodities are matched by their exact
 * names, and unknown ones fall through to a default.
 */
using System.Globalization;

/// <summary>How all screens write numbers, and how they show currencies.</summary>
public static class MenuMode_Helpers
{
    public static string FormatNumber(long number) => number.ToString("N0", CultureInfo.CurrentCulture);

    public static string FormatFPNumber1DP(float number, bool trimTrailingZeros)
    {
        var text = number.ToString("##,0.0", CultureInfo.CurrentCulture);
        if (!trimTrailingZeros)
            return text;
        // There is one decimal here, so trimming stops at the separator at the latest: 10.0
        // becomes "10." and not "1". The next line then takes off the bare separator, while 2.5
        // passes through unchanged.
        text = text.TrimEnd('0');
        return text.Length == 0 || char.IsDigit(text[^1]) ? text : text[..^1];
    }

    public static string FormatAsPercentage(string value) => Unit("Percent", value);

    public static string FormatAsDistance(string value) => Unit("Metres", value);

    public static string FormatAsSeconds(string value) => Unit("Seconds", value);

    public static string FormatNumberAsPercentage(long value) => FormatAsPercentage(FormatNumber(value));

    /// <summary>Rounds as the server does: halves go up.</summary>
    public static int ServerRoundToInt(float value) => (int)MathF.Floor(value + 0.5f);

    /// <param name="hexString">Red, green and blue, two digits each; zeros are put in front of a shorter text.</param>
    public static Colour ConvertHexToColour(string hexString, Colour fallback)
    {
        if (string.IsNullOrEmpty(hexString))
            return fallback;
        // Text beyond six digits is cut off, so "FF8800CC" counts as "FF8800", and "FF" becomes
        // "0000FF", a pure blue. A leading "#" isn't a hex digit and leads to the fallback.
        var digits = hexString.PadLeft(6, '0').AsSpan(0, 6);
        return int.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var rgb)
            ? new Colour((rgb >> 16) / 255f, ((rgb >> 8) & 255) / 255f, (rgb & 255) / 255f)
            : fallback;
    }

    /// <summary>
    /// The condition covers both names of its line. Without usePointsColouring those points come
    /// out white, while clan points and XP keep their colours.
    /// </summary>
    public static Colour GetCommodityImageColour(string commodityType, bool usePointsColouring) =>
        commodityType switch
        {
            "commodityClanPoints" => UIPalette.cPntsC,
            "commodityXP" => UIPalette.cPntsXP,
            "commodityGearPts" or "commodityGearPtsT" when usePointsColouring => UIPalette.cPntsG,
            "commodityPerkPts" or "commodityPerkPtsT" when usePointsColouring => UIPalette.cPntsP,
            "commodityWpnPts" or "commodityWpnPtsT" when usePointsColouring => UIPalette.cPntsW,
            _ => Colour.White,
        };

    /// <summary>
    /// Names ending in T share the sprite of the plain one, which the default line would not give
    /// them. The greyscale flag matters for trophies alone.
    /// </summary>
    public static string GetCommodityAtlasSprite(string commodityType, bool ensureGreyscale) =>
        commodityType switch
        {
            "commodityClanPoints" => "Icon_Points_Clan",
            "commodityGearPts" or "commodityGearPtsT" => "Icon_Points_Gear",
            "commodityPerkPts" or "commodityPerkPtsT" => "Icon_Points_Perk",
            "commodityWpnPts" or "commodityWpnPtsT" => "Icon_Points_Weapon",
            "commodityXP" => "Icon_Points_XP",
            "commodityArmorPierce" => "HUD_CPU_APBullet",
            "commoditySlowMo" => "HUD_CPU_SlowMo",
            "commodityTrophy" or "commodityTrophyT" => ensureGreyscale ? "Icon_Points_Trophy" : "MET_commodityTrophy",
            _ => $"MET_{commodityType}",
        };

    /// <summary>
    /// If the translated pattern has no "&lt;VALUE&gt;", the number is silently left out.
    /// </summary>
    static string Unit(string unit, string value) => TextManager.Msg($"TX_UNITSVALUE_{unit}").Replace("<VALUE>", value);
}
