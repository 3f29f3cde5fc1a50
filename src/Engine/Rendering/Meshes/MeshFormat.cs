/*
 * Stores a mesh as its arrays, then its bounds and dynamic flag, and checks it when loading. Write
 * and Read handle the same values in the same order, so a change to one needs the same change in
 * the other. Read returns only a mesh in which MeshFaults finds nothing wrong.
 */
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
        // The initialiser assigns in the order written here, so moving a line changes which data
        // it receives.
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
        // Bones are checked only if the triangles have no fault. A weight for bone 4 with 4 bind
        // poses throws, as the last valid number is 3.
        if ((MeshFaults.InTriangles(mesh) ?? MeshFaults.InBones(mesh)) is { } fault)
            throw new InvalidDataException(fault);
        return mesh;
    }

    protected override Mesh MakeStandIn() => Mesh.MakeBlock();
}
