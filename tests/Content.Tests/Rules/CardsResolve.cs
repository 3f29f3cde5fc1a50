using System.Globalization;
using System.Reflection;

namespace Vaskel.Content.Tests;

/// <summary>Every card, buff, text, picture and model that a card or a buff names is there.</summary>
sealed class CardsResolve : ContentRule
{
    readonly List<string> faults = [];
    readonly Dictionary<string, CardDefinition> byName = [];
    Dictionary<string, BuffDefinition> buffs = [];
    Dictionary<string, string> texts = [];
    HashSet<string> paths = [];
    HashSet<string?> chests = [];

    public override IEnumerable<string> Check(ShippedContent content)
    {
        var cards = content.Table<AllTheCards>("AllTheCards2.JSON");
        buffs = content.Table<List<BuffDefinition>>("BuffDefinitions.JSON").ToDictionary(buff => buff.friendlyID);
        texts = content.Texts;
        paths = content.AssetPaths;
        chests = [.. content.Table<List<GachaManager.SSGachaInfo>>("Gacha.JSON").Select(chest => chest.name)];
        CheckKind(cards.weaponCardDefinitions, "weapon");
        CheckKind(cards.wpartCardDefinitions, "wpart");
        CheckKind(cards.commodityCardDefinitions, "commodity");
        CheckKind(cards.miscCardDefinitions, "misc");
        CheckKind(cards.perkCardDefinitions, "perk");
        CheckKind(cards.gearCardDefinitions, "gear");
        CheckKind(cards.boostCardDefinitions, "boost");
        CheckKind(cards.heroCardDefinitions, "hero");
        foreach (var card in byName.Values)
            CheckCard(card);
        foreach (var buff in buffs.Values)
            CheckBuff(buff);
        return faults;
    }

    void CheckKind<T>(List<T> definitions, string cardType)
        where T : CardDefinition
    {
        foreach (var card in definitions)
        {
            Expect(byName.TryAdd(card.friendlyID, card), card, "is there twice");
            Expect(card.cardType == cardType, card, $"has the type \"{card.cardType}\" among those of \"{cardType}\"");
        }
    }

    void CheckCard(CardDefinition card)
    {
        if (card.levelUpID.Length > 0 && Find(card, card.levelUpID, card.GetType()) is { } next)
            Expect(
                card is MiscCardDefinition || Height(next) > Height(card),
                card,
                $"levels up to {next.friendlyID}, which is no higher"
            );
        if (card.produceFID.Length > 0)
            Find(card, card.produceFID, typeof(CommodityCardDefinition));
        foreach (var cost in card.levelUpCost)
            CheckAmount(card, cost, typeof(CommodityCardDefinition));
        foreach (var reward in card.levelUpReward.Concat((card as HeroCardDefinition)?.levelUpReward2 ?? []))
        {
            if (!chests.Contains(reward))
                CheckAmount(card, reward, typeof(CardDefinition));
        }
        switch (card)
        {
            case WeaponCardDefinition weapon:
                CheckWeapon(weapon);
                break;
            case WeaponPartCardDefinition part:
                Find(part, part.baseWeaponID, typeof(WeaponCardDefinition));
                ExpectTexts(part, $"TX_WeaponPart_{part.wpart}", $"TX_WeaponPart_{part.wpart}_longdesc");
                break;
            case CommodityCardDefinition commodity:
                if (commodity.colourAccent != "")
                    ExpectArt(card, $"{commodity.cardIcon}.mat", $"{commodity.cardModel}.prefab");
                ExpectTexts(card, $"TX_{card.friendlyID}");
                break;
            case BoostCardDefinition { baseID.Length: > 0 } boost:
                Find(boost, boost.baseID, typeof(BoostCardDefinition));
                break;
            case EquippableBaseCardDefinition { baseID.Length: 0 } family:
                CheckFamily(family);
                break;
            case EquippableBaseCardDefinition level:
                CheckLevel(level);
                break;
        }
    }

    void CheckWeapon(WeaponCardDefinition weapon)
    {
        ExpectTexts(weapon, $"TX_WeaponName_{weapon.friendlyID}", $"TX_WeaponType_{weapon.weaponType}");
        ExpectTexts(weapon, [.. weapon.specialties.Select(specialty => $"TX_WEAPON_Statistic_{specialty}")]);
        if (!weapon.hideInMenu)
            ExpectArt(weapon, $"{weapon.cardIcon}.mat");
        foreach (var id in weapon.initialParts)
        {
            var part = Find(weapon, id, typeof(WeaponPartCardDefinition)) as WeaponPartCardDefinition;
            Expect(part?.baseWeaponID == weapon.friendlyID, weapon, $"has {id}, a part of another weapon");
        }
        foreach (var buff in weapon.buffs.Select(buff => buff.Split(':')))
            ExpectBuffs(weapon, [buff[0]], buff.Length - 1);
    }

    void CheckFamily(EquippableBaseCardDefinition family)
    {
        var name = $"TX_{(family is PerkCardDefinition ? "Perk" : "Gear")}_{family.friendlyID}";
        ExpectTexts(family, $"{name}_Name", $"{name}_Number", $"{name}_Desc");
        if (!family.friendlyID.EndsWith("Fallback", StringComparison.Ordinal))
            ExpectArt(
                family,
                $"{family.cardIcon}.mat",
                family is GearCardDefinition ? family.cardModel.Split(':')[^1] : $"{family.cardModel}.prefab"
            );
        Find(family, $"{family.friendlyID}_1_1", family.GetType());
    }

    void CheckLevel(EquippableBaseCardDefinition level)
    {
        if (Find(level, level.baseID, level.GetType()) is not EquippableBaseCardDefinition family)
            return;
        if (level.buffValues.Length > 0)
            ExpectBuffs(level, family.buffs, level.buffValues.Length);
        Expect(
            (level as PerkCardDefinition)?.decreaseStat == (family as PerkCardDefinition)?.decreaseStat,
            level,
            "lowers what its family raises, or the other way round"
        );
    }

    void CheckBuff(BuffDefinition buff)
    {
        var known = typeof(BuffManager)
            .GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(field => field.GetValue(null))
            .ToHashSet();
        foreach (var statistic in buff.modifyStats.Where(name => !known.Contains(GlobalStringCache.GetHashCode(name))))
            faults.Add($"{buff.friendlyID} changes {statistic}, which nobody asks for");
        if (buff.effects.Length != buff.modifyStats.Length)
            faults.Add($"{buff.friendlyID} has {buff.effects.Length} effects on {buff.modifyStats.Length} statistics");
        using var log = new HeardLog();
        _ = new EquippedBuff(buff, null, null, EquippedBuff.SourceType.test); // reports effects that are no numbers
        faults.AddRange(log);
    }

    void CheckAmount(CardDefinition card, string text, Type kind)
    {
        var parts = text.Split(':');
        Find(card, parts[0], kind);
        Expect(
            parts.Length == 2 && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var amount) && amount > 0,
            card,
            $"names \"{text}\", which has no amount"
        );
    }

    void ExpectBuffs(CardDefinition card, string[] names, int values)
    {
        foreach (var name in names.Where(name => !buffs.ContainsKey(name)))
            faults.Add($"{card.friendlyID} has the buff {name}, which is not there");
        var taken = names.Sum(name => buffs.GetValueOrDefault(name)?.defaultValues.Length ?? 0);
        Expect(taken == values, card, $"has {values} values for buffs that take {taken}");
    }

    void ExpectArt(CardDefinition card, params string[] assets)
    {
        foreach (var asset in assets)
            Expect(paths.Contains(asset), card, $"shows \"{asset}\", which is not there");
    }

    void ExpectTexts(CardDefinition card, params string[] keys)
    {
        foreach (var key in keys)
            Expect(texts.ContainsKey(key), card, $"has no text {key}");
    }

    CardDefinition? Find(CardDefinition card, string name, Type kind)
    {
        var found = byName.GetValueOrDefault(name);
        Expect(kind.IsInstanceOfType(found), card, $"points to \"{name}\", which is no {kind.Name}");
        return found;
    }

    void Expect(bool condition, CardDefinition card, string fault)
    {
        if (!condition)
            faults.Add($"{card.friendlyID} {fault}");
    }

    static int Height(CardDefinition card) =>
        card switch
        {
            EquippableBaseCardDefinition equippable => equippable.rank * 1000 + equippable.level,
            WeaponPartCardDefinition part => part.level,
            BoostCardDefinition boost => boost.level,
            HeroCardDefinition hero => hero.level,
            _ => 0,
        };
}
