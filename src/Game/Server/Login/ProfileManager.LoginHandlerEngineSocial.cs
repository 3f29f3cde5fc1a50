using System.Collections;
using System.Security.Cryptography;
using static ProfileManager.ProfilePermutationEnum;
using static ServerDataManager;

public partial class ProfileManager
{
    /// <summary>
    /// Makes a session of the device's identity and the account that the player is signed in to, and lets the player
    /// settle it where the two don't agree. Each step yields what it waits for.
    /// </summary>
    sealed class LoginHandlerEngineSocial(ProfileManager prof)
    {
        public const string authProvider = "G";

        const int FirstButton = 0;
        const int QuitButton = 1; // where the identity can't be read
        const int NewProfileButton = 2;
        const string NoAccount = "";

        public bool isExecuting;

        string authID = NoAccount;
        int lastDialogButtonClicked;

        static ServerErrorType Error => Server.GetErrorType();

        public IEnumerator Login(RequestHandle handle)
        {
            isExecuting = true;
            foreach (var step in Execute())
            {
                while (step.keepWaiting)
                    yield return null;
            }
            isExecuting = false;
            handle.ResponseHandler(Error != ServerErrorType.None);
        }

        IEnumerable<CustomYieldInstruction> Execute()
        {
            prof.ProfilePermutation = (int)Unknown0;
            prof.profileRecovered = false; // the other news of a boot that failed is still to be reported
            if (MetaConstsManager.metaConsts == null)
            {
                Log.Error("[LOGIN HANDLER] MetaConstsManager.metaConsts == null ???");
                Server.SetServerError(ServerErrorType.DataUpdate, "");
                yield break;
            }
            authID =
                UlvarEngineSocialHelper.Instance is { } accounts
                && (!accounts.IsFirstTimeSignIn() || UlvarEngineSocialHelper.AppShouldAutoSignIn)
                    ? accounts.GetUserID()
                    : NoAccount;
            foreach (var step in FindIdentity())
                yield return step;
            var startingID = prof.profileID;
            yield return startingID.Valid ? RequestLogIn(authID) : RequestCreateProfile(authID);
            foreach (var step in SettleConflict().Concat(ObeyForcedNewProfile()).Concat(FindPermutation()))
                yield return step;
            if (Error != ServerErrorType.None)
                yield break;
            if (prof.profileID != startingID)
                prof.profileDeviceLinked = DeviceLinkReason(startingID);
            prof.ProfileError4Notified = prof.ProfileError5Notified = prof.ProfileError7Notified = false;
        }

        /// <summary>
        /// Only a device without any has no identity: one that can't be read is the player's to rescue, or to give up.
        /// </summary>
        IEnumerable<CustomYieldInstruction> FindIdentity()
        {
            while (true)
            {
                var reading = BackgroundWork.Start(() => (prof.profileID, prof.profileSecret) = ReadUID());
                yield return reading;
                if (reading.Failure is not { } failure)
                    yield break;
                Log.Warning($"[LOGIN HANDLER] The profile's file can't be read: {failure.Message}");
                yield return failure is CryptographicException
                    ? ShowDialog("IdentityLocked", "IdentityLocked", "BTN1", "BTN2", "BTN3")
                    : ShowDialog("IdentityHeld", "IdentityHeld", "BTN1", "BTN2");
                if (lastDialogButtonClicked == QuitButton)
                    yield return Quit();
                if (lastDialogButtonClicked == NewProfileButton)
                    break;
            }
            (prof.profileID, prof.profileSecret) = ("", "");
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

        /// <summary>This profile is another account's. The server answers with this account's own, or a new one.</summary>
        IEnumerable<CustomYieldInstruction> SwitchProfile(string conflict, bool notified)
        {
            if (!notified)
                yield return ShowDialog($"{conflict}Warn", $"Login{conflict}_GPG", "BTN");
            prof.profileChanged = true;
            yield return RequestCreateProfile(authID);
        }

        /// <summary>
        /// No account can bring this profile back, so giving it up takes two confirmations. To stay with it takes one, for good.
        /// </summary>
        IEnumerable<CustomYieldInstruction> OfferAccountsProfile()
        {
            var stays = !prof.ProfileError5Notified && prof.StaysWithout(authID);
            if (!stays && !prof.ProfileError5Notified)
            {
                yield return ShowDialog("ProfileError5Ask", "LoginProfileError5_GPG", "BTN1", "BTN2");
                if (lastDialogButtonClicked == FirstButton)
                    yield return ShowDialog("ProfileError5AskAgain", "LoginProfileError5Again_GPG", "BTN1", "BTN2");
                stays = lastDialogButtonClicked != FirstButton;
                if (stays)
                {
                    prof.StayWithout(authID);
                    yield return ShowDialog("ProfileError5Advise", "LoginProfileError5Advise_GPG", "BTN1");
                }
            }
            prof.profileChanged = !stays;
            yield return stays ? RequestLogIn(NoAccount) : RequestCreateProfile(authID);
            if (stays)
                prof.ProfilePermutation = (int)AuthAccountLinkedProfNotLinked;
        }

        /// <summary>
        /// The server doesn't know this profile. It may know one from before: its data may have been away for a while.
        /// </summary>
        IEnumerable<CustomYieldInstruction> ObeyForcedNewProfile()
        {
            if (Error != ServerErrorType.ForceNewProfile)
                yield break;
            var refused = prof.profileID;
            foreach (var former in FormerUIDs().Where(former => former.ID != refused))
            {
                (prof.profileID, prof.profileSecret) = (former.ID, former.Secret);
                yield return RequestLogIn(NoAccount);
                prof.profileChanged = Error == ServerErrorType.None;
                if (prof.profileChanged)
                    TakeBack(former);
                if (Error is not (ServerErrorType.ForceNewProfile or ServerErrorType.ServerRefused))
                    yield break;
            }
            if (!DeleteUIDFile())
                yield break;
            yield return ShowDialog("NewProfile", "ForceNewProfile", "BTN");
            prof.profileChanged = true;
            yield return RequestCreateProfile(NoAccount);
        }

        IEnumerable<CustomYieldInstruction> FindPermutation()
        {
            if (Error != ServerErrorType.None || prof.ProfilePermutation > (int)Unknown0)
                yield break;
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
            if (prof.profileRecovered)
                return "loaded from platform social id";
            if (!startingID.Valid)
                return "fresh app install";
            Log.Error("device_linked : unknown reason");
            return "unknown";
        }

        /// <summary>Ends the game; the login goes no further.</summary>
        static UlvarYieldInstruction Quit()
        {
            Engine.Current.RequestQuit();
            var end = new UlvarYieldInstruction("Quit");
            end.SetWaiting();
            return end;
        }

        RequestHandle RequestLogIn(string account)
        {
            Server.ClearServerError();
            return prof.RequestLogIn2(account, authProvider);
        }

        RequestHandle RequestCreateProfile(string account)
        {
            Server.ClearServerError();
            return prof.RequestCreateProfile2(account, authProvider);
        }

        /// <param name="subject">Ends the keys of its texts.</param>
        /// <param name="buttons">What stands in the middle of their keys.</param>
        UlvarYieldInstruction ShowDialog(string dialogId, string subject, params string[] buttons)
        {
            var answer = new UlvarYieldInstruction(dialogId);
            answer.SetWaiting();
            var (title, body) = (Text("TITLE"), Text("BODY").Replace("<FILE>", uIDPath));
            var captions = Array.ConvertAll(buttons, Text);
            const NativeDialog.IconType icon = NativeDialog.IconType.Alert;
            if (prof.dialogHandler != null)
                prof.dialogHandler.PresentMessageBox(dialogId, title, body, captions, Answer);
            else if (captions is [var positive, var neutral, var negative])
                NativeDialog.MessageBox3(
                    dialogId,
                    title,
                    body,
                    icon,
                    positive,
                    neutral,
                    negative,
                    _ => Answer(0),
                    _ => Answer(1),
                    _ => Answer(2)
                );
            else if (captions is [var first, var second])
                NativeDialog.MessageBox2(dialogId, title, body, icon, first, second, _ => Answer(0), _ => Answer(1));
            else
                NativeDialog.MessageBox1(dialogId, title, body, icon, captions[0], _ => Answer(0));
            return answer;

            string Text(string part) => TextManager.Msg($"TX_SRVERR_{part}_{subject}");

            void Answer(int button)
            {
                lastDialogButtonClicked = button;
                answer.ClearWaiting();
            }
        }
    }
}
