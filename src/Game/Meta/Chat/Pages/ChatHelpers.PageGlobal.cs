public static partial class ChatHelpers
{
    /// <summary>The room in which all players of the server meet. Checks for news only while it is shown.</summary>
    public sealed class PageGlobal : SubPageBase
    {
        public XUIChatMessageWindow? messageWindow;

        readonly ChatPoll poll = new(static () =>
            (
                Consts.chatGlobalMessagesRefresh_IntervalMin,
                Consts.chatGlobalMessagesRefresh_IntervalMax,
                Consts.chatGlobalMessagesRefresh_IntervalDelta
            )
        );
        /// <summary>
        /// False until the first good reply, which fills the window with the whole chat; after that
        /// only the changes are applied.
        /// </summary>
        bool isFilled;

        protected override void OnWake() =>
            messageWindow?.Bind(
                Send,
                static consts => consts.chatMaxMessageLength,
                new MetaChatMessage
                {
                    MsgType = MetaChatType.AdminChat,
                    Strs = [new("TX_CHATMESSAGE_FirstTime_Title"), new("TX_CHATMESSAGE_FirstTime_Body")],
                }
            );

        protected override void OnFrame()
        {
            // A true result marks the poll as running, and it stays so until End. Both branches
            // below therefore have to end it in their reply, failed or not, or the page would
            // never ask again.
            if (!poll.TryBegin())
                return;
            if (ProfileManager.Instance.ChatRoomID is { Valid: true } room)
                ProfileManager.Instance.RequestChatGetAll(
                    room,
                    Consts.chatGlobalMaxMessageCount,
                    handle => poll.End(hasNews: !handle.AckResponse() && Show())
                );
            else
                FindRoom();
        }

        void FindRoom()
        {
            var languages = LanguageManager.Instance;
            ProfileManager.Instance.RequestFindChatRoom2(
                languages.GetLanguageCode(languages.GameLanguage),
                languages.SystemCountryCode,
                handle =>
                {
                    // Ends the search without news, so a failure waits out the usual, growing
                    // span. Otherwise Hurry makes the next check due at once, and that one can ask
                    // for the lines of the room found.
                    poll.End(hasNews: false);
                    if (!handle.AckResponse())
                        poll.Hurry();
                }
            );
        }

        bool Show()
        {
            // The reply may arrive after the page is destroyed. False then counts as no news, and
            // the window isn't touched.
            if (!this.Alive())
                return false;
            var chat = ProfileManager.Instance.globalChat;
            // True only if lines were added; replies that merely alter or remove some let the wait
            // between checks grow.
            if (isFilled)
                return messageWindow!.UpdateWithMessages(chat);
            isFilled = true;
            messageWindow!.PopulateWithMessages(chat);
            return true;
        }

        void Send(string text)
        {
            // Without a valid room the text goes nowhere and nothing is posted.
            if (ProfileManager.Instance.ChatRoomID is { Valid: true } room)
                Post(
                    messageWindow!,
                    text,
                    (line, done) => ProfileManager.Instance.RequestGlobalChatPutNew(room, line, done),
                    poll.Hurry
                );
        }
    }
}
