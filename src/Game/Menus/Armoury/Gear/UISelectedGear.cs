/*
 * Fills the detail panel for one piece of gear and handles its equip and buy buttons. SetOwner
 * wires the buttons and must run before any details are shown, because ShowDetails asks the editor
 * whether the card is worn. Putting on and taking off are left to the editor. A purchase goes
 * through Spending, and its reply looks the card up again among the player's gear, logs it and
 * tells the editor, which for new gear happens through the dialog.
 */
using Ulvar;
using static MenuMode_Helpers;

/// <summary>The panel of a piece of gear, which can also be put on and bought there.</summary>
public sealed class UISelectedGear : SelectedCardPanel
{
    const ModalDialog_ToolTip.Layout Above = ModalDialog_ToolTip.Layout.AboveItem;

    public XUIButtonHelper[] buttonBuffSlots = []; // one for each buff of gear, in their order
    public XUIButtonHelper buttonArmour = null!;
    public XUIButtonHelper buttonGearRating = null!;
    public XUIButtonHelper buttonEquip = null!;
    public XUIPurchaseButton buttonBuy = null!;
    public TimelineController timelineLevel = null!;

    XUILoadoutMode_Gear editor = null!;

    /// <summary>
    /// Throws if the current card's base is some other kind of card, so this panel can only show
    /// gear.
    /// </summary>
    GearCardDefinition Family => (GearCardDefinition)CardFamily.BaseOf(Card)!;

    public override void SetOwner(LoadoutEditor owner)
    {
        base.SetOwner(owner);
        editor = (XUILoadoutMode_Gear)owner;
        // The handler reads Card at the time of the click, so wiring it once serves whichever card
        // the panel shows later.
        buttonEquip.OnClick(() =>
        {
            if (editor.IsEquipped(Card!))
                editor.TakeOff(Card!);
            else
                editor.PutOn(Card!);
        });
        buttonBuy.SetClickHandler(_ => Purchase(Card!, Family.purchaseID));
        buttonBuy.InstallEventHandlers();
    }

    protected override void ShowDetails(MetaCard card)
    {
        uiTextBlockName.Text = GearCardDefinition.GetName(Family);
        uiTextBlockDescription.Text = GearCardDefinition.GetDescription(Family);
        ShowBuffs(card);
        ShowArmourAndRating(Family.isArmour, PerkManager.Instance.GetGearPoints(card));

        // Fully upgraded or region-locked gear never reaches the item lookup, and without an item
        // the buy button is hidden.
        var isSold = !IsFullyUpgraded && !EquippableBaseCardDefinition.GetIsRegionLocked(Family);
        var item = isSold ? MetaPurchaseManager.Instance.GetPurchaseItem(Family.purchaseID) : null;
        buttonBuy.GetUI().SetPresent(item != null);
        if (item != null)
        {
            buttonBuy.PopulateForSale(
                item.Commodity(),
                TextManager.Msg(IsOwned ? "TX_LOADOUT_Gear_BuyLevel" : "TX_GENERIC_BUY")
            );
            // A direct sale takes precedence over the packs. This only hides their button and
            // never brings it back.
            buttonGacha.GetUI().SetPresent(false);
        }
        var worn = editor.IsEquipped(card);
        buttonEquip.SetManagedText(worn ? "TX_LOADOUT_Gear_TakeOff" : "TX_WeaponPurchase_Equip");
        // Only worn head gear disables the button. Other head gear can still be put on, which
        // replaces the worn piece.
        buttonEquip.EnableButton(!worn || Family.gearSlot != "head"); // he needs one
    }

    protected override void LogPromotion(MetaCard card, string context) =>
        AnalyticsDataManager.Instance.LogCurrencySpent(
            "gearUpgrade",
            AnalyticsDataManager.GetPurchaseDeltas(),
            quantity: 1,
            context,
            gearId: card.FID
        );

    void ShowBuffs(MetaCard card)
    {
        var buffs = PerkManager.Instance.GetGearBuffs(card);
        foreach (var (slot, button) in buttonBuffSlots.Index())
        {
            // Slots count from 0 but the buff names from 1, so slot 0 reads buffGear1. The cast
            // cuts off fractions: 4.9 shows as 4, and 0.9 becomes 0, which hides the button.
            var percent = (long)buffs.GetValueOrDefault($"buffGear{slot + 1}");
            button.GetUI().SetPresent(percent != 0);
            button.SetText(FormatNumberAsPercentage(percent));
            button.ExplainsItself(() => GearBuffsUI.Explain(slot, percent), Above);
        }
    }

    void ShowArmourAndRating(bool isArmour, int points)
    {
        buttonArmour.SetManagedText($"TX_LOADOUT_Gear_Armour_{(isArmour ? "On" : "Off")}");
        buttonArmour.ExplainsItself(
            () => TextManager.Msg($"TX_LOADOUT_Gear_ToolTip_Armour_{(isArmour ? "On" : "Off")}"),
            Above
        );
        buttonGearRating.SetText(FormatNumber(points));
        buttonGearRating.ExplainsItself(() => WithValue("TX_LOADOUT_Gear_ToolTip_GearRating", points), Above);
    }

    /// <summary>Gear that the player already has gains a level.</summary>
    void Purchase(MetaCard card, string purchaseID)
    {
        // Taken before the request, because once the purchase is through the player may already
        // count as owning the card.
        var isNew = !IsOwned;
        // Snapshots the player's cards, so it has to precede the request for the bought card to be
        // recognisable as new.
        CardUIStateManager.Instance.PrepareForCardRewards();
        Spending.Send(
            "RequestPurchaseItem",
            reply => ProfileManager.Instance.RequestPurchaseItem(purchaseID, reply),
            OnPurchased
        );

        void OnPurchased()
        {
            // The bought card may have another rank than the one shown, so it is looked up by
            // family. If the player still has none, nothing is logged or refreshed.
            if (ActiveGearManager.OwnedLike(card) is not { } bought)
                return;
            LogPromotion(bought, AnalyticsDataManager.BuildContextInformation(null));
            if (isNew)
            {
                ModalDialog_NewItem.Show(
                    bought,
                    showEquipButton: false,
                    onVisible: null,
                    () => editor.OnCardChanged(bought)
                );
                // For new gear the editor hears of the change from the dialog's callback, so going
                // on would report it twice and play the level-up animation for a first purchase.
                return;
            }
            editor.OnCardChanged(bought);
            timelineLevel.PlayRange("Level up");
        }
    }
}
