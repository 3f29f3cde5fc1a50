/// <summary>For the service that shows how the game is played. So far it only logs its start and reports nothing.</summary>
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
