// What the next level of a part costs, how long it takes and what it brings. A price is a commodity, a colon and an
// amount; an empty price means that there is nothing to buy.
public sealed partial class WeaponManager
{
    public static string GetPartLevelUpCost(WeaponPartCardDefinition partDef, int currLevel) =>
        currLevel >= partDef.Top().level ? "" : partDef.PriceAt(currLevel);

    public static string GetLevelUpCost(MetaCard weaponPart) =>
        PartDefinition(weaponPart.FID) is { } part && weaponPart.Value > 0
            ? part.PriceAt(weaponPart.Value, rounding: 0)
            : "";

    /// <summary>The price including the wait, in premium currency.</summary>
    public static string GetPartLevelUpCostImmediate(WeaponPartCardDefinition partDef, int currLevel)
    {
        var wait = TimeSpan.FromSeconds(GetPartLevelUpSeconds(partDef, currLevel));
        return
            GetPartLevelUpCost(partDef, currLevel) is { Length: > 0 } price
            && Prices.AtOnce(MetaConstsManager.metaConsts, price, wait) is >= 0 and var gold
            ? $"{Commodities.Gold}:{gold}"
            : "";
    }

    public static int GetPartLevelUpSeconds(WeaponPartCardDefinition partDef, int currLevel) =>
        currLevel >= partDef.Top().level
            ? 0
            : WeaponDefinition(partDef.baseWeaponID)?.deliveryTimes.ElementAtOrDefault(currLevel) ?? 0;

    /// <summary>The time left until a delivery arrives.</summary>
    public TimeSpan GetPartTimeToLevelUp(WeaponPartCardDefinition partDef) =>
        OwnedCard(partDef) is { } card && card.ValidTimeTillUpgrade() ? card.TimeTillUpgrade() : TimeSpan.Zero;

    /// <summary>In the units that the screens show: rounded, with shares as percentages.</summary>
    public float GetPartLevelUpStatIncrease(WeaponPartCardDefinition partDef, int level) =>
        MathF.Round(ShownStat(partDef, level + 1)) - MathF.Round(ShownStat(partDef, level));

    public float GetPartLevelUpNextStat(WeaponPartCardDefinition partDef, int level) => ShownStat(partDef, level + 1);

    /// <summary>How much of the levels of all its parts a weapon has gained, from 0 to 1.</summary>
    public float GetWeaponTotalUpgradePercent(WeaponCardDefinition wepDef)
    {
        var possible = wepDef.BaseParts().Sum(GetPartMaxLevel);
        if (OwnedCard(wepDef) == null || possible <= 0)
            return 0;
        return (float)wepDef.BaseParts().Select(Fitted).Where(static part => OwnedCard(part) != null).Sum(GetPartLevel)
            / possible;
    }

    /// <param name="applyScale">Whether to turn shares into percentages.</param>
    public string FormatStatValue(WeaponStatID statID, float value, bool applyScale, bool applyUnits)
    {
        var (pattern, unit) = statID switch
        {
            WeaponStatID.Damage => ("0.#", null),
            WeaponStatID.Accuracy or WeaponStatID.Recoil => ("0.#", "TX_UNITSVALUE_Percent"),
            WeaponStatID.Range => ("0", "TX_UNITSVALUE_Metres"),
            WeaponStatID.Zoom => ("0.#", "TX_UNITSVALUE_Multiplier"),
            WeaponStatID.Thermal => ("0.#", "TX_UNITSVALUE_Seconds"),
            WeaponStatID.Mag or WeaponStatID.Torch => ("0", null),
            _ => (null, null),
        };
        if (pattern == null)
            return "";
        var number = MenuMode_Helpers.FormatFPNumber(applyScale ? value * DisplayScale(statID) : value, pattern);
        return applyUnits && unit != null ? TextManager.Msg(unit).Replace("<VALUE>", number) : number;
    }

    static float ShownStat(WeaponPartCardDefinition part, int level)
    {
        var statID = Enum.GetValues<WeaponStatID>().LastOrDefault(part.Provides);
        return part.GetStat(statID, level) * DisplayScale(statID);
    }

    static float DisplayScale(WeaponStatID statID) => statID is WeaponStatID.Accuracy or WeaponStatID.Recoil ? 100 : 1;
}
