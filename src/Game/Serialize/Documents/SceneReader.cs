/*
 * Builds a tree of inactive objects below a parent from JSON, in two passes. Read makes the
 * objects and components and fills in their values; ResolveDeferredActions, meant to run after
 * WaitForAssetsToLoad calls back, repeats the components that lacked an asset, then names the
 * objects and switches them on. The queues unread and unnamed carry the remaining work from one
 * pass to the next. An exception in either pass is logged, undoes the whole tree through Discard
 * and makes the pass return false.
 */
using System.Text.Json;

namespace Ulvar;

/// <summary>
/// Reads one document, and keeps what it has made. All objects and components are made before any value is read, so
/// references may point anywhere. A component whose asset is still loading is read again once the asset is there.
/// </summary>
public sealed partial class SceneReader
{
    const int MostObjects = 5000;
    const int MostLevels = 64; // the engine walks through trees recursively

    readonly Transform parent;
    /// <summary>
    /// By the document's ids, which objects (stored as their Transform) and components share; the
    /// first to claim an id keeps it.
    /// </summary>
    readonly Dictionary<int, Component> components = [];
    readonly List<SceneObject> objects = [];
    /// <summary>
    /// Kept apart from the objects because a parent that was taken over as root survives Discard,
    /// which removes just the components added to it.
    /// </summary>
    readonly List<Component> added = [];
    readonly List<(Component Component, JsonElement Content)> unread = [];
    /// <summary>
    /// While this is empty no record has been read, so "root" and "remap" count only if they come
    /// before the objects.
    /// </summary>
    readonly List<(SceneObject Item, JsonElement Record)> unnamed = [];
    readonly SortedSet<string> unknownTypes = [];
    bool isRoot;
    bool remap;
    bool parentWasActive;

    internal SceneReader(Transform parent) => this.parent = parent;

    /// <summary>The first object below the parent. It stays switched off.</summary>
    public SceneObject Top => objects[0];

    /// <summary>Gives the tree its assets, and switches all objects except <see cref="Top"/> on or off.</summary>
    /// <returns>False if the tree no longer exists.</returns>
    public bool ResolveDeferredActions()
    {
        if (!Top.Alive())
        {
            Discard();
            return false;
        }
        return Guarded(() =>
        {
            // Handles just the components that Read left in the queue because an asset was still
            // loading.
            ReadContents();
            // Children first, so that nothing wakes before everything that it contains is ready.
            foreach (var (item, record) in Enumerable.Reverse(unnamed))
                Describe(item, record);
            unnamed.Clear();
        });
    }

    /// <summary>Destroys everything that was made, and releases everything that was loaded.</summary>
    public void Discard()
    {
        added.ForEach(static component => component.DestroyNow());
        objects.ForEach(static item => item.DestroyNow());
        // A parent taken over as root was switched off for reading, and Describe may not have been
        // reached to switch it on again.
        if (parentWasActive && parent.Alive())
            parent.SceneObject.Active = true;
        ReleaseAssets();
    }

    internal bool Read(string json) =>
        Guarded(() =>
        {
            foreach (var member in JsonElement.Parse(json).EnumerateObject())
                ReadHead(member.Name, member.Value);
            if (objects.Count == 0)
                throw new InvalidDataException("It holds no object");
            ReadContents();
            if (unknownTypes.Count > 0)
                Log.Warning($"[LAYOUT] Components of unknown kinds are left out: {string.Join(", ", unknownTypes)}");
        });

    /// <summary>
    /// Id 0 stands for no reference, which is also what Number returns for a missing key.
    /// </summary>
    internal Component? GetComponentFromID(int id) => id == 0 ? null : components.GetValueOrDefault(id);

    static int Number(JsonElement record, string key) => record.Member(key, SceneToken.Int)?.GetInt32() ?? 0;

    static string Text(JsonElement record, string key) => record.Member(key, SceneToken.String)?.GetString() ?? "";

    static bool IsOn(JsonElement record, string key) => record.Member(key, SceneToken.Boolean)?.GetBoolean() ?? true;

    static int LevelOf(Transform? item) => item == null ? 0 : 1 + LevelOf(item.Parent);

    bool Guarded(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"[LAYOUT] A layout is refused: {error.GetBaseException().Message}");
            Discard();
            return false;
        }
    }

    void ReadHead(string key, JsonElement value)
    {
        switch (key, value.Token())
        {
            case ("root", SceneToken.Boolean) when unnamed.Count == 0:
                isRoot = value.GetBoolean();
                break;
            case ("remap", SceneToken.Boolean) when unnamed.Count == 0:
                remap = value.GetBoolean();
                break;
            case ("g", SceneToken.ArrayStart):
                foreach (var record in value.Records())
                    MakeObject(record);
                break;
        }
    }

    void MakeObject(JsonElement record)
    {
        // A parent's record must come before those of its children: an id that isn't known yet
        // puts the object directly below the reader's parent. This order is also what makes the
        // reversed pass reach children first.
        var item = isRoot && unnamed.Count == 0 ? TakeParent() : NewObject(GetComponentFromID(Number(record, "p")));
        unnamed.Add((item, record));
        components.TryAdd(Number(record, "i"), item.Transform);
        foreach (var component in record.Member("c", SceneToken.ArrayStart)?.Records() ?? [])
            MakeComponent(item, component);
    }

    SceneObject TakeParent()
    {
        parentWasActive = parent.SceneObject.Active;
        parent.SceneObject.Active = false;
        return parent.SceneObject;
    }

    SceneObject NewObject(Component? above)
    {
        var place = above?.Transform ?? parent;
        // Levels count from the reader's parent: an object directly below it has a difference of
        // 0, one on level 64 has 63, and the next level down is refused.
        if (objects.Count == MostObjects || LevelOf(place) - LevelOf(parent) == MostLevels)
            throw new InvalidDataException($"It has over {MostObjects} objects, or over {MostLevels} levels of them");
        var item = new SceneObject("") { Active = false };
        objects.Add(item);
        item.Transform.SetParent(place, keepWorldPose: false);
        return item;
    }

    void MakeComponent(SceneObject item, JsonElement record)
    {
        var name = Text(record, "t");
        if (SceneSerialization.TypeFromTypeName(name) is not { } type)
        {
            unknownTypes.Add(name);
            return;
        }
        SceneSerialization.DemandPartOfLayouts(type);
        if (!record.TryGetProperty("p", out var content))
            return;
        // An existing component of exactly this type is filled in instead of doubled, and isn't
        // listed as added, so Discard leaves it on a parent that was taken over.
        if (item.GetAll<Component>().Find(known => known.GetType() == type) is not { } component)
            added.Add(component = item.Add(type));
        component.Enabled = IsOn(record, "e");
        components.TryAdd(Number(record, "i"), component);
        if (content.Token() == SceneToken.ObjectStart)
            unread.Add((component, content));
    }

    void Describe(SceneObject item, JsonElement record)
    {
        item.Name = Text(record, "n");
        // An unknown layer name leaves the object's layer as it is.
        if (Vaskel.Layers.Find(Text(record, "l")) is >= 0 and var layer)
            item.Layer = layer;
        item.Active = item != Top && IsOn(record, "a");
    }
}
