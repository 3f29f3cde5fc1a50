/// <summary>Sells the player what the game offers for real money.</summary>
public sealed class PurchaseManager : MonoSingletonAuto<PurchaseManager>
{
    bool started;

    /// <summary>Opens the shop, long before the player's profile is known.</summary>
    public void InitEarly()
    {
        if (started)
            return;
        started = true;
        Log.Info("InitEarly");
        IAPManager.Create();
    }
}
