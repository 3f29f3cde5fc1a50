using Ulvar;

/// <summary>What the editors of gear and of perks share: a strip of cards, a panel for the one that is picked, and dragging.</summary>
public abstract class LoadoutEditor : XUIWidget
{
    public UITextBlock uiTextBlockTitle = null!;
    public XUIButtonHelper buttonSort = null!;
    public UIScrollViewer uiScrollViewerCards = null!;
    public UIStackPanel uiStackPanelCards = null!;
    public SelectedCardPanel selectedCard = null!;
    public XUIObjectDragAndDrop cardDragAndDrop = null!;

    const float ReturnSeconds = 0.25f;
    const float InHand = 0; // scales of the large card: as small as the one that is carried,
    const float FarAway = -4; // and hardly to be seen

    AvailableCards? strip;

    protected XUILoadoutMode_Global Frame { get; private set; } = null!;

    // Made when first shown, since it reads the player's preferences.
    protected AvailableCards Strip => strip ??= MakeStrip();

    public virtual void SetOwner(XUILoadoutMode_Global frame)
    {
        Frame = frame;
        selectedCard.SetOwner(this);
        buttonSort.OnClick(() =>
        {
            Strip.OnClickSort();
            ShowHeader();
        });
    }

    public bool GetIsVisible() => SceneObject.Active;

    public abstract bool IsEquipped(MetaCard card);

    /// <summary>Lets the player carry a card into the loadout, if it can go there.</summary>
    public abstract void StartDrag(MetaCard card, bool fromStrip);

    public void View(MetaCard? card) => selectedCard.Populate(card);

    /// <summary>Shows how a purchase or a promotion has changed a card.</summary>
    public virtual void OnCardChanged(MetaCard card)
    {
        Strip.RepopulateCard(card);
        ShowHeader();
        View(card);
    }

    public virtual void Hide()
    {
        cardDragAndDrop.CleanUp();
        strip?.Release();
        View(null);
        SetActive(false);
    }

    protected abstract AvailableCards MakeStrip();

    protected void ShowHeader()
    {
        var (owned, missing) = (Strip.GetOwnedCount(), Strip.GetMissingCount());
        uiTextBlockTitle.Text = UIPalette
            .Expand(MenuMode_Helpers.WithValue("TX_MISSION_Perks_Owned", owned))
            .Replace("<TOTAL>", MenuMode_Helpers.FormatNumber(owned + missing));
        // Not as a managed text: it still does the same, and he may click on to the order that he wants.
        buttonSort.SetText(TextManager.Msg($"TX_LOADOUT_Sort_{Strip.ActiveSortCriteria}"));
    }

    protected void ShowWhatIsEquipped()
    {
        Strip.UpdateCardStates();
        selectedCard.Refresh();
    }

    /// <summary>The large card leaves its place to be carried, and flies back from where it is let go.</summary>
    protected void Carry(MetaCard card, IEnumerable<UIElement> targets, Action<int> onHover, Action<int> onRelease)
    {
        selectedCard.PutCardToRest();
        cardDragAndDrop.StartDrag(card, targets, onHover, Release);
        Frame.ShowFullScreenCard(!cardDragAndDrop.GetIsActive());

        void Release(int target)
        {
            var hand = InputManager.TouchPosition(0).AsVector2() / new Vector2(Screen.Width, Screen.Height);
            ReturnCard(new Vector3(hand, InHand));
            onRelease(target);
        }
    }

    /// <summary>The large card goes into the loadout, and comes again for whatever the player does with it next.</summary>
    protected void Celebrate()
    {
        var card = selectedCard.fullScreenCard;
        Tween.CancelAll(card.SceneObject);
        card.PlayEquippedSequence(
            () =>
            {
                selectedCard.Refresh();
                ReturnCard(selectedCard.CardPlace with { Z = FarAway });
            },
            forMiniCard: true
        );
    }

    void ReturnCard(Vector3 from)
    {
        Frame.ShowFullScreenCard(true);
        Frame.PositionFullScreenCard(from.X, from.Y, from.Z);
        Frame.PositionFullScreenCard(from, selectedCard.CardPlace, ReturnSeconds);
    }

    protected override void OnFrame() => strip?.Update();
}
