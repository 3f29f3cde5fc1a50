/// <summary>Follows purchases that are under way until they have arrived.</summary>
public sealed class PurchaseWatcherManager : MonoSingletonAuto<PurchaseWatcherManager>;
