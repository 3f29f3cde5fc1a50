/*
 * Adds up the points of all cards a player has and stores the three sums as amounts of his. The
 * sums are made anew on each call, so Update has to run after cards change, and before anything
 * that reads the gear points, such as the count of perk slots.
 */
namespace Vaskel.GameServer;

/// <summary>The points that all of a player's gear, perks and weapons are worth. The game only reads them.</summary>
static class Ratings
{
    public static void Update(Player player, Tables tables)
    {
        long gear = 0;
        long perks = 0;
        long weapons = 0;
        foreach (var card in player.Cards)
        {
            switch (tables.Card(card.FID))
            {
                case GearCardDefinition piece:
                    gear += piece.gearPoints;
                    break;
                case PerkCardDefinition perk:
                    perks += perk.perkPoints;
                    break;
                case WeaponCardDefinition weapon:
                    // Parts count through the weapon they belong to; a part's own card adds
                    // nothing in this switch.
                    weapons +=
                        weapon.weaponPoints + weapon.initialParts.Sum(part => PointsOfPart(part, player, tables));
                    break;
            }
        }
        Set(Commodities.GearPoints, gear);
        Set(Commodities.PerkPoints, perks);
        Set(Commodities.WeaponPoints, weapons);

        // Adds only the difference, so that the amount ends at the sum: with 120 stored, a sum of
        // 150 adds 30 and one of 100 takes 20 away.
        void Set(string commodity, long points)
        {
            if (points != player.Amount(commodity))
                player.Add(commodity, points - player.Amount(commodity));
        }
    }

    static int PointsOfPart(string firstLevel, Player player, Tables tables)
    {
        if (tables.Card(firstLevel) is not WeaponPartCardDefinition first)
            return 0;
        // The part's card can be on any row of its chain, so each is tried. If there is no card,
        // the first row's points count.
        foreach (var level in tables.Chain(first))
        {
            if (player.FindCard(level.friendlyID) is { } card)
                return level.PointsAt(card.Value, tables.Card(level.levelUpID) as WeaponPartCardDefinition);
        }
        return first.weaponPoints;
    }
}
