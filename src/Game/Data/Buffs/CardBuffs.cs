using System.Globalization;
using SourceType = EquippedBuff.SourceType;

/// <summary>Reads the buffs on cards. The game and the server use the same rules.</summary>
public static class CardBuffs
{
    /// <summary>A weapon lists its buffs, each with values after colons. An invalid value counts as 0.</summary>
    /// <param name="find">Looks up a buff in the table; buffs that the table doesn't have are left out.</param>
    public static IEnumerable<EquippedBuff> OfWeapon(WeaponCardDefinition weapon, Func<string, BuffDefinition?> find)
    {
        foreach (var text in weapon.buffs)
        {
            var parts = text.Split(':');
            if (find(parts[0]) is not { } buff)
                continue;
            var values = Array.ConvertAll(
                parts[1..],
                static part => float.TryParse(part, CultureInfo.InvariantCulture, out var value) ? value : 0
            );
            yield return new EquippedBuff(buff, values.Length > 0 ? values : null, null, SourceType.weapon);
        }
    }

    /// <summary>A perk has one list of values for all its buffs. Each buff takes as many as it needs.</summary>
    /// <param name="find">Looks up a buff in the table; buffs that the table doesn't have take no values.</param>
    public static IEnumerable<(BuffDefinition Buff, float[] Values)> Share(
        string[] buffs,
        float[] values,
        Func<string, BuffDefinition?> find
    )
    {
        var taken = 0;
        foreach (var buff in buffs.Select(find).OfType<BuffDefinition>())
        {
            var end = Math.Min(values.Length, taken + buff.defaultValues.Length);
            yield return (buff, values[taken..end]);
            taken = end;
        }
    }
}
