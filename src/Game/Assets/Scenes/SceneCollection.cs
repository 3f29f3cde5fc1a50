/// <summary>
/// Scenes that load and unload together. Those that two collections share can pass from one to the other and stay loaded.
/// </summary>
public sealed partial class SceneCollection : ScriptComponent
{
    const string SceneExtension = ".scene";

    public string groupID = "";
    public string flattenedScene = ""; // one scene that holds the roots of several; empty for none
    public List<string> scenePaths = []; // in the order in which they load
    public bool activateLoadDisabledRootNodes; // shows roots that are marked as disabled on load, too

    readonly OrderedDictionary<string, ManagedScene> managedSceneMap = [];
    List<string>? resolvedSceneNames;

    /// <summary>All scenes are there, from the end of their load until they unload.</summary>
    public bool Loaded { get; private set; }

    public string FlattenedSceneName => SceneNameFromScenePath(flattenedScene);

    /// <summary>The last part of the path, without extension.</summary>
    public static string SceneNameFromScenePath(string path) =>
        path[(path.LastIndexOf('/') + 1)..].Replace(SceneExtension, "");

    public static string CollectionNameFromGroupID(string groupID) => $"sceneCollection_{groupID}";

    /// <summary>Makes an object with a collection of these scenes.</summary>
    public static SceneObject CreateFromSceneList(string groupID, string[] scenePaths)
    {
        var item = new SceneObject(CollectionNameFromGroupID(groupID));
        var collection = item.Add<SceneCollection>();
        collection.groupID = groupID;
        collection.scenePaths.AddRange(scenePaths);
        return item;
    }

    /// <summary>Replaces the scenes that the next load brings. One that is loaded keeps its own.</summary>
    public void ListScenes(string[] paths)
    {
        if (managedSceneMap.Count == 0)
            (scenePaths, resolvedSceneNames) = ([.. paths], null);
    }

    /// <summary>The names of the scenes that were listed when this was first asked.</summary>
    public List<string> SceneNames() => resolvedSceneNames ??= scenePaths.ConvertAll(SceneNameFromScenePath);

    public List<SceneObject> RootObjects() => [.. LiveRoots().Select(static root => root.SceneObject)];

    /// <summary>By name; of several with one name, the last.</summary>
    public Dictionary<string, SceneObject> EnumerateRootObjects()
    {
        var roots = new Dictionary<string, SceneObject>();
        foreach (var root in LiveRoots())
            roots[root.Name] = root.SceneObject;
        return roots;
    }

    /// <summary>Wakes what the scenes have stored asleep.</summary>
    /// <param name="controller">Without effect: everything wakes before the call returns.</param>
    public void AsyncAwake(ScriptComponent controller)
    {
        foreach (var root in LiveRoots())
            root.AsyncAwake();
    }

    public void ActivateRootNodes(bool state) => ActivateRootNodes(state, activateLoadDisabledRootNodes);

    /// <summary>Shows or hides all roots.</summary>
    /// <param name="activateLoadDisabled">Without it, showing leaves roots as they are that are marked as disabled on load.</param>
    public void ActivateRootNodes(bool state, bool activateLoadDisabled)
    {
        foreach (var root in LiveRoots())
        {
            if (!state || activateLoadDisabled || root.Get<Ulvar.DisabledOnLoad>() == null)
                root.SceneObject.Active = state;
        }
    }

    /// <summary>A copy, because what is done with a root may destroy others.</summary>
    SceneRoot[] LiveRoots() =>
        [.. managedSceneMap.Values.Select(static scene => scene.SceneRoot).Where(static root => root.Alive())];

    /// <summary>One root that the collection holds, with the scene that it came in.</summary>
    /// <param name="ScenePath">By which another collection knows that it wants the same scene.</param>
    /// <param name="AssetRef">Keeps the scene's bundle; none for scenes that come with the program.</param>
    sealed record ManagedScene(SceneRoot SceneRoot, Scene NativeScene, string ScenePath, AssetRef? AssetRef);
}
