namespace Vaskel.Content;

/// <summary>Makes meshes of triangles. Corners that are alike become one.</summary>
public static class Meshes
{
    /// <summary>One list of corners, three a triangle, for each material that draws the mesh.</summary>
    public static Mesh Make(string name, params ReadOnlySpan<IReadOnlyList<Corner>> surfaces)
    {
        var known = new Dictionary<Corner, int>();
        var indices = new List<int>();
        var parts = new List<SubMesh>();
        foreach (var corners in surfaces)
        {
            var first = indices.Count;
            for (var i = 0; i + 2 < corners.Count; i += 3)
            {
                var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                if (Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length() < 1e-7f)
                    continue; // a point or a line shows nothing
                foreach (var corner in (ReadOnlySpan<Corner>)[a, b, c])
                {
                    if (!known.TryGetValue(corner, out var index))
                        known.Add(corner, index = known.Count);
                    indices.Add(index);
                }
            }
            parts.Add(new SubMesh(first, indices.Count - first));
        }
        return new Mesh
        {
            Name = name,
            Vertices = [.. known.Keys.Select(corner => corner.Position)],
            Normals = [.. known.Keys.Select(corner => corner.Normal)],
            Colours = [.. known.Keys.Select(corner => corner.Colour)],
            Indices = [.. indices],
            SubMeshes = parts.Count > 1 ? [.. parts] : [],
        };
    }
}
