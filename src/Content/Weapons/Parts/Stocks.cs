/*
 * Builds three kinds of rifle stock in one set of coordinates, where negative z lies behind the
 * trigger hand. Sporting is a single loft whose wrist serves as the grip, while Sliding and
 * Chassis put together separate solids and add PistolGrip and CheekRest. All three end in Pad at
 * the shoulder. In Sporting and Chassis the length moves only the front, so the distance from hand
 * to shoulder stays fixed; Sliding has one fixed size.
 */
namespace Vaskel.Content.Weapons;

/// <summary>What a rifle is held by. The bore lies along z at height 0, and the trigger hand is at 0.</summary>
static class Stocks
{
    /// <summary>
    /// Pad takes its colour from here, so every stock in this class gets the same one.
    /// </summary>
    static readonly Colour rubber = Cloth.Black.Lit(0.7f);

    /// <summary>One piece of wood from the shoulder to the fore-end, slim at the wrist.</summary>
    /// <param name="length">From the trigger hand to the tip.</param>
    public static Part Sporting(float length, Colour wood)
    {
        // The sections run from the shoulder forward, each with its z, width, lower edge and upper
        // edge. The last three depend on the length, which must exceed about 0.227, or the one at
        // three quarters of it falls behind the fixed section at 0.17.
        var body = Build.Loft(
            wood,
            16,
            new(-0.335f, 0.042f, -0.155f, -0.03f),
            new(-0.3f, 0.044f, -0.15f, -0.026f),
            new(-0.2f, 0.045f, -0.128f, -0.022f),
            new(-0.14f, 0.043f, -0.111f, -0.024f),
            new(-0.1f, 0.039f, -0.112f, -0.03f, Square: 0.2f),
            new(-0.075f, 0.037f, -0.118f, -0.03f, Square: 0.2f),
            new(-0.055f, 0.037f, -0.112f, -0.026f, Square: 0.2f),
            new(-0.035f, 0.038f, -0.084f, -0.02f, Square: 0.2f),
            new(-0.012f, 0.042f, -0.06f, -0.012f),
            new(0.05f, 0.046f, -0.052f, -0.006f),
            new(0.17f, 0.048f, -0.05f, -0.006f),
            new(length * 0.75f, 0.044f, -0.043f, -0.006f),
            new(length - 0.05f, 0.036f, -0.036f, -0.007f),
            new(length - 0.045f, 0.034f, -0.034f, -0.008f)
        );
        // Begins 0.003 behind the front end of the wood and is slightly wider there, so the two
        // overlap and no gap shows at the joint.
        var tip = Build.Loft(
            wood.Lit(0.35f),
            16,
            new(length - 0.048f, 0.035f, -0.035f, -0.008f),
            new(length - 0.012f, 0.031f, -0.031f, -0.009f),
            new(length, 0.02f, -0.024f, -0.012f)
        );
        // Only the body gets the streaks; the dark tip stays even. The pad reaches from -0.355 to
        // -0.333 and so overlaps the back of the wood at -0.335. Its low and high match the first
        // section of the body, so change them together.
        return Build.Group(Grained(body).Smooth(), tip.Smooth(), Pad(-0.355f, -0.155f, -0.03f));
    }

    /// <summary>A stock in line with the barrel, that slides on a tube, with a grip of its own.</summary>
    public static Part Sliding(Colour colour) =>
        Build.Group(
            Build.Cylinder(0.0145f, 0.2f, Finish.Black, sides: 14).Smooth(40).Turned(pitch: 90).At(0, -0.012f, -0.24f),
            Build
                .SideCut(
                    [
                        new(-0.3f, -0.135f),
                        new(-0.3f, 0.02f),
                        new(-0.13f, 0.024f),
                        new(-0.1f, 0.01f),
                        new(-0.1f, -0.032f),
                        new(-0.16f, -0.04f),
                        new(-0.27f, -0.13f),
                    ],
                    0.036f,
                    colour,
                    bevel: 0.005f
                )
                .Smooth(40),
            Build.SideCut([new(-0.27f, -0.1f), new(-0.27f, -0.05f), new(-0.2f, -0.05f)], 0.038f, colour.Lit(0.45f)),
            CheekRest(-0.27f, -0.14f, 0.018f, colour.Lit(0.8f)),
            Pad(-0.32f, -0.135f, 0.02f),
            PistolGrip(colour.Lit(0.7f))
        );

    /// <summary>A metal frame that carries the works, with a stock that is adjusted by screws.</summary>
    /// <param name="length">From the trigger hand to its front end.</param>
    public static Part Chassis(float length, Colour colour) =>
        Build.Group(
            Build
                .Loft(
                    colour,
                    8,
                    new(-0.06f, 0.046f, -0.056f, -0.012f, Square: 0.75f),
                    new(0.2f, 0.05f, -0.06f, -0.01f, Square: 0.75f),
                    new(0.23f, 0.052f, -0.05f, 0.002f, Square: 0.75f),
                    new(length, 0.046f, -0.042f, 0, Square: 0.75f)
                )
                .Smooth(35),
            Slots(0.26f, length - 0.04f, 0.054f, -0.02f),
            // The open frame behind: two bars, with a plate for the shoulder between them.
            Build.Box(0.028f, 0.03f, 0.27f, colour, bevel: 0.005f).Smooth(40).At(0, -0.05f, -0.185f),
            Build.Beam(new(0, -0.052f, -0.1f), new(0, -0.128f, -0.28f), 0.02f, colour, width: 0.024f),
            Build
                .SideCut(
                    [new(-0.34f, -0.155f), new(-0.34f, 0.012f), new(-0.3f, 0.012f), new(-0.28f, -0.14f)],
                    0.034f,
                    colour,
                    bevel: 0.004f
                )
                .Smooth(40),
            CheekRest(-0.28f, -0.1f, 0.012f, colour.Lit(0.55f)),
            Knob(0.019f, -0.035f, -0.22f),
            Knob(0.019f, -0.035f, -0.14f),
            Pad(-0.365f, -0.155f, 0.012f),
            PistolGrip(colour.Lit(0.5f))
        );

    /// <summary>
    /// The grip is lofted along z and then turned. A pitch of 90 would point it straight down; the
    /// further 18 degrees swing its lower end back towards the shoulder. Its 0.106 of length thus
    /// ends about 0.1 below and 0.03 behind its upper end.
    /// </summary>
    public static Part PistolGrip(Colour colour) =>
        Build.Group(
            Build
                .Loft(
                    colour,
                    12,
                    new(0, 0.032f, -0.026f, 0.026f),
                    new(0.03f, 0.03f, -0.021f, 0.023f),
                    new(0.07f, 0.032f, -0.024f, 0.022f),
                    new(0.1f, 0.033f, -0.026f, 0.026f),
                    new(0.106f, 0.028f, -0.022f, 0.022f)
                )
                .Smooth()
                .Turned(pitch: 108)
                .At(0, -0.04f, -0.035f)
        );

    /// <summary>
    /// The upper edge rises by 0.008 within the first 0.015 and falls again within the last, which
    /// rounds off both ends. The rest must be longer than 0.03, or the two middle sections change
    /// places.
    /// </summary>
    public static Part CheekRest(float from, float to, float top, Colour colour) =>
        Build
            .Loft(
                colour,
                12,
                new(from, 0.04f, top - 0.04f, top),
                new(from + 0.015f, 0.046f, top - 0.046f, top + 0.008f),
                new(to - 0.015f, 0.046f, top - 0.046f, top + 0.008f),
                new(to, 0.04f, top - 0.04f, top)
            )
            .Smooth();

    /// <summary>The pad that rests against the shoulder.</summary>
    static Part Pad(float from, float low, float high) =>
        Build
            .Loft(
                rubber,
                16,
                new(from, 0.03f, low + 0.012f, high - 0.012f),
                new(from + 0.006f, 0.042f, low + 0.002f, high - 0.002f),
                new(from + 0.022f, 0.043f, low, high)
            )
            .Smooth();

    /// <summary>
    /// The roll of -90 points the cylinder to the right. It starts 0.008 inside the given side and
    /// is 0.012 long, so 0.004 stands out beyond it. With a side of 0.019 it runs from 0.011 to
    /// 0.023, which roots it in the chassis bar, whose half width is 0.014.
    /// </summary>
    static Part Knob(float side, float height, float along) =>
        Build
            .Cylinder(0.008f, 0.012f, Finish.Plain, sides: 10)
            .Smooth(40)
            .Turned(roll: -90)
            .At(side - 0.008f, height, along);

    /// <summary>A row of slots on either side.</summary>
    internal static Part Slots(float from, float to, float width, float height)
    {
        // The distance from one slot to the next. The slot itself fills 0.62 of it, about 0.028,
        // and the rest is the bar between two slots.
        const float each = 0.045f;
        var slots = new List<Part>();
        // A slot is added only if 0.7 of a step still fits before the end. From 0.26 to 0.36 that
        // gives slots at 0.26 and 0.305, while 0.35 would need 0.3815. One box goes right through
        // the stock and makes the slots of both sides, so the width must be a little more than
        // that of the body.
        for (var z = from; z + each * 0.7f < to; z += each)
            slots.Add(
                Build
                    .Box(width * 0.99f, 0.011f, each * 0.62f, Finish.Black.Lit(0.6f))
                    .At(0, height - 0.0055f, z + each * 0.31f)
            );
        // When the range is 0.0315 or shorter, the list is empty and so is the group.
        return Build.Group([.. slots]);
    }

    /// <summary>Darker and lighter streaks along the wood.</summary>
    static Shape Grained(Shape wood) =>
        wood.Painted(corner =>
        {
            // Streaks repeat about every 0.024 of height. The inner sine shifts them up and down
            // by at most 2.2 / 260, about 0.0085, along the stock, so that they wave instead of
            // running dead straight. X plays no part, so left and right match.
            var streak = MathF.Sin(corner.Position.Y * 260 + MathF.Sin(corner.Position.Z * 9) * 2.2f);
            // The streak lies between -1 and 1, so the brightness stays between 0.91 and 1.09 of
            // the wood's own colour.
            return corner.Colour.Lit(1 + 0.09f * streak);
        });
}
