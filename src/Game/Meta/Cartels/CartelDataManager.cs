using System.Collections;

/// <summary>Keeps whole cartels, with their members, for some minutes after fetching them.</summary>
public sealed class CartelDataManager : MonoSingletonAuto<CartelDataManager>
{
    static readonly TimeSpan cartelDataCacheLifetime = TimeSpan.FromMinutes(5);

    readonly Dictionary<MetaID, CartelData> cartelDataCache = [];

    static MetaID? PlayerCartel => ProfileManager.Instance.GetProfile().CartelUID;

    /// <summary>Makes sure that there is a fresh entry. A null cartel has no entry, which is no failure.</summary>
    /// <param name="onComplete">Is told whether it failed.</param>
    public void CacheCartel(MetaID? cartelID, Action<bool>? onComplete, bool forceRefresh)
    {
        if (cartelID is not { Valid: true })
        {
            onComplete?.Invoke(false);
            return;
        }
        if (
            !forceRefresh
            && cartelDataCache.TryGetValue(cartelID, out var known)
            && ProfileManager.Instance.GetServerTime() - known.Timestamp <= cartelDataCacheLifetime
        )
        {
            onComplete?.Invoke(false);
            return;
        }
        cartelDataCache.Remove(cartelID);
        StartCoroutine(Fetch(cartelID, onComplete));
    }

    public void CachePlayerCartel(Action<bool>? onComplete, bool forceRefresh) =>
        CacheCartel(PlayerCartel, onComplete, forceRefresh);

    /// <summary>The entry, whatever its age.</summary>
    public CartelData? GetCachedCartel(MetaID? cartelID) =>
        cartelID is { Valid: true } ? cartelDataCache.GetValueOrDefault(cartelID) : null;

    public CartelData? GetCachedPlayerCartel() => GetCachedCartel(PlayerCartel);

    /// <summary>Also forgets the cartels that a search has found.</summary>
    public void DropAllCaches()
    {
        cartelDataCache.Clear();
        ProfileManager.Instance.DropCartelOverviews();
    }

    IEnumerator Fetch(MetaID cartelID, Action<bool>? onComplete)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        var profile = ProfileManager.Instance;
        MetaCartel? cartel = null;
        List<MetaCartelMember>? members = null;
        // Read as each reply comes, since the next reply, perhaps for another screen, brings another cartel.
        var request = profile.RequestCartelData(cartelID, _ => cartel = profile.CartelData);
        yield return request;
        var errorOccurred = request.AckResponse();
        if (!errorOccurred)
        {
            request = profile.RequestCartelMembers(cartelID, _ => members = profile.CartelMembers);
            yield return request;
            errorOccurred = request.AckResponse();
        }
        // A cartel that no longer exists comes without a name.
        if (!errorOccurred && cartel is { Name: not null })
            cartelDataCache[cartelID] = new CartelData(cartel, members ?? []);
        UIHelper.DismissServerWaitDialog();
        onComplete?.Invoke(errorOccurred);
    }

    /// <summary>A cartel as it was at some moment.</summary>
    public sealed class CartelData(MetaCartel cartel, List<MetaCartelMember> members)
    {
        /// <summary>By the server's clock.</summary>
        public DateTime Timestamp { get; } = ProfileManager.Instance.GetServerTime();

        /// <summary>How many there had been.</summary>
        public int ChangesOfMembers { get; } = ChatCartelManager.Instance.ChangesOfMembers;

        public MetaID InternalID => cartel.InternalID!;

        public string Name => cartel.Name;

        public string Motto => cartel.Motto;

        public MetaCartel.Accessibility Access => cartel.Access;

        public int NumMembers => cartel.NumMembers;

        public int MinTrophies => cartel.MinTrophies;

        public int Icon => cartel.Icon;

        /// <summary>In the server's order.</summary>
        public IReadOnlyList<MetaCartelMember> MemberList => members;

        public MetaCartelMember? GetMemberData(MetaID profileID) =>
            members.Find(member => member.ProfileID == profileID);

        /// <summary>Null if the player is not in this cartel.</summary>
        public MetaCartelMember? GetPlayerData() => GetMemberData(ProfileManager.Instance.GetAnalID());
    }
}
