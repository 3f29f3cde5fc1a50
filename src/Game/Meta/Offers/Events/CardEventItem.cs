/// <summary>A pack of cards that is sold at scheduled times. Its prices and contents are in the catalogue.</summary>
public sealed class CardEventItem
{
    public string friendlyID = ""; // also the name of its gacha table
    public string uid = "";
    public string[] purchaseUIDs = []; // one for each price at which it is sold
    public string[] exampleRewards = [];
    public string metaData = ""; // how it is presented, as for an offer

    public int GetCount() => purchaseUIDs.Length;

    public string PurchaseUID(int index) => purchaseUIDs.ElementAtOrDefault(index) ?? "";

    /// <summary>The price; empty if the catalogue lacks the item.</summary>
    public string Commodity(int index) => Sold(index)?.Commodity() ?? "";

    public bool ExtractCommodityTypeAndValue(int index, out string commodity, out int value)
    {
        (commodity, value) = ("", 0);
        return Sold(index)?.ExtractCommodityTypeAndValue(out commodity, out value) == true;
    }

    public int NumCardPulls(int index) => Sold(index)?.items.Length ?? 0;

    public string[] GetExampleRewardsForRegion() => OfferController.ItemData.WithinReach(exampleRewards);

    PurchaseItem? Sold(int index) => MetaPurchaseManager.Instance.GetPurchaseItem(PurchaseUID(index));
}
