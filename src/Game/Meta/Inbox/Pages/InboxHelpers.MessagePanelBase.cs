using static MetaMessageType;

/// <summary>The pages of the inbox, and their contents.</summary>
public static partial class InboxHelpers
{
    const int FirstValue = 4; // index into a post's texts; those before it name the post's own texts

    /// <summary>False for the kinds that are settled without the player.</summary>
    public static bool IsShown(MetaMessage post) => PanelFor(post) != null;

    public static MessagePanelBase? PanelFor(MetaMessage post) =>
        post.MsgType switch
        {
            MsgTypeCartelInvite => new MessagePanelCartelOffer("TX_INBOXMESSAGE_CartelInvite"),
            MsgTypeCartelJoinAccept => new MessagePanelCartelOffer("TX_INBOXMESSAGE_CartelJoinAccepted"),
            MsgTypeCartelJoinDeny => new MessagePanelCartelJoinDeny(),
            MsgTypeNewCard => new MessagePanelNewCard(),
            MsgTypeNewText => new MessagePanelNewText(),
            _ => null,
        };

    /// <summary>The text for a key, with the post's values in it.</summary>
    /// <param name="escapes">False for a place that reads no tags.</param>
    public static string BodyText(
        MetaMessage post,
        string key,
        ChatMessageTokeniser.TokenData? look = null,
        bool escapes = true
    ) =>
        key == ""
            ? ""
            : ChatMessageTokeniser.ExpandTokens(
                TextManager.Msg(key).Replace("<cr>", "\n", StringComparison.OrdinalIgnoreCase),
                FirstValue,
                post.Strs ?? [],
                look,
                escapes
            );

    /// <summary>What a kind of post says, and what its buttons do.</summary>
    public abstract class MessagePanelBase
    {
        protected XUIInboxItem View { get; private set; } = null!;

        protected PageInbox Page { get; private set; } = null!;

        protected MetaMessage Message { get; private set; } = null!;

        protected static ProfileManager Profile => ProfileManager.Instance;

        public void Show(XUIInboxItem view, PageInbox page, MetaMessage post)
        {
            (View, Page, Message) = (view, page, post);
            Populate();
        }

        /// <summary>Runs once a second.</summary>
        public virtual void Update() { }

        protected abstract void Populate();

        protected void ShowTimes()
        {
            View.uiTextBlockTimeReceived.ShowText(
                Message.TimeStamp is { } sent
                    ? MenuMode_Helpers.WithValue(
                        "TX_INBOXMESSAGE_ReceivedTime",
                        MenuMode_Helpers.FormatTimeAgo(AtLeastNone(sent.SpanFromServer))
                    )
                    : ""
            );
            View.uiTextBlockTimeExpires.ShowText(
                Message.ExpireDate is { } end
                    ? MenuMode_Helpers.WithValue(
                        "TX_INBOXMESSAGE_ExpiresTime",
                        MenuMode_Helpers.FormatTimeShort(AtLeastNone(end.SpanToServer))
                    )
                    : TextManager.Msg("TX_INBOXMESSAGE_ExpiresTime_Never")
            );
        }

        protected void HideTimes()
        {
            View.uiTextBlockTimeReceived.ShowText("");
            View.uiTextBlockTimeExpires.ShowText("");
        }

        /// <summary>For a post that names its own texts.</summary>
        protected void ShowOwnTexts()
        {
            View.uiTextBlockTitle?.Text = TextManager.Msg(Message.Text(0));
            var look = new ChatMessageTokeniser.TokenData { textColour = UIPalette.cGyL };
            View.uiTextBlockInfo.ShowText(BodyText(Message.Text(1), look));
            View.uiTextBlockInfo.SetColour(look.textColour);
        }

        protected string BodyText(string key, ChatMessageTokeniser.TokenData? look = null) =>
            InboxHelpers.BodyText(Message, key, look);

        protected static void Offer(XUIButtonHelper? button, string caption, Action action)
        {
            button?.SetText(caption);
            button?.GetUI().SetPresent(true);
            button.OnClick(action);
        }

        /// <summary>Sends a request about the post. If it succeeds, removes the row at the end.</summary>
        protected void Send(
            Func<IEnumerable<MetaID>, Action<RequestHandle>, RequestHandle> request,
            Action<Action>? onSuccess = null
        ) =>
            UIHelper.AskServer(
                done => request([Message.InternalID!], done),
                reply =>
                {
                    if (CartelHelpers.JoinClanGracefulFailed(reply))
                        InboxManager.Instance.RequestUpdate(); // the post may be gone
                    else if (onSuccess == null)
                        RemoveRow();
                    else
                        onSuccess(RemoveRow);
                }
            );

        static TimeSpan AtLeastNone(TimeSpan span) => span > TimeSpan.Zero ? span : TimeSpan.Zero;

        void RemoveRow()
        {
            if (View.Alive())
                Page.RemoveMessage(View);
        }
    }
}
