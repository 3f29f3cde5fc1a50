/*
 * Plays arena runs against the server through raw requests and checks what they cost, what they
 * pay and which scores others get to see. A run goes through Enter, then End with a report, and
 * then SetScore, and a score counts only after a run has been ended. OpponentsOf reads the scores
 * back as a given player sees them. Tests that need other rules rewrite the server's data files
 * with Server.Change before the step that depends on them. Time moves only when a test advances
 * Clock.
 */
namespace Vaskel.GameServer.Tests;

public class ArenaTests : ServerTest
{
    const string Arena = "Pit";
    /// <summary>
    /// Worth 165 + 30 in cash and 14 clan points at a stake of 1, and most of the expected sums
    /// below are built from these numbers.
    /// </summary>
    const string Report = """{ "w": true, "k": 0, "c": 150, "h": 15, "a": 2, "cp": 1, "p": 20 }""";

    static readonly string Constants = $"files/{ProfileManager.CreateTweakFileName()}";

    // The pit's first stage opens at noon, and its second closes.
    public ArenaTests() => Clock.Advance(TimeSpan.FromMinutes(10));

    [Fact]
    public async Task A_run_takes_the_stake_and_pays_what_its_results_show()
    {
        var player = await NewPlayer();
        var energy = player.Amount("commodityEnergy");

        await Granted(Enter(player, stake: 3));
        Assert.Equal(energy - 3, player.Amount("commodityEnergy"));
        await Granted(player.End(Report));

        // The report's cash three times, and a pick-up in a region that pays half as much again.
        Assert.Equal(3 * (150 + 15) + 90, player.Amount("commodityCash"));
        // The rounding comes before the stake: 11 and a fifth are 13.2, so 14, and three times
        // that is 42. Rounding at the end would give 40.
        Assert.Equal(3 * 14, player.Amount("commodityClanPoints")); // 11 and a fifth more, rounded up
        Assert.Equal((1, 1), (player.Amount("commodityArenaStreak"), player.Amount("commodityWinArena")));

        await Granted(Enter(player, stake: 1));
        await Granted(player.End("""{ "w": false, "k": 1, "c": 1000000, "h": 1000000, "a": 1 }"""));
        // The lost run claims two million and adds 188 to the 585 from before, so a report is paid
        // up to a limit and not by its word.
        Assert.Equal(585 + 2 * 90 + 8, player.Amount("commodityCash"));
        Assert.Equal(0, player.Amount("commodityArenaStreak"));

        // This win brings the streak back to 1. The next run is left without a report, and
        // starting another one ends the streak although no loss was ever reported.
        await Granted(Enter(player, stake: 1));
        await Granted(player.End(Report));
        await Granted(Enter(player, stake: 1)); // and breaks it off
        await Granted(Enter(player, stake: 1));
        Assert.Equal(0, player.Amount("commodityArenaStreak"));
    }

    [Fact]
    public async Task Each_head_shot_of_a_long_run_pays()
    {
        SetTimer(150);
        var player = await NewPlayer();

        await Granted(Enter(player, stake: 1));
        // The counterpart to the limit on claims: in an arena with a long timer, an h of 1200
        // beside an a of 160 is still paid in full.
        await Granted(player.End("""{ "w": false, "k": 1, "h": 1200, "a": 160 }"""));

        Assert.Equal(1200, player.Amount("commodityCash"));
    }

    [Theory]
    [InlineData("[1, 2]", 2)]
    [InlineData("[]", 1)]
    public async Task A_stake_beyond_the_list_pays_like_the_last_one_there(string multipliers, int times)
    {
        Server.Change(
            Constants,
            "\"arenaStaminaWinMultipliers\": [1, 2, 3]",
            $"\"arenaStaminaWinMultipliers\": {multipliers}"
        );
        var player = await NewPlayer();

        await Granted(Enter(player, stake: 3));
        await Granted(player.End(Report));

        // A stake of 3 finds no third entry in [1, 2] and uses the 2, which gives 390 cash and 28
        // clan points. An empty list counts as 1.
        Assert.Equal(
            (times * (165 + 30), times * 14),
            (player.Amount("commodityCash"), player.Amount("commodityClanPoints"))
        );
    }

    [Fact]
    public async Task A_run_pays_by_the_match_that_was_on_when_it_began()
    {
        const string matches = "files/ArenaMatchDefs.JSON";
        Server.Change(
            matches,
            "[{",
            "[{ \"friendlyID\": \"Dawn\", \"missionUID\": \"Pit\", \"missionStage\": \"1\" }, {"
        );
        var player = await NewPlayer();
        await Granted(Enter(player, stake: 1));
        // The server is stopped so that the changed file is in force when the run ends. The pay is
        // still the 195 that a stake of 1 earns under the old rules, so these must have been kept
        // since the run began.
        Server.Stop();
        Server.Change(matches, "RANK+HEADSHOTS+PICKUPS", "RANK"); // while he plays

        await Granted(player.End(Report));

        Assert.Equal(165 + 30, player.Amount("commodityCash"));
    }

    [Theory]
    [InlineData("1", 0)]
    [InlineData("1", 4)]
    [InlineData("2", 1)]
    public async Task Nobody_enters_a_closed_arena_or_without_a_stake(string stage, int stake)
    {
        // Developers may enter a closed stage, so this must be off for the refusal of stage 2.
        // Stage 1 is open, which leaves the stakes of 0 and 4 as the only reason to refuse there.
        Server.Options = Server.Options with { Developer = false };
        var player = await NewPlayer();
        await IsRefused(player.Ask("StartMission", ["", Arena, stage], [stake]));
    }

    [Fact]
    public async Task A_developer_enters_a_closed_arena() =>
        await Granted((await NewPlayer()).Ask("StartMission", ["", Arena, "2"], [1]));

    [Fact]
    public async Task Opponents_carry_the_weapon_of_the_kind_that_the_arena_asks_for_which_they_take_into_arenas()
    {
        Server.Change(
            "files/AllTheCards2.JSON",
            """{ "friendlyID": "miscEquipWeapons", "cardType": "misc" }""",
            """{ "friendlyID": "miscEquipWeapons", "cardType": "misc" }, { "friendlyID": "miscEquipArenaWep", "cardType": "misc" }"""
        );
        Server.Change(
            "files/AllTheCards2.JSON",
            """{ "friendlyID": "weaponPistol", "cardType": "weapon",""",
            """
            { "friendlyID": "weaponRevolver", "cardType": "weapon", "weaponType": "pistol" },
            { "friendlyID": "weaponPistol", "cardType": "weapon",
            """
        );
        Server.Change(
            "files/Valley.JSON",
            """{ "UID": "Pit", "missionID": "1", "costs": [] }""",
            """{ "UID": "Pit", "missionID": "1", "costs": [], "minWeaponSpecSL3": ["Type:pistol"] }"""
        );
        var (player, rival) = (await NewPlayer(), await NewPlayer());
        await Granted(rival.Ask("DebugAddReward", ["weaponPistol", "weaponRevolver"]));
        // Each wrong choice would give another name: the rifle comes first in both loadouts but is
        // not of the kind asked for, and the pistol lies in the ordinary loadout. Only the arena's
        // own loadout leads to the revolver.
        foreach (
            var (loadout, weapon) in ((string, string)[])[("Weapons", "weaponPistol"), ("ArenaWep", "weaponRevolver")]
        )
            await Granted(
                rival.Ask(
                    "AssignIIDs",
                    u: [rival.Card($"miscEquip{loadout}").IID!, rival.Card("weaponRifle").IID!, rival.Card(weapon).IID!]
                )
            );
        await Granted(Enter(rival, stake: 1));
        await Granted(rival.End(Report));
        await Granted(SetScore(rival, 700));

        Assert.Equal("weaponRevolver", Assert.Single(await OpponentsOf(player)).Weapon);
    }

    [Fact]
    public async Task A_score_counts_once_for_each_run_and_becomes_others_opponent()
    {
        var (player, rival) = (await NewPlayer(), await NewPlayer());
        // The request is granted although no run stands behind it, so the empty list below is what
        // shows that the score was dropped.
        await Granted(SetScore(rival, 900)); // without a run
        Assert.Equal("[]", (await player.Ask("ArenaGetScoresQ", [Arena, "1"])).Result.D);

        await Granted(Enter(rival, stake: 1));
        await Granted(rival.End(Report));
        await Granted(SetScore(rival, 700));
        // Also granted without effect, because the score of 700 has already used up this run.
        await Granted(SetScore(rival, 800));

        var opponent = Assert.Single(await OpponentsOf(player));
        Assert.Equal((700, 5, "weaponRifle"), (opponent.Score, opponent.Kills, opponent.Weapon));
        // The rival's own list holds his score too, under a name of its own, while the player's
        // list shows it as an opponent.
        Assert.Equal("Your last run", Assert.Single(await OpponentsOf(rival)).Name);
        var board = await rival.Ask("LBsQ", ["Arena_Pit:1", $"{SlotStart}"], [1, 10, 1]);
        Assert.Equal(700, Assert.Single(board.Result.Payload<MetaLB>().TopN!).Value);

        await Granted(Enter(rival, stake: 1));
        await Granted(rival.End(Report));
        await Granted(SetScore(rival, 300)); // he meets his last run, or he could win only with a new record
        Assert.Equal(300, Assert.Single(await OpponentsOf(rival)).Score);
    }

    [Fact]
    public async Task A_run_lasts_as_long_as_the_arena_does()
    {
        SetTimer(150);
        // Elsewhere runs with a timer are ended at once and granted. With Developer off the
        // elapsed time is checked.
        Server.Options = Server.Options with { Developer = false };
        var player = await NewPlayer();
        await Granted(Enter(player, stake: 1));
        Clock.Advance(TimeSpan.FromSeconds(140));

        // At 140 of 150 seconds neither a win nor a loss is accepted. The refusal must leave the
        // run open and pay nothing, since the same report is granted 10 seconds later.
        await IsRefused(player.End(Report));
        await IsRefused(player.End("""{ "w": false, "k": 1, "c": 60 }"""));
        Assert.Equal(0, player.Amount("commodityCash"));
        Clock.Advance(TimeSpan.FromSeconds(10));
        await Granted(player.End(Report));

        await Granted(Enter(player, stake: 1));
        await Granted(player.End("""{ "r": 1 }""")); // anybody may give up
    }

    // An officer's head, at once, from afar, as the third of a group and on the longest spree: 2 * (100 + 50 + 20 + 20 + 100).
    [Theory]
    [InlineData(5 * 580, 5, 5 * 580, 5)]
    [InlineData(5 * 580 + 1, 5, 5 * 580, 5)]
    [InlineData(500_000, 500, 75 * 580, 75)]
    public async Task A_score_is_at_most_what_the_time_and_the_tables_allow(int claimed, int kills, int score, int most)
    {
        SetTimer(60);
        var player = await NewPlayer();
        await Granted(Enter(player, stake: 1));
        await Granted(player.End(Report));

        // Five kills allow 5 * 580 = 2900, so a claim of 2901 is cut to 2900 and not refused. In
        // the last case the 60 seconds allow only 75 of the 500 kills, and the score follows with
        // 75 * 580 = 43500.
        await Granted(player.Ask("ArenaSetScoreQ", [Arena, "1"], [claimed, kills, 0]));

        var run = Assert.Single(await OpponentsOf(player));
        Assert.Equal((score, most), (run.Score, run.Kills));
    }

    [Fact]
    public async Task Scores_that_claim_too_much_do_not_fill_the_log()
    {
        using var log = new HeardLog();
        var player = await NewPlayer();
        await Granted(SetScore(player, 500_000)); // without a run
        Assert.DoesNotContain(log, IsClaim);

        for (var runs = 0; runs < 110; runs++)
        {
            // Every entry takes its stake out of the player's energy, so one is given back for
            // each of the 110 runs.
            await Granted(player.Ask("DebugAddReward", ["commodityEnergy:1"]));
            await Granted(Enter(player, stake: 1));
            await Granted(player.End("""{ "w": true, "p": 999, "a": 999, "cp": 999 }"""));
        }

        // With three excessive values in each of 110 reports, a line for every value would come to
        // 330. At least one line has to appear, or the test would also pass if nothing were
        // logged.
        Assert.InRange(log.Count(IsClaim), 1, 200);

        static bool IsClaim(string line) => line.Contains("A report claims");
    }

    [Fact]
    public async Task A_perk_that_raises_points_raises_the_most_that_count()
    {
        const string buffs = "files/BuffDefinitions.JSON";
        Server.Change(buffs, "\"PVPTrophy\", \"PVPTrophyLoss\"", "\"ArenaHeadshotPoints\", \"ArenaMultikillPoints\"");
        var player = await NewPlayer("", "perkStakes_1_1");
        var (loadout, perk) = (player.Card("miscEquipPrimPerks").IID!, player.Card("perkStakes_1_1").IID!);
        await Granted(player.Ask("AssignIIDs", u: [loadout, perk]));
        await Granted(Enter(player, stake: 1));
        await Granted(player.End(Report));

        // The claim is far beyond what is possible, so the score that comes back is the limit
        // itself. The perk adds 5 and 20 before the doubling, which raises each kill from 580 to
        // 630 and five of them to 3150.
        await Granted(SetScore(player, 500_000));

        Assert.Equal(5 * (580 + 2 * (5 + 20)), Assert.Single(await OpponentsOf(player)).Score);
    }

    /// <summary>
    /// Replaces the pit's entry by its exact text. The weapon test replaces the same text, so a
    /// test that needs both changes has to make them in one go.
    /// </summary>
    void SetTimer(int seconds) =>
        Server.Change(
            "files/Valley.JSON",
            """{ "UID": "Pit", "missionID": "1", "costs": [] }""",
            $$"""{ "UID": "Pit", "missionID": "1", "costs": [], "challengeTimer": {{seconds}} }"""
        );

    /// <summary>
    /// Leaderboards are kept per slot, named by its start in Unix seconds. The slot of the first
    /// stage starts at noon UTC on the current day.
    /// </summary>
    static long SlotStart => new DateTimeOffset(WallClock.UtcNow.Date.AddHours(12), TimeSpan.Zero).ToUnixTimeSeconds();

    static Task<RawClient.Answer> Enter(RawClient player, int stake) =>
        player.Ask("StartMission", ["", Arena, "1"], [stake]);

    /// <summary>
    /// Always reports 5 kills, which allow up to 2900 points, so the scores of 300 to 900 used here
    /// are never cut.
    /// </summary>
    static Task<RawClient.Answer> SetScore(RawClient player, int score) =>
        player.Ask("ArenaSetScoreQ", [Arena, "1"], [score, 5, 0]);

    static async Task<MetaArenaScores[]> OpponentsOf(RawClient player) =>
        (await player.Ask("ArenaGetScoresQ", [Arena, "1"])).Result.Payload<MetaArenaScores[]>();
}
