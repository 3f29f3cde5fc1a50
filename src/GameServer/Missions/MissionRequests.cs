/*
 * Takes a mission from its start to its payment. Start notes the open mission and its time in the
 * player's record; End takes that note out, checks the time that has passed, counts the outcome
 * and pays through Settlement, or through ArenaSettlement for an arena. A player has one open
 * mission at most, so starting another counts the earlier one as quit. The results kept for each
 * stage also decide which stages are open and which star bar rewards are due.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>Starts and ends the missions of the campaign.</summary>
static partial class MissionRequests
{
    const string Arena = MissionManager.arenaMissionType;

    /// <summary>Nobody finds and hits a target sooner. The level is loaded already when a mission starts.</summary>
    static readonly TimeSpan ForTheFirst = TimeSpan.FromSeconds(2);

    /// <summary>Nobody who has to hit several targets is faster, even if some stand together.</summary>
    static readonly TimeSpan ForEachOther = TimeSpan.FromSeconds(0.5);

    /// <summary>Whether the request comes from a mission that the tables have.</summary>
    public static bool IsPlaying(Player player, Request request) =>
        request.Type != "StartMission" && FindOpenMission(player, request) != null;

    public static void Start(Player player, Request request)
    {
        var asked = request.Arguments<StartMission>();
        var mission = request.Tables.Campaign.Mission(asked.Mission);
        var stage = mission?.Stage(asked.Stage);
        // A mission of type pvp can't be started here, and gets the same answer as an unknown key.
        Refusal.Unless(mission != null && stage != null && mission.Type != "pvp", "There is no such mission");
        // Holds keys and not rows, since the tables may have changed by the time the mission ends.
        // FindOpenMission looks them up again.
        var open = new OpenMission(mission.Key, stage.missionID, request.Now);
        if (mission.Type == Arena)
            open = ArenaRequests.Enter(player, request, open, asked.Energy);
        else
            Refusal.Unless(IsOpen(player, mission, stage), "The mission is locked");
        // Comes after the checks above, so that a start they refuse leaves the earlier mission
        // open and doesn't count it as quit.
        GiveUp(player, request);
        if (mission.Type != Arena)
            player.Pay(stage.GetCosts(player.Alternative(request.Consts.exp01Data)) ?? []);
        var results = Results(player, mission, stage);
        results.s++;
        results.a += results.w == 0 ? 1 : 0;
        // Has to follow GiveUp, which clears this same note.
        player.Record.Notes.Mission = open;
    }

    /// <summary>For a player who can't end the mission any more.</summary>
    public static void GiveUp(Player player, Request request)
    {
        if (TakeOpenMission(player, request) is var (mission, stage, _))
            CountEnd(player, mission, stage, won: false, quit: true);
    }

    public static void End(Player player, Request request)
    {
        var report = request.Record<MetaEndMissionData>(0);
        // Taking the mission clears the note, so a second report of the same mission finds none
        // and is refused.
        var (mission, stage, open) = TakeOpenMission(player, request) ?? throw new Refusal("No mission was started");
        var quit = report.r == MetaReason.Quit;
        var isLostAtOnce = mission.Type != Arena && report is { w: false, a: 0, l: 0 }; // one bad shot can do it
        // A win that needs 5 kills must have lasted 2 + 4 × 0.5 = 4 seconds, and one that names no
        // number of kills 2 seconds. An arena with a timer needs nearly all of it, less the clock
        // allowance.
        Refusal.Unless(
            quit
                || isLostAtOnce
                || request.Server.IsForDevelopers
                || (request.Now - open.Started).Duration() >= ShortestTime(mission, stage, report.w),
            "The mission can't be over yet"
        );
        // Stands before both returns below, so that quits, which pay nothing, and arenas are
        // counted as well.
        CountEnd(player, mission, stage, report.w, quit);
        if (quit)
            return;
        if (mission.Type == Arena)
        {
            ArenaSettlement.Settle(player, open, report, request);
            return;
        }
        var results = Results(player, mission, stage);
        var mostKills = request.Tables.Casts.MostKills(mission, stage);
        var column = player.Alternative(request.Consts.exp04Data);
        var buffs = new LoadoutBuffs(player, request.Tables, mission.Type);
        var settlement = new Settlement(report, stage, results.o, mostKills, column, buffs, request);
        // The settlement has fixed its new objectives when it was made, from the bits as they
        // were, so adding them here doesn't take them from Rewards. If bit 1 was set and the
        // report has the first and third objectives, 5 & ~1 = 4 is new and 5 is stored; the first
        // isn't paid again.
        results.o |= settlement.NewObjectives;
        var rewards = settlement.Rewards();
        player.GrantAndShow(rewards);
        // Adds up the points in the finished rewards, so the cartel bonus is in the sum.
        player.Grant([$"{Commodities.CartelPointsGiven}:{Amounts.Of(Commodities.CartelPoints, rewards)}"]);
        if (report.w)
            CampaignProgress.Update(player, request.Tables);
    }

    public static void ClaimStarBarReward(Player player, Request request)
    {
        // The index becomes a bit in the mask that StarBarRewards keeps for the region, hence its
        // upper bound.
        var (region, index) = (request.Number(0, least: 0), request.Number(1, least: 0, most: 31));
        var campaign = request.Tables.Campaign;
        var reward =
            campaign.StarBar.Find(row => row.region == region && row.index == index)
            ?? throw new Refusal("There is no such reward");
        var stars = RegionStars.Of(
            campaign
                .Missions.Where(mission => mission.Region.region == region)
                .SelectMany(static mission => mission.Stages),
            request.Consts,
            stage => FindResults(player, stage)
        );
        // The stars must be compared first, because Take marks the reward as had. The other way
        // round, a claim with too few stars would use it up.
        Refusal.Unless(
            stars >= reward.stars && StarBarRewards.Take(player, region, index, request.Tables),
            "The reward is not due"
        );
        player.GrantAndShow(reward.rewards, chest: 1);
    }

    /// <summary>Null if the player has never started the stage.</summary>
    public static MetaUserStageData? FindResults(Player player, MetaMissionData stage) =>
        player.Record.Missions.Find(stat => stat.Hash == stage.UID)?.StageData?.GetValueOrDefault(stage.missionID);

    /// <summary>An arena ends when its time is up, or when the player gives up.</summary>
    static TimeSpan ShortestTime(Mission mission, MetaMissionData stage, bool isWon) =>
        mission.Type == Arena && stage.challengeTimer > 0
            ? TimeSpan.FromSeconds(stage.challengeTimer) - Player.ClockAllowance
        : isWon ? ForTheFirst + Math.Max(0, KillsToWin(stage) - 1) * ForEachOther
        : ForTheFirst;

    /// <summary>Of several kinds of men, the largest number needed: some men may count as two kinds.</summary>
    static int KillsToWin(MetaMissionData stage) =>
        NeededKills()
            .Matches(stage.GetObjective(0) ?? "")
            .Select(static needed => int.Parse(needed.Groups[1].ValueSpan, CultureInfo.InvariantCulture))
            .DefaultIfEmpty()
            .Max();

    /// <summary>
    /// With three digits at most, int.Parse can't overflow. "_kills&gt;=12" gives 12, while a
    /// number of four digits doesn't match at all, and no match makes KillsToWin 0.
    /// </summary>
    [GeneratedRegex(@"_kills>=(\d{1,3})\b")]
    private static partial Regex NeededKills();

    /// <summary>
    /// A region beyond the player's is locked whatever its stages say. Within reach, MissionOrder
    /// picks the open stages by two tests: whether one has an objective achieved, and whether the
    /// player meets its criteria.
    /// </summary>
    static bool IsOpen(Player player, Mission mission, MetaMissionData stage) =>
        mission.RegionIndex <= player.Region
        && MissionOrder
            .Open(
                mission.Stages,
                each => FindResults(player, each) is { o: not 0 },
                each => player.Meets(each.showCriteria)
            )
            .Contains(stage);

    /// <summary>
    /// Creates what is missing, so callers always get an object to write to, whereas FindResults
    /// only looks.
    /// </summary>
    static MetaUserStageData Results(Player player, Mission mission, MetaMissionData stage)
    {
        var stat = player.Record.Missions.Find(stat => stat.Hash == mission.Key);
        if (stat == null)
            player.Record.Missions.Add(stat = new MetaMissionStat { Hash = mission.Key });
        var stages = stat.StageData ?? [];
        // Does nothing for a stage that was played before, so its counts are kept.
        stages.TryAdd(stage.missionID, new MetaUserStageData());
        // The game counts finished stages from the first, in the order in which it gets them.
        stat.StageData = new(stages.OrderBy(entry => mission.Stages.FindIndex(row => row.missionID == entry.Key)));
        // The sorted copy holds the same objects, so what a caller changes in this one stays in
        // the record.
        return stages[stage.missionID];
    }

    /// <summary>
    /// Clears the note even if the tables no longer have the mission, in which case nothing is
    /// counted.
    /// </summary>
    static (Mission, MetaMissionData, OpenMission)? TakeOpenMission(Player player, Request request)
    {
        var found = FindOpenMission(player, request);
        player.Record.Notes.Mission = null;
        return found;
    }

    /// <summary>Null if the player has no open mission, or the tables have lost it since.</summary>
    static (Mission, MetaMissionData, OpenMission)? FindOpenMission(Player player, Request request) =>
        player.Record.Notes.Mission is { } open
        && request.Tables.Campaign.Mission(open.Key) is { } mission
        && mission.Stage(open.Stage) is { } stage
            ? (mission, stage, open)
            : null;

    /// <summary>
    /// Quitting goes before winning: a report that claims both counts as quit. Each end raises one
    /// counter of the stage and one commodity, such as commodityLoseArena for a lost arena.
    /// </summary>
    static void CountEnd(Player player, Mission mission, MetaMissionData stage, bool won, bool quit)
    {
        var results = Results(player, mission, stage);
        if (quit && mission.Type == Arena)
            Streaks.End(player, Commodities.ArenaStreak); // or losing players would break their runs off
        if (quit)
            results.q++;
        else if (won)
            results.w++;
        else
            results.l++;
        var outcome =
            quit ? "Quit"
            : won ? "Win"
            : "Lose";
        player.Add($"commodity{outcome}{(mission.Type == Arena ? "Arena" : "Single")}", 1);
    }
}
