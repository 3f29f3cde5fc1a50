/*
 * Opens the shop, fills its catalogue and answers whether it can be used. The game queues products
 * with AddProducts and drives the enumerator from Init, which hands the first batch to the shop,
 * waits for OnInitialized or OnInitializeFailed, and then fetches later batches one at a time.
 * Each success rebuilds the catalogue in UpdateIapItems before the handlers hear of it. The state,
 * the queue and the catalogue live in the single instance, which the static methods reach through
 * Instance.
 */
using System.Collections;

/// <summary>Talks to the shop that sells for real money, and keeps its catalogue.</summary>
public sealed partial class IAPManager : MonoSingletonAuto<IAPManager>, IShopListener
{
    static readonly StoreLog log = new("IAPMgr");

    /// <summary>
    /// Only products that have a listing, one for each id. It is emptied and refilled on updates,
    /// so an IapItem kept elsewhere goes stale.
    /// </summary>
    readonly List<IapItem> iapItems = [];
    readonly HashSet<string> nonConsumablesAdded = [];
    /// <summary>
    /// Product ids from nonConsumablesAdded that had a receipt at the last update; ProcessPurchase
    /// marks their reports as owned.
    /// </summary>
    readonly List<string> preOwnedNonConsumables = [];
    /// <summary>
    /// The batch that waits or is being fetched. Null means that AddProducts may queue another.
    /// </summary>
    List<ProductDefinition>? productsToAdd;
    /// <summary>
    /// Null until Run starts; being set also marks the shop as opened, which stops a second run.
    /// </summary>
    Handlers? handlers;
    InitState initState;
    bool addingDone;

    public static IReadOnlyList<IapItem> IapItems => Instance.iapItems;

    public static bool CanUse => GetInitErrorCode() == ErrorCodes.Ok;

    public static bool InitialProductAddCompleted => IapItems.Count > 0;

    /// <summary>Desktop shops never forbid buying altogether.</summary>
    public static bool CanPurchase => true;

    public static string StoreName => Instance.handlers == null ? "" : Instance.Shop.Name;

    /// <summary>
    /// A replacement has to be set before Init runs, because Run initialises the shop it finds
    /// there, once. The default asks the player with these texts, and borrows an IapItem just to
    /// format the price.
    /// </summary>
    public IShop Shop { get; set; } =
        new LocalShop(static product =>
            new(
                TextManager.Msg("TX_PURCHASECONFIRMATION_Confirm_Title"),
                $"{new IapItem(product).LocalizedPriceString}\n\n{TextManager.Msg("TX_STORE_PlayMoney")}",
                TextManager.Msg("TX_GENERIC_BUY"),
                TextManager.Msg("TX_GENERIC_CANCEL")
            )
        );

    /// <summary>
    /// The first match wins, so the order sets which reason is given. An opened shop with an empty
    /// catalogue reports no products, even during a restore. A failed start counts as not
    /// initialised.
    /// </summary>
    public static ErrorCodes GetInitErrorCode() =>
        Instance switch
        {
            { initState: not InitState.Completed } => ErrorCodes.NotInitialised,
            { iapItems.Count: 0 } => ErrorCodes.NotInitialisedNoProductsAvailable,
            { isRestoringProducts: true } => ErrorCodes.RestoringIaps,
            { isRefreshingReceipt: true } => ErrorCodes.RefreshingReceipt,
            _ => ErrorCodes.Ok,
        };

    public static IapItem? Item(string? id)
    {
        var item = Instance.iapItems.Find(item => item.ProductId == id);
        if (item == null)
            log.Warning($"Unknown iap {id}");
        return item;
    }

    public static IapItem? Item(int itemInd)
    {
        // A negative or too large index gives null and a warning, not an exception.
        var item = IapItems.ElementAtOrDefault(itemInd);
        if (item == null)
            log.Warning($"Bad iap index {itemInd}");
        return item;
    }

    /// <param name="addingDone">Whether no more products will follow.</param>
    /// <returns>False, with nothing changed, while earlier products still wait.</returns>
    public static bool AddProducts(
        string[]? consumableIds,
        string[]? nonConsumableIds,
        string[]? subscriptionIds,
        bool addingDone
    )
    {
        if (Instance.productsToAdd != null)
            return false;
        // Even three null arrays make a list, an empty one, which counts as waiting until Run has
        // taken it.
        Instance.productsToAdd =
        [
            .. Define(consumableIds, ProductType.Consumable),
            .. Define(nonConsumableIds, ProductType.NonConsumable),
            .. Define(subscriptionIds, ProductType.Subscription),
        ];
        // The parameter hides the field of the same name, hence the explicit Instance.
        Instance.addingDone = addingDone;
        return true;

        static IEnumerable<ProductDefinition> Define(string[]? ids, ProductType type) =>
            (ids ?? []).Select(id => new ProductDefinition(id, type));
    }

    /// <summary>Opens the shop, once in a run, and continues for as long as more products may be added.</summary>
    public static IEnumerator Init(Handlers handlers) => Instance.Run(handlers);

    /// <summary>
    /// The quantities live in the catalogue entry, which the next update replaces, so they have to
    /// be set again after products are added.
    /// </summary>
    public static ErrorCodes SetVirtualData(string pid, int quantity, int offerQuantity)
    {
        log.Info($"SetVirtualData {pid}");
        if (Item(pid) is not { } item)
            return Logged($"SetVirtualData {pid}, ", ErrorCodes.IapUnknown);
        (item.Quantity, item.OfferQuantity) = (quantity, offerQuantity);
        return ErrorCodes.Ok;
    }

    public void OnInitialized()
    {
        log.Info("OnInitialized");
        var succeeded = log.Guard(() =>
        {
            // The catalogue is filled before InitSuccess runs, so the handler can read it. The
            // state changes only afterwards: until the handler returns, CanUse is false, and if it
            // throws, the start counts as failed.
            UpdateIapItems();
            handlers?.InitSuccess?.Invoke();
        });
        initState = succeeded ? InitState.Completed : InitState.Failed;
    }

    public void OnInitializeFailed(ShopFailure reason)
    {
        // Set before the handler is called, so Run stops waiting whatever the handler does.
        initState = InitState.Failed;
        log.Error($"OnInitializeFailed {reason}");
        log.Guard(() => handlers?.InitFailure?.Invoke(ConvertFailCode(reason)));
    }

    static ErrorCodes ConvertFailCode(ShopFailure reason) =>
        reason switch
        {
            ShopFailure.PurchasingUnavailable => ErrorCodes.NotInitialisedPurchasingUnavailable,
            ShopFailure.NoProductsAvailable => ErrorCodes.NotInitialisedNoProductsAvailable,
            ShopFailure.AppNotKnown => ErrorCodes.NotInitialisedAppNotKnown,
            _ => ErrorCodes.NotInitialisedOther,
        };

    /// <summary>
    /// Hands the result back unchanged, so that a return statement can log and return in one go.
    /// </summary>
    static ErrorCodes Logged(string prefix, ErrorCodes result)
    {
        if (result != ErrorCodes.Ok)
            log.Error(prefix + result);
        return result;
    }

    /// <summary>
    /// As an iterator it does nothing until it is first stepped; calling Init alone doesn't open
    /// the shop.
    /// </summary>
    IEnumerator Run(Handlers given)
    {
        if (handlers != null)
            yield break;
        handlers = given;
        log.Info("InitStart");
        // The batch is taken out of the queue before the shop starts, so AddProducts accepts the
        // next one while the shop is still opening.
        var first = productsToAdd ?? [];
        productsToAdd = null;
        if (!log.Guard(() => Shop.Initialise(first, this)))
            initState = InitState.Failed;
        while (initState == InitState.Initialising)
            yield return null;
        // Ends once the last batch has been announced and fetched, or at once if the start failed.
        // Add is yielded as a nested enumerator, so the driver has to run it to its end before
        // stepping this one again.
        while (initState == InitState.Completed && (!addingDone || productsToAdd != null))
            yield return productsToAdd == null ? null : Add(productsToAdd);
    }

    IEnumerator Add(List<ProductDefinition> products)
    {
        // Recorded before the fetch, because UpdateIapItems reads this set when the answer comes.
        nonConsumablesAdded.UnionWith(
            products.Where(static one => one.Type == ProductType.NonConsumable).Select(static one => one.Id)
        );
        // Set before the request, since the shop may answer during the call; set afterwards, it
        // would make the loop wait for an answer that had already come.
        var adding = true;
        if (log.Guard(() => Shop.FetchProducts(products, OnAnswer)))
        {
            while (adding)
                yield return null;
        }
        // Cleared only now, so AddProducts refuses new batches during the fetch, and also from
        // within the add handlers when the answer comes.
        productsToAdd = null;

        void OnAnswer(ShopFailure? failure)
        {
            // Cleared first, so that a handler that throws can't leave Add waiting.
            adding = false;
            if (failure is { } reason)
            {
                handlers?.AddFailure?.Invoke(ConvertFailCode(reason));
                return;
            }
            UpdateIapItems();
            handlers?.AddSuccess?.Invoke();
        }
    }

    void UpdateIapItems()
    {
        // An empty list from the shop leaves the earlier catalogue as it was.
        if (Shop.Products is not [_, ..] products)
            return;
        // Asking a lookup for a key that it lacks gives an empty sequence, so it doesn't matter if
        // all products have a listing or none has. Those without one are only logged.
        var onSale = products.ToLookup(static product => product.Listing != null);
        iapItems.Clear();
        iapItems.AddRange(
            onSale[true].DistinctBy(static product => product.Id).Select(static product => new IapItem(product))
        );
        log.Info(
            $"UpdateIapItems {iapItems.Count} {string.Join(',', onSale[false].Select(static product => product.Id))}"
        );
        preOwnedNonConsumables.Clear();
        foreach (var owned in products.Where(product => product.HasReceipt && nonConsumablesAdded.Contains(product.Id)))
        {
            preOwnedNonConsumables.Add(owned.Id);
            log.Info($"own: pid={owned.Id}, tid={owned.TransactionId}, typ={owned.Definition.Type}");
        }
    }

    /// <summary>Who is told of what happens at the shop.</summary>
    public sealed record Handlers(
        PurchaseEventDel? PurchaseEvent,
        PurchaseSuccessDel? InitSuccess = null,
        PurchaseFailureDel? InitFailure = null,
        PurchaseSuccessDel? AddSuccess = null,
        PurchaseFailureDel? AddFailure = null,
        PurchaseDeferredDel? PurchaseDeferred = null,
        TrackPurchaseAmpDel? TrackPurchaseAmp = null
    );
}
