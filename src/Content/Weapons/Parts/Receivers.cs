namespace Vaskel.Content.Weapons;

/// <summary>The middle of a rifle, where cartridges are fed and fired. The bore lies along z at height 0.</summary>
static class Receivers
{
    /// <summary>A tube with an opening on the right, for a bolt that is worked by hand.</summary>
    public static Part Tube(float from, float to, float thickness, Colour colour)
    {
        var half = thickness / 2;
        return Build.Group(
            Barrels.Round(
                colour,
                from,
                new(half - 0.004f, 0),
                new(half, 0.004f),
                new(half, to - from - 0.003f),
                new(half - 0.003f, to - from)
            ),
            // The opening, with the bolt inside.
            Build
                .Box(0.008f, thickness * 0.55f, 0.078f, Finish.Black.Lit(0.35f))
                .At(half * 0.72f, -thickness * 0.16f, 0.1f)
        );
    }

    /// <summary>A milled body whose upper half is wider than the lower.</summary>
    public static Part Milled(float from, float to, float width, Colour upper, Colour lower) =>
        Build.Group(
            Build
                .Loft(
                    upper,
                    8,
                    new(from, width * 0.8f, -0.016f, 0.018f, Square: 0.6f),
                    new(from + 0.01f, width, -0.018f, 0.02f, Square: 0.6f),
                    new(to, width, -0.018f, 0.02f, Square: 0.6f)
                )
                .Smooth(35),
            Build
                .SideCut(
                    [
                        new(from + 0.012f, -0.046f),
                        new(from + 0.012f, -0.008f),
                        new(to - 0.004f, -0.008f),
                        new(to - 0.012f, -0.058f),
                        new(0.05f, -0.058f),
                        new(0.04f, -0.046f),
                    ],
                    width * 0.84f,
                    lower,
                    bevel: 0.003f
                )
                .Smooth(35),
            Build.Box(0.003f, 0.015f, 0.062f, Finish.Plain.Lit(0.8f)).At(width / 2 - 0.002f, -0.007f, 0.1f),
            Build.Box(0.005f, 0.003f, 0.062f, upper.Lit(0.7f)).At(width / 2, -0.011f, 0.1f),
            Build.Cylinder(0.0035f, 0.003f, Finish.Plain, sides: 8).Turned(roll: -90).At(width * 0.41f, -0.03f, 0.015f),
            Build.Cylinder(0.0035f, 0.003f, Finish.Plain, sides: 8).Turned(roll: -90).At(width * 0.41f, -0.03f, 0.06f)
        );

    /// <summary>Teeth for clamping scopes on.</summary>
    public static Part Rail(float from, float to, float height, Colour colour)
    {
        const float tooth = 0.01f;
        var parts = new List<Part>
        {
            Build.Box(0.021f, 0.004f, to - from, colour).At(0, height - 0.007f, (from + to) / 2),
        };
        for (var z = from + tooth / 2; z < to; z += tooth)
            parts.Add(Build.Box(0.021f, 0.003f, tooth * 0.52f, colour.Lit(1.12f)).At(0, height - 0.003f, z));
        return Build.Group([.. parts]);
    }

    public static Part Trigger(float height, Colour guard) =>
        Build.Group(
            Build
                .Pipe(
                    0.0028f,
                    guard,
                    6,
                    new(0, height, -0.018f),
                    new(0, height - 0.022f, -0.012f),
                    new(0, height - 0.03f, 0.006f),
                    new(0, height - 0.029f, 0.036f),
                    new(0, height - 0.018f, 0.05f),
                    new(0, height, 0.053f)
                )
                .Smooth(70)
                .Scaled(2, 1, 1),
            Build
                .Pipe(
                    0.0022f,
                    Finish.Bright,
                    6,
                    new(0, height + 0.002f, 0.014f),
                    new(0, height - 0.01f, 0.013f),
                    new(0, height - 0.02f, 0.018f)
                )
                .Smooth(70)
                .Scaled(1.6f, 1, 1)
        );

    /// <summary>A bolt that slides as a part of its own. It lies along z at height 0, with its handle at 0.</summary>
    /// <param name="reach">How far the handle sticks out.</param>
    public static Part Bolt(float thickness, float reach, Shape knob) =>
        Build.Group(
            // The end that faces the player is dark, or it would be the brightest spot in the picture.
            Barrels.Round(
                Finish.Blued,
                -0.045f,
                new(0, 0),
                new(0.004f, 0),
                new(thickness * 0.42f, 0.002f),
                new(thickness * 0.42f, 0.018f),
                new(0, 0.018f)
            ),
            Barrels.Round(
                Finish.Bright,
                -0.045f,
                new(0, 0.018f),
                new(thickness * 0.36f, 0.018f),
                new(thickness * 0.36f, 0.16f),
                new(0, 0.16f)
            ),
            Build
                .Pipe(
                    0.0042f,
                    Finish.Bright.Lit(0.92f),
                    8,
                    new(thickness * 0.3f, 0, 0),
                    new(thickness * 0.3f + reach * 0.35f, -0.004f, -0.002f),
                    new(thickness * 0.3f + reach * 0.8f, -0.022f, -0.008f),
                    new(thickness * 0.3f + reach, -0.034f, -0.011f)
                )
                .Smooth(70),
            knob.At(thickness * 0.3f + reach, -0.036f, -0.011f)
        );
}
