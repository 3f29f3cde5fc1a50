/*
 * Watches each frame for purchases waiting in PurchaseManager and starts one batch when the player
 * may be interrupted. The batch hands over item by item, as a notice, with a reward dialog or
 * silently in a mission, depending on the item and on where the player is at that moment. Each way
 * goes through Consume, which leaves its outcome in the shared field consumed; a failure ends the
 * batch.
 */
using System.Collections;
using System.Globalization;
using MenuModes = MenuController.MenuModes;

// Grants what has been bought, and shows it, as soon as nothing else is going on.
public sealed partial class PurchaseWatcherManager
{
    /// <summary>
    /// Keeps OnFrame from starting a second batch over the same items. Reset clears it as well,
    /// since a batch that is stopped halfway doesn't reach its own last line.
    /// </summary>
    bool inPurchaseConsumeCheck;
    bool consumed;

    static bool InMission => MenuController.GetMode() == MenuModes.inGame;

    static bool InCalmMenu =>
        MenuController.ScreenIs(ScreenTraits.TakesPurchases)
        && MenuController.CurrentScreen<MenuMode>() is { IsAtRest: true };

    /// <summary>
    /// An open modal blocks the handover unless one of the two commodity purchase dialogs is on
    /// top.
    /// </summary>
    static bool MayInterrupt =>
        !WaitUIManager.Instance.GetIsWaiting()
        && !Ulvar.OSKHelper.Instance.GetIsActive()
        && ServerDataManager.ValidInstance()
        && ServerDataManager.Instance.RequestsInQueue() == 0
        && (
            !UIRoot.IsModalActive()
            || ModalDialog_PurchaseCommodity.GetIsDialogTopmost()
            || ModalDialog_PurchaseCommodityLite.GetIsDialogTopmost()
        )
        && MenuOverlay_TopStrip.GetActiveBackgroundCheck() == MenuOverlay_TopStrip.BackgroundCheck.None
        && !MenuOverlay_TopStrip.GetHintInWeaponUpgradeSequence()
        && (InMission || InCalmMenu);

    public bool GetInPurchaseConsumeCheck() => inPurchaseConsumeCheck;

    protected override void OnFrame()
    {
        // The batch gets a copy, because ConsumePurchasedItem removes entries from the live list
        // while the batch is still running.
        if (!inPurchaseConsumeCheck && PurchaseManager.GetPurchaseItemsCount() > 0 && MayInterrupt)
            StartCoroutine(HandlePurchases_Async([.. PurchaseManager.GetPurchasedItemsList()!]));
    }

    /// <summary>
    /// Only the minute is padded: five past nine gives 9 and 05.
    /// </summary>
    static string BoughtAt(DateTime time) =>
        TextManager
            .Msg("TX_PURCHASECONFIRMATION_iAP_CardRewardAdditionalText")
            .Replace("<DAY>", $"{time.Day}")
            .Replace("<MONTH>", $"{time.Month}")
            .Replace("<YEAR>", $"{time.Year}")
            .Replace("<HOUR>", $"{time.Hour}")
            .Replace("<MINUTE>", time.Minute.ToString("D2", CultureInfo.InvariantCulture));

    IEnumerator HandlePurchases_Async(PurchaseManager.PurchaseItem[] items)
    {
        // Starts as true so that TakeWhile lets the first item through.
        inPurchaseConsumeCheck = consumed = true;
        // TakeWhile asks before each item, after the previous handover has ended. Items not
        // reached stay in PurchaseManager's list for a later batch.
        foreach (var item in items.TakeWhile(_ => consumed))
        {
            // The place is judged anew for each item, as the player may have moved on during the
            // last one. An item that fits no branch is skipped and stays listed.
            if (item.Deferred)
                yield return HandOverNotice(item);
            else if (InCalmMenu || (InMission && MenuMode_InGame.GetIsValidForPurchaseConsuming()))
                yield return HandOverWithRewards(item);
            else if (InMission)
                yield return HandOverSilently(item);
        }
        inPurchaseConsumeCheck = false;
    }

    IEnumerator HandOverNotice(PurchaseManager.PurchaseItem item)
    {
        // For a deferred item this sends nothing to the server: it only takes the item off the
        // list and reports success.
        yield return Consume(item, blocking: !InMission);
        if (consumed && InCalmMenu)
            yield return Tell("Deferred");
    }

    IEnumerator HandOverWithRewards(PurchaseManager.PurchaseItem item)
    {
        CardUIStateManager.Instance.PrepareForCardRewards();
        yield return Consume(item, blocking: true);
        if (!consumed)
            yield break;
        var table = MenuMode_Helpers.ReceiveRewards(
            flattenToSingleChest: false,
            AnalyticsDataManager.BuildContextInformation(null)
        );
        var open = true;
        // The Timestamp can be relied on here because deferred items, which have none, go to
        // HandOverNotice.
        ModalDialog_CardReward.Show(
            table,
            ModalDialog_CardReward.ChestType.None,
            onVisible: null,
            () => open = false,
            additionalText: BoughtAt(item.Timestamp!.LocalTime)
        );
        // Holds the batch until the dialog is closed, so that the next item's dialog doesn't open
        // over it.
        while (open)
            yield return null;
    }

    IEnumerator HandOverSilently(PurchaseManager.PurchaseItem item)
    {
        yield return Consume(item, blocking: false);
        // The mission may have ended while the server answered, so it is checked again before its
        // display is refreshed.
        if (!consumed || !InMission)
            yield break;
        MenuMode_InGame.RefreshArmourPiercingUI();
        MenuMode_InGame.RefreshSlowMoUI();
    }

    IEnumerator Consume(PurchaseManager.PurchaseItem item, bool blocking)
    {
        if (blocking)
            UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        // The callback also runs when the grant fails, so consumed is up to date when the callers
        // read it after this wait.
        yield return PurchaseManager.ConsumePurchasedItem(item, success => consumed = success);
        if (blocking)
            UIHelper.DismissServerWaitDialog();
    }
}
