using Ulvar.PrefabLinkInternals;

namespace Ulvar;

/// <summary>
/// Puts a copy of a template below its object, and applies the changes that an author made to this copy. Templates may
/// contain links themselves.
/// </summary>
public sealed partial class PrefabLink : ScriptComponent, IPoolRecycleable
{
    [Authored]
    SceneObject? prefabLink; // the template

    [Authored]
    SceneObject? prefabInstance;

    // What the author changed. Texts are referred to by their hashes.
    public string[] stringPool = [];
    public byte[] dataStream = []; // values that don't fit into a number
    public PrefabComponentInfo[] prefabComponentInfo = [];
    public ComponentFieldInfo[] componentFieldInfo = [];
    public ComponentPropertyInfo[] componentPropertyInfo = [];
    public ComponentPropertyModificationInfo[] componentPropertyModificationInfo = [];
    public ComponentGameObjectInfo[] componentGameObjectInfo = [];
    public PrefabGameObjectInfo[] prefabGameObjectInfo = [];
    public EngineObject?[] objectReferenceInfo = [];
    public SceneObject? prefabGameObjectContainer; // contains the originals of the added objects

    readonly List<SceneObject> addedObjects = [];
    PrefabLink? parentPrefabLink; // the link whose template contained this one
    PrefabRoot? prefabRoot; // of the template that contained this link

    /// <summary>The version of the format in which the changes are stored.</summary>
    [Authored("prefabLinkVersion")]
    public int Version { get; set; } = 10;

    /// <summary>Null before <see cref="Wake"/>.</summary>
    public SceneObject? PrefabInstance => prefabInstance;

    /// <summary>If there is no template: the path of a loaded asset to use instead.</summary>
    [Authored("prefabLinkAssetGuid")]
    public string PrefabLinkAssetGuid { get; set; } = "";

    public SceneObject? PrefabLinkObject
    {
        get =>
            prefabLink.Alive() || PrefabLinkAssetGuid.Length == 0
                ? prefabLink
                : AssetManager.FindAsset(PrefabLinkAssetGuid)?.GetAsset<SceneObject>();
        set => prefabLink = value;
    }

    /// <summary>Creates the copy now, for callers that need its contents. Only the first call has an effect.</summary>
    public void Wake()
    {
        if (prefabInstance.Alive())
            return;
        CreatePrefab(null);
        ReleaseTemplate();
        ReleaseModifications();
    }

    /// <summary>Whether the author added the object to the copy.</summary>
    public bool ContainsGameObject(SceneObject item) => addedObjects.Contains(item);

    void IPoolRecycleable.PoolObject_Warmup() => Wake();

    void IPoolRecycleable.PoolObject_Start() { }

    void IPoolRecycleable.PoolObject_OnDestroy() { }

    protected override void OnWake() => Wake();

    protected override void OnDestroyed()
    {
        prefabInstance?.Destroy();
        prefabGameObjectContainer?.Destroy();
    }

    void CreatePrefab(PrefabLink? parent)
    {
        if (prefabInstance.Alive() || PrefabLinkObject is not { } template || !template.Alive())
            return;
        if (IsWithin(template, parent))
        {
            Log.Error($"[LINK] {template.Name} holds a link to itself; that link stays empty", this);
            ReleaseTemplate(); // otherwise it would try again when it wakes
            return;
        }
        if (Helper.InstantiateDisabled(template) is not { } copy)
            return;
        prefabInstance = copy;
        parentPrefabLink = parent;
        copy.Name = template.Name;
        Helper.SetParentLocal(copy, Transform);
        prefabRoot = SceneObject.GetAbove<PrefabRoot>(includeInactive: true);
        foreach (var nested in copy.GetAllBelow<PrefabLink>(includeInactive: true))
            nested.CreatePrefab(this);
        FindLinks();
        ApplyModifications();
        copy.Active = template.Active;
        AddObjects();
    }

    /// <summary>Whether the link is inside a copy of its own template, which would never end.</summary>
    bool IsWithin(SceneObject template, PrefabLink? parent)
    {
        var isWithin = Transform.IsBelow(template.Transform);
        for (; parent != null && !isWithin; parent = parent.parentPrefabLink)
            isWithin = parent.PrefabLinkObject == template;
        return isWithin;
    }

    void ReleaseTemplate() => (prefabLink, PrefabLinkAssetGuid) = (null, "");

    /// <summary>Releases what is needed only once.</summary>
    void ReleaseModifications()
    {
        stringPool = [];
        dataStream = [];
        prefabComponentInfo = [];
        componentFieldInfo = [];
        componentPropertyInfo = [];
        componentPropertyModificationInfo = [];
        componentGameObjectInfo = [];
        prefabGameObjectInfo = [];
        objectReferenceInfo = [];
    }
}
