using Ulvar;

/// <summary>
/// Presents one offer in a layout from the server. Finds its elements by the names that the layout binds them to, and
/// does without missing ones.
/// </summary>
public partial class OfferController : ScriptComponent
{
    const int Lines = 5;
    const int NotchWidth = 68;

    public ControllerType type;
    public float miniCardHeight = 86;
    public float timerCycle = 3; // seconds for each of the rewards that are shown in turn

    protected readonly UITextBlock?[] textBlocks = new UITextBlock?[Lines + 1]; // by their numbers, from 1
    protected ItemData? data;
    protected UITextBlock? textBlockTitle;
    protected UIViewport? viewport;
    protected UIElement? gunPanel;
    protected SceneObject? positionerWeapon,
        positionerChest,
        positionerCard,
        positionerCard2;

    bool forcedPopup; // the player didn't ask for it
    XUIButtonHelper? buttonOffer;
    XUIButtonHelper? buttonCancel;
    XUIPurchaseButton? buttonPurchase;
    UIElement? timePanel;

    public enum ControllerType
    {
        Fullscreen,
        Panel, // in the store
        Button, // in the banner
        Offer, // on the story board
    }

    // A host's buttons have the host's handlers, which it needs again after the offer.
    XUIButtonHelper? OwnCancel => buttonCancel?.Transform.IsBelow(Transform) == true ? buttonCancel : null;

    XUIPurchaseButton? OwnPurchase => buttonPurchase?.Transform.IsBelow(Transform) == true ? buttonPurchase : null;

    public UIRoot? GetUIRoot() => Get<UIRoot>();

    /// <summary>For a host that has buttons and a countdown of its own; it handles their clicks too.</summary>
    public void InstallButtonProxies(XUIPurchaseButton? purchase, XUIButtonHelper? cancel, UIElement? countdown) =>
        (buttonPurchase, buttonCancel, timePanel) = (purchase, cancel, countdown);

    public virtual void Populate(ItemData data, Action? onPurchase, bool forcedPopup)
    {
        (this.data, this.forcedPopup) = (data, forcedPopup);
        Bind();
        ShowLine(textBlockTitle, "TX_OFFER_Title_", data.TitleText());
        gunPanel.SetShown(false);
        ShowChestPlace(data);
        ShowPrice(data);
        BeginCountdown(data);
        Find<UITextBlock>(buttonCancel, "TextBlock")?.Text =
            data.declineText ?? TextManager.Msg("TX_OFFER_Panel_NoThanks");
        ApplyColourScheme();
        if (type == ControllerType.Panel)
            PopulatePanel(data);
        else if (type == ControllerType.Button)
            PopulateButton(data);
        else
            PopulateFullscreen(data);
    }

    public virtual void AddButtonHandlers()
    {
        Install(buttonOffer, OnClickOffer);
        Install(OwnCancel, OnClickCancel);
        OwnPurchase?.SetClickHandler(OnClickPurchase);
        OwnPurchase?.InstallEventHandlers();
        dragControl?.Root?.InstallTouchEventsForElement(dragControl, OnClick, OnRelease, OnRelease, OnDrag);
    }

    public virtual void RemoveButtonHandlers()
    {
        buttonOffer?.RemoveEventHandlers();
        OwnCancel?.RemoveEventHandlers();
        OwnPurchase?.RemoveEventHandlers();
        dragControl?.Root?.RemoveTouchEventsForElement(dragControl, OnClick, OnRelease, OnRelease, OnDrag);
    }

    /// <summary>Hides a line if the offer names no text for it.</summary>
    protected static void ShowLine(UITextBlock? line, string keyPrefix, string? keySuffix)
    {
        line.SetShown(keySuffix != null);
        if (keySuffix != null)
            line?.Text = TextManager.Msg(keyPrefix + keySuffix);
    }

    protected static T? Find<T>(Component? within, string name)
        where T : Component => Helper.FindInChildren<T>(within?.SceneObject, name);

    /// <summary>Adds an empty large card at a place in the layout; null if there is no such place.</summary>
    protected static XUIFullScreenCard? NewCard(SceneObject? place) =>
        Put(MenuController.uiPrefabs?.prefabFullScreenCard, place)?.Get<XUIFullScreenCard>();

    protected static SceneObject? Put(SceneObject? template, SceneObject? place)
    {
        if (place == null || template?.Copy(place.Transform) is not { } copy)
            return null;
        Helper.SetLayer(copy, place.Layer, recursive: true);
        return copy;
    }

    protected T? Bound<T>(string id)
        where T : Component => GetUIRoot()?.GetFirstBinding<T>(id);

    protected virtual void PopulatePanel(ItemData data)
    {
        for (var line = 1; line <= Lines; line++)
            ShowLine(textBlocks[line], "TX_OFFER_Panel_", data.PanelText(line));
        textBlocks[3]?.Parent?.Parent.SetShown(data.PanelText(3) != null); // this line is a tag on its own plate
        StandApart();
        DisplayReward();
    }

    protected virtual void PopulateButton(ItemData data)
    {
        // Sets the sprite's name on the image, since a sprite asset is shared with whoever else shows it.
        if (Bound<UIImage>("CHEST") is { } chest)
        {
            if (chest is { Type: UIImage.ImageType.Sprite, Sprite: { } sprite })
                (chest.Type, chest.Atlas) = (UIImage.ImageType.Atlas, sprite.atlas);
            chest.AtlasSprite = data.ChestType() ?? "";
        }
        ShowLine(textBlocks[1], "TX_OFFER_Button_", data.ButtonText());
    }

    /// <summary>Shows the current reward.</summary>
    protected virtual void DisplayReward() { }

    protected override void OnFrame()
    {
        if (data != null)
        {
            FollowCards(data);
            CycleRewards();
            CountDown(data);
            LeaveIfWithdrawn(data);
        }
        TurnWeapon();
    }

    // Not when switched off: hosts switch off a layout that is already filled, and show it again.
    protected override void OnDestroyed()
    {
        RemoveButtonHandlers();
        DestroyChestModel();
        ReleaseWeapons();
    }

    static void Install(XUIButtonHelper? button, Action<UIControl> onClick)
    {
        button?.SetEventHandler(onClick);
        button?.InstallEventHandlers();
    }

    void Bind()
    {
        // Below a host that is switched off, bindings haven't announced themselves yet.
        SceneObject.GetAllBelow<UIBinding>(includeInactive: true).ForEach(static names => names.RegisterBinding());
        if (type == ControllerType.Offer && DeviceSettings.GetHardware().iosDevice == Hardware.iDevice.iPhoneX)
            SceneObject.GetBelow<UIGrid>()?.Margin = new RectOffset(0, NotchWidth, 0, 0);
        textBlockTitle = Bound<UITextBlock>("TITLE");
        for (var line = 1; line <= Lines; line++)
            textBlocks[line] = Bound<UITextBlock>($"TEXT{line}");
        buttonOffer = Bound<XUIButtonHelper>("OFFER");
        viewport = Bound<UIViewport>("VIEWPORT");
        gunPanel = Bound<UIElement>("GUNPANEL");
        dragControl = Bound<UIControl>("DRAGCONTROL");
        buttonCancel ??= Bound<XUIButtonHelper>("CANCEL");
        buttonPurchase ??= Bound<XUIPurchaseButton>("PURCHASE");
        timePanel ??= Bound<UIElement>("TIMEPANEL");
        (positionerWeapon, positionerChest) = (Positioner("Weapon"), Positioner("Chest"));
        (positionerCard, positionerCard2) = (Positioner("Card"), Positioner("Card2"));
    }

    SceneObject? Positioner(string name) => Helper.FindInChildren(viewport?.Parent?.SceneObject, $"Positioner:{name}");

    void ApplyColourScheme()
    {
        if (GetUIRoot() is { } root)
            OfferColourScheme.Named(data?.ColourScheme(type))?.Paint(root);
    }

    void ShowPrice(ItemData data)
    {
        var heading = TextManager.Msg("TX_OFFER_Panel_PurchaseText");
        if (buttonPurchase?.PopulateForCommodity(data.cost, heading, data.OriginalPrice()) == true)
            buttonPurchase.EnableButton(true, autoColourText: true);
        else
            ShowUnavailable();
    }

    void ShowUnavailable()
    {
        buttonPurchase?.PopulateForText(TextManager.Msg("TX_OFFER_Panel_Unavailable"));
        buttonPurchase?.EnableButton(false, autoColourText: true);
    }
}
