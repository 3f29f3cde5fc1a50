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

    /// <summary>The last definition of the family that level-ups lead to.</summary>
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

    /// <summary>Whether there is a next rank, and a price for it.</summary>
    /// <param name="cardLastLevelDef">The last level of the card's present rank.</param>
    public static bool CanBeUpgraded(EquippableBaseCardDefinition cardLastLevelDef) =>
        cardLastLevelDef.levelUpCost is [{ Length: > 0 }, ..]
        && Equippable(cardLastLevelDef.levelUpID) is { } next
        && next.GetType() == cardLastLevelDef.GetType()
        && next.rank > cardLastLevelDef.rank;

    public static bool GetIsRegionLocked(string friendlyID) => GetIsRegionLocked(friendlyID, out _);

    public static bool GetIsRegionLocked(string friendlyID, out int minRegion) =>
        GetIsRegionLocked(Equippable(friendlyID), out minRegion);

    public static bool GetIsRegionLocked(EquippableBaseCardDefinition? cardDef) => GetIsRegionLocked(cardDef, out _);

    /// <summary>Whether the player has yet to reach the region from which the card's family can be had.</summary>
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

    /// <summary>The base of the family; none for the base itself.</summary>
    public T? BaseCardDefinition<T>()
        where T : CardDefinition => CardDefinitionManager.Instance.CardDefinition<T>(baseID);

    /// <summary>What level-ups lead to, one after the other. A chain that leads back into itself ends there.</summary>
    static IEnumerable<EquippableBaseCardDefinition> LevelUps(EquippableBaseCardDefinition def)
    {
        var seen = new HashSet<EquippableBaseCardDefinition> { def };
        for (var next = Equippable(def.levelUpID); next != null && seen.Add(next); next = Equippable(next.levelUpID))
            yield return next;
    }

    static EquippableBaseCardDefinition? Equippable(string friendlyID) =>
        CardDefinitionManager.Instance.CardDefinition(friendlyID) as EquippableBaseCardDefinition;
}
