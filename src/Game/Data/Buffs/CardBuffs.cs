using System.Globalization;
using SourceType = EquippedBuff.SourceType;

/// <summary>How cards write their buffs. The game and the server read them by the same rules.</summary>
public static class CardBuffs
{
    /// <summary>A weapon names each of its buffs with the values behind colons. A value that is no number counts as 0.</summary>
    /// <param name="find">The table of buffs; a buff that it doesn't have is left out.</param>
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

    /// <summary>A perk has one list of values for all its buffs. Each buff takes as many of them as it needs.</summary>
    /// <param name="find">The table of buffs; a buff that it doesn't have takes nothing.</param>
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
