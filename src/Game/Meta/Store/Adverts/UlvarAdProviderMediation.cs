/// <summary>Plays the rewarded videos of a network, and passes on how each has ended.</summary>
public sealed class UlvarAdProviderMediation(IAdvertNetwork network) : UlvarAdProvider, IAdvertListener
{
    /// <summary>
    /// Stays empty until Initialize has read the setting, so a request with no zone needs
    /// Initialize first.
    /// </summary>
    string usualZone = "";
    /// <summary>
    /// Follows the network's last report, except that showing an advert clears it.
    /// </summary>
    bool available;
    bool rewarded;

    public void Initialize()
    {
        Log.Info("[ADS] the provider starts");
        // Must be set before the first request, because Resolve puts it in place of a null or
        // empty zone.
        usualZone = Ulvar.UlvarPluginSettings.FuseAndroidZoneID;
        network.Listener = this;
        network.UserId = UlvarAdManager.Instance.CustomID;
    }

    public void CacheVideoAd(string zone) => network.Preload(Resolve(zone, "loading"));

    public void ShowVideoAd(string zone)
    {
        // Showing uses up the advert, so none counts as ready until OnAvailability reports the
        // next one.
        available = false;
        network.UserId = UlvarAdManager.Instance.CustomID;
        network.Show(Resolve(zone, "showing"));
    }

    /// <summary>
    /// One flag serves all zones, so the argument has no bearing on the answer.
    /// </summary>
    public bool IsVideoAvailable(string zone) => available;

    public void CacheInterstitialAd(string zone) => CacheVideoAd(zone);

    public void ShowInterstitialAd(string zone) => ShowVideoAd(zone);

    public void OnAvailability(bool available, string? error)
    {
        Log.Info(available ? "[ADS] an advert is ready" : $"[ADS] there is no advert: {error}");
        this.available = available;
    }

    public void OnCompleted()
    {
        Log.Info("[ADS] the advert was watched, and has earned its reward");
        rewarded = true;
    }

    public void OnFailedToDisplay()
    {
        Log.Error($"[ADS] the advert can't be shown; rewarded: {rewarded}");
        UlvarAdManager.OnVideoFailed?.Invoke();
    }

    public void OnClosing()
    {
        UlvarAdManager.OnVideoFinished?.Invoke(rewarded);
        // Interstitials run through the video methods, and closing doesn't tell which kind was
        // shown, so both events are raised.
        UlvarAdManager.OnInterstitialFinished?.Invoke();
        // Cleared only after the handlers have received it, so that the next advert starts without
        // a reward.
        rewarded = false;
    }

    string Resolve(string zone, string doing)
    {
        var resolved = string.IsNullOrEmpty(zone) ? usualZone : zone;
        Log.Info($"[ADS] {doing} an advert for zone {resolved}");
        return resolved;
    }
}
