namespace Vaskel.Content.Weapons;

/// <summary>Telescopic sights. They lie on the line of sight at height 0, and reach forward from the eye.</summary>
static class Scopes
{
    /// <param name="length">From the eyepiece to the front end.</param>
    /// <param name="lens">How wide the front lens is.</param>
    /// <param name="tube">How thick the tube is.</param>
    public static Part Scope(float length, float lens, float tube, Colour colour)
    {
        var (front, eye, body) = (lens / 2 + 0.003f, 0.0215f, tube / 2);
        var bell = length * 0.3f;
        return Build.Group(
            Barrels.Round(
                colour,
                0,
                new(eye - 0.004f, 0.006f),
                new(eye - 0.003f, 0),
                new(eye, 0.002f),
                new(eye, 0.026f),
                new(eye - 0.0015f, 0.028f),
                new(eye - 0.0015f, 0.044f),
                new(eye, 0.046f),
                new(eye - 0.001f, 0.064f),
                new(body, 0.082f),
                new(body, length - bell),
                new(front, length - bell * 0.45f),
                new(front, length - 0.002f),
                new(front - 0.002f, length),
                new(front - 0.003f, length - 0.01f)
            ),
            Lens(eye - 0.0035f, 0.005f, towardsEye: true),
            Lens(front - 0.002f, length - 0.009f, towardsEye: false),
            Turret(0.0115f, 0.026f, colour).At(0, body * 0.7f, length * 0.5f),
            Turret(0.0105f, 0.02f, colour).Turned(roll: -90).At(body * 0.7f, 0, length * 0.5f),
            Turret(0.0105f, 0.016f, colour).Turned(roll: 90).At(-body * 0.7f, 0, length * 0.5f)
        );
    }

    /// <summary>Two rings round the tube, and what they stand on.</summary>
    /// <param name="down">How far below the line of sight they are screwed on.</param>
    public static Part Rings(float first, float second, float tube, float down, Colour colour) =>
        Build.Group(Ring(tube, down, colour).At(z: first), Ring(tube, down, colour).At(z: second));

    static Group Ring(float tube, float down, Colour colour) =>
        Build.Group(
            Build
                .Cylinder(tube / 2 + 0.0035f, 0.018f, colour, sides: 16, bevel: 0.001f)
                .Smooth(40)
                .Turned(pitch: 90)
                .At(z: -0.009f),
            Build.Box(0.024f, down - tube * 0.3f, 0.018f, colour).At(y: -down),
            Build.Box(tube + 0.016f, 0.007f, 0.014f, colour, bevel: 0.001f).At(y: -0.0035f)
        );

    /// <summary>A dial for correcting the aim; its rim is milled so that fingers don't slip.</summary>
    static Group Turret(float radius, float height, Colour colour) =>
        Build.Group(
            Build
                .Lathe(
                    colour,
                    16,
                    new(radius * 1.15f, 0),
                    new(radius * 1.15f, height * 0.35f - 0.001f),
                    new(radius * 1.15f - 0.001f, height * 0.35f),
                    new(radius * 0.9f, height * 0.35f)
                )
                .Smooth(40),
            Build
                .Lathe(colour, 16, new(radius, height * 0.35f), new(radius, height * 0.97f), new(0, height * 0.97f))
                .Painted(corner => corner.Colour.Lit(MathF.Abs(corner.Normal.Y) > 0.5f ? 1 : 0.75f))
        );

    static Part Lens(float radius, float at, bool towardsEye) =>
        Build
            .Lathe(Finish.Lens, 18, new(radius, 0.001f), new(0, 0.001f))
            .Turned(pitch: towardsEye ? -90 : 90)
            .At(z: at);
}
