/// <summary>Belongs to a camera that shows screens, and can carry roots in front of it.</summary>
public sealed class UICamera : ScriptComponent
{
    const float CarryingDistance = 35;

    /// <summary>For each root that the camera carries, the top of that root's hierarchy.</summary>
    readonly Dictionary<UIRoot, Transform> attachedUIRoots = [];

    /// <summary>What roots move instead of the camera's own transform.</summary>
    [Authored("transformProxy")]
    public Transform? TransformProxy { get; set; }

    public void AttachUIRoot(UIRoot root)
    {
        var top = root.Transform.Root;
        if (!attachedUIRoots.TryAdd(root, top))
            return;
        top.Parent = Transform;
        top.LocalPosition = Vector3.Zero;
        top.LocalRotation = Quaternion.Identity;
        Centre(root);
    }

    public void DetatchUIRoot(UIRoot root)
    {
        if (attachedUIRoots.Remove(root, out var top) && top.Alive())
            top.Parent = null;
    }

    protected override void OnLateFrame()
    {
        foreach (var root in attachedUIRoots.Keys)
        {
            if (root.Alive())
                Centre(root);
        }
    }

    static void Centre(UIRoot root)
    {
        root.Transform.LocalPosition = new Vector3(root.RenderSize.ToVector() / 2 - root.PivotPoint, CarryingDistance);
        root.Transform.LocalRotation = Quaternion.Identity;
    }
}
