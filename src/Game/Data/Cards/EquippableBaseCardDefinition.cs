/// <summary>
/// A perk or a piece of gear at one rank and level. What all its ranks share is in the base of its family.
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
    public int minRegion; // the first region in which the family is available
    public string cardIcon = "";
    public string cardModel = "";
    public string purchaseID = "";
    public string gachaID = "";

    public override void CardInstanceDelegate(MetaCard card, string initialiser) => card.FID = initialiser;

    /// <summary>The last level of the definition's rank.</summary>
    public static int GetMaxLevel(EquippableBaseCardDefinition def)
    {
        var level = def.level;
        foreach (var next in LevelUps(def))
        {
            if (next.rank != def.rank || next.level < level)
                break;
            level = next.level;
        }
        return level;
    }

    public static int GetMaxRank(EquippableBaseCardDefinition def) => GetMaxRankDef(def).rank;

    /// <summary>The last definition in the family's chain of level-ups.</summary>
    public static EquippableBaseCardDefinition GetMaxRankDef(EquippableBaseCardDefinition def)
    {
        var last = def;
        foreach (var next in LevelUps(def))
        {
            if ((next.rank, next.level).CompareTo((last.rank, last.level)) < 0)
                break;
            last = next;
        }
        return last;
    }

    /// <summary>Whether there is a next rank with a price.</summary>
    /// <param name="cardLastLevelDef">The last level of the card's current rank.</param>
    public static bool CanBeUpgraded(EquippableBaseCardDefinition cardLastLevelDef) =>
        cardLastLevelDef.levelUpCost is [{ Length: > 0 }, ..]
        && Equippable(cardLastLevelDef.levelUpID) is { } next
        && next.GetType() == cardLastLevelDef.GetType()
        && next.rank > cardLastLevelDef.rank;

    public static bool GetIsRegionLocked(string friendlyID) => GetIsRegionLocked(friendlyID, out _);

    public static bool GetIsRegionLocked(string friendlyID, out int minRegion) =>
        GetIsRegionLocked(Equippable(friendlyID), out minRegion);

    public static bool GetIsRegionLocked(EquippableBaseCardDefinition? cardDef) => GetIsRegionLocked(cardDef, out _);

    /// <summary>Whether the player has yet to reach the region in which the card's family becomes available.</summary>
    public static bool GetIsRegionLocked(EquippableBaseCardDefinition? cardDef, out int minRegion)
    {
        minRegion = 0;
        var family = cardDef is { baseID.Length: > 0 } ? Equippable(cardDef.baseID) : cardDef;
        if (family == null)
            return false;
        minRegion = family.minRegion;
        var reached = Math.Min(
            ProfileManager.Instance.MaxUnlockedRegion,
            MetaConstsManager.metaConsts?.uiMissionMaxPlayableRegion ?? int.MaxValue
        );
        return reached < minRegion;
    }

    /// <summary>The base of the family; null for the base itself.</summary>
    public T? BaseCardDefinition<T>()
        where T : CardDefinition => CardDefinitionManager.Instance.CardDefinition<T>(baseID);

    /// <summary>The chain of level-ups. A circular chain ends where it would repeat.</summary>
    static IEnumerable<EquippableBaseCardDefinition> LevelUps(EquippableBaseCardDefinition def)
    {
        var seen = new HashSet<EquippableBaseCardDefinition> { def };
        for (var next = Equippable(def.levelUpID); next != null && seen.Add(next); next = Equippable(next.levelUpID))
            yield return next;
    }

    static EquippableBaseCardDefinition? Equippable(string friendlyID) =>
        CardDefinitionManager.Instance.CardDefinition(friendlyID) as EquippableBaseCardDefinition;
}
