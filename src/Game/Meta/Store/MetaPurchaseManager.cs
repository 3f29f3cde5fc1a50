/// <summary>The catalogue of what is sold for the game's own money.</summary>
public sealed class MetaPurchaseManager : MonoSingletonAuto<MetaPurchaseManager>
{
    List<PurchaseItem> metaPurchaseItems = [];

    public int EnumerateData() => 1;

    public void LoadData() => DataTable.Request<PurchaseItem>(DataFiles.Purchases, rows => metaPurchaseItems = rows);

    public PurchaseItem? GetPurchaseItem(string uid) => metaPurchaseItems.FindLast(item => item.id == uid);

    /// <summary>Null if nothing grants the card.</summary>
    public List<PurchaseItem>? GetPurchaseItemsByCardID(string friendlyID) =>
        metaPurchaseItems.FindAll(item => item.items.Contains(friendlyID)) is { Count: > 0 } found ? found : null;

    public List<PurchaseItem>? GetPurchaseItemsByCardIDAndContext(string friendlyID, string context) =>
        GetPurchaseItemsByCardID(friendlyID)?.FindAll(item => item.context == context);
}
