/*
 * Carries a purchase from the request to the closing of its transaction. StartPurchase only sets
 * the shop going; the outcome arrives later in ProcessPurchase, OnPurchaseFailed or
 * OnPurchaseDeferred, which pass it to the handlers given to Init. The purchase handler's answer
 * decides, through MayClose, whether the transaction is closed or left open for a later
 * ClosePurchase or ConfirmPurchase. Calls to the shop go through WithShop, which refuses them
 * while the catalogue isn't ready or a restore or refresh is running, and turns exceptions into
 * error codes.
 */
using System.Text.Json.Nodes;

// Starting, hearing of, tracking and closing purchases.
public sealed partial class IAPManager
{
    string devPayload = "";
    /// <summary>
    /// This flag and the next are set and cleared through WhileBusy. GetInitErrorCode reads them,
    /// so either one blocks new purchases and other calls to the shop.
    /// </summary>
    bool isRestoringProducts;
    bool isRefreshingReceipt;

    /// <summary>Sent with the next purchases, and returned in their receipts.</summary>
    public static void SetDevPayload(string? payload) => Instance.devPayload = payload ?? "";

    /// <returns>Ok when the shop has begun to ask the player; the outcome comes later, as an event.</returns>
    public static ErrorCodes StartPurchase(string? pid)
    {
        log.Info($"StartPurchase {pid}");
        var result = GetInitErrorCode();
        // The product is looked up only when the shop is usable; otherwise the more telling init
        // error would be hidden behind IapUnknown.
        if (result == ErrorCodes.Ok)
            result = Item(pid) switch
            {
                null => ErrorCodes.IapUnknown,
                { AvailableToPurchase: false } => ErrorCodes.IapUnvailable,
                var item => WithShop(shop => shop.Buy(item.ProductId, Instance.devPayload)),
            };
        return Logged($"StartPurchase {pid}, ", result);
    }

    public static ErrorCodes ClosePurchase(ShopProduct? product)
    {
        log.Info("ClosePurchase2");
        return product == null ? ErrorCodes.IapUnknown : WithShop(shop => shop.Confirm(product));
    }

    /// <summary>Closes whatever transaction of the product is open.</summary>
    public static ErrorCodes ClosePurchase(string pid)
    {
        log.Info($"ClosePurchase1 {pid}");
        // A product id that the shop doesn't list gives null here, which the other overload
        // answers with IapUnknown.
        return CanUse
            ? ClosePurchase(Instance.Shop.Products.FirstOrDefault(product => product.Id == pid))
            : GetInitErrorCode();
    }

    /// <summary>Reports the revenue of a purchase that has succeeded.</summary>
    public static ErrorCodes TrackPurchase(ShopProduct product, bool purchaseSuccess)
    {
        log.Info($"TrackPurchase {purchaseSuccess}");
        // Going through WithShop yields the init error or Exception even though the shop itself
        // isn't used. A failed purchase, or a missing tracking handler, still counts as Ok.
        return WithShop(_ =>
        {
            if (!purchaseSuccess || Instance.handlers?.TrackPurchaseAmp is not { } track)
                return;
            log.Info("TrackAmp");
            GetReceiptDataAndroid(product, out var signature, out var data);
            track(product, 1, data, signature);
        });
    }

    public static ErrorCodes ConfirmPurchase(
        ShopProduct product,
        bool purchaseSuccess,
        bool closeTransaction,
        bool skipTracking
    )
    {
        log.Info($"ConfirmPurchase {product.Id}");
        // Without closing, the shop's state is still checked, so that tracking is attempted only
        // when it is usable. If closing fails, nothing is tracked.
        var result = closeTransaction ? ClosePurchase(product) : GetInitErrorCode();
        if (result == ErrorCodes.Ok && !skipTracking)
            result = TrackPurchase(product, purchaseSuccess);
        return Logged("", result);
    }

    /// <summary>Both are empty if the receipt lacks either.</summary>
    public static void GetReceiptDataAndroid(ShopProduct? product, out string sig, out string msg)
    {
        // A lambda can't write to out parameters, so the texts are collected in locals and copied
        // at the end.
        var (signature, data) = ("", "");
        if (product is { HasReceipt: true, Receipt: var receipt })
            log.Guard(() =>
            {
                // Only the text from the first to the last brace is parsed. The payload is itself
                // JSON held in a string, hence the second parse. Both texts are assigned together,
                // so a missing one throws first and leaves both empty.
                var outer = JsonNode.Parse(receipt[receipt.IndexOf('{')..(receipt.LastIndexOf('}') + 1)]);
                var payload = JsonNode.Parse(TextIn(outer, "Payload"));
                (signature, data) = (TextIn(payload, "signature"), TextIn(payload, "json"));
            });
        (sig, msg) = (signature, data);

        static string TextIn(JsonNode? record, string member) =>
            record?[member]?.GetValue<string>() ?? throw new FormatException($"The receipt has no {member}");
    }

    /// <summary>Makes the shop report again all that the player owns. Nothing can be bought meanwhile.</summary>
    public static ErrorCodes StartRestoreApple(Action<bool>? finishedDel)
    {
        log.Info("StartRestoreApple");
        return WhileBusy(
            static busy => Instance.isRestoringProducts = busy,
            (shop, done) =>
                shop.Restore(restored =>
                {
                    // The busy mark goes before the caller is told, so that the caller can use the
                    // shop from within finishedDel.
                    done();
                    finishedDel?.Invoke(restored);
                })
        );
    }

    /// <summary>Asks the shop for the player's receipts. Nothing can be bought meanwhile.</summary>
    public static ErrorCodes StartRefreshApple(Action<string>? successDel, Action? failDel)
    {
        log.Info("StartRefreshApple");
        return WhileBusy(
            static busy => Instance.isRefreshingReceipt = busy,
            (shop, done) =>
                shop.RefreshReceipt(receipt =>
                {
                    done();
                    // A null receipt is how the shop reports failure here.
                    if (receipt == null)
                        failDel?.Invoke();
                    else
                        successDel?.Invoke(receipt);
                })
        );
    }

    public PurchaseProcessing ProcessPurchase(ShopProduct product)
    {
        log.Info("ProcessPurchase");
        log.Info($"pid={product.Id}, tid={product.TransactionId}, hr={product.HasReceipt}");
        if (!product.HasReceipt || handlers?.PurchaseEvent == null)
        {
            log.Warning(product.HasReceipt ? "No delegate" : "Empty receipt");
            return PurchaseProcessing.Complete;
        }
        // Owned comes from the list made at the last catalogue update. Such a product is reported
        // as restored even when no restore is running.
        var owned = preOwnedNonConsumables.Contains(product.Id);
        var report = new PurchaseEventData(Success: true, product)
        {
            Restored = owned || isRestoringProducts,
            Owned = owned,
            OwnedProductIds = [.. preOwnedNonConsumables],
        };
        // Pending keeps the transaction open until the game closes it, for instance once it has
        // granted the goods.
        var result = MayClose(report) ? PurchaseProcessing.Complete : PurchaseProcessing.Pending;
        log.Info($"ProcessPurchase result {result}");
        return result;
    }

    public void OnPurchaseFailed(ShopProduct product, PurchaseFailure reason, string message)
    {
        log.Info("OnPurchaseFailed");
        log.Info(
            $"pid={product.Id}, tid={product.TransactionId}, hasRec={product.HasReceipt}, eRec={!product.HasReceipt}, "
                + $"rsn={reason}, msg={message}"
        );
        // Restored here depends only on a running restore, and Owned keeps its default of false.
        var report = new PurchaseEventData(Success: false, product)
        {
            Restored = isRestoringProducts,
            Reason = reason,
            Message = message,
        };
        // MayClose is evaluated first, so the handler has heard of the failure before the
        // transaction is closed. Tracking isn't skipped, but reports no revenue for a failure.
        ConfirmPurchase(product, purchaseSuccess: false, MayClose(report), skipTracking: false);
    }

    public void OnPurchaseDeferred(ShopProduct product)
    {
        log.Info($"Deferred pid={product.Id}, tid={product.TransactionId}");
        log.Guard(() => handlers?.PurchaseDeferred?.Invoke(product));
    }

    /// <summary>
    /// The state is checked before the call, so the returned code tells a refusal, where the shop
    /// wasn't touched, from an exception during the call.
    /// </summary>
    static ErrorCodes WithShop(Action<IShop> call) =>
        !CanUse ? GetInitErrorCode()
        : log.Guard(() => call(Instance.Shop)) ? ErrorCodes.Ok
        : ErrorCodes.Exception;

    /// <summary>
    /// Marks the shop busy for one request, until the shop's answer calls the second argument of
    /// ask.
    /// </summary>
    static ErrorCodes WhileBusy(Action<bool> markBusy, Action<IShop, Action> ask)
    {
        var result = WithShop(shop =>
        {
            markBusy(true);
            ask(shop, () => markBusy(false));
        });
        // After an exception no answer may come to clear the mark. A refusal must not clear it: if
        // a restore is already running, a second one returns RestoringIaps, and the mark still
        // belongs to the first.
        if (result == ErrorCodes.Exception)
            markBusy(false);
        return result;
    }

    /// <summary>A paid purchase whose handler throws stays open: the shop reports it again at the next start.</summary>
    bool MayClose(PurchaseEventData report)
    {
        // The starting value holds if there is no handler or it throws: a failed purchase may be
        // closed, a paid one may not.
        var mayClose = !report.Success;
        if (handlers?.PurchaseEvent is { } handler && log.Guard(() => mayClose = handler(report)))
            log.Info($"delegate {mayClose}");
        return mayClose;
    }
}
