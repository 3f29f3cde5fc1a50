namespace Vaskel.GameServer;

/// <summary>
/// Remembers which rewards of the star bar a player has had: a bit for each, by the name of its region. The game knows
/// regions by their numbers, which may change, so the card is written anew from the names.
/// </summary>
static class StarBarRewards
{
    const string CardName = "miscStarBar";

    /// <summary>Returns false if the player has had the reward already.</summary>
    public static bool Take(Player player, int region, int index, Tables tables)
    {
        var had = HadBy(player, tables);
        var name = tables.Campaign.Regions.Find(row => row.region == region)?.regionID ?? "";
        var bits = had.GetValueOrDefault(name);
        had[name] = bits | 1L << index;
        player.CardNamed(CardName);
        ShowOnCard(player, tables);
        return had[name] != bits;
    }

    public static void ShowOnCard(Player player, Tables tables)
    {
        if (player.FindCard(CardName) is not { } card)
            return;
        var had = HadBy(player, tables);
        var bits = new long[tables.Campaign.Regions.Select(static row => row.region).Append(0).Max() + 1];
        foreach (var region in tables.Campaign.Regions)
            bits[region.region] = had.GetValueOrDefault(region.regionID);
        card.GenericIntA = bits;
    }

    static Dictionary<string, long> HadBy(Player player, Tables tables)
    {
        var notes = player.Record.Notes;
        if (notes.StarRewards is { } known)
            return known;
        var card = player.FindCard(CardName); // all that older saves have
        return notes.StarRewards = tables
            .Campaign.Regions.DistinctBy(static region => region.regionID)
            .ToDictionary(
                static region => region.regionID,
                region => card?.GenericIntA?.ElementAtOrDefault(region.region) ?? 0
            );
    }
}
