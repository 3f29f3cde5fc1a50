/// <summary>Raises the perk in one slot of a loadout. The bonus grows evenly from here to the next definition.</summary>
public sealed class BoostCardDefinition : CardDefinition
{
    public string baseID = ""; // the definition that names the slot; empty if this one does
    public int slotNumber;
    public int level;
    public float bonus; // percent

    public override void CardInstanceDelegate(MetaCard card, string initialiser) => card.FID = initialiser;

    public float BonusAt(long levelsGained, BoostCardDefinition? next) =>
        next == null ? bonus : Between(bonus, next.bonus, levelsGained, next);

    /// <summary>The cost of one more level; null if there is none, or it has no price.</summary>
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

    /// <summary>Interpolates, and extrapolates past the next definition.</summary>
    float Between(float from, float to, long levelsGained, BoostCardDefinition next)
    {
        var share = next.level > level ? (float)levelsGained / (next.level - level) : 0;
        return share * to + (1 - share) * from;
    }
}
