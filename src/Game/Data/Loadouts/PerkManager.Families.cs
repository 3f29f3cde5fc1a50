public partial class PerkManager
{
    /// <summary>The player's card of a family. Searches perks before gear.</summary>
    public MetaCard? GetEquippableCard(string baseID, out EquippableBaseCardDefinition? definition)
    {
        // The perk needs a variable of its own, because an out argument must have exactly the
        // parameter's type and GetPerkCard hands out a PerkCardDefinition.
        if (GetPerkCard(baseID, out var perk) is { } perkCard)
        {
            definition = perk;
            return perkCard;
        }
        // Reached only when no owned perk matches. If no gear matches either, both the card and
        // the definition are null.
        var gearCard = GetGearCard(baseID, out var gear);
        definition = gear;
        return gearCard;
    }

    public MetaCard? GetPerkCard(string baseID, out PerkCardDefinition? definition) =>
        OwnedCard(baseID, ProfileManager.PerkCardType, out definition);

    public MetaCard? GetGearCard(string baseID, out GearCardDefinition? definition) =>
        OwnedCard(baseID, ProfileManager.GearCardType, out definition);

    /// <summary>A perk's or gear's level, including gains since its definition's level; 0 for other cards.</summary>
    public int GetLevel(MetaCard card) =>
        Definition(card) is { } definition ? definition.level + (int)card.Value + (int)MathF.Floor(card.ValueStore) : 0;

    /// <summary>The first definition of a perk's current rank.</summary>
    public PerkCardDefinition? GetFirstLevelPerkDef(PerkCardDefinition perkDef) => FirstLevel(perkDef);

    public GearCardDefinition? GetFirstLevelGearDef(GearCardDefinition gearDef) => FirstLevel(gearDef);

    /// <summary>The last definition of a perk's current rank.</summary>
    public PerkCardDefinition GetLastLevelPerkDef(PerkCardDefinition perkDef) => LastLevel(perkDef);

    public GearCardDefinition GetLastLevelGearDef(GearCardDefinition gearDef) => LastLevel(gearDef);

    public int GetGearPoints(MetaCard card) => GetGearPoints(Gear(card));

    /// <summary>The points for the level, or else for the rank, or else for the family.</summary>
    public int GetGearPoints(GearCardDefinition? gearDef)
    {
        if (gearDef == null || gearDef.gearPoints != 0)
            return gearDef?.gearPoints ?? 0;
        // A 0 counts as not filled in, so the search widens: with 0 on the level and 30 on the
        // rank's first definition, the result is 30. The family's base definition is asked only if
        // both are 0.
        var ofRank = FirstLevel(gearDef)?.gearPoints ?? 0;
        return ofRank != 0 ? ofRank : gearDef.BaseCardDefinition<GearCardDefinition>()?.gearPoints ?? 0;
    }

    static EquippableBaseCardDefinition? Definition(MetaCard card) =>
        Cards.CardDefinition(card.FID) as EquippableBaseCardDefinition;

    static GearCardDefinition? Gear(MetaCard? card) => Cards.CardDefinition<GearCardDefinition>(card?.FID);

    static GearCardDefinition? BaseGear(MetaCard card) => Gear(card)?.BaseCardDefinition<GearCardDefinition>();

    /// <summary>The part of the body that gear covers.</summary>
    static string? Slot(GearCardDefinition? gear) =>
        gear is { gearSlot.Length: 0 } ? gear.BaseCardDefinition<GearCardDefinition>()?.gearSlot : gear?.gearSlot;

    /// <summary>
    /// Compares the baseID of each card's definition, since the card's FID names a definition and
    /// not the family. The first match wins.
    /// </summary>
    static MetaCard? OwnedCard<T>(string baseID, string cardType, out T? definition)
        where T : EquippableBaseCardDefinition
    {
        foreach (var card in Profile.Cards(cardType))
        {
            definition = Cards.CardDefinition<T>(card.FID);
            if (definition?.baseID == baseID)
                return card;
        }
        // The loop leaves the last card's definition here, so it is cleared to keep a failed
        // search from handing out a definition without a card.
        definition = null;
        return null;
    }

    /// <summary>
    /// Null if the card table has no definition of this rank at level 1 or below, or if the given
    /// one has no baseID.
    /// </summary>
    static T? FirstLevel<T>(T definition)
        where T : EquippableBaseCardDefinition =>
        Cards.CardDefinitions<T>()?.FirstOrDefault(other => other.level <= 1 && IsOfSameRank(other, definition));

    static T LastLevel<T>(T definition)
        where T : EquippableBaseCardDefinition
    {
        foreach (var other in Cards.CardDefinitions<T>() ?? [])
        {
            // The bar rises with each hit, so table order doesn't matter: from level 2, a table
            // listing 3, 5, 4 ends at 5. Without a higher level, the definition passed in comes
            // back.
            if (other.level > definition.level && IsOfSameRank(other, definition))
                definition = other;
        }
        return definition;
    }

    /// <summary>
    /// An empty baseID matches nothing, not even itself.
    /// </summary>
    static bool IsOfSameRank(EquippableBaseCardDefinition one, EquippableBaseCardDefinition other) =>
        one.baseID.Length > 0 && one.baseID == other.baseID && one.rank == other.rank;
}
