namespace Vaskel.Content;

/// <summary>
/// The land of a level: triangles between points that lie close together where detail matters, and along the edges of
/// roads and rivers. Whatever stands on the ground asks it for its height.
/// </summary>
public sealed class Ground
{
    const float CellSize = 16;

    readonly Vector3[] points;
    readonly List<(int A, int B, int C)> triangles;
    readonly Dictionary<(int, int), List<int>> cells = [];

    public Ground(IEnumerable<Vector2> places, Func<Vector2, float> height)
    {
        Vector2[] flat = [.. places];
        points = [.. flat.Select(place => new Vector3(place.X, height(place), place.Y))];
        triangles = Triangulation.Of(flat);
        for (var i = 0; i < triangles.Count; i++)
            Register(i);
    }

    /// <summary>The point of the surface above or below a place.</summary>
    public Vector3 At(float x, float z)
    {
        foreach (var index in cells.GetValueOrDefault(CellOf(x, z), []))
        {
            var (a, b, c) = Corners(index);
            var whole = Area(a, b, c.X, c.Z);
            var (atA, atB) = (Area(b, c, x, z) / whole, Area(c, a, x, z) / whole);
            if (atA >= -1e-4f && atB >= -1e-4f && atA + atB <= 1.0001f)
                return new Vector3(x, a.Y * atA + b.Y * atB + c.Y * (1 - atA - atB), z);
        }
        throw new ArgumentException($"There is no ground at {x}, {z}");
    }

    public Vector3 At(Vector2 place) => At(place.X, place.Y);

    /// <summary>The land in pieces of similar numbers of triangles, so that cameras can skip unseen ones.</summary>
    /// <param name="cover">The look of a triangle, by its middle and the direction that it faces.</param>
    public IEnumerable<SceneObject> Pieces(
        string name,
        int mostTriangles,
        Func<Vector3, Vector3, (Colour, Material)> cover
    )
    {
        var number = 0;
        foreach (var piece in Split([.. Enumerable.Range(0, triangles.Count)], mostTriangles))
        {
            yield return Build.Object(
                $"{name} {++number}",
                Build.Group([.. piece.Select(Facet)]),
                Build.SmallParts(0.06f),
                Build.Solid(),
                Build.MadeOf("Dirt"),
                Build.Shadowless()
            );
        }

        Shape Facet(int triangle)
        {
            var (a, b, c) = Corners(triangle);
            var (colour, surface) = cover((a + b + c) / 3, Vector3.Cross(b - a, c - a).Normalised());
            return Build.Side(colour, a, b, c).Of(surface);
        }
    }

    /// <summary>Halves the area, not the number, so that pieces are small where triangles are dense.</summary>
    IEnumerable<int[]> Split(int[] piece, int most)
    {
        if (piece.Length <= most)
            return [piece];
        var area = Bounds.Around(Array.ConvertAll(piece, index => Corners(index).A));
        var sides = piece.ToLookup(index =>
            area.Size.X > area.Size.Z ? Corners(index).A.X > area.Centre.X : Corners(index).A.Z > area.Centre.Z
        );
        return Split([.. sides[false]], most).Concat(Split([.. sides[true]], most));
    }

    void Register(int triangle)
    {
        var (a, b, c) = Corners(triangle);
        var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        var ((left, near), (right, far)) = (CellOf(low.X, low.Z), CellOf(high.X, high.Z));
        for (var column = left; column <= right; column++)
        {
            for (var row = near; row <= far; row++)
            {
                if (!cells.TryGetValue((column, row), out var cell))
                    cells.Add((column, row), cell = []);
                cell.Add(triangle);
            }
        }
    }

    (Vector3 A, Vector3 B, Vector3 C) Corners(int triangle)
    {
        var (a, b, c) = triangles[triangle];
        return (points[a], points[b], points[c]);
    }

    static (int Column, int Row) CellOf(float x, float z) =>
        ((int)MathF.Floor(x / CellSize), (int)MathF.Floor(z / CellSize));

    static float Area(Vector3 a, Vector3 b, float x, float z) => (b.X - a.X) * (z - a.Z) - (b.Z - a.Z) * (x - a.X);
}
