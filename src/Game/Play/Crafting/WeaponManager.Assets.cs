using System.Collections;

// Finds the templates that a weapon needs, and loads them.
public sealed partial class WeaponManager
{
    /// <summary>Takes the place of a weapon's id for somebody unarmed.</summary>
    public const string Unarmed = "UNARMED";

    const string FactoryPrefix = "PF:";

    AssetBlob? crewWeaponAssets;
    List<string> crewWeaponPaths = [];

    /// <summary>Null if the template isn't loaded.</summary>
    public static SceneObject? LoadedTemplate(string path) =>
        path.Length > 0 ? AssetManager.FindAsset(path)?.Asset as SceneObject : null;

    /// <summary>Adds what the player's weapons need, including the parts that he has fitted.</summary>
    public void GetCrewWeapons(IEnumerable<string> weaponIDs, AssetBlob assetBlob) =>
        assetBlob.AddAssets(FittedPaths(weaponIDs));

    /// <summary>Adds what weapons need without any upgrades.</summary>
    public void GetBaseWeaponAssets(IEnumerable<string> weaponIDs, AssetBlob assetBlob)
    {
        foreach (var weapon in Definitions(weaponIDs))
            assetBlob.AddAssets(
                weapon.prefabs.Concat(weapon.BaseParts().SelectMany(static part => part.GetPrefabPaths(0)))
            );
    }

    /// <summary>The factory identifiers of the parts of a character's weapon.</summary>
    /// <param name="fitted">Whether it has the player's upgrades.</param>
    public List<string> GetWeaponAssets(string? weaponID, bool fitted = false) =>
        [
            .. (fitted ? FittedParts(weaponID) : PlainParts(weaponID))
                .SelectMany(static part => part.GetPrefabPaths())
                .Select(static path =>
                    path.StartsWith(FactoryPrefix, StringComparison.Ordinal) ? path : FactoryPrefix + path
                ),
        ];

    public void EnumerateCrewWeaponIDs(List<string> weaponIDs) =>
        weaponIDs.AddRange(craftingEditor.weaponTypeToBaseID.Values);

    /// <summary>Builds weapons without upgrades. The caller then owns the models and their assets.</summary>
    public IEnumerator LoadAndCreateWeaponsAsync(
        IReadOnlyList<string> baseIDs,
        Action<AssetBlob, List<SceneObject>>? del
    )
    {
        var assets = new AssetBlob();
        GetBaseWeaponAssets(baseIDs, assets);
        yield return StartCoroutine(assets.LoadAndYield(asyncLoad: false));
        List<SceneObject> models = [];
        foreach (var id in baseIDs)
        {
            var parts = craftingEditor
                .weaponBaseIDToCraftWeaponMap.GetValueOrDefault(id)
                ?.partTypeToCraftingPartsMap.Values;
            models.Add(
                ComposeMetaWeaponAndTransitions(
                    ModelName(id),
                    null,
                    parts?.SelectMany(static all => all.Take(1)) ?? []
                ).SceneObject
            );
        }
        del?.Invoke(assets, models);
    }

    /// <summary>Brings the crafting editor's models of the player's weapons up to date.</summary>
    public IEnumerator LoadAndCreateCrewWeaponsAsync(IReadOnlyList<string> baseIDs, Action? del)
    {
        var paths = FittedPaths(baseIDs).Distinct().Order().ToList();
        if (!paths.SequenceEqual(crewWeaponPaths))
        {
            crewWeaponPaths = paths;
            // The old assets are unloaded last, so that no model is ever without its assets.
            var assets = new AssetBlob(paths);
            yield return StartCoroutine(assets.LoadAndYield(asyncLoad: true));
            crewWeaponAssets?.Unload();
            crewWeaponAssets = assets;
        }
        foreach (var id in baseIDs)
            yield return StartCoroutine(craftingEditor.RefreshCraftWeapon_Async(id, null));
        yield return Wait.EndOfFrame;
        del?.Invoke();
    }

    static IEnumerable<WeaponCardDefinition> Definitions(IEnumerable<string> weaponIDs) =>
        weaponIDs.Select(WeaponDefinition).OfType<WeaponCardDefinition>();

    IEnumerable<string> FittedPaths(IEnumerable<string> weaponIDs) =>
        Definitions(weaponIDs)
            .SelectMany(weapon =>
                Enum.GetNames<CraftWeaponPartTypes>()
                    .Select(type => GetWeaponPartPrefabSet(weapon, type))
                    .SelectMany(static set => new[] { set?.prefab ?? "", set?.scopeOverlayPrefab ?? "" })
                    .Concat(weapon.prefabs)
            )
            .Where(static path => path.Length > 0);

    /// <summary>All parts of a weapon as the player has them now.</summary>
    IEnumerable<CraftingPart> FittedParts(string? weaponID)
    {
        if (weaponID == null || !craftingEditor.weaponBaseIDToCraftWeaponMap.TryGetValue(weaponID, out var weapon))
            return [];
        NoteFittedParts(weaponID, weapon);
        return weapon.FittedParts();
    }

    /// <summary>The body, the bolt and all other parts of a weapon before any upgrade.</summary>
    IEnumerable<CraftingPart> PlainParts(string? weaponID)
    {
        if (
            WeaponDefinition(weaponID) is not { } card
            || !craftingEditor.weaponBaseIDToCraftWeaponMap.TryGetValue(card.friendlyID, out var weapon)
        )
            return [];
        string[] types =
        [
            nameof(CraftWeaponPartTypes.body),
            nameof(CraftWeaponPartTypes.bolt),
            .. card.BaseParts().Select(static part => part.wpart),
        ];
        return types.SelectMany(weapon.PartsOf).Where(static part => part.level == 0);
    }
}
