/// <summary>General operations on scene objects: finding, copying, switching and measuring them.</summary>
public static partial class Helper
{
    public static void SetChildrenActive(Transform t, bool makeActive)
    {
        foreach (var child in FetchChildList(t))
            child.Active = makeActive;
    }

    public static void SetLayer(SceneObject go, int layer, bool recursive) =>
        SetLayer(go, layer, excludeLayer: layer, recursive);

    /// <summary>Moves the object to a layer, except for parts on the excluded layer.</summary>
    public static void SetLayer(SceneObject go, int layer, int excludeLayer, bool includeChildren)
    {
        if (go.Layer != excludeLayer)
            go.Layer = layer;
        if (!includeChildren)
            return;
        for (var i = 0; i < go.Transform.ChildCount; i++)
            SetLayer(go.Transform.Child(i).SceneObject, layer, excludeLayer, includeChildren);
    }
}
