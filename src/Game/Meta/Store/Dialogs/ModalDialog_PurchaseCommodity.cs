/*
 * Runs the store as one dialog with two views: the tiles of the sections, and a shelf with the
 * offers of one section. The payload decides which view comes first. A tile or a
 * ChangeStoreTypeEvent leads through Open to ShowForPurchase_Async, which fills the shelf before
 * it swaps the views. Going back leads from the shelf to the tiles if the payload allows it, and
 * otherwise closes the store. Showing the dialog borrows the top strip and switches off the
 * background cameras, so each such step has its counterpart in OnPreHide or OnHideComplete.
 */
using System.Collections;

/// <summary>The store: four sections to choose from, and the offers of the one that is chosen.</summary>
public sealed class ModalDialog_PurchaseCommodity : OverlayDialog<ModalDialog_PurchaseCommodity.Payload>
{
    /// <summary>
    /// Must be sent with ChangeStoreTypeEventArgs; OnChangeStoreType ignores it with any other
    /// arguments.
    /// </summary>
    public const string ChangeStoreTypeEvent = "UI_SHOP_ChangeStoreType";

    /// <summary>
    /// How far the top strip is raised above the root of the dialog, so that its back button isn't
    /// covered.
    /// </summary>
    const int TopStripLift = 10;

    public UIElement? uiElementSections;
    public XUISectionPanel[] sectionPanels = [];
    public XUIButtonHelper? buttonSectionAdForGold;
    public UIElement? uiElementPurchase;
    public UITextBlock? uiTextBlockSection;
    public OfferShelf? shelf;

    readonly DialogCameraHelper cameraHelper = new();
    /// <summary>
    /// Set once when the dialog is populated, so a logged visit is timed from the opening of the
    /// store, not of the section.
    /// </summary>
    DateTime analyticsStartTime;

    public enum StoreType
    {
        None,
        Offers,
        Cash,
        Hard,
        Consumables_All,
        Consumables_ArmourPierce,
        Consumables_SlowMo,
    }

    public static string[]? GetOfferList(StoreType storeType) =>
        storeType switch
        {
            StoreType.Offers => MetaConstsManager.metaConsts.offerTypes_MET_SpecialOffers,
            StoreType.Cash => MetaConstsManager.metaConsts.offerTypes_MET_Cash,
            StoreType.Hard => MetaConstsManager.metaConsts.offerTypes_MET_Hard,
            StoreType.Consumables_All => MetaConstsManager.metaConsts.offerTypes_MET_Consumables,
            StoreType.Consumables_ArmourPierce => MetaConstsManager.metaConsts.offerTypes_InGame_ArmourPiercing,
            StoreType.Consumables_SlowMo => MetaConstsManager.metaConsts.offerTypes_InGame_SlowMo,
            _ => null,
        };

    /// <summary>
    /// A null list, as for None, and an empty one both count as no content, since the pattern asks
    /// for at least one element.
    /// </summary>
    public static bool GetHasOfferContent(StoreType storeType) => GetOfferList(storeType) is [_, ..];

    /// <summary>
    /// An instance can exist while it isn't showing, so both are asked for. Show goes by existence
    /// alone.
    /// </summary>
    public static bool GetIsDialogActive() => Existing<ModalDialog_PurchaseCommodity>() is { IsShowing: true };

    public static bool GetIsDialogTopmost() => Existing<ModalDialog_PurchaseCommodity>() is { IsTopmost: true };

    public static void Show(Action? onClose) => Show(StoreType.None, onClose, allowBackToMainStore: true);

    /// <param name="onClose">Runs when the store is gone; at once if it is open already.</param>
    public static void Show(StoreType storeType, Action? onClose, bool allowBackToMainStore)
    {
        if (Existing<ModalDialog_PurchaseCommodity>() != null)
            onClose?.Invoke();
        else
            Show(
                new Payload
                {
                    storeType = storeType,
                    closeAction = onClose,
                    allowBackToMainStore = allowBackToMainStore,
                },
                MenuController.uiPrefabs?.prefabDialogPurchaseCommodity,
                FaderType.Dark
            );
    }

    /// <summary>
    /// The tiles are added to the base's buttons, so that whatever the base does with its buttons
    /// reaches them too.
    /// </summary>
    protected override XUIButtonHelper?[] Buttons() =>
        [.. base.Buttons(), .. sectionPanels.Select(static section => section.button)];

    protected override void Populate()
    {
        SetOnClosedDelegate(payloadData.closeAction);
        analyticsStartTime = WallClock.UtcNow;
        foreach (var section in sectionPanels)
            section.button?.SetEventHandler(_ => Open(section.storeType));
        buttonSectionAdForGold?.SetEventHandler(_ =>
            AdManager.Instance.Play(AdManager.Zone.Hard, () => shelf?.NotePurchase(), null)
        );
    }

    protected override IEnumerator Populate_Async(DialogBasePayload payload, Action onComplete)
    {
        // Both ways must end in onComplete. With a section given, it waits until the shelf is
        // filled, so the dialog doesn't come up empty.
        if (payloadData.storeType == StoreType.None)
            ShowSectionView();
        else
            yield return ShowForPurchase_Async(payloadData.storeType);
        onComplete();
    }

    protected override void OnShowStart()
    {
        base.OnShowStart();
        MenuOverlay_TopStrip.PromoteDepth(uiRoot!.ZIndex + TopStripLift, 0, forTransition: false, MenuLayers.Overlay);
        // The strip's button does the same as the Android one, so it too leads back to the tiles
        // first. OnHideComplete has to pop it again.
        MenuOverlay_TopStrip.PushBackButton(
            TextManager.Msg("TX_TOPSTRIP_Back"),
            _ => OnAndroidBackButton(),
            onClickHome: null,
            showHomeButton: false
        );
        MenuOverlay_TopStrip.Show();
    }

    // The store covers the picture only once it has faded in, and until it begins to fade out.
    protected override void OnShowComplete()
    {
        base.OnShowComplete();
        // The cameras must be captured before they are switched off, as the helper can only switch
        // those it has captured.
        cameraHelper.CaptureBackgroundCameras([MenuLayers.Overlay, MenuLayers.Confirmation], inclusive: false);
        cameraHelper.EnableBackgroundCameras(false);
    }

    protected override void OnPreHide()
    {
        base.OnPreHide();
        // Taken off as the fade begins, so that an offer can't be pressed on a store that is going
        // away.
        shelf?.RemoveButtonHandlers();
        cameraHelper.EnableBackgroundCameras(true);
    }

    protected override void OnHideComplete()
    {
        // Repeated from OnPreHide, so that the cameras are on at the end even if the dialog went
        // away without it.
        cameraHelper.EnableBackgroundCameras(true);
        // Undoes OnShowStart, so that the screen below gets its own back button and depth back.
        MenuOverlay_TopStrip.PopBackButton();
        MenuOverlay_TopStrip.RevertDepth(forTransition: false);
        base.OnHideComplete();
    }

    protected override void RegisterEventListeners() =>
        EventManager.AddListener(ChangeStoreTypeEvent, OnChangeStoreType);

    protected override void RemoveEventListeners() =>
        EventManager.RemoveListener(ChangeStoreTypeEvent, OnChangeStoreType);

    protected override void OnAndroidBackButton()
    {
        // With the tiles on view there is nowhere further back to go. A store opened for a single
        // section closes here as well.
        if (uiElementSections?.SceneObject.Active == true || !payloadData.allowBackToMainStore)
        {
            HideI();
            return;
        }
        shelf?.LogVisit(analyticsStartTime);
        ShowSectionView();
    }

    void OnChangeStoreType(ScriptComponent? source, EventArgs? arguments)
    {
        if (arguments is ChangeStoreTypeEventArgs change)
            Open(change.storeType);
    }

    void Open(StoreType storeType)
    {
        // Presses are ignored while the game waits for the server. The coroutine belongs to the
        // menu and not to the dialog, so it can outlive the dialog.
        if (!WaitUIManager.Instance.GetIsWaiting())
            MenuController.Current?.StartCoroutine(ShowForPurchase_Async(storeType));
    }

    IEnumerator ShowForPurchase_Async(StoreType storeType)
    {
        yield return shelf?.Fill(storeType.ToString(), GetOfferList(storeType));
        // The store may have been closed while the shelf was filling, and its elements mustn't be
        // touched then.
        if (!this.Alive())
            yield break;
        // The key is built from the enum's name, as in "TX_STORE_Section_Cash", so renaming a
        // member or adding one calls for a matching text.
        uiTextBlockSection?.Text = TextManager.Msg($"TX_STORE_Section_{storeType}");
        ShowView(sections: false);
    }

    void ShowSectionView()
    {
        // Checked each time the tiles appear, since watching an advert can change whether there is
        // another.
        buttonSectionAdForGold?.GetUI().SetShown(AdManager.Instance.GetHasItem(AdManager.Zone.Hard));
        foreach (var section in sectionPanels)
            section.model?.Load(section.modelPath);
        ShowView(sections: true);
    }

    /// <summary>
    /// Keeps just one view active; OnAndroidBackButton relies on that to tell which one the player
    /// is in.
    /// </summary>
    void ShowView(bool sections)
    {
        uiElementSections?.SceneObject.Active = sections;
        uiElementPurchase?.SceneObject.Active = !sections;
    }

    /// <summary>The tile that opens one section.</summary>
    public sealed class XUISectionPanel
    {
        public StoreType storeType;
        public XUIButtonHelper? button;
        public StoreModel? model;
        public string modelPath = "";
    }

    public sealed class ChangeStoreTypeEventArgs(StoreType storeType) : EventArgs
    {
        public readonly StoreType storeType = storeType;
    }

    public sealed class Payload : DialogBasePayload
    {
        public StoreType storeType; // None to begin with the sections
        public Action? closeAction;
        public bool allowBackToMainStore = true;
    }
}
