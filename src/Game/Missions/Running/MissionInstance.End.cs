/*
 * Settles an attempt and asks the server to end it. RequestEndMission hands a duel to its match;
 * otherwise Settle fixes the objectives' final states, gathers rewards and buff bonuses in the
 * fields here, and has BuildMissionEndData pack them for the server. The order inside Settle
 * matters, since later steps read fields that earlier ones filled. Several amounts are added to
 * rather than set, so settling twice would count them twice.
 */
using static MissionRewards;

// Works out what the attempt has earned, and tells the server, which pays it.
public partial class MissionInstance
{
    public readonly CommodityCalculator rewardPrimaryObjective = new();
    public readonly CommodityCalculator rewardSecondaryObjective1 = new();
    public readonly CommodityCalculator rewardSecondaryObjective2 = new();
    public readonly CommodityCalculator rewardTotal = new();

    public int bonusCashPrimary; // this and the next three: what buffs have added to those rewards
    public int bonusCashSecondary1;
    public int bonusCashSecondary2;
    public int bonusClanPoints;
    public int failCashBase; // the share of the first reward that is paid if the objective isn't met
    public int failCashBonus;
    public int extraCashBonus; // all cash that isn't in the server's tables
    public int clanPointsBonusPercent;
    public int arenaHeadShotBonus;
    public int rewardWinningStreak; // in arenas, the winning streak before this match

    public RequestHandle? missionEndRH { get; private set; }

    public bool MissionEndRequested => missionEndRH != null;

    public bool MissionSuccess { get; private set; }

    public string[] GetObjectiveRewards(int obj) => missionData?.GetObjectiveRewards(obj) ?? [];

    /// <summary>What an arena match pays this player.</summary>
    /// <param name="isStaked">Whether to include what his energy stake adds. The server adds that by itself.</param>
    public static ArenaRewards ArenaRewardsOf(ArenaMatchDefinition? match, bool isStaked = false)
    {
        var arenas = ArenaManager.Instance;
        // The default of 1 leaves the stake out, as SettleArena needs. With a cash multiplier of 2
        // and a stake of 3, it passes on 2, while a staked call passes on 6.
        var stake = isStaked ? arenas.GetEnergyCostMultiplier() : 1;
        return new(Consts, match?.includeRewards, arenas.GetCashRewardMultiplier() * stake, stake)
        {
            Buffed = static (value, stat) => BuffManager.Instance.ModifyStat(value, stat),
        };
    }

    /// <summary>
    /// When a duel has a match, Settle isn't called here, so the reward fields and MissionSuccess
    /// stay as they were.
    /// </summary>
    public RequestHandle RequestEndMission(bool win) =>
        missionEndRH =
            IsPVP && PVPManager.Instance.SessionMatch() is { } match
                ? (quit ? match.LeaveMatch() : match.EndMatch())
                : ProfileManager.Instance.RequestEndMission(Settle(win), "");

    /// <summary>Submits the player's result, for others to play against; null outside an arena.</summary>
    public RequestHandle? RequestMissionEndScores() =>
        IsArena
            ? ProfileManager.Instance.RequestArenaSetScore(missionHash, stageHash, missionScore, numKills, numDeaths)
            : null;

    /// <summary>The objectives that have been met for the first time.</summary>
    public List<int> FetchNewlyCompletedObjectiveStates() =>
        [
            .. Enumerable
                .Range(0, cachedObjectiveStates?.Length ?? 0)
                .Where(obj => objectiveFinalState[obj] && !CachedObjectiveState(obj)),
        ];

    /// <summary>Works out the rewards. Call this once, at the end.</summary>
    public MetaEndMissionData Settle(bool win)
    {
        // Time, reloads, shots and misses are entered for a win only, and before UpdateCriteria,
        // so that objectives that limit them are judged by the final figures.
        if (win)
            AddFinalCriteria(fail: false);
        UpdateCriteria();
        MissionSuccess = win;
        clanPointsBonusPercent = Rounded(0, BuffManager.ClanPointsPercentHash); // the server only gets whole numbers
        rewardSecondaryObjective1.Add(Cash(0));
        rewardSecondaryObjective2.Add(Cash(0));
        if (IsArena)
            SettleArena(win);
        else if (win)
            FetchNewlyCompletedObjectiveStates().ForEach(SettleObjective);
        // Nothing is added to this total after a loss, in an arena, or after a win whose first
        // objective had been met in an earlier attempt.
        if (!rewardPrimaryObjective.HasTotal())
            SettleConsolation();
        // The bonus already holds the buffs on single kills, and the mission buff applies on top.
        // With a base of 100 and a bonus of 20, a buff that turns 120 into 132 makes the bonus 32.
        headShotBonus = WithMissionBuffs(headShotBase + headShotBonus) - headShotBase;
        multiKillBonus = WithMissionBuffs(multiKillBase + multiKillBonus) - multiKillBase;
        return BuildMissionEndData(win);
    }

    /// <summary>
    /// Rounds up, so 10.2 becomes 11. Zero skips the buffs, so they can't create cash where none
    /// was earned.
    /// </summary>
    static int WithMissionBuffs(int cash) =>
        cash > 0 ? (int)MathF.Ceiling(BuffManager.Instance.ModifyStat(cash, BuffManager.MissionRewardHash)) : cash;

    void SettleArena(bool win)
    {
        var rewards = ArenaRewardsOf(ArenaManager.Instance.GetCurrentMatch());
        rewardWinningStreak = (int)ProfileManager.Instance.ArenaWinStreak;
        extraCashBonus += rewards.Total(
            GetPlayerScorecardIndex(),
            win,
            rewardWinningStreak,
            bestKillingSpree,
            numDeaths
        );
        arenaHeadShotBonus = rewards.Headshots(numHeadShots);
    }

    void SettleObjective(int obj)
    {
        var cashBonus = 0;
        // The spread runs Raise once for each reward and stores the results. With a lazy query,
        // each later use of rewards would run it again and count the bonuses again.
        string[] rewards = [.. GetObjectiveRewards(obj).Select(Raise)];
        rewardTotal.Add(rewards);
        if (obj == 0)
            Note(rewardPrimaryObjective, out bonusCashPrimary);
        else if (obj == 1)
            Note(rewardSecondaryObjective1, out bonusCashSecondary1);
        else
            Note(rewardSecondaryObjective2, out bonusCashSecondary2);

        string Raise(string reward)
        {
            // If buffs raise 200 to 230, the reward becomes 230, and 30 goes both to this
            // objective's bonus and to the attempt's total.
            if (CashIn(reward) is > 0 and var cash && WithMissionBuffs(cash) - cash is not 0 and var extraCash)
            {
                cashBonus += extraCash;
                extraCashBonus += extraCash;
                return Cash(cash + extraCash);
            }
            var points = ClanPointsIn(reward);
            if (points == 0)
                return reward;
            var extra = ExtraClanPoints(points, clanPointsBonusPercent);
            bonusClanPoints += extra;
            return ClanPoints(points + extra);
        }

        void Note(CommodityCalculator total, out int bonus)
        {
            total.Add(rewards);
            bonus = cashBonus;
        }
    }

    void SettleConsolation()
    {
        failCashBase = Consolation(GetObjectiveRewards(0).Sum(CashIn), Consts.failMissionRewardPercent);
        // Only the buffs' part goes into extraCashBonus: a share of 50 that is raised to 55 adds
        // 5.
        failCashBonus = WithMissionBuffs(failCashBase) - failCashBase;
        extraCashBonus += failCashBonus;
    }

    MetaEndMissionData BuildMissionEndData(bool win)
    {
        var end = new MetaEndMissionData
        {
            w = win,
            r = quit ? MetaReason.Quit : MetaReason.Undefined,
            a = numHeadShots,
            c = extraCashBonus,
            p = clanPointsBonusPercent,
        };
        if (IsArena)
        {
            (end.h, end.k, end.cp) = (arenaHeadShotBonus, GetPlayerScorecardIndex(), numArenaCashPickups);
            return end;
        }
        // A copy, so that a later UpdateCriteria can't change a result that has already been
        // handed over.
        end.o = [.. objectiveFinalState];
        (end.h, end.e) = (headShotBase, headShotBonus);
        (end.m, end.u, end.l) = (multiKillBase, multiKillBonus, numMultiKills);
        return end;
    }
}
