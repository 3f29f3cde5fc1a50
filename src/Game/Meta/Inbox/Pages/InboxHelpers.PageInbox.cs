public static partial class InboxHelpers
{
    /// <summary>Shows the posts of one group, the newest first.</summary>
    public sealed class PageInbox : SubPageBase
    {
        public MetaMessage.InBoxGroup group;
        public UITextBlock? uiTextBlockEmpty;
        public UIScrollViewer? uiScrollViewer;
        public UIStackPanel? uiStackPanel; // in the viewer

        readonly List<XUIInboxItem> messagePanels = [];
        /// <summary>
        /// The count at which the list was last compared; -1 matches no count, so the first frame
        /// after Populate compares again.
        /// </summary>
        int lastGoodUpdateCounter = -1;

        public override int Unseen => Inbox.GetUnseenCount(group);

        static InboxManager Inbox => InboxManager.Instance;

        public override void Watch() => Inbox.DoUpdate();

        public override void Populate()
        {
            // Keeps the checks frequent while the page is open; CleanUp must clear it, or they
            // would stay so.
            Inbox.IsViewing = true;
            lastGoodUpdateCounter = -1;
        }

        public override void OnGainFocus() => Inbox.RequestUpdate();

        public override void CleanUp()
        {
            Inbox.IsViewing = false;
            ClearMessages();
        }

        /// <summary>Removes the row of a post that is done with.</summary>
        public void RemoveMessage(XUIInboxItem panel)
        {
            // The row may already be gone, for example if the list was rebuilt while a request or
            // dialog was still running.
            if (!messagePanels.Remove(panel))
                return;
            MenuMode_Helpers.DestroyUIObject(panel.SceneObject, removeFromParentUI: true);
            uiTextBlockEmpty.SetShown(messagePanels.Count == 0);
        }

        protected override void OnFrame()
        {
            // Does the sorting and comparing only once for each check that has ended, not in each
            // frame.
            if (lastGoodUpdateCounter == Inbox.UpdateCounter)
                return;
            lastGoodUpdateCounter = Inbox.UpdateCounter;
            var posts = ProfileManager
                .Instance.GetMessages(group)
                .Where(IsShown)
                .OrderByDescending(static post => post.TimeStamp?.Time)
                .ToList();
            // Rebuilds only if the identifiers or their order differ. With rows 7, 5 on show,
            // posts 7, 5 keep them and the scroll position, while 9, 7, 5 build the list anew. A
            // post that changes under the same identifier keeps its old row.
            if (!posts.Select(static post => post.InternalID).SequenceEqual(messagePanels.Select(static p => p.PostID)))
                Build(posts);
            uiTextBlockEmpty.SetShown(posts.Count == 0);
            // Runs even if no row has changed, since the check has just counted the unseen posts
            // again.
            Inbox.MarkAsSeen(group);
        }

        void Build(List<MetaMessage> posts)
        {
            ClearMessages();
            foreach (var post in posts)
            {
                if (MenuController.uiPrefabs?.prefabInboxItem?.Copy().Get<XUIInboxItem>() is not { } panel)
                    return;
                uiStackPanel!.AddChild(panel.GetUI()!);
                messagePanels.Add(panel);
                panel.Populate(this, post);
            }
        }

        void ClearMessages()
        {
            // The list and the elements must be emptied together, as OnFrame takes the list for
            // what is on show.
            messagePanels.Clear();
            uiStackPanel?.DestroyChildElements();
            uiScrollViewer?.SetTargetPosition(Vector3.Zero, immediate: true);
        }
    }
}
