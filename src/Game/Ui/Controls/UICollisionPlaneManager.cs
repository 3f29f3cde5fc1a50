/// <summary>Knows all rectangles that currently take touches, and casts rays at them. Hits come unsorted.</summary>
public sealed class UICollisionPlaneManager : MonoSingletonAuto<UICollisionPlaneManager>
{
    readonly List<UICollisionPlane> collisionPlanes = [];

    public void Register(UICollisionPlane collisionPlane) => collisionPlanes.Add(collisionPlane);

    public void Deregister(UICollisionPlane collisionPlane) => collisionPlanes.Remove(collisionPlane);

    public UIRaycastHit[] Raycast(in Ray ray, int layerMask)
    {
        var hits = new List<UIRaycastHit>();
        Cast(ray, layerMask, root: null, hits);
        return [.. hits];
    }

    /// <summary>Adds the hits in one root's tree to a list.</summary>
    public void Raycast(in Ray ray, UIRoot root, List<UIRaycastHit> hits) =>
        Cast(ray, UIRoot.CalculateRootLayers(), root, hits);

    void Cast(in Ray ray, int layerMask, UIRoot? root, List<UIRaycastHit> hits)
    {
        var hit = new UIRaycastHit();
        foreach (var plane in collisionPlanes)
        {
            if ((root == null || plane.Element?.Root == root) && plane.Raycast(ray, layerMask, ref hit))
                hits.Add(hit);
        }
    }
}
