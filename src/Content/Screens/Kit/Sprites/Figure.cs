namespace Vaskel.Content.Screens;

/// <summary>
/// A flat shape, given by the distance of each point from its outline (negative inside), so that it can be drawn
/// sharply at any size. x runs to the right and y down; icons lie in a square of 24.
/// </summary>
public sealed record Figure(Func<Vector2, float> Distance)
{
    public const float IconSide = 24;

    const float Middle = IconSide / 2;

    public static Figure operator +(Figure a, Figure b) => new(at => MathF.Min(a.Distance(at), b.Distance(at)));

    public static Figure operator -(Figure a, Figure b) => new(at => MathF.Max(a.Distance(at), -b.Distance(at)));

    public static Figure operator &(Figure a, Figure b) => new(at => MathF.Max(a.Distance(at), b.Distance(at)));

    public static Figure Disc(float x, float y, float radius) => new(at => Vector2.Distance(at, new(x, y)) - radius);

    public static Figure Ring(float x, float y, float radius, float width = 2) => Disc(x, y, radius).Outline(width);

    public static Figure Box(float left, float top, float width, float height, float corner = 0.5f)
    {
        var half = new Vector2(width, height) / 2;
        return new(at =>
        {
            var beyond = Vector2.Abs(at - new Vector2(left, top) - half) - half + new Vector2(corner);
            return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - corner;
        });
    }

    /// <summary>A line with round ends through points, given as x, y, x, y and so on.</summary>
    public static Figure Line(float width, params float[] coordinates)
    {
        var points = Points(coordinates);
        return new(at => DistanceToPath(points, at) - width / 2);
    }

    /// <summary>The area within corners, given as x, y, x, y and so on.</summary>
    public static Figure Polygon(params float[] coordinates)
    {
        var corners = Points([.. coordinates, coordinates[0], coordinates[1]]);
        return new(at => DistanceToPath(corners, at) * (Encloses(corners, at) ? -1 : 1));
    }

    /// <summary>A part of a ring, clockwise between two angles, in degrees from straight up.</summary>
    public static Figure Arc(float x, float y, float radius, float from, float to, float width = 2) =>
        Line(width, [.. Enumerable.Range(0, 25).SelectMany(i => Round(x, y, radius, from + (to - from) * i / 24))]);

    public static Figure Star(float x, float y, float outer, float inner, int points = 5) =>
        Polygon([
            .. Enumerable
                .Range(0, 2 * points)
                .SelectMany(i => Round(x, y, i % 2 == 0 ? outer : inner, 180f * i / points)),
        ]);

    public Figure Outline(float width) => new(at => MathF.Abs(Distance(at)) - width / 2);

    /// <summary>Grows on all sides, with rounded corners; shrinks if the value is negative.</summary>
    public Figure Grown(float by) => new(at => Distance(at) - by);

    /// <summary>Lays another figure on it, with a gap between the two.</summary>
    public Figure Under(Figure other, float gap = 1.2f) => this - other.Grown(gap) + other;

    public Figure Moved(float x, float y) => new(at => Distance(at - new Vector2(x, y)));

    /// <summary>Scaled about the middle of an icon.</summary>
    public Figure Scaled(float by) => new(at => Distance((at - new Vector2(Middle)) / by + new Vector2(Middle)) * by);

    /// <summary>Turned clockwise about the middle of an icon.</summary>
    public Figure Turned(float degrees)
    {
        var back = Matrix3x2.CreateRotation(-float.DegreesToRadians(degrees), new Vector2(Middle));
        return new(at => Distance(Vector2.Transform(at, back)));
    }

    /// <summary>Adds copies, turned evenly about the middle of an icon.</summary>
    public Figure Around(int times) =>
        Enumerable.Range(1, times - 1).Aggregate(this, (all, i) => all + Turned(360f * i / times));

    /// <summary>Adds its mirror image, left and right.</summary>
    public Figure Mirrored() => this + new Figure(at => Distance(at with { X = IconSide - at.X }));

    /// <summary>The share of a pixel that the figure covers.</summary>
    /// <param name="pixel">The side of a pixel, in the figure's units.</param>
    public float Cover(Vector2 at, float pixel) => float.Clamp(0.5f - Distance(at) / pixel, 0, 1);

    static float[] Round(float x, float y, float radius, float degrees)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
        return [x + radius * sine, y - radius * cosine];
    }

    static Vector2[] Points(float[] coordinates) => [.. coordinates.Chunk(2).Select(pair => new Vector2(pair))];

    static float DistanceToPath(Vector2[] points, Vector2 at)
    {
        var nearest = float.MaxValue;
        for (var i = 1; i < points.Length; i++)
        {
            var (along, from) = (points[i] - points[i - 1], at - points[i - 1]);
            var share = float.Clamp(Vector2.Dot(from, along) / along.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, (from - along * share).LengthSquared());
        }
        return MathF.Sqrt(nearest);
    }

    static bool Encloses(Vector2[] corners, Vector2 at)
    {
        var inside = false;
        for (var i = 1; i < corners.Length; i++)
        {
            var (a, b) = (corners[i - 1], corners[i]);
            if (a.Y > at.Y != b.Y > at.Y && at.X < a.X + (b.X - a.X) * (at.Y - a.Y) / (b.Y - a.Y))
                inside = !inside;
        }
        return inside;
    }
}
