/*
 * Collects figures during an attempt and turns them into the report that AnalyticsDataManager
 * sends. Counters and public fields are filled while the mission runs.
 * BuildMissionEndAnalytics_PreRequest has to run before the server is asked to end the mission,
 * because it notes the balances and winning streaks from before.
 * BuildMissionEndAnalytics_PostRequest runs once the profile holds the answer and adds the
 * differences, and AnalyticsSend comes last. Duels, arena matches and other missions fill in
 * different entries.
 */
using OwnerType = WeaponController.OwnerType;

// The report on an attempt, used to improve the game.
public partial class MissionInstance
{
    /// <summary>
    /// Marks plyHealthEnd as not recorded. 0 can't serve for this, since it is a possible reading.
    /// </summary>
    const float HealthNotTaken = -1;

    /// <summary>What the player brought: a key such as "slot0" or "vest", and the card.</summary>
    public readonly Dictionary<string, string> analyticsPerkData = [];
    public readonly Dictionary<string, string> analyticsGearData = [];
    public readonly Dictionary<string, string> analyticsGoldData = [];

    public string thermalDataStr = ""; // "(start,seconds)" for each use of the thermal sight
    public int screenTouchCount;
    public float screenTouchDuration;
    public float plyHealthEnd = HealthNotTaken;
    public float plyDamageReceived;
    public float plyDamageRestored;

    readonly Dictionary<string, int> analyticsPowerupUsage = [];
    readonly Dictionary<OwnerType, int> shotsFired = [];
    readonly Dictionary<OwnerType, int> reloadCount = [];
    /// <summary>
    /// The balances before the server pays. The post-request step subtracts them, so they mean
    /// nothing until the pre-request step has run.
    /// </summary>
    long analyticsPreRequestCash;
    long analyticsPreRequestClanPoints;

    /// <summary>
    /// Belongs to AnalyticsDataManager, not to this attempt. Entries are set by key, so a later
    /// step can replace an earlier one's value, as ReportDuel and ReportArena do with the kills
    /// from ReportPlay.
    /// </summary>
    static Dictionary<string, object?> Report => AnalyticsDataManager.MissionCompleteDic;

    /// <summary>
    /// Null outside duels, and also in a duel whose session has no match; the report builders then
    /// take the branch for other missions.
    /// </summary>
    PVPMatch? Duel => IsPVP ? PVPManager.Instance.SessionMatch() : null;

    public void OnShotFired(OwnerType owner, int num) => shotsFired[owner] = shotsFired.GetValueOrDefault(owner) + num;

    public void OnReload(OwnerType owner) => reloadCount[owner] = reloadCount.GetValueOrDefault(owner) + 1;

    public void RecordPowerupUse(string? powerupCommodity)
    {
        if (!string.IsNullOrEmpty(powerupCommodity))
            analyticsPowerupUsage[powerupCommodity] = analyticsPowerupUsage.GetValueOrDefault(powerupCommodity) + 1;
    }

    public void ClearAnalyticsPerkData() => analyticsPerkData.Clear();

    public void ClearAnalyticsGearData() => analyticsGearData.Clear();

    public void ClearAnalyticsGoldData() => analyticsGoldData.Clear();

    /// <summary>
    /// Dictionary.Add throws on a key that is already present, so the matching Clear method has to
    /// run before the same slot is entered again. The same goes for gear and gold.
    /// </summary>
    public void AddAnalyticsPerkData(string perk, string value) => analyticsPerkData.Add(perk, value);

    public void AddAnalyticsGearData(string gear, string value) => analyticsGearData.Add(gear, value);

    public void AddAnalyticsGoldData(string boost, string value) => analyticsGoldData.Add(boost, value);

    /// <summary>
    /// A recorded value wins, even if it is 0. Otherwise the health is read from the active
    /// player's brain at the time of the call, with 0 for a missing player or brain.
    /// </summary>
    public float GetPlayerEndHealth() =>
        plyHealthEnd != HealthNotTaken ? plyHealthEnd : PlayerController.GetActivePlayer()?.GetAIBrain()?.health ?? 0;

    public void BuildMissionEndAnalytics_PreRequest(bool win) =>
        ReportSafely(() =>
        {
            // Both balances are noted before anything else that might throw. If the rest of the
            // report fails, the error is only logged, and the post-request step still has the
            // right values to subtract.
            analyticsPreRequestCash = ProfileManager.Instance.Cash;
            analyticsPreRequestClanPoints = ProfileManager.Instance.Commodity(Commodities.CartelPointsGiven);
            ReportPlay();
            if (Duel is { } duel)
            {
                // ReportDuel supplies the outcome, raycast hits and render count itself. Without
                // the return, they would be overwritten with a plain win or loss and zeros.
                ReportDuel(duel);
                return;
            }
            if (IsArena)
                ReportArena();
            Report["mission_outcome"] = win ? "win" : "loss";
            // Stores the dictionary itself, not a copy. ResetAnalytics empties that same object,
            // so a reset before sending would lose the counts.
            Report["consumable_data"] = analyticsPowerupUsage;
            Report["enemy_render_count"] = Report["raycast_hits"] = 0;
        });

    /// <summary>Adds what has changed through the server's answer.</summary>
    public void BuildMissionEndAnalytics_PostRequest() =>
        ReportSafely(() =>
        {
            var profile = ProfileManager.Instance;
            // The subtraction is done in whole numbers, and only the difference becomes a float:
            // 5,000 before and 5,120 after give 120. Floats hold whole numbers exactly up to
            // 16,777,216, so a larger gain may be rounded.
            Report["clan_points_gained"] = (float)(
                profile.Commodity(Commodities.CartelPointsGiven) - analyticsPreRequestClanPoints
            );
            if (Duel is { } duel)
            {
                Report["win_streak_new"] = profile.PvPWinStreak;
                Report["trophies_won"] = duel.AnalyticsTrophiesWon();
                Report["chest_won"] = duel.AnalyticsChestsWon();
                return;
            }
            Report["cash_won"] = (float)(profile.Cash - analyticsPreRequestCash);
            if (IsArena)
                Report["win_streak_new"] = profile.ArenaWinStreak;
            else
                ReportProgress();
        });

    public void AnalyticsSend()
    {
        if (IsPVP)
            AnalyticsDataManager.Instance.LogMissionCompletePvp();
        else if (IsArena)
            AnalyticsDataManager.Instance.LogMissionCompleteArena();
        else
            AnalyticsDataManager.Instance.LogMissionCompleteSingle();
    }

    /// <summary>For each objective: 0 if it is not met, 1 if for the first time, 2 if again.</summary>
    public Dictionary<string, int> AnalyticsObjectiveData() =>
        ((string[])["one", "two", "three"])
            .Take(cachedObjectiveStates?.Length ?? 0)
            .Select(
                (name, obj) =>
                    (
                        name,
                        !objectiveFinalState[obj] ? 0
                        : CachedObjectiveState(obj) ? 2
                        : 1
                    )
            )
            .ToDictionary();

    /// <summary>An error in a report mustn't keep a mission from ending.</summary>
    static void ReportSafely(Action report)
    {
        // Entries written before an exception stay in the report, and those after it are missing.
        try
        {
            report();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    void ReportPlay()
    {
        Report["mission_region"] = regionHash;
        Report["mission_mission"] = missionHash;
        Report["mission_stage"] = stageHash;
        Report["mission_type"] = MissionType;
        Report["time_taken"] = missionTimer;
        Report["shots_fired_user"] = shotsFired.GetValueOrDefault(OwnerType.Player);
        Report["shots_fired_enemy"] = shotsFired.GetValueOrDefault(OwnerType.Enemy);
        Report["reload_user"] = reloadCount.GetValueOrDefault(OwnerType.Player);
        Report["reload_enemy"] = reloadCount.GetValueOrDefault(OwnerType.Enemy);
        Report["health_user_start"] = Consts.playerHealth;
        Report["health_user_end"] = GetPlayerEndHealth();
        Report["health_enemy_start"] = Report["health_enemy_end"] = Report["damage_caused"] = 0;
        Report["damage_received"] = plyDamageReceived;
        Report["damage_restored"] = plyDamageRestored;
        Report["enemies_killed"] = numKills;
        Report["weapon_data"] = PlayerController.GetActivePlayer()?.GetAnalyticsWeaponData() ?? [];
        Report["perk_data"] = analyticsPerkData;
        Report["gear_data"] = analyticsGearData;
        Report["gold_data"] = analyticsGoldData;
        Report["thermal_data"] = thermalDataStr;
        Report["screen_touch_count"] = screenTouchCount;
        Report["screen_touch_duration"] = screenTouchDuration;
    }

    static void ReportDuel(PVPMatch duel)
    {
        Report["raycast_hits"] = duel.AnalyticsScopeOver();
        Report["mission_outcome"] = duel.AnalyticsMissionOutcome();
        Report["match_uid"] = duel.AnalyticsMatchUID();
        Report["cycle_type"] = duel.AnalyticsCycleType();
        Report["win_streak_old"] = ProfileManager.Instance.PvPWinStreak;
        Report["energy_used"] = duel.AnalyticsCost();
        Report["user_spawn_points"] = duel.AnalyticsUserSpawnPoints();
        Report["enemy_spawn_points"] = duel.AnalyticsEnemySpawnPoints();
        Report["enemy_ids"] = duel.AnalyticsEnemyIDs();
        Report["enemy_clans"] = duel.AnalyticsEnemyClanIDs();
        Report["enemy_trophy_counts"] = duel.AnalyticsEnemyTrophyCount();
        Report["enemies_killed"] = duel.AnalyticsUserKills();
        Report["shots_fired_enemy"] = duel.AnalyticsEnemyShots();
        Report["match_resumed"] = duel.AnalyticsSessionResumed();
        Report["enemy_render_count"] = duel.AnalyticsEnemyOnScreenTicks();
        duel.AnalyticsRecordChests();
    }

    void ReportArena()
    {
        // Null if the scorecard has no row for the player; the four figures taken from it are then
        // 0.
        var row = GetMissionScorecardEntryByUID(PlayerID);
        Report["user_rank"] = row?.rank ?? 0;
        Report["user_score"] = row?.score ?? 0;
        Report["user_deaths"] = row?.deaths ?? 0;
        Report["enemies_killed"] = row?.kills ?? 0;
        Report["best_killing_spree"] = bestKillingSpree;
        Report["headshot_kill_count"] = numHeadShots;
        Report["multi_kill_count"] = numMultiKills;
        Report["fast_kill_count"] = numFastKills;
        Report["long_distance_kill_count"] = numLongDistanceKills;
        Report["win_streak_old"] = ProfileManager.Instance.ArenaWinStreak;
    }

    void ReportProgress()
    {
        // Read after the server's answer. A stage without stored data gets a fresh object, so its
        // default values are reported.
        var stage = MissionManager.Instance.MissionUserStageData(missionHash, stageHash) ?? new MetaUserStageData();
        Report["mission_starts_before_win"] = stage.a;
        Report["mission_starts"] = stage.s;
        Report["mission_wins"] = stage.w;
        Report["mission_losses"] = stage.l;
        Report["mission_quits"] = stage.q;
        // If objective one was met in an earlier attempt, and this attempt meets one and two but
        // not three, the entry is one 2, two 1, three 0. It is empty if cachedObjectiveStates is
        // null.
        Report["objective_data"] = AnalyticsObjectiveData();
    }

    void ResetAnalytics()
    {
        (thermalDataStr, screenTouchCount, screenTouchDuration) = ("", 0, 0);
        analyticsPowerupUsage.Clear();
    }
}
