// One row for each reward, and totals that increase one by one, as timed by the scene's graph.
public sealed partial class MenuMode_MissionComplete
{
    /// <summary>
    /// Begin makes UpdateGraphTotal listen to this event, so each broadcast counts one step of the
    /// totals. The three effect events below go the other way: UpdateGraphTotal broadcasts them
    /// once the new number is on the screen.
    /// </summary>
    public const string TotalUpdateEvent = "MissionCompleteTotalUpdate";
    public const string CashEffectEvent = "MissionCompleteTotalUpdateEffect";
    public const string ClanEffectEvent = "MissionCompleteClanTotalUpdateEffect";
    public const string HardEffectEvent = "MissionCompleteHardUpdateEffect";

    /// <summary>
    /// Rewards still to be added to the totals, in the order in which they were reported. Cartel
    /// points stand directly behind the cash of their objective, because UpdateGraphTotal takes
    /// them along with the entry before them.
    /// </summary>
    readonly Queue<(string Commodity, long Amount)> uncounted = new();
    readonly Dictionary<string, long> totals = [];
    RewardInfo[] rows = [];
    /// <summary>
    /// Counts the rows asked for, and may exceed the length of rows. The surplus ones find no
    /// element and aren't drawn.
    /// </summary>
    int rowsShown;

    /// <summary>
    /// The order of the calls below is both the order of the rows and the order in which the totals
    /// grow. Needs mission from Begin and rows from Awake.
    /// </summary>
    void ShowRewards()
    {
        uncounted.Clear();
        rowsShown = 0;
        if (!mission.MissionSuccess && mission.LossReason != "")
            AddNote("RL", mission.LossReason);
        if (mission.rewardPrimaryObjective.HasTotal())
            AddObjective(
                mission.rewardPrimaryObjective,
                "TX_INGAME_Complete_PrimaryObjective",
                "TX_INGAME_Complete_PrimaryHard",
                mission.bonusCashPrimary
            );
        else
            AddRow(
                mission.MissionSuccess ? "TX_INGAME_Complete_PrimaryObjective" : "TX_INGAME_Complete_Consolation",
                Commodities.Cash,
                mission.failCashBase + mission.failCashBonus,
                mission.failCashBonus
            );
        // An objective whose cached state is already true gets no reward rows. StarsBefore counts
        // the same state as a star held before.
        if (!mission.CachedObjectiveState(1))
            AddObjective(
                mission.rewardSecondaryObjective1,
                mission.GetObjectiveDesc(1) ?? "",
                "TX_INGAME_Complete_SecondaryHard",
                mission.bonusCashSecondary1
            );
        if (!mission.CachedObjectiveState(2))
            AddObjective(
                mission.rewardSecondaryObjective2,
                mission.GetObjectiveDesc(2) ?? "",
                "TX_INGAME_Complete_Secondary2Hard",
                mission.bonusCashSecondary2
            );
        // The amount includes the bonus, which is also passed on its own: a base of 100 and a
        // bonus of 20 give a row of 120, of which 20 are the bonus.
        AddRow(
            "TX_INGAME_Complete_HeadShot",
            Commodities.Cash,
            mission.headShotBase + mission.headShotBonus,
            mission.headShotBonus
        );
        AddRow(
            "TX_INGAME_Complete_MultiKill",
            Commodities.Cash,
            mission.multiKillBase + mission.multiKillBonus,
            mission.multiKillBonus
        );
        // Starts at 1 because objective 0 is the primary one, which has been dealt with above.
        for (var star = 1; star < MissionManager.objectivesPerMission; star++)
        {
            if (mission.missionData?.GetObjective(star) != null && !IsMet(star))
                AddNote("GyM", mission.GetObjectiveDesc(star)!);
        }
        // The rows are created once in Awake and used again at each Begin, so those not needed now
        // could still show an earlier mission's rewards.
        foreach (var unused in rows.Skip(rowsShown))
            unused.Hide();
        ResetTotals();
    }

    /// <summary>
    /// The final state counts only after a win, but a cached one counts after a loss too.
    /// </summary>
    bool IsMet(int objective) =>
        mission.CachedObjectiveState(objective) || (mission.MissionSuccess && mission.objectiveFinalState[objective]);

    void AddObjective(CommodityCalculator rewards, string cashKey, string hardKey, long bonusCash)
    {
        AddRow(cashKey, Commodities.Cash, rewards.FetchTotalValue(Commodities.Cash), bonusCash);
        if (rewards.FetchTotalValue(Commodities.CartelPoints) is > 0 and var points)
            uncounted.Enqueue((Commodities.CartelPoints, points)); // they have no row
        AddRow(hardKey, Commodities.Gold, rewards.FetchTotalValue(Commodities.Gold), bonus: 0);
    }

    /// <summary>
    /// Takes a row but queues nothing, so a note uses up no step of the totals.
    /// </summary>
    void AddNote(string colour, string key) =>
        rows.ElementAtOrDefault(rowsShown++)?.Show(UIPalette.Expand($"<C:{colour}>{TextManager.Msg(key)}"));

    void AddRow(string key, string commodity, long amount, long bonus)
    {
        // Without an amount there is neither a row nor a queue entry, so no update event is spent
        // on adding nothing.
        if (amount <= 0)
            return;
        rows.ElementAtOrDefault(rowsShown++)?.Show(TextManager.Msg(key), commodity, amount, bonus);
        // Queued even if there was no row left, so that the totals stay complete.
        uncounted.Enqueue((commodity, amount));
    }

    /// <summary>
    /// Creates the three keys that UpdateGraphTotal adds to. Its += reads the old value first and
    /// would throw if the key were missing.
    /// </summary>
    void ResetTotals()
    {
        elements.uiTextBlockTotalPrompt.Text = TextManager.Msg("TX_INGAME_Complete_Total");
        elements.uiClanPointBuffedIcon.GetUI()!.SetPresent(false);
        foreach (var commodity in (string[])[Commodities.Cash, Commodities.CartelPoints, Commodities.Gold])
        {
            totals[commodity] = 0;
            RewardDisplay.ShowIcon(TotalOf(commodity).Icon, commodity);
            ShowTotal(commodity);
        }
    }

    /// <summary>Adds the next reward to its total, with the cartel points that came with it.</summary>
    void UpdateGraphTotal(object? sender, EventArgs? arguments)
    {
        // With cash 500, cartel points 20 and gold 5 queued, the first event adds the 500 and the
        // 20 and stops before the gold. The second adds the 5, and a third finds the queue empty
        // and changes nothing.
        while (uncounted.TryDequeue(out var reward))
        {
            totals[reward.Commodity] += reward.Amount;
            ShowTotal(reward.Commodity);
            EventManager.BroadcastEvent(TotalOf(reward.Commodity).Effect);
            if (reward.Commodity == Commodities.CartelPoints)
                RewardDisplay.ShowBonus(
                    elements.uiClanPointBuffedIcon,
                    mission.bonusClanPoints,
                    "TX_MISSION_ClanPointsBuff",
                    ModalDialog_ToolTip.Layout.RightItem
                );
            if (!uncounted.TryPeek(out var next) || next.Commodity != Commodities.CartelPoints)
                return;
        }
    }

    void ShowTotal(string commodity)
    {
        var (text, icon, _) = TotalOf(commodity);
        // Cash is visible even at 0. The other totals appear with their first reward.
        var isShown = commodity == Commodities.Cash || totals[commodity] > 0;
        text.Text = MenuMode_Helpers.FormatNumber(totals[commodity]);
        text.SetPresent(isShown);
        icon.SetPresent(isShown);
    }

    (UITextBlock Text, UIImage Icon, string Effect) TotalOf(string commodity) =>
        commodity switch
        {
            Commodities.Cash => (elements.uiTextBlockTotalCash, elements.uiImageTotalCash, CashEffectEvent),
            Commodities.Gold => (elements.uiTextBlockTotalHard, elements.uiImageTotalHard, HardEffectEvent),
            _ => (elements.uiTextBlockTotalClanPoints, elements.uiImageTotalClanPoints, ClanEffectEvent),
        };
}
