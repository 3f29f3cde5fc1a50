using System.Collections;

// The questions for the player: which profile to keep, and whether to sign in at all.
public sealed partial class UlvarEngineSocialUserMonitor
{
    const string TutorialBeforeSignIn = "supplyDrop";
    const float QuietSeconds = 2;
    const float QuietSecondsAfterDialog = 0.5f;

    static MenuController? tryingToLogIn; // the menus on which the routine runs; it ends with them

    bool pressedFirst;

    public static bool CanTryStartSocialLogin() =>
        MenuController.Current != null
        && UlvarEngineSocialHelper.Instance?.IsFirstTimeSignIn() == true
        && (Player.IsProfileSecured() || TutorialManager.Instance.IsComplete(TutorialBeforeSignIn))
        && UlvarEngineSocialHelper.AppShouldAutoSignIn
        && UlvarEngineSocialHelper.Instance.Service.HasApp;

    /// <summary>Offers to sign in once the screen has been quiet for a moment.</summary>
    public static void TryStartSocialLogin()
    {
        if (MenuController.Current is not { } menus || tryingToLogIn == menus)
            return;
        tryingToLogIn = menus;
        menus.StartCoroutine(SignInWhenQuiet());
    }

    static void OnTutorialConsumed(ScriptComponent? source, EventArgs? arguments)
    {
        if (
            arguments is TutorialManager.TutorialConsumedEventArgs { Id: TutorialBeforeSignIn }
            && CanTryStartSocialLogin()
        )
            TryStartSocialLogin();
    }

    static IEnumerator SignInWhenQuiet()
    {
        for (var left = QuietSeconds; IsGoodMoment(); left -= Time.UnscaledDelta)
        {
            // The question pauses the game, which would make an opponent wait.
            if (UIRoot.IsModalActive() || PVPManager.Instance.SessionMatch() != null)
                left = QuietSecondsAfterDialog;
            else if (left <= 0)
            {
                UlvarEngineSocialHelper.Instance?.SignIn(
                    null,
                    UlvarEngineSocialHelper.InitCallbackStage.AfterInitComplete
                );
                break;
            }
            yield return null;
        }
        tryingToLogIn = null;

        static bool IsGoodMoment() =>
            IsValidMenuMode() && !GameFlowController.ForceRestart && !ErrorManager.Instance.ErrorDialogOpen();
    }

    /// <summary>This profile belongs to another account, so the next boot has to fetch this account's own.</summary>
    IEnumerator Announce(string conflict, Action markNotified)
    {
        yield return Ask(conflict, "BTN");
        markNotified();
        Restart();
    }

    /// <summary>No account can bring this profile back, so giving it up takes two confirmations.</summary>
    IEnumerator OfferAccountsProfile()
    {
        yield return Ask("5", "BTN1", "BTN2");
        if (pressedFirst)
            yield return Ask("5Again", "BTN1", "BTN2");
        if (pressedFirst)
        {
            Player.ProfileError5Notified = true;
            Restart();
            yield break;
        }
        Player.StayWithout(workingUserID);
        yield return Ask("5Advise", "BTN1");
        ResetStates();
    }

    void Restart()
    {
        AnalyticsDataManager.Instance.OnProfileChanging();
        checkStage = CheckStage.WaitingToRestartApp;
        ErrorManager.Instance.ScheduleRestart();
    }

    /// <summary>Ends when the dialog has been answered and closed.</summary>
    Routine Ask(string conflict, string first, string? second = null)
    {
        var isAnswered = false;
        var (title, body) = (Text("TITLE"), Text("BODY"));
        if (second == null)
            ModalDialog_GenericConfirmation.ShowOneButtonNegative(title, body, Text(first), Answer(true));
        else
            ModalDialog_GenericConfirmation.ShowTwoButton(
                title,
                body,
                Text(first),
                Answer(true),
                Text(second),
                Answer(false)
            );
        return MenuController.Current!.StartCoroutine(Wait());

        string Text(string part) => TextManager.Msg($"TX_SRVERR_{part}_LoginProfileError{conflict}_GPG");

        Action Answer(bool isFirst) => () => (pressedFirst, isAnswered) = (isFirst, true);

        IEnumerator Wait()
        {
            while (!isAnswered || UIRoot.IsModalActive())
                yield return null;
        }
    }
}
