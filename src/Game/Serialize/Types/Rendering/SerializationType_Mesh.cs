/*
 * Stores a mesh as its name and arrays. The arrays with a condition are written only if they have
 * items, and without their keys they stay as a new mesh has them.
 */
namespace Ulvar;

/// <summary>A mesh, written out in full.</summary>
sealed class SerializationType_Mesh : RecordForm<Mesh>
{
    public SerializationType_Mesh()
    {
        Key("n", mesh => mesh.Name);
        Key("vx", mesh => mesh.Vertices);
        Key("tri", mesh => mesh.Indices);
        Key("uv", mesh => mesh.TextureCoordinates, static mesh => mesh.TextureCoordinates.Length > 0);
        Key("uv2", mesh => mesh.SecondTextureCoordinates, static mesh => mesh.SecondTextureCoordinates.Length > 0);
        Key("col", mesh => mesh.Colours, static mesh => mesh.Colours.Length > 0);
        Key("nor", mesh => mesh.Normals, static mesh => mesh.Normals.Length > 0);
        Key("tan", mesh => mesh.Tangents, static mesh => mesh.Tangents.Length > 0);
    }

    /// <summary>
    /// The current mesh is ignored, so reading doesn't overwrite one that another holder uses.
    /// </summary>
    protected override Mesh Begin(SceneReader reader, object? current) => reader.Own(new Mesh());
}
