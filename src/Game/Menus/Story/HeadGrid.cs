/*
 * Fills a scrolling row with the gear of one slot and keeps track of the chosen card. The
 * constructor sets up the single group and the handlers, so it has to run before Populate, which
 * collects the cards, picks one at random and scrolls to it. That pick and each later click go
 * through Choose, which stores the ID and has ShowState repaint the cards.
 */
using static XUIGroupedCardList.UICardGroup;

/// <summary>A row of the cards for one slot of gear, of which one is always chosen: at first any, which stands in the middle.</summary>
sealed class HeadGrid : XUIGroupedCardList
{
    const string GroupName = "Owned";

    public HeadGrid(UIScrollViewer viewer, UIStackPanel strip)
    {
        Bind(viewer, strip);
        cardGroups[GroupName] = new Row(viewer, strip, cardImageQueue);
        SetClickCardHandler(entry => Choose(entry.card.friendlyID));
        SetPostCreateCardDelegate(static entry =>
        {
            entry.card.miniCard?.SetGreyedOut(false);
            entry.card.miniCard?.HideIconRank();
            entry.card.miniCard?.HideXP();
        });
    }

    /// <summary>Null if there are no cards.</summary>
    public string? SelectedCardFID { get; private set; }

    public void Populate(string gearSlot)
    {
        // The hidden list holds bare IDs, so it is compared before the suffix is added; from here
        // on the cards are known by the longer ID.
        List<string> cards =
        [
            .. from gear in CardDefinitionManager.Instance.CardDefinitions<GearCardDefinition>() ?? []
            where string.IsNullOrEmpty(gear.baseID) && gear.gearSlot == gearSlot
            where !MetaConstsManager.metaConsts.gearHiddenCards.Contains(gear.friendlyID)
            select $"{gear.friendlyID}_1_1",
        ];
        var first = cards.Count == 0 ? null : cards[GlobalRandom.Range(0, cards.Count)];
        // With a, b, c, d, e and e picked, four are left and e goes in at 4 / 2 = 2, which gives
        // a, b, e, c, d. One or two cards have no middle and keep their order.
        if (cards.Count > 2 && cards.Remove(first!))
            cards.Insert(cards.Count / 2, first!);
        Populate(null, new Dictionary<string, List<string>> { [GroupName] = cards }, null, null);
        Choose(first);
        FocusOnCardFID(first, immediate: true, forceCentre: true);
    }

    void Choose(string? friendlyID)
    {
        // Stored first, because ShowState compares each card with it.
        SelectedCardFID = friendlyID;
        UpdateCardStates(entry => ShowState(entry.card));
    }

    void ShowState(Item item)
    {
        var isChosen = item.friendlyID == SelectedCardFID;
        item.miniCard?.SetRarityColour(isChosen ? UIPalette.cY : MenuMode_Helpers.GetRarityColour(CardRarity.Common));
        item.miniCard?.ShowOverlay(
            TextManager.Msg(isChosen ? "TX_STORY_SelectHead_Card_Selected" : "TX_STORY_SelectHead_Card_Available")
        );
    }

    sealed class Row : UICardGroup
    {
        public Row(UIScrollViewer viewer, UIStackPanel strip, GridImageQueue queue)
            : base(GroupName, headerText: "", viewer, strip, queue, staticAxisCount: 1)
        {
            uiBorderHeader.SetPresent(false);
            (cardWidth, dynamicAxisPadding) = (124, 4);
        }
    }
}
