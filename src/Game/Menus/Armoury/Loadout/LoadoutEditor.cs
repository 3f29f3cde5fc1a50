/// <summary>What the editors of gear and of perks share: a strip of cards, a panel for the one that is picked, and dragging.</summary>
public abstract class LoadoutEditor : XUIWidget
{
    public UITextBlock uiTextBlockTitle = null!;
    public XUIButtonHelper buttonSort = null!;
    public UIScrollViewer uiScrollViewerCards = null!;
    public UIStackPanel uiStackPanelCards = null!;
    public SelectedCardPanel selectedCard = null!;
    public XUIObjectDragAndDrop cardDragAndDrop = null!;

    AvailableCards? strip;

    protected XUILoadoutMode_Global Frame { get; private set; } = null!;

    // Made when it is first shown, for it reads the player's preferences.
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

    /// <summary>Shows what a purchase or a promotion has made of a card.</summary>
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
        buttonSort.SetManagedText($"TX_LOADOUT_Sort_{Strip.ActiveSortCriteria}");
    }

    protected void ShowWhatIsEquipped()
    {
        Strip.UpdateCardStates();
        selectedCard.Refresh();
    }

    protected void Celebrate() =>
        selectedCard.fullScreenCard.PlayEquippedSequence(selectedCard.Refresh, forMiniCard: false);

    protected override void OnFrame() => strip?.Update();
}
