/// <summary>Something that is sold for the game's own money.</summary>
public sealed class PurchaseItem
{
    public const int goldCostNotFound = 99999999;
    public const int cashCostNotFound = goldCostNotFound;
    public const int tokenCostNotFound = goldCostNotFound;

    public string id = "";
    public string[] items = []; // the cards that it grants
    public string[] costs = []; // each a commodity, a colon and an amount; the first is its price
    public string context = ""; // distinguishes items that grant the same card
    public string[] visibilityCriteria = [];
    public bool discountWeapon;
    public string cardIcon = "";

    /// <summary>In bullion, in spite of the name.</summary>
    public int GoldCost => CommodityCost(Commodities.Bullion, goldCostNotFound);

    public int CashCost => CommodityCost(Commodities.Cash, cashCostNotFound);

    public int TokenCost => CommodityCost("commodityToken", tokenCostNotFound);

    public int DiscountGoldCost => GoldCost;

    public int DiscountCashCost => CashCost;

    public int DiscountTokenCost => TokenCost;

    public bool CanBuyWithGold => GoldCost != goldCostNotFound;

    public bool CanBuyWithCash => CashCost != cashCostNotFound;

    public bool CanBuyWithTokens => TokenCost != tokenCostNotFound;

    /// <summary>The price. Empty for an item without costs.</summary>
    public string Commodity() => costs.FirstOrDefault() ?? "";

    public int CommodityCost(string commodity, int notFound) =>
        CommodityText.TryParse(
            Array.Find(costs, cost => cost.Contains(commodity, StringComparison.Ordinal)),
            out _,
            out var amount
        )
            ? amount
            : notFound;

    public bool ExtractCommodityTypeAndValue(out string commodity, out int value) =>
        CommodityText.TryParse(Commodity(), out commodity, out value);
}
