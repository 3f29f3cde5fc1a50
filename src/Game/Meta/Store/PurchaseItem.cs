// UNFINISHED: the prices by currency, which the store's screens will ask for, are missing.
/// <summary>Something that is sold for the game's own money.</summary>
public sealed class PurchaseItem
{
    public string id = "";
    public string[] items = []; // the cards that it grants
    public string[] costs = []; // each a commodity, a colon and an amount; the first is its price
    public string context = ""; // tells apart items that grant the same card
    public string[] visibilityCriteria = [];
    public bool discountWeapon;
    public string cardIcon = "";

    public string Commodity() => costs.FirstOrDefault() ?? "";

    public bool ExtractCommodityTypeAndValue(out string commodity, out int value)
    {
        value = 0;
        return CommodityText.TrySplit(Commodity(), out commodity, out var amount) && int.TryParse(amount, out value);
    }
}
