/// <summary>The game's only way to adverts, whichever network they come from.</summary>
public sealed class UlvarAdManager : MonoSingletonAuto<UlvarAdManager>
{
    public const string ProviderName = "local";

    static UlvarAdManager() =>
        Engine.Ended += static () => (OnVideoFinished, OnVideoFailed, OnInterstitialFinished) = (null, null, null);

    /// <summary>Gets whether the video was watched to its end.</summary>
    public static Action<bool>? OnVideoFinished { get; set; }

    public static Action? OnVideoFailed { get; set; }

    public static Action? OnInterstitialFinished { get; set; }

    public UlvarAdNetworks adNetwork { get; private set; }

    /// <summary>Tells the network who is watching, and what for.</summary>
    public string CustomID { get; set; } = "";

    public UlvarAdProvider? AdProvider { get; private set; }

    /// <summary>Runs at every boot; the provider is made only once.</summary>
    public static void Initialize(UlvarAdNetworks network, string? customID)
    {
        (Instance.adNetwork, Instance.CustomID) = (network, customID ?? "");
        if (network == UlvarAdNetworks.Mediation)
            Instance.AdProvider ??= new UlvarAdProviderMediation(new LocalAdvertNetwork(AdvertTips.Draw));
        else
            Log.Info("UlvarAdManager.Initialize No AdProvider");
        Instance.AdProvider?.Initialize();
    }

    public static void SetID(string ID) => Instance.CustomID = ID;

    public static bool IsVideoAvailable(string zone) =>
        ProviderFor(nameof(IsVideoAvailable))?.IsVideoAvailable(zone) == true;

    public static void CacheVideoAd(string zone) => Instance.AdProvider?.CacheVideoAd(zone);

    /// <returns>Whether there was a provider to ask.</returns>
    public static bool ShowVideoAd(string zone)
    {
        ProviderFor(nameof(ShowVideoAd))?.ShowVideoAd(zone);
        return Instance.AdProvider != null;
    }

    public static void CacheInterstitialAd(string zone) => Instance.AdProvider?.CacheInterstitialAd(zone);

    public static bool ShowInterstitialAd(string zone)
    {
        Instance.AdProvider?.ShowInterstitialAd(zone);
        return Instance.AdProvider != null;
    }

    static UlvarAdProvider? ProviderFor(string operation)
    {
        if (Instance.AdProvider == null)
            Log.Info($"UlvarAdManager.{operation} NULL AdProvider");
        return Instance.AdProvider;
    }
}

public enum UlvarAdNetworks
{
    None = 0,
    Mediation = 6,
}
