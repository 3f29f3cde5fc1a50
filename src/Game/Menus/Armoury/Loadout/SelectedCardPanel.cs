/*
 * Shows one card and lets the player carry, enlarge or promote it. SetOwner must run first, since
 * it installs the handlers and reads the resting size of the large card. Populate then sets Card,
 * and Refresh redraws the texts, level and buttons from it. A press on the large card is kept in a
 * field that the button's events and OnFrame share, and ends as a drag, handed to the editor, or
 * as a click, which opens a dialog. A promotion goes to the server and returns through the
 * editor's OnCardChanged, which populates the panel again.
 */
using Ulvar;
using static MenuMode_Helpers;

/// <summary>The perk or piece of gear that the player has picked: what it does, how far it has come, and its next rank.</summary>
public abstract class SelectedCardPanel : XUIWidget
{
    /// <summary>
    /// Leaves a sliver of the bar filled at level 0.
    /// </summary>
    const float LeastLevelShare = 0.01f;
    const float DragShare = 0.01f; // of the picture

    public XUIFullScreenCard fullScreenCard = null!;
    public UIButton uiButtonSelectedCard = null!;
    public UITextBlock uiTextBlockRarityName = null!;
    public UITextBlock uiTextBlockName = null!;
    public UITextBlock uiTextBlockDescription = null!;

    public UIElement uiElementLevel = null!;
    public UITextBlock uiTextBlockLevel = null!;
    public UIGrid uiGridLevelLayout = null!;
    public UIBorder uiBorderLevel = null!;
    public UIImage uiImageLevelFull = null!;

    public XUIPanelGearPerkStatSlider statSlider = null!;
    public XUIButtonHelper buttonGacha = null!;
    public XUIPurchaseButton buttonUpgrade = null!;

    LoadoutEditor editor = null!;
    float cardSize; // of the large card at rest, as a share of its full size
    (double Time, Vector3 Position)? press; // on the large card, until it is a click or a drag

    public MetaCard? Card { get; private set; }

    /// <summary>Where the large card rests: its middle, as shares of the picture from the lower left corner, and its scale.</summary>
    public Vector3 CardPlace
    {
        get
        {
            // The rectangle is measured from the top and CardPlace from the bottom, hence 1 - Y: a
            // middle a quarter of the way down gives 0.75.
            var (x, y, width, height) = UIUtility.CalculateRenderRect2(uiButtonSelectedCard, uiSpace: true);
            var middle = new Vector2(x + width / 2, y + height / 2) / GetUI()!.Root!.RenderSize.ToVector();
            return new Vector3(middle.X, 1 - middle.Y, XUILoadoutMode_Global.CardScaleFor(cardSize));
        }
    }

    UIElement CardHolder => fullScreenCard.GetUI()!.Parent!;

    /// <summary>
    /// Looks the card up by its own ID, not its family, so a card made up to stand for a family
    /// that the player lacks doesn't count.
    /// </summary>
    protected bool IsOwned => ProfileManager.Instance.FindCard(Card?.IID) != null;

    /// <summary>Whether the card can't get any better.</summary>
    protected bool IsFullyUpgraded { get; private set; }

    public virtual void SetOwner(LoadoutEditor owner)
    {
        editor = owner;
        fullScreenCard.SwayForLoadout();
        // Read once, while the holder is still at rest. PutCardToRest restores this scale after
        // the card has been carried or has flown.
        cardSize = CardHolder.Scale.X;
        // Card is read at the click, so one handler serves whichever card is shown by then.
        buttonGacha.OnClick(() => CardPacks.Offer(CardFamily.BaseOf(Card)!.gachaID));
        buttonUpgrade.SetClickHandler(Promote);
        buttonUpgrade.InstallEventHandlers();
        uiButtonSelectedCard.onClickEvent += _ => press = (Time.Now, InputManager.TouchPosition(0));
        uiButtonSelectedCard.onLeaveEvent += _ => press = null;
        uiButtonSelectedCard.onReleaseEvent += _ => OnReleaseCard();
    }

    /// <param name="card">Null hides the panel.</param>
    public void Populate(MetaCard? card)
    {
        // Compared before Card is overwritten. The large picture is populated only if the FID
        // differs; after the panel was hidden Card is null, so the next card counts as different.
        var isOther = card?.FID != Card?.FID;
        (Card, press) = (card, null);
        SetActive(card != null);
        PutCardToRest();
        if (card == null)
            fullScreenCard.CleanUp();
        else if (isOther)
            fullScreenCard.Populate(card, XUIFullScreenCard.Usage.Loadout);
        Refresh();
    }

    /// <summary>
    /// Redraws the panel for the same card, for instance after it was put on. ShowLevel must come
    /// before the line for buttonGacha, which reads the IsFullyUpgraded that it sets.
    /// </summary>
    public void Refresh()
    {
        if (Card is not { } card || CardFamily.DefinitionOf(card) is not { } definition)
            return;
        fullScreenCard.ShowEquipped(editor.IsEquipped(card));
        uiTextBlockRarityName.ShowRarity(card.Rarity());
        ShowLevel(card, definition);
        ShowNextRank(card);
        buttonGacha.GetUI().SetPresent(!IsFullyUpgraded && CardPacks.AreOnOffer(definition.Family().gachaID));
        ShowDetails(card);
    }

    /// <summary>Ends whatever the large card is doing.</summary>
    public void PutCardToRest()
    {
        // Tweens go first, or they would move the card again after its place and scale are
        // restored below.
        Tween.CancelAll(fullScreenCard.SceneObject);
        fullScreenCard.ResetEquippedSequence();
        fullScreenCard.GetUI().SetShown(true);
        (CardHolder.Offset, CardHolder.Scale, CardHolder.ZIndex) = (Vector2.Zero, new Vector2(cardSize), 0);
    }

    /// <summary>The name, the description, and whatever else this kind of card has.</summary>
    protected abstract void ShowDetails(MetaCard card);

    protected abstract void LogPromotion(MetaCard card, string context);

    /// <summary>
    /// Turns a press into a drag once the finger has moved more than a hundredth of the screen's
    /// width, 19.2 pixels of 1920, or has rested longer than the delay for long clicks.
    /// </summary>
    protected override void OnFrame()
    {
        if (press is not var (since, from))
            return;
        var moved = Vector3.Distance(InputManager.TouchPosition(0), from) > DragShare * Screen.Width;
        if (!moved && Time.Now - since <= XUIObjectDragAndDrop.initiateDragClickDelay)
            return;
        // Cleared before the drag starts, so that the next frame doesn't start another and letting
        // go doesn't open the dialog.
        press = null;
        editor.StartDrag(Card!, fromStrip: false);
    }

    void OnReleaseCard()
    {
        // A press that is still here neither became a drag nor left the button, so it was a click.
        if (press != null)
            ModalDialog_FullScreenCard.Show(Card, ModalDialog_FullScreenCard.DisplayFlags.ShowRank, null);
        press = null;
    }

    void ShowLevel(MetaCard card, EquippableBaseCardDefinition definition)
    {
        var (level, maxLevel) = (
            PerkManager.Instance.GetLevel(card),
            EquippableBaseCardDefinition.GetMaxLevel(definition)
        );
        // A card that isn't owned is never at the top, whatever its level, so it neither awaits
        // promotion nor counts as fully upgraded.
        var atTop = IsOwned && level >= maxLevel;
        IsFullyUpgraded = atTop && definition.rank >= EquippableBaseCardDefinition.GetMaxRank(definition);
        var awaitsPromotion = atTop && !IsFullyUpgraded;
        uiElementLevel.SetPresent(IsOwned);
        // Level 3 of 10 fills 0.3 of the bar and level 0 fills 0.01. Math.Max avoids a division by
        // zero when the highest level is 0.
        uiGridLevelLayout.SetShare(atTop ? 1 : Math.Clamp((float)level / Math.Max(1, maxLevel), LeastLevelShare, 1));
        uiBorderLevel.AtlasSprite = awaitsPromotion ? "MET_Grad_XPMax" : "MET_Grad_XP";
        uiImageLevelFull.SetPresent(awaitsPromotion);
        uiTextBlockLevel.Text = IsFullyUpgraded
            ? TextManager.Msg("TX_MINICARD_MaxLevel")
            : $"{FormatNumber(level)}/{FormatNumber(maxLevel)}";
    }

    void ShowNextRank(MetaCard card)
    {
        var lastLevel = CardFamily.LastLevelOf(card)!;
        var hasNext = IsOwned && EquippableBaseCardDefinition.CanBeUpgraded(lastLevel);
        // A next rank may exist before the card can be promoted to it: the slider and the button
        // then show, but the button isn't enabled.
        var withinReach = hasNext && CardFamily.CanBePromoted(card);
        statSlider.GetUI().SetPresent(hasNext);
        buttonUpgrade.GetUI().SetPresent(hasNext);
        if (!hasNext)
            return;
        statSlider.Populate(card, withinReach);
        if (buttonUpgrade.PopulateForSale(lastLevel.levelUpCost[0], TextManager.Msg("TX_GENERIC_UPGRADE")))
            buttonUpgrade.EnableButton(withinReach, autoColourText: false);
    }

    void Promote(UIControl control)
    {
        // Taken before the request, since the player may have picked another card by the time the
        // reply comes.
        var (id, changes) = (Card!.IID!, PerkManager.Instance.GatherUpgradeStats(Card));
        var experience = new ExperienceGain();
        Spending.Send(
            "RequestLevelUp",
            reply => ProfileManager.Instance.RequestLevelUp(id, 1, immediate: false, reply),
            OnPromoted,
            experience.Cancel
        );

        void OnPromoted()
        {
            // Fetched anew by its ID, so that the dialog and the editor get the card as the
            // profile holds it after the promotion.
            var promoted = ProfileManager.Instance.FindCard(id)!;
            LogPromotion(promoted, AnalyticsDataManager.BuildContextInformation(control.Transform));
            ModalDialog_CardLevelUp.Show(
                promoted,
                changes,
                () =>
                {
                    // Waits for the dialog's callback, so the strip and this panel keep showing
                    // the old rank until then.
                    editor.OnCardChanged(promoted);
                    experience.Collect(uiButtonSelectedCard.SceneObject);
                }
            );
        }
    }
}
