public partial class PerkManager
{
    /// <summary>The player's boost card for the perk in a slot.</summary>
    public MetaCard? GetPerkBoostCard(int perkSlot)
    {
        foreach (var card in Profile.Cards("boost"))
        {
            var definition = Boost(card);
            if (definition is { baseID.Length: > 0 })
                definition = Cards.CardDefinition<BoostCardDefinition>(definition.baseID);
            if (definition?.slotNumber == perkSlot)
                return card;
        }
        return null;
    }

    /// <summary>The percentage by which the perk in a slot is boosted.</summary>
    /// <param name="boostLevel">0 without a boost.</param>
    public float GetPerkBoost(int perkSlot, out int boostLevel)
    {
        boostLevel = 0;
        var card = GetPerkBoostCard(perkSlot);
        if (Boost(card) is not { } definition)
            return 0;
        var isLast = definition.levelUpID.Length == 0;
        if (!isLast && Next(definition) == null)
            return 0;
        boostLevel = isLast ? definition.level : GetPerkBoostLevel(card);
        return GetPerkBoost(card, definition);
    }

    /// <param name="definition">Null for the card's own; the same in the next method.</param>
    public float GetPerkBoost(MetaCard? card, BoostCardDefinition? definition = null) =>
        BonusAt(card?.Value ?? 0, definition ?? Boost(card));

    /// <summary>The boost after one more level.</summary>
    public float GetNextPerkBoost(MetaCard? card, BoostCardDefinition? definition = null)
    {
        definition ??= Boost(card);
        var value = (card?.Value ?? 0) + 1;
        return Next(definition) is { } next && definition!.level + value >= next.level
            ? next.bonus
            : BonusAt(value, definition);
    }

    public int GetPerkBoostLevel(MetaCard? card) =>
        Boost(card) is { } definition ? definition.level + (int)card!.Value : 0;

    /// <summary>The cost of the next level; null if there is none, or it has no price.</summary>
    public string? GetPerkBoostLevelUpCost(MetaCard card) => Boost(card)?.LevelUpCost(card.Value, Next(Boost(card)));

    static BoostCardDefinition? Boost(MetaCard? card) => Cards.CardDefinition<BoostCardDefinition>(card?.FID);

    static BoostCardDefinition? Next(BoostCardDefinition? definition) =>
        Cards.CardDefinition<BoostCardDefinition>(definition?.levelUpID);

    static float BonusAt(long value, BoostCardDefinition? definition) =>
        definition?.BonusAt(value, Next(definition)) ?? 0;
}
