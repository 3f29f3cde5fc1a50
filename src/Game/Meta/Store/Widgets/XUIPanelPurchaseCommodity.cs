/*
 * Draws a store tile for one offer and carries out its purchase. Create copies the tile from a
 * prefab, Populate fills in goods, art, VIP extra and price, and AddButtonHandlers then makes it
 * clickable. Populate keeps the offer and the analytics values, because the click that needs them
 * comes later. A click on a product for real money is handed to PurchaseWatcherManager, while cash
 * and gold prices go to the server through Buy and end in OnBought, with either the rewards or the
 * reason for the refusal.
 */
using static Ulvar.EasingFunctions;
using CommodityType = XUIPurchaseButton.CommodityType;

/// <summary>A tile of the store that sells money or power-ups. A click anywhere on it counts as one on its price.</summary>
[RunOrder(1)] // after its price, with which it waits
public sealed class XUIPanelPurchaseCommodity : XUIWidget
{
    public const string PictureFolder = "Assets/Content/Base/Interface/CardImages/Consumables/Materials/";

    const float FadeSeconds = 0.5f;

    public XUIButtonHelper? buttonPanel;
    public XUIPurchaseButton? buttonPurchase;
    public UIElement[] uiColouredElements = []; // take the colour of what is sold
    public Colour colourCash,
        colourHard,
        colourSlowMo,
        colourArmorPierce;
    public UIImage? uiImageMain;
    public StoreModel? model;
    public UIImage? uiImageHeader;
    public UITextBlock? uiTextBlockHeader;
    public UIElement? uiGridCount;
    public UIImage? uiImageCount;
    public UITextBlock? uiTextBlockCount;
    public UIElement? uiGridVIP;
    public UITextBlock? uiTextBlockVIP;

    readonly XUIImageLoader imageLoader = new();
    MetaOffer offer = new();
    Action? onPurchaseAction;
    /// <summary>
    /// Set for slow motion and piercing rounds, whose header takes the shop's own title when the
    /// price is a product.
    /// </summary>
    bool showsProductTitle;
    string analyticsRewardType = "";
    int analyticsRewardQuantity;

    /// <summary>
    /// Null while the menu's prefabs or this one among them are missing, so callers have to check.
    /// </summary>
    public static XUIPanelPurchaseCommodity? Create() =>
        MenuController.uiPrefabs?.prefabPanelPurchaseCommodity?.Copy().Get<XUIPanelPurchaseCommodity>();

    /// <summary>Whether an offer names a picture or a model for such a tile, and so needs no layout of its own.</summary>
    public static bool CanShow(MetaOffer offer) => Property(offer, "ci") != null || Property(offer, "cm") != null;

    /// <summary>The tile stays collapsed for an offer without a price or without rewards.</summary>
    /// <param name="onPurchaseAction">Runs when the rewards of a purchase for cash or gold have been shown.</param>
    public void Populate(MetaOffer offer, string offerType, Action? onPurchaseAction)
    {
        (this.offer, this.onPurchaseAction) = (offer, onPurchaseAction);
        // Collapsed first and shown again only at the end, so that an early return also hides a
        // tile that was filled before.
        GetUI().SetPresent(false);
        if (offer is not { Cost: [_, ..], Rewards: [var first, ..] rewards })
            return;
        // The first reward is what the tile sells; of the whole list only a VIP reward is
        // mentioned besides. An amount that can't be read is shown as 0.
        ShowGoods(ProfileManager.TrimFriendly(first), AmountIn(first) ?? 0, offerType);
        ShowArt();
        // Without a VIP reward the search gives null, so does AmountIn, and the VIP part is
        // hidden. The text "commodityVIP:50" gives 50.
        var vip = AmountIn(
            Array.Find(rewards, static reward => reward.StartsWith("commodityVIP:", StringComparison.Ordinal))
        );
        uiGridVIP.SetPresent(vip != null);
        uiTextBlockVIP?.Text = MenuMode_Helpers.WithValue("TX_OFFER_Panel_VIP", vip ?? 0);
        ShowPrice();
        GetUI().SetPresent(true);
        Get<UIFader>()?.BeginFade(EaseType.CubicEaseOut, 0, 1, FadeSeconds, 0);
    }

    public void AddButtonHandlers()
    {
        buttonPanel.OnClick(() => buttonPurchase?.SimulateButtonClick());
        buttonPurchase?.SetClickHandler(OnClickPurchase);
        buttonPurchase?.InstallEventHandlers();
    }

    public void RemoveButtonHandlers()
    {
        buttonPanel?.RemoveEventHandlers();
        buttonPurchase?.RemoveEventHandlers();
    }

    protected override void OnFrame()
    {
        // Repeated every frame since the shop may name the title only after Populate. It replaces
        // the header text that ShowGoods has set.
        if (showsProductTitle && buttonPurchase?.GetCommodityType() == CommodityType.iAP)
            uiTextBlockHeader?.Text = buttonPurchase.GetCommodityIAPTitle();
    }

    /// <summary>
    /// Follows the price button, so the tile can't be clicked while the price can't. Without a
    /// price button the pattern fails and the tile stays enabled.
    /// </summary>
    protected override void OnLateFrame() =>
        buttonPanel?.GetUIButton()?.Disabled = buttonPurchase?.GetButton()?.GetUIButton() is { Operates: false };

    protected override void OnDestroyed() => imageLoader.CleanUp();

    /// <summary>
    /// A missing property and an empty one both give null, so callers have one case to test.
    /// </summary>
    static string? Property(MetaOffer offer, string key) =>
        MenuMode_Helpers.GetCommaSeparatedProperty(offer.Meta, key) is [_, ..] value ? value : null;

    static int? AmountIn(string? reward) => CommodityText.TryParse(reward, out _, out var amount) ? amount : null;

    /// <summary>
    /// A commodity other than these four gets black, an empty analytics type and neither a header
    /// picture nor a count, and the header text stays as it was.
    /// </summary>
    void ShowGoods(string commodity, int amount, string offerType)
    {
        (analyticsRewardType, var colour) = commodity switch
        {
            Commodities.Cash => ("cash", colourCash),
            Commodities.Gold => ("hard", colourHard),
            Commodities.SlowMotion => ("slowMo", colourSlowMo),
            Commodities.PiercingRounds => ("armorPierce", colourArmorPierce),
            _ => ("", Colour.Black),
        };
        analyticsRewardQuantity = amount;
        Array.ForEach(uiColouredElements, element => element.SetColour(colour));
        var isMoney = commodity is Commodities.Cash or Commodities.Gold;
        showsProductTitle = commodity is Commodities.SlowMotion or Commodities.PiercingRounds;
        uiImageHeader.SetPresent(isMoney);
        uiGridCount.SetPresent(showsProductTitle);
        var sprite = MenuMode_Helpers.GetCommodityAtlasSprite(commodity, ensureGreyscale: false);
        if (isMoney)
        {
            uiImageHeader?.AtlasSprite = sprite;
            uiTextBlockHeader?.Text = MenuMode_Helpers.FormatNumber(amount);
        }
        else if (showsProductTitle)
        {
            uiImageCount?.AtlasSprite = sprite;
            uiTextBlockHeader?.Text = TextManager.Msg($"TX_OFFER_Panel_Title_{offerType}");
            uiTextBlockCount?.Text = MenuMode_Helpers.WithValue("TX_OFFER_Panel_Count", amount);
        }
    }

    void ShowArt()
    {
        imageLoader.Bind(uiImageMain, handleImageVisibility: true);
        if (Property(offer, "ci") is { } picture)
            imageLoader.LoadFromPath(PictureFolder + picture, onLoaded: null, addMatExtension: true);
        // Looked up independently of the picture: an offer that names both gets both.
        if (Property(offer, "cm") is { } name)
            model?.Load(StoreModel.ConsumablePath(name));
    }

    void ShowPrice()
    {
        // A price that can't be offered is replaced by a text and the button is disabled, which
        // OnLateFrame then carries over to the whole tile.
        var isForSale =
            buttonPurchase?.PopulateForCommodity(offer.Cost, TextManager.Msg("TX_OFFER_Panel_PurchaseText")) == true;
        if (!isForSale)
            buttonPurchase?.PopulateForText(TextManager.Msg("TX_OFFER_Panel_Unavailable"));
        buttonPurchase?.EnableButton(isForSale, autoColourText: true);
    }

    void OnClickPurchase(UIControl control)
    {
        // Kind of price and id are judged together. Real money, cash and gold need an id, whereas
        // an advert runs the action only without one. Any other pair does nothing, for instance an
        // advert with an id or a gold price without one.
        switch (buttonPurchase?.GetCommodityType(), offer.ID)
        {
            case (CommodityType.iAP, [_, ..] id):
                PurchaseWatcherManager.Instance.HandleIAPPurchase(
                    offer.Cost!,
                    id,
                    resultDel: null,
                    AnalyticsDataManager.BuildUIContextInformation(control)
                );
                break;
            case (CommodityType.ViewAd, null or ""):
                onPurchaseAction?.Invoke();
                break;
            // A product with an id was already taken by the first case, so what arrives here is
            // cash or gold.
            case (not (null or CommodityType.None or CommodityType.ViewAd), [_, ..] id):
                Buy(id);
                break;
        }
    }

    void Buy(string id)
    {
        // Both preparations have to precede the request, since OnBought logs the deltas of the
        // purchase and shows its rewards.
        AnalyticsDataManager.PrepareForPurchase();
        CardUIStateManager.Instance.PrepareForCardRewards();
        UIHelper.AskServer(done => ProfileManager.Instance.RequestOfferBuy(id, offer.Cost!, done), OnBought);
    }

    void OnBought(RequestHandle handle)
    {
        if (handle.ResponseFail)
        {
            // The id is there, because OnClickPurchase lets only a non-empty one through to Buy.
            // The purchase action doesn't run after a refusal, so a shelf doesn't note a purchase.
            XUIPurchaseButton.ShowDeclined(offer.ID!, handle.ResponseErrorString, onClosed: null);
            return;
        }
        AnalyticsDataManager.Instance.LogCurrencySpent(
            analyticsRewardType,
            AnalyticsDataManager.GetPurchaseDeltas(),
            analyticsRewardQuantity,
            AnalyticsDataManager.BuildContextInformation(null)
        );
        // The dialog receives the action instead of it being run here, so the caller hears of the
        // purchase only after the rewards.
        ModalDialog_CardReward.Show(
            MenuMode_Helpers.GetVeryRawRewardsTable(flattenToSingleChest: false),
            ModalDialog_CardReward.ChestType.None,
            onVisible: null,
            onPurchaseAction
        );
    }
}
