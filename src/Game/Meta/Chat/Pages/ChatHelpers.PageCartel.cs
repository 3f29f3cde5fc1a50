public static partial class ChatHelpers
{
    /// <summary>The chat of the player's cartel; without a cartel, the way to one.</summary>
    public sealed class PageCartel : SubPageBase
    {
        public UIElement? uiElementJoined;
        public UIElement? uiElementAvailable; // for those who are in no cartel
        public XUICartelIcon? cartelIcon;
        public UITextBlock? uiTextBlockClanName;
        public XUIButtonHelper? buttonClanInfo;
        public XUIButtonHelper? buttonJoin;
        public XUIChatMessageWindow? messageWindow;

        (MetaChatCache? Chat, MetaCartelRank? Rank, int? Check) shown; // the check that the lines are from

        public override int Unseen => Manager.GetUnseenCount();

        public override UIElement? NextStep => buttonJoin?.GetUI();

        static ChatCartelManager Manager => ChatCartelManager.Instance;

        public override void Watch() => Manager.DoUpdate();

        public override void Populate()
        {
            Manager.IsViewing = true;
            Manager.RequestUpdate();
            ShowCartel();
        }

        public override void CleanUp() => Manager.IsViewing = false;

        protected override void OnWake()
        {
            messageWindow?.Bind(Send, static consts => consts.chatMaxMessageLength);
            buttonJoin.OnClick(static () => Open(null));
            buttonClanInfo.OnClick(static () => Open(ProfileManager.Instance.GetProfile().CartelUID));
        }

        /// <summary>
        /// The order matters: ShowCartel has to see the old chat in shown before it is overwritten,
        /// and the lines are drawn last, from the pair of chat and rank that was just stored.
        /// </summary>
        protected override void OnFrame()
        {
            var profile = ProfileManager.Instance;
            var (chat, rank) = (profile.cartelChat, profile.CartelMember?.Rank);
            if (chat != shown.Chat)
                ShowCartel();
            // A null Check equals no counter, and null + 1 is null too, so a change of chat or
            // rank falls through to PopulateWithMessages below.
            if ((chat, rank) != (shown.Chat, shown.Rank))
                shown = (chat, rank, Check: null); // some lines are only for the higher ranks
            if (Manager.UpdateCounter == shown.Check)
                return;
            // The cache holds only what the last reply changed. If shown.Check is 4 and the
            // counter 5, that change is enough; at 6 a reply has been missed, so the whole list is
            // built anew.
            if (Manager.UpdateCounter == shown.Check + 1)
                messageWindow!.UpdateWithMessages(chat);
            else
                messageWindow!.PopulateWithMessages(chat);
            // Populating has just removed all lines, so the local ones are added again each time;
            // those whose InternalID is already listed are skipped.
            messageWindow.AppendWithMessages(Manager.AllLocalMessages);
            shown.Check = Manager.UpdateCounter;
            // The list runs newest first, so this is the time of the latest line, or null for an
            // empty chat.
            Manager.Sync(chat.messages.FirstOrDefault()?.TimeStamp?.Time);
        }

        static void Open(MetaID? cartel)
        {
            MenuOverlay_RightStrip.HideChatWindow();
            MenuMode_Cartel.ShowForCartel(cartel);
        }

        void ShowCartel()
        {
            var isMember = CartelHelpers.GetIsPlayerCartelValid();
            uiElementJoined.SetShown(isMember);
            uiElementAvailable.SetShown(!isMember);
            // The two panels are switched before this return, so a member whose cartel isn't
            // cached yet sees the joined panel without a fresh name or icon.
            if (!isMember || CartelDataManager.Instance.GetCachedPlayerCartel() is not { } cartel)
                return;
            uiTextBlockClanName?.Text = cartel.Name;
            cartelIcon?.Show(cartel.Icon);
        }

        void Send(string text) =>
            Post(
                messageWindow!,
                text,
                static (line, done) => ProfileManager.Instance.RequestCartelChatPutNew(line, done),
                Manager.RequestUpdate
            );
    }
}
