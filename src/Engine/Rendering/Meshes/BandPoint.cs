namespace Vaskel;

/// <summary>A point of a band that always faces the viewer, and how the band looks there.</summary>
/// <param name="U">The point's position along the texture.</param>
readonly record struct BandPoint(Vector3 Place, float Width, Colour Colour, float U)
{
    /// <summary>Vertices for each point.</summary>
    public const int Corners = 2;

    /// <summary>Indices for each point except the last.</summary>
    public const int Indices = 6;

    /// <param name="corner">The band's first vertex in the room.</param>
    public static void Write(ReadOnlySpan<BandPoint> band, Vector3 eye, in GeometryRoom room, int corner, int index)
    {
        var across = Vector3.Zero;
        for (var i = 0; i < band.Length; i++)
        {
            ref readonly var point = ref band[i];
            var way = band[Math.Min(i + 1, band.Length - 1)].Place - band[Math.Max(i - 1, 0)].Place;
            var side = Vector3.Cross(way, eye - point.Place).Normalised();
            across = side.IsNear(Vector3.Zero) ? across : side;
            var half = across * point.Width / 2;
            var first = corner + i * Corners;
            room.Vertices[first] = new Vertex(point.Place - half, Vector3.UnitY, point.Colour, new Vector2(point.U, 0));
            room.Vertices[first + 1] = new Vertex(
                point.Place + half,
                Vector3.UnitY,
                point.Colour,
                new Vector2(point.U, 1)
            );
            if (i == band.Length - 1)
                return;
            ReadOnlySpan<int> squares = [0, 1, 3, 3, 2, 0];
            for (var k = 0; k < Indices; k++)
                room.Indices[index + i * Indices + k] = first + squares[k];
        }
    }
}
