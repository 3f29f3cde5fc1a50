/*
 * Lets a player duel if at least one of his rifles meets all the demands by itself; strengths of
 * two rifles don't add up. IsOpenTo hands StatOf to the comparison, which asks it for the rifle's
 * values.
 */
using Stat = WeaponManager.WeaponStatID;

namespace Vaskel.GameServer;

/// <summary>What a rifle must be able to do before its owner may duel, worked out as the game does.</summary>
static class DuelEntry
{
    public static bool IsOpenTo(Player player, Tables tables)
    {
        var demands = new MissionWeaponSpec(tables.Consts.pvpEntryWeaponSpecs, merge: null, tables.Card);
        return tables.Consts.pvpEnabled
            && demands.CompareType(MissionManager.rifleMissionType)
            && player
                .Cards.Select(card => tables.Card(card.FID))
                .OfType<WeaponCardDefinition>()
                .Any(weapon =>
                    weapon.weaponType == MissionManager.rifleMissionType
                    && !demands.Shortfalls(stat => StatOf(weapon, stat, player, tables)).Any()
                );
    }

    static float StatOf(WeaponCardDefinition weapon, Stat stat, Player player, Tables tables)
    {
        var parts = weapon.initialParts.Select(tables.Card).OfType<WeaponPartCardDefinition>();
        // A statistic that none of the weapon's initial parts provides counts as 0.
        if (parts.FirstOrDefault(part => part.Provides(stat)) is not { } first)
            return 0;
        // Takes the first link of the chain that the player owns, or the initial part if he owns
        // none.
        var part = tables.Chain(first).FirstOrDefault(link => player.FindCard(link.friendlyID) != null, first);
        var next = tables.Card(part.levelUpID) as WeaponPartCardDefinition;
        var level = part.level + (player.FindCard(part.friendlyID)?.Value ?? 0);
        // Progress stops at the next part's level: level 3 with a card value of 2 makes 5, but
        // counts as 4 if the next part has level 4. Without a next part, it stays at 3.
        return part.StatOnLine(stat, Math.Min(level, (next ?? part).level), next);
    }
}
