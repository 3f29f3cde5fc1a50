namespace Vaskel.Content;

// Bodies along z whose outline changes on the way: stocks, boats, barrels.
public static partial class Build
{
    /// <summary>Stretches a closed skin over outlines, from back to front.</summary>
    public static Shape Loft(Colour colour, int sides, params ReadOnlySpan<Section> sections)
    {
        var triangles = new List<Corner>();
        var last = Ring(sections[0], sides);
        AddSide(triangles, colour, [.. last.Reverse()]);
        foreach (var section in sections[1..])
        {
            var ring = Ring(section, sides);
            for (var (side, next) = (0, 1); side < sides; side++, next = (side + 1) % sides)
                AddSide(triangles, colour, last[side], last[next], ring[next], ring[side]);
            last = ring;
        }
        AddSide(triangles, colour, last);
        return new Shape(triangles);
    }

    /// <summary>A plate that is cut along its outline as seen from the side: forward and up.</summary>
    /// <param name="outline">Clockwise as seen from the right.</param>
    public static Shape SideCut(ReadOnlySpan<Vector2> outline, float thickness, Colour colour, float bevel = 0)
    {
        var lying = Extrusion(outline, thickness, colour, bevel);
        return new Shape(
            lying.Corners.Select(corner => new Corner(
                Upright(corner.Position) - new Vector3(thickness / 2, 0, 0),
                Upright(corner.Normal),
                corner.Colour
            ))
        );

        static Vector3 Upright(Vector3 lying) => new(lying.Y, lying.Z, lying.X);
    }

    /// <summary>An oval whose corners are drawn out towards those of a rectangle.</summary>
    static Vector3[] Ring(in Section section, int sides)
    {
        var ring = new Vector3[sides];
        var power = 1 - section.Square;
        for (var i = 0; i < sides; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / sides);
            ring[i] = new Vector3(
                section.Middle + Drawn(cosine) * section.Width / 2,
                (section.Low + section.High) / 2 + Drawn(sine) * (section.High - section.Low) / 2,
                section.At
            );
        }
        return ring;

        float Drawn(float value) => MathF.CopySign(MathF.Pow(MathF.Abs(value), power), value);
    }
}
