/*
 * Checks the shop's tables against the cards in two directions. All names in the catalogue,
 * chests, offers and star bar must belong to a card or a chest, and each card on sale must be
 * found in the catalogue item it points to. Check gathers both sides into lists first, so that a
 * single pair of queries can report every fault with its place.
 */
namespace Vaskel.Content.Tests;

/// <summary>All that is sold, drawn or given as a reward exists, and all that can be bought has its price.</summary>
sealed class EconomyResolves : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        var cards = content.Table<AllTheCards>("AllTheCards2.JSON");
        var catalogue = content.Table<List<PurchaseItem>>("Purchase.JSON");
        var chests = content.Table<List<GachaManager.SSGachaInfo>>("Gacha.JSON");
        // Kept apart from the other cards, since perks and gear are needed again below for what is
        // sold.
        EquippableBaseCardDefinition[] equippables = [.. cards.perkCardDefinitions, .. cards.gearCardDefinitions];
        CardDefinition[] all =
        [
            .. equippables,
            .. cards.weaponCardDefinitions,
            .. cards.commodityCardDefinitions,
            .. cards.miscCardDefinitions,
        ];
        // Chests stand beside cards here because a reward may be either. Items may also name their
        // costs, which are looked up in the same set.
        HashSet<string> known = [.. all.Select(card => card.friendlyID), .. chests.Select(chest => chest.name!)];
        (string Place, IEnumerable<string> Rewards)[] lists =
        [
            .. catalogue.Select(item => (item.id, item.items.Concat(item.costs))),
            .. chests.Select(chest => (chest.name!, (chest.commodities ?? []).AsEnumerable())),
            .. Rewarding("Offers.JSON"),
            .. Rewarding("StarBar.JSON"),
            ("The server", ["supplyDrop", "supplyDropEpic"]),
        ];
        (string Card, string Item)[] sold =
        [
            .. cards
                .weaponCardDefinitions.Where(card => !card.hideInMenu)
                .Select(card => (card.friendlyID, card.purchaseID)),
            .. equippables
                .Where(card => card.purchaseID != "")
                .Select(card => ($"{card.friendlyID}_1_1", card.purchaseID)),
        ];
        // A reward may carry more after a colon: of \"coins:50\" just \"coins\" is looked up. A
        // sale needs one item with the right id that contains the card and has at least one cost,
        // so an item without costs is a fault. Perks and gear are sold as the id with \"_1_1\"
        // added, such as \"Grip_1_1\". Hidden weapons, and perks and gear without a purchaseID,
        // need no item.
        return
        [
            .. from list in lists
            from reward in list.Rewards
            where !known.Contains(reward.Split(':')[0])
            select $"{list.Place} names {reward}, which is neither a card nor a chest",
            .. from sale in sold
            where
                !catalogue.Exists(item =>
                    item.id == sale.Item && item.items.Contains(sale.Card) && item.costs.Length > 0
                )
            select $"{sale.Card} is not sold by the catalogue's item \"{sale.Item}\"",
        ];

        // Rows are named by their table, so a fault tells the file and the reward but not the row.
        IEnumerable<(string, IEnumerable<string>)> Rewarding(string table) =>
            content.Table<List<Row>>(table).Select(row => (table, row.rewards.AsEnumerable()));
    }

    sealed class Row
    {
        /// <summary>
        /// Starts empty, so a row without rewards adds nothing to check.
        /// </summary>
        public string[] rewards = [];
    }
}
