/*
 * Turns rarities, commodity types, weapon parts and colours written as numbers or hex into colours
 * and sprite names for the menus. The methods keep no state; SetRarityColour alone changes
 * something, the text block it is given. Channels are floats in which 1 is full strength, and
 * FromBytes brings values from 0 to 255 into that range for the tables and parsers. The lookups
 * end in a default arm, so an unknown or null type gives a neutral colour or a composed name
 * instead of an exception.
 */
using System.Globalization;

// The colours and sprites of rarities, commodities and weapons.
public static partial class MenuMode_Helpers
{
    /// <summary>
    /// About 0.125 per channel, added for the light end of a gradient and subtracted for the dark
    /// end.
    /// </summary>
    const float GradientStep = 32 / 255f;
    const float LetteringWhiteness = 0.4f; // the plain colours of rarities are too dark to read

    /// <summary>
    /// The order of the arguments matters: alpha comes from the first, the other three channels
    /// from the second.
    /// </summary>
    public static Colour SetRGB(Colour colour, Colour rgb) => rgb with { A = colour.A };

    public static Colour SetAlpha(Colour colour, float alpha) => colour with { A = alpha };

    public static Colour SetToGrey(Colour colour)
    {
        // The weights add up to 1, so white stays white and a grey keeps its value, while pure
        // green becomes a grey of 0.7152.
        var luminance = 0.2126f * colour.R + 0.7152f * colour.G + 0.0722f * colour.B;
        return new Colour(luminance, luminance, luminance, colour.A);
    }

    /// <summary>Brighter or darker, with the same hue, saturation and alpha.</summary>
    public static Colour ScaleValue(Colour colour, float valueScaler) => (colour * valueScaler) with { A = colour.A };

    /// <summary>The dimmed colour of something that others should stand out from, or the plain one.</summary>
    public static Colour Dimmed(Colour colour, bool dimmed) => dimmed ? colour with { A = colour.A / 2 } : colour;

    public static Colour FromBytes(int red, int green, int blue, int alpha = 255) =>
        new(red / 255f, green / 255f, blue / 255f, alpha / 255f);

    /// <summary>
    /// Takes exactly three numbers; null or any other length gives the fallback. Numbers out of
    /// range are clamped, so 300 counts as 255.
    /// </summary>
    public static Colour ConvertArrayToColour(int[]? rgb, Colour fallback) =>
        rgb is [var red, var green, var blue]
            ? FromBytes(Math.Clamp(red, 0, 255), Math.Clamp(green, 0, 255), Math.Clamp(blue, 0, 255))
            : fallback;

    /// <param name="hexString">Red, green and blue, two digits each; a shorter text gets leading zeros.</param>
    public static Colour ConvertHexToColour(string? hexString, Colour fallback)
    {
        // Has to come before the padding, which would turn an empty text into 000000 and so into
        // black instead of the fallback.
        if (string.IsNullOrEmpty(hexString))
            return fallback;
        // "FF" becomes "0000FF", a pure blue. Digits after the sixth are dropped, and a leading
        // "#" stays in and makes the parse fail, which gives the fallback.
        var digits = hexString.PadLeft(6, '0').AsSpan(0, 6);
        // Six hex digits always fit a non-negative int, so the shifts split it cleanly: FF8000
        // gives 255, 128 and 0.
        return int.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var rgb)
            ? FromBytes(rgb >> 16, (rgb >> 8) & 255, rgb & 255)
            : fallback;
    }

    public static Colour GetRarityColour(CardRarity rarity) =>
        rarity switch
        {
            CardRarity.Common => FromBytes(72, 90, 114),
            CardRarity.Rare => FromBytes(230, 196, 70),
            CardRarity.Epic => FromBytes(189, 29, 128),
            CardRarity.Legendary => FromBytes(53, 136, 255),
            CardRarity.Mythical => FromBytes(96, 41, 175),
            _ => FromBytes(128, 128, 128),
        };

    /// <summary>
    /// Without the gradient only the first font colour is written, and the other two keep what they
    /// had.
    /// </summary>
    public static void SetRarityColour(UITextBlock? uiTextBlock, CardRarity rarity, bool threeChannelGradient)
    {
        // The gradient is built around this whitened colour, not around the plain one from the
        // table.
        var colour = Blend.Linear(GetRarityColour(rarity), Colour.White, LetteringWhiteness);
        uiTextBlock?.FontColour = threeChannelGradient ? Lightened(colour, GradientStep) : colour;
        if (!threeChannelGradient)
            return;
        uiTextBlock?.FontSecondaryColour = colour;
        uiTextBlock?.FontTertiaryColour = Lightened(colour, -GradientStep);
    }

    public static Colour GetCommodityTextColour(string? commodityType) =>
        commodityType switch
        {
            Commodities.Cash => FromBytes(8, 189, 79),
            Commodities.Gold => FromBytes(255, 245, 0),
            _ => Colour.White,
        };

    /// <summary>
    /// The flag governs gear, perk and weapon points only, in both spellings of each; without it
    /// they fall through to white. Cartel points and experience are coloured either way.
    /// </summary>
    public static Colour GetCommodityImageColour(string? commodityType, bool usePointsColouring) =>
        commodityType switch
        {
            Commodities.CartelPoints => UIPalette.cPntsC,
            Commodities.Experience => UIPalette.cPntsXP,
            Commodities.GearPoints or "commodityGearPtsT" when usePointsColouring => UIPalette.cPntsG,
            Commodities.PerkPoints or "commodityPerkPtsT" when usePointsColouring => UIPalette.cPntsP,
            Commodities.WeaponPoints or "commodityWpnPtsT" when usePointsColouring => UIPalette.cPntsW,
            _ => Colour.White,
        };

    /// <summary>
    /// The greyscale flag matters for trophies alone. A type that isn't listed goes into the name
    /// unchanged, so a new commodity needs an arm here only if its sprite is named differently.
    /// </summary>
    public static string GetCommodityAtlasSprite(string? commodityType, bool ensureGreyscale) =>
        commodityType switch
        {
            Commodities.CartelPoints => "Icon_Points_Clan",
            Commodities.GearPoints or "commodityGearPtsT" => "Icon_Points_Gear",
            Commodities.PerkPoints or "commodityPerkPtsT" => "Icon_Points_Perk",
            Commodities.WeaponPoints or "commodityWpnPtsT" => "Icon_Points_Weapon",
            Commodities.Experience => "Icon_Points_XP",
            Commodities.PiercingRounds => "HUD_CPU_APBullet",
            Commodities.SlowMotion => "HUD_CPU_SlowMo",
            Commodities.Trophies or "commodityTrophyT" => ensureGreyscale
                ? "Icon_Points_Trophy"
                : "MET_commodityTrophy",
            _ => $"MET_{commodityType}",
        };

    public static string GetWeaponTypeSprite(string type) => $"MET_Icon_Weapon_{type}";

    public static string GetWeaponTypeSpriteOutline(string type) => $"MET_Icon_Weapon_{type}_Line";

    public static string GetWeaponPartSprite(string part) => $"MET_Icon_WeaponPart_{part}";

    public static string GetWeaponPartSpriteXL(string part) => $"XL_WeaponPart_{part}";

    /// <summary>The part of a weapon that governs a statistic.</summary>
    public static string GetStatIDAsPartType(WeaponManager.WeaponStatID statID) =>
        statID switch
        {
            WeaponManager.WeaponStatID.Damage => "ammo",
            WeaponManager.WeaponStatID.Accuracy => "grip",
            WeaponManager.WeaponStatID.Range => "barrel",
            WeaponManager.WeaponStatID.Zoom => "sights",
            WeaponManager.WeaponStatID.Recoil => "muzzle",
            WeaponManager.WeaponStatID.Mag => "magsize",
            WeaponManager.WeaponStatID.Thermal => "thermal",
            WeaponManager.WeaponStatID.Torch => "torch",
            _ => "",
        };

    /// <summary>
    /// A negative step darkens. The sums aren't clamped, so a bright channel can pass 1 and a dark
    /// one can fall below 0.
    /// </summary>
    static Colour Lightened(Colour colour, float by) => new(colour.R + by, colour.G + by, colour.B + by, colour.A);
}
