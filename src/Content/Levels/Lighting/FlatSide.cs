namespace Vaskel.Content;

/// <summary>A flat piece of a mesh, and the texels that its light is worked out for.</summary>
/// <param name="Triangles">Its triangles, by their numbers in the mesh.</param>
/// <param name="Corners">The corners of these triangles on the piece, in texels from its lower left.</param>
/// <param name="Origin">That point in the mesh's space, as are the directions.</param>
/// <param name="Right">To the next texel.</param>
/// <param name="Up">To the next row.</param>
sealed record FlatSide(
    IReadOnlyList<int> Triangles,
    Vector2[] Corners,
    Vector3 Origin,
    Vector3 Right,
    Vector3 Up,
    Vector3 Normal,
    Vector3 Colour
)
{
    const float FromEdge = 0.15f; // texels; on the very edge, it couldn't be said whether a point lies behind the next side

    public int Width { get; } = TexelsFor(Corners.Max(corner => corner.X));

    public int Height { get; } = TexelsFor(Corners.Max(corner => corner.Y));

    /// <summary>All flat pieces of a mesh: triangles in one plane that touch each other.</summary>
    public static List<FlatSide> AllOf(Mesh mesh, float texel)
    {
        var first = new int[mesh.Indices.Length / 3]; // a triangle of the same piece, or itself
        var known = new Dictionary<(Vector3 Normal, float Height, Vector3 Corner), int>();
        for (var i = 0; i < first.Length; i++)
        {
            first[i] = i;
            var (a, b, c) = CornersOf(mesh, i);
            var normal = Vector3.Cross(b - a, c - a).Normalised();
            foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
            {
                var key = (Round(normal, 100), MathF.Round(Vector3.Dot(normal, a) * 500), Round(corner, 1000));
                if (known.TryGetValue(key, out var other))
                    first[FirstOf(i)] = FirstOf(other);
                else
                    known.Add(key, i);
            }
        }
        return
        [
            .. Enumerable.Range(0, first.Length).GroupBy(FirstOf).Select(triangles => Lay(mesh, [.. triangles], texel)),
        ];

        int FirstOf(int triangle)
        {
            while (first[triangle] != triangle)
                triangle = first[triangle];
            return triangle;
        }
    }

    /// <summary>The place in the mesh's space of a texel, or of the piece's nearest point if the texel lies beside it.</summary>
    public Vector3 PlaceOf(int x, int y)
    {
        var texel = new Vector3(x, y, 0);
        var (nearest, distance) = (texel, float.PositiveInfinity);
        for (var i = 0; i < Corners.Length; i += 3)
        {
            var (a, b, c) = (
                new Vector3(Corners[i], 0),
                new Vector3(Corners[i + 1], 0),
                new Vector3(Corners[i + 2], 0)
            );
            DRCM.ClosestPointToTriangle2(texel, a, b, c, out var point);
            if (Vector3.DistanceSquared(point, texel) is var away && away >= distance)
                continue;
            var inwards = (a + b + c) / 3 - point;
            nearest = point + inwards * MathF.Min(FromEdge / MathF.Max(inwards.Length(), 1e-6f), 1);
            distance = away;
        }
        return Origin + Right * nearest.X + Up * nearest.Y;
    }

    static FlatSide Lay(Mesh mesh, int[] triangles, float texel)
    {
        var corners = triangles
            .SelectMany(triangle => CornersOf(mesh, triangle) is var (a, b, c) ? new[] { a, b, c } : [])
            .ToArray();
        var normal = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Normalised();
        var right = Vector3.Cross(MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitZ, normal).Normalised();
        var up = Vector3.Cross(normal, right);
        var flat = Array.ConvertAll(
            corners,
            corner => new Vector2(Vector3.Dot(corner, right), Vector3.Dot(corner, up))
        );
        var low = flat.Aggregate(Vector2.Min);
        return new FlatSide(
            triangles,
            Array.ConvertAll(flat, corner => (corner - low) / texel),
            right * low.X + up * low.Y + normal * Vector3.Dot(normal, corners[0]),
            right * texel,
            up * texel,
            normal,
            ((Vector4)mesh.Colours[mesh.Indices[triangles[0] * 3]]).AsVector3()
        );
    }

    static (Vector3 A, Vector3 B, Vector3 C) CornersOf(Mesh mesh, int triangle) =>
        (
            mesh.Vertices[mesh.Indices[triangle * 3]],
            mesh.Vertices[mesh.Indices[triangle * 3 + 1]],
            mesh.Vertices[mesh.Indices[triangle * 3 + 2]]
        );

    static Vector3 Round(Vector3 value, float steps) =>
        new(MathF.Round(value.X * steps), MathF.Round(value.Y * steps), MathF.Round(value.Z * steps));

    // A small piece has one light.
    static int TexelsFor(float length) => length < 0.5f ? 1 : (int)MathF.Ceiling(length) + 1;
}
