// Copies templates, and places objects below others.
public static partial class Helper
{
    public delegate void InstantiateDelegate(SceneObject created);

    /// <summary>Places a copy of the handle's template below the parent, with the template's own local pose.</summary>
    public static SceneObject? InstanceAsset(SceneObject? parent, AssetRef? assetRef) =>
        InstanceSceneObject(parent, assetRef?.Asset as SceneObject);

    /// <summary>Places a copy of the template below the parent, with the template's own local pose.</summary>
    public static SceneObject? InstanceSceneObject(SceneObject? parent, SceneObject? asset) =>
        CopyBelow(asset, parent?.Transform);

    /// <summary>Places a copy of the template at the parent's exact position and rotation.</summary>
    public static SceneObject? InstanceSceneObject(SceneObject? objToInstance, Transform? parent)
    {
        var copy = CopyBelow(objToInstance, parent);
        copy?.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        return copy;
    }

    /// <summary>
    /// Makes an inactive copy. The copy of a stored template hasn't woken yet; that of an object in a scene has.
    /// </summary>
    public static SceneObject? InstantiateDisabled(SceneObject template, InstantiateDelegate? created = null)
    {
        var stored = template.Active && !template.ActiveInHierarchy && template.Transform.Parent == null;
        if (stored)
            template.Active = false;
        SceneObject? copy = null;
        try
        {
            copy = template.Copy();
            if (copy.Alive())
                created?.Invoke(copy);
        }
        catch (Exception error)
        {
            Log.Exception(error, template);
        }
        if (stored)
            template.Active = true;
        else if (copy.Alive())
            copy.Active = false;
        return copy.Alive() ? copy : null;
    }

    public static Component GetOrAddComponent(SceneObject go, Type type) => go.Get(type) ?? go.Add(type);

    public static T GetOrAddComponent<T>(SceneObject go)
        where T : Component, new() => go.GetOrAdd<T>();

    public static T GetOrAddComponent<T>(ScriptComponent mo)
        where T : Component, new() => mo.SceneObject.GetOrAdd<T>();

    /// <summary>Moves the object below another one, keeping its local position, rotation and scale.</summary>
    public static void SetParentLocal(SceneObject go, Transform? parentTransform) =>
        SetParentLocal(go.Transform, parentTransform);

    public static void SetParentLocal(Transform thisTransform, Transform? parentTransform) =>
        thisTransform.SetParent(parentTransform, keepWorldPose: false);

    /// <summary>The children are destroyed at the end of the frame.</summary>
    public static void DestroyAllChildren(SceneObject? parent)
    {
        if (!parent.Alive())
            return;
        foreach (var child in parent.Transform.Children)
            child.SceneObject.Destroy();
    }

    static SceneObject? CopyBelow(SceneObject? template, Transform? parent)
    {
        if (!parent.Alive() || !template.Alive())
            return null;
        var copy = template.Copy();
        if (!copy.Alive())
            return null;
        // With the parent moved to the origin, the copy's world pose becomes its local pose.
        var (position, rotation) = (parent.LocalPosition, parent.LocalRotation);
        parent.SetPose(Vector3.Zero, Quaternion.Identity);
        copy.Transform.Parent = parent;
        parent.SetLocalPose(position, rotation);
        return copy;
    }
}
