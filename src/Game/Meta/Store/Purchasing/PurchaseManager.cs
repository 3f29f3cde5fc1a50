using System.Collections;
using static IAPManager;

/// <summary>
/// Takes a purchase for real money through its stages: the intent at the server, the sale at the shop, the server's record
/// of it, the grant, and the closing of the shop's transaction. It stores nothing itself: the shop and the server between
/// them know where a purchase stood when the game was cut off.
/// </summary>
public sealed partial class PurchaseManager : MonoSingletonAuto<PurchaseManager>, IGameFlow
{
    static readonly StoreLog log = new("PurchaseManager");

    readonly List<PurchaseEventData> openEvents = []; // sold by the shop, and not yet closed
    Action<PurchaseEventData>? onPurchaseEvent;
    Routine? recording;
    string refusal = "";
    bool isRecording;
    bool isReady;
    bool started;

    public static bool IsReady => ValidInstance() && Instance.isReady;

    public static bool PurchasingInitialised => IsReady && CanUse;

    public static bool PurchasingAllowed => PurchasingInitialised && CanPurchase;

    /// <summary>Why the server has declined the purchase that was started last; empty unless it has.</summary>
    public static string Refusal => Instance.refusal;

    /// <summary>Replaces the only listener.</summary>
    public static void SetPurchaseEventCallback(Action<PurchaseEventData>? onPurchaseEvent) =>
        Instance.onPurchaseEvent = onPurchaseEvent;

    /// <param name="returnDel">Gets Ok when the shop has begun to ask the player.</param>
    /// <param name="context">Where in the menus it was bought, for analytics.</param>
    public static IEnumerator StartPurchase(string iapId, string offerId, Action<ErrorCodes>? returnDel, string context)
    {
        log.Info($"StartPurchase : log intent : iap={iapId}, oid={offerId}, context={context}");
        var result = ErrorCodes.NotInitialised;
        Instance.refusal = "";
        if (IsReady)
        {
            var intent = ProfileManager.Instance.RequestPurchaseIntent(iapId, offerId);
            yield return intent;
            var hasFailed = intent.AckResponse();
            if (intent.ResponseFail)
                Instance.refusal = intent.ResponseErrorString;
            else if (!hasFailed)
            {
                (Instance.purchaseContext, Instance.purchaseOfferId) = (context, offerId);
                SetDevPayload($"{ProfileManager.Instance.InviteID()}|{offerId}");
                result = IAPManager.StartPurchase(iapId);
            }
        }
        returnDel?.Invoke(result);
    }

    /// <summary>
    /// Makes the link to the shop, long before the player's profile is known. Does nothing until the game knows of a
    /// product.
    /// </summary>
    public void InitEarly()
    {
        if (started || !BootTweaks.HasProducts)
            return;
        started = true;
        log.Info("InitEarly");
        AddProducts(BootTweaks.BootTweakData.iapIds, null, null, addingDone: true);
        StartCoroutine(
            Init(
                new Handlers(
                    IAPManagerEventHandlerAsync,
                    InitSuccess: static () => log.Info("InitEarly ok"),
                    InitFailure: static code => log.Error($"InitEarly fail:{code}"),
                    AddSuccess: static () => log.Info("Add ok"),
                    AddFailure: static code => log.Error($"Add fail:{code}"),
                    PurchaseDeferred: product => AddPurchasedItem(PurchaseItem.CreateDeferredItem(product.Id)),
                    TrackPurchaseAmp
                )
            )
        );
    }

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        isReady = false;
        return null;
    }

    public UlvarYieldInstruction? OnProfileReady(int bootCount)
    {
        InitLate();
        isReady = true;
        return null;
    }

    public void OnNetworkErrorRestart() => isReady = false;

    protected override void OnFrame()
    {
        if (!isReady || !ProfileManager.ProfileValid())
            return;
        RefreshCardData();
        if (openEvents.Count > 0 || cardDataUpdated)
            Advance();
    }

    void InitLate()
    {
        if (!ProfileManager.ProfileValid())
        {
            log.Error("No profile");
            return;
        }
        log.Info("InitLate");
        (cardVersion, cardDataUpdated) = (-1, false);
        cardData.Clear();
        purchasedItems.Clear();
        declined.Clear();
        recording?.Stop();
        isRecording = false;
        onPurchaseEvent = null;
    }

    bool IAPManagerEventHandlerAsync(PurchaseEventData report)
    {
        if (report.Success)
        {
            var isNew = !openEvents.Exists(open => open.TransactionId == report.TransactionId);
            log.Info(
                $"IAPManagerEventHandlerAsync: ok:{(isNew ? "add" : "dupe")}, iap={report.ProductId}, txid={report.TransactionId}"
            );
            if (isNew)
                openEvents.Add(report);
        }
        else
        {
            var line =
                $"IAPManagerEventHandlerAsync: fail, iap={report.ProductId}, err={report.Reason}, msg={report.Message}";
            if (report.Reason == PurchaseFailure.UserCancelled)
                log.Info(line);
            else
                log.Error(line);
            UlvarAdjustManager.LogEvent(UlvarAdjustManager.EventInds.AbandonedPurchase);
        }
        onPurchaseEvent?.Invoke(report);
        return !report.Success;
    }

    /// <summary>Takes each purchase a stage further, as far as the server's card allows.</summary>
    void Advance()
    {
        cardDataUpdated = false;
        foreach (var report in openEvents.ToArray())
        {
            var entry = cardData.GetValueOrDefault(report.TransactionId);
            if (entry?.State == metaPurchaseState.Complete)
            {
                log.Info($"Update: close tx : iap={entry.IapId}, txid={entry.TransactionId}, oid={entry.OfferId}");
                ClosePurchase(report);
            }
            else if (entry?.State == metaPurchaseState.Cancelled)
                Drop(report);
            else if (entry == null && !isRecording)
                recording = StartCoroutine(Record(report));
        }
        foreach (var entry in cardData.Values)
        {
            if (entry.State == metaPurchaseState.Success && !declined.Contains(entry.TransactionId))
                AddPurchasedItem(entry);
        }
    }

    IEnumerator Record(PurchaseEventData report)
    {
        isRecording = true;
        yield return priceConverter.LoadData(CurrencyOf(report.Product));
        var request = ProfileManager.Instance.RequestPurchaseRecord(
            report.ProductId,
            report.TransactionId,
            report.Product.Receipt
        );
        yield return request;
        if (request.AckResponse())
            yield break; // the game restarts, and then tries again
        isRecording = false;
        if (FindPurchaseItem(report.TransactionId) is { State: metaPurchaseState.Success } entry)
        {
            AddPurchasedItem(entry);
            TrackPurchase(report.Product, purchaseSuccess: true);
        }
        else if (openEvents.Contains(report))
            Drop(report);
    }

    /// <summary>Drops a purchase that the server will never accept.</summary>
    void Drop(PurchaseEventData report)
    {
        log.Error($"Update: not recorded : iap={report.ProductId}, txid={report.TransactionId}");
        ClosePurchase(report);
        onPurchaseEvent?.Invoke(report with { Success = false, Reason = PurchaseFailure.NotHonoured });
    }

    void ClosePurchase(PurchaseEventData report)
    {
        IAPManager.ClosePurchase(report.Product);
        openEvents.Remove(report);
    }
}
