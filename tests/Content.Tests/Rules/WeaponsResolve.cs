/*
 * Follows each weapon card to what it needs in other tables, packs and sound banks, and reports
 * what isn't there. Lacks looks at one weapon at a time. Levels follows a part through its
 * upgrades, for the sounds in Lacks and for the look in Check, which has Gaps compare the part's
 * prefab set with the levels that it can reach. The last check starts from the prefab sets
 * instead, whether or not a weapon uses them.
 */
namespace Vaskel.Content.Tests;

/// <summary>Every weapon has its models at every level, its settings, its arms and its sound.</summary>
sealed class WeaponsResolve : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        var cards = content.Table<AllTheCards>("AllTheCards2.JSON");
        var sets = content.Table<List<WeaponPrefabSet>>("VaskelPrefabSets.JSON");
        // A part's prefab set comes from its first level and the top from its last, and parts that
        // agree in both are checked once. A part without a definition or a set is passed over.
        return
        [
            .. cards.weaponCardDefinitions.SelectMany(weapon =>
                Lacks(weapon, cards, content).Select(what => $"{weapon.friendlyID} lacks {what}")
            ),
            .. cards
                .weaponCardDefinitions.SelectMany(static weapon => weapon.initialParts)
                .Select(id => Levels(id, cards))
                .Where(static levels => levels is [{ prefabSet.Length: > 0 }, ..])
                .Select(static levels => (levels[0].prefabSet, levels[^1].level))
                .Distinct()
                .SelectMany(look => Gaps(look.prefabSet, look.level, sets)),
            .. sets.SelectMany(static set => new[] { set.prefab, set.scopeOverlayPrefab })
                .Where(path => path.Length > 0 && !content.AssetPaths.Contains(path))
                .Distinct()
                .Select(static path => $"{path} is in a prefab set, but in no pack"),
        ];
    }

    static IEnumerable<string> Lacks(WeaponCardDefinition weapon, AllTheCards cards, ShippedContent content)
    {
        // All holds for an empty list, so a weapon without models needs the test for length.
        if (weapon.prefabs.Length == 0 || !weapon.prefabs.All(content.AssetPaths.Contains))
            yield return "a model";
        if (
            !content
                .Table<List<WeaponTypeSettings>>("VaskelWeaponTypeSettings.JSON")
                .Exists(type => type.friendlyID == weapon.weaponTypeSettingsID)
        )
            yield return $"the type settings \"{weapon.weaponTypeSettingsID}\"";
        if (
            !content
                .All<AnimResourceHolder>()
                .Any(holder =>
                    holder.Component.animControllerData.Exists(arms => arms.key == $"ARMS_{weapon.animSetName}")
                )
        )
            yield return $"arms for \"{weapon.animSetName}\"";
        if (weapon.projectileID.Length == 0)
            yield return "a projectile";
        if (weapon.bulletSpeed <= 0 || weapon.bulletLifetime <= 0)
            yield return "a bullet that flies";
        // Parts without a shot sound are skipped, but the weapon's own is added after that filter,
        // so an empty one is looked up too. A looping weapon that the menu shows, with the shot
        // "Wpn/Gun", needs that sound, "Wpn/Gun_Release" and "Wpn/Gun_Single".
        var shots = weapon
            .initialParts.SelectMany(id => Levels(id, cards))
            .Select(static part => part.prtShotSound)
            .Where(static sound => sound != "")
            .Append(weapon.wpnShotSound);
        // A run of shots is a loop with an end. The player's last shot in a mission sounds alone.
        string[] forms =
            !weapon.wpnShotLooping ? [""]
            : weapon.hideInMenu ? ["", "_Release"]
            : ["", "_Release", "_Single"];
        var sounds = shots.SelectMany(shot => forms.Select(form => shot + form));
        foreach (
            var sound in sounds.Except(
                content
                    .Stored.SelectMany(static things => things.OfType<SoundBank>())
                    .SelectMany(static bank => bank.events)
                    .Select(static sound => sound.name)
            )
        )
            yield return $"the sound \"{sound}\"";
    }

    /// <summary>A part's definitions from the first on, whose look serves them all.</summary>
    static List<WeaponPartCardDefinition> Levels(string id, AllTheCards cards)
    {
        List<WeaponPartCardDefinition> levels = [];
        // The chain ends where no part has the next id, so an unknown id gives an empty list. The
        // ids must not lead back to an earlier level, or the walk has no end.
        while (cards.wpartCardDefinitions.FirstOrDefault(part => part.friendlyID == id) is { } next)
        {
            levels.Add(next);
            id = next.levelUpID;
        }
        return levels;
    }

    /// <summary>
    /// Levels count from 0, so a top of 2 needs three records; with only 0 and 2 there, level 1 is
    /// reported.
    /// </summary>
    static IEnumerable<string> Gaps(string set, int top, List<WeaponPrefabSet> sets) =>
        Enumerable
            .Range(0, top + 1)
            .Except(sets.Where(record => record.friendlyID == set).Select(static record => (int)record.level))
            .Select(level => $"The prefab set {set} has no level {level}");
}
