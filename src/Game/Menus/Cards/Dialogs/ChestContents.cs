/// <summary>What a closed chest promises, summed up from its rewards and the tables that those name.</summary>
public sealed class ChestContents
{
    public ChestContents(IEnumerable<string> rewards)
    {
        foreach (var reward in rewards)
        {
            if (GachaManager.Instance.Get(reward) is { } table)
                Add(table);
            else
                Add(new FriendlyIDData(reward));
        }
    }

    /// <summary>The one currency that is shown: cash rather than gold, and a plain reward rather than an earlier draw.</summary>
    public (string Type, long Least, long Most)? Money { get; private set; }

    public long Cards { get; private set; }

    /// <summary>How many cards of each, from the most common on. First come those that may be of any.</summary>
    public SortedDictionary<CardRarity, long> Rarities { get; } = [];

    void Add(GachaManager.GachaItem table)
    {
        foreach (var money in table.commodities)
        {
            if (money.type == Commodities.Cash || (money.type == Commodities.Gold && Money == null))
                Money = (money.type, money.min, money.max);
        }
        if (table.totalCards < 1)
            return;
        Cards += table.totalCards;
        foreach (var (rarity, count) in table.cardRarities)
            Count(rarity, count);
        if (table.totalCards - table.cardRarities.Values.Sum() is > 0 and var drawn)
            Count(CardRarity.Unknown, drawn);
    }

    void Add(FriendlyIDData reward)
    {
        if (reward.GetCommodityValue(out var type, out var amount))
        {
            Money = (type, amount, amount);
        }
        else if (reward.cardCount > 0)
        {
            Cards += reward.cardCount;
            Count(CardDefinitionManager.Instance.GetRarity(reward.cardID, CardRarity.Common), reward.cardCount);
        }
    }

    void Count(CardRarity rarity, long cards) => Rarities[rarity] = Rarities.GetValueOrDefault(rarity) + cards;
}
