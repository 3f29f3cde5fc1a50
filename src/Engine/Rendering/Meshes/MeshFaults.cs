namespace Vaskel;

/// <summary>Finds inconsistencies in a mesh, so that drawing and exact hits needn't check for them.</summary>
static class MeshFaults
{
    const int MostVertices = 1 << 22;

    /// <summary>What is wrong with its vertices and triangles; null if they are valid.</summary>
    public static string? InTriangles(Mesh mesh)
    {
        var vertices = mesh.Vertices.Length;
        if (vertices > MostVertices || mesh.Indices.Length / 3 > MostVertices)
            return $"{vertices} vertices and {mesh.Indices.Length / 3} triangles are too many";
        if (mesh.Indices.Length % 3 != 0)
            return $"{mesh.Indices.Length} indices make no whole triangles";
        var sum = Vector3.Zero;
        foreach (var vertex in mesh.Vertices)
            sum += vertex * 0; // only infinite values and NaN don't give 0
        if (!sum.Equals(Vector3.Zero))
            return "a vertex lies nowhere";
        ReadOnlySpan<int> lengths =
        [
            mesh.Normals.Length,
            mesh.Colours.Length,
            mesh.TextureCoordinates.Length,
            mesh.SecondTextureCoordinates.Length,
            mesh.BoneWeights.Length,
        ];
        foreach (var length in lengths)
        {
            if (length != 0 && length != vertices)
                return $"{length} values for {vertices} vertices";
        }
        foreach (var index in mesh.Indices)
        {
            if ((uint)index >= (uint)vertices)
                return $"a triangle names vertex {index} of {vertices}";
        }
        foreach (var part in mesh.SubMeshes)
        {
            if (part.FirstIndex < 0 || part.IndexCount < 0 || part.FirstIndex > mesh.Indices.Length - part.IndexCount)
                return $"{part} lies outside of {mesh.Indices.Length} indices";
            if (part.IndexCount % 3 != 0)
                return $"{part} holds no whole triangles";
        }
        return null;
    }

    /// <summary>What is wrong with the bones that the mesh follows; null if they are valid.</summary>
    public static string? InBones(Mesh mesh)
    {
        foreach (var weight in mesh.BoneWeights)
        {
            var most = Math.Max(Math.Max(weight.Bone0, weight.Bone1), Math.Max(weight.Bone2, weight.Bone3));
            var least = Math.Min(Math.Min(weight.Bone0, weight.Bone1), Math.Min(weight.Bone2, weight.Bone3));
            if (least < 0 || most >= mesh.BindPoses.Length)
                return $"a vertex follows bone {(least < 0 ? least : most)} of {mesh.BindPoses.Length}";
        }
        return null;
    }
}
