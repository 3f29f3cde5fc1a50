/*
 * Shows a single shelf of cash or gold offers under a title that tells whether the player now has
 * what he wanted to spend. Populate_Async fills the shelf before the dialog appears. OnFrame then
 * centres the row once, when its sizes are known, and renews the title when the player's cards
 * have changed. Closing takes the handlers off the shelf first and logs the visit last.
 */
using System.Collections;

/// <summary>One row of the store, for a player who has just found that he lacks cash or gold.</summary>
public sealed class ModalDialog_PurchaseCommodityLite : OverlayDialog<ModalDialog_PurchaseCommodityLite.Payload>
{
    const string TitleKey = "TX_DIALOG_PurchaseCommodityLite_Title";

    public OfferShelf? shelf;

    DateTime analyticsStartTime;
    /// <summary>
    /// The row is centred just once, so that the player's own scrolling isn't undone.
    /// </summary>
    bool centred;
    /// <summary>
    /// The version of the cards for which the title was last worked out.
    /// </summary>
    int cardsVersion;

    public enum StoreType
    {
        None,
        Cash,
        Hard,
    }

    public static string[]? GetOfferList(StoreType storeType) =>
        storeType switch
        {
            StoreType.Cash => MetaConstsManager.metaConsts.offerTypes_MET_Cash,
            StoreType.Hard => MetaConstsManager.metaConsts.offerTypes_MET_Hard,
            _ => null,
        };

    public static bool GetHasOfferContent(StoreType storeType) => GetOfferList(storeType) is [_, ..];

    public static bool GetIsDialogActive() => Existing<ModalDialog_PurchaseCommodityLite>() is { IsShowing: true };

    public static bool GetIsDialogTopmost() => Existing<ModalDialog_PurchaseCommodityLite>() is { IsTopmost: true };

    /// <summary>Cash is bought with gold: a row of cash turns into one of gold when he lacks that too.</summary>
    /// <param name="needed">How much he wants to spend.</param>
    public static void Show(StoreType storeType, int needed)
    {
        // A request for the currency already on show changes nothing. For the other one, the open
        // dialog closes first, and the repeated call then finds none and opens a new one.
        if (Existing<ModalDialog_PurchaseCommodityLite>() is not { } open)
            Show(
                new Payload { storeType = storeType, needed = needed },
                MenuController.uiPrefabs?.prefabDialogPurchaseCommodityLite,
                FaderType.Dark
            );
        else if (open.payloadData.storeType != storeType)
            open.CloseThen(() => Show(storeType, needed));
    }

    protected override void Populate()
    {
        analyticsStartTime = WallClock.UtcNow;
        ShowTitle();
    }

    protected override IEnumerator Populate_Async(DialogBasePayload payload, Action onComplete)
    {
        yield return shelf?.Fill(payloadData.storeType.ToString(), GetOfferList(payloadData.storeType));
        onComplete();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Comparing versions is cheap enough for each frame, while the title itself needs a lookup
        // of the amount and the text.
        if (cardsVersion != ProfileManager.CardsVersion)
            ShowTitle();
        // The sizes are 0 until the layout has been worked out, so centring waits for a later
        // frame.
        if (centred || shelf?.uiScrollViewer is not { ViewportSize.Width: > 0, ExtentSize.Width: > 0 } viewer)
            return;
        centred = true;
        // Half of what doesn't fit: a row of 1000 in a view of 600 starts at 200. A row narrower
        // than the view starts at 0.
        var offset = MathF.Max(0, viewer.ExtentSize.Width - viewer.ViewportSize.Width) / 2;
        viewer.SetTargetPosition(new Vector3(offset, 0, 0), immediate: true);
    }

    protected override void OnPreHide()
    {
        base.OnPreHide();
        shelf?.RemoveButtonHandlers();
    }

    protected override void OnHideComplete()
    {
        shelf?.LogVisit(analyticsStartTime);
        base.OnHideComplete();
    }

    /// <summary>The dialog stays open after a purchase, which may have been enough.</summary>
    void ShowTitle()
    {
        cardsVersion = ProfileManager.CardsVersion;
        // The commodity's name comes from the enum's, so Cash asks for "commodityCash".
        var owned = XUIPurchaseButton.GetLiveCommodityValue($"commodity{payloadData.storeType}");
        // With 500 needed, 620 owned gives the key ending in "_Enough", and 100 owned the one
        // ending in "_Cash". Where no such text exists, the plain title is used.
        var own = $"{TitleKey}_{(owned >= payloadData.needed ? "Enough" : payloadData.storeType)}";
        uiTextBlockHeaderTitle?.Text = TextManager.Msg(TextManager.GetHasMessage(own) ? own : TitleKey);
    }

    public sealed class Payload : DialogBasePayload
    {
        public StoreType storeType;
        public int needed;
    }
}
