using Ulvar;

/// <summary>Connects the game to the service that shows where players heard of it. Never reports testers.</summary>
public static class UlvarAdjustManager
{
    /// <summary>The milestones. These names are also used in tables and in the player's stored list.</summary>
    public enum EventInds
    {
        AppToken,
        DeviceBlocked,
        FbSignup,
        Iap1535,
        Iap15,
        Iap35,
        RateGame,
        TutorialComplete,
        Zone1Complete,
        Zone2Complete,
        Zone3Complete,
        Zone4Complete,
        Zone5Complete,
        PvPleague1to5,
        PvPleague6to10,
        LegendLeague1,
        LegendLeague2,
        LegendLeague3,
        LegendLeague4,
        LegendLeague5,
        PlayerLevel10,
        PlayerLevel20,
        PlayerLevel30,
        AbandonedPurchase,
        Iap,
        Count,
    }

    static bool initialised;
    static IAttribution? service;

    static UlvarAdjustManager() => Engine.Ended += static () => (initialised, service) = (false, null);

    /// <summary>Whether reports are sent anywhere.</summary>
    public static bool Reports => service != null && AnalyticsDataManager.TestUserVal() == 0;

    /// <summary>Only the first call counts.</summary>
    public static void Init()
    {
        if (initialised)
            return;
        initialised = true;
        Log.Info("UlvarAjustManager.Init");
        Guard(() =>
        {
            var started = new LocalAttribution();
            started.Start(TokenOf(EventInds.AppToken), AnalyticsDataManager.UpdateAdjustProperties);
            service = started;
        });
    }

    public static void LogEvent(EventInds index) => Track(index, TokenOf(index), payment: null);

    public static void LogRevenueEvent(EventInds index, double price, string? currency, string? transactionId) =>
        Track(index, TokenOf(index), new Payment(price, currency ?? "", transactionId ?? ""));

    /// <param name="token">The product's token.</param>
    public static void LogIAPEvent(string token, double price, string? currency, string? transactionId) =>
        Track(EventInds.Iap, token, new Payment(price, currency ?? "", transactionId ?? ""));

    static void Track(EventInds index, string token, Payment? payment)
    {
        if (Reports && index is >= 0 and < EventInds.Count)
            Guard(() => service!.Track(token, payment));
    }

    /// <summary>If the settings have no tokens for an account, uses the milestone's name.</summary>
    static string TokenOf(EventInds index) =>
        UlvarPluginSettings.Instance.attributionTokens.ElementAtOrDefault((int)index) ?? index.ToString();

    static void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
