public partial class XUIGroupedCardList
{
    // The order of the entries, and how their widgets move when it changes.
    public partial class UICardGroup
    {
        const int FlyingZIndex = 50;

        protected SortCriteria[]? sortCriteriaList; // what the sort button goes through
        protected SortCriteria sortCriteria;
        protected float defSortTransDuration = 0.75f;
        protected bool rerenderCardDuringSort;

        AnimationHint sortAnimationHint;
        Action<SortCriteria, Item>? delPostSort;

        public enum SortCriteria
        {
            None = 0,
            Level = 1,
            Name = 2,
            Rarity = 4,
        }

        /// <summary>How the next sort moves the card that is no longer hidden.</summary>
        public enum AnimationHint
        {
            None,
            ActiveToActive,

            /// <summary>The card appears in its place at once.</summary>
            ActiveToCollection,

            /// <summary>Another card took its slot, from which it flies in.</summary>
            CollectionToActive,
        }

        /// <param name="packedSortFields">Initials separated by bars, such as "L|R".</param>
        public static List<SortCriteria> ExtractSortCriteria(string? packedSortFields) =>
            [
                .. (packedSortFields ?? "")
                    .ToUpperInvariant()
                    .Split('|')
                    .Select(static initial =>
                        initial switch
                        {
                            "L" => SortCriteria.Level,
                            "N" => SortCriteria.Name,
                            "R" => SortCriteria.Rarity,
                            _ => SortCriteria.None,
                        }
                    )
                    .Where(static criteria => criteria != SortCriteria.None),
            ];

        /// <summary>In ascending order, by the criterion first and then by the other two.</summary>
        public static int SortCards(SortCriteria sortCriteria, ItemSortData x, ItemSortData y)
        {
            var (level, rarity) = (x.level.CompareTo(y.level), x.rarity.CompareTo(y.rarity));
            var name = Spelling.Order.Compare(x.name, y.name);
            var (first, second, third) = sortCriteria switch
            {
                SortCriteria.Rarity => (rarity, name, level),
                SortCriteria.Name => (name, rarity, level),
                _ => (level, name, rarity),
            };
            return first != 0 ? first
                : second != 0 ? second
                : third;
        }

        public void SetPostSortDelegate(Action<SortCriteria, Item>? del) => delPostSort = del;

        public void SetSortAnimationHint(AnimationHint hint) => sortAnimationHint = hint;

        public void SetAvailableSortCriteria(SortCriteria[]? criteriaList) => sortCriteriaList = criteriaList;

        public SortCriteria GetActiveSortCriteria() => sortCriteria;

        public void SelectNextSortCriteria() => OnClickSort(null);

        /// <param name="hidden">Cards that aren't in this group are ignored.</param>
        /// <param name="updateUI">Whether to sort, which hides these cards and brings others back.</param>
        public void SetHiddenCards(IEnumerable<MetaID>? hidden, bool updateUI, float sortTransitionDuration)
        {
            List<MetaID> before = [.. hiddenCards];
            hiddenCards.Clear();
            if (hidden == null)
                return;
            hiddenCards.AddRange(hidden.Distinct().Where(id => cardList.Exists(item => item.metaCard?.IID == id)));
            if (!updateUI)
                return;
            var slot = before.FindIndex(id => !hiddenCards.Contains(id));
            Sort(slot, before.ElementAtOrDefault(slot), sortTransitionDuration);
        }

        /// <summary>Does nothing in a group that gives no values to sort by.</summary>
        /// <param name="transitionDuration">0 for the usual one.</param>
        public void Sort(int removedFromSquadSlot, MetaID? removedFromSquadCard, float transitionDuration)
        {
            var (ownedSorted, lackingSorted) = (Order(cardList), Order(cardFIDList));
            if (!ownedSorted && !lackingSorted)
                return;
            AssignCardOrderIndices();
            var seconds = transitionDuration > 0 ? transitionDuration : defSortTransDuration;
            foreach (var item in cardList.Concat(cardFIDList).Where(static item => item.miniCard != null))
            {
                var returns = removedFromSquadCard != null && item.metaCard?.IID == removedFromSquadCard;
                Move(item, returns ? sortAnimationHint : AnimationHint.None, removedFromSquadSlot, seconds);
                ShowOrHide(item.miniCard!, IsHidden(item.metaCard));
            }
            sortAnimationHint = AnimationHint.None;
            uiGridItems.InvalidateRecursive(UIElement.InvalidateFlags.Arrange, refreshRelationships: false);
            uiGridItems.Root?.ForceUpdate();
        }

        /// <param name="sortValues">To be filled, under each entry's id.</param>
        protected virtual void GetSortValues(List<Item> cardItems, Dictionary<int, ItemSortData> sortValues) { }

        protected virtual void OnClickSort(UIControl? uiControl)
        {
            if (sortCriteriaList is not [_, ..] all)
                return;
            sortCriteria = all[(Array.IndexOf(all, sortCriteria) + 1) % all.Length];
            Sort(-1, null, -1);
            foreach (var item in cardList)
                delPostSort?.Invoke(sortCriteria, item);
        }

        static void ShowOrHide(XUIMiniCard card, bool hidden)
        {
            var element = card.GetUIElement();
            if (element.IsShown() != hidden)
                return;
            if (hidden)
                element.SetPresent(false);
            else
                FadeIn(card);
        }

        bool Order(List<Item> items)
        {
            Dictionary<int, ItemSortData> values = [];
            GetSortValues(items, values);
            if (values.Count == 0)
                return false;
            var comparer = Comparer<ItemSortData>.Create((x, y) => SortCards(sortCriteria, x, y));
            var sorted = items.OrderBy(item => values.GetValueOrDefault(item.sID) ?? new(), comparer).ToList();
            items.Clear();
            items.AddRange(sorted);
            return true;
        }

        /// <summary>Gives a widget its new cell at once, and lets it glide there from where it was seen.</summary>
        void Move(Item item, AnimationHint hint, int slot, float seconds)
        {
            var element = item.miniCard!.GetUIElement();
            var from = uiGridItems.CellOffset(element.Row, element.Column);
            PutInCell(element, item.orderIndex);
            var to = uiGridItems.CellOffset(element.Row, element.Column);
            if (hint is AnimationHint.ActiveToCollection or AnimationHint.CollectionToActive)
            {
                element.ZIndex = FlyingZIndex;
                from = hint == AnimationHint.CollectionToActive ? PlaceOfSlot(slot) ?? to : to;
            }
            element.Offset += from - to;
            Tween.CancelAll(element.SceneObject);
            Tween
                .Value(element.SceneObject, element.Offset, Vector2.Zero, seconds, Step)
                .Ease(TweenEase.CubicInOut)
                .OnComplete(() => element.ZIndex = 0);

            void Step(Vector2 offset)
            {
                element.Offset = offset;
                if (rerenderCardDuringSort)
                    element.InvalidateRender();
            }
        }

        /// <summary>From the group's grid to one of the screen's slots; null on a screen without slots.</summary>
        Vector2? PlaceOfSlot(int slot) =>
            Helper.FindInChildren<UIGrid>(uiGridItems.Root?.SceneObject, "Grid: Cards") is { } slots
                ? slots.CellOffset(0, slot + 1) + UIUtility.Offset(slots, uiGridItems)
                : null;

        /// <summary>What an entry is sorted by. Keys in descending order have their sign turned.</summary>
        public sealed class ItemSortData
        {
            public int level;
            public int rarity;
            public string name = "";
        }
    }
}
