using Ulvar;

// Puts the parts on the rig.
public partial class CharacterSkinFactory
{
    const int SlotsOfBareRenderer = 4;

    readonly OrderedDictionary<string, SceneObject> partGameObjectMap = [];
    readonly List<MoveObjectToRig> movedToRig = []; // they belong to the parts, but no longer hang below them
    SceneObject? rootGo;
    CharacterAvatarRoot? avatarRoot;

    /// <summary>Builds the character while inactive, so that none of it wakes before it is complete.</summary>
    protected SceneObject CreateSkin(SceneObject rig)
    {
        DestroySkin();
        rootGo = new SceneObject(SkinName) { Active = false };
        avatarRoot = InstantiatePartI(rig, "AVTR").GetOrAdd<CharacterAvatarRoot>();
        avatarRoot.SetupColliders();
        InstantiateAndRemapParts();
        return rootGo;
    }

    /// <summary>Puts the parts that are now loaded on the rig, replacing those that it wears.</summary>
    protected void InstantiateAndRemapParts()
    {
        TakeOffParts();
        foreach (var (key, asset) in partAssetsMap)
        {
            if (asset.GetAsset<SceneObject>() is not { } template)
                continue;
            partGameObjectMap[key] = InstantiatePartI(template, key);
            partGameObjectMap[key].GetOrAdd<SkinMaterialIndexer>().OnAdd(key);
            movedToRig.AddRange(partGameObjectMap[key].GetAllBelow<MoveObjectToRig>(includeInactive: true));
        }
        foreach (var (key, asset) in partAssetsMap)
        {
            if (asset.GetAsset<Material>() is { } material)
                Override(key, material);
        }
        var ownBones = BindToRig();
        CharacterPartCompatibility.UpdateCompatibleParts(rootGo!);
        rootGo!.GetOrAdd<DRCMCollection>().SetDRCMs(rootGo.GetAllBelow<DRCM>(includeInactive: true));
        avatarRoot!.ReparentObjects();
        foreach (var reparenter in partGameObjectMap.Values.SelectMany(SwitchedOn.Below<AvatarReparenter>).ToList())
            reparenter.Reparent(avatarRoot);
        Prune(ownBones);
    }

    void DestroySkin()
    {
        rootGo?.Destroy();
        (rootGo, avatarRoot) = (null, null);
        movedToRig.Clear();
        partGameObjectMap.Clear();
    }

    void TakeOffParts()
    {
        foreach (var part in partGameObjectMap.Values)
        {
            part.GetAllBelow<AvatarReparenter>(includeInactive: true).ForEach(static moved => moved.DestroyChildren());
            part.DestroyNow();
        }
        foreach (var moved in movedToRig.Where(static moved => moved.Alive()))
            moved.SceneObject.DestroyNow();
        movedToRig.Clear();
        partGameObjectMap.Clear();
    }

    SceneObject InstantiatePartI(SceneObject template, string partName)
    {
        var copy = template.Copy(rootGo!.Transform);
        copy.Transform.LocalPosition = Vector3.Zero;
        copy.Name = $"{partName} : {template.Name} {copy.InstanceId}";
        // Nothing wakes by itself here, but linked prefabs must be dressed with the rest.
        copy.GetAllBelow<PrefabLink>(includeInactive: true).ForEach(static link => link.Wake());
        return copy;
    }

    /// <summary>Hides the rig's own meshes, which only list its bones. Returns the bones that parts brought.</summary>
    List<Transform> BindToRig()
    {
        var skeletons = SwitchedOn.Below<SkinnedRenderer>(avatarRoot!.SceneObject);
        skeletons.ForEach(static skeleton => skeleton.Enabled = false);
        var ownBones = new List<Transform>();
        foreach (
            var renderer in partGameObjectMap.Values.SelectMany(static part => part.GetAllBelow<SkinnedRenderer>(true))
        )
        {
            ownBones.AddRange(renderer.Bones.OfType<Transform>());
            CharacterManager.RemapSkinParts(renderer, skeletons);
        }
        return ownBones;
    }

    /// <summary>Removes bones that carry nothing any more, or every copy of the character would have them.</summary>
    static void Prune(List<Transform> bones)
    {
        for (var i = bones.Count - 1; i >= 0; i--)
        {
            if (bones[i].Alive() && bones[i] is { ChildCount: 0, SceneObject.Components.Length: 1 })
                bones[i].SceneObject.DestroyNow();
        }
    }

    /// <param name="key">A part and one of its slots, such as "Body|1". Any other text does nothing.</param>
    void Override(string key, Material material)
    {
        if (key.Split('|') is not [var name, var number] || !int.TryParse(number, out var slot))
            return;
        if (
            !partGameObjectMap.TryGetValue(name, out var part)
            || part.GetBelow<SkinnedRenderer>(true) is not { } renderer
        )
            return;
        var slots = renderer.SharedMaterials is { Length: > 0 } present ? present : new Material?[SlotsOfBareRenderer];
        var place = part.Get<SkinMaterialIndexer>()!.RemappedMaterialSlot(slot);
        if ((uint)slot >= slots.Length || (uint)place >= slots.Length)
            return;
        slots[place] = material;
        renderer.SharedMaterials = slots;
    }
}
