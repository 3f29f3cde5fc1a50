/*
 * Takes weapon parts, chests, gear, boosts and the hero through their upgrades and checks price,
 * waiting time and reward. Most tests send LevelUp with the id of a card: for parts and chests a
 * first number of 0 begins a wait, and 1 pays gold to have it at once. After a wait, FinishLevelUp
 * ends it, and SellCards opens a chest. The clock moves only where a test advances it. One test
 * calls CardUpgrade directly, without a server.
 */
namespace Vaskel.GameServer.Tests;

public class UpgradeTests : ServerTest
{
    const string Cash = "commodityCash";
    const string Gold = "commodityHard";

    [Fact]
    public async Task A_part_rises_at_once_by_waiting_and_for_gold_and_then_no_further()
    {
        var player = await NewPlayer("", "commodityCash:1000", "commodityHard:50");

        await Granted(player.Ask("StartLevelUp", ["wpartScope_0"], [0]));
        string part = player.Card("wpartScope_0").IID!;
        Assert.Equal((900, 5), (player.Amount(Cash), player.Amount("commodityXP")));
        await IsRefused(player.Ask("StartLevelUp", ["wpartScope_0"], [0]));

        await Granted(player.Ask("LevelUp", [], [0, 1], [part]));
        // The part is still waiting, so a second level can't begin and nothing more is charged.
        await IsRefused(player.Ask("LevelUp", [], [0, 1], [part]));
        Server.Stop();
        Clock.Advance(TimeSpan.FromSeconds(600));
        // The 600 seconds passed while the server was stopped, and they count in full: finishing
        // costs no gold, as the 50 below show.
        await Granted(player.Ask("FinishLevelUp", u: [part]));
        // The id is given twice, but must not be rewarded twice: experience ends at 10.
        await Granted(player.Ask("CollectRewards", u: [part, part]));
        Assert.Equal((775, 50, 10), (player.Amount(Cash), player.Amount(Gold), player.Amount("commodityXP")));

        await Granted(player.Ask("LevelUp", [], [1, 1], [part]));
        Assert.Equal((775, 50 - 2 - 20), (player.Amount(Cash), player.Amount(Gold)));
        // The card keeps its id while its definition changes from wpartScope_0 to wpartScope_3.
        Assert.Equal((part, 9), (player.Card("wpartScope_3").IID!.ID, player.Amount("commodityWpnPts")));
        await IsRefused(player.Ask("LevelUp", [], [1, 1], [part]));
        await IsRefused(player.Ask("StartLevelUp", ["wpartScope_0"], [0]));
    }

    [Fact]
    public void A_part_rises_level_by_level_through_any_number_of_definitions()
    {
        WeaponPartCardDefinition[] chain =
        [
            new() { friendlyID = "0", levelUpID = "3" },
            new()
            {
                friendlyID = "3",
                levelUpID = "6",
                level = 3,
            },
            new()
            {
                friendlyID = "6",
                levelUpID = "9",
                level = 6,
            },
            new() { friendlyID = "9", level = 9 },
        ];
        // Gives null for the last link, whose levelUpID is not set, and so marks the end of the
        // chain.
        WeaponPartCardDefinition? Find(string? id) => Array.Find(chain, link => link.friendlyID == id);
        var card = new MetaCard { FID = "0" };

        for (var level = 1; level <= 9; level++)
        {
            CardUpgrade.Complete(card, Find);
            // Value counts the levels gained since the definition's own: level 2 is definition "0"
            // with a Value of 2. At the end, definition "9" has level 9, so Value must be back at
            // 0.
            Assert.Equal(level, Find(card.FID)!.level + card.Value);
        }

        Assert.Equal("9", card.FID);
    }

    /// <summary>
    /// The cash is ten times what wpartScope_0 costs, so that the part itself, and not the money,
    /// is the likely reason for each refusal.
    /// </summary>
    [Theory]
    [InlineData("wpartGrip_0")] // of a weapon that he hasn't got
    [InlineData("wpartScope_3")]
    [InlineData("weaponPistol")]
    public async Task Only_the_first_level_of_his_own_weapons_part_can_be_started(string part) =>
        await IsRefused((await NewPlayer("", "commodityCash:1000")).Ask("StartLevelUp", [part], [0]));

    [Fact]
    public async Task A_chest_is_finished_for_the_time_that_is_left_and_opens_only_then()
    {
        var player = await NewPlayer("", "miscChest_0_0", "commodityHard:50");
        string chest = player.Card("miscChest_0_0").IID!;
        await IsRefused(player.Ask("SellCards", u: [chest]));
        await Granted(player.Ask("LevelUp", [], [0, 1], [chest]));
        await IsRefused(player.Ask("SellCards", u: [chest]));

        Clock.Advance(TimeSpan.FromSeconds(2398)); // by his own clock, the price has just fallen to 10
        await Granted(player.Ask("FinishLevelUp", u: [chest]));

        Assert.Equal(40, player.Amount(Gold));
        // The doubled id is refused as a whole and leaves the chest in place, or the next request
        // would have nothing to open.
        await IsRefused(player.Ask("SellCards", u: [chest, chest]));
        await Granted(player.Ask("SellCards", u: [chest]));
        Assert.DoesNotContain(player.Cards, card => card.IID!.ID == chest);
    }

    [Fact]
    public async Task One_chest_at_a_time_unlocks_for_nothing()
    {
        var player = await NewPlayer("", "miscChest_0_0", "miscChest_1_0", "commodityHard:60");
        string[] chests = [.. player.Cards.Where(PVPManager.GetIsChestCard).Select(static card => card.IID!.ID)];
        await Granted(player.Ask("LevelUp", [], [0, 1], [chests[0]]));

        await IsRefused(player.Ask("LevelUp", [], [0, 1], [chests[1]]));
        // Gold opens the second chest while the first is waiting: 50 of the 60 are spent. The
        // first stays shut, as no time has passed.
        await Granted(player.Ask("LevelUp", [], [1, 1], [chests[1]]));
        Assert.Equal(10, player.Amount(Gold));
        await Granted(player.Ask("SellCards", u: [chests[1]]));
        await IsRefused(player.Ask("SellCards", u: [chests[0]]));
    }

    [Fact]
    public async Task Gear_is_promoted_at_the_top_of_its_rank_keeps_its_surplus_and_opens_a_perk_slot()
    {
        var player = await NewPlayer("", "gearVest_1_1", "commodityCash:200", "perkAim_1_1", "perkRun_1_1");
        string vest = player.Card("gearVest_1_1").IID!;
        await IsRefused(player.Ask("LevelUp", [], [0, 1], [vest]));
        // Two more copies bring the vest to the top of its rank; before them the same request was
        // refused.
        await player.Ask("DebugAddReward", ["gearVest_1_1:2"]);

        await Granted(player.Ask("LevelUp", [], [0, 1], [vest]));

        // The copies left over go along to gearVest_2_1, and the promotion costs 50 of the 200
        // cash.
        Assert.Equal((2, 150, 7), (player.Amount("gearVest_2_1"), player.Amount(Cash), player.Amount("commodityXP")));
        await IsRefused(player.Ask("LevelUp", [], [0, 1], [vest]));
        string[] names = ["miscEquipStoryPerks", "perkAim_1_1", "perkRun_1_1"];
        // Two perks at once are refused to a player whose vest has not been promoted, so this
        // shows the second slot.
        await Granted(player.Ask("AssignIIDs", u: [.. names.Select(name => player.Card(name).IID!.ID)]));
    }

    [Fact]
    public async Task A_boost_costs_more_with_each_level_up_to_its_top()
    {
        var player = await NewPlayer("", "commodityHard:20");
        string boost = player.Card("boost_0").IID!;

        await Granted(player.Ask("LevelUp", [], [0, 1], [boost]));
        await Granted(player.Ask("LevelUp", [], [0, 1], [boost]));
        // 14 gold are left, more than either level cost, so it is the top that stops him.
        await IsRefused(player.Ask("LevelUp", [], [0, 1], [boost]));
        await player.Ask("Profile");

        Assert.Equal(20 - 2 - 4, player.Amount(Gold));
        // Single also shows that boost_2 took the place of the earlier card and was not added
        // beside it.
        Assert.Equal("boost_2", Assert.Single(player.Cards, static card => card.FID!.StartsWith("boost")).FID);
    }

    [Fact]
    public async Task An_advert_doubles_the_next_level_of_the_hero_and_only_that()
    {
        var player = await NewPlayer();
        string hero = player.Card("heroHero_1_1").IID!;
        await Granted(player.Ask("Advert", ["DoublePlayerLevelUp"]));
        // This brings no level, so it must not use up the doubling either.
        await player.Ask("LevelUp", [], [0, 1], [hero]); // he has no experience yet
        await player.Ask("DebugAddReward", ["commodityXP:300"]);

        await player.Ask("LevelUp", [], [0, 1], [hero]);
        await player.Ask("LevelUp", [], [0, 1], [hero]);

        // The first level gives 10 with the advert where it usually gives 1, and the second its
        // plain 2. The 300 experience pay for just these two, at 100 and 200.
        Assert.Equal(10 + 2, player.Amount(Gold));
    }

    [Fact]
    public async Task An_advert_doubles_the_usual_reward_of_a_level_that_has_no_other()
    {
        var player = await NewPlayer("", "commodityXP:300");
        string hero = player.Card("heroHero_1_1").IID!;
        await player.Ask("LevelUp", [], [0, 1], [hero]);
        await Granted(player.Ask("Advert", ["DoublePlayerLevelUp"]));

        await player.Ask("LevelUp", [], [0, 1], [hero]);

        // The first level gives its usual 1, as the advert comes after it. The second has no
        // special reward for an advert, so its usual 2 are doubled.
        Assert.Equal(1 + 2 * 2, player.Amount(Gold));
    }
}
