/// <summary>Raises the perk in one slot of a loadout. The bonus grows evenly from here to the next definition.</summary>
public sealed class BoostCardDefinition : CardDefinition
{
    public string baseID = ""; // the definition that names the slot; empty where this one does
    public int slotNumber;
    public int level;
    public float bonus; // percent

    public override void CardInstanceDelegate(MetaCard card, string initialiser) => card.FID = initialiser;

    public float BonusAt(long levelsGained, BoostCardDefinition? next) =>
        next == null ? bonus : Between(bonus, next.bonus, levelsGained, next);

    /// <summary>What one more level costs; none where there is none, or no price for it.</summary>
    public string? LevelUpCost(long levelsGained, BoostCardDefinition? next)
    {
        if (next == null || levelUpCost is not [var cost, ..])
            return null;
        if (next.levelUpCost is not [{ Length: > 0 } nextCost, ..])
            return cost;
        if (
            !CommodityText.TryParse(cost, out var commodity, out var from)
            || !CommodityText.TryParse(nextCost, out var nextCommodity, out var to)
            || commodity != nextCommodity
        )
            return null;
        return $"{commodity}:{MenuMode_Helpers.ServerRoundToInt(Between(from, to, levelsGained, next))}";
    }

    /// <summary>The line goes on beyond the next definition.</summary>
    float Between(float from, float to, long levelsGained, BoostCardDefinition next)
    {
        var share = next.level > level ? (float)levelsGained / (next.level - level) : 0;
        return share * to + (1 - share) * from;
    }
}
