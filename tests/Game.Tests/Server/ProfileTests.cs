/*
 * Checks the rules the profile applies on the player's side: upgrades, gates, experience,
 * experiments and portraits. The constructor loads a small set of card definitions; a test then
 * gives the player cards with CardGame.Own or feeds in server messages with Push, which need no
 * connection. Time comes from a MovableClock that the test advances, and Step lets frames pass
 * where a change takes effect in one.
 */
using System.Text.Json;
using Vaskel.Tests.Data;

namespace Vaskel.Tests.Server;

public sealed class ProfileTests : IDisposable
{
    /// <summary>
    /// The numbers here are what the tests reckon with: part_0 turns into part_4 at level 4, and
    /// the hero's levels cost 100 and then 200 experience. vest_1_1 has no slot or skin of its own
    /// and takes them from its base, vest.
    /// </summary>
    const string Cards = """
        {
          "wpartCardDefinitions": [
            { "friendlyID": "part_0", "cardType": "wpart", "levelUpID": "part_4", "levelUpReward": ["commodityXP:5"] },
            { "friendlyID": "part_4", "cardType": "wpart", "level": 4 }
          ],
          "commodityCardDefinitions": [{ "friendlyID": "commodityXP", "cardType": "commodity" }],
          "gearCardDefinitions": [
            { "friendlyID": "vest", "cardType": "gear", "gearSlot": "vest", "gearSlotIndex": 2, "skinPart": "skVest" },
            { "friendlyID": "vest_1_1", "baseID": "vest", "cardType": "gear" },
            { "friendlyID": "bare", "baseID": "bare", "cardType": "gear", "gearSlot": "head", "skinPart": "skBare" }
          ],
          "heroCardDefinitions": [
            { "friendlyID": "heroHero_1_1", "cardType": "hero", "level": 1, "levelUpID": "heroHero_1_2", "levelUpCost": ["commodityXP:100"] },
            { "friendlyID": "heroHero_1_2", "cardType": "hero", "level": 2, "levelUpID": "heroHero_1_3", "levelUpCost": ["commodityXP:200"] },
            { "friendlyID": "heroHero_1_3", "cardType": "hero", "level": 3 }
          ]
        }
        """;

    /// <summary>
    /// Fields are set up in this order and disposed of in reverse, so the game lives wholly under
    /// the movable clock.
    /// </summary>
    readonly MovableClock clock = new();
    readonly CardGame game = new();

    public ProfileTests() => CardGame.LoadCards(Cards);

    static ProfileManager Player => ProfileManager.Instance;

    public void Dispose()
    {
        game.Dispose();
        clock.Dispose();
    }

    /// <summary>
    /// From level 2 the card stays part_0 and its value rises to 3. From level 3 it reaches level
    /// 4, where part_4 takes over with value 0; the expression then gives 4, from the definition's
    /// own level.
    /// </summary>
    [Theory]
    [InlineData(2, "part_0", 3)]
    [InlineData(3, "part_4", 0)]
    public void An_upgrade_completes_by_itself_when_its_time_has_come(int level, string becomes, int value)
    {
        var part = CardGame.Own("part_0", level);
        part.LevelUpTime = new ServerTime(WallClock.UtcNow.AddMinutes(1));
        game.Step(1);
        Assert.Equal(level, Player.EvaluateExpression("part_0"));

        clock.Advance(TimeSpan.FromMinutes(1));
        game.Step(1);
        game.Step(1);

        Assert.Equal((becomes, value, level + 1), (part.FID, part.Value, Player.EvaluateExpression(becomes)));
        Assert.Equal(["commodityXP:5"], part.Rewards!);
        Assert.Null(CardGame.Answer());
    }

    [Fact]
    public void Changes_are_listed_from_the_last_snapshot()
    {
        var (changed, gone) = (CardGame.Own("commodityXP", 100), CardGame.Own("part_0"));
        Player.SnapshotCards();

        // Kind 7 with a known IID changes that card, here from 100 to 120 and so a difference of
        // 20; with an unknown one, as below, it adds a card. Kind 8 takes a card away.
        Push(7, new { J = $$"""{ "IID": "{{changed.IID}}", "FID": "commodityXP", "V": 120 }""" });
        Push(8, new { IID = gone.IID!.ID });
        Push(7, new { J = """{ "IID": "9", "FID": "vest_1_1" }""" });

        Assert.Equal((120, 20), (Player.XP, Assert.Single(Player.DeltaCards()).Value));
        Assert.Equal(
            ("vest_1_1", "part_0"),
            (Assert.Single(Player.NewCards).FID, Assert.Single(Player.DeletedCards).FID)
        );
        Assert.Empty(Player.WeaponPartCards());
    }

    /// <summary>
    /// Total counts the stages whose "o" is above zero, which are two of the three here, and is not
    /// the sum 4. The 49.9 hours are cut to 49, and TRUE counts as 1 on top of hero level 2.
    /// </summary>
    [Theory]
    [InlineData("missionA_1", 3)]
    [InlineData("missionA_Total", 2)]
    [InlineData("hoursSinceFirstLogin", 49)]
    [InlineData("`commodityXP + commodityXP + `nothing", 1)]
    [InlineData("heroLevel + TRUE", 3)]
    public void Gates_see_missions_time_and_cards(string expression, float value)
    {
        Push(5, new { FirstLogin = ServerTime.TextOf(WallClock.UtcNow.AddHours(-49.9)) });
        Push(
            24,
            JsonElement.Parse("""{ "Hash": "A", "StageData": { "1": { "o": 3 }, "2": { "o": 1 }, "3": { "o": 0 } } }""")
        );
        CardGame.Own("commodityXP");
        CardGame.Own("heroHero_1_2");

        Assert.Equal(value, Player.EvaluateExpression(expression));
        Assert.Contains("missionA_Total : 2", Player.DebugResolvedExpressionMap());
    }

    [Fact]
    public void A_profile_tells_only_of_what_there_is()
    {
        Push(
            5,
            new
            {
                CartelUID = "7",
                PushNotifs = 5,
                ChatBanUntil = ServerTime.TextOf(WallClock.UtcNow.AddHours(1)),
            }
        );
        var lines = $"{Player.GetProfile()}".Split('\n');
        Assert.Contains("Cartel 7", lines);
        // The bracket shows the same number in binary: 5 is 101.
        Assert.Contains("Push Notifications 5 (101)", lines);
        Assert.Contains(lines, static line => line.StartsWith("Chat Ban ", StringComparison.Ordinal));
        Assert.DoesNotContain(lines, static line => line.StartsWith("Cartel request", StringComparison.Ordinal));

        clock.Advance(TimeSpan.FromHours(2));

        Assert.DoesNotContain("Chat Ban", $"{Player.GetProfile()}");
    }

    [Fact]
    public void Unmet_criteria_are_named()
    {
        CardGame.Own("commodityXP", 120);
        List<string>? failed = null;

        Assert.False(Player.EvaluateExpressionBool(["commodityXP:100", "weaponRifle"], ref failed));

        Assert.Equal(["weaponRifle"], failed!);
        // What comes back is the shortfall, 500 - 120 = 380; a criterion that is just met is left
        // out.
        Assert.Equal(["commodityXP:380"], Player.CheckCriteria(["commodityXP:500", "commodityXP:120"]));
    }

    /// <summary>
    /// Level 2 costs 100 and level 3 another 200, so 350 leaves 50 over. Level 3 has no cost of its
    /// own, and the progress is measured against the last one: 50 / 200 = 0.25.
    /// </summary>
    [Theory]
    [InlineData(99, 1, 0.99f)]
    [InlineData(100, 2, 0)]
    [InlineData(350, 3, 0.25f)]
    public void Experience_amounts_to_a_level(int experience, int level, float progress)
    {
        HeroManager.GetXPProgress(experience, out var reached, out float share, out _);

        Assert.Equal((level, progress), (reached, share));
    }

    [Fact]
    public void The_hero_counts_spent_and_unspent_experience()
    {
        CardGame.Own("heroHero_1_2");
        CardGame.Own("commodityXP", 250);

        Assert.True(HeroManager.GetLevelUpInfo(out _, out var level, out var left, out var earned));

        // The next level takes 200 of the 250 unspent, which leaves 50 and earns one level. The
        // 100 already spent on level 2 count towards the total of 350, which amounts to level 3.
        Assert.Equal((2, 50, 1), (level, left, earned));
        Assert.Equal((350, 3), (HeroManager.GetHeroXP(), HeroManager.GetHeroLevel()));
    }

    [Theory]
    [InlineData(50, null, "1 2 1")] // the player's random number, the countries, and the value before, during and after
    [InlineData(100, "GB", "1 3 1")]
    [InlineData(50, "FR", "1 1 1")]
    public void An_experiment_changes_a_constant_while_it_runs(float random, string? country, string expected)
    {
        // The experiment's randomIndex 1 picks the second number, so the 0 before it has no say.
        Push(5, new { ABRnds = new[] { 0, random }, Country = "GB" });
        MetaExperimentsManager.LoadData();
        ServerDataManager
            .Instance.dataFileQueue.Pop(0)
            .delText(
                $$"""
                [{ "startDate": "2030-03-08", "startHour": 12, "endDate": "2030-03-09", "endHour": 12, "randomIndex": 1,
                   "testVariables": ["testVar1"], "testCountries": [{{(country == null ? "" : $"\"{country}\"")}}] }]
                """
            );
        MetaHotConstsManager.UpdateData("""{ "testVar1": "1?2?3" }""");
        List<int> seen = [];

        // The samples lie a day apart and the experiment lasts one day, so the middle one alone
        // falls inside it. There "1?2?3" gives its second value for 50 and its third for 100; a
        // player from another country keeps the first.
        for (var day = 0; day < 3; day++, clock.Advance(TimeSpan.FromDays(1)))
            seen.Add(MetaHotConstsManager.metaConsts!.testVar1!);

        Assert.Equal(expected, string.Join(' ', seen));
    }

    [Fact]
    public void A_codex_names_what_is_worn_and_bare_slots_fall_back()
    {
        var codex = ProfileIconManager.BuildCodex(CardGame.Own("loadout", 0, CardGame.Own("vest_1_1")));

        Assert.Equal(ProfileIconManager.BuildCodex(0, 0, 0, 0, 0, 258), codex);
        // The head is bare in the codex and falls back to the card called bare, while the vest's
        // skin comes from its base card.
        Assert.Equal("skBare+skVest", ProfileIconManager.BuildSkinPartList(codex, includePads: true));
    }

    [Fact]
    public void The_portrait_that_was_not_looked_at_for_longest_gives_way()
    {
        var icons = ProfileIconManager.Instance;
        var textures = Enumerable.Range(0, 52).Select(static _ => new Texture2D(1, 1)).ToArray();
        for (var codex = 0; codex < 50; codex++)
            icons.AddToCache(codex, textures[codex]);

        // Adding codex 0 again counts as a use but keeps its first picture, so textures[50] is
        // destroyed. Codex 1 is now the oldest of the 50 and gives way to codex 50.
        icons.AddToCache(0, textures[50]);
        icons.AddToCache(50, textures[51]);
        game.Step(1);

        Assert.Equal([1, 50], Enumerable.Range(0, 52).Where(i => !textures[i].Alive()));
        Assert.Same(textures[0], icons.GetProfileIcon(0));
    }

    /// <summary>
    /// Wraps the payload as the server does: D is not an object but JSON written out as a string,
    /// hence the two rounds of serializing.
    /// </summary>
    static void Push(int kind, object payload) =>
        Player.HandleMessages(
            new(JsonSerializer.SerializeToElement(new { CID = kind, D = JsonSerializer.Serialize(payload) }))
        );
}
