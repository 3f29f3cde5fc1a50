namespace Vaskel;

/// <summary>A set of objects that load and unload together.</summary>
public sealed class Scene
{
    internal readonly List<SceneObject> roots = [];

    internal Scene(string name, bool runs)
    {
        Name = name;
        Runs = runs;
    }

    public string Name { get; }

    /// <summary>False if the scene only stores objects, which are then never active.</summary>
    public bool Runs { get; }

    public bool IsLoaded { get; internal set; } = true;

    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Takes over an object from the top of another scene, with everything below it.</summary>
    public void Adopt(SceneObject root)
    {
        if (root.Transform.Parent != null)
        {
            Log.Error(
                $"[SCENE] Error : {root.Name} has a parent; only objects at the top can change their scene",
                root
            );
            return;
        }
        if (root.scene == this || root.leaving)
            return;
        root.scene?.RemoveRoot(root);
        AddRoot(root);
        root.SettleActivity();
    }

    internal void AddRoot(SceneObject root)
    {
        if (!IsLoaded)
        {
            Engine.Current.Scenes.Loaded[^1].AddRoot(root); // something still refers to a scene that was unloaded
            return;
        }
        root.scene = this;
        roots.Add(root);
        Transform.RootAdded();
    }

    internal void RemoveRoot(SceneObject root) => roots.Remove(root);

    internal void DestroyRoots()
    {
        foreach (var root in roots.ToArray())
            root.DestroyNow();
    }
}
