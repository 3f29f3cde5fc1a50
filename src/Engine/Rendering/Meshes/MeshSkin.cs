namespace Vaskel;

/// <summary>What skinning needs to know of a mesh beforehand; worked out anew when the mesh changes.</summary>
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

    /// <summary>The mesh's corners as they were bound.</summary>
    public Vertex[] Corners { get; }

    /// <summary>For each bone, a box in its own space around all that follows it; none for a bone without vertices.</summary>
    public Bounds?[] Boxes { get; private set; } = [];

    /// <summary>False for a mesh that follows no bones, or ones that it doesn't have. It moves as one piece.</summary>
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
