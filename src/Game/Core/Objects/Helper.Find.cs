// Finds objects. Names must match exactly. The starting object and inactive objects are included.
public static partial class Helper
{
    public static SceneObject? FindInChildren(SceneObject? go, string name) =>
        FindBelow(go, name, static found => found);

    /// <summary>
    /// The transform must not be null: its object is taken before FindBelow can check it.
    /// </summary>
    public static Transform? FindInChildren(Transform t, string name) =>
        FindBelow(t.SceneObject, name, static found => found.Transform);

    /// <summary>
    /// An object with the right name but without the component is passed over, and the search goes
    /// on.
    /// </summary>
    public static Component? FindInChildren(SceneObject? go, string name, Type componentType) =>
        FindBelow(go, name, found => found.Get(componentType));

    public static T? FindInChildren<T>(SceneObject? go, string name)
        where T : class => FindBelow(go, name, static found => found.Get<T>());

    public static T? FindInChildren<T>(ScriptComponent mo, string name)
        where T : class => FindInChildren<T>(mo.SceneObject, name);

    public static T? FindInChildren<T>(SceneObject? go)
        where T : class => go.Alive() ? go.GetBelow<T>(includeInactive: true) : null;

    /// <summary>
    /// Without a living object the result is null, not an empty list.
    /// </summary>
    public static List<T>? FindAllInChildren<T>(SceneObject? go)
        where T : class => go.Alive() ? go.GetAllBelow<T>(includeInactive: true) : null;

    /// <summary>
    /// Gathers the components of all names first, then filters them; a null from the overload above
    /// is passed on.
    /// </summary>
    public static List<T>? FindAllInChildren<T>(SceneObject? go, string name)
        where T : Component => FindAllInChildren<T>(go)?.FindAll(found => found.Name == name);

    /// <summary>Whether the first transform is the second or anywhere below it.</summary>
    public static bool HasParent(Transform? t, Transform p) => t.Alive() && t.IsBelow(p);

    /// <summary>The first object with this name among everything loaded, including templates.</summary>
    public static SceneObject? FindIncludingInactive(string name) =>
        Find.Everything<Transform>().Find(found => found.Name == name)?.SceneObject;

    /// <summary>Every object with this tag among everything loaded, including templates.</summary>
    public static SceneObject[] FindAllTagIncludingInactive(string tag) =>
        [.. Find.Everything<Transform>().Select(found => found.SceneObject).Where(found => found.Tag == tag)];

    /// <summary>
    /// Lists direct children only, in order. The list is a new one, so a caller can move children
    /// elsewhere while looping over it.
    /// </summary>
    public static List<SceneObject> FetchChildList(Transform t)
    {
        var children = new List<SceneObject>(t.ChildCount);
        for (var i = 0; i < t.ChildCount; i++)
            children.Add(t.Child(i).SceneObject);
        return children;
    }

    /// <summary>
    /// Searches depth first: the object itself, then each child with everything below it before the
    /// next child. If the children are A and X, and A has its own X below it, the X under A is
    /// found first.
    /// </summary>
    static T? FindBelow<T>(SceneObject? go, string name, Func<SceneObject, T?> choose)
        where T : class
    {
        if (!go.Alive())
            return null;
        // The name alone doesn't end the search: if choose gives null, the children are still
        // searched.
        if (go.Name == name && choose(go) is { } own)
            return own;
        for (var i = 0; i < go.Transform.ChildCount; i++)
        {
            if (FindBelow(go.Transform.Child(i).SceneObject, name, choose) is { } match)
                return match;
        }
        return null;
    }
}
