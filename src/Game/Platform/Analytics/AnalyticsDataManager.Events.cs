/*
 * Turns what happens in the game into named events with properties. Most methods hand their
 * arguments to Send, which drops the event if the player is not sampled for it, refreshes the
 * player's properties and then logs through the session. Mission reports take their properties
 * from the shared MissionCompleteDic, which must be filled beforehand and is emptied afterwards.
 * Adverts, promotions and mode changes are only collected in the session and leave with its
 * session_account report. Purchases and blocked devices go straight to UlvarAmplitude, so sampling
 * does not apply to them.
 */
using Properties = System.Collections.Generic.Dictionary<string, object?>;
using Table = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

// Everything that the game reports. A context says where in the menus it happened; see BuildContextInformation.
public sealed partial class AnalyticsDataManager
{
    /// <summary>Filled by the running mission, and emptied by its report.</summary>
    public static Properties MissionCompleteDic { get; } = [];

    /// <param name="firstLaunch">Whether this login created the profile.</param>
    public void LogFirstLaunch(bool firstLaunch)
    {
        // Set at the login of a returning player too; only the event below depends on the
        // argument.
        firstLaunchReached = true;
        if (firstLaunch)
            Send(EventIndexes.FirstLaunch, "first_launch");
    }

    public void LogSignUp(string? context, Table? rewards)
    {
        // Without rewards the "reward" property is left out altogether, whereas a null context is
        // still sent, as empty text.
        Send(EventIndexes.SignUp, "sign_up", [("context", context), .. Reward(rewards)]);
        // Reached even if Send drops the event, so sampling does not affect what Adjust is told.
        UlvarAdjustManager.LogEvent(UlvarAdjustManager.EventInds.FbSignup);
    }

    public void LogPlatformSignUp(string? context) =>
        Send(EventIndexes.PlatformSignUp, "platform_sign_up", ("context", context));

    public void LogDeviceLinked(string? context) =>
        Send(EventIndexes.DeviceLinked, "device_linked", ("context", context));

    /// <summary>
    /// The duration is sent in seconds, rounded to milliseconds: 12.34567 becomes 12.346.
    /// </summary>
    public void LogStoreInteraction(
        string? context,
        TimeSpan duration,
        IEnumerable<string> outcome,
        string? storeType
    ) =>
        Send(
            EventIndexes.StoreInteraction,
            "store_interaction",
            ("context", context),
            ("time_spent", Math.Round(duration.TotalSeconds, 3)),
            ("outcome", outcome),
            ("store_type", storeType)
        );

    /// <summary>
    /// Each currency becomes a property of its own, so a table with cash 50 and gold 2 adds
    /// cash_used = 50 and gold_used = 2. Arguments that do not apply to the purchase may be left
    /// out, but their properties are still sent, as empty text or 0.
    /// </summary>
    public void LogCurrencySpent(
        string? purchase,
        Table? currenciesUsed,
        int quantity,
        string? context,
        string? weaponId = null,
        string? partId = null,
        string? perkId = null,
        string? gearId = null,
        int upgradeTime = 0,
        int timeSkipped = 0,
        int perkPoints = 0,
        int goldSlot = 0,
        int goldLevel = 0,
        float goldBoost = 0
    ) =>
        Send(
            EventIndexes.CurrencySpent,
            "currency_spent",
            [
                ("purchase", purchase),
                .. Entries(currenciesUsed, "_used"),
                ("quantity_purchased", quantity),
                ("context", context),
                ("weapon_id", weaponId),
                ("part_id", partId),
                ("perk_id", perkId),
                ("gear_id", gearId),
                ("time_upgrade", upgradeTime),
                ("time_skipped", timeSkipped),
                ("perk_points", perkPoints),
                ("gold_slot", goldSlot),
                ("gold_level", goldLevel),
                ("gold_boost", goldBoost),
            ]
        );

    public void LogSocialEvent(string? type, IEnumerable<string> targetIds, string? senderId, string? giftSent) =>
        Send(
            EventIndexes.SocialEvent,
            "social_event",
            ("event_type", type),
            ("target_fb_id", targetIds),
            ("sender_fb_id", senderId),
            ("gift_sent", giftSent)
        );

    /// <summary>
    /// What the parameters call a cartel is reported as a clan, under the property names
    /// clan_id_old and clan_id_new.
    /// </summary>
    public void LogClanChange(
        string? oldCartel,
        string? newCartel,
        string? action,
        string? actingUser,
        long membershipDuration
    ) =>
        Send(
            EventIndexes.ClanChange,
            "clan_change",
            ("clan_id_old", oldCartel),
            ("clan_id_new", newCartel),
            ("action", action),
            ("action_user_id", actingUser),
            ("membership_duration", membershipDuration)
        );

    public void LogOfferPopup(string? offerId, string? outcome, Table? rewards, string? context) =>
        Send(
            EventIndexes.OfferPopup,
            "offer_popup",
            [("offer_id", offerId), ("outcome", outcome), .. Reward(rewards), ("context", context)]
        );

    public void LogRateGame(string? outcome, string? context) =>
        Send(EventIndexes.RateGame, "rate_game", ("outcome", outcome), ("context", context));

    public void LogReceiveItem(Table? rewards, bool adBoosted, string? context) =>
        Send(
            EventIndexes.ReceiveItem,
            "receive_item",
            [.. Reward(rewards), ("ad_boosted", adBoosted), ("context", context)]
        );

    /// <summary>
    /// Rewards stay together in one "reward" property, while the currencies are spread over one
    /// property each, such as gold_used.
    /// </summary>
    public void LogReceiveItemPvp(Table? rewards, Table? currenciesUsed, string? context, int timeSkipped) =>
        Send(
            EventIndexes.ReceiveItemPvp,
            "receive_item_pvp",
            [
                .. Reward(rewards),
                ("context", context),
                ("time_skipped", timeSkipped),
                .. Entries(currenciesUsed, "_used"),
            ]
        );

    public void LogOutOfResource(string? type, string? outcome, float needed, float had, string? context) =>
        Send(
            EventIndexes.OutOfResource,
            "out_of_resource",
            ("resource_type", type),
            ("outcome", outcome),
            ("resource_needed", needed),
            ("resource_had", had),
            ("context", context)
        );

    public void LogOutOfEnergy(string? type, IEnumerable<string> outcome, float needed, float had, string? context) =>
        Send(
            EventIndexes.OutOfEnergy,
            "out_of_energy",
            ("energy_type", type),
            ("energy_needed", needed),
            ("energy_had", had),
            ("outcome", outcome),
            ("context", context)
        );

    /// <param name="timeAfter">Seconds since the drop before it.</param>
    public void LogSupplyDrop(Table? rewards, string type, int queued, float timeAfter, string? context, int number) =>
        Send(
            EventIndexes.SupplyDrop,
            "supply_drop",
            [
                .. Reward(rewards),
                ("supply_number", number),
                ("supply_type", type),
                ("supply_queued", queued),
                ("time_after", timeAfter),
                ("context", context),
            ]
        );

    /// <summary>
    /// As for the other mission reports, the properties must be in MissionCompleteDic before the
    /// call, since the dictionary is empty when it returns.
    /// </summary>
    public void LogMissionCompleteSingle() =>
        SendMission(EventIndexes.MissionCompleteSingle, "mission_complete_single");

    public void LogMissionCompletePvp() => SendMission(EventIndexes.MissionCompletePvp, "mission_complete_pvp");

    public void LogMissionCompleteArena() => SendMission(EventIndexes.MissionCompleteArena, "mission_complete_arena");

    public void LogTutorialComplete(string? step) =>
        Send(EventIndexes.TutorialComplete, "tutorial_complete", ("step_name", step));

    public void LogOnboarding(string? type, string? action, string? stage)
    {
        // Passing this test is not enough: SamplingRates starts this event at 0 percent, so it is
        // sent only if a server rule raises the rate for this player.
        if (SafeToLog)
            Send(EventIndexes.Onboarding, "onboarding", ("type", type), ("action", action), ("stage", stage));
    }

    public void LogPVPMatchMaking(string? type, string? info, int seconds) =>
        Send(EventIndexes.PvpMatchMaking, "pvp_match_making", ("type", type), ("info", info), ("time_taken", seconds));

    /// <summary>Sent even without a session, since a rejected device never gets one.</summary>
    public void LogBlockedDevice() => Guard(() => UlvarAmplitude.LogEvent("ulvar_blocked_device"));

    /// <summary>Reports that content is being downloaded, or has been.</summary>
    public void LogDlcEvent(string? state, string? message) =>
        Send(EventIndexes.DlcEvent, "ulvar_dlc_event", ("state", state), ("msg", message));

    public void LogFeedbackEvent(string? message) =>
        Send(EventIndexes.FeedbackEvent, "ulvar_feedback_event", ("msg", message));

    public void LogPurchase(
        string productId,
        int quantity,
        double price,
        string currency,
        string receipt,
        string signature,
        Table? properties
    )
    {
        // Bypasses Send, so revenue is reported whatever the player's sampling number is, and
        // without a refresh of his properties.
        Guard(() =>
            UlvarAmplitude.LogRevenue(new Revenue(productId, quantity, price, currency, receipt, signature), properties)
        );
        ForceSessionSave();
    }

    /// <summary>
    /// Counts per advert id. The counter's name must also be in AdvertCounters, as the session's
    /// report reads only the counters listed there; the same holds for the methods below.
    /// </summary>
    public void LogAdRequested(string id) => Note(() => session.Count("ads_requested", id));

    public void LogAdStarted(string id) => Note(() => session.Count("ads_started", id));

    public void LogAdSeen(string id) => Note(() => session.Count("ads_seen", id));

    public void LogAdClicked(string id) => Note(() => session.Count("ads_clicked", id));

    public void LogAdUnfilled(string id) => Note(() => session.Count("ads_unfilled", id));

    public void LogAdSeenWhy(string id) => Note(() => session.Count("ads_seen_why", id));

    /// <summary>
    /// Entries are kept in the order in which they arrive, and the session's report sends the whole
    /// list as JSON text.
    /// </summary>
    public void LogXpromoMap(List<string> entry) => Note(() => session.XpromoMap.Add(entry));

    public void LogXpromoPopup(List<string> entry) => Note(() => session.XpromoPopup.Add(entry));

    /// <summary>
    /// Keeps one promotion for each session: a later call replaces the earlier one.
    /// </summary>
    public void LogXpromoFollowed(string promotion) => Note(() => session.XpromoFollowed = promotion);

    public void LogModeChange(string oldMode, string newMode)
    {
        var pair = $"{oldMode}_{newMode}";
        // The limit applies to different pairs, not to changes: once it is reached, a known pair
        // still counts up and a new one is ignored. For a new pair TryGetValue leaves count at 0,
        // so its first change is stored as 1.
        if (session.ModeChanges.TryGetValue(pair, out var count) || session.ModeChanges.Count < maxModeChanges)
            session.ModeChanges[pair] = count + 1;
    }

    /// <summary>For data without its own event, which is sent with the session's report.</summary>
    void Note(Action change)
    {
        // The change runs guarded and the save follows, so that what was just noted is not left
        // only in memory.
        Guard(change);
        ForceSessionSave();
    }

    void SendMission(EventIndexes index, string name)
    {
        // The spread copies the entries into an array before the dictionary is cleared, so the
        // event does not lose them.
        Send(index, name, [.. Entries(MissionCompleteDic)]);
        // Cleared even if sampling dropped the event; otherwise the next mission would report
        // values of this one.
        MissionCompleteDic.Clear();
    }

    /// <summary>A property without a value is sent as empty text.</summary>
    void Send(EventIndexes index, string name, params (string Name, object? Value)[] properties)
    {
        // A rate of 50 lets the sampling numbers 0 to 49 through, 100 lets all of 0 to 99 through
        // and 0 none. The number belongs to the session, so a player reports an event either
        // throughout a session or not at all, as long as the rates stay the same.
        if (!CanLogEvent(session, index))
            return;
        // Guarded separately from the logging below, so that a failure while reading the profile
        // does not cost the event itself.
        Guard(Refresh);
        // Property names must differ within one event, because ToDictionary throws on a duplicate
        // key. This matters where table entries are mixed with fixed names.
        Guard(() =>
            session.DoLogEvent(name, properties.ToDictionary(one => one.Name, object? (one) => one.Value ?? ""))
        );
    }

    /// <summary>
    /// The result is spread into the caller's list: null adds nothing, while an empty table still
    /// adds "reward" with an empty list. ByKey sorts the entries, so their order does not depend on
    /// how the table was filled.
    /// </summary>
    static (string, object?)[] Reward(Table? rewards) => rewards == null ? [] : [("reward", ByKey(rewards))];

    /// <summary>
    /// Makes one property of each entry: "gold" with the suffix "_used" becomes "gold_used".
    /// Entries with an empty key are skipped, as they would have no name or only the suffix, and a
    /// null table gives none.
    /// </summary>
    static IEnumerable<(string, object?)> Entries(Table? table, string suffix = "") =>
        table?.Where(entry => entry.Key.Length > 0).Select(entry => (entry.Key + suffix, entry.Value)) ?? [];
}
