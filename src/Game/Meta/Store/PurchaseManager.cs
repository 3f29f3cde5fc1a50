// UNFINISHED: it has no products, and nothing can be bought.
/// <summary>Sells the player what the game offers for real money.</summary>
public sealed class PurchaseManager : MonoSingletonAuto<PurchaseManager>
{
    bool started;

    /// <summary>Makes the link to the shop, long before the player's profile is known.</summary>
    public void InitEarly()
    {
        if (started)
            return;
        started = true;
        Log.Info("InitEarly");
        IAPManager.Create();
    }
}
