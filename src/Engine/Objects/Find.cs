namespace Vaskel;

/// <summary>Searches everything that is loaded. Results come in a stable order: by scene, then parents first.</summary>
public static class Find
{
    /// <summary>The first active component of a type.</summary>
    public static T? Active<T>()
        where T : class
    {
        foreach (var scene in Engine.Current.Scenes.All)
        {
            foreach (var root in scene.roots)
            {
                if (root.GetBelow<T>() is { } match)
                    return match;
            }
        }
        return null;
    }

    public static List<T> AllActive<T>()
        where T : class => Collect<T>(includeInactive: false);

    /// <summary>Every component or asset of a type, including those of inactive objects and stored templates.</summary>
    public static List<T> Everything<T>()
        where T : class
    {
        var found = Collect<T>(includeInactive: true);
        LoadedAssets.CollectInto(found);
        return found;
    }

    /// <summary>An active object by its name, or by a path from the top such as "Town/House/Door".</summary>
    public static SceneObject? Named(string path)
    {
        var slash = path.IndexOf('/');
        foreach (var scene in Engine.Current.Scenes.All)
        {
            foreach (var root in scene.roots)
            {
                if ((slash < 0 ? NamedBelow(root, path) : At(path, slash, root)) is { } match)
                    return match;
            }
        }
        return null;
    }

    static SceneObject? NamedBelow(SceneObject item, string name)
    {
        if (!item.ActiveInHierarchy)
            return null;
        if (item.Name == name)
            return item;
        for (var i = 0; i < item.Transform.ChildCount; i++)
        {
            if (NamedBelow(item.Transform.Child(i).SceneObject, name) is { } match)
                return match;
        }
        return null;
    }

    static SceneObject? At(string path, int slash, SceneObject root)
    {
        if (!path.AsSpan(0, slash).SequenceEqual(root.Name))
            return null;
        var match = root.Transform.Find(path[(slash + 1)..]);
        return match is { SceneObject.ActiveInHierarchy: true } ? match.SceneObject : null;
    }

    static List<T> Collect<T>(bool includeInactive)
        where T : class
    {
        var found = new List<T>();
        foreach (var scene in Engine.Current.Scenes.All)
        {
            foreach (var root in scene.roots)
                root.CollectBelow(found, includeInactive);
        }
        return found;
    }
}
