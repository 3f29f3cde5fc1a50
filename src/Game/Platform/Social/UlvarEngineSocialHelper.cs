/*
 * Signs the player in and out through Service and tells listeners when the account changes. SignIn
 * and TrySilentSignIn both run the Authenticate routine, which sets isSigningIn, and while that is
 * set the player counts as signed out. Report calls the caller's delegate and then clears the
 * flag, so each way through the routine has to end there. Changes of account are found by OnFrame,
 * which compares the current id with the last one it announced, so a LoginDelegate hears of a
 * sign-in before the listeners do.
 */
using System.Collections;

/// <summary>Connects the game to the player's account with the games service. Its id is never logged.</summary>
public sealed partial class UlvarEngineSocialHelper : MonoSingleton<UlvarEngineSocialHelper>
{
    const string Tag = "[UlvarEngineSocialHelper]";
    const string Platform = "G";
    const string AutoSignInKey = "AppShouldAutoSignIn";
    const float SecondsToSignIn = 35;
    const int FramesToSettle = 16;

    /// <summary>
    /// The id that the listeners were last told. It starts empty, so an account that is already
    /// signed in at the start is announced as a change.
    /// </summary>
    string lastKnownAuthID = "";
    UserChangedDelegate? userChangedListeners;
    bool isSigningIn;
    bool isFirstTimeSignIn = true;

    public delegate void LoginDelegate(bool isAuthenticated, bool authTimeout, string authID);

    /// <param name="authID">Empty after signing out.</param>
    public delegate void UserChangedDelegate(string authID, string socialPlatform);

    public enum InitCallbackStage
    {
        AfterUserAuthenticate = 0,

        /// <summary>After the achievements have been loaded too.</summary>
        AfterInitComplete = 1,
    }

    /// <summary>Whether the game may offer to sign in by itself: not if the player signed out or declined.</summary>
    public static bool AppShouldAutoSignIn
    {
        // A missing key reads as 1, so signing in automatically is allowed until something forbids
        // it.
        get => Preferences.GetInt(AutoSignInKey, 1) != 0;
        set
        {
            // Spares a save when nothing changes, as one sign-in can set this both in Authenticate
            // and in OnFrame.
            if (value == AppShouldAutoSignIn)
                return;
            Preferences.SetInt(AutoSignInKey, value ? 1 : 0);
            Preferences.Save();
        }
    }

    public IGamesService Service { get; set; } =
        new LocalGamesService(static file =>
            new(
                TextManager.Msg("TX_PROFILESTATUS_SignIn"),
                ProfileLinkedStatusHelper.StandInText(file),
                TextManager.Msg("TX_PROFILESTATUS_SignIn"),
                TextManager.Msg("TX_GENERIC_CANCEL")
            )
        );

    public bool IsSigningIn() => isSigningIn;

    /// <summary>True until, in this run, the player has been asked or has been signed in.</summary>
    public bool IsFirstTimeSignIn() => isFirstTimeSignIn;

    public bool IsUserAuthenticated() => !isSigningIn && Service.UserId != null;

    /// <summary>Empty while nobody is signed in.</summary>
    public string GetUserID() => isSigningIn ? "" : Service.UserId ?? "";

    public void AddUserChangedListener(UserChangedDelegate del) => userChangedListeners += del;

    public void RemoveUserChangedListener(UserChangedDelegate del) => userChangedListeners -= del;

    public void SignIn(LoginDelegate? del, InitCallbackStage callbackAtStage)
    {
        // Cleared before the outcome is known, so a refusal also counts as having been asked. A
        // silent attempt clears it only on success.
        isFirstTimeSignIn = false;
        StartCoroutine(Authenticate(del, callbackAtStage, silently: false));
    }

    public void TrySilentSignIn(LoginDelegate? del, InitCallbackStage callbackAtStage) =>
        StartCoroutine(Authenticate(del, callbackAtStage, silently: true));

    public void SignOut()
    {
        // Listeners aren't called from here; OnFrame notices the missing id and passes them an
        // empty one.
        Service.SignOut();
        AppShouldAutoSignIn = false;
    }

    protected override void OnFrame()
    {
        var id = GetUserID();
        // GetUserID is empty during a sign-in, so without the first test the listeners would be
        // told of a sign-out that didn't happen.
        if (isSigningIn || id == lastKnownAuthID)
            return;
        Log.Info($"{Tag} User Changed: authenticated= {id != ""}; authID= {Mark(lastKnownAuthID)} -> {Mark(id)}");
        // Stored before the listeners run, so that one that throws doesn't cause the same change
        // to be announced again each frame.
        lastKnownAuthID = id;
        if (id != "")
            AppShouldAutoSignIn = true;
        userChangedListeners?.Invoke(id, Platform);

        static string Mark(string id) => id == "" ? "none" : "<HIDDEN>";
    }

    IEnumerator Authenticate(LoginDelegate? del, InitCallbackStage stage, bool silently)
    {
        isSigningIn = true;
        // With an account already there, del is called at once whatever the stage, and no
        // achievements are loaded.
        if (Service.UserId != null)
        {
            AppShouldAutoSignIn = true;
            Report(del, true);
            yield break;
        }
        // Null until the service answers, which keeps a timeout apart from a refusal.
        bool? succeeded = null;
        Service.Authenticate(silently, answer => succeeded = answer);
        // Unscaled time keeps the limit running while the game is paused. An answer after the loop
        // only sets the local variable, so del isn't called a second time.
        for (var waited = 0f; succeeded == null && waited <= SecondsToSignIn; waited += Time.UnscaledDelta)
            yield return null;
        if (succeeded != true)
        {
            if (succeeded == null)
                Log.Warning($"{Tag} User Authentication forced timeout");
            Log.Warning($"{Tag} User Authentication failed");
            // A silent failure leaves the setting as it was; a failure or timeout after asking the
            // player turns it off.
            AppShouldAutoSignIn &= silently;
            Report(del, false, timedOut: succeeded == null);
            yield break;
        }
        (AppShouldAutoSignIn, isFirstTimeSignIn) = (true, false);
        for (var frame = 0; frame < FramesToSettle; frame++)
            yield return null;
        // Reporting here clears isSigningIn, so listeners may hear of the account while the
        // achievements are still loading. With the later stage they wait for those too.
        if (stage == InitCallbackStage.AfterUserAuthenticate)
            Report(del, true);
        var isLoaded = !UsesAchievements;
        if (UsesAchievements)
            LoadAchievements(() => isLoaded = true);
        while (!isLoaded)
            yield return null;
        if (stage == InitCallbackStage.AfterInitComplete)
            Report(del, true);
    }

    void Report(LoginDelegate? del, bool isAuthenticated, bool timedOut = false)
    {
        // The flag is cleared even if del throws, or the player would count as signed out for
        // good. It is still set while del runs, so del has to use its arguments: GetUserID would
        // give it an empty id.
        try
        {
            del?.Invoke(isAuthenticated, timedOut, isAuthenticated ? Service.UserId ?? "" : "");
        }
        finally
        {
            isSigningIn = false;
        }
    }
}
