public partial class XUIGroupedCardList
{
    // Which entry has which cell, and the widgets of those in view.
    public partial class UICardGroup
    {
        /// <summary>
        /// Spreads the cost of making widgets over several frames when many entries come into view
        /// at once.
        /// </summary>
        const int WidgetsInAFrame = 2;

        float LineLength => runsAcross ? CalculateColumnWidth() : CalculateRowHeight();

        public float CalculateRowHeight() => XUIMiniCard.GetCardHeight(cardWidth) + dynamicAxisPadding;

        public float CalculateColumnWidth() => cardWidth + dynamicAxisPadding;

        /// <summary>
        /// With four cells in a line, index 6 is row 1, column 2 in a list that scrolls down, and
        /// row 2, column 1 in one that runs across.
        /// </summary>
        public int CalculateItemRow(int orderIndex) =>
            runsAcross ? orderIndex % staticAxisCount : orderIndex / staticAxisCount;

        public int CalculateItemColumn(int orderIndex) =>
            runsAcross ? orderIndex / staticAxisCount : orderIndex % staticAxisCount;

        /// <summary>Visible cards fill the cells without gaps; a hidden card shares the cell of the next.</summary>
        public void AssignCardOrderIndices()
        {
            // For visible A, hidden B and visible C the indices are 0, 1 and 1. Hidden entries at
            // the end get the index after the last visible one.
            var next = 0;
            foreach (var item in specialsList.Concat(cardList).Concat(cardFIDList))
                item.orderIndex = IsHidden(item.metaCard) ? next : next++;
        }

        /// <summary>Makes a cell for every entry, hidden or not. A group without entries takes no room.</summary>
        public void LayoutCards()
        {
            AssignCardOrderIndices();
            // Rounds up: 9 entries at 4 a line give (9 + 3) / 4 = 3 lines. Hidden entries count
            // too, so hiding or showing cards needs no new lines.
            var lines = (GetCardCount(true, true, true) + staticAxisCount - 1) / staticAxisCount;
            uiPanel.SetPresent(lines > 0);
            var (along, within) = (
                Enumerable.Repeat(new UIGridLength(LineLength), lines),
                Enumerable.Repeat(ElementSetters.Stars(1), staticAxisCount)
            );
            var (widths, heights) = runsAcross ? (along, within) : (within, along);
            // Definitions are replaced only when their sizes differ, which spares the grid a
            // needless change.
            if (!uiGridItems.ColumnDefinitions.Select(static column => column.Width).SequenceEqual(widths))
                uiGridItems.ColumnDefinitions = [.. widths.Select(static width => new UIGridColumn { Width = width })];
            if (!uiGridItems.RowDefinitions.Select(static row => row.Height).SequenceEqual(heights))
                uiGridItems.RowDefinitions = [.. heights.Select(static height => new UIGridRow { Height = height })];
        }

        public void Update()
        {
            // Measured afresh on each call, as scrolling moves the grid against the view. The
            // budget is shared by the three lists, so specials are served first.
            var (grid, view) = (PlaceOf(uiGridItems), PlaceOf(uiScrollViewer));
            var budget = WidgetsInAFrame;
            Serve(specialsList);
            Serve(cardList);
            Serve(cardFIDList);

            void Serve(List<Item> items)
            {
                foreach (var item in items)
                {
                    if (IsHidden(item.metaCard) || !Overlap(CellOf(item, grid), view))
                        continue;
                    // The budget is spent only on entries without a widget; those beyond it wait
                    // for a later frame. A new widget asks for its art from the next Update on,
                    // and specials have none to ask for.
                    if (item.miniCard == null && budget-- > 0)
                        CreateWidget(item);
                    else if (item.miniCard != null && item.type != Item.Type.Special)
                        cardImageQueue.Request(this, item.miniCard);
                }
            }
        }

        public void OnCardImageLoaded(XUIMiniCard card)
        {
            // The card may have been destroyed or hidden while its art loaded. A hidden one stays
            // out of sight until a sort brings it back.
            if (card.Alive() && !IsHidden(card.GetMetaCard()))
                FadeIn(card);
        }

        /// <returns>False for a card that is hidden, or not in this group.</returns>
        public bool GetCardLocation(MetaID? metaID, out Rect itemRect) =>
            Locate(cardList.Find(item => item.metaCard?.IID == metaID && !IsHidden(item.metaCard)), out itemRect);

        public bool GetCardLocationFID(string? friendlyID, out Rect itemRect) =>
            Locate(cardFIDList.Find(item => item.friendlyID == friendlyID), out itemRect);

        static void FadeIn(XUIMiniCard card)
        {
            card.GetUIElement().SetPresent(true);
            card.BeginFadeIn(-1, null);
        }

        /// <summary>
        /// Works from the entry's index rather than its widget, so a card that has never been in
        /// view can be located as well.
        /// </summary>
        bool Locate(Item? item, out Rect itemRect)
        {
            itemRect = item == null ? default : CellOf(item, PlaceOf(uiGridItems));
            return item != null;
        }

        /// <summary>
        /// Across a line the grid's measured size is shared out evenly, so 400 wide with 4 cells
        /// gives 100 each. Along the scrolling way the line length is scaled to match the measured
        /// rectangle.
        /// </summary>
        Rect CellOf(Item item, Rect grid)
        {
            var line = LineLength * UIManager.DefinitionScalar;
            var (width, height) = runsAcross
                ? (line, grid.Height / staticAxisCount)
                : (grid.Width / staticAxisCount, line);
            return new Rect(
                grid.X + width * CalculateItemColumn(item.orderIndex),
                grid.Y + height * CalculateItemRow(item.orderIndex),
                width,
                height
            );
        }

        void PutInCell(UIElement element, int orderIndex) =>
            (element.Row, element.Column) = (CalculateItemRow(orderIndex), CalculateItemColumn(orderIndex));

        void CreateWidget(Item item)
        {
            // The entry keeps its null widget, so a later Update tries again.
            if (XUIMiniCard.Create(autoLoadImage: false) is not { } card)
                return;
            item.miniCard = card;
            card.SetSizeFromWidth(cardWidth);
            card.EnableClick(_ => OnClickCard(item), playSFX: false, showAsSelected: true);
            // Lets a button be traced back to its entry through GetItemFromID.
            card.GetButton().UserData = item.sID;
            PutInCell(card.GetUIElement(), item.orderIndex);
            Helper.SetLayer(card.SceneObject, uiGridItems.SceneObject.Layer, recursive: true);
            uiGridItems.AddChild(card.GetUIElement());
            if (item.type == Item.Type.Special)
            {
                card.PopulateAsText(TextManager.Msg("TX_MINICARD_Mystery_Remove"), useMysteryText: false);
                // A special never goes through the image queue, so it has to be shown here.
                Tell(delPostCreateCard, item);
                FadeIn(card);
            }
            else
            {
                FillWidget(card, item);
            }
        }

        /// <summary>The widget stays out of sight until its art is there.</summary>
        void FillWidget(XUIMiniCard card, Item item)
        {
            if (item.type == Item.Type.MetaCard)
                card.Populate(item.metaCard);
            else
                card.Populate(item.friendlyID);
            if (longClickCardTime > 0) // without a time, every press would be a long one and swallow its click
                card.EnableLongClick(_ => TellIfShown(onLongClickCard, item), longClickCardTime);
            card.EnablePressureTouch(_ => TellIfShown(onPressureTouchCard, item));
            Tell(delPostCreateCard, item);
            Tell(delUpdateCardState, item);
            // A widget made after a sort would otherwise miss the notice that the others had.
            delPostSort?.Invoke(sortCriteria, item);
            // Comes after the listeners, so nothing they do to the element's presence can reveal
            // it before OnCardImageLoaded.
            card.GetUIElement().SetPresent(false);
        }
    }
}
