/// <summary>What widgets and dialogs need to know about a card of any kind.</summary>
public static class CardFacts
{
    public static CardDefinition? Definition(this MetaCard? card) =>
        string.IsNullOrEmpty(card?.FID) ? null : CardDefinitionManager.Instance.CardDefinition(card.FID);

    public static CardRarity Rarity(this MetaCard card) =>
        CardDefinitionManager.Instance.GetRarity(card.FID, CardRarity.Common);

    /// <summary>The definition for all ranks and levels; the definition itself if it names no other.</summary>
    public static T Family<T>(this T definition)
        where T : EquippableBaseCardDefinition =>
        CardDefinitionManager.Instance.CardDefinition(definition.baseID) as T ?? definition;

    public static string Icon(this EquippableBaseCardDefinition definition) =>
        definition.cardIcon != "" ? definition.cardIcon : definition.Family().cardIcon;

    public static string Model(this EquippableBaseCardDefinition definition) =>
        definition.cardModel != "" ? definition.cardModel : definition.Family().cardModel;

    public static string Description(this PerkCardDefinition perk) =>
        UIPalette.Expand(PerkCardDefinition.GetDescription(perk, perk.Family(), slotNumber: -1));

    public static string Name(this CardRarity rarity) => TextManager.Msg($"TX_RARITY_{rarity}");

    /// <summary>Writes a rarity's name in its colour.</summary>
    public static void ShowRarity(this UITextBlock? text, CardRarity rarity)
    {
        text?.Text = rarity.Name();
        MenuMode_Helpers.SetRarityColour(text, rarity, threeChannelGradient: true);
    }
}
