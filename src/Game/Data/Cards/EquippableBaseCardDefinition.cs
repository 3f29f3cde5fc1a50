/// <summary>
/// A perk or a piece of gear at one rank and level. What all of its ranks share stands in the base of its family.
/// </summary>
public abstract class EquippableBaseCardDefinition : CardDefinition
{
    public string baseID = ""; // empty for the base itself
    public int rank;
    public int level;
    public float[] buffValues = [];
    public string[] buffs = [];
    public string rarity = "";
    public string[] missionTypes = [];
    public int minRegion; // from which the family can be had
    public string cardIcon = "";
    public string cardModel = "";
    public string purchaseID = "";
    public string gachaID = "";

    /// <summary>The last level of the definition's rank.</summary>
    public static int GetMaxLevel(EquippableBaseCardDefinition def)
    {
        var last = def;
        while (Next(last) is { } next && next.rank == def.rank && next.level >= last.level)
            last = next;
        return last.level;
    }

    public static int GetMaxRank(EquippableBaseCardDefinition def) => GetMaxRankDef(def).rank;

    /// <summary>The last definition of the family that level-ups lead to.</summary>
    public static EquippableBaseCardDefinition GetMaxRankDef(EquippableBaseCardDefinition def)
    {
        var last = def;
        while (Next(last) is { } next && (next.rank, next.level).CompareTo((last.rank, last.level)) >= 0)
            last = next;
        return last;
    }

    /// <summary>Whether there is a next rank, and a price for it.</summary>
    /// <param name="cardLastLevelDef">The last level of the card's present rank.</param>
    public static bool CanBeUpgraded(EquippableBaseCardDefinition cardLastLevelDef) =>
        cardLastLevelDef.levelUpCost is [{ Length: > 0 }, ..]
        && Next(cardLastLevelDef) is { } next
        && next.rank > cardLastLevelDef.rank;

    public static bool GetIsRegionLocked(string friendlyID) => GetIsRegionLocked(friendlyID, out _);

    public static bool GetIsRegionLocked(string friendlyID, out int minRegion) =>
        GetIsRegionLocked(
            CardDefinitionManager.Instance.CardDefinition(friendlyID) as EquippableBaseCardDefinition,
            out minRegion
        );

    public static bool GetIsRegionLocked(EquippableBaseCardDefinition? cardDef) => GetIsRegionLocked(cardDef, out _);

    /// <summary>Whether the player has yet to reach the region from which the card's family can be had.</summary>
    public static bool GetIsRegionLocked(EquippableBaseCardDefinition? cardDef, out int minRegion)
    {
        minRegion = 0;
        var family = cardDef is { baseID.Length: > 0 } ? Family(cardDef) : cardDef;
        if (family == null)
            return false;
        minRegion = family.minRegion;
        var reached = Math.Min(
            ProfileManager.Instance.MaxUnlockedRegion(),
            MetaConstsManager.metaConsts?.uiMissionMaxPlayableRegion ?? int.MaxValue
        );
        return reached < minRegion;
    }

    /// <summary>The base of the family; none for the base itself.</summary>
    public T? BaseCardDefinition<T>()
        where T : CardDefinition => CardDefinitionManager.Instance.CardDefinition<T>(baseID);

    static EquippableBaseCardDefinition? Family(EquippableBaseCardDefinition def) =>
        CardDefinitionManager.Instance.CardDefinition(def.baseID) as EquippableBaseCardDefinition;

    static EquippableBaseCardDefinition? Next(EquippableBaseCardDefinition def) =>
        CardDefinitionManager.Instance.LevelUp(def) as EquippableBaseCardDefinition;
}
