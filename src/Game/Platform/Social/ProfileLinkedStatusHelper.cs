using static ProfileManager.ProfilePermutationEnum;

/// <summary>Tells the player whether his profile is linked to an account, and lets him sign in or out.</summary>
public static class ProfileLinkedStatusHelper
{
    public static void ShowLinkedStatusDialog()
    {
        var isSignedIn = UlvarEngineSocialHelper.Instance?.IsUserAuthenticated() == true;
        var (title, body) = GenerateProfileStatusDialogText(isSignedIn);
        if (UlvarEngineSocialHelper.Instance == null)
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(title, body, Text("OK"), null);
        else if (isSignedIn)
            ModalDialog_GenericConfirmation.ShowTwoButton(
                title,
                body,
                Text("SignOut"),
                RequestSocialAccountSignOut,
                Text("OK"),
                null,
                favoursNegative: true
            );
        else
            ModalDialog_GenericConfirmation.ShowTwoButton(
                title,
                body,
                Text("SignIn"),
                RequestSocialAccountSignIn,
                Text("OK"),
                null
            );
    }

    public static (string Title, string Body) GenerateProfileStatusDialogText(bool isSignedIntoAuthAccount)
    {
        var (status, explanation) = (
            ProfileManager.Instance.GetProfilePermutationEnum(),
            isSignedIntoAuthAccount
        ) switch
        {
            (AuthAccountJustLinkedToThisProf or AuthAccountLinkedToThisProf, true) => ("Secured", "LinkedToAuthAcct"),
            (AuthAccountJustLinkedToThisProf or AuthAccountLinkedToThisProf or NoAuthAccountProfLinked, _) => (
                "Secured",
                "LinkedButNoAuthAcct"
            ),
            (AuthAccountNotLinkedProfLinked or AuthAccountLinkedProfLinkedToOther, _) => (
                "Secured",
                "LinkedToOtherAuthAcct"
            ),
            (AuthAccountLinkedProfNotLinked, true) => ("Unsecured", "CannotLinkToAuthAcct"),
            (AuthAccountLinkedProfNotLinked or NoAuthAccountProfNotLinked, _) => ("Unsecured", "NotLinked"),
            _ => ("Unknown", "Unknown"),
        };
        if (UlvarEngineSocialHelper.Instance == null)
            explanation = "NoPlatform";
        var connection = Text(isSignedIntoAuthAccount ? "Connected" : "Disconnected");
        return (
            Text("DialogTitle_GPG"),
            $"{Line("Platform_GPG", connection)}\n\n{Line("PlayerProfile", Text(status))}\n\n{Text(explanation + "_GPG")}"
        );
    }

    public static void RequestSocialAccountSignIn()
    {
        UIHelper.ShowServerWaitDialog(-1);
        UlvarEngineSocialHelper.Instance!.SignIn(
            static (_, _, _) => UIHelper.DismissServerWaitDialog(),
            UlvarEngineSocialHelper.InitCallbackStage.AfterInitComplete
        );
    }

    public static void RequestSocialAccountSignOut() => UlvarEngineSocialHelper.Instance!.SignOut();

    static string Line(string key, string value) => MenuMode_Helpers.WithColon(Text(key), value);

    static string Text(string key) => TextManager.Msg("TX_PROFILESTATUS_" + key);
}
