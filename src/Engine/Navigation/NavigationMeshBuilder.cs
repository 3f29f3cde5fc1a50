namespace Vaskel;

/// <summary>Works out where characters can walk in a level. Used when content is built, not during play.</summary>
public sealed class NavigationMeshBuilder
{
    readonly List<Vector3> corners = [];
    int leftOut;

    /// <summary>Metres. Smaller cells follow walls more closely and take more time.</summary>
    public float CellSize { get; set; } = 0.2f;

    /// <summary>How far the centre of a character stays away from walls and edges.</summary>
    public float Radius { get; set; } = 0.3f;

    public float Height { get; set; } = 1.8f;

    public float HighestStep { get; set; } = 0.4f;

    /// <summary>Degrees.</summary>
    public float SteepestSlope { get; set; } = 45;

    /// <summary>Square metres. Smaller places that can't be reached or left are omitted.</summary>
    public float SmallestArea { get; set; } = 2;

    /// <summary>The part of the level to look at; null for all of it.</summary>
    public Bounds? Region { get; set; }

    /// <summary>Adds everything on and below an object that never moves and that bodies collide with.</summary>
    public void Add(SceneObject level)
    {
        var excluded = Layers.Find("ExcludeFromNavmesh");
        foreach (var collider in level.GetAllBelow<Collider>(includeInactive: true))
        {
            var layer = collider.SceneObject.Layer;
            var isFixed = collider.SceneObject.GetAbove<RigidBody>(includeInactive: true) == null;
            if (isFixed && collider.Enabled && !collider.IsTrigger && SolidLayers.IsSolid(layer) && layer != excluded)
                Add(collider);
        }
    }

    /// <summary>Adds the triangles of a mesh, each solid from its visible side.</summary>
    public void Add(Mesh mesh, in Matrix4x4 place)
    {
        for (var i = 0; i + 2 < mesh.Indices.Length; i += 3)
        {
            Add(
                mesh.Vertices[mesh.Indices[i]],
                mesh.Vertices[mesh.Indices[i + 1]],
                mesh.Vertices[mesh.Indices[i + 2]],
                place
            );
        }
    }

    public NavigationMesh Build()
    {
        if (leftOut > 0)
            Log.Warning($"[NAVIGATION] {leftOut} triangles of the level have no area or no place; they are left out");
        return new PieceCutter(new WalkableGrid(this, corners)).Cut();
    }

    void Add(Collider collider)
    {
        switch (collider)
        {
            case MeshCollider mesh:
                if (mesh.Mesh.Alive())
                    Add(mesh.Mesh, mesh.Transform.LocalToWorld);
                break;
            case BoxCollider box:
                AddBox(Rotation.Matrix(box.Centre, Quaternion.Identity, box.Size) * box.Transform.LocalToWorld);
                break;
            default:
                // Nobody walks on round things, so the box around them is enough.
                AddBox(Rotation.Matrix(collider.Bounds.Centre, Quaternion.Identity, collider.Bounds.Size));
                break;
        }
    }

    /// <summary>Adds a cube of one metre around the origin.</summary>
    void AddBox(in Matrix4x4 place)
    {
        ReadOnlySpan<Vector3> axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];
        for (var side = 0; side < 6; side++)
        {
            var face = axes[side % 3] / 2;
            var (along, across) = (axes[(side + 1) % 3] / 2, axes[(side + 2) % 3] / 2);
            if (side >= 3)
                (face, along, across) = (-face, across, along);
            Add(face - along - across, face + along - across, face + along + across, place);
            Add(face - along - across, face + along + across, face - along + across, place);
        }
    }

    void Add(Vector3 a, Vector3 b, Vector3 c, in Matrix4x4 place)
    {
        if (place.GetDeterminant() < 0)
            (b, c) = (c, b);
        (a, b, c) = (Vector3.Transform(a, place), Vector3.Transform(b, place), Vector3.Transform(c, place));
        if (Vector3.Cross(b - a, c - a).LengthSquared() is > 0 and < float.PositiveInfinity)
            corners.AddRange([a, b, c]);
        else
            leftOut++;
    }
}
