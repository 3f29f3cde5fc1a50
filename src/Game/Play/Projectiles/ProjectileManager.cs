using System.Collections;
using Ulvar;

/// <summary>Knows the kinds of bullet, keeps those in use loaded, and shows their effects.</summary>
public sealed class ProjectileManager : MonoSingletonAuto<ProjectileManager>
{
    /// <summary>The bullet of an ordinary rifle.</summary>
    public const string PlainBullet = "attributeProjVaskel";

    readonly Dictionary<string, ProjectileDef> projectileDefsMap = [];
    AssetBlob? projectileAssets;

    public int EnumerateData() => 1;

    public void LoadData() => DataTable.Request<ProjectileDef>("ProjectileDefs.JSON", ReadTable);

    /// <summary>Replaces all known kinds with those of a table.</summary>
    public void ReadTable(List<ProjectileDef> rows)
    {
        projectileDefsMap.Clear();
        foreach (var def in rows)
        {
            if (!projectileDefsMap.TryAdd(def.friendlyID, def))
                Log.Error($"[PROJECTILE] The table has {def.friendlyID} twice; the first one counts");
        }
    }

    public ProjectileDef? GetProjectileDef(string? friendlyID) => projectileDefsMap.GetValueOrDefault(friendlyID ?? "");

    /// <summary>The kind that a weapon fires; a plain bullet if its card names none that exists.</summary>
    public ProjectileDef? FiredBy(WeaponCardDefinition weapon) =>
        GetProjectileDef(weapon.projectileID) ?? GetProjectileDef(PlainBullet);

    /// <summary>Loads what these weapons fire, and only then unloads the rest, so that shared assets stay.</summary>
    /// <param name="del">Called at the end with false, since missing assets just aren't shown.</param>
    public IEnumerator LoadProjectilesAsync(IEnumerable<string> weaponIDs, Action<bool>? del = null)
    {
        var kinds = weaponIDs.Select(WeaponManager.WeaponDefinition).OfType<WeaponCardDefinition>().Select(FiredBy);
        yield return LoadKinds([.. kinds.OfType<ProjectileDef>().Distinct()]);
        del?.Invoke(false);
    }

    public IEnumerator LoadKinds(IReadOnlyList<ProjectileDef> defs)
    {
        var timing = new Utils.DebugTimeSpan("Projectiles loading");
        var assets = new AssetBlob(defs.SelectMany(static def => def.AssetNames()).OfType<string>());
        yield return StartCoroutine(assets.LoadAndYield(asyncLoad: true));
        projectileAssets?.Unload();
        projectileAssets = assets;
        WarmUpProjectileAssets(defs);
        timing.Log();
    }

    public IEnumerator UnloadProjectilesAsync()
    {
        projectileAssets?.Unload();
        projectileAssets = null;
        yield break;
    }

    /// <summary>A loaded template; null for any other name.</summary>
    public SceneObject? GetAssetObjByName(string? assetName) =>
        string.IsNullOrEmpty(assetName) ? null : projectileAssets?.GetAssetRef(assetName)?.GetAsset<SceneObject>();

    /// <summary>Shows an effect that faces a direction; null if it isn't loaded or its pool is used up.</summary>
    /// <param name="parent">Null for an effect that stays where it is until the level ends.</param>
    public SceneObject? CreateVFX(string? vfxName, Vector3 pos, Vector3 dir, Transform? parent = null)
    {
        if (GetAssetObjByName(vfxName) is not { } template)
            return null;
        var rotation = Rotation.Looking(dir);
        var effect =
            template.Get<PoolObject>() != null
                ? ObjectPoolManager.Instance.Instantiate(template, pos, rotation)
                : template.Copy(pos, rotation);
        if (!effect.Alive())
            return null;
        if (parent.Alive())
            effect.Transform.Parent = parent;
        else
            SceneManager.AddToPartition(effect, PartitionID.VFX);
        return effect;
    }

    /// <summary>Makes a wound bleed on skin and ground. Nobody gets a second one while he is bleeding.</summary>
    public void CreateVFXDecal(
        string? vfxName,
        string? puddleDecalName,
        Vector3 pos,
        Vector3 dir,
        RagdollDeath2? ragdoll,
        Transform? parent,
        CharController? ownerChar,
        Material[]? skinMaterials
    )
    {
        if (
            skinMaterials != null
            && ownerChar.Alive()
            && ownerChar.SceneObject.GetBelow<BloodShaderController>() != null
        )
            return;
        if (CreateVFX(vfxName, pos, dir, parent) is not { } effect)
            return;
        if (skinMaterials != null)
            effect.GetBelow<BloodShaderController>()?.SetSkinMaterials(skinMaterials);
        if (CreateVFX(puddleDecalName, pos, dir, effect.Transform)?.Get<Decal>() is { } puddle && ragdoll.Alive())
            ragdoll.SetPuddleDecal(puddle);
    }

    /// <summary>Prepares everything that a shot shows, so that the first shot doesn't hold up its frame.</summary>
    public void WarmUpProjectileAssets(IEnumerable<ProjectileDef> defs)
    {
        var names = defs.SelectMany(static def => def.AssetNames()).Distinct();
        SceneObject[] templates = [.. names.Select(GetAssetObjByName).OfType<SceneObject>()];
        GameAssetManager.TouchMaterials(templates);
        ObjectPoolManager.Instance.WarmUpObjectPools([
            .. templates.Select(static template => template.Get<PoolObject>()).OfType<PoolObject>(),
        ]);
    }
}
