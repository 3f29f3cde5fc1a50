public static partial class ChatHelpers
{
    /// <summary>The player's private rooms, or one room's lines, or a note that he wants no messages.</summary>
    public sealed class PagePrivate : SubPageBase
    {
        public UIElement? uiElementRooms;
        public UIStackPanel? uiStackPanelRooms;
        public UIElement? uiElementNoRooms; // says that there are none
        public XUIButtonHelper? buttonLockPM;
        public UIElement? uiElementMessages;
        public UITextBlock? uiTextBlockRoomName;
        public XUIButtonHelper? buttonLeaveRoom;
        public XUIChatMessageWindow? messageWindow;
        public UIElement? uiElementLocked;
        public XUIButtonHelper? buttonUnlockPM;

        readonly ChatPoll poll = new(static () =>
            (
                Consts.chatPMMessagesRefresh_IntervalMin,
                Consts.chatPMMessagesRefresh_IntervalMax,
                Consts.chatPMMessagesRefresh_IntervalDelta
            )
        );
        /// <summary>
        /// Null while the list is shown. UpdateChatrooms may put a new object for the same room
        /// into Rooms while this one stays; its lines are still found, since the cache goes by
        /// InternalID.
        /// </summary>
        MetaPrivateChatRoom? activeChatRoom;
        /// <summary>
        /// The counter starts at 0, so -1 makes the first frame build the list.
        /// </summary>
        int lastGoodUpdateCounter = -1;
        /// <summary>
        /// What the rows now show, in order. Rooms compare by reference, so one that a reply has
        /// replaced counts as changed; the two flags are copied because they can change within the
        /// same object.
        /// </summary>
        List<(MetaPrivateChatRoom Room, bool IsMuted, bool HasNews)> listed = [];

        public override int Unseen => Manager.GetUnseenCount();

        static ChatPMManager Manager => ChatPMManager.Instance;

        public override void Watch() => Manager.DoUpdate();

        public override void Populate()
        {
            // Sets the unseen count to 0 and makes the manager use the spans for a chat that is
            // being read. CleanUp has to undo it, or the badge would stay empty.
            Manager.IsViewing = true;
            Manager.RequestUpdate();
            ShowView();
        }

        public override void CleanUp() => Manager.IsViewing = false;

        protected override void OnWake()
        {
            messageWindow?.Bind(Send, static consts => consts.chatPMMaxMessageLength);
            buttonLeaveRoom.OnClick(() => ShowMessages(null));
            buttonLockPM.OnClick(() => AskFor(PrivateChatStatus.OptOut));
            buttonUnlockPM.OnClick(() => AskFor(PrivateChatStatus.OptIn));
        }

        protected override void OnFrame()
        {
            if (lastGoodUpdateCounter != Manager.UpdateCounter)
                ListRooms();
            // The manager polls for the list of rooms, this poll for the lines of the open one.
            // The handler keeps the room it asked about, so that ShowNews can tell a late reply
            // from a current one.
            if (activeChatRoom is { } room && poll.TryBegin())
                ProfileManager.Instance.RequestPrivateChatGetAllMsg(
                    room,
                    Consts.chatPMMaxMessageCount,
                    handle => poll.End(hasNews: !handle.AckResponse() && ShowNews(room))
                );
        }

        void ShowView()
        {
            // Any status but OptIn shows the locked note, and at most one of the three views is
            // visible.
            var isLocked = ProfileManager.Instance.GetProfile().PMStatus != PrivateChatStatus.OptIn;
            uiElementLocked.SetShown(isLocked);
            uiElementMessages.SetShown(!isLocked && activeChatRoom != null);
            uiElementRooms.SetShown(!isLocked && activeChatRoom == null);
        }

        void ListRooms()
        {
            lastGoodUpdateCounter = Manager.UpdateCounter;
            var all = ProfileManager.Instance.privateChat;
            uiElementNoRooms.SetShown(all.IsFetched && all.Rooms.Count == 0);
            // Before the first listing Rooms is empty, and purging against it would forget, and
            // save as forgotten, what has been seen in every room.
            if (all.IsFetched)
                Manager.PurgeInvalidRooms(all.Rooms);
            // Latest line first; a room without a time comes last, as null sorts below every date.
            var rooms = all
                .Rooms.OrderByDescending(static room => room.TimeStamp?.Time)
                .Select(static room => (room, room.LastMessageMuted, Manager.HasNews(room)))
                .ToList();
            if (rooms.SequenceEqual(listed))
                return; // new rows would take the click away that somebody is about to make
            listed = rooms;
            foreach (var row in uiStackPanelRooms!.Children)
                MenuMode_Helpers.DestroyUIObject(row.SceneObject, true);
            foreach (var (room, _, _) in rooms)
                XUIChatPrivateRoom.Create(uiStackPanelRooms, room, ShowMessages);
        }

        /// <param name="chatRoom">Null for the list.</param>
        void ShowMessages(MetaPrivateChatRoom? chatRoom)
        {
            // Set before ShowView, which picks the view by it.
            activeChatRoom = chatRoom;
            messageWindow!.DropDraft();
            if (chatRoom == null)
            {
                messageWindow.RemoveAllMessages();
                // Opening a room has cleared its news flag, but rows are compared again only when
                // the counter grows. The check asked for here makes it grow.
                Manager.RequestUpdate();
            }
            else
            {
                uiTextBlockRoomName?.Text = NameOrNone(chatRoom.Name);
                // Shows the lines already cached, or none if the room was never asked for, and the
                // hurried poll below then fetches the current ones.
                messageWindow.PopulateWithMessages(chatRoom.GetChatCache());
                MarkAsSeen(chatRoom);
                poll.Hurry();
            }
            ShowView();
        }

        /// <summary>A late reply may belong to a room that the player has left.</summary>
        bool ShowNews(MetaPrivateChatRoom room)
        {
            // Compared by reference with the room that was asked about. False ends the poll as a
            // check without news.
            if (!this.Alive() || room != activeChatRoom)
                return false;
            // Has to come before the update, which reads the flag as it adds lines. New lines in a
            // private room thus scroll into view even if the player has scrolled up; without any,
            // the flag waits for the next.
            messageWindow!.ScrollToNext();
            var hasNews = messageWindow.UpdateWithMessages(room.GetChatCache());
            MarkAsSeen(room);
            return hasNews;
        }

        static void MarkAsSeen(MetaPrivateChatRoom room)
        {
            // With no lines cached, the time from the room list stands in: if that says 12:00, all
            // up to 12:00 counts as seen. With neither, the default time is passed, which can't
            // move the mark back, since Sync keeps the later one.
            var newest = room.GetChatCache().messages.FirstOrDefault()?.TimeStamp ?? room.TimeStamp;
            Manager.Sync(room, newest?.Time ?? default);
        }

        void Send(string text)
        {
            // The room is fixed here, so the line goes to the one that was open when it was sent,
            // whatever is open later.
            if (activeChatRoom is { } room)
                Post(
                    messageWindow!,
                    text,
                    (line, done) => ProfileManager.Instance.RequestPrivateChatPutMsg(room, line, done),
                    poll.Hurry
                );
        }

        void AskFor(PrivateChatStatus status)
        {
            // The status name is part of the key: OptOut gives TX_CHAT_PMOptOut_Title, so each
            // status that is asked for needs its own four texts.
            var key = $"TX_CHAT_PM{status}";
            ModalDialog_GenericConfirmation.ShowTwoButton(
                $"{key}_Title",
                $"{key}_Prompt",
                $"{key}_ButtonText_OK",
                () =>
                    AskServer(
                        done => ProfileManager.Instance.RequestPrivateChatSetPMStatus(status, done),
                        onDone: () =>
                        {
                            // After opting in, this brings the next check at once. After opting
                            // out, DoUpdate stops before it reaches the poll, so the request waits
                            // there until the player opts in again.
                            Manager.RequestUpdate();
                            ShowView();
                        }
                    ),
                $"{key}_ButtonText_Cancel",
                negativeAction: null
            );
        }
    }
}
