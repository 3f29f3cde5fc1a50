/*
 * Gathers what is known about the player and copies it into the session, whose events carry it.
 * Other parts of the game report through static methods into facts and openedBy, which need
 * neither a manager nor a session. DescribeStart sets what stays fixed during a session, and
 * Refresh, which runs before events are logged, copies the collected facts and reads the profile
 * again. When the engine ends, the static state is reset.
 */
using System.Text;

// The properties of the player that are sent with events. Some are read from his profile, others are reported by other
// parts of the game.
public sealed partial class AnalyticsDataManager
{
    const int NotificationsPermitted = 1 << 29 | 1 << 30; // in the game and in the system
    const double PriceUnit = 1_000_000;

    /// <summary>
    /// A set bit turns its kind off, so flags without any of these bits allow every kind. The names
    /// are in alphabetical order, and the reported list keeps that order.
    /// </summary>
    static readonly (string Name, int OffBit)[] NotificationKinds =
    [
        ("AdHocAlerts", 7),
        ("ComebackAlerts", 0),
        ("CraftingAlerts", 1),
        ("EnergyAlerts", 2),
        ("EventAlerts", 4),
        ("OfferAlerts", 6),
        ("PMAlerts", 5),
        ("RewardAlerts", 3),
    ];

    /// <summary>
    /// Plain amounts, copied from the profile at each refresh. A property that needs a calculation
    /// or a fallback is set in the methods below instead.
    /// </summary>
    static readonly (string Property, string Commodity)[] Amounts =
    [
        ("current_vip", "commodityVIP"),
        ("current_consumables_slomo", Commodities.SlowMotion),
        ("current_consumables_pierce", Commodities.PiercingRounds),
        ("current_consumables_gacha", "commodityTEpicChest"),
        ("current_clan_points", Commodities.CartelPointsGiven),
        ("current_chat_msgs_global", "commodityPostGlbChat"),
        ("current_chat_msgs_clan", "commodityPostClnChat"),
        ("current_chat_msgs_private", "commodityPostPMChat"),
        ("battle_single_win", "commodityWinSingle"),
        ("battle_single_loss", "commodityLoseSingle"),
        ("battle_single_quit", "commodityQuitSingle"),
        ("battle_pvp_win", Commodities.DuelsWon),
        ("battle_pvp_loss", Commodities.DuelsLost),
        ("battle_pvp_draw", Commodities.DuelsDrawn),
        ("battle_arena_win", "commodityWinArena"),
        ("battle_arena_loss", "commodityLoseArena"),
        ("battle_arena_quit", "commodityQuitArena"),
        ("furthest_mission_region", Commodities.OpenRegions),
        ("furthest_mission_level", Commodities.MissionsWon),
        ("current_offer_cohort", "commodityCohort"),
        ("current_offer_count", "commodityCohortCount"),
    ];

    // The properties reported by other parts of the game, by name. Some arrive before the manager exists.
    static Dictionary<string, object> facts = NoFacts();
    /// <summary>
    /// Kept until another notification is opened or the engine ends; Refresh copies it into the
    /// session.
    /// </summary>
    static (string Type, string Context) openedBy = ("", "");

    /// <summary>
    /// Static fields live as long as the process, so without this reset the next run of the engine
    /// would report facts about the previous player.
    /// </summary>
    static AnalyticsDataManager() =>
        Engine.Ended += static () =>
        {
            (facts, openedBy) = (NoFacts(), ("", ""));
            // This dictionary and the next have no setter, so they are emptied rather than
            // replaced.
            MissionCompleteDic.Clear();
            balancesBefore.Clear();
        };

    public static void UpdateNotifyFlags(int flags, string? pushId)
    {
        // The shift binds more tightly than the "&", so this tests a single bit. With only bit 0
        // set among the kinds, all but ComebackAlerts are listed.
        var allowed = NotificationKinds.Where(kind => (flags & 1 << kind.OffBit) == 0).Select(kind => kind.Name);
        Tell("push_id", pushId);
        // Both permission bits are required. If either is missing, no notification can be shown,
        // so the list is empty whatever the single kinds say.
        Tell(
            "notif_allowed",
            (flags & NotificationsPermitted) == NotificationsPermitted ? string.Join(',', allowed) : ""
        );
    }

    public static void NotificationOpened(string? type, string? context) => openedBy = (type ?? "", context ?? "");

    /// <summary>Anybody who knows the account id could get its profile, so only a digest is reported.</summary>
    public static void UpdateSocialProperties(string? id, string? provider)
    {
        // No id gives empty text rather than the digest of nothing, which would look like a real
        // account.
        var digest = string.IsNullOrEmpty(id) ? "" : Protocol.Digest(Encoding.UTF8.GetBytes(id));
        // An id from any other provider is ignored, and the two properties keep what they had.
        if (provider is "A" or "G")
            Tell(provider == "A" ? "game_centre_id" : "gp_games_id", digest);
    }

    public static void UpdateFbProperties(
        string? id,
        string? name,
        string? gender,
        string? locale,
        int friends,
        string? email
    )
    {
        // A null argument overwrites the earlier value with empty text, so each call must pass
        // everything that is known.
        Tell("fb_id", id);
        Tell("fb_name", name);
        Tell("fb_gender", gender);
        Tell("fb_location", locale);
        Tell("fb_email", email);
        // Stored directly because Tell takes only text, and this should stay a number.
        facts["fb_num_friends"] = friends;
    }

    public static void UpdateAdjustProperties(Attribution attribution)
    {
        Tell("adjust_network", attribution.Network);
        Tell("adjust_tracker_token", attribution.TrackerToken);
        Tell("adjust_tracker_name", attribution.TrackerName);
        Tell("adjust_campaign", attribution.Campaign);
        Tell("adjust_adgroup", attribution.AdGroup);
        Tell("adjust_creative", attribution.Creative);
    }

    /// <summary>
    /// The two counters must always hold an int, since the updates cast the stored value before
    /// adding 1. NoFacts provides the first 0, so a new counter needs an entry there as well.
    /// </summary>
    public static void AtlasCountReset() => facts["atlas_resets"] = 0;

    /// <summary>Call this when the glyph atlas has run out of room.</summary>
    public static void AtlasCountUpdate() => facts["atlas_resets"] = (int)facts["atlas_resets"] + 1;

    public static void MemWarnsUpdate() => facts["mem_warns"] = (int)facts["mem_warns"] + 1;

    public static void SetLastMission(string? mission) => Tell("last_mission", mission);

    static Dictionary<string, object> NoFacts() => new() { ["atlas_resets"] = 0, ["mem_warns"] = 0 };

    /// <summary>
    /// Null is stored as empty text, so that it replaces an older value and the dictionary never
    /// holds null.
    /// </summary>
    static void Tell(string property, string? text) => facts[property] = text ?? "";

    /// <summary>Sets the properties that hold for a whole session.</summary>
    void DescribeStart(DateTime now)
    {
        // Clamp99 cuts off the fraction and limits the result: 57.9 becomes 57, and 100 becomes
        // 99. CanLogEvent compares this number with the rates, so it has to be set before the
        // session's first event.
        session.SamplingAssignment = Clamp99(ProfileManager.Instance.Random2());
        session.Set("user_sampling_assignment", session.SamplingAssignment);
        BuildExperiments(now);
        session.Set("store", "Local");
        session.Set("server", OptionsHelpers.PageHelp.GetVersionText());
        session.Set("tweak_ver", MetaConstsManager.metaConsts.tweakVersion);
        session.Set("test_user", TestUserVal());
        session.Set(
            "dev_caps",
            $"m:{DeviceSettings.DeviceCapsMemLevel} p:{DeviceSettings.DeviceCapsPerfLevel} y:{DeviceSettings.DeviceCapsYear} d:{DeviceSettings.DeviceCapsModel}"
        );
    }

    /// <summary>Updates the properties that change during a session.</summary>
    void Refresh()
    {
        // Events logged while the manager is paused carry the values of the last refresh.
        if (isManagerPaused)
            return;
        // Copied at each refresh, because facts can change at any time and may be older than the
        // session.
        foreach (var (property, fact) in facts)
            session.Set(property, fact);
        (session.NotifType, session.NotifContext) = openedBy;
        DescribePossessions(ProfileManager.Instance);
        DescribePurchases(ProfileManager.Instance);
        var now = GetServerTime();
        session.Set("time_server", UnixTime(now));
        // Positive if the device's clock is ahead: 12:00:05 here and 12:00:00 on the server give
        // 5.
        session.Set("time_delta", Math.Round((WallClock.UtcNow - now).TotalSeconds, 2));
        // Counts whole days, so 47 hours give 1. A profile without a first login gives 0.
        session.Set("days_since_first_game", (now - ProfileManager.Instance.GetProfile().FirstLogin?.Time)?.Days ?? 0);
        session.Set("vol_level", MathF.Round(DeviceSettings.AudioVolume(), 2));
        session.Set("bid", UlvarAnalyticsManager.BundleIdentifier);
        session.Set("app_language", LanguageManager.Instance.GameLanguage ?? "");
    }

    void DescribePossessions(ProfileManager profile)
    {
        foreach (var (property, commodity) in Amounts)
            session.Set(property, profile.Commodity(commodity));
        // Joins both into one number that can be sorted: region value 3 with 12 missions won gives
        // 3012. The order holds as long as fewer than 1000 missions are won.
        session.Set(
            "furthest_mission_ordinal",
            profile.Commodity(Commodities.OpenRegions) * 1000 + profile.Commodity(Commodities.MissionsWon)
        );
        session.Set("current_gold", profile.Hard);
        session.Set("current_cash", profile.Cash);
        session.Set("current_trophies", profile.Trophies);
        session.Set("current_xp", profile.XP);
        session.Set("current_points_weapon", profile.WeaponPoints);
        session.Set("current_points_gear", profile.GearPoints);
        session.Set("current_points_perk", profile.PerkPoints);
        session.Set("current_energy_single", profile.Energy);
        session.Set("current_energy_pvp", profile.PvPEnergy);
        session.Set("current_energy_event", profile.EventEnergy);
        // A missing or invalid id becomes empty text, so that a player who leaves his clan does
        // not keep the old one.
        session.Set(
            "current_clan_id",
            profile.GetProfile().CartelUID is { Valid: true } cartel ? cartel.ToString() : ""
        );
        // Reading the level can fail. It has a guard of its own so that the properties set after
        // it are still updated, and 0 replaces a level from an earlier refresh.
        if (!Guard(() => session.Set("current_level", HeroManager.GetHeroLevel())))
            session.Set("current_level", 0);
    }

    void DescribePurchases(ProfileManager profile)
    {
        // Without this card the purchase properties are not touched, so they are absent for a
        // player who has never had one.
        if (profile.FindCard(Commodities.PurchasesMade) is not { } bought)
            return;
        session.Set("current_iap_count", profile.Commodity(Commodities.PurchasesMade));
        // Totals are stored in millionths: 4990000 is reported as 4.99.
        session.Set("current_iap_total", Math.Round(bought.GenericI / PriceUnit, 2));
        session.Set("current_iap_highest", Math.Round(bought.GenericI2 / PriceUnit, 2));
        session.Set("current_iap_refunds", profile.Commodity("commodityIAPsVoided"));
        session.Set("current_iap_repurchase", profile.Commodity("commodityIAPsUnVoid"));
    }
}
