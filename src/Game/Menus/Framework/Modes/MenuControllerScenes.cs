/*
 * Finds the scene groups below its own object once, and keeps a map from scene names to root
 * objects for quick lookup. Loading or unloading a group changes which roots exist, so both end by
 * rebuilding that map from all groups. Lookups also check that a root is still alive, since it can
 * be destroyed between two rebuilds.
 */
using System.Collections;

/// <summary>Loads and unloads the groups of menu scenes that are its descendants, and knows the roots of those loaded.</summary>
public sealed class MenuControllerScenes : MonoSingleton<MenuControllerScenes>
{
    const int FramesToSettle = 4;

    readonly Dictionary<string, SceneObject> rootNodeMap = []; // a scene's root is named as the scene

    public IEnumerable<SceneObject> RootNodes => rootNodeMap.Values.Where(static node => node.Alive());

    /// <summary>
    /// Searched on first use and then kept, so a group added below this object later isn't noticed.
    /// </summary>
    OrderedDictionary<string, SceneCollection> Groups => field ??= FindGroups();

    public SceneCollection? AttachedSceneCollection(string id) => Groups.GetValueOrDefault(id);

    /// <summary>
    /// Follows the order of the scenes. A scene in two groups yields both, one in no group adds
    /// nothing, and no ID comes twice.
    /// </summary>
    public List<string> GroupIDsForScenes(string[] scenes) =>
        [.. scenes.SelectMany(scene => Groups.Keys.Where(id => Groups[id].SceneNames().Contains(scene))).Distinct()];

    public List<string> LoadedGroups() => [.. Groups.Keys.Where(IsGroupLoaded)];

    public List<string> UnloadedGroups() => [.. Groups.Keys.Where(id => !IsGroupLoaded(id))];

    /// <summary>
    /// An unknown ID counts as not loaded.
    /// </summary>
    public bool IsGroupLoaded(string name) => AttachedSceneCollection(name) is { Loaded: true };

    /// <summary>
    /// True for an empty list.
    /// </summary>
    public bool ScenesLoaded(string[] names) => Array.TrueForAll(names, name => SceneRootNode(name) != null);

    public SceneObject? SceneRootNode(string name) =>
        rootNodeMap.TryGetValue(name, out var node) && node.Alive() ? node : null;

    public IEnumerator Load(string id)
    {
        // Ends at once both for an unknown ID and for a group that is loaded already.
        if (AttachedSceneCollection(id) is not { Loaded: false } group)
            yield break;
        yield return group.LoadAsync(true, null, null);
        RefreshRootNodeCache();
    }

    /// <param name="destroy">If false, the scenes stay, and only unused assets go.</param>
    public IEnumerator Unload_Async(string id, bool destroy)
    {
        if (AttachedSceneCollection(id) is { } group)
            yield return Unload(destroy ? [group] : []);
    }

    public IEnumerator Unload_Async(bool destroy) => Unload(destroy ? [.. Groups.Values] : []);

    IEnumerator Unload(SceneCollection[] groups)
    {
        foreach (var group in groups)
            yield return group.UnloadAsync();
        // Gives the unloaded scenes some frames to go before the map is rebuilt and unused assets
        // are released.
        yield return MenuController.EndsOfFrames(FramesToSettle);
        RefreshRootNodeCache();
        yield return Core.UnloadUnusedAssets();
    }

    void RefreshRootNodeCache()
    {
        rootNodeMap.Clear();
        foreach (var (name, node) in Groups.Values.SelectMany(static group => group.EnumerateRootObjects()))
        {
            // The first root of a name stays in the map; a later one is only logged.
            if (!rootNodeMap.TryAdd(name, node))
                Log.Error($"[MENU] two menu scenes have a root named {name}; the second can't be found", node);
        }
    }

    OrderedDictionary<string, SceneCollection> FindGroups()
    {
        OrderedDictionary<string, SceneCollection> found = [];
        // If two collections share an ID, the one found last replaces the other.
        foreach (var group in SceneObject.GetAllBelow<SceneCollection>(includeInactive: true))
            found[group.groupID] = group;
        return found;
    }
}
