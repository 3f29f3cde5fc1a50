// UNFINISHED: it has nothing to sell.
/// <summary>The small store, for gold in the middle of a match.</summary>
public static class ModalDialog_PurchaseCommodityLite
{
    public enum StoreType
    {
        None,
        Cash,
        Hard,
    }

    public static bool GetHasOfferContent(StoreType storeType) => false;

    public static bool GetIsDialogTopmost() => false;

    public static bool GetIsDialogActive() => false;

    public static void Show(StoreType storeType) { }
}
