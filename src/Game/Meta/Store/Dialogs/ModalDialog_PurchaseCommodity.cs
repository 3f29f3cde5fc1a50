// UNFINISHED: the store has nothing to sell, and closes before it opens.
/// <summary>The store.</summary>
public static class ModalDialog_PurchaseCommodity
{
    public enum StoreType
    {
        None,
        Offers,
        Cash,
        Hard,
        Consumables_All,
        Consumables_ArmourPierce,
        Consumables_SlowMo,
    }

    public static bool GetHasOfferContent(StoreType storeType) => false;

    public static bool GetIsDialogTopmost() => false;

    public static bool GetIsDialogActive() => false;

    public static void Show(Action? onClose) => onClose?.Invoke();

    public static void Show(StoreType storeType, Action? onClose, bool allowBackToMainStore) => onClose?.Invoke();
}
