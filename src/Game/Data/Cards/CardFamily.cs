/// <summary>The cards that are one perk or piece of gear at different ranks and levels. Their ids agree up to the first underscore.</summary>
public static class CardFamily
{
    public static string Of(string? friendlyID) => Prefix(friendlyID).ToString();

    public static bool IsSame(string? friendlyID, string? other) => Prefix(friendlyID).SequenceEqual(Prefix(other));

    /// <summary>The definition that holds what the family of a perk or piece of gear shares; none for other cards.</summary>
    public static EquippableBaseCardDefinition? BaseOf(MetaCard? card) =>
        DefinitionOf(card) is { } definition
            ? CardDefinitionManager.Instance.CardDefinition(definition.baseID) as EquippableBaseCardDefinition
            : null;

    /// <summary>The definition with which the card's present rank ends.</summary>
    public static EquippableBaseCardDefinition? LastLevelOf(MetaCard? card) =>
        DefinitionOf(card) switch
        {
            GearCardDefinition gear => PerkManager.Instance.GetLastLevelGearDef(gear),
            PerkCardDefinition perk => PerkManager.Instance.GetLastLevelPerkDef(perk),
            _ => null,
        };

    /// <summary>Whether a card has reached the top of its rank, and the next rank is to be had now.</summary>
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
