namespace Vaskel;

/// <summary>Looks through everything that is loaded. Results come in a stable order: by scene, then parents first.</summary>
public static class Find
{
    /// <summary>The first active component of a type.</summary>
    public static T? Active<T>()
        where T : class
    {
        foreach (var scene in Engine.Current.Scenes.All)
        {
            foreach (var root in scene.Roots)
            {
                if (root.GetBelow<T>() is { } match)
                    return match;
            }
        }
        return null;
    }

    public static List<T> AllActive<T>()
        where T : class => Collect<T>(includeInactive: false);

    /// <summary>Every component or asset of a type, those of inactive objects and stored templates too.</summary>
    public static List<T> Everything<T>()
        where T : class
    {
        var found = Collect<T>(includeInactive: true);
        LoadedAssets.CollectInto(found);
        return found;
    }

    /// <summary>An active object by its name, or by a path such as "Town/House/Door".</summary>
    public static SceneObject? Named(string path)
    {
        var slash = path.IndexOf('/');
        if (slash < 0)
            return First(item => item.ActiveInHierarchy && item.Name == path);
        var top = First(item => item.ActiveInHierarchy && item.Transform.Parent == null && item.Name == path[..slash]);
        var match = top?.Transform.Find(path[(slash + 1)..]);
        return match is { SceneObject.ActiveInHierarchy: true } ? match.SceneObject : null;
    }

    /// <summary>The first object of that name, active or not; templates don't count.</summary>
    public static SceneObject? NamedAnywhere(string name) => First(item => item.Name == name);

    /// <summary>The first object with that tag, active or not; templates don't count.</summary>
    public static SceneObject? Tagged(string tag) => First(item => item.Tag == tag);

    static SceneObject? First(Predicate<SceneObject> wanted)
    {
        foreach (var scene in Engine.Current.Scenes.All)
        {
            if (!scene.Runs)
                continue;
            foreach (var root in scene.Roots)
            {
                if (FirstBelow(root, wanted) is { } match)
                    return match;
            }
        }
        return null;
    }

    static SceneObject? FirstBelow(SceneObject item, Predicate<SceneObject> wanted)
    {
        if (wanted(item))
            return item;
        foreach (var child in item.Transform.Children)
        {
            if (FirstBelow(child.SceneObject, wanted) is { } match)
                return match;
        }
        return null;
    }

    static List<T> Collect<T>(bool includeInactive)
        where T : class
    {
        var found = new List<T>();
        foreach (var scene in Engine.Current.Scenes.All)
        {
            foreach (var root in scene.Roots)
                root.CollectBelow(found, includeInactive);
        }
        return found;
    }
}
