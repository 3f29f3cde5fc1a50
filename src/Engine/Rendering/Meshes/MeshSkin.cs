namespace Vaskel;

/// <summary>What skinning has to know of a mesh in advance; updated when the mesh changes.</summary>
sealed class MeshSkin
{
    readonly int version;

    MeshSkin(Mesh mesh)
    {
        version = mesh.Version;
        IsSound = mesh.BoneWeights.Length > 0 && mesh.IsSound && FollowsItsBones(mesh);
        if (IsSound)
            FindBoxes(mesh);
        Corners = new Vertex[IsSound ? mesh.Vertices.Length : 0];
        MeshPacking.Write(mesh, Matrix4x4.Identity, Corners);
    }

    /// <summary>The mesh's vertices at the time of binding.</summary>
    public Vertex[] Corners { get; }

    /// <summary>For each bone, the box in its own space around its vertices; null if it has none.</summary>
    public Bounds?[] Boxes { get; private set; } = [];

    /// <summary>False if the mesh follows no bones, or ones that don't exist. It then moves as one piece.</summary>
    public bool IsSound { get; }

    public static MeshSkin Of(Mesh mesh)
    {
        if (mesh.skin?.version != mesh.Version)
            mesh.skin = new MeshSkin(mesh);
        return mesh.skin;
    }

    static bool FollowsItsBones(Mesh mesh)
    {
        if (MeshFaults.InBones(mesh) is not { } fault)
            return true;
        Log.Error($"[MESH] {mesh.Name} stays in one pose: {fault}", mesh);
        return false;
    }

    void FindBoxes(Mesh mesh)
    {
        Boxes = new Bounds?[mesh.BindPoses.Length];
        for (var i = 0; i < mesh.Vertices.Length; i++)
        {
            var (bone0, bone1, bone2, bone3, share) = mesh.BoneWeights[i];
            Include(bone0, share.X, mesh.Vertices[i]);
            Include(bone1, share.Y, mesh.Vertices[i]);
            Include(bone2, share.Z, mesh.Vertices[i]);
            Include(bone3, share.W, mesh.Vertices[i]);
        }

        void Include(int bone, float weight, Vector3 vertex)
        {
            if (weight <= 0)
                return;
            var point = Vector3.Transform(vertex, mesh.BindPoses[bone]);
            Boxes[bone] = Boxes[bone]?.Including(point) ?? new Bounds(point, Vector3.Zero);
        }
    }
}
