/*
 * Turns a table of reward strings by chest into groups of cards to show, and collects the cards
 * the player has for the first time. CardItemGroup.Build walks the chests and has CardItem.Build
 * sum up, look up and sort the rewards of each. One newCards list is passed through these calls,
 * so a card won in two chests is listed once. The levels are worked out last and over the groups
 * together, because an item's level depends on the items that come after it.
 */
using System.Globalization;

// From the server's reward strings to the cards that are shown.
public sealed partial class ModalDialog_CardReward
{
    /// <summary>The cards of one chest.</summary>
    public sealed record CardItemGroup(ChestType chestType, List<CardItem> cardList)
    {
        const string WithoutChest = "0";

        public bool HasChest => chestType is not (ChestType.None or ChestType.Empty);

        /// <param name="newCards">What the player owns for the first time, including weapons.</param>
        public static void Build(
            Dictionary<string, string[]>? veryRawRewardsTable,
            ChestType chestType,
            out List<CardItemGroup> groupList,
            out List<MetaCard> newCards
        )
        {
            (groupList, newCards) = ([], []);
            foreach (var (key, rewards) in veryRawRewardsTable ?? [])
            {
                // A chest that leaves no item gets no group, so a group has at least one card.
                // PopulateForGroup relies on this when it peeks at the first.
                if (CardItem.Build(rewards, newCards) is [_, ..] items)
                    groupList.Add(new CardItemGroup(key == WithoutChest ? ChestType.None : chestType, items));
            }
            CountLevelsBack(groupList);
        }

        // The profile has the levels after all chests. Each item ends where the next of its family begins.
        static void CountLevelsBack(List<CardItemGroup> groups)
        {
            Dictionary<MetaCard, int> levels = [];
            var items = groups.SelectMany(static group => group.cardList).Reverse();
            foreach (var item in items.Where(static item => item.card.Definition() is EquippableBaseCardDefinition))
            {
                // With level 5 in the profile, 2 copies in the first chest and 1 in the second,
                // the second item goes from 4 to 5 and the first from 2 to 4.
                item.newCount = levels.GetValueOrDefault(item.card, PerkManager.Instance.GetLevel(item.card));
                levels[item.card] = item.oldCount = item.newCount - (int)item.amount;
            }
        }
    }

    /// <summary>One card to be shown: the player's own for perks and gear, and a stand-in for a commodity.</summary>
    public sealed class CardItem(MetaCard card, bool showRarityAnim, long amount)
    {
        public readonly MetaCard card = card;
        public readonly CardRarity rarity = card.Rarity();
        public readonly bool showRarityAnim = showRarityAnim;
        public readonly long amount = amount;
        public int oldCount = -1; // the level of a perk or gear before this item
        /// <summary>
        /// Both stay at -1 for commodities, which CountLevelsBack passes over.
        /// </summary>
        public int newCount = -1;

        /// <summary>Commodities come first. Leaves out weapons, and what can't be understood.</summary>
        internal static List<CardItem> Build(string[]? veryRawRewards, List<MetaCard> newCards)
        {
            List<CardItem> items = [];
            foreach (var (id, copies) in SumUp(veryRawRewards ?? []))
            {
                var definition = CardDefinitionManager.Instance.CardDefinition(id);
                var item = definition switch
                {
                    EquippableBaseCardDefinition => ForOwned(id, definition.cardType, copies),
                    WeaponCardDefinition => null,
                    _ => ForCommodity(id),
                };
                if (item != null)
                    items.Add(item);
                // A weapon gets no item but may still be new, so its card is fetched from the
                // profile.
                var card =
                    definition is WeaponCardDefinition
                        ? ProfileManager.Instance.CardByFriendlyID(ProfileManager.WeaponCardType, id)
                        : item?.card;
                if (
                    card != null
                    && !newCards.Contains(card)
                    && CardUIStateManager.Instance.GetIsNewlyRewardedCard(card)
                )
                    newCards.Add(card);
            }
            // False sorts before true, and the sort is stable: within each half the cards keep the
            // order of the strings.
            return [.. items.OrderBy(static item => !item.card.IsCommodityCard)];
        }

        /// <summary>The number after a perk or gear counts its copies besides the first.</summary>
        static OrderedDictionary<string, int> SumUp(string[] rewards)
        {
            OrderedDictionary<string, int> copies = [];
            foreach (var reward in rewards.Where(static reward => !string.IsNullOrEmpty(reward)))
            {
                // A number of 2 after a perk gives 3 copies, and one that can't be parsed gives 1.
                // Other strings stay whole as the key, because ForCommodity reads the amount from
                // them.
                var (id, count) = (reward, 1);
                if (
                    CommodityText.TrySplit(reward, out var card, out var more)
                    && CardDefinitionManager.Instance.CardDefinition(card) is EquippableBaseCardDefinition
                )
                    (id, count) = (card, int.TryParse(more, CultureInfo.InvariantCulture, out var n) ? n + 1 : 1);
                copies[id] = copies.GetValueOrDefault(id) + count;
            }
            return copies;
        }

        /// <summary>
        /// Only the middle of the id's three parts is compared, so the card found may have another
        /// id than the reward. The result is null if the player has none of the family.
        /// </summary>
        static CardItem? ForOwned(string id, string cardType, int copies) =>
            id.Split('_') is [var family, _, _]
            && Array.Find(ProfileManager.Instance.Cards(cardType), card => CardFamily.Of(card.FID) == family)
                is { } owned
                ? new CardItem(owned, showRarityAnim: true, copies)
                : null;

        static CardItem? ForCommodity(string reward)
        {
            if (
                !MenuMode_Helpers.ShouldShowCard(reward, null)
                || CardDefinitionManager.Instance.DummyCardFromFriendlyID(reward) is not { } card
            )
                return null;
            // Without a readable value it counts as one piece, and the null type gives it the
            // rarity flourish.
            if (!new FriendlyIDData(reward).GetCommodityValue(out var type, out var amount))
                (type, amount) = (null, 1);
            // XUIFullScreenCard prints the amount from the card, not from the item.
            card.Value = amount;
            return amount > 0 ? new CardItem(card, type is null or "commodityTicket" or "commodityGem", amount) : null;
        }
    }
}
