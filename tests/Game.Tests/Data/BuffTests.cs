/*
 * Checks how buffs change a stat: the effect texts, the conditions, the sources, the chance and
 * the time limits. Define loads a table with one buff, Equip puts that buff in force, and Reload
 * passes a number through ModifyStat and gives the changed one. The buff manager is shared through
 * its Instance, so each test runs in its own CardGame and disposes it.
 */
using static EquippedBuff;

namespace Vaskel.Tests.Data;

public sealed class BuffTests : IDisposable
{
    readonly CardGame game = new();

    static BuffManager Buffs => BuffManager.Instance;

    public void Dispose() => game.Dispose();

    static float Reload(float value, HitInfo? hit = null, RandomType chance = RandomType.random) =>
        Buffs.ModifyStat(value, BuffManager.PlyReloadTimeHash, hitInfo: hit, randType: chance);

    static void Equip(
        float[]? values = null,
        SourceType source = SourceType.test,
        string? extraCondition = null,
        float timeLimit = NoTimeLimit
    ) => Buffs.EquipBuff("buff", values, extraCondition, source, timeLimit);

    /// <summary>
    /// The stat under test stands second, so its condition and effect must come from the same place
    /// in their lists; a mix-up would bring in the 1000. The leading null has to be skipped.
    /// </summary>
    static void Define(string effect, string condition = "") =>
        CardGame.LoadBuffs(
            $$"""
            [null, { "friendlyID": "buff", "modifyStats": ["PVPTrophy", "PlyReloadTime"], "defaultValues": [3],
               "conditions": ["", "{{condition}}"], "effects": ["1000", "{{effect}}"] }]
            """
        );

    /// <summary>
    /// Starting from 2, +10% gives 2.2 and %50 gives 3, while a bare number is added: 2 + 3 = 5.
    /// Minus 9 stops at 0, # sets the value, and an empty effect changes nothing.
    /// </summary>
    [Theory]
    [InlineData("+[0]%", new[] { 10f }, 2.2f)]
    [InlineData("+[0]%", new[] { -10f }, 1.8f)]
    [InlineData("%[0]", new[] { 50f }, 3)]
    [InlineData("[0]", null, 5)] // the table's own value
    [InlineData("-[1]", new[] { 0, 1.5f }, 0.5f)]
    [InlineData("-[0]", new[] { 9f }, 0)] // never below
    [InlineData("#[0]", new[] { 0f }, 0)]
    [InlineData("", new[] { 1f }, 2)]
    public void An_effect_sets_scales_or_adds(string effect, float[]? values, float expected)
    {
        Define(effect);
        Equip(values);

        Assert.Equal(expected, Reload(2), 0.0001f);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// [3] points past the single default value, and 1e99 is beyond the range of a float.
    /// </summary>
    [Theory]
    [InlineData("+[3]%")]
    [InlineData("fast")]
    [InlineData("1e99")]
    public void An_effect_that_is_no_number_changes_nothing_and_is_reported_with_its_buff(string effect)
    {
        Define(effect);
        Equip();

        Assert.Equal(2, Reload(2));
        Assert.Contains("\"buff\"", Assert.Single(game.Errors));
    }

    [Fact]
    public void Buffs_act_in_the_order_of_their_coming_and_only_those_of_the_sources_asked_for()
    {
        Define("+[0]");
        Equip([5], SourceType.perk);
        // The buff in force keeps the definition it was equipped with: (10 + 5) * 2 = 30. The new
        // definition for both would give 21.
        Define("+[0]%");
        Equip([100], SourceType.weapon);
        Buffs.EquipBuff("nobody", null, null, SourceType.perk);

        Assert.Equal(30, Reload(10));
        Assert.Equal(15, Buffs.ModifyStat(10, BuffManager.PlyReloadTimeHash, buffTypes: SourceType.perk));
        // No gear buff acts here, so the negative value isn't raised to 0.
        Assert.Equal(-4, Buffs.ModifyStat(-4, BuffManager.PlyReloadTimeHash, buffTypes: SourceType.gear));

        Buffs.ClearEquippedBuffs();
        Assert.Equal(10, Reload(10));
    }

    /// <summary>
    /// Names are compared whole, so rif doesn't match rifle, and a term left empty after &amp;&amp;
    /// fails.
    /// </summary>
    [Theory]
    [InlineData("WeaponType=$rifle", true)]
    [InlineData("WeaponType=$rif", false)]
    [InlineData("GameMode=$pistol", true)]
    [InlineData("GameMode=$story", true)] // which pistol missions belong to
    [InlineData("GameMode=$arena", false)]
    [InlineData("GameMode=$arena||WeaponType=$rifle", true)]
    [InlineData("GameMode=$arena||WeaponType=$rifle&&GameMode=$pvp", false)]
    [InlineData("GameMode=$story&&", false)]
    [InlineData("Rand<%100&&Rand>%0", true)]
    [InlineData("Rand<%0", false)]
    [InlineData("Rand=[0]", false)]
    [InlineData("HP==100", true)]
    [InlineData("EnemyType=$TODO", true)]
    [InlineData("EnemyType=$guard", false)]
    [InlineData("Moon=$full", false)]
    public void A_condition_holds_or_not(string condition, bool holds)
    {
        Define("+1", condition);
        Equip();
        Buffs.RegisterMissionType("pistol");
        var weapon = new SceneObject("Rifle").Add<WeaponController>();
        weapon.SetWeaponType("rifle");

        Assert.Equal(holds ? 3 : 2, Reload(2, new HitInfo { attackingWeapon = weapon }));
    }

    [Fact]
    public void Chance_can_be_decided_beforehand_and_follows_the_values()
    {
        Define("+1", "Rand<%[0]");
        Equip([40]);

        Assert.Equal((3, 2), (Reload(2, chance: RandomType.forceTrue), Reload(2, chance: RandomType.forceFalse)));
        // 40 draws in 100 should add 1. Over 2000 draws chance moves the mean by about 0.011, well
        // inside the 0.05 allowed.
        Assert.Equal(0.4f, Enumerable.Range(0, 2000).Average(_ => Reload(2)) - 2, 0.05f);
    }

    [Fact]
    public void An_extra_condition_joins_each_of_the_buffs_own()
    {
        Define("+1", "GameMode=$arena");
        Equip(extraCondition: "WeaponType=$rifle");

        // An empty condition becomes the extra one alone; a stray && would leave an empty term,
        // which fails.
        Assert.Equal(["WeaponType=$rifle", "GameMode=$arena&&WeaponType=$rifle"], Buffs.GetBuffList()[0].conditionsSub);
    }

    [Fact]
    public void A_buff_with_a_time_limit_ends_when_that_much_game_time_has_passed()
    {
        Define("+1");
        // The two copies add up to 4 until the limited one ends. Quarters are exact in binary, so
        // the third step lands on 0.75 precisely.
        Equip(timeLimit: 0.75f);
        Equip();

        game.Step(0.25f);
        game.Step(0.25f);
        Assert.Equal(4, Reload(2));
        game.Step(0.25f);
        Assert.Equal(3, Reload(2));
    }
}
