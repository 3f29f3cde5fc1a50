/*
 * Checks how EnemyManager turns deck lines and asset definitions into names, weapons, equipment
 * and skins, and how ShuffledOrder spreads its draws. The engine is created for each test and
 * disposed of after it.
 */
namespace Vaskel.Tests;

public sealed class RosterTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_spawn_takes_name_weapons_and_equipment_from_its_deck_and_its_override()
    {
        // The stray stands before any deck line and the brute under another deck, so neither may
        // turn up among the grunts.
        string[] lines =
        [
            "enemy:stray",
            "deck:grunts",
            "enemy:rifleman|WEP:a|WEP:b|H:10|WEP:late",
            "enemy:gunner|WEP:a|EQP:flare",
            "deck:heavies",
            "enemy:brute",
        ];
        EnemyManager.Instance.SetDeckSets([new() { deckSetID = "army", decks = lines }]);
        var spawn = new SMk_Spawn
        {
            spawnDeckID = "army",
            spawnCardID = "grunts",
            aiOverride = "+hit brain:weaponID=own",
        };

        Assert.Equal(["rifleman", "gunner"], spawn.GetEnemyIDs());
        // Weapon "a" is on two cards but listed once, "late" follows the H entry and is left out,
        // and the override adds "own".
        Assert.Equal(["a", "b", "own"], spawn.GetEnemyWeaponList());
        Assert.Equal(["flare"], spawn.GetEnemyEquipmentList());
    }

    [Fact]
    public void A_kind_wears_its_skins_in_turn_and_an_unknown_one_changes_nobody()
    {
        var roster = EnemyManager.Instance;
        roster.SetDefinitions([
            new() { friendlyID = "guard", baseAssetInfo = ["SK:#ARMY#1", "SK:other"] },
            new() { friendlyID = "TOKENS", baseAssetInfo = ["label:#ARMY#:skArmy", "not:a token"] },
        ]);

        roster.SetEnemySkinParts("nobody", ["skPlayer"]);

        // The token #ARMY# becomes skArmy, so the first asset reads SK:skArmy1; with two assets,
        // the third draw starts over.
        Assert.Equal(
            ["SK:skArmy1", "SK:other", "SK:skArmy1"],
            Enumerable.Range(0, 3).Select(_ => roster.RandomEnemyAsset("guard"))
        );
    }

    [Fact]
    public void A_shuffled_order_draws_everything_and_nothing_twice_running()
    {
        var order = new ShuffledOrder<char>(['a', 'b', 'c']);

        var drawn = Enumerable.Range(0, 300).Select(_ => order.Draw()).ToList();

        Assert.DoesNotContain(drawn.Zip(drawn.Skip(1)), pair => pair.First == pair.Second);
        // An even spread of 300 draws over three letters is 100 each, with 20 allowed either way.
        Assert.All(drawn.CountBy(letter => letter), letter => Assert.InRange(letter.Value, 80, 120));
    }
}
