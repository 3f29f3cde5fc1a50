using System.Collections;

// Effects that don't belong to a projectile: a bomber's blast, a laser, a scope's glint.
public sealed partial class WeaponManager
{
    public static readonly string[] EffectPaths =
    [
        "Assets/Content/Base/Effects/Game/GenericExplosions/SuicideBomber/SuicideBomb.prefab",
        "Assets/Content/Base/Effects/Game/LaserSights/PF_PVP_PerkLaserSight.prefab",
        "Assets/Content/Base/Effects/Game/PVPGlint/PF_PVP_Glint.prefab",
    ];

    Dictionary<string, SceneObject> weaponHitEffectNameToPrefab = [];

    public IEnumerator LoadMiscWeaponsAsync()
    {
        weaponHitEffectNameToPrefab = [];
        foreach (var path in EffectPaths)
            yield return StartCoroutine(LoadAsset(path, weaponHitEffectNameToPrefab));
    }

    /// <summary>Loads a template for good, and registers it under its own name.</summary>
    public static IEnumerator LoadAsset(string assetPath, Dictionary<string, SceneObject> nameToAsset)
    {
        var asset = AssetManager.LoadAsset(assetPath, asyncLoad: true);
        if (!asset.Loaded)
            yield return asset;
        if (asset.Asset is SceneObject template)
            nameToAsset[template.Name] = template;
    }

    /// <summary>Finds a template by its name, or by a path that ends in that name.</summary>
    public static SceneObject? GetAssetObject(string assetPath, Dictionary<string, SceneObject>? nameToAsset) =>
        nameToAsset?.GetValueOrDefault(assetPath)
        ?? (
            assetPath.Split('/') is [_, .., var file]
                ? nameToAsset?.GetValueOrDefault(file) ?? nameToAsset?.GetValueOrDefault(file.Split('.')[0])
                : null
        );

    public SceneObject? GetWeaponHitEffectPrefab(string weaponName) =>
        GetAssetObject(weaponName, weaponHitEffectNameToPrefab);

    /// <param name="skinMaterials">The skin to stain. Nothing is made if the character is stained already.</param>
    public SceneObject? CreateVFX(
        string vfxName,
        Vector3 pos,
        Vector3 dir,
        Transform? parent,
        CharController? ownerChar,
        Material[]? skinMaterials
    )
    {
        if (skinMaterials != null && ownerChar?.SceneObject.GetBelow<BloodShaderController>() != null)
            return null;
        var effect = CreateVFX(vfxName, pos, parent);
        effect?.Transform.LookAt(pos + dir);
        if (skinMaterials != null)
            effect?.Get<BloodShaderController>()?.SetSkinMaterials(skinMaterials);
        return effect;
    }

    public SceneObject? CreateVFX(string vfxName, Vector3 pos, Transform? parent)
    {
        if (
            GetWeaponHitEffectPrefab(vfxName) is not { } template
            || ObjectPoolManager.Instance.Instantiate(template, pos, Quaternion.Identity) is not { } effect
        )
            return null;
        effect.Transform.Position = pos;
        if (parent.Alive())
            effect.Transform.SetParent(parent, keepWorldPose: true);
        else
            Ulvar.SceneManager.AddToPartition(effect, PartitionID.VFX);
        return effect;
    }
}
