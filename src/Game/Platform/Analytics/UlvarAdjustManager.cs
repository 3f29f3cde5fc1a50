using Ulvar;

/// <summary>The game's way to the service that tells where players heard of it. Testers are never reported.</summary>
public static class UlvarAdjustManager
{
    /// <summary>The milestones. Tables and the player's stored list name them as they are spelled here.</summary>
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

    /// <summary>Whether what it is told goes anywhere.</summary>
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

    /// <param name="token">The product's own.</param>
    public static void LogIAPEvent(string token, double price, string? currency, string? transactionId) =>
        Track(EventInds.Iap, token, new Payment(price, currency ?? "", transactionId ?? ""));

    static void Track(EventInds index, string token, Payment? payment)
    {
        if (Reports && index is >= 0 and < EventInds.Count)
            Guard(() => service!.Track(token, payment));
    }

    /// <summary>Without an account's tokens in the settings, a milestone goes by its name.</summary>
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
