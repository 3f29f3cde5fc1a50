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

    /// <summary>A pink block of a metre.</summary>
    protected override Mesh MakeStandIn()
    {
        Vector3[] corners =
        [
            .. Enumerable.Range(0, 8).Select(i => new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f)),
        ];
        var mesh = new Mesh
        {
            Vertices = corners,
            Colours = [.. corners.Select(_ => new Colour(1, 0, 0.8f))],
            Indices =
            [
                .. (ReadOnlySpan<int>)[0, 2, 3, 3, 1, 0, 5, 7, 6, 6, 4, 5, 4, 6, 2, 2, 0, 4],
                .. (ReadOnlySpan<int>)[1, 3, 7, 7, 5, 1, 2, 6, 7, 7, 3, 2, 4, 0, 1, 1, 5, 4],
            ],
        };
        mesh.RecalculateNormals();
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
