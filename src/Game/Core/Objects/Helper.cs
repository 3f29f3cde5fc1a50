/// <summary>What every part of the game needs with scene objects: finding, copying, switching and measuring them.</summary>
public static partial class Helper
{
    public static void SetChildrenActive(Transform t, bool makeActive)
    {
        foreach (var child in FetchChildList(t))
            child.Active = makeActive;
    }

    public static void SetLayer(SceneObject go, int layer, bool recursive) =>
        SetLayer(go, layer, excludeLayer: layer, recursive);

    /// <summary>Moves the object to a layer; what is on the excluded layer stays there.</summary>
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
