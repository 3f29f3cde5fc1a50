/// <summary>Offers to pay in gold for what the player lacks. What paying means is up to the caller.</summary>
public sealed class ModalDialog_PurchaseResource : OverlayDialog<ModalDialog_PurchaseResource.Payload>
{
    public UITextBlock? uiTextBlockPrompt;
    public XUIPurchaseButton? buttonPurchase;

    // One element in each for every missing thing.
    public UIImage[] uiImageCommodityItem = [];
    /// <summary>
    /// Paired by position with uiImageCommodityItem: icon 0 belongs to figure 0, and both to the
    /// first entry of commodityList.
    /// </summary>
    public UITextBlock[] uiTextBlockCommodityItem = [];

    public static void Show(List<string> commodityList, int hardCommodity, Action? purchaseAction, Action? cancelAction)
    {
        // Entries carry an amount, as in "commodityHard:5", so only their start is compared. Gold
        // can't be replaced by paying gold, hence the store is offered instead. An empty list
        // passes this test too.
        if (commodityList.TrueForAll(static lacking => lacking.StartsWith(Commodities.Gold, StringComparison.Ordinal)))
        {
            // Neither purchaseAction nor cancelAction is called on this path, because no dialog
            // opens.
            ShowNotEnoughGemsPrompt(hardCommodity);
            return;
        }
        var payload = new Payload
        {
            commodityList = commodityList,
            hardCommodity = hardCommodity,
            purchaseAction = purchaseAction,
            cancelAction = cancelAction,
        };
        Show(payload, MenuController.uiPrefabs?.prefabDialogPurchaseResource, FaderType.Dark);
    }

    /// <param name="hardCommodity">Such as "commodityHard:5"; with anything else nothing happens.</param>
    public static void Show(
        List<string> commodityList,
        string hardCommodity,
        Action? purchaseAction,
        Action? cancelAction
    )
    {
        // Split gives null for text that can't be parsed, and the pattern then fails just as it
        // does for another commodity.
        if (Split(hardCommodity) is (Commodities.Gold, var price))
            Show(commodityList, price, purchaseAction, cancelAction);
    }

    public static void ShowNotEnoughGemsPrompt(int hardCommodity) =>
        XUIPurchaseButton.OfferStore(XUIPurchaseButton.CommodityType.Hard, hardCommodity);

    protected override void Populate()
    {
        // Runs over the pairs of the prefab, not over the list. With three pairs and one missing
        // thing, the second and third get null and are hidden; entries beyond the last pair aren't
        // shown.
        foreach (var (index, (icon, figure)) in uiImageCommodityItem.Zip(uiTextBlockCommodityItem).Index())
            ShowLacking(Split(payloadData.commodityList.ElementAtOrDefault(index)), icon, figure);
        // The price is put back into commodity text, the form that the button takes.
        buttonPurchase?.PopulateForCommodity(
            $"{Commodities.Gold}:{payloadData.hardCommodity}",
            TextManager.Msg("TX_PURCHASECONFIRMATION_MissingResource_ButtonText_Skip")
        );
        buttonPurchase?.SetClickHandler(_ => OnClickPurchase());
        uiTextBlockPrompt?.Text = TextManager.Msg("TX_PURCHASECONFIRMATION_MissingResource_Prompt");
    }

    protected override void OnAndroidBackButton() => CloseThen(payloadData.cancelAction);

    /// <summary>
    /// Turns the parser's success flag into null or a pair, so that callers can test and unpack in
    /// one pattern.
    /// </summary>
    static (string Type, int Amount)? Split(string? commodity) =>
        CommodityText.TryParse(commodity, out var type, out var amount) ? (type, amount) : null;

    static void ShowLacking((string Type, int Amount)? lacking, UIImage icon, UITextBlock figure)
    {
        // Presence is set for both outcomes before the early return, so an unused pair doesn't
        // keep the look it has in the prefab.
        icon.SetPresent(lacking != null);
        figure.SetPresent(lacking != null);
        if (lacking is not var (type, amount))
            return;
        icon.AtlasSprite = MenuMode_Helpers.GetCommodityAtlasSprite(type, ensureGreyscale: false);
        icon.SetColour(MenuMode_Helpers.GetCommodityImageColour(type, usePointsColouring: false));
        figure.Text = MenuMode_Helpers.FormatNumber(amount);
        figure.SetColour(MenuMode_Helpers.GetCommodityTextColour(type));
    }

    void OnClickPurchase()
    {
        // Having exactly the price is enough: 50 gold pays for 50, while 49 leads to the store.
        var canPay = ProfileManager.Instance.Hard >= payloadData.hardCommodity;
        Audio.Post(canPay ? "Hud/Spend_Gems" : "Hud/Select", SceneObject);
        if (!canPay)
            ShowNotEnoughGemsPrompt(payloadData.hardCommodity);
        // The dialog closes in both cases. A player who is short of gold gets the store offer
        // first, and the caller is told through cancelAction that nothing was paid.
        CloseThen(canPay ? payloadData.purchaseAction : payloadData.cancelAction);
    }

    public sealed class Payload : DialogBasePayload
    {
        public List<string> commodityList = [];
        public int hardCommodity;
        public Action? purchaseAction;
        public Action? cancelAction;
    }
}
