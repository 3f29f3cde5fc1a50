public static partial class InboxHelpers
{
    /// <summary>A post about a cartel.</summary>
    /// <param name="texts">What the keys of its texts begin with.</param>
    abstract class CartelPanel(string texts) : MessagePanelBase
    {
        protected override void Populate()
        {
            // The title and the description come from one base key: for an invitation, "Title"
            // looks up TX_INBOXMESSAGE_CartelInvite_Title.
            View.uiTextBlockTitle?.Text = WithCartel("Title");
            View.uiTextBlockInfo?.Text = WithCartel("Desc");
        }

        protected string Text(string part) => TextManager.Msg($"{texts}_{part}");

        /// <summary>
        /// The name goes in after the lookup, so translators can put the marker anywhere. It is
        /// escaped first, so that tags in a cartel's name show as plain characters instead of being
        /// read as markup.
        /// </summary>
        string WithCartel(string part) =>
            Text(part).Replace("<CARTELNAME>", UITextBlock.EscapeTags(Message.CartelName));
    }

    /// <summary>The player may join, because he was invited or has asked.</summary>
    sealed class MessagePanelCartelOffer(string texts) : CartelPanel(texts)
    {
        public override void Update() => ShowTimes();

        protected override void Populate()
        {
            base.Populate();
            Offer(View.buttonActionPositive, Text("ButtonText_Accept"), Join);
            // No success action is given, so Send itself removes the row once the server has
            // agreed.
            Offer(View.buttonActionNegative, Text("ButtonText_Reject"), () => Send(Profile.RequestDismissPost));
        }

        void Join()
        {
            const string leaveFirst = "TX_INBOX_CartelInvite_MustLeaveCartel";
            // Both checks come before the request, so a player who is turned back here still has
            // the post and can press again after leaving the cartel.
            if (CartelHelpers.GetIsPlayerCartelValid())
            {
                ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                    $"{leaveFirst}_Title",
                    $"{leaveFirst}_Prompt",
                    $"{leaveFirst}_ButtonText",
                    buttonAction: null
                );
                return;
            }
            if (CartelHelpers.RefuseLowLevel())
                return;
            Audio.Post("Hud/JoinCartel");
            Send(
                Profile.RequestActionPost,
                static removeRow =>
                {
                    // Reads the cartel's id from the profile only once the request has succeeded.
                    AnalyticsDataManager.Instance.LogClanChange(
                        null,
                        $"{Profile.GetProfile().CartelUID}",
                        "join",
                        null,
                        0
                    );
                    // Send leaves the removal to the action it is given, so without this call the
                    // row would stay after a successful join.
                    removeRow();
                    CartelHelpers.OnCartelChanged(static _ =>
                    {
                        MenuOverlay_RightStrip.HideChatWindow();
                        MenuOverlay_RightStrip.ShowCartelChat();
                    });
                }
            );
        }
    }

    sealed class MessagePanelCartelJoinDeny() : CartelPanel("TX_INBOXMESSAGE_CartelJoinDenied")
    {
        public override void Update() { }

        protected override void Populate()
        {
            base.Populate();
            HideTimes();
            // Accepts the refusal as settled; there is no second button, since the player has
            // nothing to decide.
            Offer(View.buttonActionPositive, Text("ButtonText"), () => Send(Profile.RequestActionPost));
        }
    }
}
