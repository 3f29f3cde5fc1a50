/*
 * Merges a mesh's separate arrays into one Vertex per slot of the results, whose length sets how
 * many are written and must not exceed the mesh's vertex count.
 */
namespace Vaskel;

/// <summary>Writes the vertices of a mesh in the graphics device's format.</summary>
static class MeshPacking
{
    static readonly uint white = Vertex.Pack(Colour.White);

    public static void Write(Mesh mesh, in Matrix4x4 moved, Span<Vertex> results)
    {
        // Keeps normals perpendicular to stretched surfaces.
        Matrix4x4.Invert(moved, out var back);
        // For a stretch by 2 along X, the normal (1, 1, 0) becomes (0.5, 1, 0) before it is
        // normalised.
        var turned = Matrix4x4.Transpose(back);
        var (vertices, normals, colours) = (mesh.Vertices, mesh.Normals, mesh.Colours);
        var (first, second) = (mesh.TextureCoordinates, mesh.SecondTextureCoordinates);
        for (var i = 0; i < results.Length; i++)
        {
            // Arrays other than the vertices may be empty: normals and coordinates then become
            // zero, and colours white.
            results[i] = new Vertex(
                Vector3.Transform(vertices[i], moved),
                i < normals.Length ? Vertex.Pack(Vector3.TransformNormal(normals[i], turned).Normalised()) : 0,
                i < colours.Length ? Vertex.Pack(colours[i]) : white,
                i < first.Length ? first[i] : default,
                i < second.Length ? second[i] : default
            );
        }
    }
}
