/// <summary>What happens to a card when its level-up is done. Game and server each apply it by their clock.</summary>
public static class CardUpgrade
{
    public static void Complete(MetaCard card, Func<string?, CardDefinition?> definitionOf)
    {
        card.LevelUpTime = null;
        if (definitionOf(card.FID) is not { } definition)
            return;
        if (definition is WeaponPartCardDefinition part)
        {
            var next = definitionOf(part.levelUpID) as WeaponPartCardDefinition;
            GainLevel(card, part.level, next, next?.level);
        }
        else if (definition.levelUpID.Length > 0)
            card.FID = definition.levelUpID;
        if (definition.levelUpReward.Length > 0)
            card.Rewards = [.. card.Rewards ?? [], .. definition.levelUpReward];
    }

    /// <summary>Adds a level to a card, which counts them from its definition until it reaches the next one.</summary>
    /// <param name="level">The level of its definition.</param>
    public static void GainLevel(MetaCard card, int level, CardDefinition? next, int? levelOfNext)
    {
        card.Value++;
        if (level + card.Value >= levelOfNext)
            (card.FID, card.Value) = (next!.friendlyID, level + card.Value - levelOfNext.Value);
    }
}
