using static XUIGroupedCardList.UICardGroup;
using DisplayFlags = ModalDialog_FullScreenCard.DisplayFlags;

/// <summary>The strip of an editor: the cards that the player has, and behind them one for each family that he lacks.</summary>
public abstract class AvailableCards : XUIGroupedCardList
{
    protected const string Owned = "Owned";
    protected const string Locked = "Locked";

    public const int CardWidth = 108;

    readonly LoadoutEditor editor;
    readonly string preferenceKey;

    /// <param name="kind">"Gear" or "Perk", as used in the keys of texts and preferences.</param>
    /// <param name="sortFields">The orders that the sort button steps through.</param>
    /// <param name="groups">In the order in which they are shown.</param>
    protected AvailableCards(LoadoutEditor editor, string kind, string sortFields, params string[] groups)
    {
        this.editor = editor;
        preferenceKey = $"UI_{kind}_CardGroupSortCriteria";
        (uiScrollViewer, uiStackPanel) = (editor.uiScrollViewerCards, editor.uiStackPanelCards);
        SortCriteria[] orders = ExtractSortCriteria(sortFields) is [_, ..] listed ? [.. listed] : [SortCriteria.Level];
        var stored = PlayerPrefsHelper.ReadString(preferenceKey, "");
        var order = Enum.GetValues<SortCriteria>()
            .FirstOrDefault(one => one != SortCriteria.None && $"{one}" == stored, orders[0]);
        foreach (var name in groups)
            cardGroups[name] = new CardGroup(
                this,
                name,
                TextManager.Msg($"TX_LOADOUT_{kind}_GroupName_{name}"),
                order,
                orders
            );
        SetPostCreateCardDelegate(UpdatePostCreate);
        SetClickCardHandler(OnClickCard);
        SetLongClickCardHandler(OnLongClickCard, XUIObjectDragAndDrop.initiateDragClickDelay);
    }

    public SortCriteria ActiveSortCriteria => cardGroups[Owned].GetActiveSortCriteria();

    public int GetOwnedCount() => GetCardCount(countMetaCards: true, countFIDs: false, countSpecial: false);

    public int GetMissingCount() => GetCardCount(countMetaCards: false, countFIDs: true, countSpecial: false);

    public void OnClickSort()
    {
        foreach (var group in cardGroups.Values)
            group.SelectNextSortCriteria();
        PlayerPrefsHelper.WriteString(preferenceKey, $"{ActiveSortCriteria}");
    }

    public void UpdateCardStates() =>
        UpdateCardStates(entry => entry.card.miniCard?.ShowEquipped(editor.IsEquipped(CardOf(entry.card))));

    /// <summary>The card to show before the player has picked one; it counts as seen.</summary>
    /// <param name="preferred">Selects the player's own card to take instead of the first.</param>
    public MetaCard? FocusCard(Predicate<MetaCard> preferred)
    {
        var owned = cardGroups[Owned].GetCards().ConvertAll(CardOf);
        var card = owned.Find(preferred) ?? owned.FirstOrDefault();
        CardUIStateManager.Instance.RemoveNewCard(card);
        return card
            ?? cardGroups[Owned].GetCardFIDs().Concat(cardGroups[Locked].GetCardFIDs()).Select(CardOf).FirstOrDefault();
    }

    /// <param name="families">The base cards of all families that may be listed as lacking.</param>
    protected void Populate(IEnumerable<MetaCard> owned, IEnumerable<EquippableBaseCardDefinition> families)
    {
        var cards = owned.ToList();
        var lacking = families
            .Where(family => !cards.Exists(card => CardFamily.IsSame(card.FID, family.friendlyID)))
            .Select(static family =>
                CardDefinitionManager.Instance.DummyCardFromFriendlyID($"{family.friendlyID}_1_1")
            );
        Populate(
            Grouped(cards, owned: true).ToDictionary(static group => group.Key, static group => group.ToList()),
            Grouped(lacking, owned: false)
                .ToDictionary(
                    static group => group.Key,
                    static group => group.Select(static card => card.FID!).ToList()
                ),
            groupedSpecialsLists: null,
            hiddenCardsSet: null
        );
        UpdateCardStates();
    }

    /// <summary>The group of a family that is of no use in the loadout being edited; null if it is of use.</summary>
    protected virtual string? ForeignGroupOf(EquippableBaseCardDefinition family) => null;

    /// <summary>Where a card of such a group can be used.</summary>
    protected virtual DisplayFlags HintOf(string groupName) => DisplayFlags.None;

    /// <summary>Whether cards that the player lacks can be dragged into the loadout.</summary>
    protected abstract bool CanTryOn { get; }

    protected virtual bool TakesClicks => true;

    static MetaCard CardOf(Item item) =>
        item.metaCard ?? CardDefinitionManager.Instance.DummyCardFromFriendlyID(item.friendlyID)!;

    /// <summary>Puts the highest and rarest first, and those of later regions last.</summary>
    static ItemSortData SortValuesOf(MetaCard card, bool owned)
    {
        const int rankWeight = 1000;
        const int regionWeight = 10000;
        var definition = CardFamily.DefinitionOf(card)!;
        var locked = EquippableBaseCardDefinition.GetIsRegionLocked(definition, out var region) && !owned;
        return new ItemSortData
        {
            level =
                (locked ? region * regionWeight : 0)
                - definition.rank * rankWeight
                - PerkManager.Instance.GetLevel(card),
            rarity = -(int)card.Rarity(),
            name = definition.Family() switch
            {
                GearCardDefinition gear => GearCardDefinition.GetName(gear),
                var perk => PerkCardDefinition.GetName((PerkCardDefinition)perk),
            },
        };
    }

    static bool IsForeign(string groupName) => groupName is not (Owned or Locked);

    static bool IsOutOfReach(Item item, out int region) =>
        EquippableBaseCardDefinition.GetIsRegionLocked(item.friendlyID, out region);

    IEnumerable<IGrouping<string, MetaCard>> Grouped(IEnumerable<MetaCard?> cards, bool owned) =>
        cards
            .OfType<MetaCard>()
            .Where(static card => CardFamily.BaseOf(card) != null)
            .OrderBy(
                card => SortValuesOf(card, owned),
                Comparer<ItemSortData>.Create((x, y) => SortCards(ActiveSortCriteria, x, y))
            )
            .GroupBy(card =>
                ForeignGroupOf(CardFamily.BaseOf(card)!)
                ?? (!owned && EquippableBaseCardDefinition.GetIsRegionLocked(card.FID!) ? Locked : Owned)
            );

    void UpdatePostCreate(UIActionPayload entry)
    {
        var (widget, lacking) = (entry.card.miniCard!, entry.card.metaCard == null);
        var outOfReach = IsOutOfReach(entry.card, out var region);
        // The others scroll the strip.
        widget.GetButton().DragIsLongClick = !outOfReach && !IsForeign(entry.groupName) && (!lacking || CanTryOn);
        widget.SetGreyedOut(outOfReach || (lacking && !CanTryOn));
        if (outOfReach)
            widget.ShowAsRegionLocked(region);
        else if (lacking)
            widget.ShowAsLocked();
        else if (IsForeign(entry.groupName))
            widget.ShowAsOwned();
    }

    void OnClickCard(UIActionPayload entry)
    {
        if (TakesClicks)
            Pick(entry);
    }

    void OnLongClickCard(UIActionPayload entry)
    {
        if (Pick(entry) is { } card)
            editor.StartDrag(card, fromStrip: true);
    }

    /// <summary>Shows a card in the editor; if it is of no use there, shows it in a dialog and returns null.</summary>
    MetaCard? Pick(UIActionPayload entry)
    {
        var card = CardOf(entry.card);
        if (IsForeign(entry.groupName) || IsOutOfReach(entry.card, out _))
        {
            ModalDialog_FullScreenCard.Show(card, HintOf(entry.groupName), null);
            return null;
        }
        editor.View(card);
        return card;
    }

    sealed class CardGroup : UICardGroup
    {
        public CardGroup(AvailableCards list, string name, string header, SortCriteria order, SortCriteria[] orders)
            : base(name, header, list.uiScrollViewer, list.uiStackPanel, list.cardImageQueue, staticAxisCount: 1)
        {
            uiTextBlockHeader.SetShown(name != Owned);
            (sortCriteria, sortCriteriaList) = (order, orders);
            (cardWidth, dynamicAxisPadding) = (CardWidth, 4);
        }

        protected override void GetSortValues(List<Item> cardItems, Dictionary<int, ItemSortData> sortValues)
        {
            foreach (var item in cardItems)
                sortValues[item.sID] = SortValuesOf(CardOf(item), owned: item.metaCard != null);
        }
    }
}
