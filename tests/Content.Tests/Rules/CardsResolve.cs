/*
 * Works out from each card which texts and assets the game will ask for, and reports those that
 * the content lacks. Check stores the known texts and paths in fields, then sends weapons, parts,
 * commodities, and perk and gear families through their own checks. These build the names and
 * leave the comparison to ExpectTexts and ExpectArt, which add to one shared list of faults. Buffs
 * are instead compared with the statistics that BuffManager declares, and tried out by equipping
 * them.
 */
using System.Reflection;

namespace Vaskel.Content.Tests;

/// <summary>Every text, picture and model of a card is there, and every buff changes something.</summary>
sealed class CardsResolve : ContentRule
{
    /// <summary>
    /// Filled by all the checks and not cleared, so a rule object is good for one call of Check.
    /// </summary>
    readonly List<string> faults = [];
    Dictionary<string, string> texts = [];
    HashSet<string> paths = [];

    public override IEnumerable<string> Check(ShippedContent content)
    {
        var cards = content.Table<AllTheCards>("AllTheCards2.JSON");
        // Set before any check runs; against the empty ones from the start, each card would be
        // reported.
        texts = content.Texts;
        paths = content.AssetPaths;
        cards.weaponCardDefinitions.ForEach(CheckWeapon);
        cards.wpartCardDefinitions.ForEach(part =>
            ExpectTexts(part, $"TX_WeaponPart_{part.wpart}", $"TX_WeaponPart_{part.wpart}_longdesc")
        );
        cards.commodityCardDefinitions.ForEach(CheckCommodity);
        // An empty baseID marks the first card of a family. The others are passed over here, so a
        // family is checked once.
        foreach (
            var family in cards
                .perkCardDefinitions.Concat<EquippableBaseCardDefinition>(cards.gearCardDefinitions)
                .Where(card => card.baseID == "")
        )
            CheckFamily(family);
        content.Table<List<BuffDefinition>>("BuffDefinitions.JSON").ForEach(CheckBuff);
        return faults;
    }

    void CheckCommodity(CommodityCardDefinition commodity)
    {
        // A commodity without an accent colour needs no picture or model, but still its name.
        if (commodity.colourAccent != "")
            ExpectArt(commodity, $"{commodity.cardIcon}.mat", $"{commodity.cardModel}.prefab");
        ExpectTexts(commodity, $"TX_{commodity.friendlyID}");
    }

    void CheckWeapon(WeaponCardDefinition weapon)
    {
        ExpectTexts(weapon, $"TX_WeaponName_{weapon.friendlyID}", $"TX_WeaponType_{weapon.weaponType}");
        ExpectTexts(weapon, [.. weapon.specialties.Select(specialty => $"TX_WEAPON_Statistic_{specialty}")]);
        if (!weapon.hideInMenu)
            ExpectArt(weapon, $"{weapon.cardIcon}.mat");
    }

    void CheckFamily(EquippableBaseCardDefinition family)
    {
        // A perk \"Steady\" needs TX_Perk_Steady_Name, _Number and _Desc; for gear the middle is
        // Gear.
        var name = $"TX_{(family is PerkCardDefinition ? "Perk" : "Gear")}_{family.friendlyID}";
        ExpectTexts(family, $"{name}_Name", $"{name}_Number", $"{name}_Desc");
        // Fallback cards need texts but no art. For gear, the model is what follows the last
        // colon, or the whole text without one, and it must already be a full path; for a perk
        // \".prefab\" is added.
        if (!family.friendlyID.EndsWith("Fallback", StringComparison.Ordinal))
            ExpectArt(
                family,
                $"{family.cardIcon}.mat",
                family is GearCardDefinition ? family.cardModel.Split(':')[^1] : $"{family.cardModel}.prefab"
            );
    }

    void CheckBuff(BuffDefinition buff)
    {
        // Collects the values of BuffManager's public static fields. Statistics are held there as
        // hashes, so a buff's name is hashed in the same way before it is looked up.
        var known = typeof(BuffManager)
            .GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(field => field.GetValue(null))
            .ToHashSet();
        foreach (var statistic in buff.modifyStats.Where(name => !known.Contains(GlobalStringCache.GetHashCode(name))))
            faults.Add($"{buff.friendlyID} changes {statistic}, which nobody asks for");
        // Effects and statistics belong together by position, so their numbers must match.
        if (buff.effects.Length != buff.modifyStats.Length)
            faults.Add($"{buff.friendlyID} has {buff.effects.Length} effects on {buff.modifyStats.Length} statistics");
        // Opened before the buff is equipped, or the reports of the constructor would be lost.
        using var log = new HeardLog();
        _ = new EquippedBuff(buff, null, null, EquippedBuff.SourceType.test); // reports effects that are no numbers
        faults.AddRange(log);
    }

    void ExpectArt(CardDefinition card, params string[] assets)
    {
        foreach (var asset in assets.Where(asset => !paths.Contains(asset)))
            faults.Add($"{card.friendlyID} shows \"{asset}\", which is not there");
    }

    void ExpectTexts(CardDefinition card, params string[] keys)
    {
        foreach (var key in keys.Where(key => !texts.ContainsKey(key)))
            faults.Add($"{card.friendlyID} has no text {key}");
    }
}
