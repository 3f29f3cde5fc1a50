// The components with which elements draw. An element that is switched off and soon on again gets its own back.
public sealed partial class UIManager
{
    /// <summary>
    /// AgeReleasedMeshes runs once a frame and counts up from 0, so a released element loses its
    /// components on the sixth pass.
    /// </summary>
    const int FramesUntilDestruction = 6;

    static readonly HashSet<UIElement> releasedMeshes = [];

    /// <summary>Adds missing components, and switches the renderer on.</summary>
    public static MeshComponentInfo GetMeshInfo(UIElement element)
    {
        // Either component may be gone while the element still holds the info; GetOrAdd then keeps
        // the survivor and adds only the missing one.
        if (element.meshInfo is not { } info || !info.meshRenderer.Alive() || !info.meshFilter.Alive())
        {
            var owner = element.SceneObject;
            element.meshInfo = info = new MeshComponentInfo(
                owner.GetOrAdd<MeshHolder>(),
                owner.GetOrAdd<MeshRenderer>()
            );
        }
        info.meshRenderer.Enabled = true;
        return info;
    }

    public static MeshHolder ObtainMeshFilter(UIElement element)
    {
        // GetMeshInfo leaves a waiting element on the list, so without this call the components
        // handed out here would still be destroyed when the count runs out.
        CancelMeshComponentDestruction(element);
        return GetMeshInfo(element).meshFilter;
    }

    public static MeshRenderer ObtainMeshRenderer(UIElement element)
    {
        CancelMeshComponentDestruction(element);
        return GetMeshInfo(element).meshRenderer;
    }

    public static void ReleaseMeshInfo(UIElement element, bool immediate)
    {
        if (element.meshInfo is not { } info)
            return;
        // Add returns false for an element that is already waiting, so releasing it again does not
        // restart its count.
        if (immediate)
            DestroyMeshComponents(element, info);
        else if (releasedMeshes.Add(element))
            info.idleFrames = 0;
    }

    public static void CancelMeshComponentDestruction(UIElement element) => releasedMeshes.Remove(element);

    static void AgeReleasedMeshes()
    {
        // DestroyMeshComponents removes elements during this loop, which HashSet allows; adding
        // one here would make the loop throw.
        foreach (var element in releasedMeshes)
        {
            // Not null, as only elements with info are added, and DestroyMeshComponents takes them
            // off the list before clearing it. A destroyed element goes at the next pass, whatever
            // its count.
            var info = element.meshInfo!;
            if (!element.Alive() || ++info.idleFrames >= FramesUntilDestruction)
                DestroyMeshComponents(element, info);
        }
    }

    static void DestroyMeshComponents(UIElement element, MeshComponentInfo info)
    {
        releasedMeshes.Remove(element);
        element.meshInfo = null;
        info.meshRenderer.DestroyNow();
        info.meshFilter.DestroyNow();
    }

    public sealed class MeshComponentInfo(MeshHolder holder, MeshRenderer renderer)
    {
        public readonly MeshHolder meshFilter = holder;
        public readonly MeshRenderer meshRenderer = renderer;

        internal int idleFrames;
    }
}
