namespace Vaskel;

sealed class MeshFormat() : AssetFormat<Mesh>(".mesh")
{
    public override void Write(Mesh mesh, BinaryWriter writer)
    {
        writer.WriteArray<Vector3>(mesh.Vertices);
        writer.WriteArray<Vector3>(mesh.Normals);
        writer.WriteArray<Colour>(mesh.Colours);
        writer.WriteArray<Vector2>(mesh.TextureCoordinates);
        writer.WriteArray<Vector2>(mesh.SecondTextureCoordinates);
        writer.WriteArray<BoneWeight>(mesh.BoneWeights);
        writer.WriteArray<Matrix4x4>(mesh.BindPoses);
        writer.WriteArray<int>(mesh.Indices);
        writer.WriteArray<SubMesh>(mesh.SubMeshes);
        writer.WriteValue(mesh.Bounds);
        writer.Write(mesh.Dynamic);
    }

    public override Mesh Read(BinaryReader reader)
    {
        var mesh = new Mesh
        {
            Vertices = reader.ReadArray<Vector3>(),
            Normals = reader.ReadArray<Vector3>(),
            Colours = reader.ReadArray<Colour>(),
            TextureCoordinates = reader.ReadArray<Vector2>(),
            SecondTextureCoordinates = reader.ReadArray<Vector2>(),
            BoneWeights = reader.ReadArray<BoneWeight>(),
            BindPoses = reader.ReadArray<Matrix4x4>(),
            Indices = reader.ReadArray<int>(),
            SubMeshes = reader.ReadArray<SubMesh>(),
            Bounds = reader.ReadValue<Bounds>(),
            Dynamic = reader.ReadBoolean(),
        };
        Check(mesh);
        return mesh;
    }

    // Drawing and exact hits read by these indices without asking again.
    static void Check(Mesh mesh)
    {
        var vertices = mesh.Vertices.Length;
        foreach (
            var length in (ReadOnlySpan<int>)
                [
                    mesh.Normals.Length,
                    mesh.Colours.Length,
                    mesh.TextureCoordinates.Length,
                    mesh.SecondTextureCoordinates.Length,
                    mesh.BoneWeights.Length,
                ]
        )
        {
            if (length != 0 && length != vertices)
                throw new InvalidDataException($"{length} values for {vertices} vertices");
        }
        foreach (var index in mesh.Indices)
        {
            if ((uint)index >= (uint)vertices)
                throw new InvalidDataException($"a triangle names vertex {index} of {vertices}");
        }
        foreach (var part in mesh.SubMeshes)
        {
            if (part.FirstIndex < 0 || part.IndexCount < 0 || part.FirstIndex > mesh.Indices.Length - part.IndexCount)
                throw new InvalidDataException($"{part} lies outside of {mesh.Indices.Length} indices");
        }
        foreach (var weight in mesh.BoneWeights)
        {
            var most = Math.Max(Math.Max(weight.Bone0, weight.Bone1), Math.Max(weight.Bone2, weight.Bone3));
            var least = Math.Min(Math.Min(weight.Bone0, weight.Bone1), Math.Min(weight.Bone2, weight.Bone3));
            if (least < 0 || most >= mesh.BindPoses.Length)
                throw new InvalidDataException($"a vertex follows bone {most} of {mesh.BindPoses.Length}");
        }
    }
}
