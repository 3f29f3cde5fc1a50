/// <summary>Lets casts hit the triangles of a mesh that moves as one piece.</summary>
public sealed class SRCMesh : DRCM
{
    /// <summary>
    /// Holds one box per triangle, in the mesh's own space, so moving the object doesn't require
    /// building it again.
    /// </summary>
    readonly BoundsTree tree = new();

    public override ObjectType objectType => ObjectType.RigidMesh;

    private protected override Type RendererType => typeof(MeshRenderer);

    private protected override Mesh? DrawnMesh => (renderComponent as MeshRenderer)?.Mesh;

    private protected override string? FindSetUpFault() =>
        !renderComponent.Alive()
            ? $"use this component with objects that have {nameof(MeshRenderer)} and {nameof(MeshHolder)} components attached!"
        : renderComponent is not MeshRenderer ? WrongRenderer
        : !rootTransform.Alive() ? "object: 'Root Transform' is missing!"
        : CastMesh.Alive() ? null
        : useLODMesh ? "LOD Mesh is missing!"
        : "Mesh Filter component has no mesh!";

    /// <summary>
    /// Box i belongs to triangle i, so the indices that the tree returns can go straight to the
    /// search. Six vertex indices make two boxes.
    /// </summary>
    private protected override void OnMeshRead(Mesh mesh)
    {
        // Copies, so that the tree still fits the triangles if the mesh is changed later.
        (vertices, triangles) = ([.. vertices], [.. triangles]);
        var boxes = new Bounds[triangles.Length / 3];
        for (var i = 0; i < boxes.Length; i++)
        {
            var (p0, p1, p2) = CornersOf(i);
            boxes[i] = Bounds.Around([p0, p1, p2]);
        }
        tree.Build(boxes);
    }

    private protected override Matrix4x4 TakePose(bool anew) => renderComponent!.Transform.LocalToWorld;

    /// <summary>
    /// The search is passed by reference because it may be a struct, like RaySearch, whose best hit
    /// must get back to the caller.
    /// </summary>
    private protected override void Show<T>(ref T search)
    {
        // Widens the path by a margin for rounding that grows with the coordinates. A ray has a
        // reach of 0, and a triangle lying flat along an axis has a box without thickness, which a
        // tiny error could miss.
        var reach = search.Reach + Rounding * (search.From.Length() + tree.Bounds.Extents.Length());
        var path = tree.Along(search.From, search.Direction, search.Limit, reach);
        while (path.Next(out var triangle))
        {
            search.Look(triangle);
            // Each better hit shortens the path: after one at distance 5, boxes that begin farther
            // away needn't be visited.
            path.Distance = search.Limit;
        }
    }
}
