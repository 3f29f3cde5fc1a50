/// <summary>One character made from a skin. Its materials are its own, so it can be outlined or bleed alone.</summary>
public class CharacterSkinInstance : ScriptComponent, IGameAssetInstance, IPoolRecycleable
{
    const int OutlineUpdates = 3; // updates for which an outline outlasts the last request for it

    readonly OrderedDictionary<string, Renderer[]> partRendererMap = [];
    readonly List<DRCM> emptyDRCMList = [];
    SkinnedRenderer[] myRenderers = [];
    Material[] plainMaterials = []; // the originals of its own materials
    CharacterAvatarRoot? avatarRoot;
    Animator? myAnimator;
    DRCMCollection? drcmCollection;
    Colour outlineColor;
    bool outlineOn;
    int outlineFrames;

    /// <summary>The skin that the character was made from.</summary>
    public string fid { get; private set; } = "";

    public SceneObject GameObject => SceneObject;

    public Animator? Animator => myAnimator ??= AvatarRoot()?.SceneObject.GetBelow<Animator>(includeInactive: true);

    public Renderer[] Renderers => myRenderers;

    public Material[] Materials { get; private set; } = [];

    public string PooledInstanceName => Get<PoolObject>()?.PooledInstanceName ?? Name;

    /// <summary>Sets up a fresh copy: finds its parts, and gives the visible ones their own materials.</summary>
    public void OnAdded(string definitionID)
    {
        fid = definitionID;
        foreach (var part in SceneObject.GetAllBelow<SkinMaterialIndexer>(includeInactive: true))
            partRendererMap[part.BodyPartName()] = [.. part.SceneObject.GetAllBelow<Renderer>(includeInactive: true)];
        drcmCollection = Get<DRCMCollection>();
        myRenderers =
        [
            .. SceneObject.GetAllBelow<SkinnedRenderer>(includeInactive: true).Where(static skin => skin.Enabled),
        ];
        plainMaterials = [.. myRenderers.SelectMany(static renderer => renderer.SharedMaterials).OfType<Material>()];
        Materials = [.. myRenderers.SelectMany(static renderer => renderer.Materials).OfType<Material>()];
        if (AvatarRoot()?.SceneObject.GetBelow<LightProbeAnchor>() is { } anchor)
            Array.ForEach(myRenderers, renderer => renderer.ProbeAnchor = anchor.Transform);
    }

    public CharacterAvatarRoot? AvatarRoot()
    {
        if (avatarRoot != null)
            return avatarRoot;
        var found = SceneObject.GetAllBelow<CharacterAvatarRoot>(includeInactive: true);
        if (found.Count != 1)
            Log.Error($"Incorrect avatar root setup : {Name}", this);
        return avatarRoot = found.FirstOrDefault();
    }

    /// <summary>The meshes that bullets can hit.</summary>
    public List<DRCM> DRCMs() => drcmCollection?.DRCMS ?? emptyDRCMList;

    public IReadOnlyList<string> BodyPartIDs() => partRendererMap.Keys;

    public int BoneID(string name) => CharacterManager.BoneIDFromName(name);

    public Transform? BoneTransform(int id) => AvatarRoot()?.FindBone(CharacterManager.BoneNameFromID(id));

    public void Show(bool state)
    {
        foreach (var renderer in myRenderers)
            renderer.Enabled = state;
    }

    /// <summary>Shows or hides the named parts, as far as the character has them.</summary>
    public void Show(bool state, IEnumerable<string> partIDs)
    {
        foreach (var id in partIDs)
        {
            foreach (var renderer in partRendererMap.GetValueOrDefault(id, []))
                renderer.Enabled = state;
        }
    }

    public void SetSkinBounds(Bounds bounds)
    {
        foreach (var renderer in myRenderers)
            renderer.LocalBounds = bounds;
    }

    public void SetSkinUpdateOffscreen(bool updateOffscreen)
    {
        foreach (var renderer in myRenderers)
            renderer.UpdateWhenOffScreen = updateOffscreen;
    }

    public void SetShadowCastReceive(bool cast, bool receive)
    {
        foreach (var renderer in myRenderers)
            (renderer.CastShadows, renderer.ReceiveShadows) = (cast, receive);
    }

    public void SetOutlineColor(Colour colour) => outlineColor = colour;

    public void ShowOutline(bool show)
    {
        (outlineOn, outlineFrames) = (show, 0);
        var shader = GameResourceHolder.GetReferencedShader(show ? "Ulvar/PlayerOutline" : "Ulvar/Player");
        foreach (var material in Materials)
        {
            if (material.Shader != shader)
                material.Shader = shader;
            if (show)
                material.SetColour("_OutlineColor", outlineColor);
        }
    }

    /// <summary>Counts one update. An outline ends after a few unless it is requested again.</summary>
    public void FadeOutlineColour()
    {
        if (outlineOn && ++outlineFrames == OutlineUpdates)
            ShowOutline(false);
    }

    public void EndOutline()
    {
        if (outlineOn)
            ShowOutline(false);
    }

    public void PoolObject_Warmup() { }

    public void PoolObject_Start() { }

    /// <summary>Restores the materials, so that the next user gets no outline, tint, blood or light.</summary>
    public void PoolObject_OnDestroy()
    {
        (outlineOn, outlineFrames) = (false, 0);
        for (var i = 0; i < Materials.Length; i++)
            Materials[i].LookLike(plainMaterials[i]);
    }

    protected override void OnDestroyed() => Array.ForEach(Materials, static material => material.Destroy());
}
