/*
 * Takes each newly signed-in account through a check against the player's profile, one stage at a
 * time. The social helper's listener puts the account in pendingUserID; OnFrame then moves it to
 * workingUserID, queries the server and, once the screen allows it, resolves the result. That
 * either ends the check or starts a dialog routine, which finishes with ResetStates or a restart.
 * ResetStates returns to the first stage and makes outstanding answers stale, but keeps the
 * pending account, so that one is checked next.
 */
using System.Text;
using static ProfileManager.ProfilePermutationEnum;
using MenuModes = MenuController.MenuModes;

/// <summary>
/// When the player signs in to an account after the boot, asks the server how that account relates to his profile, and
/// lets him decide if they don't match.
/// </summary>
public sealed partial class UlvarEngineSocialUserMonitor : ScriptComponent
{
    const string Tag = "[UlvarEngineSocialUserMonitor]";
    /// <summary>
    /// Holds a digest of the account last found linked to this profile, which can spare a later
    /// query for the same account.
    /// </summary>
    const string LinkedAccountKey = "Perm36";

    /// <summary>
    /// The account still to be checked, or empty if there is none.
    /// </summary>
    string pendingUserID = "";
    /// <summary>
    /// The account that the current query or dialog is about. It is empty in the first stage.
    /// </summary>
    string workingUserID = "";
    CheckStage checkStage;
    bool gotServerResult;
    /// <summary>
    /// Whether the login handler was running when the pending account was reported, in which case
    /// the login may have dealt with the account itself.
    /// </summary>
    bool gotNewUserWhileLoggingIn;
    int currentQueryID; // answers to earlier queries are ignored

    /// <summary>
    /// OnFrame acts only in the first two stages. The others are left through ResetStates, which a
    /// dialog routine or a new boot calls.
    /// </summary>
    enum CheckStage
    {
        CheckForUserChange = 0,
        WaitProfilePermutationResult = 1,
        WaitingDialogComplete = 2,
        WaitingToRestartApp = 3,
    }

    static ProfileManager Player => ProfileManager.Instance;

    static bool IsValidMenuMode() => MenuController.ScreenIs(ScreenTraits.AsksAboutAccount);

    /// <summary>
    /// A result may lead to a dialog and a restart, so it has to wait for a suitable screen without
    /// another dialog and for purchases to be dealt with.
    /// </summary>
    static bool CanProcessProfilePermutationResult() =>
        IsValidMenuMode()
        && !GameFlowController.ForceRestart
        && !UIRoot.IsModalActive()
        && ProfileManager.ValidInstance()
        && !(PurchaseManager.ValidInstance() && PurchaseWatcherManager.Instance.GetInPurchaseConsumeCheck());

    /// <summary>
    /// A query needs all that its result needs and also a quiet connection: no sign-in or login
    /// under way and no request queued. A missing helper counts as not signing in.
    /// </summary>
    static bool CanQueryProfilePermutation() =>
        CanProcessProfilePermutationResult()
        && UlvarEngineSocialHelper.Instance?.IsSigningIn() != true
        && !Player.IsLoginHandlerExecuting()
        && ServerDataManager.Instance.RequestsInQueue() < 1;

    protected override void OnStart()
    {
        UlvarEngineSocialHelper.Instance?.AddUserChangedListener(OnAuthenticatedUserChanged);
        EventManager.AddListener("OnBeginBootFlow", OnBeginBoot);
        EventManager.AddListener("OnTutorialConsumed", OnTutorialConsumed);
    }

    protected override void OnDestroyed()
    {
        // Looks for the helper without creating one, as this may run while the game is being torn
        // down.
        if (UlvarEngineSocialHelper.ValidInstance(canCreate: false))
            UlvarEngineSocialHelper.Instance!.RemoveUserChangedListener(OnAuthenticatedUserChanged);
        if (!EventManager.ValidInstance())
            return;
        EventManager.RemoveListener("OnBeginBootFlow", OnBeginBoot);
        EventManager.RemoveListener("OnTutorialConsumed", OnTutorialConsumed);
    }

    protected override void OnFrame()
    {
        // A newer account makes the running query pointless. The reset keeps pendingUserID, so the
        // switch below can start on the new account in this same frame. During a dialog the new
        // account waits instead.
        if (checkStage == CheckStage.WaitProfilePermutationResult && pendingUserID != "")
            ResetStates();
        switch (checkStage)
        {
            case CheckStage.CheckForUserChange when pendingUserID != "" && CanQueryProfilePermutation():
                // CanQueryProfilePermutation has just made sure that the login is over, so its
                // result can be relied on here.
                if (gotNewUserWhileLoggingIn && Player.DoesProfilePermutationInferSocialAccount())
                    pendingUserID = ""; // the login has already handled it
                else
                    RequestQueryProfilePermutation();
                break;
            case CheckStage.WaitProfilePermutationResult when gotServerResult && CanProcessProfilePermutationResult():
                ResolveProfilePermutationResult();
                break;
        }
    }

    void OnBeginBoot(ScriptComponent? source, EventArgs? arguments) => Forget();

    /// <summary>
    /// Unlike ResetStates alone, this also drops the account that is waiting to be checked.
    /// </summary>
    void Forget()
    {
        ResetStates();
        pendingUserID = "";
    }

    void ResetStates()
    {
        // Makes the answer to a running query stale: if query 3 is out, the number becomes 4 and
        // the comparison in the callback fails.
        currentQueryID++;
        (workingUserID, checkStage) = ("", CheckStage.CheckForUserChange);
        gotServerResult = gotNewUserWhileLoggingIn = false;
    }

    void OnAuthenticatedUserChanged(string authID, string socialPlatform)
    {
        // An account that is still signed in from the last run is reported before there is a profile.
        AnalyticsDataManager.UpdateSocialProperties(authID, socialPlatform);
        if (!ProfileManager.ValidInstance() || checkStage == CheckStage.WaitingToRestartApp)
            return;
        // Going from A to B and back to A while A's dialog is open leaves nothing pending, as A is
        // already being dealt with. Signing out gives an empty id, which also leaves nothing to
        // check.
        pendingUserID = authID == workingUserID ? "" : authID;
        gotNewUserWhileLoggingIn = Player.IsLoginHandlerExecuting();
    }

    void RequestQueryProfilePermutation()
    {
        (workingUserID, pendingUserID, checkStage) = (pendingUserID, "", CheckStage.WaitProfilePermutationResult);
        // No query is needed if the profile is already known to be linked and the stored digest is
        // that of this account. The digest is made from workingUserID, so that has to be set
        // first.
        gotServerResult =
            Player.GetProfilePermutationEnum()
                is NoAuthAccountProfLinked
                    or AuthAccountJustLinkedToThisProf
                    or AuthAccountLinkedToThisProf
            && PlayerPrefsHelper.ReadString(LinkedAccountKey, "") == DigestOfAccount();
        if (gotServerResult)
        {
            Log.Info($"{Tag} GetCachedProfilePermutation: GotPermCache");
            Player.ProfilePermutation = (int)AuthAccountLinkedToThisProf;
            // The stage is already the waiting one, so a later frame resolves this just like an
            // answer from the server.
            return;
        }
        var query = currentQueryID;
        Player.RequestQueryGameCentre2RH(
            workingUserID,
            Player.GetLoginHandlerAuthProvider(),
            handle =>
            {
                // An acknowledged response drops the whole check, pending account included,
                // whichever query it belongs to. Otherwise only the answer to the latest query
                // counts.
                if (handle.AckResponse())
                    Forget();
                else if (query == currentQueryID)
                    gotServerResult = true;
            }
        );
    }

    /// <summary>
    /// The provider is part of the digest, so the same id with another provider doesn't match.
    /// </summary>
    string DigestOfAccount() =>
        Protocol.Digest(Encoding.UTF8.GetBytes($"{Player.GetLoginHandlerAuthProvider()}:{workingUserID}"));

    void ResolveProfilePermutationResult()
    {
        var isLinked = Player.IsProfileSecuredAgainstCurrentSocialAccount();
        // Written for each result, so an account that turns out not to be linked also removes the
        // digest of an earlier one.
        PlayerPrefsHelper.WriteString(LinkedAccountKey, isLinked ? DigestOfAccount() : "");
        Preferences.Save();
        Log.Info($"{Tag} Processing user change (HIDDEN) profile permutation= <HIDDEN>");

        var link = Player.GetProfilePermutationEnum();
        if (link == AuthAccountJustLinkedToThisProf)
            AnalyticsDataManager.Instance.LogPlatformSignUp("Post Boot");
        var dialogs = link switch
        {
            AuthAccountNotLinkedProfLinked => Announce("4", static () => Player.ProfileError4Notified = true),
            AuthAccountLinkedProfNotLinked => OfferAccountsProfile(),
            AuthAccountLinkedProfLinkedToOther => Announce("7", static () => Player.ProfileError7Notified = true),
            _ => null,
        };
        // The remaining cases need no decision from the player, so the check is over.
        if (dialogs == null)
        {
            ResetStates();
            return;
        }
        // Set before the routine starts, because the routine sets the stage itself when it ends.
        // It also keeps OnFrame from resolving the same result again.
        checkStage = CheckStage.WaitingDialogComplete;
        MenuController.Current!.StartCoroutine(dialogs);
    }
}
