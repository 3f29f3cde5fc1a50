/*
 * Works out the highest and the lowest value that a statistic can have with a player's perks, gear
 * and weapons. Both lists of buffs are built once, when the object is made, so later changes to
 * the player's cards don't show in it. Most and Least then run a value through their list, each
 * buff changing what the one before it has left.
 */
using SourceType = EquippedBuff.SourceType;

namespace Vaskel.GameServer;

/// <summary>
/// What a player's loadout for a kind of mission can do. At most, all chances go his way and boosts are at their top;
/// at least, it does only what is certain. An honest game claims something between.
/// </summary>
sealed class LoadoutBuffs(Player player, Tables tables, string missionType)
{
    readonly List<EquippedBuff> atMost =
    [
        .. OfCards("Perks", SourceType.perk, TopBoost(tables), player, tables, missionType),
        .. OfCards("Gear", SourceType.gear, TopBoost(tables), player, tables, missionType),
        .. OfWeapons(player, tables, missionType),
    ];

    /// <summary>
    /// Counts only perks without conditions, at their plain values. Gear and weapons are left out,
    /// so they never raise the lower bound.
    /// </summary>
    readonly List<EquippedBuff> atLeast =
    [
        .. OfCards("Perks", SourceType.perk, boost: 1, player, tables, missionType)
            .Where(static buff => buff.def.conditions is []),
    ];

    /// <param name="statistic">One of the hashes of <see cref="BuffManager"/>.</param>
    public float Most(float value, int statistic) => Changed(value, statistic, atMost);

    public float Least(float value, int statistic) => Changed(value, statistic, atLeast);

    static float Changed(float value, int statistic, List<EquippedBuff> buffs) =>
        buffs.Aggregate(value, (changed, buff) => buff.ChangeAnyway(changed, statistic));

    /// <summary>
    /// The bonus is in percent: a best bonus of 100 gives a factor of 2. The appended 0 keeps Max
    /// from throwing when the tables have no boosts, and the factor is then 1.
    /// </summary>
    static float TopBoost(Tables tables) =>
        1 + tables.Cards.OfType<BoostCardDefinition>().Select(static step => step.bonus).Append(0).Max() / 100;

    static IEnumerable<EquippedBuff> OfCards(
        string kind,
        SourceType source,
        float boost,
        Player player,
        Tables tables,
        string missionType
    )
    {
        // The primary loadout stands in only if the player has no card for this kind of mission; a
        // loadout that is there but empty stays empty. With neither card, no buffs come out.
        var loadout =
            player.FindCard($"miscEquip{PerkManager.LoadoutFor(missionType)}{kind}")
            ?? player.FindCard($"miscEquip{PerkManager.Primary}{kind}");
        foreach (var card in player.Cards.Where(card => loadout?.AssignedIIDs?.Contains(card.IID) == true))
        {
            if (
                tables.FamilyOf(card.FID) is not { } family
                || tables.Card(card.FID) is not EquippableBaseCardDefinition own
            )
                continue;
            // Values are looked up by rank, not by level: the first row of the same base and rank
            // that has any values serves for the whole rank.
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

    /// <summary>
    /// Goes through all weapons that the player owns, whatever his loadout holds. In matches
    /// against others, only rifles count.
    /// </summary>
    static IEnumerable<EquippedBuff> OfWeapons(Player player, Tables tables, string missionType) =>
        from weapon in player.Cards.Select(card => tables.Card(card.FID)).OfType<WeaponCardDefinition>()
        where missionType != MissionManager.pvpMissionType || ClientData.IsRifle(weapon)
        from buff in CardBuffs.OfWeapon(weapon, tables.Buffs.GetValueOrDefault)
        select buff;
}
