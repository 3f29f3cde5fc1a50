public partial class XUIGroupedCardList
{
    /// <summary>Loads the art of a list's cards, one a frame, and releases what wasn't seen for longest.</summary>
    public sealed class GridImageQueue
    {
        public const int loadedLimit = 44;

        readonly Queue<(UICardGroup Group, XUIMiniCard Card)> pendingImageQueue = [];
        readonly List<XUIMiniCard> loadedImageList = []; // the latest to be asked for first

        public void Request(UICardGroup cardGroup, XUIMiniCard card)
        {
            // Cards in view ask again every frame, which keeps them at the front of the loaded
            // list and leaves unseen ones to drift to its end. A card that is still waiting isn't
            // queued twice for the same group.
            if (loadedImageList.Remove(card))
                loadedImageList.Insert(0, card);
            else if (!pendingImageQueue.Contains((cardGroup, card)))
                pendingImageQueue.Enqueue((cardGroup, card));
        }

        public void Update()
        {
            if (pendingImageQueue.TryDequeue(out var next))
                Load(next.Group, next.Card);
        }

        public void Clear()
        {
            pendingImageQueue.Clear();
            loadedImageList.Clear();
        }

        void Load(UICardGroup group, XUIMiniCard card)
        {
            // The widget may have been destroyed while it waited.
            if (!card.Alive())
                return;
            card.LoadImage(() => group.OnCardImageLoaded(card));
            loadedImageList.Insert(0, card);
            if (loadedImageList.Count <= loadedLimit)
                return;
            // The 45th card pushes out the last one. Its widget is hidden with its art but kept,
            // so coming into view again simply queues it anew.
            var oldest = loadedImageList[^1];
            loadedImageList.RemoveAt(loadedLimit);
            if (!oldest.Alive())
                return;
            oldest.DestroyImage();
            oldest.GetUIElement().SetPresent(false);
        }
    }
}
