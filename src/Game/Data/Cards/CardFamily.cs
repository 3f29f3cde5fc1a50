/// <summary>All ranks and levels of one perk or piece of gear. Their ids agree up to the first underscore.</summary>
public static class CardFamily
{
    public static string Of(string? friendlyID) => Prefix(friendlyID).ToString();

    public static bool IsSame(string? friendlyID, string? other) => Prefix(friendlyID).SequenceEqual(Prefix(other));

    /// <summary>The definition of what all cards in a perk's or gear's family share; null for other cards.</summary>
    public static EquippableBaseCardDefinition? BaseOf(MetaCard? card) =>
        DefinitionOf(card) is { } definition
            ? CardDefinitionManager.Instance.CardDefinition(definition.baseID) as EquippableBaseCardDefinition
            : null;

    /// <summary>The last definition of the card's current rank.</summary>
    public static EquippableBaseCardDefinition? LastLevelOf(MetaCard? card) =>
        DefinitionOf(card) switch
        {
            GearCardDefinition gear => PerkManager.Instance.GetLastLevelGearDef(gear),
            PerkCardDefinition perk => PerkManager.Instance.GetLastLevelPerkDef(perk),
            _ => null,
        };

    /// <summary>Whether a card has reached the top of its rank, and the next rank is available now.</summary>
    public static bool CanBePromoted(MetaCard card) =>
        card.TimeTillUpgrade() == TimeSpan.Zero
        && DefinitionOf(card) is { } definition
        && PerkManager.Instance.GetLevel(card) >= EquippableBaseCardDefinition.GetMaxLevel(definition)
        && EquippableBaseCardDefinition.CanBeUpgraded(LastLevelOf(card)!);

    public static EquippableBaseCardDefinition? DefinitionOf(MetaCard? card) =>
        CardDefinitionManager.Instance.CardDefinition(card?.FID) as EquippableBaseCardDefinition;

    static ReadOnlySpan<char> Prefix(ReadOnlySpan<char> friendlyID) =>
        friendlyID.IndexOf('_') is >= 0 and var end ? friendlyID[..end] : friendlyID;
}
