/// <summary>
/// Knows all meshes that can be hit and the names of their triangles' tags, and casts at all of them at once. The
/// component, one per scene, holds the settings. Bullets don't use it: they know whom they may hit, and test only those
/// (<see cref="ProjectileCore"/>).
/// </summary>
public sealed partial class DRCS : ScriptComponent
{
    static readonly List<DRCM> DRCSObjects = [];
    static readonly List<string> tags = [];
    static DRCS? instance;
    static bool addedInTheScene;

    /// <summary>The layers whose colliders stop rays; none by default.</summary>
    [Authored]
    int mask;

    /// <summary>Whether all processors share the work of a cast.</summary>
    [Authored]
    bool useMT;

    /// <summary>Whether repeating a ray within a frame returns the same result again.</summary>
    public bool cachingRays;

    static DRCS() =>
        Engine.Ended += static () =>
        {
            DRCSObjects.Clear();
            tags.Clear();
            cachedRays.Clear();
            instance = null;
            addedInTheScene = false;
        };

    public static int LayerMask
    {
        get => Settings?.mask ?? 0;
        set
        {
            if (Settings is { } settings)
                settings.mask = value;
        }
    }

    public static bool UseMT
    {
        get => Settings is { useMT: true };
        set
        {
            if (Settings is { } settings)
                settings.useMT = value;
        }
    }

    public static bool SupportsMT => true;

    public static int TagsCount => tags.Count;

    static DRCS? Settings => instance.Alive() ? instance : null;

    /// <summary>
    /// Registers a mesh for casts at all meshes. The list is only kept in a game with a registry in some scene.
    /// </summary>
    public static void Add(DRCM _object)
    {
        if (addedInTheScene)
            DRCSObjects.Add(_object);
    }

    public static void Remove(DRCM _object) => DRCSObjects.Remove(_object);

    /// <summary>The list itself, in order of registration.</summary>
    public static List<DRCM> GetObjects() => DRCSObjects;

    public static List<DRCM> GetSkinnedObjects() => OfType(ObjectType.SkinnedMesh);

    public static List<DRCM> GetRigidObjects() => OfType(ObjectType.RigidMesh);

    public static int GetObjectsCount() => Count(static _ => true);

    public static int GetSkinnedObjectsCount() => Count(static mesh => mesh.objectType == ObjectType.SkinnedMesh);

    public static int GetRigidObjectsCount() => Count(static mesh => mesh.objectType == ObjectType.RigidMesh);

    /// <summary>The name of a tag; empty if it has none.</summary>
    public static string GetTag(int id) => (uint)id < (uint)tags.Count ? tags[id] : "";

    public static List<string> Tags() => [.. tags];

    /// <summary>The names of the tags whose bits are set, separated by bars.</summary>
    public static string GetTagNamesFromFlags(int flags)
    {
        var names = new List<string>();
        for (var bit = 0; bit < 31 && flags > 0; bit++)
        {
            if ((flags & (1 << bit)) != 0)
                names.Add(GetTag(bit));
        }
        return string.Join('|', names);
    }

    protected override void OnWake()
    {
        if (!instance.Alive())
            instance = this;
        InitTags();
        addedInTheScene = true;
    }

    void InitTags()
    {
        // Each registry's names are added after the existing ones, so that a tag keeps its name.
        if (Resources.Load<TextAsset>("DRCSTagsTXT") is { } names)
            tags.AddRange(names.Text.Split('\n'));
        else
            Log.Info("DRCS.EXCEPTION: \"tagsTXT\" file is missing!", this);
    }

    static List<DRCM> OfType(ObjectType type) => DRCSObjects.FindAll(mesh => mesh.Alive() && mesh.objectType == type);

    static int Count(Func<DRCM, bool> counts)
    {
        var count = 0;
        foreach (var mesh in DRCSObjects)
        {
            if (!mesh.Alive())
                ReportMissing();
            else if (counts(mesh))
                count++;
        }
        return count;
    }

    static void ReportMissing() =>
        Log.Error("DRCS:EXCEPTION: There is null element in the list with DRCM objects. This is probably a bug!");
}
