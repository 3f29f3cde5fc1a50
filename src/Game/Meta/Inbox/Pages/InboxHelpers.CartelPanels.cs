public static partial class InboxHelpers
{
    /// <summary>A post about a cartel that the player may join.</summary>
    /// <param name="texts">What the keys of its texts begin with.</param>
    abstract class CartelPanel(string texts) : MessagePanelBase
    {
        public override void Update() => ShowTimes();

        protected override void Populate()
        {
            View.uiTextBlockTitle?.Text = WithCartel("Title");
            View.uiTextBlockInfo?.Text = WithCartel("Desc");
        }

        protected string Text(string part) => TextManager.Msg($"{texts}_{part}");

        protected void OfferToJoin()
        {
            Offer(View.buttonActionPositive, Text("ButtonText_Accept"), Join);
            Offer(
                View.buttonActionNegative,
                Text("ButtonText_Reject"),
                () =>
                {
                    ForgetRequest();
                    Send(Profile.RequestDismissPost);
                }
            );
        }

        /// <summary>It has been answered, so he may ask that cartel again.</summary>
        protected virtual void ForgetRequest() { }

        void Join()
        {
            const string leaveFirst = "TX_INBOX_CartelInvite_MustLeaveCartel";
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
            Audio.Post("Hud/JoinCartel");
            ForgetRequest();
            Send(
                Profile.RequestActionPost,
                static removeRow =>
                {
                    AnalyticsDataManager.Instance.LogClanChange(
                        null,
                        $"{Profile.GetProfile().CartelUID}",
                        "join",
                        null,
                        0
                    );
                    removeRow();
                    CartelHelpers.OnCartelChanged(null);
                }
            );
        }

        string WithCartel(string part) =>
            Text(part).Replace("<CARTELNAME>", UITextBlock.EscapeTags(Message.CartelName));
    }

    sealed class MessagePanelCartelInvite() : CartelPanel("TX_INBOXMESSAGE_CartelInvite")
    {
        protected override void Populate()
        {
            base.Populate();
            OfferToJoin();
        }
    }

    /// <summary>A cartel that he has asked to join lets him in.</summary>
    sealed class MessagePanelCartelJoinAccept() : CartelPanel("TX_INBOXMESSAGE_CartelJoinAccepted")
    {
        protected override void Populate()
        {
            base.Populate();
            OfferToJoin();
        }

        protected override void ForgetRequest() => ForgetJoinRequest();
    }

    sealed class MessagePanelCartelJoinDeny() : CartelPanel("TX_INBOXMESSAGE_CartelJoinDenied")
    {
        public override void Update() { }

        protected override void Populate()
        {
            base.Populate();
            HideTimes();
            Offer(
                View.buttonActionPositive,
                Text("ButtonText"),
                () =>
                {
                    ForgetJoinRequest();
                    Send(Profile.RequestActionPost);
                }
            );
        }
    }

    /// <summary>The player may ask that cartel again.</summary>
    public static void ForgetJoinRequest() =>
        PlayerPrefsHelper.WriteString(XUICartelView.playerPrefLastJoinRequestID, "");
}
