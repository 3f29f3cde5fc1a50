/*
 * Checks how a mission counts events, judges its three objectives, chooses its texts and pays its
 * rewards. A test makes a mission from a JSON row, starts it with RequestStartMission, feeds it
 * counters through Report and AddToCriteria, and then reads the marks after UpdateCriteria or the
 * payment after Settle. The mission has to be started before it is given events. The constants
 * come from MissionTables, which each test case builds and disposes anew.
 */
using static Vaskel.Tests.MissionTables;

namespace Vaskel.Tests;

public sealed class ObjectiveTests : IDisposable
{
    /// <summary>
    /// Objective 1 can fail in two ways, each with its own text. Objective 3 is an upper limit that
    /// already holds at zero shots, so it cannot be marked as met while shots may follow.
    /// </summary>
    const string Row = """
        "objective1": "guard_kills>=2", "objective1Text": "guard_kills:n|TX_Kill",
        "objective1Fail": "(civilian_kills>0)||(exit>0)", "objective1FailText": "civilian_kills:TX_Shot|exit:TX_Gone",
        "objective2": "headshots>=1", "objective3": "shots<=2",
        "reward1": ["commodityCash:300"], "reward2": ["commodityCash:100", "commodityHard:1"], "reward3": ["commodityCash:50"]
        """;

    /// <summary>
    /// Building it sets the static constants that missions read, so it has to come before any
    /// mission.
    /// </summary>
    readonly MissionTables tables = new();

    public void Dispose() => tables.Dispose();

    /// <summary>
    /// Marks stand in the order of the objectives. A dead civilian fails the first even with both
    /// guards killed. The last two failures are not in Row, which has a fail condition for
    /// objective 1 alone: playerDeaths fails the second although its headshot was made, and
    /// playerSniped fails the third.
    /// </summary>
    [Theory]
    [InlineData("kills guard", "---", "---")]
    [InlineData("kills guard, kills guard, headshots guard", "xx-", "---")] // shots are not known before the end
    [InlineData("kills guard, kills guard, kills civilian", "---", "x--")]
    [InlineData("headshots guard, playerDeaths", "---", "-x-")]
    [InlineData("playerSniped", "---", "--x")]
    public void Objectives_follow_the_counters(string events, string met, string failed)
    {
        var mission = Started();

        mission.AddToCriteria(Report(events), changed: true);
        mission.UpdateCriteria();

        Assert.Equal((met, failed), (Marks(mission.objectiveFinalState), Marks(mission.ObjectiveFail)));
    }

    [Fact]
    public void Texts_show_the_tally_and_the_reason_of_a_failure()
    {
        TextManager.Load(new Dictionary<string, string> { ["TX_Kill"] = "Kill <ObjTarget> <ObjTally>" });
        var mission = Started();

        // One of two guards gives the target 2 and the tally (1/2). No civilian was shot but
        // somebody left, so the second fail text applies. "exit guard" also counts for the plain
        // "exit" that the row asks for.
        mission.AddToCriteria(Report("kills guard, exit guard"), changed: true);

        Assert.Equal("Kill 2 (1/2)", mission.ResolvedObjectiveText(0));
        Assert.Equal("TX_Gone", mission.ObjectiveFailText(0));
    }

    /// <summary>
    /// Only "exit" has happened. A text that hangs on another counter is passed over, and when none
    /// is left the generic one is used.
    /// </summary>
    [Theory]
    [InlineData("exit:TX_Gone", "TX_Gone")]
    [InlineData("kills:TX_Shot", MetaMissionData.GenericFailText)]
    [InlineData("kills:TX_Shot|late:TX_Late", MetaMissionData.GenericFailText)]
    public void A_failure_always_has_a_text(string texts, string key)
    {
        var mission = Mission($"\"objective1Fail\": \"exit>0\", \"objective1FailText\": \"{texts}\"");
        mission.RequestStartMission();
        mission.AddToCriteria(Report("exit guard"), changed: true);

        Assert.Equal(key, mission.ObjectiveFailText(0));
    }

    /// <summary>
    /// A choice with a counter wins if that counter has risen; the one without a counter is the
    /// fallback.
    /// </summary>
    [Theory]
    [InlineData("TX_Won", "TX_Won")]
    [InlineData("exit:TX_OneGotAway|TX_Won", "TX_OneGotAway")]
    [InlineData("kills:TX_Shot|TX_Won", "TX_Won")]
    public void The_story_of_a_win_goes_by_what_has_happened(string choices, string key)
    {
        var mission = Mission($"\"storyWin\": \"{choices}\"");
        mission.RequestStartMission();
        mission.AddToCriteria(Report("exit guard"), changed: true);

        Assert.Equal(key, mission.GetStoryWin());
    }

    [Fact]
    public void Only_a_shot_that_wins_leaves_a_trace_of_its_trial_and_then_nothing_changes_the_outcome()
    {
        // Each trial kills one guard of the two needed. If the first left its kill behind, the
        // second would reach two and win. The third has both kills, but the civilian spoils it.
        var mission = Started();
        Assert.False(mission.TestCriteriaLookAhead(Report("kills guard")));
        Assert.False(mission.TestCriteriaLookAhead(Report("kills guard")));
        Assert.False(mission.TestCriteriaLookAhead(Report("kills guard, kills guard, kills civilian")));

        // This trial wins and is kept, so the civilian reported next cannot fail objective 1 and
        // the headshot cannot meet objective 2. Objective 3 is met, as no shots were counted.
        Assert.True(mission.TestCriteriaLookAhead(Report("kills guard, kills guard")));
        mission.AddToCriteria(Report("kills civilian, headshots guard"), changed: true);
        mission.UpdateCriteria();

        Assert.Equal(("x-x", "---"), (Marks(mission.objectiveFinalState), Marks(mission.ObjectiveFail)));
    }

    /// <summary>
    /// All three stars pay 300 + 100 + 50 = 450 in cash. With the first two already won (0b011),
    /// just the 50 of the third is new, and 0.1 of the first reward's 300 gives 30. A loss gives
    /// the same 30 and no rewards.
    /// </summary>
    [Theory]
    [InlineData(true, 0, "commodityCash:450 commodityHard:1", 0)]
    [InlineData(true, 0b011, "commodityCash:50", 30)] // a replay pays the new star, and a share of the first
    [InlineData(false, 0, "", 30)]
    public void The_end_pays_what_is_new(bool win, uint achievedBefore, string rewards, int consolation)
    {
        // "set" and "1" are the UID and missionID that MissionTables.Mission gives to its row, so
        // this earlier result belongs to the mission under test.
        ProfileManager.Instance.AddMissionStats(
            new()
            {
                Hash = "set",
                StageData = new() { ["1"] = new() { o = achievedBefore } },
            }
        );
        var mission = Started();
        mission.AddToCriteria(Report("kills guard, kills guard, headshots guard"), changed: true);

        var end = mission.Settle(win);

        Assert.Equal(
            (rewards, consolation),
            (string.Join(' ', mission.rewardTotal.FetchTotals()), mission.failCashBase)
        );
        Assert.Equal((win, 0), (end.w, end.c));
    }

    /// <summary>
    /// In the first case 50 * 1.19 = 59.5 becomes 60, whereas the unrounded 18.9 % would give 59.45
    /// and so 59. The reward of the second case closes its quotes and opens new ones, which puts
    /// two rewards into the JSON array: 0.1 of 300 + 50 is 35.
    /// </summary>
    [Theory]
    [InlineData(true, "commodityClanPoints:50", "commodityClanPoints:60", 0)] // 18.9 % more, which the server hears of as 19
    [InlineData(false, "commodityCash:300\", \"commodityCash:50", "", 35)]
    public void The_player_is_told_what_the_server_pays(bool win, string reward, string total, int consolation)
    {
        var patron = new BuffDefinition { modifyStats = ["ClanPointsPercent"], effects = ["+18.9"] };
        BuffManager.Instance.EquipBuff(new EquippedBuff(patron, null, null, EquippedBuff.SourceType.test));
        var mission = Mission($"\"objective1\": \"guard_kills>=1\", \"reward1\": [\"{reward}\"]");
        mission.RequestStartMission();
        mission.AddToCriteria(Report("kills guard"), changed: true);

        mission.Settle(win);

        Assert.Equal((total, consolation), (string.Join(' ', mission.rewardTotal.FetchTotals()), mission.failCashBase));
    }

    static MissionInstance Started()
    {
        var mission = Mission(Row);
        mission.RequestStartMission();
        return mission;
    }

    static string Marks(List<bool> states) => string.Concat(states.Select(state => state ? 'x' : '-'));
}
