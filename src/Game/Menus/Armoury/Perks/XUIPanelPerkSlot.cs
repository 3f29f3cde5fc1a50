/// <summary>One slot for a perk: what is in it and how much the slot boosts that, or the rating of gear that opens it.</summary>
public sealed class XUIPanelPerkSlot : XUIWidget
{
    public UIBorder uiBorderHighlight = null!;
    public UIElement uiElementSectionAvailable = null!;
    public UITextBlock uiTextBlockTitle = null!;
    public XUIButtonHelper buttonBoost = null!;
    public UIElement uiBorderHeaderGoldOverlay = null!;
    public UIElement uiElementPopulated = null!;
    public XUIMiniCard card = null!;
    public UITextBlock uiTextBlockInfo = null!;
    public UIElement uiElementEmpty = null!;
    public XUIButtonHelper buttonEmpty = null!;
    public XUIButtonHelper buttonSectionLocked = null!;
    public UITextBlock uiTextBlockUnlockCost = null!;

    int slotIndex;

    /// <summary>
    /// Throws if the slot has no entry in the array, so ShowLocked compares the index with the
    /// length before it reads this.
    /// </summary>
    int RatingNeeded => MetaConstsManager.metaConsts.perkSlotUnlockGearRatings[slotIndex];

    /// <summary>
    /// Has to run before either Show method, since both work from slotIndex, which would otherwise
    /// be 0 for each slot. The editor's SetOwner calls it with the slot's place in its array.
    /// </summary>
    public void Setup(XUILoadoutMode_Perks editor, int index)
    {
        slotIndex = index;
        // The handlers ask for the card when they run, so they follow whatever ShowAvailable last
        // put in and needn't be set again.
        card.EnableClick(_ => editor.View(card.GetMetaCard()), playSFX: true, showAsSelected: true);
        card.EnableDrag(_ => editor.StartDragFromSlot(card.GetMetaCard()!));
        buttonEmpty.OnClick(() => editor.PutPickedInto(index));
        buttonBoost.OnClick(() => ModalDialog_PurchaseGoldSquare.Show(index, editor.ShowSlots, cancelAction: null));
        // The gap is worked out when the text is asked for, so it follows the player's current
        // gear points: a slot that needs 500 shows 80 to a player with 420.
        buttonSectionLocked.ExplainsItself(
            () =>
                MenuMode_Helpers.WithValue(
                    "TX_LOADOUT_Perk_LockedSlot_ToolTip",
                    RatingNeeded - ProfileManager.Instance.GearPoints
                ),
            ModalDialog_ToolTip.Layout.AboveItem
        );
    }

    /// <param name="perk">Null for an empty slot.</param>
    public void ShowAvailable(MetaCard? perk)
    {
        ShowSection(unlocked: true);
        PerkManager.Instance.GetPerkBoost(slotIndex, out var boost);
        uiBorderHeaderGoldOverlay.SetShown(boost > 0);
        buttonBoost.SetText(boost > 0 ? MenuMode_Helpers.FormatNumber(boost) : "");
        uiElementPopulated.SetPresent(perk != null);
        uiElementEmpty.SetPresent(perk == null);
        // An empty slot ends here with only its title changed; the card and the info text keep
        // what they had.
        if (CardFamily.DefinitionOf(perk) is not PerkCardDefinition definition)
        {
            uiTextBlockTitle.Text = TextManager.Msg("TX_LOADOUT_Perk_EmptySlot_Title");
            return;
        }
        card.Populate(perk);
        uiTextBlockTitle.Text = PerkCardDefinition.GetName(definition.Family());
        // Passing this slot's index gives the numbers for the perk in this place, so the same perk
        // can read differently in another slot.
        uiTextBlockInfo.Text = UIPalette.Expand(
            PerkCardDefinition.GetDescription(definition, definition.Family(), slotIndex)
        );
    }

    /// <summary>A slot that no rating opens is hidden.</summary>
    public void ShowLocked()
    {
        // With three ratings, slots 0 to 2 can show a cost, while slot 3 is hidden as a whole.
        if (slotIndex >= MetaConstsManager.metaConsts.perkSlotUnlockGearRatings.Length)
        {
            GetUI().SetPresent(false);
            return;
        }
        ShowSection(unlocked: false);
        uiTextBlockUnlockCost.Text = MenuMode_Helpers.FormatNumber(RatingNeeded);
    }

    void ShowSection(bool unlocked)
    {
        uiElementSectionAvailable.SetPresent(unlocked);
        buttonSectionLocked.GetUI().SetPresent(!unlocked);
    }
}
