/// <summary>Holds the player's profile: who he is and what he owns. Only the server's replies change it.</summary>
public sealed partial class ProfileManager : MonoSingletonAuto<ProfileManager>
{
    /// <summary>
    /// The server selects the constants by this version, and rejects a game for which it has none. It rises whenever
    /// games begin to read something else from content, which the content check notices, to understand
    /// another script command, or to keep other times in duels.
    /// </summary>
    public const string ClientVersion = "1.5";

    const int LargestSessionRandom = 10000;

    MetaID profileID = new();
    MetaID analID = new();
    MetaID sessionID = new();
    MetaID profileSecret = new();
    string sessionRandom = "";
    Profile profile = new();
    TimeSpan serverClockAhead;

    public ProfileManager() => loginHandler = new LoginHandlerEngineSocial(this);

    public int TweakVersion => MetaConstsManager.metaConsts.tweakVersion;

    public int HotTweakVersion => MetaHotConstsManager.metaConsts?.tweakVersion ?? 0;

    static ServerDataManager Server => ServerDataManager.Instance;

    /// <summary>In whole milliseconds since 1970.</summary>
    public static string EncodeDateTimeUnixNano(DateTime time) =>
        $"{(time - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond}";

    /// <summary>Whether a game or a server of that version is older than this one. So is one that names none.</summary>
    public static bool IsOlder(string version) =>
        !Version.TryParse(version, out var other) || other < Version.Parse(ClientVersion);

    public static bool CheckPermit(MetaUserPermitIndex index) =>
        Instance.profile.Permits(index, MetaConstsManager.metaConsts);

    /// <summary>Known only to this device; empty until the player has logged in.</summary>
    public MetaID GetUID() => profileID;

    /// <summary>The id by which other players know this one.</summary>
    public MetaID GetAnalID() => analID;

    public Profile GetProfile() => profile;

    public string GetName() => profile.Name;

    public string? GetFacebookID() => profile.FaceBookID;

    public string? InviteID() => profile.InviteID;

    public string? AdminID() => profile.AdminID;

    public bool InviteUsed() => profile.InviteUsed;

    public string[]? ConsumedOffers() => profile.ConsumedOffers;

    public string? InstallCountry() => profile.Country;

    /// <summary>From 0 to 100; never changes for a player.</summary>
    public float Random(int index) => profile.ABRnds[index];

    public float Random2() => profile.Random2;

    /// <summary>The device's time until the server has sent its own.</summary>
    public DateTime GetServerTime() => WallClock.UtcNow + serverClockAhead;

    public void SetServerTime(DateTime time) => serverClockAhead = time - WallClock.UtcNow;

    public void FillCardMessageRequest(CardMessageRequest request)
    {
        request.p =
            sessionID.Valid ? sessionID.ID
            : profileID.Valid ? profileID.ID
            : "NewUser";
        request.k = sessionRandom;
    }

    /// <summary>Forgets the session, the profile and all data from replies.</summary>
    public void ClearCards()
    {
        profileID = sessionID = profileSecret = new MetaID();
        sessionRandom = $"{System.Random.Shared.Next(LargestSessionRandom + 1)}";
        profile = new Profile();
        ProfilePermutation = (int)ProfilePermutationEnum.Unknown;
        cards = [];
        SnapshotCards();
        ClearHolders();
    }

    protected override void OnWake() => RegisterGameBootFiles();

    protected override void OnFrame() => CheckUpgradeCards();
}
