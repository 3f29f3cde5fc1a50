/// <summary>Connects the game to the social network, and identifies the player there.</summary>
public sealed partial class UlvarFacebookManager : MonoSingletonAuto<UlvarFacebookManager>
{
    const string Tag = "UlvarFacebookManager:";
    const string FriendsPermission = "user_friends";
    const string PublishPermission = "publish_actions";

    /// <summary>
    /// What a login asks for. The publish permission is left out because PromptForPublish asks for
    /// it separately.
    /// </summary>
    static readonly string[] readPermissions = ["public_profile", FriendsPermission, "email"];

    readonly ISocialNetwork network = new LocalSocialNetwork(static () =>
        new(
            TextManager.Msg("TX_OPTION_Social_Facebook_Prompt"),
            TextManager.Msg("TX_OPTION_Social_StandIn"),
            TextManager.Msg("TX_GENERIC_OK"),
            TextManager.Msg("TX_GENERIC_CANCEL")
        )
    );
    /// <summary>
    /// Builds up from the answers to GetUserProfile. Until the first one the getters return empty
    /// text or 0.
    /// </summary>
    SocialProfile profile = new();
    Action? onProfileReceived;
    bool isInitialised;
    bool ready; // whether an earlier run's login has been checked

    public delegate void UserProfileDelegate(string agerange, string locale, string gender);

    /// <summary>
    /// Adding a handler with += reads the delegate and writes it back, which keeps the others; a
    /// plain assignment replaces them all.
    /// </summary>
    public static Action? OnProfileReceived
    {
        get => Instance.onProfileReceived;
        set => Instance.onProfileReceived = value;
    }

    public static bool HavePublishActions => Permits(PublishPermission);

    public static bool HaveUserFriends => Permits(FriendsPermission);

    static ISocialNetwork Network => Instance.network;

    public static void Init()
    {
        // Reported on each call, whereas the login is checked only on the first.
        Network.ReportActivation();
        if (Instance.isInitialised)
            return;
        // Set before the refresh answers, so a second call in the meantime doesn't start another
        // one.
        Instance.isInitialised = true;
        // With no login from an earlier run there is nothing to check. Otherwise IsLoggedIn stays
        // false until RefreshCallback has the answer.
        if (Network.Login == null)
            Instance.ready = true;
        else
            Network.Refresh(RefreshCallback);
    }

    public static bool IsLoggedIn() => Instance.ready && Network.Login != null;

    public static bool IsFacebookAppInstalled() => Network.HasApp;

    public static string UserId() => Network.Login?.UserId ?? "";

    /// <summary>Such as "18-20" or "21-".</summary>
    public static string AgeRange() =>
        (Instance.profile.YoungestAge is { } youngest ? $"{youngest}-" : "") + Instance.profile.OldestAge;

    public static string Locale() => Instance.profile.Locale ?? "";

    public static string Gender() => Instance.profile.Gender ?? "";

    public static new string Name() => Instance.profile.Name ?? "";

    public static string Email() => Instance.profile.Email ?? "";

    /// <summary>
    /// Gives 0 both for no friends and for a number not yet known.
    /// </summary>
    public static int NumFriends() => Instance.profile.Friends ?? 0;

    /// <param name="resultCallback">Called whatever the result.</param>
    public static void Login(Action? resultCallback) => EstablishFacebookSession(_ => resultCallback?.Invoke());

    /// <param name="callback">Receives whether the player is logged in now.</param>
    public static void EstablishFacebookSession(Action<bool> callback)
    {
        // An existing login is answered before this method returns, and the profile isn't fetched
        // again.
        if (Network.Login != null)
        {
            callback(true);
            return;
        }
        Network.LogIn(
            readPermissions,
            _ =>
            {
                // Judged by whether there is a login now, not by the outcome. The profile is only
                // requested afterwards, so the callback can't count on its values;
                // OnProfileReceived tells when they have arrived.
                callback(Network.Login != null);
                GetUserProfile(null);
            }
        );
    }

    public static void Logout()
    {
        if (Network.Login != null)
            Network.LogOut();
    }

    /// <summary>Values missing from the answer keep their last state.</summary>
    public static void GetUserProfile(UserProfileDelegate? resultCallback)
    {
        // Without a login, or without an answer below, neither the callback nor OnProfileReceived
        // is called.
        if (Network.Login == null)
            return;
        Network.GetProfile(answer =>
        {
            if (answer == null)
                return;
            // The two ages are taken over as a pair. If 18 to 20 is known and the answer has only
            // 21 as the youngest age, the range becomes "21-"; merging each by itself would give
            // "21-20".
            var (known, knowsAge) = (Instance.profile, answer.YoungestAge != null || answer.OldestAge != null);
            Instance.profile = new SocialProfile(
                answer.Name ?? known.Name,
                answer.Locale ?? known.Locale,
                answer.Gender ?? known.Gender,
                answer.Email ?? known.Email,
                knowsAge ? answer.YoungestAge : known.YoungestAge,
                knowsAge ? answer.OldestAge : known.OldestAge,
                answer.Friends ?? known.Friends
            );
            // Both calls come after the new profile is stored, so the getters already return its
            // values.
            resultCallback?.Invoke(AgeRange(), Locale(), Gender());
            OnProfileReceived?.Invoke();
        });
    }

    protected override void OnPause(bool paused)
    {
        // Coming back to the game counts as an activation too. Before Init nothing is reported
        // here, as Init does that itself.
        if (!paused && isInitialised)
            network.ReportActivation();
    }

    /// <summary>
    /// Goes through IsLoggedIn, so no permission holds until an earlier run's login has been
    /// checked, and Login can't be null when its permissions are read.
    /// </summary>
    static bool Permits(string permission) => IsLoggedIn() && Network.Login!.Permissions.Contains(permission);

    static void RefreshCallback(bool stillHolds)
    {
        Log.Info($"RefreshCallback:{(stillHolds ? "logged in" : "expired")}");
        // GetUserProfile and Logout look at the network's login directly, so both work although
        // ready isn't set yet.
        if (stillHolds)
            GetUserProfile(null);
        else
            Logout();
        // Comes last, so that IsLoggedIn doesn't become true for an expired login before Logout
        // has removed it.
        Instance.ready = true;
    }
}
