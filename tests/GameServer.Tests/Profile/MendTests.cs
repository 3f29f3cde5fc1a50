/*
 * Checks how a stored player is mended when the served JSON tables no longer match what he owns.
 * One test asks the level ladders directly; the others go through a running server: make a player,
 * stop the server, edit its files with Write or Change, then let ComeBack log him in and read his
 * profile under the new tables. An edit meant for an existing player needs the stop before it, for
 * the next start is what meets his old cards with new rows. Losses have to be reversible: a lost
 * level, rank or present returns with its row and is credited once.
 */
namespace Vaskel.GameServer.Tests;

/// <summary>Players come back after the tables have changed.</summary>
public class MendTests : ServerTest
{
    const string Cards = "files/AllTheCards2.JSON";

    /// <summary>
    /// The name is computed by a call, so this can't be a const like its neighbours and can't stand
    /// in an attribute.
    /// </summary>
    static readonly string Constants = $"files/{ProfileManager.CreateTweakFileName()}";

    /// <summary>
    /// Small ladders with gaps on purpose: part rows stand at 0, 5 and 8, hero rows at 1, 2 and 4,
    /// and the vest has ranks 1 and 2 with their own levels. A row without a level counts as level
    /// 0, which is why "part_0 7" means level 7.
    /// </summary>
    const string Families = """
        {
          "weaponCardDefinitions": [], "miscCardDefinitions": [], "commodityCardDefinitions": [], "perkCardDefinitions": [],
          "wpartCardDefinitions": [
            { "friendlyID": "part_0", "levelUpID": "part_5" }, { "friendlyID": "part_5", "level": 5, "levelUpID": "part_8" },
            { "friendlyID": "part_8", "level": 8 }
          ],
          "boostCardDefinitions": [{ "friendlyID": "boost_0", "levelUpID": "boost_9" }, { "friendlyID": "boost_9", "level": 9 }],
          "heroCardDefinitions": [
            { "friendlyID": "hero_1_1", "level": 1, "levelUpID": "hero_1_2" }, { "friendlyID": "hero_1_2", "level": 2, "levelUpID": "hero_1_4" },
            { "friendlyID": "hero_1_4", "level": 4 }
          ],
          "gearCardDefinitions": [
            { "friendlyID": "vest" },
            { "friendlyID": "vest_1_1", "baseID": "vest", "rank": 1, "level": 1, "levelUpID": "vest_1_4" },
            { "friendlyID": "vest_1_4", "baseID": "vest", "rank": 1, "level": 4, "levelUpID": "vest_2_1" },
            { "friendlyID": "vest_2_1", "baseID": "vest", "rank": 2, "level": 1, "levelUpID": "vest_2_6" },
            { "friendlyID": "vest_2_6", "baseID": "vest", "rank": 2, "level": 6 }
          ]
        }
        """;

    /// <summary>
    /// A card is its row's level plus its Value, and it belongs on the highest row at or below that
    /// sum: "part_0 7" is level 7, so part_5 with 2 left over. A missing row's level is read from
    /// its name, as with part_7. Gear stops at its rank until it is promoted: vest_1_1 keeps all 9.
    /// If rank 2 was noted, three of five copies bridge levels 1 to 4 and vest_2_1 gets the other
    /// 2. The 7 for vest_3_1 likewise equals the five steps of rank 2 plus its 2 copies.
    /// </summary>
    [Theory]
    [InlineData("part_0 4", 0, "part_0 4")]
    [InlineData("part_0 7", 0, "part_5 2")] // a row has come in between
    [InlineData("part_7 0", 0, "part_5 2")]
    [InlineData("part_10 0", 0, "part_8 0", 10)] // the top is lower now
    [InlineData("part_8 0", 10, "part_8 0", 10)]
    [InlineData("part_5 0", 7, "part_5 2")] // it is higher again
    [InlineData("boost_10 0", 0, "boost_9 0", 10)]
    [InlineData("hero_1_3 0", 0, "hero_1_2 0", 3)]
    [InlineData("hero_1_11 0", 0, "hero_1_4 0", 11)]
    [InlineData("vest_1_1 9", 0, "vest_1_1 9")] // copies wait for a promotion
    [InlineData("vest_2_3 1", 0, "vest_2_1 3")]
    [InlineData("vest_3_1 2", 0, "vest_2_1 7", 3)]
    [InlineData("vest_1_1 5", 2, "vest_2_1 2")] // its rank is back
    [InlineData("robe_2_1 0", 0, null)]
    public void A_card_stands_where_its_level_belongs(string card, int noted, string? place, int beyond = 0)
    {
        // Written first, since the tables below are built straight from the served folder; no
        // request is sent in this test.
        Server.Write(Cards, Families);
        var tables = new Tables(
            new ServedFiles(
                Server.Options.ServedFolder,
                new ServedTables(Server.Options.ServedFolder),
                Server.Options.Protocol
            )
        );

        // "noted" is the level or rank remembered from before a loss, with 0 for nothing
        // remembered. With 7 noted, part_5 with Value 0 climbs back to part_5 with 2.
        var found = tables.Levels.PlaceOf(
            new MetaCard { FID = card.Split(' ')[0], Value = int.Parse(card.Split(' ')[1]) },
            noted
        );

        // A card whose family is missing altogether, like the robe, has no place, so null is
        // compared with null.
        Assert.Equal(place, found is { } there ? $"{there.Row} {there.Value}" : null);
        // Reached counts only for a card beyond the tables. The default 0 therefore also checks
        // that the other cases are not marked as beyond them.
        Assert.Equal(beyond, found is { IsBeyondTables: true } high ? high.Reached : 0);
    }

    [Fact]
    public async Task What_the_tables_lose_for_a_while_comes_back_with_them()
    {
        var player = await NewPlayer("", "wpartScope_3", "gearVest_2_1:2", "perkAim_1_1", "weaponPistol");
        await Granted(player.Ask("DebugAddReward", ["commodityXP:300", "commodityHard:20", "miscChest_0_1"]));
        await Granted(player.Ask("LevelUp", [], [0, 2], [player.Card("heroHero_1_1").IID!]));
        // A boost changes its FID as it climbs, from boost_0 to boost_2 here, so it is looked up
        // by its prefix before each request and not by a fixed name.
        for (var level = 0; level < 2; level++)
            await Granted(player.Ask("LevelUp", [], [0, 1], [player.Cards.Single(IsBoost).IID!]));
        // Sorted, because mending may hand the records back in another order; only their content
        // has to be the same. ToList takes the snapshot now, before anything is changed.
        var before = (await StateOf(player)).Split('\n').Order().ToList();
        // Kept whole, so that the later Write restores exactly the tables the player left.
        var tables = File.ReadAllText($"{Server.Options.ServedFolder}/{Cards}");
        Server.Stop();
        string[] lost = ["wpartScope_3", "gearVest_2_1", "heroHero_1_3", "boost_2", "perkAim_1_1"];
        // Renaming a row takes it out of its family while the JSON stays valid. Links that name
        // the old row now lead nowhere, which is part of the case.
        foreach (var row in lost)
            Server.Change(Cards, $"\"friendlyID\": \"{row}\"", $"\"friendlyID\": \"gone{row}\"");

        await ComeBack(player);
        // The nearest lower rows that are left. The perk is missing from this list because its
        // only row here is gone; it shows up again in the final comparison of states.
        string[] present = ["wpartScope_0", "gearVest_1_1", "heroHero_1_2", "boost_0"];
        Assert.All(present, name => Assert.NotNull(player.Card(name)));
        Server.Stop();
        Server.Write(Cards, tables);
        await ComeBack(player);

        Assert.Equal(before, (await StateOf(player)).Split('\n').Order());
    }

    [Fact]
    public async Task A_level_that_was_on_its_way_when_the_tables_lost_it_is_there_with_them_again_and_counts_once()
    {
        var player = await NewPlayer("", "commodityCash:1000", "commodityHard:50");
        await Granted(player.Ask("StartLevelUp", ["wpartScope_0"], [0]));
        string part = player.Card("wpartScope_0").IID!;
        // Starts a level that takes time, so the card still has a LevelUpTime when the server
        // stops.
        await Granted(player.Ask("LevelUp", [], [0, 1], [part]));
        Server.Stop();
        Server.Change(Cards, "\"levelUpID\": \"wpartScope_3\"", "\"levelUpID\": \"\"");
        // Several visits with the link missing: a mend that credited the pending level at each
        // login would push Value above 2.
        for (var visit = 0; visit < 3; visit++)
            await ComeBack(player);
        Server.Stop();
        // The search text includes "zoom" to hit the link that was emptied above and not another
        // row whose levelUpID is empty too.
        Server.Change(Cards, "\"levelUpID\": \"\", \"zoom\"", "\"levelUpID\": \"wpartScope_3\", \"zoom\"");

        await ComeBack(player);

        // Value 2 without a LevelUpTime means that the pending level has arrived and is no longer
        // under way.
        Assert.Equal((2, null), (player.Card("wpartScope_0").Value, player.Card("wpartScope_0").LevelUpTime));
    }

    [Fact]
    public async Task A_new_step_takes_nothing_from_a_boost_and_the_next_level_is_one_more()
    {
        // Moves boost_2 up to level 20, so that eight levels fit on the boost_0 row and the card
        // stays there with Value 8.
        Server.Change(
            Cards,
            "\"level\": 2, \"levelUpCost\": [\"commodityHard:6\"]",
            "\"level\": 20, \"levelUpCost\": [\"commodityHard:6\"]"
        );
        var player = await NewPlayer("", "commodityHard:200");
        for (var level = 0; level < 8; level++)
            await Granted(player.Ask("LevelUp", [], [0, 1], [player.Card("boost_0").IID!]));
        Server.Stop();
        // The old link is redirected before the new row goes in, because that row carries
        // "levelUpID": "boost_2" itself and has to keep it.
        Server.Change(Cards, "\"levelUpID\": \"boost_2\"", "\"levelUpID\": \"boost_5\"");
        Server.Change(
            Cards,
            "{ \"friendlyID\": \"boost_2\"",
            "{ \"friendlyID\": \"boost_5\", \"baseID\": \"boost_0\", \"level\": 5, \"levelUpID\": \"boost_2\", \"levelUpCost\": [\"commodityHard:3\"] }, { \"friendlyID\": \"boost_2\""
        );

        await ComeBack(player);
        // Level 8 is now counted from the new row at level 5, so 8 - 5 = 3. The level bought next
        // makes it 4, which shows that nothing was lost or charged as a jump.
        Assert.Equal(3, player.Card("boost_5").Value);
        await Granted(player.Ask("LevelUp", [], [0, 1], [player.Card("boost_5").IID!]));

        Assert.Equal(4, player.Card("boost_5").Value);
    }

    [Theory]
    [InlineData("[\"pistol\", \"rifle\"]", "weaponPistol weaponRifle")]
    [InlineData("[\"pistol\"]", "weaponPistol")]
    [InlineData("[\"rifle\", \"pistol\", \"shotgun\"]", "weaponRifle weaponPistol -")]
    public async Task Weapons_move_to_the_places_of_their_types(string types, string weapons)
    {
        var player = await NewPlayer("", "weaponPistol");
        string loadout = player.Card("miscEquipWeapons").IID!;
        // The first id is the loadout, the rest are its places in order. Rifle comes before
        // pistol, as the served constants list the types.
        await Granted(
            player.Ask("AssignIIDs", u: [loadout, player.Card("weaponRifle").IID!, player.Card("weaponPistol").IID!])
        );
        Server.Stop();
        Server.Change(Constants, "[\"rifle\", \"pistol\"]", types);

        await ComeBack(player);

        var ids = player.Card("miscEquipWeapons").AssignedIIDs!;
        // An id that matches no card of the player becomes "-", so an empty place can be told from
        // a weapon.
        var names = ids.Select(id => player.Cards.FirstOrDefault(card => card.IID == id)?.FID ?? "-");
        // The first argument is the beginning that is looked for: the names found have to open the
        // expected text. An empty third place may thus show as "-" or not be there.
        Assert.StartsWith(string.Join(' ', names), weapons);
        // Sends the mended loadout back as it is. It has to pass the same check as one the player
        // puts together himself, or his next change would be refused.
        await Granted(player.Ask("AssignIIDs", u: [loadout, .. ids.Select(static id => id.ID)]));
    }

    [Fact]
    public async Task A_perk_leaves_a_slot_that_has_closed()
    {
        // With 0 as the second number both slots take a perk. Putting 100 back after the stop
        // closes the second one, and only the first perk may stay.
        Server.Change(Constants, "[0, 100]", "[0, 0]");
        var player = await NewPlayer("", "perkAim_1_1", "perkRun_1_1");
        string[] names = ["miscEquipStoryPerks", "perkAim_1_1", "perkRun_1_1"];
        await Granted(player.Ask("AssignIIDs", u: [.. names.Select(name => player.Card(name).IID!.ID)]));
        Server.Stop();
        Server.Change(Constants, "[0, 0]", "[0, 100]");

        await ComeBack(player);

        Assert.Equal([player.Card("perkAim_1_1").IID!], player.Card("miscEquipStoryPerks").AssignedIIDs!);
    }

    [Fact]
    public async Task The_campaigns_perks_go_into_its_missions_without_a_loadout_also_for_older_players()
    {
        // Hides the card's row while the player is made, so he has no miscEquipPrimPerks, like
        // somebody from before it was there. The change is undone after the stop.
        Server.Change(Cards, "miscEquipPrimPerks", "miscSpare");
        var player = await NewPlayer("", "perkAim_1_1");
        string[] names = ["miscEquipStoryPerks", "perkAim_1_1"];
        await Granted(player.Ask("AssignIIDs", u: [.. names.Select(name => player.Card(name).IID!.ID)]));
        Server.Stop();
        Server.Change(Cards, "miscSpare", "miscEquipPrimPerks");

        await ComeBack(player);
        // The new card starts with what miscEquipStoryPerks already held, not empty.
        Assert.Equal([player.Card("perkAim_1_1").IID!], player.Card("miscEquipPrimPerks").AssignedIIDs!);
        // A loadout id with no cards after it clears the loadout. The other card has to follow at
        // once, without a login in between.
        await Granted(player.Ask("AssignIIDs", u: [player.Card("miscEquipStoryPerks").IID!]));

        Assert.Empty(player.Card("miscEquipPrimPerks").AssignedIIDs!);
    }

    [Theory]
    [InlineData("a later region", "Valley Port Hills", 5, 2)]
    [InlineData("one that was there already", "Valley Port", 5, 1)]
    [InlineData("one that is kept closed", "Valley Port Hills", 1, 1)]
    [InlineData("one before all others", "Hills Valley Port", 5, 2)]
    public async Task Whoever_has_beaten_the_last_boss_gets_into(string what, string regions, int limit, int open)
    {
        // The label only names the case in the test's results; nothing else reads it.
        Assert.NotEmpty(what);
        var player = await NewPlayer();
        foreach (
            var (mission, stage) in ((string, string)[])
                [("Rifle", "1"), ("Rifle", "2"), ("Boss", "1"), ("LastBoss", "1")]
        )
            await Play(player, mission, stage);
        Server.Stop();
        // The served file says 5, so this edit makes a difference only in the case with limit 1.
        Server.Change(Constants, "\"uiMissionMaxPlayableRegion\": 5", $"\"uiMissionMaxPlayableRegion\": {limit}");
        ServeRegions(regions.Split(' '));

        await ComeBack(player);

        // The amount is the number of the furthest open region, counted from 0. In "Valley Port
        // Hills" that is Hills, 2; in "Hills Valley Port" the beaten Port has itself moved to 2;
        // with limit 1 Hills stays shut.
        Assert.Equal(open, player.Amount("commodityVaskelRgn"));
    }

    [Fact]
    public async Task A_region_with_another_number_pays_its_stars_no_second_time()
    {
        var player = await NewPlayer();
        await Play(player, "Rifle");
        await Play(player, "Rifle", "2");
        // Region 0, index 3: claimed while Valley still has number 0.
        await Granted(player.Ask("StarBarReward", i: [0, 3]));
        Server.Stop();
        // Valley becomes number 1, and the star bar written next offers a reward at the same index
        // there. It would be paid again if claims were tied to the number alone.
        ServeRegions("Port", "Valley");
        Server.Write(
            "files/StarBar.JSON",
            """[{ "region": 1, "index": 3, "stars": 2, "rewards": ["perkAim_1_1:1"] }]"""
        );

        await ComeBack(player);

        // Claims are kept as bits by region: index 3 is 1 << 3 = 8, and it has moved from region 0
        // to region 1 with Valley. That is why claiming [1, 3] is refused below.
        Assert.Equal([0, 8], player.Card("miscStarBar").GenericIntA!);
        await IsRefused(player.Ask("StarBarReward", i: [1, 3]));
    }

    [Fact]
    public async Task A_chest_that_is_gone_is_exchanged_for_the_nearest()
    {
        Server.Change(Cards, "\"levelUpID\": \"miscChest_0_1\"", "\"levelUpID\": \"miscChest_9_1\"");
        // Adds the chest beside miscChest_0_1. After the rename to miscChest_7_1 both are there to
        // choose from, and 7 is closer to 9 than 0 is.
        Server.Change(
            Cards,
            "{ \"friendlyID\": \"miscChest_0_1\"",
            "{ \"friendlyID\": \"miscChest_9_1\", \"cardType\": \"misc\" }, { \"friendlyID\": \"miscChest_0_1\""
        );
        var player = await NewPlayer("", "miscChest_9_1");
        Server.Stop();
        Server.Change(Cards, "miscChest_9_1", "miscChest_7_1");

        await ComeBack(player);

        Assert.NotNull(player.Card("miscChest_7_1"));
    }

    [Fact]
    public async Task A_chest_opens_though_its_kind_has_no_open_one()
    {
        // Takes away the row that miscChest_0_0 opens into and leaves an open chest of another
        // kind in its place.
        Server.Change(Cards, "\"friendlyID\": \"miscChest_0_1\"", "\"friendlyID\": \"miscChest_2_1\"");
        var player = await NewPlayer("", "miscChest_0_0", "commodityHard:50");
        string chest = player.Card("miscChest_0_0").IID!;

        await Granted(player.Ask("LevelUp", [], [1, 1], [chest]));

        // The opened chest keeps its IID while its row changes, so a game that still holds the old
        // id can sell it.
        Assert.Equal(chest, player.Card("miscChest_2_1").IID!);
        await Granted(player.Ask("SellCards", u: [chest]));
    }

    [Fact]
    public async Task Whoever_was_given_a_family_anew_when_a_table_had_lost_his_card_has_the_better_one_in_the_end()
    {
        // The gift comes on top of the boost that a new player has already, which gives the two
        // cards of one family that the mend has to merge.
        var player = await NewPlayer("", "boost_2");
        Assert.Equal(2, player.Cards.Count(IsBoost));

        await ComeBack(player);

        Assert.Equal("boost_2", player.Cards.Single(IsBoost).FID);
    }

    [Fact]
    public async Task A_present_that_the_tables_have_lost_is_exchanged_or_waits()
    {
        Server.Write(
            "files/WelcomePosts.JSON",
            """[{ "name": "Pack", "rewards": ["pack"] }, { "name": "Gun", "rewards": ["commodityHard:7", "weaponPistol"] }]"""
        );
        var player = await NewPlayer();
        Server.Stop();
        // Emptied so that the posts collected below can only be those already in his box, not new
        // ones.
        Server.Write("files/WelcomePosts.JSON", "[]");
        Server.Change("files/Gacha.JSON", "\"pack\"", "\"packNew\"");
        Server.Change(Cards, "\"weaponPistol\"", "\"weaponSabre\"");
        await ComeBack(player);

        // The pack's old name is gone from the tables, yet the post still pays out something from
        // another pack.
        Assert.NotEmpty((await Granted(Collect("Pack"))).Rewards["1"]);
        await IsDeclined(Collect("Gun"));
        // A post is paid whole or not at all: the 7 commodityHard are known to the tables, but
        // they wait together with the missing weapon.
        Assert.Equal(0, player.Amount("commodityHard"));
        Server.Stop();
        Server.Change(Cards, "\"weaponSabre\"", "\"weaponPistol\"");
        await ComeBack(player);
        await Granted(Collect("Gun"));

        Assert.Equal(7, player.Amount("commodityHard"));
        Assert.NotNull(player.Card("weaponPistol"));

        async Task<RawClient.Answer> Collect(string name)
        {
            // The box is read anew on each call. Single also proves that a declined post is still
            // there, exactly once.
            var posts = (await player.Ask("PostBox"))
                .Only(MetaMessageResponseID.ResponseMessages)
                .Payload<MetaMessage[]>();
            return await player.Ask("ActionPost", u: [posts.Single(post => post.Text(0).Contains(name)).InternalID!]);
        }
    }

    /// <summary>
    /// Numbers the regions by their position in names, so the same region can be served under
    /// another number. Each name has to be a key of the dictionary below.
    /// </summary>
    void ServeRegions(params string[] names)
    {
        Dictionary<string, string> missions = new()
        {
            ["Valley"] =
                "\"rifleMissions\": \"Rifle\", \"bossMissions\": \"Boss\", \"pvpMission\": \"Duel\", \"arenaMissions\": \"Pit\"",
            ["Port"] = "\"bossMissions\": \"LastBoss\"",
            ["Hills"] = "\"rifleMissions\": \"Walk\"",
        };
        var rows = names
            .Index()
            .Select(region =>
                $$"""{ "region": {{region.Index}}, "regionID": "{{region.Item}}", {{missions[region.Item]}} }"""
            );
        Server.Write("files/Campaign.JSON", $"[{string.Join(',', rows)}]");
        // Defines Hills' mission "Walk". It is written even when Hills is not among the names,
        // where no region refers to it.
        Server.Write("files/Hills.JSON", """[{ "UID": "Walk", "missionID": "1" }]""");
    }

    /// <summary>
    /// The prefix is the part of the FID that stays the same while a boost climbs.
    /// </summary>
    static bool IsBoost(MetaCard card) => card.FID!.StartsWith("boost");

    /// <summary>
    /// One visit after a stop: the login reaches the restarted server, and the profile request that
    /// follows shows the mended cards. Both have to succeed, so a mend that breaks either one fails
    /// here.
    /// </summary>
    static async Task ComeBack(RawClient player)
    {
        await Granted(player.LogIn());
        await Granted(player.Ask("Profile"));
    }
}
