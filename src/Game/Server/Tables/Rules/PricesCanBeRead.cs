/// <summary>Something with an unreadable price can't be bought, and players who try are refused.</summary>
sealed class PricesCanBeRead : TableRule
{
    /// <summary>
    /// Gathers prices from the catalogue, cards, offers, missions and constants, each with the
    /// place to name in a fault. Offers that cost a product are left out, since a product id isn't
    /// an amount of a commodity, and missions may lack either list of costs. All faults are
    /// collected before the method returns, so if a table can't be read, none of this rule's own
    /// faults are reported, only that table.
    /// </summary>
    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        var consts = tables.Consts;
        var constants = ProfileManager.CreateTweakFileName();
        (string Place, IEnumerable<string> Prices)[] lists =
        [
            .. tables.Catalogue.Select(static item => ($"{DataFiles.Purchases}: {item.id}", item.costs.AsEnumerable())),
            .. tables.AllCards.Select(static card =>
                ($"{DataFiles.Cards}: {card.friendlyID}", card.levelUpCost.AsEnumerable())
            ),
            .. tables
                .Offers.Where(static offer => !CommodityText.IsProduct(offer.cost))
                .Select(static offer => ($"{DataFiles.Offers}: {offer.id}", new[] { offer.cost }.AsEnumerable())),
            .. tables.Missions.Select(static entry =>
                (
                    MissionsCanBePlayed.PlaceOf(entry.Region, entry.Mission),
                    (entry.Mission.costs ?? []).Concat(entry.Mission.costsb ?? [])
                )
            ),
            ($"{constants}: {nameof(consts.energyCost)}", consts.energyCost),
            ($"{constants}: {nameof(consts.pvpEnergyCost)}", consts.pvpEnergyCost),
            ($"{constants}: {nameof(consts.eventEnergyCost)}", consts.eventEnergyCost),
            ($"{constants}: {nameof(consts.cartelCostToCreate2)}", [consts.cartelCostToCreate2]),
        ];
        (string Card, string Item)[] sold =
        [
            .. tables
                .CardTable.weaponCardDefinitions.Where(static card => !card.hideInMenu && card.gachaID == "")
                .Select(static card => (card.friendlyID, card.purchaseID)),
            .. tables
                .AllCards.OfType<EquippableBaseCardDefinition>()
                .Where(static card => card.purchaseID != "")
                .Select(static card => ($"{card.friendlyID}_1_1", card.purchaseID)),
        ];
        // An unreadable price is grave and stops the server, while a card without a sale is only
        // odd. Empty text is a valid price, so an item with the costs [""] is free and counts as
        // selling its card, but one with no costs at all doesn't. Equippable cards are sought with
        // a suffix: for a card "x", the item has to contain "x_1_1".
        return
        [
            .. from list in lists
            from price in list.Prices
            let fault = tables.FaultOfPrice(price)
            where fault != null
            select Grave($"{list.Place}: {fault}"),
            .. from sale in sold
            where
                !tables.Catalogue.Exists(item =>
                    item.id == sale.Item && item.items.Contains(sale.Card) && item.costs.Length > 0
                )
            select Odd($"{DataFiles.Purchases}: {sale.Card} is not sold by the item \"{sale.Item}\""),
        ];
    }
}
