/*
 * Checks what the player takes into a mission: perk, gear and weapon loadouts, the boosts, the
 * texts and numbers shown for them, and the buffs they bring. A loadout is itself a card, whose
 * AssignedIIDs name the cards in it. Tests build one with Own, change it through the PerkManager,
 * the ActiveGearManager or the armoury menu, and read the resulting requests with Answer, whose
 * text Ids reproduces. A null from Answer proves that nothing more was sent. Most numbers come
 * from the built-in tables of CardGame.
 */
using static Vaskel.Tests.Data.CardGame;
using UpgradeStatItem = PerkManager.UpgradeStatItem;

namespace Vaskel.Tests.Data;

public sealed class LoadoutTests : IDisposable
{
    readonly CardGame game = new();

    static PerkManager Loadouts => PerkManager.Instance;

    /// <summary>
    /// The texts are static and would outlast a test that sets them, so each test starts with none.
    /// Names then come out as keys such as TX_commodityXP.
    /// </summary>
    public LoadoutTests() => TextManager.LocalisedMessages = [];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Four loadouts are owned here. Arena has no perks among them and takes the primary ones,
    /// while vehicle gets no gear even though primary gear is there.
    /// </summary>
    [Theory]
    [InlineData("rifle", "perk", "miscEquipStoryPerks")]
    [InlineData("boss", "gear", "miscEquipPrimGear")] // no story gear, so the primary one
    [InlineData("arena", "perk", "miscEquipPrimPerks")]
    [InlineData("pvp", "gear", "miscEquipPVPGear")]
    [InlineData("vehicle", "perk", "miscEquipPrimPerks")]
    [InlineData("vehicle", "gear", null)]
    [InlineData("rifle", "hero", null)]
    public void Each_kind_of_mission_has_its_loadout(string mission, string kind, string? loadout)
    {
        foreach (var name in new[] { "StoryPerks", "PrimPerks", "PrimGear", "PVPGear" })
            Own($"miscEquip{name}");

        Assert.Equal(loadout, Loadouts.GetMissionPerkCard(mission, kind)?.FID);
    }

    [Fact]
    public void A_loadout_skips_what_is_gone_and_starting_gear_covers_what_it_leaves_bare()
    {
        MetaConstsManager.metaConsts!.profileStartingCards = ["commodityCash", "gearVest_1_1", "gearHelmet_1_1"];
        var perk = Own("perkAim_1_1");
        var vest = Own("gearVest_2_1");
        var helmet = Own("gearHelmet_1_1");
        var gone = new MetaCard { IID = "gone" };
        // Of the three attached ids one belongs to no owned card and one to a commodity, so the
        // perk alone is left.
        Own("miscEquipPrimPerks", 0, gone, Own("commodityCash"), perk);
        var gear = Own("miscEquipPrimGear", 0, helmet);

        Assert.Equal([perk], Loadouts.GetMissionPerks("rifle", "perk"));
        // The starting vest is rank 1, but the match goes by family, so the owned rank 2 fills the
        // slot. The starting helmet adds nothing because a helmet is worn.
        Assert.Equal([helmet, vest], Loadouts.GetMissionPerks("rifle", "gear"));
        Assert.Empty(Loadouts.GetMissionPerks("story", "gear"));

        Owned.Remove(gear);
        ProfileManager.Instance.CardsDirty = true;
        Assert.Empty(Loadouts.GetMissionPerks("rifle", "gear"));
    }

    [Fact]
    public void New_gear_also_covers_what_other_loadouts_leave_bare_and_heads_change_in_all()
    {
        var (vest, head, otherHead, helmet, otherHelmet) = (
            Own("gearVest_1_1"),
            Own("gearHead_1_1"),
            Own("gearHead_1_1"),
            Own("gearHelmet_1_1"),
            Own("gearHelmet_1_1")
        );
        var story = Own("miscEquipStoryGear", 0, head, helmet);
        var arena = Own("miscEquipArenaGear");
        var saved = false;

        // The ids run from vest 1 to arena 7, so the two requests list 7 3 1 5 and 6 3 4 1. Story
        // swaps its head, keeps its own helmet and gains the vest it lacked. The callback runs
        // with the arena request and doesn't wait for story's.
        Loadouts.SetMissionPerks([otherHead.IID!, vest.IID!, otherHelmet.IID!], "arena", () => saved = true, "gear");
        Assert.False(saved);

        Assert.Equal($"AssignIIDs {Ids(arena, otherHead, vest, otherHelmet)}", Answer());
        Assert.True(saved);
        Assert.Equal($"AssignIIDs {Ids(story, otherHead, helmet, vest)}", Answer());
        Assert.Null(Answer());
    }

    [Fact]
    public void What_was_taken_off_for_one_kind_of_mission_stays_off_when_other_gear_changes_for_another()
    {
        var (vest, helmet, otherHelmet) = (Own("gearVest_1_1"), Own("gearHelmet_1_1"), Own("gearHelmet_1_1"));
        Own("miscEquipStoryGear", 0, helmet);
        var arena = Own("miscEquipArenaGear", 0, vest, helmet);

        // The vest was in the arena loadout before, so it isn't new and story's bare slot stays
        // bare. The helmet is new, but story already wears one.
        Loadouts.SetMissionPerks([vest.IID!, otherHelmet.IID!], "arena", null, "gear");

        Assert.Equal($"AssignIIDs {Ids(arena, vest, otherHelmet)}", Answer());
        Assert.Null(Answer());
    }

    [Fact]
    public void Of_changes_that_follow_each_other_quickly_the_server_hears_the_first_and_the_last()
    {
        var (vest, head, helmet) = (Own("gearVest_1_1"), Own("gearHead_1_1"), Own("gearHelmet_1_1"));
        var arena = Own("miscEquipArenaGear");
        var gear = new ActiveGearManager("arena");

        gear.PutOn(vest);
        gear.PutOn(head);
        gear.PutOn(helmet);
        // The first change goes out by itself. The two that follow before its answer become one
        // message with the final state, so vest and head without the helmet are never sent.
        Assert.Equal($"AssignIIDs {Ids(arena, vest)} {MetaID.EmptySlot}", Answer());
        Assert.Equal($"AssignIIDs {Ids(arena, vest, head, helmet)} {MetaID.EmptySlot}", Answer());

        var left = false;
        gear.BakeChanges(() => left = true);
        Assert.True(left);
        Assert.Null(Answer());
    }

    [Fact]
    public void Gear_that_is_only_tried_on_isnt_sent_with_what_was_put_on_before()
    {
        var (vest, head) = (Own("gearVest_1_1"), Own("gearHead_1_1"));
        var arena = Own("miscEquipArenaGear");
        var gear = new ActiveGearManager("arena");

        gear.PutOn(vest);
        gear.PutOn(head);
        // This card isn't in the player's list, so its id means nothing to the server. The message
        // still owed for the head must go out without it.
        gear.PutOn(new MetaCard { FID = "gearHelmet_1_1", IID = "in the shop" });

        Assert.Equal($"AssignIIDs {Ids(arena, vest)} {MetaID.EmptySlot}", Answer());
        Assert.Equal($"AssignIIDs {Ids(arena, vest, head)} {MetaID.EmptySlot}", Answer());
        Assert.Null(Answer());
    }

    [Fact]
    public void Whoever_changes_back_to_his_first_weapon_before_the_server_has_answered_keeps_that()
    {
        MetaConstsManager.metaConsts!.uiMissionGridVisibleTypes = ["rifle"];
        LoadCards(
            """
            { "weaponCardDefinitions": [{ "friendlyID": "first", "cardType": "weapon", "weaponType": "rifle" },
                                        { "friendlyID": "second", "cardType": "weapon", "weaponType": "rifle" }] }
            """
        );
        var (first, second) = (Own("first"), Own("second"));
        var loadout = Own("miscEquipWeapons", 0, first);
        var left = false;

        Equip("second");
        // The loadout still lists the first weapon, so a comparison with it would find no change
        // and leave the server with the second. A request has to go out all the same, and the
        // callback belongs to that one.
        Equip("first", () => left = true);
        loadout.AssignedIIDs = [second.IID!]; // as the answer says
        Assert.Equal($"AssignIIDs {Ids(loadout, second)}", Answer());
        Assert.False(left);

        Assert.Equal($"AssignIIDs {Ids(loadout, first)}", Answer());
        Assert.True(left);

        static void Equip(string weapon, Action? onSaved = null)
        {
            WeaponManager.GetCraftingEditor().EquipWeapon(weapon);
            MenuMode_Armory.SaveEquippedCards("rifle", onSaved);
        }
    }

    [Fact]
    public void A_refused_loadout_is_reported_and_one_that_nothing_can_hold_is_done_at_once()
    {
        var calls = 0;
        // Without a loadout card there is nothing to send, and the callback runs at once. Once
        // there is one, a refusal is logged and the count stays at 1.
        Loadouts.SetMissionPerks([], "rifle", () => calls++, "perk");
        Assert.Equal((1, null), (calls, Answer()));

        Own("miscEquipPrimPerks");
        Loadouts.SetMissionPerks([], "rifle", () => calls++, "perk");
        Answer(error: true);
        Assert.Equal((1, "SetMissionPerks : True"), (calls, Assert.Single(game.Errors)));
    }

    [Fact]
    public void Single_cards_go_into_a_loadout_once_and_leave_their_place_free()
    {
        var (perk, other) = (Own("perkAim_1_1"), Own("gearVest_1_1"));
        var loadout = Own("miscEquipPrimPerks", 0, other);

        // perkAim names the family; the owned perkAim_1_1 is found through it and goes in at the
        // end.
        Loadouts.EquipPerk("perkAim", "rifle");
        Assert.Equal($"AssignIIDs {Ids(loadout, other, perk)}", Answer());

        loadout.AssignedIIDs = [other.IID!, perk.IID!];
        Loadouts.EquipPerk("perkAim", "rifle");
        Assert.Null(Answer());
        loadout.AssignedIIDs = [perk.IID!, other.IID!];
        // EmptySlot takes the perk's place, so the card behind it keeps its position.
        Loadouts.UnequipPerk("perkAim", "rifle");
        Assert.Equal($"AssignIIDs {loadout.IID} {MetaID.EmptySlot} {other.IID}", Answer());
    }

    /// <summary>
    /// From level 1 to 5 the bonus goes from 10 to 30 and the price from 100 to 300, which is 5 and
    /// 50 a level. Value 2 means level 3: 10 + 2 * 5 = 20 and 100 + 2 * 50 = 200. Value 6 runs on
    /// to 40, while the next bonus stops at 30.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 10, 15, "commodityCash:100")]
    [InlineData(2, 3, 20, 25, "commodityCash:200")]
    [InlineData(3, 4, 25, 30, "commodityCash:250")]
    [InlineData(6, 7, 40, 30, "commodityCash:400")] // further than the step goes
    public void A_boost_and_its_price_grow_evenly(long value, int level, float bonus, float next, string price)
    {
        var card = Own("boostPerk0_1", value);

        Assert.Equal(bonus, Loadouts.GetPerkBoost(0, out var found), 0.001f);
        Assert.Equal(level, found);
        Assert.Equal(next, Loadouts.GetNextPerkBoost(card), 0.001f);
        Assert.Equal(price, Loadouts.GetPerkBoostLevelUpCost(card));
        Assert.Equal(0, Loadouts.GetPerkBoost(9, out _)); // the base names the slot
    }

    [Fact]
    public void The_last_boost_stays_as_it_is()
    {
        // This card has no levelUpID, so the 7 doesn't count: level and bonus are the table's 5
        // and 30. It has no price either, although the table lists a cost.
        var card = Own("boostPerk0_5", 7);

        Assert.Equal((30, 30), (Loadouts.GetPerkBoost(0, out var level), Loadouts.GetNextPerkBoost(card)));
        Assert.Equal((5, null), (level, Loadouts.GetPerkBoostLevelUpCost(card)));
    }

    [Fact]
    public void A_perk_tells_what_it_does_in_its_slot()
    {
        TextManager.LocalisedMessages = new()
        {
            ["TX_Perk_perkAim_Desc"] = "Reloads <VALUE0> faster, wins <VALUE1> trophies.",
            ["TX_UNITSVALUE_Seconds"] = "<VALUE> s",
        };
        Own("boostPerk0_1", 2);
        var family = Table.CardDefinition<PerkCardDefinition>("perkAim")!;
        var level = Table.CardDefinition<PerkCardDefinition>("perkAim_1_3")!; // has no values, so those of the one before

        // The boost in slot 0 is 10 + 2 * 5 = 20 percent, so 10 becomes 12. The trophies stay at
        // 5, with neither boost nor unit, and slot -1 has no boost.
        Assert.Equal("Reloads 12 s faster, wins 5 trophies.", PerkCardDefinition.GetDescription(level, family, 0));
        Assert.Equal("Reloads 10 s faster, wins 5 trophies.", PerkCardDefinition.GetDescription(level, family, -1));
    }

    /// <summary>
    /// An integer is cut off, not rounded. Halves go away from zero, -0.5 to -1 and 2.25 to 2.3,
    /// and 12.96 becomes 13.0 and loses its last zero.
    /// </summary>
    [Theory]
    [InlineData(1234.9f, UpgradeStatItem.DisplayType.Integer, "1,234")]
    [InlineData(-0.5f, UpgradeStatItem.DisplayType.Percent_0DP, "-1 %")]
    [InlineData(12.96f, UpgradeStatItem.DisplayType.Percent_1DP_Trim, "13 %")]
    [InlineData(2.25f, UpgradeStatItem.DisplayType.Seconds, "2.3 s")]
    [InlineData(10, UpgradeStatItem.DisplayType.Distance, "10 m")]
    public void Numbers_are_shown_in_their_units(float value, UpgradeStatItem.DisplayType unit, string text)
    {
        TextManager.LocalisedMessages = new()
        {
            ["TX_UNITSVALUE_Percent"] = "<VALUE> %",
            ["TX_UNITSVALUE_Seconds"] = "<VALUE> s",
            ["TX_UNITSVALUE_Metres"] = "<VALUE> m",
        };

        Assert.Equal(text, PerkCardDefinition.FormatValue(value, unit));
    }

    [Fact]
    public void A_mission_starts_with_the_buffs_of_perks_gear_and_weapons_and_knows_where_they_came_from()
    {
        Own("miscEquipPrimPerks", 0, Own("perkAim_1_1", 3));
        Own("miscEquipPrimGear", 0, Own("gearVest_1_1"), Own("gearHelmet_1_1"));
        Own("boostPerk0_1", 2);
        WeaponManager.Instance.SetEquippedWeaponOverride("weaponRifle");
        var mission = new MissionInstance("RegionSHP", new MetaMissionData { MissionType = "rifle" });

        ((IGameSession)Loadouts).OnMissionStart(mission);

        // The boost raises the perk's 10 by 20 percent to 12. The vest's buffGear1 is 0 and left
        // out, its buffGear2 of 3 joins the helmet's 7, and the weapon brings its own -1.5 and the
        // default 2. The order is perks, gear, weapon.
        Assert.Equal(
            ["buffReload 12", "buffTrophy 5", "buffGear2 10", "buffReload -1.5", "buffTrophy 2"],
            BuffManager
                .Instance.GetBuffList()
                .Select(buff => $"{buff.def.friendlyID} {string.Join(' ', buff.variables)}")
        );
        Assert.Equal("perkAim_1_1:3", Assert.Single(mission.analyticsPerkData).Value);
        Assert.Equal(["vest", "helmet"], mission.analyticsGearData.Keys);
        Assert.Equal("3", mission.analyticsGoldData["slot0"]);
    }

    [Fact]
    public void A_look_at_a_weapon_changes_no_buff_that_is_in_force()
    {
        MetaConstsManager.metaConsts!.pvpBaseWinTrophies = 30;
        Own("miscEquipPrimPerks", 0, Own("perkAim_1_1"));
        // The table has no weapon of this name, so the perk's two buffs are the whole list. The
        // count at the end shows that the weapon's own were not kept after the look.
        WeaponManager.Instance.SetEquippedWeaponOverride("nothing");
        Loadouts.InitialiseMissionPerks("rifle");

        var facts = WeaponFacts.Of(Table.CardDefinition<WeaponCardDefinition>("weaponRifle")!);

        // 30 base trophies and the weapon's 2 make 32; the perk's 5 would have made it 37.
        Assert.Contains("+32", facts); // by its own buff, and not the perk's
        Assert.Equal(2, BuffManager.Instance.GetBuffList().Count);
    }

    [Fact]
    public void Whoever_sets_something_up_for_a_mission_goes_by_the_buffs_that_the_player_brings()
    {
        LoadBuffs(
            """[{ "friendlyID": "buffTrophy", "modifyStats": ["EnemyAlertTime"], "defaultValues": [2], "effects": ["+[0]"] }]"""
        );
        new SceneObject("Scenario").Add<ScenarioManager>();
        // MissionManager is created before PerkManager, yet its timer must include the weapon's 2.
        // The buffs therefore have to be in force before the timer is set, whichever manager came
        // first.
        MissionManager.Create();
        PerkManager.Create();
        WeaponManager.Instance.SetEquippedWeaponOverride("weaponRifle");
        var mission = new MissionInstance("RegionSHP", new MetaMissionData { MissionType = "rifle" });

        GameSessionController.Instance.OnMissionStart(mission);

        Assert.Equal(10 + 2, mission.currentAlertTimer);
    }

    [Fact]
    public void Gear_that_takes_the_place_of_other_gear_changes_its_buffs()
    {
        List<MetaCard> worn = [Own("gearVest_1_1"), Own("gearHelmet_1_1")];

        // The vest's values are 0 and 3, and a buff worth 0 is left out. In the deltas below, the
        // helmet's 7 counts before and after and cancels out, which leaves 4 - 0 and 6 - 3.
        Assert.Equal("[buffGear2, 3]", string.Join(' ', Loadouts.GetGearBuffs(worn[0])));
        Assert.Equal(
            "[buffGear1, 4] [buffGear2, 3]",
            string.Join(' ', Loadouts.GetGearDeltas(worn, Own("gearVest_2_1")))
        );
    }

    [Fact]
    public void An_upgrade_brings_rewards_points_and_better_numbers()
    {
        // The comparison is with rank 2. The rewards on the way add up to 20 + 5 = 25, the points
        // go from 10 to 25, and the gain of 2.37 seconds is cut to 2.3, not rounded to 2.4.
        Assert.Equal(
            ["TX_commodityXP 25 +0", "TX_commodityPerkPts 10 +15", "TX_PerkStat_Seconds 10 +2.3"],
            Loadouts.GatherUpgradeStats(Own("perkAim_1_1"))!.Select(Line)
        );
        // gearVest_1_5 has no values or points of its own, so those of gearVest_1_1 are used.
        Assert.Equal(
            ["TX_commodityGearPts 10 +15", "TX_GearBuff_buffGear1 0 +4", "TX_GearBuff_buffGear2 3 +3"],
            Loadouts.GatherUpgradeStats(Own("gearVest_1_5"))!.Select(Line)
        );
        Assert.Equal("TX_commodityGearPts 25 +0", Line(Loadouts.GatherUpgradeStats(Own("gearVest_2_1"))![0]));
        Assert.Null(Loadouts.GatherUpgradeStats(Own("commodityCash")));

        static string Line(UpgradeStatItem item) => $"{item.name} {item.value} +{item.deltaValue:0.##}";
    }

    [Fact]
    public void The_character_wears_its_gear_and_fallbacks_elsewhere()
    {
        var helmet = Own("gearHelmet_1_1");
        Own("miscEquipPrimGear", 0, helmet);

        // The first-person arms come first although the player has no gear for them. skHelmet
        // stands on the base card, as gearHelmet_1_1 names no skin.
        Assert.Equal(["skPLRMArms_1", "skHelmet"], Loadouts.GetGearSkinPartsList(Owned, "rifle", includeFP: true));
        // The pair passed in replaces the helmet's skin, and the head named by overrideFID is
        // shown although the player doesn't own it.
        Assert.Equal(
            "[helmet, skOther] [head, skHead]",
            string.Join(
                ' ',
                Loadouts.GetGearSkinPartsMap(Owned, "rifle", [new("helmet", "skOther")], overrideFID: "gearHead_1_1")
            )
        );
        Assert.Equal(
            [
                "gearHead01Fallback",
                "gearVest01Fallback",
                "gearSuit01Fallback",
                "gearPads01Fallback",
                "gearFace01Fallback",
            ],
            Loadouts.GetMissionFallbackGear([helmet])
        );
    }

    /// <summary>
    /// Writes ids as Answer does, the loadout first and then the cards in order, so a comparison
    /// also checks their places.
    /// </summary>
    static string Ids(MetaCard loadout, params MetaCard[] cards) =>
        string.Join(' ', cards.Prepend(loadout).Select(card => card.IID));
}
