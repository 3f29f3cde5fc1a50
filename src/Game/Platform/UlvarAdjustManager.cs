/// <summary>For the service that tells where players heard of the game. So far it only logs its start.</summary>
public static class UlvarAdjustManager
{
    static bool initialised;

    static UlvarAdjustManager() => Engine.Ended += static () => initialised = false;

    /// <summary>Only the first call counts.</summary>
    public static void Init()
    {
        if (initialised)
            return;
        initialised = true;
        Log.Info("UlvarAjustManager.Init");
    }
}
