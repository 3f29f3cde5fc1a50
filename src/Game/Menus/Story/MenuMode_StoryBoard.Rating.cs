/*
 * Asks in two steps, with storyType remembering where the player is. Rate answers both: the first
 * answer picks the second story, and the second either opens the review page, opens the feedback
 * dialog or ends the matter. Each way out goes through FinishRating, which consumes the tutorial
 * key and returns to the missions.
 */
using Ulvar;

// Asks whether the player likes the game, and then for a rating or for his reasons.
public sealed partial class MenuMode_StoryBoard
{
    /// <summary>
    /// A yes to RateGame leads to RateGameGood, where another yes opens the page. A no leads to
    /// RateGameBad, where a yes asks for feedback. A no in the second step just finishes.
    /// </summary>
    void Rate(bool yes)
    {
        if (storyType == StoryType.RateGame)
            Tell(
                yes ? "TX_STORY_RateGameGood" : "TX_STORY_RateGameBad",
                yes ? StoryType.RateGameGood : StoryType.RateGameBad
            );
        else if (!yes)
            FinishRating();
        else if (storyType == StoryType.RateGameGood)
            OpenReviewPage();
        else
            AskForFeedback();
    }

    static void FinishRating()
    {
        TutorialManager.Instance.Consume("rateGame");
        LeaveForMissions();
    }

    /// <summary>If the server names no page, shows a message instead.</summary>
    static void OpenReviewPage()
    {
        if (MetaConstsManager.metaConsts.appRateURL is not { Length: > 0 } address)
        {
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                "TX_DIALOG_Review_Title",
                TextManager.Msg("TX_DIALOG_Review_StandIn"),
                "TX_GENERIC_OK",
                FinishRating
            );
            return;
        }
        Browser.Open(address);
        FinishRating();
    }

    /// <summary>The dialog shows what is typed while it is open.</summary>
    static void AskForFeedback()
    {
        // Shared by the two local functions below, so the text outlives the keyboard, which may
        // close and open again while the dialog stays.
        var feedback = "";
        var limit = MetaConstsManager.metaConsts.appFeedbackLimit;
        var isAsking = true;
        ModalDialog_GenericConfirmation.ShowTwoButton(
            "TX_DIALOG_LeaveFeedback_Title",
            prompt: "",
            "TX_GENERIC_OK",
            () => Close(send: true),
            "TX_GENERIC_CANCEL",
            () => Close(send: false),
            allowRichTextPrompt: false,
            Follow,
            ignoreBackgroundClick: true // it would throw away what was typed
        );

        void Follow(ModalDialog_GenericConfirmation dialog)
        {
            // Opens the keyboard again whenever it has closed, and starts it with the text so far.
            // It waits while the mouse button is down, and stops for good once Close has run.
            if (isAsking && !OSKHelper.Instance.GetIsActive() && !Input.ButtonHeld(Input.LeftButton))
            {
                OSKHelper.Instance.BeginEdit(
                    feedback,
                    forceUpperCase: false,
                    maxLength: limit > 0 ? limit : int.MaxValue,
                    delDisplayText: text => feedback = text
                );
                OSKHelper.Instance.PlaceCursor(dialog.uiTextBlockPrompt);
            }
            // The prompt appears while nothing has been typed or is being composed. With the
            // keyboard active its own text and cursor are shown; otherwise the stored text, with
            // its tags escaped so that they appear as typed.
            dialog.SetPrompt(
                feedback == "" && !OSKHelper.Instance.IsComposing ? TextManager.Msg("TX_DIALOG_LeaveFeedback_Prompt")
                : OSKHelper.Instance.GetIsActive() ? OSKHelper.Instance.TextWithBar
                : UITextBlock.EscapeTags(feedback)
            );
        }

        void Close(bool send)
        {
            // Cleared before the keyboard is hidden, or Follow could open it again.
            isAsking = false;
            OSKHelper.Instance.Hide();
            if (send)
            {
                Log.Info($"[FEEDBACK] {feedback}");
                AnalyticsDataManager.Instance.LogFeedbackEvent(feedback);
            }
            FinishRating();
        }
    }
}
