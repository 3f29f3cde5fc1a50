/// <summary>
/// Scenes that load and unload together. Scenes that two collections share can move from one to the other and stay
/// loaded.
/// </summary>
public sealed partial class SceneCollection : ScriptComponent
{
    const string SceneExtension = ".scene";

    public string groupID = "";
    public string flattenedScene = ""; // one scene that contains the roots of several; empty if there is none
    public List<string> scenePaths = []; // in the order in which they load
    public bool activateLoadDisabledRootNodes; // whether to also show roots marked as disabled on load

    readonly OrderedDictionary<string, ManagedScene> managedSceneMap = [];
    List<string>? resolvedSceneNames;

    /// <summary>Whether all scenes are there, from the end of loading until they unload.</summary>
    public bool Loaded { get; private set; }

    public string FlattenedSceneName => SceneNameFromScenePath(flattenedScene);

    /// <summary>The last part of the path, without extension.</summary>
    public static string SceneNameFromScenePath(string path) =>
        path[(path.LastIndexOf('/') + 1)..].Replace(SceneExtension, "");

    public static string CollectionNameFromGroupID(string groupID) => $"sceneCollection_{groupID}";

    /// <summary>Creates an object with a collection of these scenes.</summary>
    public static SceneObject CreateFromSceneList(string groupID, string[] scenePaths)
    {
        var item = new SceneObject(CollectionNameFromGroupID(groupID));
        var collection = item.Add<SceneCollection>();
        collection.groupID = groupID;
        collection.scenePaths.AddRange(scenePaths);
        return item;
    }

    /// <summary>Replaces the scenes for the next load. Does nothing while scenes are loaded.</summary>
    public void ListScenes(string[] paths)
    {
        if (managedSceneMap.Count == 0)
            (scenePaths, resolvedSceneNames) = ([.. paths], null);
    }

    /// <summary>The names of the scenes that were listed at the first call.</summary>
    public List<string> SceneNames() => resolvedSceneNames ??= scenePaths.ConvertAll(SceneNameFromScenePath);

    public List<SceneObject> RootObjects() => [.. LiveRoots().Select(static root => root.SceneObject)];

    /// <summary>The roots by name; if several share a name, the last one.</summary>
    public Dictionary<string, SceneObject> EnumerateRootObjects()
    {
        var roots = new Dictionary<string, SceneObject>();
        foreach (var root in LiveRoots())
            roots[root.Name] = root.SceneObject;
        return roots;
    }

    /// <summary>Wakes the meshes that the scenes store asleep.</summary>
    /// <param name="controller">No effect: everything is awake when the call returns.</param>
    public void AsyncAwake(ScriptComponent controller)
    {
        foreach (var root in LiveRoots())
            root.AsyncAwake();
    }

    public void ActivateRootNodes(bool state) => ActivateRootNodes(state, activateLoadDisabledRootNodes);

    /// <summary>Shows or hides all roots.</summary>
    /// <param name="activateLoadDisabled">If false, showing skips roots that are marked as disabled on load.</param>
    public void ActivateRootNodes(bool state, bool activateLoadDisabled)
    {
        foreach (var root in LiveRoots())
        {
            if (!state || activateLoadDisabled || root.Get<Ulvar.DisabledOnLoad>() == null)
                root.SceneObject.Active = state;
        }
    }

    /// <summary>A copy, because callers may destroy roots while going through them.</summary>
    SceneRoot[] LiveRoots() =>
        [.. managedSceneMap.Values.Select(static scene => scene.SceneRoot).Where(static root => root.Alive())];

    /// <summary>One root in the collection, with the scene that it came in.</summary>
    /// <param name="ScenePath">Identifies the scene, so that another collection can take it over.</param>
    /// <param name="AssetRef">Keeps the scene's bundle loaded; null for scenes that come with the program.</param>
    sealed record ManagedScene(SceneRoot SceneRoot, Scene NativeScene, string ScenePath, AssetRef? AssetRef);
}
