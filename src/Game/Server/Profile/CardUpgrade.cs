/// <summary>What becomes of a card when its level-up is done. Game and server each apply it, by their own clocks.</summary>
public static class CardUpgrade
{
    public static void Complete(MetaCard card, Func<string?, CardDefinition?> definitionOf)
    {
        card.LevelUpTime = null;
        if (definitionOf(card.FID) is not { } definition)
            return;
        if (definition is not WeaponPartCardDefinition)
            card.FID = definition.levelUpID;
        else
            RaisePart(card, definitionOf(definition.levelUpID) as WeaponPartCardDefinition);
        if (definition.levelUpReward.Length > 0)
            card.Rewards = [.. card.Rewards ?? [], .. definition.levelUpReward];
    }

    static void RaisePart(MetaCard card, WeaponPartCardDefinition? next)
    {
        card.Value++;
        if (card.Value == next?.level)
            (card.FID, card.Value) = (next.friendlyID, 0);
    }
}
