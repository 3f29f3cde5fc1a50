namespace Vaskel;

// Stored scenes load alongside the existing ones, by name: the last part of their path, without extension.
public sealed partial class Scenes
{
    readonly Dictionary<string, Action<Scene>> made = [];

    /// <summary>Raised in a later frame than the loading call, when the scene's objects are awake.</summary>
    public event Action<Scene>? SceneLoaded;

    /// <summary>Raised in a later frame than the unloading call, when the scene's objects are gone.</summary>
    public event Action<Scene>? SceneUnloaded;

    /// <summary>Raised instead of <see cref="SceneLoaded"/>, with the name that was asked for.</summary>
    public event Action<string>? SceneFailed;

    /// <summary>Makes a scene built by code loadable by name, like the stored ones.</summary>
    public void Define(string name, Action<Scene> make) => made[name] = make;

    /// <summary>Loads a scene from code, an open bundle or the program's resources.</summary>
    public SceneOperation Load(string name) =>
        Engine.Current.Operations.Start(
            new SceneOperation(
                () => Make(name),
                scene =>
                {
                    if (scene != null)
                        Guarded.Raise(SceneLoaded, scene);
                    else
                        Guarded.Raise(SceneFailed, name);
                }
            )
        );

    /// <summary>Unloads a scene in the next frame.</summary>
    public SceneOperation Unload(Scene scene) =>
        Engine.Current.Operations.Start(new SceneOperation(() => Remove(scene) ? scene : null, AnnounceUnloaded));

    /// <summary>Destroys everything in a scene and forgets it. The last scene can't be unloaded.</summary>
    public bool UnloadNow(Scene scene)
    {
        if (!Remove(scene))
            return false;
        Engine.Current.Operations.Start(new SceneOperation(() => scene, AnnounceUnloaded));
        return true;
    }

    void AnnounceUnloaded(Scene? scene)
    {
        if (scene != null)
            Guarded.Raise(SceneUnloaded, scene);
    }

    Scene? Make(string name)
    {
        var scene = made.TryGetValue(name, out var make) ? MakeByCode(name, make) : MakeStored(name);
        if (scene != null)
            Time.LevelLoaded();
        return scene;
    }

    Scene? MakeByCode(string name, Action<Scene> make)
    {
        var scene = Create(name);
        try
        {
            make(scene);
            return scene;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            Remove(scene);
            return null;
        }
    }

    Scene? MakeStored(string name)
    {
        if (Bundle.LoadScene(name) is not { } objects)
            return null;
        var scene = Create(name);
        foreach (var root in objects)
            scene.AddRoot(root);
        SceneObject.SettleActivity([.. objects]);
        return scene;
    }

    bool Remove(Scene scene)
    {
        if (loaded.Count == 1 || !loaded.Remove(scene))
            return false;
        all = null;
        if (Active == scene)
            Active = loaded[^1];
        Empty(scene);
        scene.IsLoaded = false;
        return true;
    }
}
