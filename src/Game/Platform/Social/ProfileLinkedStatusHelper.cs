/*
 * Builds and shows the dialog about the profile's link to an account. ShowLinkedStatusDialog asks
 * GenerateProfileStatusDialogText for the words, then picks the buttons by whether a social helper
 * exists and whether the player is signed in. The buttons lead to the two request methods, and all
 * fixed wording is looked up through Text.
 */
using static ProfileManager.ProfilePermutationEnum;
using static ServerDataManager;

/// <summary>Tells the player whether his profile is linked to an account, and lets him sign in or out.</summary>
public static class ProfileLinkedStatusHelper
{
    public static void ShowLinkedStatusDialog()
    {
        // Without a helper this is null == true, hence false, and the text is generated as for a
        // signed-out player.
        var isSignedIn = UlvarEngineSocialHelper.Instance?.IsUserAuthenticated() == true;
        var (title, body) = GenerateProfileStatusDialogText(isSignedIn);
        // Tested first because the sign-in and sign-out methods use the helper without a null
        // check; this dialog offers them only where one exists.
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
        // The order of the arms matters: those that require true come before wider ones for the
        // same states. AuthAccountLinkedToThisProf gives LinkedToAuthAcct when signed in, but
        // falls to the second arm and gives LinkedButNoAuthAcct when not.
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
        // Replaces only the explanation; the status found above still stands.
        if (UlvarEngineSocialHelper.Instance == null)
            explanation = "NoPlatform";
        // The key is put together in two steps: "NotLinked" becomes "NotLinked_GPG" here, and Text
        // turns that into "TX_PROFILESTATUS_NotLinked_GPG". A new explanation above needs a text
        // under such a key.
        var advice = Text(explanation + "_GPG");
        // Comes last so that it overrides both the status and the advice, even when there is no
        // helper.
        if (Settings.IsOwnServer)
            (status, advice) = ("Unsecured", OwnServerText());
        var connection = Text(isSignedIntoAuthAccount ? "Connected" : "Disconnected");
        return (
            Text("DialogTitle_GPG"),
            $"{Line("Platform_GPG", connection)}\n\n{Line("PlayerProfile", Text(status))}\n\n{advice}"
        );
    }

    /// <summary>What an account is worth to the player, who is asked to sign in to the one in a file.</summary>
    public static string StandInText(string file) =>
        Settings.IsOwnServer ? OwnServerText() : Text("StandIn").Replace("<VALUE>", file);

    public static void RequestSocialAccountSignIn()
    {
        // The wait dialog must be up before SignIn, or a callback that came at once would find
        // nothing to dismiss. The callback ignores its arguments, so the dialog closes whatever
        // result they report.
        UIHelper.ShowServerWaitDialog(-1);
        UlvarEngineSocialHelper.Instance!.SignIn(
            static (_, _, _) => UIHelper.DismissServerWaitDialog(),
            UlvarEngineSocialHelper.InitCallbackStage.AfterInitComplete
        );
    }

    /// <summary>
    /// Needs a helper, as signing in does: call it only after checking that Instance isn't null.
    /// </summary>
    public static void RequestSocialAccountSignOut() => UlvarEngineSocialHelper.Instance!.SignOut();

    /// <summary>The game's own server keeps the profile in the player's folder, so no account reaches it from elsewhere.</summary>
    static string OwnServerText() => Text("OwnServer").Replace("<VALUE>", ErrorTexts.Shown(Folders.Persistent));

    static string Line(string key, string value) => MenuMode_Helpers.WithColon(Text(key), value);

    static string Text(string key) => TextManager.Msg("TX_PROFILESTATUS_" + key);
}
