/*
 * Fills the weapons pack with templates and writes the JSON table that tells which prefab a part
 * shows at each level. Fill() adds the scope picture first, because AddParts() writes its path
 * into the rows for the sights. Enemy weapons, muzzle flashes and effects are added without rows.
 */
namespace Vaskel.Content.Weapons;

/// <summary>Every part of every weapon in all its looks, with the table of looks for each level.</summary>
public sealed class WeaponsPack() : Pack("weapons")
{
    const int TopLevel = 10;

    public static IEnumerable<WeaponModel> PlayersWeapons() =>
        [
            Rifles.Warden(),
            Rifles.Sparrow(),
            Rifles.Anvil(),
            Rifles.Hush(),
            Rifles.Regent(),
            CloseWeapons.Rattler(),
            CloseWeapons.Harrow(),
            CloseWeapons.Magistrate(),
            CloseWeapons.Gavel(),
            CloseWeapons.Doorman(),
            CloseWeapons.Keyhole(),
        ];

    public override void Fill(PackWriter pack)
    {
        var scope = Add(pack, "Scope", ScopePicture.Make());
        // AddParts() is lazy, so this spread is what adds the templates to the pack; going through
        // it twice would add them twice.
        List<WeaponPrefabSet> sets = [.. PlayersWeapons().SelectMany(weapon => AddParts(pack, weapon, scope))];
        pack.AddFile(
            "VaskelPrefabSets.JSON",
            $"[\n{string.Join(",\n", sets.Select(set => UlvarJson.ToJson(set, UlvarJson.JsonLib.EngineJson)))}\n]"
        );
        Add(pack, "Enemies", EnemyWeapons.Carbine());
        Add(pack, "Enemies", EnemyWeapons.Marksman());
        Add(pack, "Enemies", EnemyWeapons.Launcher());
        foreach (var flash in MuzzleFlashes.All())
            pack.Add("Weapons/Effects.bundle", $"{WeaponModel.Folder}/Effects/{flash.Name}.prefab", flash);
        // Effects keep the path that the game already lists. Single() throws unless just one path
        // fits, and the slash stops a longer name with the same ending from matching.
        foreach (var effect in WeaponEffects.All())
            pack.Add(
                "Weapons/Effects.bundle",
                WeaponManager.EffectPaths.Single(path =>
                    path.EndsWith($"/{effect.Name}.prefab", StringComparison.Ordinal)
                ),
                effect
            );
    }

    static IEnumerable<WeaponPrefabSet> AddParts(PackWriter pack, WeaponModel weapon, string scope)
    {
        Add(pack, weapon.Name, weapon.BodyTemplate());
        Add(pack, weapon.Name, weapon.BoltTemplate());
        // Body and bolt get no rows, only the parts in the table do.
        foreach (var type in weapon.Parts.Keys)
        {
            var looks = Enumerable
                .Range(0, WeaponModel.Looks)
                .Select(look => Add(pack, weapon.Name, weapon.Template(type, look)))
                .ToArray();
            // Eleven levels share three looks: 0 to 3 give look 0, 4 to 7 look 1, and 8 to 10 look
            // 2.
            for (var level = 0; level <= TopLevel; level++)
                yield return new WeaponPrefabSet
                {
                    friendlyID = weapon.SetOf(type),
                    level = level,
                    setType = $"{type}",
                    prefab = looks[WeaponModel.LookAt(level)],
                    scopeOverlayPrefab = weapon.Scoped && type == CraftWeaponPartTypes.sights ? scope : "",
                };
        }
    }

    /// <summary>Returns the path by which the game asks for the template.</summary>
    static string Add(PackWriter pack, string bundle, SceneObject template)
    {
        // The path holds the template's name but not the bundle, so names must differ across
        // bundles too.
        var path = WeaponModel.PathOf(template);
        pack.Add($"Weapons/{bundle}.bundle", path, template);
        return path;
    }
}
