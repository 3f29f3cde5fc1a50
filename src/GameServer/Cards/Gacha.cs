namespace Vaskel.GameServer;

/// <summary>Draws what a chest or a pack of cards holds: exactly what its preview promises.</summary>
static class Gacha
{
    /// <summary>How much likelier cards for the campaign are than those that serve only against others.</summary>
    const int CampaignWeight = 4;

    /// <param name="region">The last region that the player has reached; cards of later regions are not drawn.</param>
    public static List<string> Draw(GachaManager.SSGachaInfo table, Tables tables, long region, Random chance)
    {
        var families = tables.Collectables.Where(family => family.minRegion <= region).ToList();
        var rewards = (
            from text in table.commodities ?? []
            let range = GachaManager.GachaItem.CommodityItem.Build(text)
            where range != null
            select $"{range.type}:{chance.NextInt64(range.min, Math.Max(range.min, range.max) + 1)}"
        ).ToList();
        for (var rarity = CardRarity.Common; rarity <= CardRarity.Mythical; rarity++)
        {
            var (different, copies) = (Count(table.nFixed, rarity), Count(table.dups, rarity));
            var drawn = Pick(families, rarity, different > 0 ? different : Math.Min(copies, 1), chance);
            rewards.AddRange(drawn);
            if (drawn.Length > 0)
                rewards.AddRange(chance.GetItems(drawn, different + copies - drawn.Length));
        }
        for (var i = 0; i < table.nRandom; i++)
            rewards.AddRange(Pick(families, AnyRarity(table.random ?? [], chance), 1, chance));
        return rewards;
    }

    static int Count(int[]? byRarity, CardRarity rarity) =>
        Math.Max(0, byRarity?.ElementAtOrDefault(rarity - CardRarity.Common) ?? 0);

    /// <summary>Picks different cards if there are enough. If a rarity has none, the one below stands in.</summary>
    static string[] Pick(List<EquippableBaseCardDefinition> families, CardRarity rarity, int count, Random chance)
    {
        var choice = families.FindAll(family => family.rarity.Equals($"{rarity}", StringComparison.OrdinalIgnoreCase));
        return choice.Count == 0 && rarity > CardRarity.Common
            ? Pick(families, rarity - 1, count, chance)
            :
            [
                .. choice
                    .SelectMany(Tickets)
                    .OrderBy(_ => chance.Next())
                    .Distinct()
                    .Take(count)
                    .Select(Tables.FirstCardOf),
            ];
    }

    static IEnumerable<EquippableBaseCardDefinition> Tickets(EquippableBaseCardDefinition family) =>
        Enumerable.Repeat(family, family.missionTypes.Contains(MissionManager.rifleMissionType) ? CampaignWeight : 1);

    static CardRarity AnyRarity(float[] weights, Random chance)
    {
        var roll = chance.NextSingle() * weights.Sum();
        return CardRarity.Common + Math.Max(0, Array.FindIndex(weights, weight => (roll -= weight) < 0));
    }
}
