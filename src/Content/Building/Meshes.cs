/*
 * Turns lists of triangle corners into indexed meshes, and such meshes into coarser ones. Make
 * numbers each distinct corner when it first comes up and writes one range of indices for each
 * surface. Coarse numbers cells of space instead and rewrites the indices range by range. Both
 * keep the ranges in the given order, even where one ends up empty, and leave SubMeshes empty if
 * there is only one.
 */
namespace Vaskel.Content;

/// <summary>Makes meshes of triangles. Equal corners become one.</summary>
public static class Meshes
{
    /// <summary>Takes a list of corners for each material that draws the mesh, three for each triangle.</summary>
    public static Mesh Make(string name, params ReadOnlySpan<IReadOnlyList<Corner>> surfaces)
    {
        // Shared by all surfaces. Corners are equal only if position, normal and colour all match,
        // so a hard edge keeps separate vertices. The arrays below rely on the keys coming out in
        // the order in which they were added.
        var known = new Dictionary<Corner, int>();
        var indices = new List<int>();
        var parts = new List<SubMesh>();
        foreach (var corners in surfaces)
        {
            var first = indices.Count;
            for (var i = 0; i + 2 < corners.Count; i += 3)
            {
                var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                // The length is twice the triangle's area: right-angled legs of 1 mm give 1e-6 and
                // stay, legs of 0.3 mm give 9e-8 and go. Skipping before the corners are numbered
                // leaves no unused vertices.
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

    /// <summary>
    /// The same mesh in fewer triangles, without parts of the given size: all corners within a cell of space become
    /// one. It keeps its materials, and follows the same bones.
    /// </summary>
    public static Mesh Coarse(Mesh mesh, float smallPart)
    {
        // A group's position in this list becomes its vertex number, so the list must keep its
        // order until the vertices are written.
        var cells = Enumerable.Range(0, mesh.Vertices.Length).GroupBy(CellOf).ToList();
        var cellOf = new int[mesh.Vertices.Length];
        foreach (var (index, members) in cells.Index())
        {
            foreach (var member in members)
                cellOf[member] = index;
        }
        var indices = new List<int>();
        var parts = new List<SubMesh>();
        foreach (var part in mesh.SubMeshes.Length > 0 ? mesh.SubMeshes : [new(0, mesh.Indices.Length)])
        {
            var first = indices.Count;
            foreach (var triangle in mesh.Indices.Skip(part.FirstIndex).Take(part.IndexCount).Chunk(3))
            {
                var corners = Array.ConvertAll(triangle, corner => cellOf[corner]);
                // With two corners in the same cell, the triangle has collapsed to a line or a
                // point.
                if (corners.Distinct().Count() == 3)
                    indices.AddRange(corners);
            }
            parts.Add(new SubMesh(first, indices.Count - first));
        }
        return new Mesh
        {
            Name = $"{mesh.Name} from afar",
            Vertices = [.. cells.Select(members => Mean(members, mesh.Vertices))],
            Normals = [.. cells.Select(members => Mean(members, mesh.Normals).Normalised())],
            Colours = [.. cells.Select(members => mesh.Colours[members.First()])],
            BoneWeights = mesh.BoneWeights.Length > 0 ? [.. cells.Select(cell => mesh.BoneWeights[cell.First()])] : [],
            BindPoses = mesh.BindPoses,
            Indices = [.. indices],
            SubMeshes = parts.Count > 1 ? [.. parts] : [],
        };

        (float, float, float) CellOf(int corner)
        {
            // With cells of 0.1, 0.06 and 0.14 both round to 1 and merge, while 0.14 and 0.16 stay
            // apart.
            var place = mesh.Vertices[corner] / smallPart;
            return (MathF.Round(place.X), MathF.Round(place.Y), MathF.Round(place.Z));
        }

        static Vector3 Mean(IGrouping<(float, float, float), int> members, Vector3[] values) =>
            members.Aggregate(Vector3.Zero, (sum, member) => sum + values[member]) / members.Count();
    }
}
