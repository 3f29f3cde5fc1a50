public static partial class ChatHelpers
{
    /// <summary>
    /// The lines of one chat, the newest at the bottom, and the line in which the player writes. Follows new lines
    /// unless he has scrolled up to older ones, which then stay where they are.
    /// </summary>
    public sealed class XUIChatMessageWindow : XUIWidget
    {
        const float CountsAsBottom = 96; // reference units from it

        public UIScrollViewer? uiScrollViewer;
        public UIStackPanel? uiStackPanel;
        public UIElement? uiElementEmpty; // says that nobody has written yet
        public XUIButtonHelper? buttonEnterMessage;
        public XUIButtonHelper? buttonSend;

        /// <summary>The lines as they are shown, the oldest first.</summary>
        readonly List<XUIChatMessageText> messagePanels = [];

        ChatEntryLine? entry;
        MetaChatMessage? conductMessage; // a notice above all lines
        bool forceScrollToLatestOnNewContent;
        bool follows = true;
        float listHeight;
        UIElement? anchor; // a line from before the list changed, and where it was
        float anchorTop;

        /// <summary>Whether nobody has written yet; notices don't count.</summary>
        bool IsEmpty => messagePanels.TrueForAll(static line => line.metaID == null);

        /// <summary>The list's top when its bottom is in view.</summary>
        float Bottom => Math.Min(0, uiScrollViewer!.RenderSize.Height - uiStackPanel!.RenderSize.Height);

        public void Bind(Action<string> send, Func<MetaConsts, int> maxMessageLength, MetaChatMessage? notice = null)
        {
            conductMessage = notice;
            entry = new ChatEntryLine(buttonEnterMessage, buttonSend, maxMessageLength, send);
            buttonEnterMessage?.InstallEventHandlers();
            buttonSend?.InstallEventHandlers();
            uiElementEmpty.SetShown(false);
        }

        /// <summary>Lets the player write, starting with these words.</summary>
        public void StartNewMessage(string messageTemplate) => entry?.Edit(messageTemplate);

        /// <summary>Scrolls to the player's line as soon as it comes back from the server.</summary>
        public void ScrollToNext() => forceScrollToLatestOnNewContent = true;

        /// <summary>Clears a half-written line, which was meant for somebody else.</summary>
        public void DropDraft() => entry?.Clear();

        /// <summary>Gives the player back a line that was declined.</summary>
        public void Restore(string text) => entry?.Restore(text);

        public void RemoveAllMessages()
        {
            messagePanels.ForEach(static line => MenuMode_Helpers.DestroyUIObject(line.SceneObject, true));
            messagePanels.Clear();
            (follows, anchor) = (true, null);
        }

        /// <summary>Replaces everything by a whole chat.</summary>
        public void PopulateWithMessages(MetaChatCache chat)
        {
            RemoveAllMessages();
            if (conductMessage != null)
                Insert(conductMessage);
            AppendWithMessages(chat.messages);
        }

        /// <summary>Shows what the last reply has changed; true if it has brought anything.</summary>
        public bool UpdateWithMessages(MetaChatCache chat)
        {
            chat.delMessages.ForEach(message => RemoveMessage(message.InternalID));
            KeepPlace();
            foreach (var message in chat.modMessages)
                Find(message.InternalID)?.Populate(message);
            return AppendWithMessages(chat.newMessages);
        }

        public void RemoveMessage(MetaID? internalID)
        {
            if (Find(internalID) is not { } line)
                return;
            messagePanels.Remove(line);
            if (anchor == line.GetUI())
                anchor = null;
            MenuMode_Helpers.DestroyUIObject(line.SceneObject, true);
            uiElementEmpty.SetShown(IsEmpty);
        }

        protected override void OnEnabled()
        {
            follows = true;
            listHeight = 0;
        }

        protected override void OnDisabled()
        {
            if (Ulvar.OSKHelper.ValidInstance() && Ulvar.OSKHelper.Instance.GetIsActive())
                Ulvar.OSKHelper.Instance.Hide();
        }

        protected override void OnFrame()
        {
            if (GetUI()!.GetIsVisibleInHierarchy())
            {
                if (MenuKeys.BeginsLine())
                    entry?.Edit();
                entry?.GoOn();
            }
            Scroll();
        }

        void Scroll()
        {
            if (!uiStackPanel!.IsMeasureValid || !uiStackPanel.IsArrangeValid)
                return; // the changes aren't laid out yet
            var place = uiScrollViewer!.GetTargetPosition().Y;
            if (follows && uiStackPanel.RenderSize.Height != listHeight)
                ScrollTo(place = Bottom);
            else if (!follows && anchor.Alive() && anchor.FinalRect.Y != anchorTop)
                ScrollTo(place += anchorTop - anchor.FinalRect.Y);
            anchor = null;
            listHeight = uiStackPanel.RenderSize.Height;
            follows = place - Bottom <= UIUtility.AdjustForDefinition(CountsAsBottom);
        }

        /// <summary>Remembers where the newest line is before the list is laid out again.</summary>
        void KeepPlace()
        {
            if (anchor != null || messagePanels.Count == 0)
                return;
            anchor = messagePanels[^1].GetUI()!;
            anchorTop = anchor.FinalRect.Y;
        }

        XUIChatMessageText? Find(MetaID? internalID) => messagePanels.Find(line => line.metaID == internalID);

        /// <summary>Adds the lines that aren't there yet; true if there were any to show.</summary>
        public bool AppendWithMessages(List<MetaChatMessage> messages)
        {
            var hasNew = false;
            foreach (var message in Enumerable.Reverse(messages)) // they come newest first
                hasNew |= GetIsValidMessage(message) && Find(message.InternalID) == null && Insert(message);
            if (hasNew && forceScrollToLatestOnNewContent)
                (follows, listHeight, forceScrollToLatestOnNewContent) = (true, 0, false);
            uiElementEmpty.SetShown(IsEmpty);
            return hasNew;
        }

        bool Insert(MetaChatMessage message)
        {
            var time = message.TimeStamp?.Time ?? default;
            var index = messagePanels.FindIndex(line => line.postTime > time);
            if (index < 0)
                index = messagePanels.Count;
            if (XUIChatMessageText.Create(this, uiStackPanel!, index, message) is not { } line)
                return false;
            messagePanels.Insert(index, line);
            return true;
        }

        void ScrollTo(float top) => uiScrollViewer!.SetTargetPosition(new Vector3(0, top, 0), immediate: true);
    }
}
