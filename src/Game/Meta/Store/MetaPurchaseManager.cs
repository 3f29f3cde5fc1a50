/// <summary>The catalogue of what is sold for the game's own money.</summary>
public sealed class MetaPurchaseManager : MonoSingletonAuto<MetaPurchaseManager>
{
    public sealed class ListPurchaseItem
    {
        public List<PurchaseItem> data = [];
    }

    List<PurchaseItem> metaPurchaseItems = [];

    public int EnumerateData() => 1;

    public void LoadData() =>
        ServerDataManager.Instance.RequestDataFile2(
            DataFiles.Purchases,
            text =>
                metaPurchaseItems = UlvarJson.ToObject<ListPurchaseItem>(text, UlvarJson.JsonLib.EngineJson)?.data ?? []
        );

    public PurchaseItem? GetPurchaseItem(string uid) => metaPurchaseItems.FindLast(item => item.id == uid);

    /// <summary>None when nothing grants the card.</summary>
    public List<PurchaseItem>? GetPurchaseItemsByCardID(string friendlyID) =>
        metaPurchaseItems.FindAll(item => item.items.Contains(friendlyID)) is { Count: > 0 } found ? found : null;

    public List<PurchaseItem>? GetPurchaseItemsByCardIDAndContext(string friendlyID, string context) =>
        GetPurchaseItemsByCardID(friendlyID)?.FindAll(item => item.context == context);
}
