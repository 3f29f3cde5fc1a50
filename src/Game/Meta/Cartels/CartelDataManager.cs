// UNFINISHED: no cartel is fetched yet.
/// <summary>Keeps what is known of cartels.</summary>
public sealed class CartelDataManager : MonoSingletonAuto<CartelDataManager>
{
    /// <param name="onComplete">Is told whether it failed.</param>
    public void CachePlayerCartel(Action<bool> onComplete, bool forceRefresh) => onComplete(false);

    public MetaCartel? GetCachedPlayerCartel() => null;
}
