namespace Vaskel;

/// <summary>A colour with alpha, each part from 0 to 1 (more for light that glows).</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Colour operator *(Colour colour, float by) =>
        new(colour.R * by, colour.G * by, colour.B * by, colour.A * by);

    public static implicit operator Vector4(Colour colour) => new(colour.R, colour.G, colour.B, colour.A);

    /// <summary>Whether two colours are the same except for rounding.</summary>
    public bool IsNear(Colour other) => ((Vector4)this).IsNear(other);

    /// <summary>Hue (from 0 to 1 for the full circle), saturation and value; alpha is ignored.</summary>
    public (float Hue, float Saturation, float Value) ToHsv()
    {
        var value = MathF.Max(R, MathF.Max(G, B));
        var spread = value - MathF.Min(R, MathF.Min(G, B));
        if (spread <= 0)
            return (0, 0, value);
        var sixth =
            value == R ? (G - B) / spread
            : value == G ? 2 + (B - R) / spread
            : 4 + (R - G) / spread;
        return (Repeat.Loop(sixth / 6, 1), spread / value, value);
    }
}
