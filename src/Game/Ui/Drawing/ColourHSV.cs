/// <summary>A colour as hue, saturation and value, so that blends keep their brightness.</summary>
/// <param name="h">In degrees; -1 for a grey.</param>
public readonly record struct ColourHSV(float h, float s, float v, float a = 1)
{
    public static ColourHSV FromColour(Colour colour)
    {
        var (hue, saturation, value) = colour.ToHsv();
        return saturation.IsNear(0) ? new(-1, 0, value, colour.A) : new(hue * 360, saturation, value, colour.A);
    }

    /// <summary>The hue goes the shorter way round. Black and greys use the other colour's hue.</summary>
    public static ColourHSV Lerp(ColourHSV from, ColourHSV to, float t)
    {
        var (hue, saturation) =
            from.v == 0 ? (to.h, to.s)
            : to.v == 0 ? (from.h, from.s)
            : (
                from.s == 0 ? to.h
                : to.s == 0 ? from.h
                : Repeat.Loop(Blend.Angle(from.h, to.h, t), 360),
                Blend.Linear(from.s, to.s, t)
            );
        return new ColourHSV(hue, saturation, Blend.Linear(from.v, to.v, t), Blend.Linear(from.a, to.a, t));
    }

    public static Colour Lerp(Colour from, Colour to, float t) => Lerp(FromColour(from), FromColour(to), t).ToColour();

    public Colour ToColour() => s == 0 ? new Colour(v, v, v, a) : new Colour(Part(5), Part(3), Part(1), a);

    /// <param name="sixths">How many sixths of the circle of hues are left when this part begins to fade.</param>
    float Part(int sixths)
    {
        var place = Repeat.Loop(sixths + h / 60, 6);
        return Math.Clamp(v, 0, 1) * (1 - Math.Clamp(s, 0, 1) * Math.Clamp(MathF.Min(place, 4 - place), 0, 1));
    }
}
