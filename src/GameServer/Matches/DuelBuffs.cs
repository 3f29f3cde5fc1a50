using SourceType = EquippedBuff.SourceType;

namespace Vaskel.GameServer;

/// <summary>
/// What a player's loadout for duels can do. At most, chances go his way and boosts are at their top; at least, it does what
/// doesn't depend on them. An honest game claims something between.
/// </summary>
sealed class DuelBuffs(Player player, Tables tables)
{
    readonly List<EquippedBuff> atMost =
    [
        .. OfCards("Perks", SourceType.perk, TopBoost(tables), player, tables),
        .. OfCards("Gear", SourceType.gear, TopBoost(tables), player, tables),
        .. OfRifles(player, tables),
    ];

    readonly List<EquippedBuff> atLeast =
    [
        .. OfCards("Perks", SourceType.perk, boost: 1, player, tables).Where(static buff => buff.def.conditions is []),
    ];

    /// <param name="statistic">One of the hashes of <see cref="BuffManager"/>.</param>
    public float Most(float value, int statistic) => Changed(value, statistic, atMost);

    /// <summary>What a player claims that his buffs add to a value, as far as it can be so.</summary>
    public int Bounded(int claimed, int value, int statistic)
    {
        var most = (int)MathF.Ceiling(Most(value, statistic)) - value;
        var least = (int)Changed(value, statistic, atLeast) - value;
        return Math.Clamp(claimed, Math.Min(least, most), Math.Max(least, most));
    }

    public PVPSessionBuffs Bounded(PVPSessionBuffs claimed) =>
        new(
            Of(claimed.d, BuffManager.PVPDecoyHash),
            Of(claimed.m, BuffManager.PVPMissTagHash),
            Of(claimed.t, BuffManager.PVPThermalScramblerHash),
            Of(claimed.l, BuffManager.PVPLaserGlowHash),
            Of(claimed.h, BuffManager.PVPHotColdHash)
        );

    static float Changed(float value, int statistic, List<EquippedBuff> buffs) =>
        buffs.Aggregate(value, (changed, buff) => buff.ChangeAnyway(changed, statistic));

    static float TopBoost(Tables tables) =>
        1 + tables.Cards.OfType<BoostCardDefinition>().Select(static step => step.bonus).Append(0).Max() / 100;

    static IEnumerable<EquippedBuff> OfCards(string kind, SourceType source, float boost, Player player, Tables tables)
    {
        var loadout = player.FindCard($"miscEquipPVP{kind}") ?? player.FindCard($"miscEquipPrim{kind}");
        foreach (var card in player.Cards.Where(card => loadout?.AssignedIIDs?.Contains(card.IID) == true))
        {
            if (
                tables.FamilyOf(card.FID) is not { } family
                || tables.Card(card.FID) is not EquippableBaseCardDefinition own
            )
                continue;
            var level = tables
                .Cards.OfType<EquippableBaseCardDefinition>()
                .FirstOrDefault(level =>
                    level.baseID == own.baseID && level.rank == own.rank && level.buffValues.Length > 0
                );
            var values = Array.ConvertAll(level?.buffValues ?? [], value => value * boost);
            foreach (var (buff, taken) in CardBuffs.Share(family.buffs, values, tables.Buffs.GetValueOrDefault))
                yield return new EquippedBuff(buff, taken, null, source);
        }
    }

    static IEnumerable<EquippedBuff> OfRifles(Player player, Tables tables) =>
        from card in player.Cards
        let weapon = tables.Card(card.FID) as WeaponCardDefinition
        where ClientData.IsRifle(weapon)
        from buff in CardBuffs.OfWeapon(weapon, tables.Buffs.GetValueOrDefault)
        select buff;

    float Of(float claimed, int statistic) =>
        float.IsFinite(claimed) ? Math.Clamp(claimed, 0, MathF.Max(0, Most(0, statistic))) : 0;
}
