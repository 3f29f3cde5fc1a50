/*
 * Builds the goods that stand about on a market. Crate, Barrel, Sacks and HayBale each pair
 * detailed parts with a simpler shape from afar, whose outline has to follow the details, or cover
 * would seem to change with distance. Fruit is different: it returns a bare part that is neither
 * solid nor an object, for a stall to set on its table.
 */
namespace Vaskel.Content;

/// <summary>What is carried, stored and sold. People take cover behind it, so it has to be there from afar too.</summary>
public static class Goods
{
    /// <summary>
    /// The far box is a mean of the near ones: 0.95 lies between the core's 0.9 and the bands'
    /// 0.98, and its height of 0.82 is where the upper band ends.
    /// </summary>
    public static SceneObject Crate(Colour wood) =>
        Build.Object(
            "Crate",
            Build.Detail(
                Build.Box(0.9f, 0.8f, 0.9f, wood),
                Build.Box(0.98f, 0.1f, 0.98f, wood.Lit(0.75f)).At(y: 0.02f),
                Build.Box(0.98f, 0.1f, 0.98f, wood.Lit(0.75f)).At(y: 0.72f)
            ),
            Build.FromAfar(Build.Box(0.95f, 0.82f, 0.95f, wood.Lit(0.95f))),
            Build.Solid(),
            Build.MadeOf("Wood")
        );

    /// <summary>
    /// The lid's middle is at 0.96, sunk below the rim at 1. The hoops need a radius above that of
    /// the staves at their height, which is about 0.35 to 0.365 there.
    /// </summary>
    public static SceneObject Barrel(Colour wood) =>
        Build.Object(
            "Barrel",
            Build.Detail(
                Build.Lathe(wood, 8, new(0.3f, 0), new(0.4f, 0.5f), new(0.3f, 1), new(0, 0.96f)),
                Build.Cylinder(0.385f, 0.07f, Steel.Gun).At(y: 0.25f),
                Build.Cylinder(0.385f, 0.07f, Steel.Gun).At(y: 0.68f)
            ),
            Build.FromAfar(Build.Lathe(wood.Lit(0.9f), 4, new(0.38f, 0), new(0.38f, 0.98f), new(0, 0.98f))),
            Build.Solid(),
            Build.MadeOf("Wood")
        );

    /// <summary>
    /// The third sack is pitched by 78 degrees and raised, so it lies nearly flat against the two
    /// that stand.
    /// </summary>
    public static SceneObject Sacks() =>
        Build.Object(
            "Sacks",
            Build.Detail(
                Sack(1).At(-0.4f),
                Sack(0.93f).Turned(40).At(0.38f, 0, 0.12f),
                Sack(1.05f).Turned(20, 78).At(-0.1f, 0.3f, 0.45f)
            ),
            Build.FromAfar(Build.Box(1.35f, 0.65f, 0.6f, Cloth.Sand).At(z: 0.1f)),
            Build.Solid()
        );

    /// <summary>
    /// Rolling by 90 degrees makes a cylinder reach from its place towards negative x, so the bale
    /// put at 0.7 spans -0.7 to 0.7.
    /// </summary>
    public static SceneObject HayBale() =>
        Build.Object(
            "Hay bale",
            Build.Detail(
                Build.Cylinder(0.8f, 1.4f, Grass.Wheat.Lit(0.82f), 10).Turned(0, 0, 90).At(0.7f, 0.75f),
                Build.Cylinder(0.82f, 0.06f, Wood.Plain, 10).Turned(0, 0, 90).At(0.35f, 0.75f),
                Build.Cylinder(0.82f, 0.06f, Wood.Plain, 10).Turned(0, 0, 90).At(-0.3f, 0.75f)
            ),
            Build.FromAfar(Build.Lathe(Grass.Wheat.Lit(0.85f), 4, new(1.1f, 0), new(0.5f, 1.5f))),
            Build.Solid()
        );

    /// <summary>A box of fruit, tilted to the customer.</summary>
    public static Part Fruit(Colour colour, int seed)
    {
        // Five pieces go from -0.24 to 0.24 in two rows, at z -0.1 and 0.1 by turns. The seed just
        // turns them, so equal seeds give equal boxes. They start at 0.14, below the box's top at
        // 0.2, which hides their undersides.
        var fruit = new List<Part> { Build.Box(0.7f, 0.2f, 0.5f, Wood.Light) };
        for (var i = 0; i < 5; i++)
            fruit.Add(Piece().Turned(i * 40 + seed * 25).At(-0.24f + i * 0.12f, 0.14f, i % 2 * 0.2f - 0.1f));
        return Build.Group([.. fruit]);

        // Four sides are enough for something this small.
        Shape Piece() => Build.Lathe(colour, 4, new(0.07f, 0), new(0.13f, 0.13f), new(0, 0.23f));
    }

    /// <summary>
    /// The profile narrows to 0.08 for the tied neck, widens to 0.15 above it and dips in the
    /// middle. The shade is what tells otherwise equal sacks apart.
    /// </summary>
    static Shape Sack(float shade) =>
        Build.Lathe(
            Cloth.Sand.Lit(shade),
            7,
            new(0.27f, 0),
            new(0.35f, 0.2f),
            new(0.3f, 0.5f),
            new(0.08f, 0.64f),
            new(0.15f, 0.76f),
            new(0, 0.72f)
        );
}
