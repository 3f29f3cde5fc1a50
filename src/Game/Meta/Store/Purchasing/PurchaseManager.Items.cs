using System.Collections;

// The purchases as the server's card has them, and those that wait to be granted.
public sealed partial class PurchaseManager
{
    /// <summary>Marks this client's entries on the card.</summary>
    public const string PurchasePlatform = "And";

    readonly Dictionary<string, PurchaseItem> cardData = []; // by transaction
    readonly List<PurchaseItem> purchasedItems = []; // oldest first
    readonly HashSet<string> declined = []; // transactions, until the next boot: the server lacks the goods
    int cardVersion = -1;
    bool cardDataUpdated;

    public static int GetPurchaseItemsCount() => IsReady ? Instance.purchasedItems.Count : 0;

    public static PurchaseItem? GetNextPurchasedItem() => GetPurchasedItemsList()?[0];

    /// <summary>The live list; null while it is empty.</summary>
    public static List<PurchaseItem>? GetPurchasedItemsList() =>
        GetPurchaseItemsCount() > 0 ? Instance.purchasedItems : null;

    /// <summary>Makes the server grant what was bought.</summary>
    public static IEnumerator ConsumePurchasedItem(PurchaseItem? pi, Action<bool>? returnDel)
    {
        if (!IsReady || pi == null)
        {
            returnDel?.Invoke(false);
            yield break;
        }
        var consumed = pi.Deferred;
        if (pi.Deferred)
            log.Info($"ConsumePurchasedItem: deferred iap={pi.IapId}");
        else if (Instance.FindPurchaseItem(pi.TransactionId) is not { } entry)
            log.Warning($"ConsumePurchasedItem: unknown iap={pi.IapId}, txid={pi.TransactionId}, ind={pi.CardInd}");
        else
        {
            log.Info(
                $"ConsumePurchasedItem: consuming iap={entry.IapId}, txid={entry.TransactionId}, ind={entry.CardInd}"
            );
            var request = ProfileManager.Instance.RequestPurchaseApply(entry.TransactionId);
            yield return request;
            consumed = !request.AckResponse() && !request.ResponseFail;
            if (request.ResponseFail)
                Instance.declined.Add(entry.TransactionId);
            // Found by its transaction and not by its product, which may have been bought again since.
            if (consumed && Instance.openEvents.Find(open => open.TransactionId == entry.TransactionId) is { } report)
                Instance.ClosePurchase(report);
        }
        Instance.purchasedItems.RemoveAll(item => item.TransactionId == pi.TransactionId);
        returnDel?.Invoke(consumed);
    }

    PurchaseItem? FindPurchaseItem(string txid)
    {
        RefreshCardData();
        return cardData.GetValueOrDefault(txid);
    }

    void RefreshCardData()
    {
        if (cardVersion == ProfileManager.CardsVersion)
            return;
        (cardVersion, cardDataUpdated) = (ProfileManager.CardsVersion, true);
        cardData.Clear();
        foreach (var entry in PurchaseItem.AllOn(ProfileManager.Instance.FindCard("miscPurchase")))
        {
            if (entry.Platform != PurchasePlatform)
                continue;
            var names = $"iap={entry.IapId}, oid={entry.OfferId}, ind={entry.CardInd}";
            if (entry.TransactionId == "")
                log.Error($"PurchaseCardData: empty txid : {names}");
            else if (!cardData.TryAdd(entry.TransactionId, entry))
                log.Warning($"PurchaseCardData: dupe txid : {names}, txid={entry.TransactionId}");
        }
    }

    void AddPurchasedItem(PurchaseItem pi)
    {
        if (!purchasedItems.Exists(item => item.TransactionId == pi.TransactionId))
            purchasedItems.Insert(purchasedItems.FindLastIndex(item => item.SortTime <= pi.SortTime) + 1, pi);
    }

    /// <summary>An entry of the server's card, or a purchase that waits for somebody's approval.</summary>
    public sealed class PurchaseItem
    {
        public int CardInd { get; init; }

        /// <summary>Null for a deferred purchase.</summary>
        public ServerTime? Timestamp { get; init; }

        public metaPurchaseState State { get; init; }

        public string Platform { get; init; } = PurchasePlatform;

        public string IapId { get; init; } = "";

        public string OfferId { get; init; } = "";

        public string TransactionId { get; init; } = "";

        public string[] Rewards { get; init; } = [];

        public bool Deferred { get; init; }

        internal DateTime SortTime => Timestamp?.Time ?? DateTime.MinValue;

        public static PurchaseItem CreateDeferredItem(string iapId) =>
            new()
            {
                IapId = iapId,
                Deferred = true,
                TransactionId = $"{Guid.NewGuid()}", // the shop has none yet
            };

        /// <summary>The card holds them in four lists side by side. One that lacks a part is left out.</summary>
        public static IEnumerable<PurchaseItem> AllOn(MetaCard? card)
        {
            if (card is not { TS: { } times, GIA: { } states, R: { } rewards, GSA: { } descriptors })
                yield break;
            foreach (
                var (index, ((time, state, reward), descriptor)) in times.Zip(states, rewards).Zip(descriptors).Index()
            )
            {
                if (descriptor?.Split('&') is [var platform, var product, var offer, var transaction, ..])
                    yield return new PurchaseItem
                    {
                        CardInd = index,
                        Timestamp = time,
                        State = (metaPurchaseState)(int)state,
                        Rewards = reward?.Split('&') ?? [],
                        Platform = platform,
                        IapId = product,
                        OfferId = offer,
                        TransactionId = transaction,
                    };
            }
        }
    }
}
