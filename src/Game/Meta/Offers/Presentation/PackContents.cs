/// <summary>What all the chests and commodities of one purchase add up to, as its preview lists it.</summary>
public sealed class PackContents
{
    readonly OrderedDictionary<string, (long Least, long Most)> commodities = [];
    readonly OrderedDictionary<CardRarity, int> rarities = [];

    public PackContents(IEnumerable<string> items)
    {
        var cards = 0;
        foreach (var item in items)
        {
            if (GachaManager.Instance.Get(item) is { } chest)
                cards += Add(chest);
            else if (new FriendlyIDData(item).GetCommodityValue(out var type, out var amount))
                Add(type, amount, amount);
        }
        if (cards > 0)
            commodities["commodityCards"] = (cards, cards);
    }

    /// <summary>The cards that are guaranteed to be better than common.</summary>
    public IEnumerable<(string Name, string Amount)> Rarities =>
        rarities.Select(static cards => ($"{cards.Key}", $"x{cards.Value}"));

    /// <summary>Named without their prefix; includes the number of all cards, as "Cards".</summary>
    public IEnumerable<(string Name, string Amount)> Commodities =>
        from commodity in commodities
        let range = commodity.Value
        where range.Least > 0
        select (
            commodity.Key.Replace("commodity", ""),
            range.Least == range.Most ? $"{range.Least}" : $"{range.Least} - {range.Most}"
        );

    /// <returns>The number of cards in the chest.</returns>
    int Add(GachaManager.GachaItem chest)
    {
        foreach (var (type, least, most) in chest.commodities)
            Add(type, least, most);
        if (chest.totalCards < 1)
            return 0;
        foreach (var (rarity, count) in chest.cardRarities.Where(static cards => cards.Key != CardRarity.Common))
            rarities[rarity] = rarities.GetValueOrDefault(rarity) + count;
        return chest.totalCards;
    }

    void Add(string type, long least, long most)
    {
        var sum = commodities.GetValueOrDefault(type);
        commodities[type] = (sum.Least + least, sum.Most + most);
    }
}
