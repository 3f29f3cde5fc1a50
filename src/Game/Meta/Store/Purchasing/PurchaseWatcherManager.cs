using System.Collections;
using static IAPManager;

/// <summary>Follows a purchase for real money until it has arrived, and hands it over when the player can be interrupted.</summary>
public sealed partial class PurchaseWatcherManager : MonoSingletonAuto<PurchaseWatcherManager>, IGameFlow
{
    // A longer frame was spent elsewhere, as in the shop's own window, and doesn't count as waiting.
    const float LongestFrame = 1;

    PurchaseEventData? failure;
    bool isAppBackgrounded;
    bool networkErrorRestart;

    /// <param name="resultDel">Gets false if it has failed; a late purchase counts as a success.</param>
    /// <param name="context">Where in the menus it is bought, for analytics.</param>
    public void HandleIAPPurchase(string iapId, string offerId, Action<bool>? resultDel, string context)
    {
        PurchaseManager.SetPurchaseEventCallback(OnPurchaseEvent);
        StartCoroutine(HandleIAPPurchase_Async(iapId, offerId, resultDel, context));
    }

    public void Reset()
    {
        StopRoutines();
        failure = null;
        isAppBackgrounded = networkErrorRestart = inPurchaseConsumeCheck = false;
    }

    public void OnBootComplete(int bootCount) => Reset();

    public void OnNetworkErrorRestart() => networkErrorRestart = true;

    protected override void OnPause(bool paused) => isAppBackgrounded = paused;

    /// <summary>Shows one of the store's notices, and waits until it is closed.</summary>
    static IEnumerator Tell(string subject, string error = "") =>
        UntilClosed(close => XUIPurchaseButton.ShowProductNotice(subject, error, close));

    static IEnumerator UntilClosed(Action<Action> show)
    {
        var open = true;
        show(() => open = false);
        while (open)
            yield return null;
    }

    void OnPurchaseEvent(PurchaseEventData data)
    {
        if (!data.Success && data.ProductId != "")
            failure = data;
    }

    IEnumerator HandleIAPPurchase_Async(string iapId, string offerId, Action<bool>? resultDel, string context)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        failure = null;
        var start = ErrorCodes.Exception;
        yield return PurchaseManager.StartPurchase(iapId, offerId, code => start = code, context);
        if (start == ErrorCodes.Ok)
            yield return WaitForArrival();
        UIHelper.DismissServerWaitDialog();
        var error =
            start != ErrorCodes.Ok ? start.ToString()
            : failure is { Reason: not PurchaseFailure.UserCancelled and var reason } ? reason.ToString()
            : null;
        if (PurchaseManager.Refusal is [_, ..] refusal)
            yield return UntilClosed(close => XUIPurchaseButton.ShowDeclined(offerId, refusal, close));
        else if (error != null && !networkErrorRestart)
            yield return Tell(failure?.Reason == PurchaseFailure.NotHonoured ? "NotHonoured" : "Error", error);
        resultDel?.Invoke(start == ErrorCodes.Ok && failure == null);
    }

    IEnumerator WaitForArrival()
    {
        List<PurchaseManager.PurchaseItem> before = [.. PurchaseManager.GetPurchasedItemsList() ?? []];
        float secondsLeft = MetaConstsManager.metaConsts.purchaseWaitTimeout;
        while (failure == null && secondsLeft >= 0)
        {
            if (PurchaseManager.GetPurchasedItemsList()?.TrueForAll(before.Contains) == false)
                yield break;
            yield return null;
            if (!isAppBackgrounded && Time.UnscaledDelta <= LongestFrame)
                secondsLeft -= Time.UnscaledDelta;
        }
    }
}
