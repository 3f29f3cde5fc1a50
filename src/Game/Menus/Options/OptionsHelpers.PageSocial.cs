/*
 * Fills the rows that link to the community pages and runs the row that connects or disconnects
 * Facebook. A click starts Switch, which logs out or runs Connect; Connect waits for the login and
 * then has Register tell the server. Neither coroutine reports an outcome, so callers ask
 * IsConnectedAndRegisteredWithFacebook again afterwards. The top strip's XUITopStripFacebook uses
 * the same check and the same Connect.
 */
using System.Collections;

public static partial class OptionsHelpers
{
    /// <summary>Connects the player's account at the social network, and leads to where players meet.</summary>
    public sealed class PageSocial : OptionsPage
    {
        public XUIOptionPanelButton? optionFacebook;
        public XUIOptionPanelButton? optionCommunity,
            optionInstagram,
            optionMobcrush,
            optionTwitch,
            optionTwitter,
            optionYouTube;

        /// <summary>
        /// Fetched anew at each use, so a check after a request sees the profile as it is then.
        /// </summary>
        static Profile Profile => ProfileManager.Instance.GetProfile();

        /// <summary>
        /// The test for an empty ID is needed because a profile without one could otherwise match a
        /// missing user ID.
        /// </summary>
        static bool IsRegistered =>
            !string.IsNullOrEmpty(Profile.FaceBookID) && Profile.FaceBookID == UlvarFacebookManager.UserId();

        /// <summary>
        /// An unpaid reward counts as not connected. A player who is logged in with the matching
        /// ID, but not gifted while a reward is configured, gets false, so the next click runs
        /// Connect and registers again instead of logging out.
        /// </summary>
        public static bool IsConnectedAndRegisteredWithFacebook() =>
            UlvarFacebookManager.IsLoggedIn()
            && IsRegistered
            && (Profile.FBGifted || MetaConstsManager.metaConsts.facebookLoginReward is not [_, ..]);

        public override void Populate()
        {
            base.Populate();
            var consts = MetaConstsManager.metaConsts;
            Link(optionCommunity, consts.optionsURL_Forums);
            Link(optionInstagram, consts.optionsURL_Instagram);
            Link(optionMobcrush, consts.optionsURL_Mobcrush);
            Link(optionTwitch, consts.optionsURL_Twitch);
            Link(optionTwitter, consts.optionsURL_Twitter);
            Link(optionYouTube, consts.optionsURL_YouTube);
            // The coroutine runs on the current menu controller; when there is none, a click does
            // nothing.
            optionFacebook?.Populate(() => MenuController.Current?.StartCoroutine(Switch()));
            // Only a lesson that hides the whole strip hides the way to connect, which the strip shows too.
            optionFacebook?.GetUI().SetPresent(TutorialManager.Instance.GetActiveTutorialKey("hideTopStrip") != "1");
            SetFacebookPrompt();
        }

        /// <summary>Signs the player in, and makes the server pay the reward the first time.</summary>
        public static IEnumerator Connect()
        {
            // A player who is already logged in skips both the login and the wait.
            var answered = UlvarFacebookManager.IsLoggedIn();
            if (!answered)
                UlvarFacebookManager.Login(() => answered = true);
            while (!answered)
                yield return null;
            // The callback only says that the login has ended, not how, so the state is asked
            // again. Registering is skipped only if the ID matches and the reward is paid.
            if (UlvarFacebookManager.IsLoggedIn() && !(IsRegistered && Profile.FBGifted))
                yield return Register();
        }

        static IEnumerator Register()
        {
            // Remembered before the request, so that the sign-up is logged only when this very
            // request turns the flag from false to true.
            var wasGifted = Profile.FBGifted;
            var request = ProfileManager.Instance.RequestProfileRegisterFB(UlvarFacebookManager.UserId());
            yield return request;
            // A true result ends the registration here, before the sign-up is logged or the cartel
            // updated.
            if (request.AckResponse())
                yield break;
            if (!wasGifted && Profile.FBGifted)
                AnalyticsDataManager.Instance.LogSignUp(
                    AnalyticsDataManager.BuildContextInformation(null),
                    AnalyticsDataManager.BuildRewardTable(MetaConstsManager.metaConsts.facebookLoginReward)
                );
            if (Profile.CartelUID is not { Valid: true })
                yield break;
            request = ProfileManager.Instance.RequestCartelMemberUpdate();
            yield return request;
            request.AckResponse();
        }

        IEnumerator Switch()
        {
            // Register's early exits end only Register; control still comes back here and reaches
            // the call that dismisses this dialog.
            UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
            if (IsConnectedAndRegisteredWithFacebook())
                UlvarFacebookManager.Logout();
            else
                yield return Connect();
            UIHelper.DismissServerWaitDialog();
            SetFacebookPrompt();
            if (MenuOverlay_TopStrip.GetInstance() is { } strip && strip.facebookUI?.GetIsVisible() == true)
                strip.ShowFacebook();
        }

        /// <summary>
        /// Sets the caption alone, so the click action given in Populate stays. The state's key
        /// ends in Connected or LoggedOut.
        /// </summary>
        void SetFacebookPrompt() =>
            optionFacebook?.Populate(
                MenuMode_Helpers.WithColon(
                    TextManager.Msg("TX_OPTION_Social_Facebook_Prompt"),
                    TextManager.Msg(
                        $"TX_OPTION_Social_State_{(IsConnectedAndRegisteredWithFacebook() ? "Connected" : "LoggedOut")}"
                    )
                )
            );
    }
}
