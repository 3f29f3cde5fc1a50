/*
 * Passes each call of a screen on to its card groups, and scrolls the one viewer they share to a
 * wanted card. Bind has to come first, because the scrolling members use the viewer without a null
 * check; then the screen fills cardGroups and calls Populate. A focus request asks the groups for
 * the card's rectangle and hands it to FocusOnCardRectI. If the viewer has no size yet, the
 * request waits in pendingFocus and Update repeats it. Release drops it along with the cards.
 */
using static UIScrollViewer;
using static XUIGroupedCardList.UICardGroup;

/// <summary>
/// A scrolling list of cards in named groups. A screen derives its own, registers the groups, and calls
/// <see cref="Update"/> in every frame.
/// </summary>
public partial class XUIGroupedCardList
{
    /// <summary>
    /// Keyed by the name that Populate looks up in its dictionaries. The order of adding is the
    /// order of filling and searching, so the first group that has a card wins.
    /// </summary>
    protected readonly OrderedDictionary<string, UICardGroup> cardGroups = [];
    protected readonly GridImageQueue cardImageQueue = new();
    protected UIScrollViewer uiScrollViewer = null!;
    protected UIStackPanel uiStackPanel = null!;

    /// <summary>
    /// Holds one request at most: a later one replaces it, and a focus that succeeds clears it.
    /// </summary>
    Action? pendingFocus; // asked for before the viewer had a size

    public virtual void Bind(UIScrollViewer uiScrollViewer, UIStackPanel uiStackPanel) =>
        (this.uiScrollViewer, this.uiStackPanel) = (uiScrollViewer, uiStackPanel);

    /// <summary>
    /// Reaches the groups present at the time of the call; one added later doesn't get the handler.
    /// The same goes for the setters below.
    /// </summary>
    public void SetClickCardHandler(Action<UIActionPayload>? handler) =>
        ForAll(group => group.SetClickCardHandler(handler));

    public void SetLongClickCardHandler(Action<UIActionPayload>? handler, float time) =>
        ForAll(group => group.SetLongClickCardHandler(handler, time));

    public void SetPressureTouchCardHandler(Action<UIActionPayload>? handler) =>
        ForAll(group => group.SetPressureTouchCardHandler(handler));

    public void SetPostCreateCardDelegate(Action<UIActionPayload>? del) =>
        ForAll(group => group.SetPostCreateCardDelegate(del));

    public void SetPostSortDelegate(Action<SortCriteria, Item>? del) => ForAll(group => group.SetPostSortDelegate(del));

    public void SetSortAnimationHint(AnimationHint hint) => ForAll(group => group.SetSortAnimationHint(hint));

    public void EnableVerticalScroll() => uiScrollViewer.VerticalScrollBarVisibility = ScrollBarVisibilityType.Hidden;

    public void DisableVerticalScroll() =>
        uiScrollViewer.VerticalScrollBarVisibility = ScrollBarVisibilityType.Disabled;

    public void EnableHorizontalScroll() =>
        uiScrollViewer.HorizontalScrollBarVisibility = ScrollBarVisibilityType.Hidden;

    public void DisableHorizontalScroll() =>
        uiScrollViewer.HorizontalScrollBarVisibility = ScrollBarVisibilityType.Disabled;

    public int GetCardCount(bool countMetaCards, bool countFIDs, bool countSpecial) =>
        cardGroups.Values.Sum(group => group.GetCardCount(countMetaCards, countFIDs, countSpecial));

    /// <summary>Refills all groups, each from the lists under its name, in the order given.</summary>
    public void Populate(
        IReadOnlyDictionary<string, List<MetaCard>>? groupedCardLists,
        IReadOnlyDictionary<string, List<string>>? groupedFIDLists,
        IReadOnlyDictionary<string, List<SpecialType>>? groupedSpecialsLists,
        IEnumerable<MetaID>? hiddenCardsSet
    )
    {
        // Has to come before filling, and also drops a waiting focus request, so ask for focus
        // after Populate.
        Release();
        foreach (var (name, group) in cardGroups)
        {
            // Without a list under its name a group skips this step and its hidden set isn't
            // touched, whereas missing FIDs and specials are passed as empty lists.
            if (groupedCardLists?.GetValueOrDefault(name) is { } cards)
            {
                group.AddCards(cards);
                group.SetHiddenCards(hiddenCardsSet, updateUI: false, -1);
            }
            group.AddCardFIDs(groupedFIDLists?.GetValueOrDefault(name) ?? []);
            group.AddSpecials(groupedSpecialsLists?.GetValueOrDefault(name) ?? []);
            // Once for each group, after all three kinds are in; that is why the hidden cards were
            // set without a UI update.
            group.LayoutCards();
        }
        ResetScrollView();
    }

    public void RepopulateCard(MetaCard? card) => ForAll(group => group.RepopulateCard(card));

    /// <summary>Hides these cards instead of the previous ones; the others move to close the gaps.</summary>
    public void RefreshHiddenCards(IEnumerable<MetaID>? hiddenCardsSet, float sortTransitionDuration)
    {
        // Null leaves the hidden cards as they are; an empty collection is passed on and so
        // replaces them with none.
        if (hiddenCardsSet != null)
            ForAll(group => group.SetHiddenCards(hiddenCardsSet, updateUI: true, sortTransitionDuration));
    }

    public void UpdateCardStates(Action<UIActionPayload>? del) => ForAll(group => group.UpdateCardStates(del));

    public void Update()
    {
        cardImageQueue.Update();
        foreach (var (_, group) in cardGroups)
            group.Update();
        // Last, so that the retry looks up the card after the groups' own updates. If the card
        // can't be found any more, the request stays and is tried again in the next frame.
        pendingFocus?.Invoke();
    }

    /// <summary>Empties the groups.</summary>
    public void Release()
    {
        cardImageQueue.Clear();
        ForAll(static group => group.DestroyCards());
        // The request belongs to the old contents; if kept, Update would go on searching the new
        // ones for it.
        pendingFocus = null;
    }

    /// <summary>Also removes the groups.</summary>
    public void Shutdown()
    {
        // Must precede the Clear, since it reaches the cards through cardGroups.
        Release();
        cardGroups.Clear();
        if (uiStackPanel.Alive())
            uiStackPanel.DestroyChildElements();
    }

    public void ResetScrollView() => uiScrollViewer.SetTargetPosition(Vector3.Zero, immediate: false);

    /// <summary>
    /// An unknown card is ignored and not remembered. The stored request repeats the lookup instead
    /// of keeping the rectangle, because the card may have moved by then.
    /// </summary>
    public void FocusOnCardFID(string? friendlyID, bool immediate, bool forceCentre)
    {
        if (GetCardLocationFID(friendlyID, out var place) && !FocusOnCardRectI(place, immediate, forceCentre))
            pendingFocus = () => FocusOnCardFID(friendlyID, immediate, forceCentre);
    }

    public void FocusOnCard(MetaID? iid, bool immediate, bool forceCentre)
    {
        if (
            iid?.Valid == true
            && GetCardLocation(iid, out var place)
            && !FocusOnCardRectI(place, immediate, forceCentre)
        )
            pendingFocus = () => FocusOnCard(iid, immediate, forceCentre);
    }

    /// <returns>False while the viewer has no size.</returns>
    public bool FocusOnCardRectI(Rect cardRect, bool immediate, bool forceCentre)
    {
        // cardRect must be in the same UI space as this, since their edges are subtracted from
        // each other.
        var view = PlaceOf(uiScrollViewer);
        if (view.Width <= 0 || view.Height <= 0)
            return false;
        // Even a focus on another card, or one that needs no scrolling, ends the wait; otherwise
        // the older request could pull the list away later.
        pendingFocus = null;
        var across = uiStackPanel.Orientation == UIStackPanel.OrientationType.Horizontal;
        var (before, beyond) = across
            ? (cardRect.XMin - view.XMin, cardRect.XMax - view.XMax)
            : (cardRect.YMin - view.YMin, cardRect.YMax - view.YMax);
        // With a view from 0 to 400 and a card from 380 to 480, before is 380 and beyond is 80:
        // centring moves by 230, otherwise 80 is enough. A card from -50 to 50 moves by -50, and
        // one that lies wholly inside by 0.
        var way =
            forceCentre ? (before + beyond) / 2
            : before < 0 ? before
            : MathF.Max(beyond, 0);
        var scroll = uiScrollViewer.ScrollPosition; // y falls on the way down
        // The target is absolute: at a scroll of 100 across, a way of 80 gives 180; downwards,
        // -100 becomes -180. The other axis is set to 0.
        if (way != 0)
            uiScrollViewer.SetTargetPosition(
                across ? new Vector3(scroll.X + way, 0, 0) : new Vector3(0, scroll.Y - way, 0),
                immediate
            );
        return true;
    }

    public bool GetCardLocation(MetaID? iid, out Rect rect)
    {
        rect = default;
        foreach (var (_, group) in cardGroups)
        {
            if (group.GetCardLocation(iid, out rect))
                return true;
        }
        return false;
    }

    public bool GetCardLocationFID(string? friendlyID, out Rect rect)
    {
        rect = default;
        foreach (var (_, group) in cardGroups)
        {
            if (group.GetCardLocationFID(friendlyID, out rect))
                return true;
        }
        return false;
    }

    public bool GetIsVisibleOnScreen(XUIMiniCard? miniCard, bool allowPartial)
    {
        if (!miniCard.Alive() || !miniCard.GetUIElement().IsShown())
            return false;
        var (card, view) = (PlaceOf(miniCard.GetUIElement()), PlaceOf(uiScrollViewer));
        return allowPartial
            ? Overlap(card, view)
            : card.XMin >= view.XMin && card.YMin >= view.YMin && card.XMax <= view.XMax && card.YMax <= view.YMax;
    }

    /// <summary>The cards of the groups that hold this card, in their current order.</summary>
    public List<MetaID> FetchSortedCardList(MetaCard? containingCard) =>
        [
            .. cardGroups
                .Values.Select(static group => group.GetCards())
                .Where(items => items.Exists(item => item.metaCard == containingCard))
                .SelectMany(static items => items.Select(static item => item.metaCard?.IID))
                .OfType<MetaID>(),
        ];

    /// <summary>
    /// Without the null check, a null ID would match entries that have no meta card.
    /// </summary>
    public UIElement? FindCardElement(MetaID? iid) => FindElement(item => iid != null && item.metaCard?.IID == iid);

    /// <summary>
    /// Compares beginnings, so "ab" also finds "ab_2"; the first match in group order is returned.
    /// </summary>
    public UIElement? FindCardElementByBaseID(string fid) =>
        FindElement(item => (item.metaCard?.FID ?? item.friendlyID).StartsWith(fid, StringComparison.Ordinal));

    static Rect PlaceOf(UIElement element) => UIUtility.CalculateRenderRect2(element, uiSpace: true);

    /// <summary>
    /// Strict comparisons, so rectangles that merely touch, such as 0 to 100 and 100 to 200, don't
    /// overlap.
    /// </summary>
    static bool Overlap(Rect one, Rect other) =>
        one.XMin < other.XMax && other.XMin < one.XMax && one.YMin < other.YMax && other.YMin < one.YMax;

    /// <summary>
    /// Passes over entries without a mini card, so a listed card can still give null.
    /// </summary>
    UIElement? FindElement(Func<Item, bool> wanted) =>
        cardGroups
            .Values.SelectMany(static group => group.GetCards().Concat(group.GetCardFIDs()))
            .FirstOrDefault(item => item.miniCard != null && wanted(item))
            ?.miniCard?.GetUIElement();

    /// <summary>
    /// The action must not add or remove groups, as that would break the enumeration.
    /// </summary>
    void ForAll(Action<UICardGroup> action)
    {
        foreach (var (_, group) in cardGroups)
            action(group);
    }

    /// <summary>What a group reports to its screen: an entry, and where it is.</summary>
    public sealed record UIActionPayload(Item card, string groupName);
}
