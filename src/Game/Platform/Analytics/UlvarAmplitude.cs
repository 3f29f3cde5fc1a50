/// <summary>Connects the game to the service that shows how it is played. Calls do nothing before it starts.</summary>
public static class UlvarAmplitude
{
    static bool initialised;
    static IProductAnalytics? service;

    static UlvarAmplitude() => Engine.Ended += static () => (initialised, service) = (false, null);

    /// <summary>Only the first call counts.</summary>
    public static void Init()
    {
        if (initialised)
            return;
        initialised = true;
        Log.Info("UlvarAmplitude.Init");
        try
        {
            var started = new LocalAnalytics();
            started.Start(Ulvar.UlvarPluginSettings.AmplitudeAPIKeyProd);
            service = started;
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    /// <returns>-1 until the service has started.</returns>
    public static long GetSessionId() => service?.SessionId ?? -1;

    public static void SetUserId(string id) => service?.SetUserId(id);

    public static void SetUserProperties(IReadOnlyDictionary<string, object?> properties) =>
        service?.SetUserProperties(properties);

    public static void SetUserProperty(string name, object? value) =>
        SetUserProperties(new Dictionary<string, object?> { [name] = value });

    /// <summary>Sets a property only if the player doesn't have it yet.</summary>
    public static void SetOnceUserProperty(string name, object? value) => service?.SetUserPropertyOnce(name, value);

    public static void LogEvent(string name, IReadOnlyDictionary<string, object?>? properties = null) =>
        service?.LogEvent(name, properties ?? new Dictionary<string, object?>());

    public static void LogRevenue(Revenue revenue, IReadOnlyDictionary<string, object?>? properties) =>
        service?.LogRevenue(revenue, properties ?? new Dictionary<string, object?>());
}
