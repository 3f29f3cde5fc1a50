/*
 * Steps through a list of new cards, showing one item at a time. Show filters the list and opens
 * the dialog only if something is left; ShowNextCard then moves the index on, clears the previous
 * item and fills the parts for a card or a weapon, and past the end it hides the dialog. Clicks,
 * the back key and the button of an equipped weapon all lead to ShowNextCard. A weapon's model
 * arrives through a callback, which puts it on the stage and creates the orbit that the update
 * delegate drives.
 */
using Ulvar;

/// <summary>Presents what the player owns for the first time, one after another: cards large, weapons to be turned.</summary>
public sealed class ModalDialog_NewItem : CoveringDialog<ModalDialog_NewItem.Payload>
{
    public UITextBlock? uiTextBlockTitle;
    public UITextBlock? uiTextBlockInfoHeader;
    public UITextBlock? uiTextBlockInfoFooter;
    public UIBorder? uiBorderRarity;
    public UITextBlock? uiTextBlockRarity;
    public UIBorder? uiBorderWeaponRarity; // says which regions it is for
    public UITextBlock? uiTextBlockWeaponRarity;
    public XUIButtonHelper? buttonAction;
    public XUIFullScreenCard? cardUI;
    public TimelineController? mainTimelineController;
    public ModelStage? stage;
    public Transform? transform3DModelPositioner;
    public Camera? uiViewportCamera;

    /// <summary>
    /// Released before each next item and when the dialog has closed, so that one weapon after
    /// another can use it.
    /// </summary>
    readonly ShownWeapon weapon = new();
    /// <summary>
    /// Null while a card is shown, and for a weapon until its model has arrived.
    /// </summary>
    WeaponOrbit? orbit;
    /// <summary>
    /// Starts before the list, so that the first step lands on item 0.
    /// </summary>
    int visibleCardIndex = -1;

    /// <summary>
    /// Null when the index is outside the list, which ShowNextCard takes as the end.
    /// </summary>
    MetaCard? Card => payloadData.cardList.ElementAtOrDefault(visibleCardIndex);

    /// <summary>
    /// A null card becomes an empty list, so both actions still run.
    /// </summary>
    public static void Show(MetaCard? card, bool showEquipButton, Action? onVisible, Action? onComplete) =>
        Show(card == null ? [] : [card], showEquipButton, onVisible, onComplete);

    /// <summary>If there is nothing to show, both actions run at once.</summary>
    /// <param name="onComplete">Runs when the dialog begins to close.</param>
    public static void Show(List<MetaCard>? cardList, bool showEquipButton, Action? onVisible, Action? onComplete)
    {
        // Keeps equippable cards and weapons, the kinds that the dialog can present. Null cards
        // have no definition and drop out too.
        var cards = cardList?.FindAll(static card =>
            card.Definition() is EquippableBaseCardDefinition or WeaponCardDefinition
        );
        if (cards is not [_, ..])
        {
            // The same order as with a dialog, so a caller that waits for either action isn't left
            // hanging.
            onVisible?.Invoke();
            onComplete?.Invoke();
            return;
        }
        Show(
            new Payload
            {
                cardList = cards,
                showEquipButton = showEquipButton,
                onVisible = onVisible,
                onComplete = onComplete,
            },
            MenuController.uiPrefabs?.prefabDialogNewItem,
            FaderType.None
        );
    }

    protected override void Bind()
    {
        base.Bind();
        buttonAction?.SetEventHandler(_ => Equip());
    }

    protected override void Populate()
    {
        SetOnHideDelegate(payloadData.onComplete);
        // Reads the field anew at each update, so it follows the orbit of the current weapon and
        // does nothing for cards.
        SetOnUpdateDelegate(() => orbit?.Update());
        ShowNextCard();
        payloadData.onVisible?.Invoke();
    }

    protected override void OnClickPicture()
    {
        // Turning a weapon also ends with a release on the picture, which mustn't skip to the next
        // item. With no orbit the comparison holds, so a click on a card moves on.
        if (orbit?.WasDragged != true)
            ShowNextCard();
    }

    /// <summary>
    /// The back key comes here directly: it moves on by one item, whether or not the weapon was
    /// dragged, and closes only after the last.
    /// </summary>
    protected override void OnClickDismiss() => ShowNextCard();

    protected override void OnHideComplete()
    {
        cardUI?.CleanUp();
        weapon.Release();
        base.OnHideComplete();
    }

    void ShowNextCard()
    {
        visibleCardIndex++;
        if (Card is not { } card)
        {
            // With two items, the third call makes the index 2 and ends here. The last item isn't
            // cleared yet; OnHideComplete does that.
            HideI();
            return;
        }
        weapon.Release();
        // Dropped along with the model, so that the update doesn't go on turning one that was
        // released.
        orbit = null;
        var definition = card.Definition();
        var isWeapon = definition is WeaponCardDefinition;
        cardUI?.SetActive(!isWeapon);
        stage?.SceneObject.Active = isWeapon;
        uiBorderRarity.SetPresent(!isWeapon);
        uiBorderWeaponRarity.SetPresent(isWeapon);
        buttonAction?.GetUI().SetPresent(isWeapon && payloadData.showEquipButton);
        if (definition is WeaponCardDefinition gun)
            PopulateForWeaponCard(gun);
        else if (definition is GearCardDefinition gear)
            PopulateForCard(card, "TX_FULLSCREENCARD_Type_Gear", GearCardDefinition.GetName(gear.Family()));
        else if (definition is PerkCardDefinition perk)
            PopulateForCard(card, "TX_FULLSCREENCARD_Type_Perk", PerkCardDefinition.GetName(perk.Family()));
        // Rewinds the timeline, so that each item is presented from its beginning.
        mainTimelineController?.Time = 0;
        XUIAudioHelper.Play(XUIAudioHelper.SFX.CardReward_YouGot);
    }

    void PopulateForCard(MetaCard card, string kindKey, string name)
    {
        cardUI?.Populate(card, XUIFullScreenCard.Usage.Reward);
        ShowTexts("TX_DIALOG_NewItem_Title_Card", TextManager.Msg(kindKey), name);
        uiBorderRarity.SetColour(MenuMode_Helpers.GetRarityColour(card.Rarity()));
        uiTextBlockRarity?.FontColour = card.Rarity() is CardRarity.Rare or CardRarity.Legendary
            ? UIPalette.cBk
            : UIPalette.cW;
        uiTextBlockRarity?.Text = card.Rarity().Name();
    }

    void PopulateForWeaponCard(WeaponCardDefinition definition)
    {
        var (id, premium) = (definition.friendlyID, definition.GetIsPremiumWeapon());
        ShowTexts(
            "TX_DIALOG_NewItem_Title_Weapon",
            WeaponManager.Instance.GetResolvedWeaponNameText(id),
            TextManager.Msg((premium ? "TX_WeaponTypePremium_" : "TX_WeaponType_") + definition.weaponType)
        );
        uiBorderWeaponRarity?.AtlasSprite = premium ? "Block_Yellow" : "Block_Grey";
        uiTextBlockWeaponRarity?.FontColour = premium ? UIPalette.cBk : UIPalette.cW;
        uiTextBlockWeaponRarity?.Text = WeaponManager.Instance.GetResolvedWeaponRegionText(id);
        // Equip may have left the button disabled, with another text and a handler that moves on.
        // All three are reset for each weapon.
        buttonAction?.SetManagedText("TX_WeaponPurchase_Equip");
        buttonAction?.SetDisabledEventHandler(null);
        buttonAction?.EnableButton();
        // The card's view is hidden for a weapon, so what it held is let go; a later card fills it
        // again.
        cardUI?.CleanUp();
        weapon.Load(id, ShowWeapon);
    }

    void ShowTexts(string titleKey, string header, string footer)
    {
        uiTextBlockTitle?.Text = TextManager.Msg(titleKey);
        uiTextBlockInfoHeader?.Text = header;
        uiTextBlockInfoFooter?.Text = footer;
    }

    void ShowWeapon(SceneObject model)
    {
        stage?.Put(model, transform3DModelPositioner?.SceneObject);
        // Without a camera the model is still put on the stage, but it can't be turned.
        if (uiViewportCamera != null)
            orbit = new WeaponOrbit(uiViewportCamera, uiButtonDismiss, ShownWeapon.Present(model, roll: 0));
    }

    /// <summary>
    /// Disables the button before it sends the request, so that a second click can't send another.
    /// The reply sets the new text and handler.
    /// </summary>
    void Equip()
    {
        if (Card?.FID is not { } id)
            return;
        buttonAction?.DisableButton();
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        MenuMode_Armory.EquipNewWeapon(
            id,
            () =>
            {
                // The dialog may have closed before the reply. Only the button depends on it; the
                // wait dialog must go in either case.
                if (buttonAction.Alive())
                {
                    buttonAction.SetManagedText("TX_WeaponPurchase_Equipped");
                    buttonAction.SetDisabledEventHandler(_ => ShowNextCard()); // as a click anywhere else
                }
                UIHelper.DismissServerWaitDialog();
            }
        );
    }

    public sealed class Payload : DialogBasePayload
    {
        public List<MetaCard> cardList = [];
        public bool showEquipButton;
        public Action? onVisible;
        public Action? onComplete;
    }
}
