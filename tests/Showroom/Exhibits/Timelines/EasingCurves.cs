/*
 * Draws each easing curve on its own pale square, seven to a row. All squares and lines go into
 * one Shapes object, which is shown once at the end. A curve is a chain of thin quads between
 * sampled points, and FindFault only checks that enough dark lines can be seen.
 */
using Ulvar;

namespace Vaskel.Showroom.Exhibits;

/// <summary>All easing curves in the order of their numbers, row by row: time to the right, value up.</summary>
public sealed class EasingCurves : Exhibit
{
    const int Columns = 7;
    const float Cell = 1.5f;
    const float Line = 0.035f;

    static readonly Colour[] inks =
    [
        new(0.8f, 0.25f, 0.2f),
        new(0.2f, 0.45f, 0.75f),
        new(0.2f, 0.55f, 0.3f),
        new(0.6f, 0.4f, 0.1f),
    ];

    public override Vector3 Centre => new(0, 4.5f, 0);

    public override float Distance => 10.5f;

    public override (float Up, float Round) Angle => (0, 180);

    public override void Build()
    {
        var types = Enum.GetValues<EasingFunctions.EaseType>();
        var shapes = new Shapes();
        for (var i = 0; i < types.Length; i++)
        {
            // Rows run downwards from y = 7.5. Curve 8, for one, is in column 1 of row 1, with its
            // corner at (1 - 3.5) * 1.5 = -3.75 and (5 - 1) * 1.5 = 6.
            var corner = new Vector3((i % Columns - Columns / 2f) * Cell, (5 - i / Columns) * Cell, 0);
            // Curve 0 has the first ink to itself, then each four in turn share one: 1 to 4 the
            // second, 5 to 8 the third, 9 to 12 the fourth, 13 to 16 the first again.
            AddCurve(shapes, types[i], corner, inks[(i + 3) / 4 % inks.Length]);
        }
        // The sun shines on the side that faces it.
        shapes.Show("Curves", new Material(Shader.Find("Ulvar/Scenery"))).Transform.LocalEulerAngles = new(0, 180, 0);
    }

    public override string? FindFault(Picture picture)
    {
        var ink = picture.Share(colour => MathF.Max(colour.R, MathF.Max(colour.G, colour.B)) < 0.5f);
        return ink < 0.003f ? "There are hardly any lines" : null;
    }

    static void AddCurve(Shapes shapes, EasingFunctions.EaseType type, Vector3 corner, Colour ink)
    {
        const float size = 1;
        const int steps = 60;
        // The square lies slightly behind the curve, so the two don't share a plane.
        var back = new Vector3(0, 0, 0.02f);
        shapes.Side(new Colour(0.95f, 0.92f, 0.85f), [.. Square(corner + back, new Vector3(size, size, 0))]);
        var ease = new EaseValue(type);
        for (var i = 0; i < steps; i++)
        {
            var from = corner + Point(i);
            var to = corner + Point(i + 1);
            // This is the segment turned by a right angle and cut to half the line's width, so the
            // line is equally thick at any slope.
            var across = new Vector3(-(to.Y - from.Y), to.X - from.X, 0).Normalised() * Line / 2;
            shapes.Side(ink, from - across, from + across, to + across, to - across);
        }

        // The cast keeps the division from rounding down to 0. Step 60 is reached as the end of
        // the last segment, so the curve is drawn to its full time.
        Vector3 Point(int step) => new Vector3(step / (float)steps, ease.Calculate(step, steps), 0) * size;
    }

    /// <summary>
    /// The corners go round the edge in order, as a quad needs; a crosswise order would fold it.
    /// </summary>
    static IEnumerable<Vector3> Square(Vector3 corner, Vector3 size) =>
        [corner, corner + size with { X = 0 }, corner + size, corner + size with { Y = 0 }];
}
