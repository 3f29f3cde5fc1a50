/// <summary>The adverts that the player can watch for a reward. The server decides what each pays, and how often.</summary>
public sealed partial class AdManager : MonoSingletonAuto<AdManager>
{
    static readonly Dictionary<Zone, ZoneData> data = new()
    {
        [Zone.DoubleMissionRewards] = new("DoubleMissionRewards", "commodityT2XMsnRwd", "ad000001"),
        [Zone.DoublePlayerLevelUpRewards] = new("DoublePlayerLevelUp", "commodityT2XLvlUpRwd", "ad000002"),
        [Zone.Energy] = new("Energy", "commodityTEnergy", "ad000003"),
        [Zone.EnergyEvent] = new("EnergyEvent", "commodityTEEnergy", "ad000004"),
        [Zone.EnergyPvP] = new("EnergyPVP", "commodityTPEnergy", "ad000005"),
        [Zone.Hard] = new("Gold", "commodityTHard", "ad000006"),
        [Zone.MissionRetry] = new("MissionRetry", "commodityTMsnRetry", "ad000007"),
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

    public static bool IsEnabled =>
        MetaConstsManager.metaConsts is { enableVideoAd: true } consts
        && (consts.enableVideoAd_512 || !DeviceSettings.UseSmallMemoryModel);

    /// <summary>None while adverts are switched off.</summary>
    public ZoneData? GetItem(Zone zone) => IsEnabled ? data.GetValueOrDefault(zone) : null;

    public bool GetHasItem(Zone zone) => GetItem(zone) != null;

    /// <summary>All adverts are loaded and shown for this zone, whatever they pay.</summary>
    public string GetGenericZoneID() => GetItem(Zone.Hard)?.ID ?? "";

    public void Cache(bool force)
    {
        if (force || !UlvarAdManager.IsVideoAvailable(GetGenericZoneID()))
            UlvarAdManager.CacheVideoAd(GetGenericZoneID());
    }

    public void Play(Zone zone, Action? onSuccess, Action? onFailure) => Play(GetItem(zone), onSuccess, onFailure);

    /// <param name="onSuccess">Runs when the reward is in the profile.</param>
    public void Play(ZoneData? zoneData, Action? onSuccess, Action? onFailure)
    {
        if (zoneData == null || MenuController.Current is not { } menus)
        {
            onFailure?.Invoke();
            return;
        }
        menus.PlayUIAdMovie(
            zoneData,
            result =>
            {
                Cache(force: true);
                if (result == Result.Success)
                {
                    Claim(zoneData, onSuccess, onFailure);
                    return;
                }
                zoneData.ShowViewFailureDialog(result);
                onFailure?.Invoke();
            }
        );
    }

    static void Claim(ZoneData zone, Action? onSuccess, Action? onFailure)
    {
        UIHelper.ShowServerWaitDialog(0);
        zone.RequestReward(handle =>
        {
            if (handle.AckResponse())
                return; // the game restarts
            UIHelper.DismissServerWaitDialog();
            if (handle.ResponseFail)
                ZoneData.ShowRewardFailureDialog();
            (handle.ResponseFail ? onFailure : onSuccess)?.Invoke();
        });
    }
}
