/// <summary>Reports to the service that shows how the game is played.</summary>
public static class UlvarAmplitude
{
    static bool initialised;

    static UlvarAmplitude() => Engine.Ended += static () => initialised = false;

    /// <summary>Only the first call counts.</summary>
    public static void Init()
    {
        if (initialised)
            return;
        initialised = true;
        Log.Info("UlvarAmplitude.Init");
    }
}
