/// <summary>The adverts that the player can watch for a reward. The server decides what each pays, and how often.</summary>
public sealed partial class AdManager : MonoSingletonAuto<AdManager>
{
    /// <summary>
    /// Unknown has no row, so GetItem returns null for it just as it does while adverts are off.
    /// </summary>
    static readonly Dictionary<Zone, ZoneData> data = new()
    {
        [Zone.DoubleMissionRewards] = Row(Advert.DoubleMissionRewards, "ad000001"),
        [Zone.DoublePlayerLevelUpRewards] = Row(Advert.DoubleLevelUpRewards, "ad000002"),
        [Zone.Energy] = Row(Advert.Energy, "ad000003"),
        [Zone.EnergyEvent] = Row(Advert.EventEnergy, "ad000004"),
        [Zone.EnergyPvP] = Row(Advert.DuelEnergy, "ad000005"),
        [Zone.Hard] = Row(Advert.Gold, "ad000006"),
        [Zone.MissionRetry] = Row(Advert.MissionRetry, "ad000007"),
    };

    public enum Zone
    {
        Unknown,
        DoubleMissionRewards,
        DoublePlayerLevelUpRewards,
        Energy,
        EnergyEvent,
        EnergyPvP,
        Hard,
        MissionRetry,
    }

    public enum Result
    {
        Success,
        Failure,
        QuantityBlocked,
        Skipped,
    }

    /// <summary>
    /// Off until the constants are loaded. A device with the small memory model needs
    /// enableVideoAd_512 as well as enableVideoAd.
    /// </summary>
    public static bool IsEnabled =>
        MetaConstsManager.metaConsts is { enableVideoAd: true } consts
        && (consts.enableVideoAd_512 || !DeviceSettings.UseSmallMemoryModel);

    /// <summary>Null while adverts are switched off.</summary>
    public ZoneData? GetItem(Zone zone) => IsEnabled ? data.GetValueOrDefault(zone) : null;

    /// <summary>
    /// Says only that adverts are on and the zone has a row. Whether a view is left or a video is
    /// loaded is for GetCanView and GetIsAdCached to tell.
    /// </summary>
    public bool GetHasItem(Zone zone) => GetItem(zone) != null;

    /// <summary>All adverts are loaded and shown for this zone, whatever they pay.</summary>
    public string GetGenericZoneID() => GetItem(Zone.Hard)?.ID ?? "";

    public void Cache(bool force)
    {
        // Force asks for a video even if one is available; otherwise it is requested only when
        // none is.
        if (force || !UlvarAdManager.IsVideoAvailable(GetGenericZoneID()))
            UlvarAdManager.CacheVideoAd(GetGenericZoneID());
    }

    public void Play(Zone zone, Action? onSuccess, Action? onFailure) => Play(GetItem(zone), onSuccess, onFailure);

    /// <param name="onSuccess">Runs when the reward is in the profile.</param>
    public void Play(ZoneData? zoneData, Action? onSuccess, Action? onFailure)
    {
        // Without an advert or a current menu nothing can be shown, so onFailure runs at once and
        // no dialog appears.
        if (zoneData == null || MenuController.Current is not { } menus)
        {
            onFailure?.Invoke();
            return;
        }
        menus.PlayUIAdMovie(
            zoneData,
            result =>
            {
                // Comes before the result is looked at, so the next video is requested however
                // this one ended.
                Cache(force: true);
                if (result == Result.Success)
                {
                    // Success means only that the viewing went well. Claim now decides which
                    // callback runs, so the return keeps onFailure below from running too.
                    Claim(zoneData, onSuccess, onFailure);
                    return;
                }
                zoneData.ShowViewFailureDialog(result);
                onFailure?.Invoke();
            }
        );
    }

    static ZoneData Row(Advert advert, string id) => new(advert.Name, advert.Card, id);

    static void Claim(ZoneData zone, Action? onSuccess, Action? onFailure)
    {
        // Stays up until the server answers, and the handler below takes it down.
        UIHelper.ShowServerWaitDialog(0);
        zone.RequestReward(handle =>
        {
            // Leaves before the dismissal, so the wait dialog stays up and neither callback runs.
            if (handle.AckResponse())
                return; // the game restarts
            // Goes first, so that the wait dialog is gone before the failure dialog or a callback
            // opens something else.
            UIHelper.DismissServerWaitDialog();
            if (handle.ResponseFail)
                ZoneData.ShowRewardFailureDialog();
            (handle.ResponseFail ? onFailure : onSuccess)?.Invoke();
        });
    }
}
