/*
 * Measures the loading of a card table against a plain JSON reader, and the allocation of one
 * statistic that passes through thirty buffs. Both feed their managers without a server: LoadData
 * queues a request, and the test pops it and calls its delText with a text made here. The order
 * matters, since there is nothing to pop before LoadData.
 */
using System.Text.Json;
using SourceType = EquippedBuff.SourceType;

namespace Vaskel.Bench;

public static class Cards
{
    const int Levels = 5; // of each family

    public static Result Load_a_table_of_5000()
    {
        using var engine = new Engine();
        // Made once, outside the timing, so both sides read the same text.
        var text = $$"""{ "gearCardDefinitions": [{{string.Join(",\n", Enumerable.Range(0, 5000).Select(Gear))}}] }""";
        var options = new JsonSerializerOptions { IncludeFields = true };
        return Measures.Compare(
            () =>
            {
                CardDefinitionManager.Instance.LoadData();
                ServerDataManager.Instance.dataFileQueue.Pop(0).delText(text);
            },
            () => JsonSerializer.Deserialize<AllTheCards>(text, options),
            limit: 2,
            runs: 60,
            repeats: 1
        );
    }

    public static Result Allocation_of_a_statistic_through_30_buffs()
    {
        using var engine = new Engine();
        var buffs = BuffManager.Instance;
        buffs.LoadData();
        ServerDataManager
            .Instance.dataFileQueue.Pop(0)
            .delText(
                """
                [{ "friendlyID": "buff", "modifyStats": ["PlyDamage", "EnemyDamage"], "defaultValues": [5],
                   "conditions": ["", "Rand<%50||GameMode=$arena&&WeaponType=$rifle"], "effects": ["-1", "+[0]%"] }]
                """
            );
        // The same buff thirty times, so that the statistic has a long way to go.
        for (var i = 0; i < 30; i++)
            buffs.EquipBuff("buff", null, null, SourceType.perk);
        buffs.RegisterMissionType("rifle");
        // The weapon is a rifle, the type that the buff's condition compares with.
        var weapon = new SceneObject("Rifle").Add<WeaponController>();
        weapon.SetWeaponType("rifle");
        var hit = new HitInfo { attackingWeapon = weapon };
        // The hit is made beforehand, so its own allocation isn't counted.
        var bytes = Measures.Allocated(() => buffs.ModifyStat(100, BuffManager.EnemyDamageHash, hitInfo: hit));
        return Result.NoBytes(bytes);
    }

    /// <summary>
    /// Families of five levels that point to the next. Card 7 is family 1, level 3: gearVest1_1_3,
    /// which leads to gearVest1_1_4. Card 9 is level 5, the last, and leads to an empty name.
    /// </summary>
    static string Gear(int i)
    {
        var (family, level) = (i / Levels, i % Levels + 1);
        var next = level < Levels ? $"gearVest{family}_1_{level + 1}" : "";
        return $$"""
            { "friendlyID": "gearVest{{family}}_1_{{level}}", "cardType": "gear", "baseID": "gearVest{{family}}",
              "levelUpID": "{{next}}", "levelUpCost": ["commodityCash:{{i}}"], "levelUpReward": ["commodityXP:{{level}}"],
              "rank": 1, "level": {{level}}, "buffValues": [{{level}}, 2.5], "gearPoints": {{level * 10}} }
            """;
    }
}
