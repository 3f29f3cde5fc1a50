// UNFINISHED: nothing opens it yet.
/// <summary>The small store, for gold in the middle of a match.</summary>
public static class ModalDialog_PurchaseCommodityLite
{
    public static bool GetIsDialogActive() => false;
}
