// UNFINISHED: no zone has an advert yet, and none is cached.
/// <summary>The adverts that the player can watch for a reward.</summary>
public sealed class AdManager : MonoSingletonAuto<AdManager>
{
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

    public void Cache(bool force) { }

    public bool GetHasItem(Zone zone) => false;

    public void Play(Zone zone, Action? onSuccess, Action? onFailure) => onFailure?.Invoke();

    /// <summary>The advert of one zone.</summary>
    public abstract class ZoneData
    {
        public abstract string ID { get; }

        public abstract bool GetCanView(out Result reason);

        /// <returns>Whether it has begun.</returns>
        public abstract bool Show();
    }
}
