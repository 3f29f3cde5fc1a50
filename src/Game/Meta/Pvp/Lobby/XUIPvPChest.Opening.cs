/*
 * Turns a click on a chest into an explanation, a dialog or a request to the server, depending on
 * the chest's state. A locked chest can start its wait or be paid for, an unlocking one can be
 * paid for, and an unlocked one goes straight to Open. The state changes only in the callbacks,
 * where TakeCardAgain first fetches the renewed card. Both the paid and the free way end in Open,
 * which shows the rewards and then empties the place.
 */
using Table = System.Collections.Generic.Dictionary<string, object?>;

// What a click on a chest leads to. Opening a chest means selling its card: the server pays out its contents.
public sealed partial class XUIPvPChest
{
    void OnClick(UIControl control)
    {
        if (state == State.Empty)
        {
            string[] explanation = [TextManager.Msg("TX_PVP_League_EmptyChest_Tooltip")];
            ModalDialog_ToolTip.Show(control, [.. explanation], sprites: null, ModalDialog_ToolTip.Layout.OnItem);
            return;
        }
        // Called for every chest that isn't empty, before its dialog or its opening.
        onTapActiveAdditional?.Invoke(slotIndex);
        if (state == State.Unlocked)
            CollectRewards(control);
        else if (state == State.Unlocking)
            ModalDialog_PvPChestUnlock.ShowForUnlocking(card!, () => OpenForGold(control));
        else if (otherChests.Exists(static other => other.state == State.Unlocking))
            ModalDialog_PvPChestUnlock.ShowForOtherUnlocking(card!, () => OpenForGold(control));
        else
            ModalDialog_PvPChestUnlock.ShowForLocked(card!, StartUnlocking);
    }

    void StartUnlocking()
    {
        // The dialog calls back later, and by then the chest may no longer be locked.
        if (state != State.Locked)
            return;
        UIHelper.AskServer(
            done => ProfileManager.Instance.RequestLevelUp(card!.IID!, numLevels: 1, immediate: false, done),
            _ => TakeCardAgain(State.Unlocking)
        );
    }

    /// <summary>Pays for the rest of the wait, or for all of it while another chest unlocks. Nothing changes before that.</summary>
    void OpenForGold(UIControl control)
    {
        // Kept for the whole purchase, because it decides both the price and which request Pay
        // sends.
        var isLocked = state == State.Locked;
        // With a levelUpTime of 7200 seconds, a locked chest is priced for all 7200, and one with
        // 1800 seconds left for just those.
        var remaining = isLocked ? TimeSpan.FromSeconds(cardDef!.levelUpTime) : GetUnlockTimeRemaining();
        if (!isLocked && remaining <= TimeSpan.Zero)
            return; // its wait has just ended
        // The invariant culture keeps the player's language from changing how the number is
        // written in the price.
        var price = FormattableString.Invariant($"{Commodities.Gold}:{MetaConstsManager.TimeToHard(remaining)}");
        XUIPurchaseButton.CheckPurchaseIsValid(price, null, _ => Pay(), null, null);

        void Pay()
        {
            AnalyticsDataManager.PrepareForPurchase();
            var profile = ProfileManager.Instance;
            UIHelper.AskServer(
                done =>
                    isLocked
                        ? profile.RequestLevelUp(card!.IID!, numLevels: 1, immediate: true, done)
                        : profile.RequestFinishLevelUp(card!.IID!, done),
                _ => Paid()
            );
        }

        void Paid()
        {
            // If the place was cleared during the purchase, there is no card here to open. The
            // time skipped is the one measured before paying, since no wait is left by now.
            if (TakeCardAgain(State.Unlocked))
                Open(control, AnalyticsDataManager.GetPurchaseDeltas, (int)remaining.TotalSeconds);
        }
    }

    void CollectRewards(UIControl control) => Open(control, spent: null, timeSkipped: 0);

    void Open(UIControl control, Func<Table>? spent, int timeSkipped)
    {
        CardUIStateManager.Instance.PrepareForCardRewards();
        UIHelper.AskServer(
            done => ProfileManager.Instance.RequestSellCards([card!.IID!], done),
            _ =>
            {
                var rewards = MenuMode_Helpers.GetVeryRawRewardsTable(flattenToSingleChest: true);
                AnalyticsDataManager.Instance.LogReceiveItemPvp(
                    AnalyticsDataManager.BuildRewardTable(MenuMode_Helpers.GetVeryRawRewardsList(rewards)),
                    spent?.Invoke(),
                    AnalyticsDataManager.BuildContextInformation(control.Transform),
                    timeSkipped
                );
                // Hide runs when the dialog completes, so the chest keeps its place until then.
                ModalDialog_CardReward.Show(
                    rewards,
                    chestType,
                    onVisible: null,
                    onComplete: Hide,
                    static reward => ["TX_CARTELMESSAGE_Brag_PvP", reward]
                );
            }
        );
    }

    /// <summary>Takes the chest's new card from the server's answer.</summary>
    /// <returns>Whether it still stands here; the player may have left the shelf meanwhile.</returns>
    bool TakeCardAgain(State newState)
    {
        // CleanUp sets the card to null, which is how a cleared place is recognised.
        if (card == null)
            return false;
        // Keeps the old card if the profile no longer finds one with this ID, so card doesn't
        // become null here.
        card = ProfileManager.Instance.FindCard(card.IID) ?? card;
        state = newState;
        Refresh();
        return true;
    }
}
