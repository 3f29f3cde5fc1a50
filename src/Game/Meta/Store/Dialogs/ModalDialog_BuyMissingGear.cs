/// <summary>For gear that the player has tried on and doesn't own: he can buy it, try for it in a card event, or take it off.</summary>
public sealed class ModalDialog_BuyMissingGear : OverlayDialog<ModalDialog_BuyMissingGear.Payload>
{
    public XUIFullScreenCard? cardUI;
    public XUIPurchaseButton? buttonBuy;
    public XUIButtonHelper? buttonGacha;
    public XUIButtonHelper? buttonRemove;

    /// <param name="action">Runs when the dialog is gone, whatever the player has chosen.</param>
    public static void Show(string friendlyID, Action? action) =>
        Show(
            new Payload { friendlyID = friendlyID, action = action },
            MenuController.uiPrefabs?.prefabDialogBuyMissingGear,
            FaderType.Dark
        );

    public static bool GetIsDialogActive() => Existing<ModalDialog_BuyMissingGear>() != null;

    protected override void Populate()
    {
        SetOnClosedDelegate(payloadData.action);
        cardUI?.Populate(payloadData.friendlyID, XUIFullScreenCard.Usage.Loadout);
        cardUI?.HideEquipped();

        // The server refuses gear of regions that lie ahead, and a refusal restarts the game.
        var gear = EquippableBaseCardDefinition.GetIsRegionLocked(payloadData.friendlyID)
            ? null
            : Definition(Definition(payloadData.friendlyID)?.baseID);
        var item = MetaPurchaseManager.Instance.GetPurchaseItem(gear?.purchaseID ?? "");
        buttonBuy?.GetUI().SetPresent(item != null);
        buttonBuy?.PopulateForSale(item?.Commodity(), TextManager.Msg("TX_GENERIC_BUY"));
        buttonBuy?.SetClickHandler(_ => Buy(item!));
        buttonGacha?.GetUI().SetPresent(item == null && CardPacks.AreOnOffer(gear?.gachaID));
        buttonGacha?.SetEventHandler(_ => CardPacks.Offer(gear?.gachaID));
        buttonRemove?.SetEventHandler(_ => HideI());
    }

    static GearCardDefinition? Definition(string? friendlyID) =>
        CardDefinitionManager.Instance.CardDefinition<GearCardDefinition>(friendlyID);

    void Buy(PurchaseItem item)
    {
        CardUIStateManager.Instance.PrepareForCardRewards();
        UIHelper.AskServer(done => ProfileManager.Instance.RequestPurchaseItem(item.id, done), _ => OnBought());
    }

    void OnBought()
    {
        if (ProfileManager.Instance.NewCards.Find(static card => card.Type == ProfileManager.GearCardType) is { } gear)
            ModalDialog_NewItem.Show(gear, showEquipButton: false, onVisible: null, onComplete: HideI);
        else
            HideI();
    }

    public sealed class Payload : DialogBasePayload
    {
        public string friendlyID = "";
        public Action? action;
    }
}
