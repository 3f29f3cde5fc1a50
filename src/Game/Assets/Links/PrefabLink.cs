using Ulvar.PrefabLinkInternals;

namespace Ulvar;

/// <summary>
/// Puts a copy of a template below its object, and makes the changes there that an author made to this one copy. Templates
/// may hold links themselves.
/// </summary>
public sealed partial class PrefabLink : ScriptComponent, IPoolRecycleable
{
    [Authored]
    SceneObject? prefabLink; // the template

    [Authored]
    SceneObject? prefabInstance;

    // What the author changed. Texts are known by their hashes.
    public string[] stringPool = [];
    public byte[] dataStream = []; // values that need more than a number
    public PrefabComponentInfo[] prefabComponentInfo = [];
    public ComponentFieldInfo[] componentFieldInfo = [];
    public ComponentPropertyInfo[] componentPropertyInfo = [];
    public ComponentPropertyModificationInfo[] componentPropertyModificationInfo = [];
    public ComponentGameObjectInfo[] componentGameObjectInfo = [];
    public PrefabGameObjectInfo[] prefabGameObjectInfo = [];
    public EngineObject?[] objectReferenceInfo = [];
    public SceneObject? prefabGameObjectContainer; // holds the originals of the added objects

    readonly List<SceneObject> addedObjects = [];
    PrefabLink? parentPrefabLink; // whose template this link came with
    PrefabRoot? prefabRoot; // of the template that this link came with

    /// <summary>Of the form in which the changes are stored.</summary>
    [Authored("prefabLinkVersion")]
    public int Version { get; set; } = 10;

    /// <summary>None before <see cref="Wake"/>.</summary>
    public SceneObject? PrefabInstance => prefabInstance;

    /// <summary>Where there is no template: the path of one among the loaded assets.</summary>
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

    /// <summary>Makes the copy now, for those who need what is in it. Happens once; later calls do nothing.</summary>
    public void Wake()
    {
        if (prefabInstance.Alive())
            return;
        CreatePrefab(null);
        ReleaseTemplate();
        ReleaseModifications();
    }

    /// <summary>Whether the object is one that the author added to the copy.</summary>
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
            ReleaseTemplate(); // else it would try again when it wakes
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

    /// <summary>Whether the link stands in a copy of its own template, which would never end.</summary>
    bool IsWithin(SceneObject template, PrefabLink? parent)
    {
        var isWithin = Transform.IsBelow(template.Transform);
        for (; parent != null && !isWithin; parent = parent.parentPrefabLink)
            isWithin = parent.PrefabLinkObject == template;
        return isWithin;
    }

    void ReleaseTemplate() => (prefabLink, PrefabLinkAssetGuid) = (null, "");

    /// <summary>Lets go of what is needed only once.</summary>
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
