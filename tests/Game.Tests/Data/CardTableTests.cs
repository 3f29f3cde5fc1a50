/*
 * Checks the card table: finding definitions, reading amounts, rarities and level-ups, adding up
 * costs, and coping with faulty tables. Each test starts from the tables of a new CardGame, and
 * some replace them through LoadCards. Lookups then go through the shared Table or the static
 * methods of the definition classes, which follow baseID and levelUpID from one card to the next.
 * Faults in the data are counted through the game's Errors.
 */
namespace Vaskel.Tests.Data;

public sealed class CardTableTests : IDisposable
{
    readonly CardGame game = new();

    static CardDefinitionManager Table => CardGame.Table;

    public void Dispose() => game.Dispose();

    static EquippableBaseCardDefinition Equippable(string friendlyID) =>
        (EquippableBaseCardDefinition)Table.CardDefinition(friendlyID)!;

    [Fact]
    public void Definitions_are_found_by_name_and_by_kind_until_the_next_boot()
    {
        Assert.Equal(4, Table.CardDefinition<WeaponPartCardDefinition>("partScope")!.zoom);
        Assert.Null(Table.CardDefinition<PerkCardDefinition>("partScope"));
        Assert.Null(Table.CardDefinition("nobody"));
        Assert.Equal(
            ["commodityCash", "commodityEnergy", "commodityMine"],
            Table.CardDefinitions<CommodityCardDefinition>()!.Select(card => card.friendlyID)
        );

        // LoadData alone, with no file delivered, leaves the table empty. The list of a kind is
        // then null rather than empty.
        Table.LoadData();
        Assert.Null(Table.CardDefinition("partScope"));
        Assert.Null(Table.CardDefinitions<CommodityCardDefinition>());
    }

    [Fact]
    public void A_name_that_is_there_twice_means_the_last_of_its_kind_and_the_first_kind()
    {
        CardGame.LoadCards(
            """
            {
              "commodityCardDefinitions": [{ "friendlyID": "twice", "cardType": "commodity" }],
              "miscCardDefinitions": [
                { "friendlyID": "twice", "levelUpTime": 1 }, { "friendlyID": "twice", "levelUpTime": 2 }
              ]
            }
            """
        );

        // The misc card wins over the commodity although it stands second in the JSON, so the
        // order of kinds isn't that of the file.
        Assert.Equal(2, ((MiscCardDefinition)Table.CardDefinition("twice")!).levelUpTime);
        Assert.Equal("commodity", Table.CardDefinition<CommodityCardDefinition>("twice")!.cardType);
    }

    [Theory]
    [InlineData("commodityCash:50", "50 Cash")]
    [InlineData("commodityCash", "Cash")]
    [InlineData("nobody:3", "??error??")]
    public void A_text_for_some_of_a_card_can_be_read_out(string text, string expected)
    {
        TextManager.LocalisedMessages = new() { ["CTITLE_commodityCash"] = "Cash" };
        Assert.Equal(expected, Table.CardTitleAndValueText(text));
    }

    /// <summary>
    /// The two commodities have no row in the table and still get a rarity of their own. The Common
    /// passed in is the answer when neither the card nor its base names one.
    /// </summary>
    [Theory]
    [InlineData("perkAim", CardRarity.Epic)] // written in capitals
    [InlineData("perkAim_1_1", CardRarity.Epic)] // of its base
    [InlineData("weaponRifle", CardRarity.Rare)]
    [InlineData("commodityTicketGold", CardRarity.Epic)]
    [InlineData("commodityGem", CardRarity.Legendary)]
    [InlineData("gearHelmet_1_1", CardRarity.Common)] // says nothing, nor does its base
    [InlineData("", CardRarity.Common)]
    public void A_card_has_a_rarity(string card, CardRarity rarity) =>
        Assert.Equal(rarity, Table.GetRarity(card, CardRarity.Common));

    /// <summary>
    /// A commodity is split at the colon, while a perk keeps the whole text as its id. 99999999999
    /// is above the int range and comes out as 0.
    /// </summary>
    [Theory]
    [InlineData("commodityCash:50", "commodityCash", 50)]
    [InlineData("commodityCash:99999999999", "commodityCash", 0)]
    [InlineData("perkAim_1_1:2", "perkAim_1_1:2", 0)]
    [InlineData("boostPerk0_1", "boostPerk0_1", 0)]
    [InlineData("partScope", null, 0)] // parts are never shown as cards
    [InlineData("nobody:1", null, 0)]
    public void A_card_to_show_is_made_from_a_reward(string reward, string? friendlyID, long value)
    {
        var card = Table.DummyCardFromFriendlyID(reward);

        Assert.Equal((friendlyID, value), (card?.FID, card?.Value ?? 0));
        Assert.NotEqual(card?.IID, Table.DummyCardFromFriendlyID("commodityCash")!.IID);
    }

    [Fact]
    public void Level_ups_lead_through_levels_and_ranks()
    {
        var first = Equippable("gearVest_1_1");
        // The way is 1_1 to 1_5 to 2_1, so rank 1 ends at level 5. Of the three, only 1_5 leads to
        // another rank, and only it can be upgraded.
        Assert.Equal(5, EquippableBaseCardDefinition.GetMaxLevel(first));
        Assert.Equal(2, EquippableBaseCardDefinition.GetMaxRank(first));
        Assert.Equal(
            [false, true, false],
            new[] { "gearVest_1_1", "gearVest_1_5", "gearVest_2_1" }.Select(card =>
                EquippableBaseCardDefinition.CanBeUpgraded(Equippable(card))
            )
        );
    }

    [Theory]
    [InlineData(4, 9, true)]
    [InlineData(5, 9, false)]
    [InlineData(7, 4, true)] // the server has not opened it yet
    public void A_family_is_locked_until_the_player_reaches_its_region(long reached, int open, bool locked)
    {
        CardGame.Own("commodityVaskelRgn", reached);
        MetaConstsManager.metaConsts!.uiMissionMaxPlayableRegion = open;

        // The region stands on the base perkAim, not on perkAim_1_1. Reaching 5 is enough, and the
        // number comes out whether the family is locked or not.
        Assert.Equal(locked, EquippableBaseCardDefinition.GetIsRegionLocked("perkAim_1_1", out var region));
        Assert.Equal(5, region);
    }

    [Fact]
    public void Costs_are_added_up_and_compared_with_what_the_player_has()
    {
        string[] costs = ["commodityCash:70", "commodityCash:30", "commodityGold:x", "commodityHard", "commodityGem:2"];
        CardGame.Own("commodityCash", 40);
        MetaConstsManager.metaConsts!.cashToHard = [0, 0, 100, 50];

        // 70 + 30 makes 100, and entries without a readable amount drop out. With 40 in hand 60
        // are missing; at 50 for 100 cash that is 30, and the gems add nothing.
        Assert.Equal(["commodityCash:100", "commodityGem:2"], CardDefinitionManager.MergeCommoditiesList(costs));
        Assert.Equal(["commodityCash:60", "commodityGem:2"], CardDefinitionManager.MissingCommoditiesList(costs));
        Assert.Equal(30, CardDefinitionManager.MissingCommoditiesToHard(costs));
    }

    [Fact]
    public void An_absurd_price_never_becomes_one_that_the_player_can_pay()
    {
        string[] costs = [$"commodityCash:{long.MaxValue}", "commodityCash:1"];

        // A plain sum would wrap round to a negative number, which would count as paid. It has to
        // stop at long.MaxValue instead.
        Assert.Equal([costs[0]], CardDefinitionManager.MissingCommoditiesList(costs));
    }

    [Theory]
    [InlineData(""" "levelUpID": "a" """, "\"a\" levels up to \"a\"")]
    [InlineData(""" "levelUpID": "b" }, { "friendlyID": "b", "cardType": "gear", "levelUpID": "a" """, "\"b\" levels")]
    [InlineData(""" "levelUpID": "gone" """, "\"a\" levels up to \"gone\"")]
    [InlineData(""" "level": 0 }, { "friendlyID": "b", "cardType": "pet" """, "\"b\" has the type \"pet\"")]
    [InlineData(""" "levelUpCost": ["commodityCash:1x"] """, "\"a\" names \"commodityCash:1x\"")]
    [InlineData(""" "levelUpReward": ["E:a:2", "a", "a:99999999999999999999"] """, "\"a\" names \"a:9999")]
    [InlineData(""" "produceCap": 99999999999 """, "\"friendlyID\": \"a\"")]
    [InlineData(""" "levelUpReward": [null], "kind": "new" }, null, { "level": 3 """, null)]
    public void A_fault_in_a_table_costs_one_log_line_that_names_the_card(string members, string? named)
    {
        // Where a case needs two cards, its members close the first object and open another, and
        // the template's brace ends the last. The unknown list of pets must pass without a log
        // line.
        CardGame.LoadCards(
            $$"""
            { "petCardDefinitions": [{}], "gearCardDefinitions": [{ "friendlyID": "a", "cardType": "gear", {{members}} }] }
            """
        );

        Assert.Equal(named == null ? 0 : 1, game.Errors.Count);
        Assert.All(game.Errors, line => Assert.Contains(named!, line));
        // This call follows the level-ups and has to come to an end on a circle too. When "a"
        // leads to "a" the card exists, so the null below holds only if the link itself was cut.
        var last = EquippableBaseCardDefinition.GetMaxRankDef(Equippable("a"));
        Assert.Null(Table.CardDefinition(last.levelUpID));
        Assert.Equal(0, last.produceCap);
    }

    [Fact]
    public void Tables_that_break_off_are_reported_and_bring_nothing()
    {
        CardGame.LoadCards("""{ "gearCardDefinitions": [{ "friendlyID": "a" }, {""");
        CardGame.LoadBuffs("""[{ "friendlyID": "b" }, {""");

        // Each broken table gives one line, and its complete first entry is dropped with the rest.
        Assert.Equal(2, game.Errors.Count);
        Assert.Null(Table.CardDefinition("a"));
        Assert.Null(BuffManager.Instance.GetBuff("b"));
    }

    /// <summary>
    /// Fewer than six digits are read as a plain hex number, so ff is pure blue.
    /// </summary>
    [Theory]
    [InlineData("ff8000", 1, 128 / 255f, 0)]
    [InlineData("ff", 0, 0, 1)]
    [InlineData("purple", 1, 0, 1)]
    [InlineData("", 1, 0, 1)]
    public void A_hero_level_has_its_colour_or_is_magenta(string text, float red, float green, float blue) =>
        Assert.Equal(new Colour(red, green, blue), new HeroCardDefinition { levelColour = text }.GetColour());
}
