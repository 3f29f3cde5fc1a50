namespace Vaskel;

/// <summary>The loaded scenes, and the two that always exist: one for what survives loads, one for templates.</summary>
public sealed partial class Scenes
{
    readonly List<Scene> loaded = [];
    Scene[]? all;

    internal Scenes() => loaded.Add(Active);

    /// <summary>Where new objects go.</summary>
    public Scene Active { get; set; } = new("Main", runs: true);

    public Scene Persistent { get; } = new("Persistent", runs: true);

    /// <summary>Objects here are templates: stored, never active, there to be copied.</summary>
    public Scene Templates { get; } = new("Templates", runs: false);

    public IReadOnlyList<Scene> Loaded => loaded;

    public Scene Create(string name)
    {
        var scene = new Scene(name, runs: true);
        loaded.Add(scene);
        all = null;
        return scene;
    }

    public Scene? Find(string name) => loaded.Find(scene => scene.Name == name);

    /// <summary>Calls the method of that name on every active script component that has one.</summary>
    public void SendMessage(string method, object? argument = null) => CallAll(script => script.Call(method, argument));

    internal Scene[] All => all ??= [.. loaded, Persistent, Templates];

    /// <summary>Calls every active script component that still exists when its turn comes.</summary>
    internal static void CallAll(Action<ScriptComponent> call)
    {
        foreach (var script in Vaskel.Find.AllActive<ScriptComponent>())
        {
            if (script.Alive())
                Guarded.Run(script, call);
        }
    }

    internal void Clear() => Empty(All);

    /// <summary>Destroys everything in the scenes, including anything that callbacks create meanwhile.</summary>
    static void Empty(params Scene[] scenes)
    {
        const int mostRounds = 8;
        for (var round = 0; round < mostRounds; round++)
        {
            foreach (var scene in scenes)
                scene.DestroyRoots();
        }
        if (Array.Find(scenes, scene => scene.Roots.Count > 0) is { } left)
            Log.Error($"[SCENE] Error : {left.Roots[0]} comes back each time it is destroyed; it is left as it is");
    }
}
