/*
 * Checks how card definitions and owned cards turn into a weapon's statistics, points, prices,
 * looks and equipped state. The constructor loads the small table in Cards into a fresh CardGame;
 * each test then gives the player cards through CardGame.Own and asks WeaponStats, WeaponManager
 * or the crafting editor for the outcome. These read shared state, so cards and visible types must
 * be in place before the editor's Init and before any question is asked.
 */
using Vaskel.Tests.Data;
using static WeaponManager;

namespace Vaskel.Tests.Play;

/// <summary>How a weapon's numbers and prices follow from its cards.</summary>
public sealed class CatalogueTests : IDisposable
{
    /// <summary>
    /// Parts form chains through levelUpID: ammo_0 leads to ammo_10, and long_0 by way of long_10
    /// to long_20. The gaps are on purpose: "nothing" has no part definition, sights_10 names no
    /// prefabSet, and weaponLost and weaponUnknown appear nowhere. Changing a number here changes
    /// the expected values below.
    /// </summary>
    const string Cards = """
        {
          "weaponCardDefinitions": [
            { "friendlyID": "weaponRifle", "cardType": "weapon", "weaponType": "rifle", "weaponPoints": 20,
              "initialParts": ["ammo_0", "mag_0", "sights_0"], "deliveryTimes": [0, 30, 120] },
            { "friendlyID": "weaponBare", "cardType": "weapon", "weaponType": "rifle", "initialParts": ["nothing"] },
            { "friendlyID": "weaponLong", "cardType": "weapon", "weaponType": "pistol", "weaponPoints": 20, "initialParts": ["long_0"] }
          ],
          "wpartCardDefinitions": [
            { "friendlyID": "ammo_0", "cardType": "wpart", "wpart": "ammo", "baseWeaponID": "weaponRifle", "damage": 70,
              "weaponPoints": 5, "levelUpID": "ammo_10", "levelUpCost": ["commodityCash:150"], "costIncrement": 32 },
            { "friendlyID": "ammo_10", "cardType": "wpart", "wpart": "ammo", "baseWeaponID": "weaponRifle", "level": 10,
              "damage": 110, "weaponPoints": 25 },
            { "friendlyID": "long_0", "cardType": "wpart", "wpart": "ammo", "damage": 10, "weaponPoints": 5, "levelUpID": "long_10" },
            { "friendlyID": "long_10", "cardType": "wpart", "wpart": "ammo", "level": 10, "damage": 20, "weaponPoints": 25,
              "levelUpID": "long_20" },
            { "friendlyID": "long_20", "cardType": "wpart", "wpart": "ammo", "level": 20, "damage": 100, "weaponPoints": 45 },
            { "friendlyID": "mag_0", "cardType": "wpart", "wpart": "magsize", "baseWeaponID": "weaponRifle", "mag": 5 },
            { "friendlyID": "sights_0", "cardType": "wpart", "wpart": "sights", "baseWeaponID": "weaponRifle",
              "prefabSet": "sights", "levelUpID": "sights_10" },
            { "friendlyID": "sights_10", "cardType": "wpart", "wpart": "sights", "baseWeaponID": "weaponRifle", "level": 10 }
          ]
        }
        """;

    readonly CardGame game = new();

    /// <summary>
    /// The field initialiser has already made the CardGame when this body runs, and xUnit builds a
    /// new instance for each case, so no case sees another's cards.
    /// </summary>
    public CatalogueTests() => CardGame.LoadCards(Cards);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Three upgrades of ammo_0 are three tenths of the way to ammo_10: damage 70 + 0.3 * 40 = 82,
    /// points 20 of the weapon + 5 + 0.3 * 20 = 31. With no part owned the weapon's initial parts
    /// count, which gives the same as ammo_0 without upgrades.
    /// </summary>
    [Theory]
    [InlineData(null, 0, 70, 25)]
    [InlineData("ammo_0", 0, 70, 25)]
    [InlineData("ammo_0", 3, 82, 31)]
    [InlineData("ammo_10", 0, 110, 45)]
    public void A_statistic_and_the_weapons_points_grow_evenly_with_the_level_of_its_part(
        string? owned,
        int upgrades,
        float damage,
        int points
    )
    {
        CardGame.Own("weaponRifle");
        if (owned != null)
            CardGame.Own(owned, upgrades);

        var stats = WeaponStats.FromCraftedWeapon("weaponRifle");

        Assert.Equal((damage, 5), (stats.shotDamage, stats.clipCapacity));
        Assert.Equal(points, WeaponDefinition("weaponRifle")!.GetCurrentWeaponPoints());
        // The maximum comes from the end of the chain, so it is 110 whatever the player owns.
        Assert.Equal(110, WeaponManager.Instance.GetMaxWeaponStat("weaponRifle", WeaponStatID.Damage));
    }

    /// <summary>
    /// Values run evenly between neighbouring definitions, not from first to last: level 15 lies
    /// halfway from long_10 to long_20, so damage is 20 + 0.5 * 80 = 60 and points are 20 + 25 +
    /// 0.5 * 20 = 55.
    /// </summary>
    [Theory]
    [InlineData("long_0", 0, 0, 25, 10)]
    [InlineData("long_10", 0, 10, 45, 20)]
    [InlineData("long_10", 5, 15, 55, 60)]
    [InlineData("long_20", 0, 20, 65, 100)]
    public void A_part_may_have_any_number_of_definitions(
        string owned,
        int upgrades,
        int level,
        int points,
        float damage
    )
    {
        CardGame.Own("weaponLong");
        CardGame.Own(owned, upgrades);

        // The specification names the first definition of the chain and a level counted over the
        // whole chain, so level 15 of long_0 must match an owned long_10 with 5 upgrades.
        var asked = new MissionWeaponSpec([$"Damage:long_0:{level}"]);

        Assert.Equal(points, WeaponDefinition("weaponLong")!.GetCurrentWeaponPoints());
        Assert.Equal(damage, WeaponManager.Instance.GetWeaponStat("weaponLong", WeaponStatID.Damage));
        Assert.Equal(damage, asked.GetStat(WeaponStatID.Damage));
        Assert.Equal(level, asked.GetStatLevel(WeaponStatID.Damage, PartDefinition("long_0")!));
    }

    /// <summary>
    /// The price is 150 * 1.32^level, rounded: level 2 gives 261.36, hence 261. Seconds come from
    /// the weapon's deliveryTimes by level, and 0 past their end. At level 10 the part is at its
    /// top, so there is no price.
    /// </summary>
    [Theory]
    [InlineData(0, "commodityCash:150", 0)]
    [InlineData(2, "commodityCash:261", 120)]
    [InlineData(3, "commodityCash:345", 0)] // 344.995, and beyond the list of times
    [InlineData(10, "", 0)]
    public void Each_level_costs_more_than_the_last_up_to_the_top(int level, string price, int seconds)
    {
        var part = PartDefinition("ammo_0")!;

        Assert.Equal((price, seconds), (GetPartLevelUpCost(part, level), GetPartLevelUpSeconds(part, level)));
    }

    [Theory]
    [InlineData("weaponBare")]
    [InlineData("weaponUnknown")]
    public void A_broken_card_is_named_in_one_line_and_gives_a_weapon_that_works(string id)
    {
        // With a single projectile row in the table, the bullet expected below can only come from
        // it.
        ProjectileManager.Instance.ReadTable([new() { friendlyID = "attributeProjVaskel", bullet = "Bullet" }]);

        var stats = WeaponStats.FromCraftedWeapon(id);

        // Exactly one error line may name the card; a second complaint about the same id fails the
        // test as surely as silence.
        Assert.Single(game.Errors, line => line.Contains(id));
        Assert.True(
            stats is { clipCapacity: > 0, damagePerBlast: > 0, shotRange: > 0, blastCount: > 0, reloadTime: > 0 }
        );
        Assert.True(stats.opticalZoomMax >= stats.opticalZoomMin);
        Assert.NotNull(stats.weaponTypeSettings?.recoilScreenRatio);
        Assert.Equal(("Bullet", "STND_SA"), (stats.projectileInfo?.bullet, stats.animSetName));
        Assert.True(stats is { bulletSpeed: > 0, bulletLifetime: > 0 });
    }

    /// <summary>
    /// Only sights_0 names the set, yet an owned sights_10 must find its looks there too. Ten
    /// upgrades of sights_0 reach the same level and so the same picture.
    /// </summary>
    [Theory]
    [InlineData("sights_0", 0, "Plain scope")]
    [InlineData("sights_0", 10, "Fine scope")]
    [InlineData("sights_10", 0, "Fine scope")]
    public void The_set_that_a_part_begins_with_has_its_looks_at_every_level(string owned, int upgrades, string picture)
    {
        CardGame.LoadWeaponLooks(
            """
            [{ "friendlyID": "sights", "level": 0, "scopeOverlayPrefab": "Plain scope" },
             { "friendlyID": "sights", "level": 10, "scopeOverlayPrefab": "Fine scope" }]
            """
        );
        CardGame.Own("weaponRifle");
        CardGame.Own(owned, upgrades);

        Assert.Equal(picture, WeaponStats.FromCraftedWeapon("weaponRifle").scopeOverlayPrefab);
    }

    [Fact]
    public void A_weapon_in_another_types_place_is_not_equipped()
    {
        // The order of the types gives the order of the equipped places, so the pistol put first
        // lands in the rifle's place and the rifle in the pistol's.
        MetaConstsManager.metaConsts.uiMissionGridVisibleTypes = ["rifle", "pistol"];
        var (pistol, rifle) = (CardGame.Own("weaponLong"), CardGame.Own("weaponRifle"));
        CardGame.Own("miscEquipWeapons", 0, pistol, rifle);
        GetCraftingEditor().Init();

        // Without fallback a misplaced weapon must not count for its type.
        Assert.Equal("", WeaponManager.Instance.GetEquippedWeaponByType("pistol", fallback: false));
        Assert.Equal(["weaponRifle"], WeaponManager.Instance.GetPlayerWeaponList());
    }

    [Fact]
    public void The_types_first_weapon_steps_in_for_an_equipped_one_that_the_card_table_has_lost()
    {
        MetaConstsManager.metaConsts.uiMissionGridVisibleTypes = ["rifle"];
        // weaponLost can be owned and equipped but has no definition, so the first rifle of the
        // table, weaponRifle, takes its place.
        CardGame.Own("miscEquipWeapons", 0, CardGame.Own("weaponLost"));
        GetCraftingEditor().Init();

        Assert.Equal(["weaponRifle"], WeaponManager.Instance.GetPlayerWeaponList());
        Assert.Equal("weaponRifle", WeaponManager.Instance.GetEquippedWeaponByType("rifle", fallback: true));
    }

    [Theory]
    [InlineData(null, "weaponRifle")]
    [InlineData("weaponBare", "weaponBare")]
    public void Who_has_equipped_nothing_carries_a_weapon_of_his_own_or_the_types_first_whatever_he_looks_at(
        string? owned,
        string carried
    )
    {
        if (owned != null)
            CardGame.Own(owned);
        GetCraftingEditor().Init();
        GetCraftingEditor().editingWeaponType = "rifle";

        // Merely looking at a weapon in the editor must not change what is carried, so the list is
        // asked again after each selection.
        foreach (var shown in (string[])["weaponBare", "weaponRifle"])
        {
            GetCraftingEditor().SelectWeapon(shown);
            Assert.Equal([carried], WeaponManager.Instance.GetPlayerWeaponList());
        }
        // Leads the editor back from the last weapon shown to the one that is carried.
        GetCraftingEditor().SelectEquippedWeapons();
        Assert.Equal(carried, GetCraftingEditor().EditingBaseWeapon());
    }
}
