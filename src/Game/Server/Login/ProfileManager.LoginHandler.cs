/*
 * Runs a login as a coroutine and leaves to subclasses how its parts are combined. Login drives
 * the steps of Execute, which finds the identity, sends a request, and then lets RenewKey and
 * ObeyForcedNewProfile react to the server's answer; those two yield nothing unless Error is
 * theirs. Results travel through shared state: the identity and event flags in the ProfileManager,
 * the server's last error in Error, and the player's last answer in lastDialogButtonClicked. So
 * each has to be read after the step that sets it and before the next one.
 */
using System.Collections;
using System.Security.Cryptography;
using static ServerDataManager;

public partial class ProfileManager
{
    /// <summary>Logs in with the device's identity. Each step yields what it waits for.</summary>
    /// <param name="authProvider">The provider whose accounts it supports.</param>
    public abstract class LoginHandler(ProfileManager prof, string authProvider)
    {
        protected const int FirstButton = 0;
        protected const string NoAccount = "";

        const int QuitButton = 1; // for dialogs about an unusable identity
        const int NewProfileButton = 2;

        public readonly string authProvider = authProvider;
        public bool isExecuting;

        protected readonly ProfileManager prof = prof;
        /// <summary>
        /// Index of the button that ended the latest dialog, valid once the step from ShowDialog
        /// has stopped waiting.
        /// </summary>
        protected int lastDialogButtonClicked;

        protected static ServerErrorType Error => Server.GetErrorType();

        public string KeyChainRecoveryKey => $"usv-{uIDFileExt}";

        public IEnumerator Login(RequestHandle handle)
        {
            isExecuting = true;
            // Execute is a lazy iterator, so the code after one of its yields runs only when that
            // step has stopped waiting. A step that is already done costs no frame.
            foreach (var step in Execute())
            {
                while (step.keepWaiting)
                    yield return null;
            }
            isExecuting = false;
            handle.ResponseHandler(Error != ServerErrorType.None);
        }

        protected abstract IEnumerable<CustomYieldInstruction> Execute();

        /// <summary>
        /// The device only counts as having no identity if there is no file. If the file can't be read, the player can
        /// repair it or give it up.
        /// </summary>
        protected IEnumerable<CustomYieldInstruction> FindIdentity()
        {
            while (true)
            {
                // A missing file, or one whose content names no profile, isn't a failure: ReadUID
                // then returns two empty values. If it throws, neither field is assigned.
                var reading = BackgroundWork.Start(() => (prof.profileID, prof.profileSecret) = ReadUID());
                yield return reading;
                if (reading.Failure is not { } failure)
                    yield break;
                Log.Warning($"[LOGIN HANDLER] The profile's file can't be read: {failure.Message}");
                // Only an unavailable secret offers the third button, a new profile; a file that
                // can't be opened can just be retried or left by quitting. The first button
                // matches neither check below, so the loop reads again.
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

        /// <summary>
        /// The server knows this profile, but now requires another key, for instance after one was stolen. The player
        /// has to get it from the operator.
        /// </summary>
        protected IEnumerable<CustomYieldInstruction> RenewKey(string account)
        {
            // The first round says that the key changed. Later ones say that none was found, for
            // example because the clipboard holds no key for this profile.
            for (var subject = "KeyChanged"; Error == ServerErrorType.KeyChanged; subject = "KeyNotFound")
            {
                yield return ShowDialog(subject, subject, "BTN1", "BTN2", "BTN3");
                if (lastDialogButtonClicked == QuitButton)
                {
                    yield return Quit();
                }
                else if (lastDialogButtonClicked == NewProfileButton)
                {
                    // This moves the file aside under a number, so FormerFiles can still list the
                    // profile later.
                    DeleteUIDFile();
                    prof.profileChanged = true;
                    yield return RequestCreateProfile(account);
                }
                else if (ProfileKey.In(UlvarClipboard.GetClipboard()) is { } key && key.Profile == prof.profileID.ID)
                {
                    prof.profileSecret = key.Secret;
                    yield return RequestLogIn(account);
                    // With any other result the server no longer objects to the key, so it is
                    // saved even if the login failed otherwise.
                    if (Error != ServerErrorType.KeyChanged)
                        SavedFiles.Try(() => SaveUID(prof.profileID, prof.profileSecret));
                }
            }
        }

        /// <summary>
        /// The server doesn't know this profile. It may still know an earlier one, since its data may have been
        /// unavailable for a while.
        /// </summary>
        protected IEnumerable<CustomYieldInstruction> ObeyForcedNewProfile()
        {
            if (Error != ServerErrorType.ForceNewProfile)
                yield break;
            var refused = prof.profileID;
            foreach (var file in FormerFiles())
            {
                FormerUID? former = null;
                yield return BackgroundWork.Start(() => former = ReadFormer(file));
                if (former == null || former.ID == refused)
                    continue;
                (prof.profileID, prof.profileSecret) = (former.ID, former.Secret);
                yield return RequestLogIn(NoAccount);
                prof.profileChanged = Error == ServerErrorType.None;
                if (prof.profileChanged)
                    TakeBack(former);
                // Only these two answers rule out this former profile and lead to the next file.
                // Any other error ends the login, so that no new profile is created while this one
                // may still exist.
                if (Error is not (ServerErrorType.ForceNewProfile or ServerErrorType.KeyChanged))
                    yield break;
            }
            // The file goes before the dialog, so a player who quits there has no identity at the
            // next start. If it can't be moved, the error is set again, because a former profile's
            // login may have replaced it with KeyChanged.
            if (!DeleteUIDFile())
            {
                Server.SetServerError(ServerErrorType.ForceNewProfile, "");
                yield break;
            }
            yield return ShowDialog("NewProfile", "ForceNewProfile", "BTN");
            prof.profileChanged = true;
            yield return RequestCreateProfile(NoAccount);
        }

        /// <summary>Quits the game; the login doesn't continue.</summary>
        static UlvarYieldInstruction Quit()
        {
            Engine.Current.RequestQuit();
            // Nothing clears this wait, so Login stays at this step: isExecuting remains true and
            // the handle gets no response.
            var end = new UlvarYieldInstruction("Quit");
            end.SetWaiting();
            return end;
        }

        protected RequestHandle RequestLogIn(string account)
        {
            // Error outlives a request, so an old one could be taken for this request's result.
            Server.ClearServerError();
            return prof.RequestLogIn2(account, authProvider);
        }

        protected RequestHandle RequestCreateProfile(string account)
        {
            Server.ClearServerError();
            return prof.RequestCreateProfile2(account, authProvider);
        }

        /// <param name="subject">The last part of its text keys.</param>
        /// <param name="buttons">The middle parts of their text keys.</param>
        protected UlvarYieldInstruction ShowDialog(string dialogId, string subject, params string[] buttons)
        {
            var answer = new UlvarYieldInstruction(dialogId);
            // Waiting starts before the dialog is shown, because an immediate answer would
            // otherwise be overwritten and the login would hang.
            answer.SetWaiting();
            var (title, body) = (Text("TITLE"), Text("BODY").Replace("<FILE>", ErrorTexts.Shown(uIDPath)));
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

            // For example, the part BTN1 of the subject KeyChanged has the key
            // TX_SRVERR_BTN1_KeyChanged.
            string Text(string part) => TextManager.Msg($"TX_SRVERR_{part}_{subject}");

            void Answer(int button)
            {
                lastDialogButtonClicked = button;
                answer.ClearWaiting();
            }
        }
    }
}
