using System.Collections;

public sealed partial class SceneCollection
{
    /// <summary>Loads the scenes that are missing, waits until all are ready, and shows or hides their roots.</summary>
    /// <param name="deltaCollection">A collection about to unload; scenes that both have are taken over.</param>
    /// <param name="logCB">No effect: errors are written to the log.</param>
    public SceneCollectionAsyncOperation LoadAsync(
        bool activate,
        SceneCollection? deltaCollection = null,
        Action<string>? logCB = null
    )
    {
        var operation = new SceneCollectionAsyncOperation(groupID);
        if (scenePaths.Count > 0)
            StartCoroutine(operation.During(Load(activate, deltaCollection)));
        return operation;
    }

    /// <summary>Unloads the scenes, except those that the other collection wants: it takes them over.</summary>
    public SceneCollectionAsyncOperation UnloadAsync(SceneCollection? deltaCollection = null)
    {
        var operation = new SceneCollectionAsyncOperation(groupID);
        if (deltaCollection != null)
        {
            deltaCollection.Adopt(this);
            foreach (var key in deltaCollection.managedSceneMap.Keys)
                managedSceneMap.Remove(key);
        }
        StartCoroutine(operation.During(Unload([.. managedSceneMap.Keys])));
        return operation;
    }

    /// <summary>Unloads some of the scenes, by the names of their roots.</summary>
    public SceneCollectionAsyncOperation UnloadAsync(string[] unloadScenes)
    {
        var operation = new SceneCollectionAsyncOperation(groupID);
        StartCoroutine(operation.During(Unload(unloadScenes)));
        return operation;
    }

    IEnumerator Load(bool activate, SceneCollection? deltaCollection)
    {
        if (!string.IsNullOrEmpty(flattenedScene) && !IsInEngine(FlattenedSceneName))
            yield return LoadScene(flattenedScene, Split);
        Loaded = false;
        if (deltaCollection != null)
            Adopt(deltaCollection);
        for (var i = 0; i < scenePaths.Count; i++)
        {
            var path = scenePaths[i];
            if (!IsThere(path))
                yield return LoadScene(path, (scene, asset) => Hold(scene, path, asset));
        }
        foreach (var root in LiveRoots())
        {
            while (root.Alive() && !root.IsSceneReady())
                yield return null;
        }
        foreach (var root in LiveRoots())
            Announce(root);
        ActivateRootNodes(activate);
        Loaded = scenePaths.TrueForAll(IsThere);
    }

    static IEnumerator LoadScene(string path, Action<Scene, AssetRef?> done)
    {
        AssetRef? asset = null;
        if (AssetManager.AssetExists(path))
        {
            asset = AssetManager.LoadAsset(path, asyncLoad: true);
            while (asset.keepWaiting)
                yield return null;
        }
        var loading = Engine.Current.Scenes.Load(SceneNameFromScenePath(path));
        yield return loading;
        if (loading.Scene != null)
            done(loading.Scene, asset);
        else
            asset?.UnloadAsset(); // the rest of the collection still loads
    }

    IEnumerator Unload(string[] keys)
    {
        foreach (var key in keys)
        {
            // Several roots of one scene are unloaded together.
            if (managedSceneMap.TryGetValue(key, out var held) && held.NativeScene.IsLoaded)
            {
                yield return Engine.Current.Scenes.Unload(held.NativeScene);
                held.AssetRef?.UnloadAsset();
            }
            managedSceneMap.Remove(key);
        }
        Loaded = false;
    }

    /// <summary>Takes over these scenes from the other collection, where it has them.</summary>
    void Adopt(SceneCollection other)
    {
        foreach (var (key, scene) in other.managedSceneMap)
        {
            if (scenePaths.Contains(scene.ScenePath))
                managedSceneMap.TryAdd(key, scene);
        }
    }

    void Hold(Scene scene, string path, AssetRef? asset)
    {
        foreach (var item in scene.Roots)
        {
            if (item.Get<SceneRoot>() is { } root)
                managedSceneMap[root.sceneRootName] = new ManagedScene(root, scene, path, asset);
            else
                Log.Error($"[SCENE] Error : {scene.Name} : {item.Name} has no SceneRoot component");
        }
    }

    /// <summary>Keeps a flattened scene, and moves each root except the first to its own scene.</summary>
    void Split(Scene flattened, AssetRef? asset)
    {
        var master = flattened.Roots.FirstOrDefault(item =>
            item.Name.Equals(flattened.Name, StringComparison.OrdinalIgnoreCase)
        );
        if (master?.Get<SceneRoot>() is { } masterRoot)
            managedSceneMap[flattened.Name] = new ManagedScene(masterRoot, flattened, master.Name, asset);
        else
            Log.Error($"[SCENE] Error : {flattened.Name} has no SceneRoot of its own name; it stays loaded");
        foreach (var item in flattened.Roots.ToArray())
        {
            if (item == master || item.Get<SceneRoot>() is not { } root)
                continue;
            var own = Engine.Current.Scenes.Create(item.Name);
            own.Adopt(item);
            root.SetFlattenedProxy();
            managedSceneMap[item.Name] = new ManagedScene(root, own, item.Name, null);
        }
    }

    bool IsThere(string path)
    {
        var name = SceneNameFromScenePath(path);
        return managedSceneMap.ContainsKey(name) || IsInEngine(name);
    }

    static bool IsInEngine(string sceneName) => Engine.Current.Scenes.Find(sceneName) != null;

    static void Announce(SceneRoot root)
    {
        foreach (var listener in root.GetSceneInterfaceComponents())
        {
            try
            {
                listener.OnSceneLoaded();
            }
            catch (Exception error)
            {
                Log.Exception(error, root); // anyone waiting for the collection mustn't wait for ever
            }
        }
    }
}
