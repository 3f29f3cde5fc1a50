namespace Vaskel.Content;

/// <summary>
/// A mesh with its flat sides laid out on a rectangle of texels, where its second texture coordinates find them.
/// </summary>
sealed class UnfoldedMesh
{
    public UnfoldedMesh(Mesh mesh, float texel)
    {
        var sides = FlatSide.AllOf(mesh, texel);
        var area = sides.Sum(side => side.Width * side.Height);
        Width = Math.Max(sides.Max(side => side.Width), (int)MathF.Ceiling(MathF.Sqrt(area)));
        (var places, Height) = Shelves.Fill(Width, [.. sides.Select(side => (side.Width, side.Height))]);
        Sides = [.. sides.Zip(places)];
        Mesh = WithCoordinates(mesh);
    }

    public int Width { get; }

    public int Height { get; }

    public IReadOnlyList<(FlatSide Side, (int X, int Y) Place)> Sides { get; }

    /// <summary>The same triangles in the same order. Corners that sides shared are there once for each.</summary>
    public Mesh Mesh { get; }

    Mesh WithCoordinates(Mesh mesh)
    {
        var indices = new int[mesh.Indices.Length];
        var (old, coordinates) = (new List<int>(), new List<Vector2>());
        foreach (var (side, place) in Sides)
        {
            var known = new Dictionary<int, int>();
            for (var i = 0; i < side.Corners.Length; i++)
            {
                var at = side.Triangles[i / 3] * 3 + i % 3;
                if (!known.TryGetValue(mesh.Indices[at], out indices[at]))
                {
                    known.Add(mesh.Indices[at], indices[at] = old.Count);
                    old.Add(mesh.Indices[at]);
                    coordinates.Add(CoordinatesOf(side, place, side.Corners[i]));
                }
            }
        }
        return new Mesh
        {
            Name = mesh.Name,
            Vertices = [.. old.Select(vertex => mesh.Vertices[vertex])],
            Normals = [.. old.Select(vertex => mesh.Normals[vertex])],
            Colours = [.. old.Select(vertex => mesh.Colours[vertex])],
            SecondTextureCoordinates = [.. coordinates],
            Indices = indices,
            SubMeshes = mesh.SubMeshes,
        };
    }

    // In the middle of a texel, so that no light comes over from the next side.
    Vector2 CoordinatesOf(FlatSide side, (int X, int Y) place, Vector2 corner) =>
        (new Vector2(place.X, place.Y) + new Vector2(0.5f) + Vector2.Min(corner, new(side.Width - 1, side.Height - 1)))
        / new Vector2(Width, Height);
}
