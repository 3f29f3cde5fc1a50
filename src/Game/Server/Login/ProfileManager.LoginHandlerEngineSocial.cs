/*
 * Combines the device's profile with the signed-in account and works out how the two relate.
 * Execute picks the account, finds the identity and sends one request with both; SettleConflict
 * then acts on the server's objection, if any, by switching profiles or asking the player.
 * FindPermutation comes last, because it needs a login without errors and the flags that the
 * requests left in the ProfileManager. The account stays in authID for all these steps.
 */
using static ProfileManager.ProfilePermutationEnum;
using static ServerDataManager;

public partial class ProfileManager
{
    /// <summary>
    /// Logs in with the device's identity and the account that the player is signed in to. If they don't match, lets
    /// the player decide. Each step yields what it waits for.
    /// </summary>
    public sealed class LoginHandlerEngineSocial(ProfileManager owner) : LoginHandler(owner, "G")
    {
        string authID = NoAccount;

        /// <summary>Whether there are fingers in both the upper right and the lower left ninth of the screen.</summary>
        public static bool TestKeychainTouchCombination()
        {
            var (isUpperRight, isLowerLeft) = (false, false);
            foreach (var touch in Input.Touches)
            {
                // Both coordinates are scaled to thirds, counted from the lower left. On a screen
                // 900 wide, x = 600 gives 2, the right third, and x = 299 gives less than 1, the
                // left one.
                var (column, row) = (3 * touch.Position.X / Screen.Width, 3 * touch.Position.Y / Screen.Height);
                isUpperRight |= column >= 2 && row >= 2;
                isLowerLeft |= column < 1 && row < 1;
            }
            return isUpperRight && isLowerLeft;
        }

        protected override IEnumerable<CustomYieldInstruction> Execute()
        {
            prof.ProfilePermutation = (int)Unknown0;
            prof.profileRecovered = false; // other events from a failed boot still have to be reported
            if (MetaConstsManager.metaConsts == null)
            {
                Log.Error("[LOGIN HANDLER] MetaConstsManager.metaConsts == null ???");
                Server.SetServerError(ServerErrorType.DataUpdate, "");
                yield break;
            }
            // On a first sign-in the account is used only if the app should sign in automatically;
            // otherwise the login goes on without one.
            authID =
                UlvarEngineSocialHelper.Instance is { } accounts
                && (!accounts.IsFirstTimeSignIn() || UlvarEngineSocialHelper.AppShouldAutoSignIn)
                    ? accounts.GetUserID()
                    : NoAccount;
            foreach (var step in FindIdentity())
                yield return step;
            var startingID = prof.profileID;
            yield return startingID.Valid ? RequestLogIn(authID) : RequestCreateProfile(authID);
            foreach (var step in RenewKey(authID))
                yield return step;
            // Each part starts only when the one before has ended, so it sees the Error that this
            // one left. A forced new profile is thus also handled if it is the answer to settling
            // a conflict.
            foreach (var step in SettleConflict().Concat(ObeyForcedNewProfile()).Concat(FindPermutation()))
                yield return step;
            // A failed login leaves the Notified flags as they are, so an answer already given
            // still counts at the next attempt.
            if (Error != ServerErrorType.None)
                yield break;
            if (prof.profileID != startingID)
                prof.profileDeviceLinked = DeviceLinkReason(startingID);
            prof.ProfileError4Notified = prof.ProfileError5Notified = prof.ProfileError7Notified = false;
        }

        IEnumerable<CustomYieldInstruction> SettleConflict()
        {
            var steps = Error switch
            {
                ServerErrorType.ProfileError4 => SwitchProfile("ProfileError4", prof.ProfileError4Notified),
                ServerErrorType.ProfileError5 => OfferAccountsProfile(),
                ServerErrorType.ProfileError7 => SwitchProfile("ProfileError7", prof.ProfileError7Notified),
                _ => [],
            };
            foreach (var step in steps)
                yield return step;
        }

        /// <summary>This profile is another account's. The server returns this account's own, or a new one.</summary>
        IEnumerable<CustomYieldInstruction> SwitchProfile(string conflict, bool notified)
        {
            if (!notified)
                yield return ShowDialog($"{conflict}Warn", $"Login{conflict}_GPG", "BTN");
            prof.profileChanged = true;
            yield return RequestCreateProfile(authID);
        }

        /// <summary>
        /// No account can restore this profile, so giving it up takes two confirmations. Keeping it takes one, which is
        /// final.
        /// </summary>
        IEnumerable<CustomYieldInstruction> OfferAccountsProfile()
        {
            // If the player was already notified, the profile is switched without a question.
            // Otherwise a remembered choice for this same pair of profile and account keeps it,
            // also without a question.
            var stays = !prof.ProfileError5Notified && prof.StaysWithout(authID);
            if (!stays && !prof.ProfileError5Notified)
            {
                yield return ShowDialog("ProfileError5Ask", "LoginProfileError5_GPG", "BTN1", "BTN2");
                if (lastDialogButtonClicked == FirstButton)
                    yield return ShowDialog("ProfileError5AskAgain", "LoginProfileError5Again_GPG", "BTN1", "BTN2");
                // Only the first button in both dialogs gives the profile up: 0, 0 switches, while
                // 0, 1 or a single 1 stays.
                stays = lastDialogButtonClicked != FirstButton;
                if (stays)
                {
                    // Saved before the advice is shown, so the choice holds even if the game ends
                    // during that dialog.
                    prof.StayWithout(authID);
                    yield return ShowDialog("ProfileError5Advise", "LoginProfileError5Advise_GPG", "BTN1");
                }
            }
            prof.profileChanged = !stays;
            yield return stays ? RequestLogIn(NoAccount) : RequestCreateProfile(authID);
            // A value above Unknown0 makes FindPermutation skip its query.
            if (stays)
                prof.ProfilePermutation = (int)AuthAccountLinkedProfNotLinked;
        }

        IEnumerable<CustomYieldInstruction> FindPermutation()
        {
            if (Error != ServerErrorType.None || prof.ProfilePermutation > (int)Unknown0)
                yield break;
            // The fields are read here, since the public properties would clear the events before
            // they are reported. A recovered profile takes precedence over a created one.
            if (prof.profileRecovered)
                prof.ProfilePermutation = (int)AuthAccountLinkedToThisProf;
            else if (prof.profileCreated)
                prof.ProfilePermutation = (int)(
                    prof.profileLinked ? AuthAccountJustLinkedToThisProf : NoAuthAccountProfNotLinked
                );
            else
                yield return prof.RequestQueryGameCentre2RH(authID, authProvider);
        }

        string DeviceLinkReason(MetaID startingID)
        {
            // Recovery is checked first, so a fresh install that gets its profile back through the
            // account is reported as recovered. A valid starting ID that changed without recovery
            // ends as unknown.
            if (prof.profileRecovered)
                return "loaded from platform social id";
            if (!startingID.Valid)
                return "fresh app install";
            Log.Error("device_linked : unknown reason");
            return "unknown";
        }
    }
}
