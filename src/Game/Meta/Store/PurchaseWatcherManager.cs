/// <summary>Follows purchases that are under way until they have arrived.</summary>
public sealed class PurchaseWatcherManager : MonoSingletonAuto<PurchaseWatcherManager>
{
    // UNFINISHED: no purchases are watched yet, so none is being checked.
    public bool GetInPurchaseConsumeCheck() => false;
}
