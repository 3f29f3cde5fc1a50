public partial class XUIGroupedCardList
{
    /// <summary>
    /// A heading over a grid of cards: special tiles first, then the player's own, then those that he lacks. Only cards that
    /// have come into view get a widget.
    /// </summary>
    public partial class UICardGroup
    {
        protected readonly string groupName;
        protected readonly UIElement uiPanel;
        protected readonly UIBorder? uiBorderHeader;
        protected readonly UITextBlock? uiTextBlockHeader;
        protected readonly UIGrid uiGridItems;
        protected readonly XUIButtonHelper? buttonSort;
        protected readonly XUIButtonHelper? buttonToggleVisibility;
        protected readonly List<Item> specialsList = [];
        protected readonly List<Item> cardList = [];
        protected readonly List<Item> cardFIDList = [];
        /// <summary>
        /// Card height and line length both follow from this, so it should be settled before
        /// LayoutCards and the first widget.
        /// </summary>
        protected int cardWidth = 110;
        protected float dynamicAxisPadding = 16; // between cards, along the way that the list scrolls

        /// <summary>
        /// Handed in from outside, so groups given the same queue share its one load a frame and
        /// its limit on loaded images.
        /// </summary>
        readonly GridImageQueue cardImageQueue;
        readonly UIScrollViewer uiScrollViewer;
        readonly bool runsAcross;
        readonly int staticAxisCount; // cells in a line
        /// <summary>
        /// Holds only ids found in cardList when SetHiddenCards ran. Hidden entries stay in their
        /// lists and keep their widgets.
        /// </summary>
        readonly List<MetaID> hiddenCards = [];
        Action<UIActionPayload>? onClickCard;
        Action<UIActionPayload>? onLongClickCard;
        Action<UIActionPayload>? onPressureTouchCard;
        Action<UIActionPayload>? delPostCreateCard;
        Action<UIActionPayload>? delUpdateCardState;
        /// <summary>
        /// Zero or less means that new widgets get no long click at all.
        /// </summary>
        float longClickCardTime = -1;

        /// <param name="layer">0 for the stack panel's layer.</param>
        public UICardGroup(
            string groupName,
            string headerText,
            UIScrollViewer uiScrollViewer,
            UIStackPanel uiStackPanel,
            GridImageQueue queue,
            int staticAxisCount,
            int layer = 0
        )
        {
            (this.groupName, this.uiScrollViewer, this.staticAxisCount) = (groupName, uiScrollViewer, staticAxisCount);
            cardImageQueue = queue;
            runsAcross = uiStackPanel.Orientation == UIStackPanel.OrientationType.Horizontal;
            var templates = MenuController.uiPrefabs!;
            // The template follows the stack panel's orientation, as do the row and column sums,
            // so the orientation must be set before the group is made.
            var panel = (
                runsAcross ? templates.prefabMiniCardGroupPanelHorizontal : templates.prefabMiniCardGroupPanel
            )!.Copy();
            Helper.SetLayer(panel, layer == 0 ? uiStackPanel.SceneObject.Layer : layer, recursive: true);
            uiStackPanel.AddChild(uiPanel = panel.Get<UIElement>()!);
            panel.Transform.LocalScale = Vector3.One;
            uiBorderHeader = Helper.FindInChildren<UIBorder>(panel, "Border: Header");
            uiTextBlockHeader = Helper.FindInChildren<UITextBlock>(panel, "TextBlock: Header");
            uiTextBlockHeader?.Text = headerText;
            // The header parts may be missing from a template, but the grid is required, as all
            // layout goes through it.
            uiGridItems = Helper.FindInChildren<UIGrid>(panel, "Grid: Items")!;
            // BindButton searches uiPanel and the toggle reads uiGridItems, so both must be
            // assigned by now.
            buttonSort = BindButton("Button: Sort", SelectNextSortCriteria);
            buttonToggleVisibility = BindButton("Button: Toggle Visibility", OnClickToggleVisibility);
            PopulateToggleVisibilityImage();
        }

        public enum SpecialType
        {
            None,
            Remove,
        }

        /// <summary>
        /// Widgets look the handler up when they are clicked, so a new one takes effect on existing
        /// cards at once.
        /// </summary>
        public void SetClickCardHandler(Action<UIActionPayload>? handler) => onClickCard = handler;

        /// <param name="time">Applies to widgets that are made from now on.</param>
        public void SetLongClickCardHandler(Action<UIActionPayload>? handler, float time) =>
            (onLongClickCard, longClickCardTime) = (handler, time);

        public void SetPressureTouchCardHandler(Action<UIActionPayload>? handler) => onPressureTouchCard = handler;

        /// <summary>
        /// Called for widgets made from now on and for cards that are refilled; widgets already
        /// made aren't reported again.
        /// </summary>
        public void SetPostCreateCardDelegate(Action<UIActionPayload>? del) => delPostCreateCard = del;

        /// <summary>
        /// Adds the entry only. LayoutCards has to follow to give it an index and a cell, and
        /// Update makes its widget once it is in view.
        /// </summary>
        public void AddCard(MetaCard card) => cardList.Add(new Item(card));

        public void AddCards(IEnumerable<MetaCard> cards) =>
            cardList.AddRange(cards.Select(static card => new Item(card)));

        public void AddCardFIDs(IEnumerable<string> ids) => cardFIDList.AddRange(ids.Select(static id => new Item(id)));

        public void AddSpecials(IEnumerable<SpecialType> specials) =>
            specialsList.AddRange(specials.Select(static special => new Item(special)));

        /// <summary>
        /// Hands out the group's own list, not a copy, so changes by the caller change the group.
        /// </summary>
        public List<Item> GetCards() => cardList;

        public List<Item> GetCardFIDs() => cardFIDList;

        public List<Item> GetSpecials() => specialsList;

        /// <summary>
        /// Hidden cards are included, which LayoutCards relies on for its number of lines.
        /// </summary>
        public int GetCardCount(bool countMetaCards, bool countFIDs, bool countSpecial) =>
            (countMetaCards ? cardList.Count : 0)
            + (countFIDs ? cardFIDList.Count : 0)
            + (countSpecial ? specialsList.Count : 0);

        public Item? GetItemFromID(int cardSID) => Array.Find(AllItems(), item => item.sID == cardSID);

        /// <summary>Shows a card again. If it was listed as lacking, moves it to the player's own.</summary>
        public void RepopulateCard(MetaCard? card)
        {
            if (card == null)
                return;
            // An owned card is matched by its own id and keeps its place; only its contents are
            // renewed.
            if (cardList.Find(item => item.metaCard?.IID == card.IID) is { } owned)
            {
                Refill(owned, card);
                return;
            }
            // Matched by family, because the id listed for a missing card need not be that of the
            // card now gained.
            var family = CardFamily.Of(card.FID);
            if (cardFIDList.Find(item => CardFamily.Of(item.friendlyID) == family) is not { } lacking)
                return;
            // The same Item moves over, so its sID, widget and click handlers carry on. The total
            // of entries is unchanged, and with it the number of lines.
            cardFIDList.Remove(lacking);
            cardList.Add(lacking);
            Refill(lacking, card);
            // No card is returning from a slot, and the negative duration selects the default one.
            Sort(-1, null, -1);
        }

        /// <summary>Lets the screen restyle every entry now, and each widget that is made later.</summary>
        public void UpdateCardStates(Action<UIActionPayload>? del)
        {
            delUpdateCardState = del;
            // Entries out of view are reported too, so the listener must cope with one whose
            // miniCard is null.
            foreach (var item in AllItems())
                Tell(del, item);
        }

        public void DestroyCards()
        {
            // Widgets clean up while their elements still exist, and the lists are emptied last
            // because AllItems reads them. The grid itself may already be gone, for instance when
            // the screen closed first.
            foreach (var item in AllItems())
                item.miniCard?.CleanUp();
            if (uiGridItems.Alive())
                uiGridItems.DestroyChildElements();
            cardList.Clear();
            cardFIDList.Clear();
            specialsList.Clear();
        }

        public void OnClickCard(Item? cardItem) => TellIfShown(onClickCard, cardItem);

        public void OnClickToggleVisibility()
        {
            // The new state comes from the grid itself rather than a separate flag, so the arrow
            // must be refreshed after the change.
            var show = !uiGridItems.IsShown();
            uiGridItems.SetPresent(show);
            uiGridItems.SceneObject.Active = show;
            PopulateToggleVisibilityImage();
        }

        void PopulateToggleVisibilityImage() =>
            buttonToggleVisibility?.GetImage()?.Angle = uiGridItems.IsShown() ? -90 : 90;

        /// <summary>The button stays out of sight unless the screen shows it.</summary>
        XUIButtonHelper? BindButton(string name, Action onClick)
        {
            var button = XUIButtonHelper.Attach(
                Helper.FindInChildren<UIButton>(uiPanel.SceneObject, name),
                XUIButtonHelper.StateType.AnimateBorderColours
            );
            button.OnClick(onClick);
            button?.GetUI().SetPresent(false);
            return button;
        }

        /// <summary>
        /// A fresh array, so listeners may add or move entries during a loop over it. Specials come
        /// last here, unlike in the cells, so it is no guide to display order.
        /// </summary>
        Item[] AllItems() => [.. cardList, .. cardFIDList, .. specialsList];

        /// <summary>
        /// Missing cards and specials have no MetaCard, so they always count as visible.
        /// </summary>
        bool IsHidden(MetaCard? card) => card?.IID != null && hiddenCards.Contains(card.IID);

        /// <summary>
        /// Turns the entry into an owned one and repeats the notices that a new widget gives, since
        /// Populate replaces its contents. An entry without a widget needs only the data;
        /// CreateWidget does the rest later.
        /// </summary>
        void Refill(Item item, MetaCard card)
        {
            (item.type, item.metaCard, item.friendlyID) = (Item.Type.MetaCard, card, "");
            if (item.miniCard == null)
                return;
            item.miniCard.Populate(card);
            Tell(delPostCreateCard, item);
            Tell(delUpdateCardState, item);
        }

        void Tell(Action<UIActionPayload>? listener, Item item) =>
            listener?.Invoke(new UIActionPayload(item, groupName));

        /// <summary>
        /// Stops presses on a card that has been hidden, and accepts null for callers that found no
        /// entry.
        /// </summary>
        void TellIfShown(Action<UIActionPayload>? listener, Item? item)
        {
            if (item != null && !IsHidden(item.metaCard))
                Tell(listener, item);
        }

        /// <summary>One entry of a group.</summary>
        public sealed class Item
        {
            /// <summary>
            /// One counter serves all groups, so an sID is unique among them and can key the sort
            /// values.
            /// </summary>
            static int sIDBase;

            public readonly int sID = sIDBase++;
            public readonly SpecialType specialType;
            public Type type;
            /// <summary>
            /// Null for specials and for missing cards, until Refill turns the latter into owned
            /// ones.
            /// </summary>
            public MetaCard? metaCard;
            public string friendlyID = "";
            public XUIMiniCard? miniCard; // null until it has come into view
            public int orderIndex; // of its cell

            /// <summary>
            /// Leaves type at its default of zero, which is MetaCard only as long as that comes
            /// first in the enum.
            /// </summary>
            public Item(MetaCard card) => metaCard = card;

            public Item(string id) => (type, friendlyID) = (Type.FriendlyID, id);

            public Item(SpecialType special) => (type, specialType) = (Type.Special, special);

            public enum Type
            {
                MetaCard,
                FriendlyID,
                Special,
            }
        }
    }
}
