/*
 * Shows a dialog with the gear and perks of one region. Show sorts the region's card families into
 * owned cards and missing ones, puts both in a Payload and opens the dialog only if there is
 * something to list. Populate binds the nested CardGrid, hands it a delegate that styles new
 * widgets and fills it; OnFrame then keeps the grid running until OnHideComplete shuts it down.
 * The camera usage pushed in Populate is popped there too, so the two must stay paired.
 */
using static ModalDialog_FullScreenCard;
using static XUIGroupedCardList;

/// <summary>Lists the gear and perks that come with a region, the rarest first; those that the player lacks are grey.</summary>
public sealed class ModalDialog_RegionCardUnlocks : ModalDialog<ModalDialog_RegionCardUnlocks.Payload>
{
    public UIScrollViewer? uiScrollViewerCards;
    public UIStackPanel? uiStackPanelCards;

    readonly CardGrid cardGrid = new();

    /// <summary>Opens nothing for a region that brings no cards.</summary>
    public static void Show(int regionIndex)
    {
        var payload = new Payload { regionIndex = regionIndex };
        GetRegionLockedCards(regionIndex, out payload.ownedCards, out payload.lockedFIDs);
        if (payload.ownedCards.Count + payload.lockedFIDs.Count > 0)
            Show(payload, MenuController.uiPrefabs?.prefabDialogRegionCardUnlocks, FaderType.Dark);
    }

    /// <param name="lockedFIDs">The first card of each family that the player lacks.</param>
    public static void GetRegionLockedCards(int regionIndex, out List<MetaCard> ownedCards, out List<string> lockedFIDs)
    {
        (ownedCards, lockedFIDs) = ([], []);
        var (profile, consts) = (ProfileManager.Instance, MetaConstsManager.metaConsts);
        // The gearHead families are left out by an ordinal prefix test that applies to gear alone;
        // perks are limited only by region and by their hidden list.
        var families = FamiliesOf<GearCardDefinition>(regionIndex, consts.gearHiddenCards)
            .Where(static family => !family.StartsWith("gearHead", StringComparison.Ordinal))
            .Concat(FamiliesOf<PerkCardDefinition>(regionIndex, consts.perkHiddenCards));
        MetaCard[] cards = [.. profile.GearCards(), .. profile.PerkCards()];
        foreach (var family in families)
        {
            // Find stops at the first match, so a family gives one entry however many of its cards
            // the player has. A missing family perkA would be listed as perkA_1_1.
            if (Array.Find(cards, card => CardFamily.Of(card.FID) == family) is { } owned)
                ownedCards.Add(owned);
            else
                lockedFIDs.Add($"{family}_1_1");
        }
    }

    protected override void Populate()
    {
        // The index counts from zero, so region 0 is titled with number 1, padded to two digits.
        uiTextBlockHeaderTitle?.Text = MenuMode_Helpers.WithValue(
            "TX_DIALOG_RegionCardUnlocks_TitleV2",
            MenuMode_Helpers.FormatNumberPadded(payloadData.regionIndex + 1, 2)
        );
        uiRoot.MoveToLayer(MenuLayers.Overlay);
        // Has to precede Refresh, because Bind makes the group that Refresh fills.
        cardGrid.Bind(uiScrollViewerCards!, uiStackPanelCards!);
        cardGrid.SetPostCreateCardDelegate(UpdatePostCreate);
        cardGrid.Refresh(payloadData.ownedCards, payloadData.lockedFIDs);
        MenuController.PushCameraUsage_Overlay(SceneObject);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        cardGrid.Update();
    }

    protected override void OnAndroidBackButton() => HideI();

    protected override void OnHideComplete()
    {
        cardGrid.Shutdown();
        MenuController.PopCameraUsage_Overlay(SceneObject);
        base.OnHideComplete();
    }

    /// <summary>
    /// The query is lazy and runs when the caller loops over it. With no hidden list the test
    /// yields null, which is not true, so nothing is left out.
    /// </summary>
    static IEnumerable<string> FamiliesOf<T>(int region, IEnumerable<string>? hidden)
        where T : EquippableBaseCardDefinition =>
        from family in CardDefinitionManager.Instance.CardDefinitions<T>() ?? []
        where family.baseID == "" && family.minRegion == region && hidden?.Contains(family.friendlyID) != true
        select family.friendlyID;

    void UpdatePostCreate(UIActionPayload created)
    {
        if (created.card is not { miniCard: { } widget, metaCard: { } card })
            return;
        // Missing cards arrive here as dummy MetaCards, so having a metaCard doesn't prove
        // ownership; only the payload's list tells the two apart.
        var owned = payloadData.ownedCards.Contains(card);
        widget.EnablePreviewOnClick(owned ? DisplayFlags.ShowRank : DisplayFlags.None);
        if (owned)
            return;
        widget.SetGreyedOut(true);
        widget.HideIconRank();
        widget.HideNew();
        widget.HideFooter();
    }

    public sealed class Payload : DialogBasePayload
    {
        public int regionIndex;
        public List<MetaCard> ownedCards = [];
        public List<string> lockedFIDs = [];
    }

    sealed class CardGrid : XUIGroupedCardList
    {
        const string GroupName = "Default";

        public override void Bind(UIScrollViewer uiScrollViewer, UIStackPanel uiStackPanel)
        {
            base.Bind(uiScrollViewer, uiStackPanel);
            cardGroups[GroupName] = new CardGroup(uiScrollViewer, uiStackPanel, cardImageQueue);
        }

        public void Refresh(List<MetaCard> ownedCards, List<string> lockedFIDs)
        {
            // Ids that give no dummy card are dropped by OfType. The sort is stable, so at equal
            // rarity owned cards stay ahead of missing ones: owned 2 with missing 3 and 2 becomes
            // missing 3, owned 2, missing 2.
            var cards = ownedCards
                .Concat(lockedFIDs.Select(CardDefinitionManager.Instance.DummyCardFromFriendlyID).OfType<MetaCard>())
                .OrderByDescending(static card => card.Rarity());
            Populate(new Dictionary<string, List<MetaCard>> { [GroupName] = [.. cards] }, null, null, null);
        }

        sealed class CardGroup : UICardGroup
        {
            public CardGroup(UIScrollViewer viewer, UIStackPanel stack, GridImageQueue queue)
                : base(GroupName, headerText: "", viewer, stack, queue, staticAxisCount: 4)
            {
                uiBorderHeader.SetPresent(false);
                // Can be set after the base constructor has run, since the width is first read
                // when cells are laid out and widgets made.
                cardWidth = 140;
            }
        }
    }
}
