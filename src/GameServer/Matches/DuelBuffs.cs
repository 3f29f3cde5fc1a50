using System.Globalization;
using SourceType = EquippedBuff.SourceType;

namespace Vaskel.GameServer;

/// <summary>
/// The most that a player's loadout for duels can do. Chances go his way and boosts are at their top, so an honest game never
/// claims more.
/// </summary>
sealed class DuelBuffs(Player player, Tables tables)
{
    readonly List<EquippedBuff> buffs =
    [
        .. OfCards("Perks", SourceType.perk, player, tables),
        .. OfCards("Gear", SourceType.gear, player, tables),
        .. OfRifles(player, tables),
    ];

    /// <param name="statistic">One of the hashes of <see cref="BuffManager"/>.</param>
    public float Most(float value, int statistic) =>
        buffs.Aggregate(value, (changed, buff) => buff.ChangeAnyway(changed, statistic));

    /// <summary>What a player claims that his buffs add.</summary>
    public int Bounded(int claimed, int value, int statistic)
    {
        var most = (int)MathF.Ceiling(Most(value, statistic)) - value;
        return Math.Clamp(claimed, Math.Min(0, most), Math.Max(0, most));
    }

    public PVPSessionBuffs Bounded(PVPSessionBuffs claimed) =>
        new(
            Of(claimed.d, BuffManager.PVPDecoyHash),
            Of(claimed.m, BuffManager.PVPMissTagHash),
            Of(claimed.t, BuffManager.PVPThermalScramblerHash),
            Of(claimed.l, BuffManager.PVPLaserGlowHash),
            Of(claimed.h, BuffManager.PVPHotColdHash)
        );

    static IEnumerable<EquippedBuff> OfCards(string kind, SourceType source, Player player, Tables tables)
    {
        var loadout = player.FindCard($"miscEquipPVP{kind}") ?? player.FindCard($"miscEquipPrim{kind}");
        var boost =
            1 + tables.Cards.OfType<BoostCardDefinition>().Select(static step => step.bonus).Append(0).Max() / 100;
        foreach (var card in player.Cards.Where(card => loadout?.AssignedIIDs?.Contains(card.IID) == true))
        {
            if (
                tables.FamilyOf(card.FID) is not { } family
                || tables.Card(card.FID) is not EquippableBaseCardDefinition own
            )
                continue;
            var values = tables
                .Cards.OfType<EquippableBaseCardDefinition>()
                .FirstOrDefault(level =>
                    level.baseID == own.baseID && level.rank == own.rank && level.buffValues.Length > 0
                )
                ?.buffValues.AsEnumerable();
            foreach (var buff in family.buffs.Select(tables.Buffs.GetValueOrDefault).OfType<BuffDefinition>())
            {
                float[] taken = [.. (values ?? []).Take(buff.defaultValues.Length).Select(value => value * boost)];
                values = values?.Skip(taken.Length);
                yield return new EquippedBuff(buff, taken, null, source);
            }
        }
    }

    /// <summary>A weapon names its buffs with their values behind colons.</summary>
    static IEnumerable<EquippedBuff> OfRifles(Player player, Tables tables) =>
        from card in player.Cards
        let weapon = tables.Card(card.FID) as WeaponCardDefinition
        where ClientData.IsRifle(weapon)
        from text in weapon.buffs
        let parts = text.Split(':')
        let buff = tables.Buffs.GetValueOrDefault(parts[0])
        where buff != null
        let values = Array.ConvertAll(parts[1..], static part => float.Parse(part, CultureInfo.InvariantCulture))
        select new EquippedBuff(buff, values.Length > 0 ? values : null, null, SourceType.weapon);

    float Of(float claimed, int statistic) => Math.Clamp(claimed, 0, MathF.Max(0, Most(0, statistic)));
}
