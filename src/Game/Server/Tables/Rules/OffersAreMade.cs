/*
 * Looks for offers, card events and scheduled turns that lead nowhere, and reports each as a fault
 * that isn't grave. An offer's kinds must be names from DynamicOfferManager, shelves listed in the
 * constants, or starter packs that fit a pattern. Events are then compared with the catalogue, and
 * turns with the events. Check is an iterator, so an unreadable table throws only when the
 * enumeration gets to it, and the faults found before that are kept by TableCheck.Run.
 */
using System.Text.RegularExpressions;

/// <summary>An offer needs an occasion that the game knows, and a price that the game can charge.</summary>
sealed class OffersAreMade : TableRule
{
    /// <summary>
    /// Reflection finds the public constants by their prefix, so a new offerType constant is
    /// accepted without a change here. Each must be a string, or the cast fails when the class is
    /// first used.
    /// </summary>
    static readonly string[] occasions =
    [
        .. typeof(DynamicOfferManager)
            .GetFields()
            .Where(static field => field.IsLiteral && field.Name.StartsWith("offerType", StringComparison.Ordinal))
            .Select(static field => (string)field.GetRawConstantValue()!),
    ];

    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        var consts = tables.Consts;
        string[] shelves =
        [
            .. consts.offerTypes_MET_Hard,
            .. consts.offerTypes_MET_Cash,
            .. consts.offerTypes_MET_Consumables,
            .. consts.offerTypes_MET_SpecialOffers,
            .. consts.offerTypes_InGame_ArmourPiercing,
            .. consts.offerTypes_InGame_SlowMo,
        ];
        // With the number of the player's weapons, and a variant.
        var variants = string.Join('|', consts.exp05Data.Alternatives.Select(Regex.Escape));
        // With the alternatives A and B, the prefix followed by "3A" or "12B" matches, but the
        // prefix with "3" alone doesn't. The anchors keep longer names from passing.
        var starter = new Regex($@"^{DynamicOfferManager.offerTypeStarterWeaponPack}\d+({variants})$");
        foreach (var offer in tables.Offers)
        {
            // Except compares whole names, including their case, and drops duplicates, so a kind
            // that an offer repeats is reported once.
            foreach (var kind in offer.kinds.Except([.. occasions, .. shelves]).Where(kind => !starter.IsMatch(kind)))
                yield return Odd($"{DataFiles.Offers}: {offer.id}: there is no occasion \"{kind}\", so it never comes");
            // A missing iapIds list counts as an empty one. Costs that aren't products are left to
            // PricesCanBeRead.
            if (CommodityText.IsProduct(offer.cost) && tables.BootTweak.iapIds?.Contains(offer.cost) != true)
                yield return Odd(
                    $"{DataFiles.Offers}: {offer.id}: {offer.cost} is not among the iapIds of {DataFiles.BootTweak}"
                );
        }
        var events = tables.Served.Rows<CardEventItem>(DataFiles.CardEvents);
        foreach (var pack in events)
        {
            // One and the same item has to bear the event's purchase id and contain its card; two
            // items that each meet half of this don't count.
            if (
                !tables.Catalogue.Exists(item => item.id == pack.PurchaseUID(0) && item.items.Contains(pack.friendlyID))
            )
                yield return Odd($"{DataFiles.CardEvents}: {pack.friendlyID} is not sold by its item of the catalogue");
        }
        foreach (var turn in tables.Served.Rows<CardEventScheduleItem>(DataFiles.CardEventSchedule))
        {
            // A length of zero is a fault as well. The three conditions share one message, so a
            // turn gets at most one fault.
            if (
                turn.StartDate() == null
                || turn.TotalMinutes() <= 0
                || !events.Exists(pack => pack.friendlyID == turn.friendlyID)
            )
                yield return Odd(
                    $"{DataFiles.CardEventSchedule}: the turn of {turn.friendlyID} lacks its event, its start or its length"
                );
        }
    }
}
