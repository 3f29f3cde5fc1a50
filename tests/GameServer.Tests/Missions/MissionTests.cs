/*
 * Tests what missions cost, when they open and may end, and what they pay, on a server whose clock
 * moves only as far as a test pushes it. A test writes its files and options before NewPlayer, so
 * that the profile is made under them. It then runs missions with Play, or with Start and End
 * where the steps between matter, and reads the player's amounts, cards and stage records. The
 * sums share a base: a first win of Rifle pays 101, and a loss or a replay pays a quarter of it,
 * 25.25 rounded up to 26.
 */
namespace Vaskel.GameServer.Tests;

public class MissionTests : ServerTest
{
    /// <summary>
    /// Cash is written as a sum of its parts. The first row gets 101 for the win and 50 for the
    /// second objective, and its stars are 1 + 2 = 3. A loss leaves no stars even with all
    /// objectives true. In the fourth row the huge figures are cut to a ceiling, 1202 in all. The
    /// last row claims a win with three objectives and still gets neither cash nor stars.
    /// </summary>
    [Theory]
    [InlineData("""{ "w": true, "o": [true, true, false] }""", 151, 3)] // the report, its cash, its stars as bits
    [InlineData("""{ "w": false, "o": [true, true, true] }""", 26, 0)] // a quarter, rounded up
    [InlineData("""{ "w": false, "a": 2, "l": 1, "c": 5, "h": 999, "m": 999 }""", 26 + 20 + 30 + 5, 0)]
    [InlineData("""{ "w": true, "o": [true], "a": 99999, "e": 99999, "u": 99999, "c": 99999 }""", 2 * 101 + 1000, 1)]
    [InlineData("""{ "w": true, "r": 1, "o": [true, true, true], "a": 5 }""", 0, 0)]
    public async Task The_end_of_a_mission_pays_by_the_tables(string report, int cash, uint stars)
    {
        var player = await NewPlayer();

        await Play(player, "Rifle", report: report);

        Assert.Equal((cash, stars), (player.Amount("commodityCash"), player.Missions["Rifle"].StageData!["1"].o));
    }

    /// <summary>
    /// A share of 0 keeps the plain columns, so 10 energy falls to 6 and the win pays 100. A share
    /// of 0.99 takes the b columns, which leave 9 and pay 1000. Two days later the same player is
    /// back on the plain ones.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 4, 100)] // the player's random number, days from now, and what a mission takes and pays
    [InlineData(0.99, 0, 1, 1000)]
    [InlineData(0.99, 2, 4, 100)] // it is over
    public async Task An_experiment_changes_what_a_mission_costs_and_pays(double random, int days, int energy, int cash)
    {
        Server.WriteMissions(
            """
            { "UID": "Rifle", "missionID": "1", "costs": ["commodityEnergy:4"], "costsb": ["commodityEnergy:1"],
              "reward1": ["commodityCash:100"], "reward1b": ["commodityCash:1000"] }
            """
        );
        // Each value names the usual column before the question mark and the one under test after
        // it. Cost and reward are separate variables, and the experiment below has to list both
        // for both to change.
        Server.Write("constants.json", """{ "exp01Data": "costs?costsb", "exp04Data": "reward1?reward1b" }""");
        Server.Write(
            "files/Experiments.JSON",
            """[{ "startDate": "2030-03-07", "endDate": "2030-03-08", "testVariables": ["exp01Data", "exp04Data"] }]"""
        );
        Server.Options = Server.Options with { Chance = new LoadedDice(random) };
        var player = await NewPlayer();
        Clock.Advance(TimeSpan.FromDays(days));

        await Play(player, "Rifle");

        Assert.Equal((10 - energy, cash), (player.Amount("commodityEnergy"), player.Amount("commodityCash")));
    }

    [Fact]
    public async Task A_mission_for_duellists_opens_with_a_rifle_that_is_good_enough_for_duels()
    {
        // The row has no costs, so a refusal can only come from its showCriteria.
        Server.WriteMissions("""{ "UID": "Drill", "missionID": "1", "showCriteria": "pvpWeaponReq" }""");
        Server.Write("constants.json", """{ "pvpEntryWeaponSpecs": ["Type:rifle", "Zoom:wpartScope_0:1"] }""");
        var player = await NewPlayer("", "commodityCash:100");

        // This refusal shows that the criteria are looked at. Without it the test would also pass
        // if the mission were open to everybody. Only the levelled scope lies between it and the
        // grant below.
        await IsRefused(player.Start("Drill"));
        await Granted(player.Ask("StartLevelUp", ["wpartScope_0"], [0]));
        await Granted(player.Start("Drill"));
    }

    [Fact]
    public async Task A_mission_pays_for_no_more_heads_than_there_are_in_it()
    {
        // The scenario holds six: one guard, two by spawnCount, and three attackers, whose
        // spawnCount of -1 leaves the number to the totalSpawns of their controller.
        const string Scenario = """
            { "spawnPoints": [{ "markupID": "guard" }, { "markupID": "some", "spawnType": 2, "spawnCount": 2 },
                { "markupID": "attacker", "spawnType": 1, "spawnCount": -1 }],
              "spawnControllers": [{ "spawnNodeNames": ["attacker"], "totalSpawns": 3 }] }
            """;
        Server.Write(
            "files/MissionWAD/0/Valley/sc_sn_1_5.wad",
            DataBucket.Pack([new("sc_sn1.json", System.Text.Encoding.UTF8.GetBytes(Scenario))])
        );
        var player = await NewPlayer();

        await Play(player, "Rifle", report: """{ "w": false, "a": 100, "l": 100 }""");

        // The report claims 100 of each. The first figure is cut to the six of the scenario, the
        // second to three, so the mission pays 26 + 60 + 90 = 176.
        Assert.Equal(26 + 6 * 10 + 3 * 30, player.Amount("commodityCash"));
    }

    [Fact]
    public async Task Head_shots_pay_all_that_the_players_loadout_makes_of_them()
    {
        Server.Write(
            "files/BuffDefinitions.JSON",
            """[{ "friendlyID": "stakes", "modifyStats": ["HeadShotReward", "MissionReward"], "defaultValues": [0, 0], "effects": ["+[0]%", "+[1]%"] }]"""
        );
        // The two values fill the places [0] and [1] of the effects: 150% more for HeadShotReward
        // and 40% more for MissionReward.
        Server.Change("files/AllTheCards2.JSON", "\"buffValues\": [10, 20]", "\"buffValues\": [150, 40]");
        var player = await NewPlayer("", "perkStakes_1_1");
        // Owning the perk is not enough: the request names the equipment card first and then what
        // goes into it, and it must come before the mission.
        string[] worn = [player.Card("miscEquipStoryPerks").IID!, player.Card("perkStakes_1_1").IID!];
        await Granted(player.Ask("AssignIIDs", u: worn));

        await Play(player, "Rifle", report: """{ "w": false, "a": 2, "e": 50, "l": 1, "u": 50 }""");

        // The bonuses multiply: 20 x 2.5 x 1.4 = 70 and 30 x 1.4 = 42. The first claim of 50 just
        // fits on top of 20, while the second is cut from 50 to 12. The 26 for the loss is not
        // raised.
        Assert.Equal(26 + 20 + 50 + 30 + 12, player.Amount("commodityCash")); // 70 and 42 at most
    }

    [Fact]
    public async Task A_mission_takes_the_time_to_hit_everybody()
    {
        Server.Options = Server.Options with { Developer = false };
        // The objective asks for 1 + 9 = 10 kills, which puts the earliest end at six seconds,
        // where the plain mission of the next test can end after five.
        Server.WriteMissions(
            """{ "UID": "Rifle", "missionID": "1", "costs": [], "objective1": "(boss_kills>=1)&&(guard_kills>=9)" }"""
        );
        var player = await NewPlayer();
        await Granted(player.Start("Rifle"));

        Clock.Advance(TimeSpan.FromSeconds(5));
        // A refused end leaves the mission open, so the same start can be ended one second later.
        await IsRefused(player.End(Won));
        Clock.Advance(TimeSpan.FromSeconds(1));
        await Granted(player.End(Won));
    }

    [Fact]
    public async Task A_mission_that_is_won_before_anybody_can_aim_pays_nothing()
    {
        Server.Options = Server.Options with { Developer = false };
        var player = await NewPlayer();
        await Granted(player.Start("Rifle"));

        await IsRefused(player.End(Won));
        Assert.Equal(0, player.Amount("commodityCash"));

        Clock.Advance(TimeSpan.FromSeconds(5));
        // The win refused above is accepted here without a new start and pays in full, so the
        // early attempt has cost the player nothing but time.
        await Granted(player.End(Won));
        Assert.Equal(101, player.Amount("commodityCash"));
        foreach (var end in (string[])["""{ "r": 1 }""", """{ "w": false }"""]) // these may come at once
        {
            Clock.Advance(TimeSpan.FromDays(1)); // for the energy
            await Granted(player.Start("Rifle"));
            await Granted(player.End(end));
        }
    }

    [Fact]
    public async Task An_objective_pays_once_and_a_replay_pays_the_consolation()
    {
        var player = await NewPlayer();

        await Play(player, "Rifle", report: """{ "w": true, "o": [true, false, false], "p": 50 }""");
        // The first objective is met again and adds nothing. The third is new and pays the one
        // commodityHard, while the win itself now pays only 26.
        await Play(player, "Rifle", report: """{ "w": true, "o": [true, false, true], "p": 50 }""");

        Assert.Equal((101 + 26, 1), (player.Amount("commodityCash"), player.Amount("commodityHard")));
        // The first win gives 5 points and the replay 2, and both counters must agree on the sum.
        Assert.Equal((7, 7), (player.Amount("commodityClanPoints"), player.Amount("commodityCPGiven"))); // 2.5 goes to the even 2
        // Both missions have been ended by Play, so there is no open one that this report could
        // belong to.
        Assert.StartsWith(Refused, (await player.End(Won)).Error);
    }

    [Fact]
    public async Task Starts_wins_losses_and_quits_are_counted_and_an_abandoned_mission_is_a_quit()
    {
        var player = await NewPlayer();

        // This start is never ended. The one inside the next Play turns it into the quit.
        await player.Start("Drill");
        // An empty report names no win and counts as a loss.
        await Play(player, "Drill", report: "{}");
        await Play(player, "Drill");
        var start = await player.Start("Drill");

        var stage = player.Missions["Drill"].StageData!["1"];
        // Four starts, with one win, one loss and one quit, make three that are over. The last
        // start is still open and is not yet a quit.
        Assert.Equal((4, 1, 1, 1, 3), (stage.s, stage.w, stage.l, stage.q, stage.a));
        Assert.True(start.Has(MetaMessageResponseID.ResponseCards)); // though it has cost nothing
    }

    [Fact]
    public async Task Missions_open_one_after_another_and_a_boss_opens_the_next_region_if_there_is_one()
    {
        var player = await NewPlayer();
        (string Mission, string Stage)[] order = [("Rifle", "1"), ("Rifle", "2"), ("Boss", "1"), ("LastBoss", "1")];
        Assert.StartsWith(Refused, (await player.Start("Duel")).Error);

        for (var i = 0; i < order.Length; i++)
        {
            // Before each step every later stage is tried, not just the next, so a win that opened
            // too much would show. For the last mission the range is empty.
            foreach (var (mission, stage) in order[(i + 1)..])
                Assert.Equal("Server refused:The mission is locked", (await player.Start(mission, stage)).Error);
            await Play(player, order[i].Mission, order[i].Stage);
            // The region goes up with Boss, at index 2. LastBoss has no region after it and leaves
            // the number at 1.
            Assert.Equal(i < 2 ? 0 : 1, player.Amount("commodityVaskelRgn"));
        }
    }

    [Fact]
    public async Task Energy_is_charged_and_comes_back_with_time_to_the_fraction()
    {
        var player = await NewPlayer();
        Clock.Advance(TimeSpan.FromDays(3)); // a full store gains nothing
        await Play(player, "Rifle");
        Clock.Advance(TimeSpan.FromMinutes(30));
        await Play(player, "Rifle", "2"); // it costs what the row before it does

        // The 30 minutes before the second mission count too: 30 + 89 minutes is still too little,
        // and 58 seconds more, two short of two hours, is enough. If a charge threw away the part
        // of a point already gained, the last start would fail.
        Clock.Advance(TimeSpan.FromMinutes(89));
        Assert.Equal("Server refused:Not enough commodityEnergy", (await player.Start("Rifle")).Error);
        Clock.Advance(TimeSpan.FromSeconds(58)); // the game's clock may be a little ahead
        Assert.Null((await player.Start("Rifle")).Error);

        Assert.Equal(0, player.Amount("commodityEnergy"));
    }

    [Fact]
    public async Task A_reward_of_the_star_bar_needs_its_stars_and_is_paid_once()
    {
        var player = await NewPlayer();
        await Play(player, "Drill", report: """{ "w": true, "o": [true, true, true] }"""); // of no type that is listed
        await Play(player, "Rifle");
        Assert.StartsWith(Refused, (await Claim()).Error);
        await Play(player, "Rifle", "2");

        var shown = (await Claim()).Only(MetaMessageResponseID.ResponseVeryRawRewards).Payload<MetaVeryRawRewards>();

        Assert.Equal(["perkAim_1_1:1"], shown.FriendlyIDs2!["1"]);
        // The 8 is 1 << 3, the bit for the 3 in the request. Once it is set, the same claim is
        // refused.
        Assert.Equal((1, 8), (player.Card("perkAim_1_1").Value, player.Card("miscStarBar").GenericIntA![0]));
        Assert.StartsWith(Refused, (await Claim()).Error);

        Task<RawClient.Answer> Claim() => player.Ask("StarBarReward", i: [0, 3]);
    }

    /// <summary>
    /// Makes a draw predictable: Next(2) gives 0 for a share of 0 and 1 for 0.99. The share must
    /// stay below 1, or the result would reach maxValue, which Random excludes. Only this overload
    /// is replaced.
    /// </summary>
    sealed class LoadedDice(double share) : Random
    {
        public override int Next(int maxValue) => (int)(maxValue * share);
    }
}
