/*
 * Compares, for each mission that advises a damage level, the hits an enemy takes at that level
 * with the hits at each lower level the mission allows. Campaign regions lead to mission tables,
 * and a mission's texts give the weapon part, the levels and the enemies' health. Damage takes
 * those texts apart, DamageAt works out a level's damage, and Hits turns it into whole shots.
 */
using System.Globalization;

namespace Vaskel.Content.Tests;

/// <summary>
/// Where a mission advises more damage than it requires, its enemies fall to one hit fewer with it, and not before. Else a
/// player would have paid for nothing.
/// </summary>
sealed class AdviceIsFelt : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        var parts = content
            .Table<AllTheCards>("AllTheCards2.JSON")
            .wpartCardDefinitions.ToDictionary(static part => part.friendlyID);
        foreach (var region in DataTable.Read<MetaCampaignData>(content.Text(MissionManager.CampaignFile)))
        {
            var file = $"{region.regionID}.JSON";
            foreach (var row in DataTable.Read<MetaMissionData>(content.Text(file)))
            {
                // No match means that the mission advises no damage, so there is nothing to
                // compare.
                if (Damage(row.recWeaponSpecSL3) is not var (part, advised))
                    continue;
                // Cuts off the 12 characters of \"enemyHealth:\". Single throws if a mission has
                // no such entry or more than one.
                var health = Number(row.missionVars!.Single(entry => entry.StartsWith("enemyHealth:"))[12..]);
                // Starts at the required level, or 0 without one. With health 100, 30 damage takes
                // 4 hits and 34 takes 3, so the advice is felt; 36 against 34 would be a fault,
                // both taking 3.
                for (var level = Damage(row.minWeaponSpecSL3)?.Level ?? 0; level < advised; level++)
                {
                    if (Hits(level) <= Hits(advised))
                        yield return $"{file}: {row.UID} {row.missionID} advises level {advised} of {part}, which is no better than {level}";
                }

                int Hits(int level) => (int)MathF.Ceiling(health / DamageAt(parts[part], level));
            }
        }

        float DamageAt(WeaponPartCardDefinition first, int level)
        {
            // The first card names the last of its line, and levels between are blended: from 10
            // to 20 damage over 10 levels, level 3 gives 13.
            var last = parts[first.levelUpID];
            return Blend.Linear(first.damage, last.damage, (float)level / last.level);
        }
    }

    // Such as "Damage:wpartRifleR1Ammo_0:3".
    static (string Part, int Level)? Damage(string[]? spec) =>
        spec?.FirstOrDefault(static line => line.StartsWith("Damage:wpart"))?.Split(':') is [_, var part, var level]
            ? (part, (int)Number(level))
            : null;

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
