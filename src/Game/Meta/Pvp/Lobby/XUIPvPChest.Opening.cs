using Table = System.Collections.Generic.Dictionary<string, object?>;

// What a click on a chest leads to. Opening one is selling its card: the server pays in what it holds.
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
        if (state != State.Locked)
            return;
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        ProfileManager.Instance.RequestLevelUp(
            card!.IID!,
            numLevels: 1,
            immediate: false,
            handle =>
            {
                UIHelper.DismissServerWaitDialog();
                if (!handle.AckResponse())
                    TakeCardAgain(State.Unlocking);
            }
        );
    }

    /// <summary>Pays for the rest of the wait, or for all of it while another chest unlocks. Nothing changes before that.</summary>
    void OpenForGold(UIControl control)
    {
        var isLocked = state == State.Locked;
        var remaining = isLocked ? TimeSpan.FromSeconds(cardDef!.levelUpTime) : GetUnlockTimeRemaining();
        if (remaining <= TimeSpan.Zero)
            return;
        var price = FormattableString.Invariant($"commodityHard:{MetaConstsManager.TimeToHard(remaining)}");
        XUIPurchaseButton.CheckPurchaseIsValid(price, null, _ => Pay(), null, null);

        void Pay()
        {
            UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
            AnalyticsDataManager.PrepareForPurchase();
            if (isLocked)
                ProfileManager.Instance.RequestLevelUp(card!.IID!, numLevels: 1, immediate: true, Paid);
            else
                ProfileManager.Instance.RequestFinishLevelUp(card!.IID!, Paid);
        }

        void Paid(RequestHandle handle)
        {
            UIHelper.DismissServerWaitDialog();
            if (handle.AckResponse())
                return;
            TakeCardAgain(State.Unlocked);
            Open(control, AnalyticsDataManager.GetPurchaseDeltas, (int)remaining.TotalSeconds);
        }
    }

    void CollectRewards(UIControl control) => Open(control, spent: null, timeSkipped: 0);

    void Open(UIControl control, Func<Table>? spent, int timeSkipped)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        CardUIStateManager.Instance.PrepareForCardRewards();
        ProfileManager.Instance.RequestSellCards(
            [card!.IID!],
            handle =>
            {
                UIHelper.DismissServerWaitDialog();
                if (handle.AckResponse())
                    return;
                var rewards = MenuMode_Helpers.GetVeryRawRewardsTable(flattenToSingleChest: true);
                AnalyticsDataManager.Instance.LogReceiveItemPvp(
                    AnalyticsDataManager.BuildRewardTable(MenuMode_Helpers.GetVeryRawRewardsList(rewards)),
                    spent?.Invoke(),
                    AnalyticsDataManager.BuildContextInformation(control.Transform),
                    timeSkipped
                );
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

    /// <summary>The server's answer has brought a new record of it.</summary>
    void TakeCardAgain(State newState)
    {
        card = ProfileManager.Instance.FindCard(card!.IID) ?? card;
        state = newState;
        Refresh();
    }
}
