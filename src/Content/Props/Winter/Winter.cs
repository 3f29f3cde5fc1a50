/*
 * Makes snow and ice, and trees, rocks, a tent and a plough to go with them. Snow comes in two
 * ways: Snowed only repaints corners whose normals point up, while Cap and Drift add shapes, which
 * the tent, the ice slabs and the plough reuse. Methods that take a seed start their own generator
 * or pass the seed on, so no random state is shared between calls. Within a method the order of
 * the draws matters: one more or one fewer changes everything drawn after it.
 */
namespace Vaskel.Content;

/// <summary>Snow and ice, and things that stand in them.</summary>
public static class Winter
{
    /// <summary>Less than white, so that the sun on it still shows its shape.</summary>
    public static readonly Colour Snow = new(0.88f, 0.9f, 0.94f);

    public static readonly Colour Trodden = new(0.7f, 0.72f, 0.76f);
    /// <summary>
    /// Icicles blend this most of the way to Snow, and IceSlabs lightens it before blending it with
    /// white.
    /// </summary>
    public static readonly Colour Ice = new(0.42f, 0.69f, 0.76f);
    public static readonly Colour Slate = new(0.37f, 0.37f, 0.42f);
    public static readonly Colour Needles = new(0.16f, 0.31f, 0.28f);

    /// <summary>Covers everything that faces up with snow.</summary>
    public static Shape Snowed(this Shape shape, float from = 0.6f) =>
        shape.Painted(corner => corner.Normal.Y > from ? Snow : corner.Colour);

    /// <summary>A layer of snow on a flat top.</summary>
    public static Shape Cap(float width, float depth, float height = 0.25f) =>
        Build
            .Box(width, height, depth, Snow)
            .Bent(place =>
                place.Y > 0 ? place - new Vector3(MathF.Sign(place.X), 0, MathF.Sign(place.Z)) * height : place
            );

    /// <summary>A bank that the wind or a plough has left, from left to right.</summary>
    public static Shape Drift(float length, float height, int seed = 1) =>
        Build
            .Lathe(Snow, 7, new(1, -0.1f), new(0.55f, 0.7f), new(0, 1))
            .Bent(place =>
                place
                * new Vector3(length / 2, height, height * 1.7f)
                * (1 + 0.2f * Noise.At(new(place.X + seed, place.Z), 0.7f))
            );

    /// <summary>Marks the way where snow hides it.</summary>
    public static Group Pole() =>
        Build.Group(
            Build.Lathe(Enamel.Orange, 3, new(0.06f, 0), new(0.06f, 1.5f)),
            Build.Lathe(Steel.Black, 3, new(0.06f, 1.5f), new(0.06f, 1.9f))
        );

    /// <summary>Icicles that hang from an edge from left to right, and are seen from the front.</summary>
    public static Shape Icicles(float width, float longest, int seed = 1)
    {
        var random = new Random(seed);
        var icicles = new List<Shape>();
        // An icicle is at most a fifth of the longest length wide, so stopping that far before the
        // right end keeps the last one within the width. For a width of 2 and a longest of 0.5,
        // they start between -1 and 0.9, in steps of 0.075 to 0.375. The longest length has to be
        // above 0, since the step scales with it and the loop would not advance.
        for (var at = -width / 2; at < width / 2 - longest * 0.2f; at += longest * (0.15f + random.NextSingle() * 0.6f))
        {
            // From 0.3 of the longest length up to all of it. The width below follows from this,
            // so short icicles are also thin.
            var length = longest * (0.3f + 0.7f * random.NextSingle());
            icicles.Add(
                Build.Side(
                    Blend.Linear(Ice, Snow, 0.7f),
                    new(at + length * 0.2f, 0, 0),
                    new(at + length * 0.1f, -length, 0),
                    new(at, 0, 0)
                )
            );
        }
        // All corners lie at z = 0, so mirroring moves none of them and only turns the faces to
        // the front.
        return Build.Merge(icicles).Scaled(1, 1, -1);
    }

    /// <summary>Each tier is dark at its rim and carries snow above.</summary>
    public static SceneObject Fir(int seed = 1)
    {
        const int count = 4;
        var random = new Random(seed);
        // The query is lazy and draws random numbers as it runs, so it must be enumerated just
        // once, as the spread below does. Going up, the tiers shrink from a radius of 2.2 to 0.85,
        // and they start 1.65 apart but are at least 2.4 high, so they overlap. The top one ends
        // at 6.05 + 2.4 = 8.45, close to the 8.4 of the shape for afar.
        var tiers = Enumerable
            .Range(0, count)
            .Select(i =>
                Tier(2.2f - i * 0.45f, 3 - i * 0.2f, 6)
                    .Turned(random.Next(360), random.Next(-5, 5))
                    .At(y: 1.1f + i * 1.65f)
            );
        // Kept in a variable because it is both drawn and handed to Solid, which gets the trunk
        // without the tiers.
        var trunk = Build.Lathe(Wood.Dark, 4, new(0.3f, -1), new(0.2f, 2));
        return Build.Object(
            "Fir",
            Build.Detail([trunk, .. tiers]),
            Build.FromAfar(
                Build.Lathe(Needles, 4, new(2.1f, 0.6f), new(0, 6)),
                Build
                    .Lathe(Needles, 4, new(1.35f, 3.9f), new(0, 8.4f))
                    .Painted(corner => corner.Position.Y > 5 ? Snow : Needles.Lit(1.25f))
                    .Turned(45)
            ),
            Build.SmallParts(0.2f),
            Build.Solid(trunk)
        );

        // The snow starts a little lower and wider than the needles end, so no gap opens between
        // them: for a radius of 2.2 and a height of 3, at 1.54 and 0.99 against 1.45 and 1.08.
        static Shape Tier(float radius, float height, int sides) =>
            Build.Merge(
                Build.Lathe(Needles, sides, new(radius, 0), new(radius * 0.66f, height * 0.36f)),
                Build.Lathe(Snow, sides, new(radius * 0.7f, height * 0.33f), new(0, height))
            );
    }

    /// <summary>The larch keeps its yellow needles into the first snow.</summary>
    public static SceneObject Larch() =>
        Build.Object(
            "Larch",
            Build.Lathe(Wood.Dark, 3, new(0.25f, -1), new(0.15f, 2.4f)),
            Build.Lathe(Foliage.Autumn.Lit(0.85f), 5, new(1.7f, 1.7f), new(0, 6.4f)),
            Build.Lathe(Foliage.Autumn, 5, new(1.15f, 4.4f), new(0, 9)).Turned(36)
        );

    /// <summary>
    /// Snow is painted before the scaling and so follows the normals of the unscaled lump. The
    /// second lump takes the next seed, so that it doesn't repeat the first.
    /// </summary>
    public static SceneObject Crag(int seed = 1) =>
        Build.Object(
            "Crag",
            Build.Lump(2, Slate, 0.3f, seed).Snowed(0.7f).Scaled(1.2f, 1.1f, 0.9f).At(y: -1.3f),
            Build.Lump(1.2f, Slate.Lit(1.2f), 0.3f, seed + 1).Snowed(0.7f).At(2, -0.8f, 0.5f),
            Build.Solid()
        );

    /// <summary>Slabs that the lake has pushed up, high enough to kneel behind.</summary>
    public static SceneObject IceSlabs(int seed = 1)
    {
        // The three slabs draw from this one generator in turn, so each leans differently. Their
        // paint comes before the turning and follows the slab's own z: the share of white rises
        // above 0 only where z is below -0.375, towards one edge.
        var random = new Random(seed);
        return Build.Object(
            "Ice slabs",
            Build.Several(
                3,
                i =>
                    Build
                        .Cylinder(0.85f + random.NextSingle() * 0.25f, 0.3f, Colour.White, 5)
                        .Painted(corner => Blend.Linear(Ice.Lit(1.25f), Colour.White, -0.3f - corner.Position.Z * 0.8f))
                        .Turned(random.Next(-20, 20), 55 + random.Next(25), random.Next(-25, 25))
                        .At((i - 1) * 1.05f, 0.2f, random.NextSingle() * 0.3f)
            ),
            Drift(4.4f, 0.35f, seed),
            Build.Solid(),
            Build.MadeOf("Glass")
        );
    }

    /// <summary>
    /// The snow on the roof clears the cloth slightly: its ridge is at 2.58 over 2.5, and it is 5.2
    /// long over 5.1. The mouth at z = 2.57 likewise lies just in front of the cloth, which ends at
    /// 2.55. Changes to TentCloth have to keep these margins.
    /// </summary>
    public static SceneObject Tent(Colour cloth) =>
        Build.Object(
            "Tent",
            TentCloth(cloth),
            Build.Gable(1.7f, 0.7f, 5.2f, Snow).At(y: 1.88f),
            TentMouth(Steel.Black),
            Build.Cylinder(0.07f, 1.3f, Steel.Gun, 4).At(0.9f, 1.7f, -1.5f),
            Drift(6, 0.5f).Turned(90).At(-2),
            Build.Solid(),
            Build.MadeOf("Dirt")
        );

    /// <summary>The walls and the roof of a <see cref="Tent"/>, where that stands.</summary>
    public static Shape TentCloth(Colour colour) =>
        Build.Merge(Build.Box(3.6f, 1, 5, colour.Lit(0.85f)), Build.Gable(3.8f, 1.5f, 5.1f, colour).At(y: 1));

    /// <summary>What is seen of the inside of a <see cref="Tent"/>, where that stands.</summary>
    public static Shape TentMouth(Colour colour) =>
        Build.Side(colour, new(0.6f, 0, 2.57f), new(0, 1.9f, 2.57f), new(-0.6f, 0, 2.57f));

    /// <summary>A cab on tracks, with a blade in front.</summary>
    public static SceneObject SnowPlough(Colour paint)
    {
        // The right side only; the object below adds it again, mirrored in x. The window at 1.02
        // sits just outside the body, whose half width is 1.
        var side = Build.Group(
            Build
                .SideCut(
                    [
                        new(-1.7f, 0),
                        new(-2.1f, 0.45f),
                        new(-1.8f, 0.8f),
                        new(1.7f, 0.8f),
                        new(2.1f, 0.5f),
                        new(1.6f, 0),
                    ],
                    0.7f,
                    Steel.Black
                )
                .At(1.1f),
            Build.Several(
                4,
                i => Build.Cylinder(0.27f, 0.05f, Steel.Plain, 6).Turned(roll: -90).At(1.45f, 0.4f, (i - 1.5f) * 0.9f)
            ),
            Build.Pane(1.3f, 0.65f, Glass.Dark).Turned(90).At(1.02f, 1.55f, 0.5f)
        );
        // The windscreen leans by 13 degrees to match the front of the cab, which goes back 0.4
        // over a rise of 1.7. At its height of 1.5 that front is at z = 1.61, so 1.64 keeps the
        // pane just outside.
        return Build.Object(
            "Snow plough",
            Build.SideCut(
                [
                    new(-1.9f, 0.7f),
                    new(-1.9f, 1.4f),
                    new(-0.4f, 1.4f),
                    new(-0.35f, 2.4f),
                    new(1.4f, 2.4f),
                    new(1.8f, 0.7f),
                ],
                2,
                paint
            ),
            Build.Pane(1.7f, 0.75f, Glass.Dark).Turned(pitch: -13).At(0, 1.5f, 1.64f),
            Cap(2, 1.7f, 0.16f).At(0, 2.4f, 0.5f),
            Build.Box(3.4f, 0.9f, 0.12f, Enamel.Yellow).Turned(12, -15).At(0, 0.05f, 2.8f),
            side,
            side.Scaled(-1, 1, 1),
            Build.Solid(),
            Build.MadeOf("Metal")
        );
    }
}
