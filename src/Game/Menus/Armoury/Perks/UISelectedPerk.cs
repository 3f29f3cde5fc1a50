/// <summary>The panel of a perk, whose numbers include the boost of the perk's slot.</summary>
public sealed class UISelectedPerk : SelectedCardPanel
{
    /// <summary>
    /// ActivePerks has to be read through the editor each time, because the editor's Populate
    /// replaces that object.
    /// </summary>
    XUILoadoutMode_Perks editor = null!;

    public override void SetOwner(LoadoutEditor owner)
    {
        base.SetOwner(owner);
        editor = (XUILoadoutMode_Perks)owner;
    }

    protected override void ShowDetails(MetaCard card)
    {
        var perk = (PerkCardDefinition)CardFamily.DefinitionOf(card)!;
        uiButtonSelectedCard.SetShown(IsOwned);
        uiTextBlockName.Text = PerkCardDefinition.GetName(perk.Family());
        // SlotOf is negative for a perk that is in no slot, so GetDescription gets a negative slot
        // for it and a real index only for an equipped perk.
        uiTextBlockDescription.Text = UIPalette.Expand(
            PerkCardDefinition.GetDescription(perk, perk.Family(), editor.ActivePerks.SlotOf(card))
        );
    }

    protected override void LogPromotion(MetaCard card, string context) =>
        AnalyticsDataManager.Instance.LogCurrencySpent(
            "perkUpgrade",
            AnalyticsDataManager.GetPurchaseDeltas(),
            quantity: 1,
            context,
            perkId: card.FID
        );
}
