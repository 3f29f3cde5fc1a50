/*
 * Compares the price of each offer that has no "cm" in its meta with what the same goods cost in
 * other sales. Check gathers those sales in one list, the catalogue first and then the offers with
 * "cm". Fault adds up what Worth finds for each reward in the offer's currency, and holds both the
 * price and the former price against the sum. Costs and rewards are strings such as "name:count",
 * which Split takes apart.
 */
namespace Vaskel.Content.Tests;

/// <summary>
/// An offer costs less than its goods do elsewhere, and the former price that it strikes out is what they do cost there: in
/// the catalogue, or in the store's smallest packs.
/// </summary>
sealed class OffersAreBargains : ContentRule
{
    const string Gold = "commodityHard";
    const double LeewayForRounding = 0.05;

    public override IEnumerable<string> Check(ShippedContent content)
    {
        // A lookup gives an empty sequence for a key that it lacks, so both halves can be read
        // even if one has no offers.
        var offers = content.Table<List<Offer>>("Offers.JSON").ToLookup(offer => Value(offer, "cm") != null);
        List<Offer> usual =
        [
            .. from item in content.Table<List<PurchaseItem>>("Purchase.JSON")
            select new Offer { cost = item.Commodity(), rewards = item.items },
            .. offers[true],
        ];
        return from offer in offers[false]
            where Fault(offer, usual) is not null
            select $"The offer {offer.id} {Fault(offer, usual)}";
    }

    static string? Fault(Offer offer, List<Offer> usual)
    {
        var (currency, price) = Split(offer.cost);
        var worths = offer.rewards.Select(reward => Worth(reward, currency, usual)).ToList();
        var worth = worths.Sum();
        var former = Value(offer, "op");
        // Has to come before the comparisons, because Sum skips nulls and would give too low a
        // worth. Without a full worth, the only fault is to claim a former price.
        if (worths.Contains(null))
            return former == null ? null : "has a former price, but not all of it is sold elsewhere";
        if (price >= worth)
            return $"costs {price}, and its goods elsewhere only {worth:0.#}";
        // For goods worth 100, a former price of 96 passes, while 94 and 101 are reported.
        if (former != null && (double.Parse(former) / worth) is > 1 or < 1 - LeewayForRounding)
            return $"strikes out {former}, but its goods cost {worth:0.#} elsewhere";
        return null;
    }

    /// <summary>None for what isn't sold. Gold buys cash, and so all that cash buys.</summary>
    static double? Worth(string goods, string currency, List<Offer> usual)
    {
        var (name, count) = Split(goods);
        // Only a sale of a single kind of goods tells what one unit costs.
        var sales = usual.FindAll(sale => sale.rewards is [var only] && Split(only).Name == name);
        // If 100 pieces cost 5, then 300 are worth 300 * 5 / 100 = 15. The first sale in the
        // currency counts.
        if (sales.Find(sale => Split(sale.cost).Name == currency) is { } direct)
            return count * Split(direct.cost).Count / Split(direct.rewards[0]).Count;
        // Two steps: if 10 pieces cost 200 cash and 200 cash are worth 4 gold, then 5 pieces are
        // worth 5 * 4 / 10 = 2 gold. A null from the inner call makes the whole result null.
        return currency == Gold && sales is [var first, ..]
            ? count * Worth(first.cost, Gold, usual) / Split(first.rewards[0]).Count
            : null;
    }

    /// <summary>
    /// What isn't exactly a name and a count counts as one piece of that name.
    /// </summary>
    static (string Name, double Count) Split(string amount) =>
        amount.Split(':') is [var name, var count] ? (name, double.Parse(count)) : (amount, 1);

    static string? Value(Offer offer, string key) => MenuMode_Helpers.GetCommaSeparatedProperty(offer.meta, key);

    sealed class Offer
    {
        public string id = "";
        public string cost = "";
        public string[] rewards = [];
        public string meta = "";
    }
}
