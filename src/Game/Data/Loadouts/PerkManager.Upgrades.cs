/*
 * Builds the lines that tell a player what a card gains by moving up a rank. The card's type picks
 * the gear or the perk path, and both run alike: go to the last definition of the current rank,
 * list its rewards, find the first definitions of this rank and the next, then list the change in
 * points and in buffs. If a definition is missing on the way, the lines gathered so far are
 * returned, so a list may be short or empty.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using DisplayType = PerkManager.UpgradeStatItem.DisplayType;

public partial class PerkManager
{
    const string GearBuffPrefix = "buffGear";

    /// <summary>What the next rank of a perk or piece of gear brings; null for other cards.</summary>
    public List<UpgradeStatItem>? GatherUpgradeStats(MetaCard card) =>
        card.Type switch
        {
            ProfileManager.GearCardType => GatherGearUpgradeStats(card),
            ProfileManager.PerkCardType => GatherPerkUpgradeStats(card),
            _ => null,
        };

    public List<UpgradeStatItem> GatherGearUpgradeStats(MetaCard card)
    {
        var items = new List<UpgradeStatItem>();
        if (Gear(card) is not { } gear)
            return items;
        // The reward and the link to the next rank are read from the rank's last definition,
        // whatever level the card has reached.
        var last = LastLevel(gear);
        AddRewards(items, last);
        if (!FindRanks(last, out var present, out var next))
            return items;
        AddPoints(items, Commodities.GearPoints, present.gearPoints, next.gearPoints);
        var current = GetGearBuffs(card);
        // GetGearBuffs reads only a card's FID, so a temporary card is enough to ask for the next
        // rank's buffs. In the last rank the current buffs are compared with themselves, and each
        // change is 0.
        foreach (var (buff, value) in next == present ? current : GetGearBuffs(new MetaCard { FID = next.friendlyID }))
        {
            var index = GearBuffIndex(buff);
            var before = current.GetValueOrDefault(buff);
            items.Add(
                new UpgradeStatItem
                {
                    name = TextManager.Msg($"TX_GearBuff_buffGear{index}"),
                    spriteName = $"MET_Buff_Icon_{index}",
                    spriteColour = Colour.White,
                    value = MathF.Floor(before),
                    deltaValue = MathF.Floor(value - before),
                    displayType = DisplayType.Percent_0DP,
                }
            );
        }
        return items;
    }

    public List<UpgradeStatItem> GatherPerkUpgradeStats(MetaCard card)
    {
        var items = new List<UpgradeStatItem>();
        if (Cards.CardDefinition<PerkCardDefinition>(card.FID) is not { } perk)
            return items;
        var last = LastLevel(perk);
        AddRewards(items, last);
        if (!FindRanks(last, out var present, out var next))
            return items;
        AddPoints(items, Commodities.PerkPoints, present.perkPoints, next.perkPoints);
        // Without a value for the next rank there is nothing to compare, so the list ends with the
        // points. The boost is 0 on both sides, which leaves the player's boost card out of the
        // numbers.
        if (
            PerkCardDefinition.GetBuffValues(next, 0) is not [var after, ..]
            || perk.BaseCardDefinition<PerkCardDefinition>() is not { } family
        )
            return items;
        // Both values are cut to one decimal before subtracting, so the change fits the numbers
        // shown: 12.57 and 13.04 become 12.5 and 13.0, a change of 0.5.
        var value = OneDecimal(PerkCardDefinition.GetBuffValues(present, 0).FirstOrDefault());
        items.Add(
            new UpgradeStatItem
            {
                name = PerkCardDefinition.GetStatTypeDesc(family),
                spriteName = "MET_Arrow_L2R",
                spriteColour = Colour.White,
                value = value,
                deltaValue = OneDecimal(after) - value,
                displayType = PerkCardDefinition.GetStatType(family),
            }
        );
        return items;
    }

    static void AddRewards(List<UpgradeStatItem> items, CardDefinition lastLevel)
    {
        var rewards = new CommodityCalculator();
        rewards.Add(lastLevel.levelUpReward);
        foreach (var total in rewards.FetchTotals())
        {
            // Totals that can't be read as a commodity and amount get no line.
            if (UpgradeStatItem.Create(total, isReward: true) is { } item)
                items.Add(item);
        }
    }

    static void AddPoints(List<UpgradeStatItem> items, string commodity, int present, int next) =>
        items.Add(UpgradeStatItem.Create(commodity, present, next - present, isReward: false));

    /// <summary>Finds the first definitions of this rank and the next; both are the same in the last rank.</summary>
    static bool FindRanks<T>(T last, [NotNullWhen(true)] out T? present, [NotNullWhen(true)] out T? next)
        where T : EquippableBaseCardDefinition
    {
        present = FirstLevel(last);
        // An empty levelUpID marks the last rank. One that names no definition of this type leaves
        // next null, and the search fails.
        next = last.levelUpID.Length > 0 ? Cards.CardDefinition<T>(last.levelUpID) : present;
        return present != null && next != null;
    }

    /// <summary>The number after "buffGear"; 1 for any other name.</summary>
    public static int GearBuffIndex(string buff) =>
        buff.StartsWith(GearBuffPrefix, StringComparison.Ordinal)
        && int.TryParse(buff.AsSpan(GearBuffPrefix.Length), CultureInfo.InvariantCulture, out var index)
            ? index
            : 1;

    /// <summary>
    /// Rounds down, also below zero: 12.57 becomes 12.5, but -1.25 becomes -1.3.
    /// </summary>
    static float OneDecimal(float value) => MathF.Floor(value * 10) * 0.1f;
}
