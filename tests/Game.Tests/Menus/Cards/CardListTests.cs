/*
 * Tests the grouped card list and the card art manager beneath it in a running game. TestList
 * opens a region's dialog, takes over its scroll viewer and panel, fills them with perks and calls
 * Update by hand from Run, so the list moves on just when a test lets it. SortedGroup supplies
 * four cards to a row and the values for sorting. The last test leaves the list aside and asks the
 * art manager directly for material, using the perk families just for their paths.
 */
using static Vaskel.Tests.WholeGame;
using static XUIGroupedCardList;

namespace Vaskel.Tests.Menus;

public class CardListTests
{
    [Fact]
    public void A_long_list_makes_only_what_is_seen_and_gets_its_pictures_back()
    {
        using var game = InMainMenu();
        var list = new TestList(game, cards: 80);
        // The 80 cards make 20 rows of four, yet only three to five rows' worth may have widgets.
        Assert.InRange(list.Widgets.Count, 12, 20);

        // Stops at items 7, 15 and so on up to 79, the end of every second row. This carries the
        // view through the whole list and leaves it at the last card.
        foreach (var item in list.Items.Where(item => item.orderIndex % 8 == 7))
            list.ScrollTo(item);

        var (first, last) = (list.Items[0], list.Items[^1]);
        Assert.True(list.GetIsVisibleOnScreen(last.miniCard, allowPartial: false));
        // After the journey the pictures held must match the queue's limit exactly, so the first
        // card has lost its own and must get it back when it is scrolled into view again.
        Assert.Equal(GridImageQueue.loadedLimit, list.Widgets.Count(HasPicture));
        Assert.False(HasPicture(first.miniCard!));
        list.ScrollTo(first);
        Assert.True(HasPicture(first.miniCard!) && list.GetIsVisibleOnScreen(first.miniCard, allowPartial: false));
        list.Shutdown();
        Assert.DoesNotContain(AssetManager.Instance.AssetRefArray, RewardTests.IsHeldArt);

        static bool HasPicture(XUIMiniCard card) => card.uiImageCard!.ImageMaterial != null;
    }

    [Fact]
    public void Cards_glide_into_the_gap_of_a_hidden_one_and_to_their_places_in_another_order()
    {
        using var game = InMainMenu();
        var list = new TestList(game, cards: 6);
        list.Group.SelectNextSortCriteria();
        list.Run(1);
        var (hidden, next) = (list.Items[1], list.Items[2]);
        var (gap, start) = (PlaceOf(hidden), PlaceOf(next));

        // The glide lasts one second and is looked at after half of it, so the next card must be
        // at least 10 away from both its old place and the gap. One more second takes it past the
        // end.
        list.RefreshHiddenCards([hidden.metaCard!.IID!], sortTransitionDuration: 1);
        list.Run(0.5f);

        Assert.InRange(PlaceOf(next).X, gap.X + 10, start.X - 10);
        list.Run(1);
        Assert.Equal(gap, PlaceOf(next));
        Assert.False(hidden.miniCard!.GetUIElement().IsShown());
        list.RefreshHiddenCards([], -1);
        list.Group.SelectNextSortCriteria();
        list.Run(1);
        // Reads the order from the screen, row by row and then from left to right, because the
        // order of Items need not show where the widgets lie.
        var asSeen = list
            .Items.OrderBy(item => PlaceOf(item).Y)
            .ThenBy(item => PlaceOf(item).X)
            .Select(item => item.metaCard!.Rarity());
        Assert.Equal(asSeen.Order(), asSeen);
        Assert.True(hidden.miniCard.GetUIElement().IsShown());

        static Rect PlaceOf(UICardGroup.Item item) => UIHelper.GetRegionRect(item.miniCard!.GetUIElement());
    }

    [Fact]
    public void A_card_without_art_shows_a_placeholder_and_takes_clicks()
    {
        using var game = InMainMenu();
        // Breaks the art of the first perk only, so the second card shows that a placeholder
        // appears just where it is needed.
        CardDefinitionManager.Instance.CardDefinitions<PerkCardDefinition>()![0].cardIcon = "Assets/Nowhere";
        var list = new TestList(game, cards: 2);
        UICardGroup.Item? clicked = null;
        list.SetClickCardHandler(payload => clicked = payload.card);

        game.ClickOn(list.Widgets[0].GetUIElement());

        Assert.Equal([true, false], list.Widgets.Select(card => card.uiImageMystery!.SceneObject.Active));
        Assert.Same(list.Items[0], clicked);
    }

    [Fact]
    public void A_full_kind_of_art_refuses_more_until_one_is_let_go_and_a_load_joins_a_preload()
    {
        using var game = InMainMenu();
        const CardMaterialManager.CardGFXType large = CardMaterialManager.CardGFXType.Large;
        var art = CardMaterialManager.Instance;
        var paths = TestList.Families.Select(family => $"{family.cardIcon}.mat").ToArray();
        var arrived = 0;

        game.Tolerate("broken card");
        // The callback below throws this text on purpose, and without the allowance the logged
        // error could fail the test.
        art.PreLoadAsset(paths[0], large);
        AssetManager.LoadAsset(paths[1], asyncLoad: true); // so that two wait for it
        // The failing callback is queued ahead of a good one for the same path. The good one must
        // still be called, or arrived would stop at 3.
        art.LoadAsset(paths[1], _ => throw new InvalidOperationException("broken card"), large);
        Assert.True(art.AreAssetsLoading());
        // Asks for four paths, of which the first joins its preload. A path counts as arrived only
        // if AddAsset accepts it, and these four fill the room for large art, so the fifth is
        // refused below.
        Assert.All(
            paths[..4],
            path => Assert.True(art.LoadAsset(path, _ => arrived += art.AddAsset(path) ? 1 : 0, large))
        );
        game.WaitUntil(() => arrived == 4, seconds: 2);

        Assert.False(art.LoadAsset(paths[4], _ => { }, large));
        // The path is given in capitals, so removal must ignore case. One call has to bring the
        // count to zero, although the art was both preloaded and loaded, and it makes room for the
        // fifth path.
        art.RemoveAsset(paths[0].ToUpperInvariant());
        Assert.Equal(0, AssetManager.FindAsset(paths[0])!.AssetRefCount);
        Assert.True(art.LoadAsset(paths[4], _ => { }, large));
    }

    /// <summary>Perks in the viewer of the dialog that lists a region's cards, in place of that dialog's own.</summary>
    sealed class TestList : XUIGroupedCardList
    {
        readonly WholeGame game;

        public TestList(WholeGame game, int cards)
        {
            this.game = game;
            ModalDialog_RegionCardUnlocks.Show(0);
            var dialog = Find.Active<ModalDialog_RegionCardUnlocks>()!;
            // The dialog gets time to build its own cards before it is disabled and its panel
            // emptied. Otherwise it could still add cards to the panel that this list now fills.
            game.Wait(1);
            dialog.Enabled = false;
            dialog.uiStackPanelCards!.DestroyChildElements();
            Bind(dialog.uiScrollViewerCards!, dialog.uiStackPanelCards);
            // The group goes in under the same key that Populate is given below, so that the cards
            // land in this group and not in one without the test's sort criteria.
            cardGroups["All"] = Group = new SortedGroup(uiScrollViewer, uiStackPanel, cardImageQueue);
            // Families are used again from the start when there are more cards than families, so
            // several items can share an id. Scrolling therefore goes by IID.
            var perks = Enumerable.Range(0, cards).Select(i => $"{Families[i % Families.Count].friendlyID}_1_1");
            var filled = perks.Select(id => CardDefinitionManager.Instance.DummyCardFromFriendlyID(id)!).ToList();
            Populate(new Dictionary<string, List<MetaCard>> { ["All"] = filled }, null, null, null);
            Run(1.5f);
        }

        public static List<PerkCardDefinition> Families =>
            [.. CardDefinitionManager.Instance.CardDefinitions<PerkCardDefinition>()!.Where(perk => perk.baseID == "")];

        public UICardGroup Group { get; }

        public List<UICardGroup.Item> Items => Group.GetCards();

        /// <summary>
        /// Items out of view have no widget, and OfType drops those nulls. The result is a new list
        /// that shows the state at the moment of the call.
        /// </summary>
        public List<XUIMiniCard> Widgets => [.. Items.Select(item => item.miniCard).OfType<XUIMiniCard>()];

        public void ScrollTo(UICardGroup.Item item)
        {
            FocusOnCard(item.metaCard!.IID, immediate: true, forceCentre: false);
            Run(1);
        }

        /// <summary>
        /// Updates the list, then lets one frame of the game pass, until the given time is reached.
        /// The time is rounded up to whole frames, and zero or less does nothing.
        /// </summary>
        public void Run(float seconds)
        {
            for (var time = 0f; time < seconds; time += Frame)
            {
                Update();
                game.Wait(Frame);
            }
        }
    }

    sealed class SortedGroup : UICardGroup
    {
        public SortedGroup(UIScrollViewer viewer, UIStackPanel stack, GridImageQueue queue)
            : base("All", "", viewer, stack, queue, staticAxisCount: 4) =>
            sortCriteriaList = [SortCriteria.Name, SortCriteria.Rarity];

        protected override void GetSortValues(List<Item> cardItems, Dictionary<int, ItemSortData> sortValues)
        {
            // Gives each item both a name and a rarity under its sID, so either criterion finds
            // its value.
            foreach (var item in cardItems)
                sortValues[item.sID] = new() { name = item.metaCard!.FID!, rarity = (int)item.metaCard.Rarity() };
        }
    }
}
