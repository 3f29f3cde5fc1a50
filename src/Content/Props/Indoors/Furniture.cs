/*
 * Builds indoor pieces as scene objects from simple shapes, with small things such as mugs,
 * bottles and ledgers made as parts to be set on them. Wooden finishes the wooden pieces, while
 * the hearth and the safe call Build.Object themselves. Repeated parts come from Build.Several,
 * which hands each one its number; remainders of that number vary heights, colours and places, so
 * nothing is random and a piece looks the same each time.
 */
namespace Vaskel.Content;

/// <summary>The furniture of an inn.</summary>
public static class Furniture
{
    /// <summary>
    /// Bottle and Ledger step through these by threes. That reaches every colour with five or four
    /// entries, but a length that is a multiple of three would leave some out.
    /// </summary>
    static readonly Colour[] glasses = [Foliage.Pine, Wood.Plain, Glass.Bright, Cloth.Red, Foliage.Oak];
    static readonly Colour[] bindings = [Cloth.Navy, Cloth.Leather, Cloth.Red, Cloth.OliveDrab];

    /// <summary>Has two stools, and a game of cards under way.</summary>
    public static SceneObject Table() =>
        Wooden(
            "Table",
            Build.Cylinder(0.68f, 0.06f, Wood.Light, sides: 10).At(y: 0.74f),
            Build.Lathe(Wood.Dark, 6, new(0.34f, 0), new(0.08f, 0.15f), new(0.1f, 0.74f)),
            Stool().At(-0.95f, 0, -0.2f),
            Stool().At(0.8f, 0, -0.55f),
            Bottle(0).At(0.1f, 0.8f, 0.2f),
            Mug().At(-0.4f, 0.8f, -0.1f),
            Mug().At(0.38f, 0.8f, -0.3f),
            Build.Several(
                5,
                i =>
                    Build
                        .Patch(0.09f, 0.13f, Cloth.White)
                        .Turned(i * 50)
                        .At(i * 0.07f - 0.2f, 0.802f + i * 0.001f, -0.3f + i % 2 * 0.1f)
            )
        );

    /// <summary>Runs from left to right, with the guests' side in front.</summary>
    public static SceneObject Bar(float length) =>
        Wooden(
            "Bar",
            Build.Box(length, 1.02f, 0.55f, Wood.Dark),
            Build.Box(length + 0.15f, 0.07f, 0.78f, Wood.Light, bevel: 0.02f).At(y: 1.02f),
            Build.Several(
                6,
                i => Build.Pane(length / 6 - 0.14f, 0.7f, Wood.Plain).At((i - 2.5f) * length / 6, 0.16f, 0.28f)
            ),
            Build.Beam(new(-length / 2, 0.2f, 0.4f), new(length / 2, 0.2f, 0.4f), 0.04f, Grass.Wheat),
            Build.Several(3, i => Mug().At(i * 1.1f - 1.4f, 1.09f, 0.1f)),
            Bottle(3).At(1.6f, 1.09f)
        );

    /// <param name="item">Makes one of the things on the shelves from its number.</param>
    public static SceneObject Shelves(float length, Func<int, Part> item)
    {
        // Rounds down, so that each thing has at least 0.24 of room: a length of 2.5 gives 10 in a
        // row, 0.25 apart. A length under 0.24 gives none.
        var inARow = (int)(length / 0.24f);
        // Things fill three rows from the lowest up, and the fourth board is the top. Dividing i
        // by inARow in whole numbers gives the row, so they stand at 0.94, 1.46 and 1.98, each on
        // a board 0.04 thick. Numbers 2, 9, 16 and each seventh after are left empty, and item is
        // not called for them. It has to return something that stands on its own origin and is
        // lower than the 0.48 between boards.
        return Wooden(
            "Shelves",
            Build.Shadowless(),
            Build.Box(length, 0.9f, 0.4f, Wood.Dark),
            Build.Box(length, 2.5f, 0.05f, Wood.Dark.Lit(0.8f)).At(z: -0.16f),
            Build.Several(4, row => Build.Box(length, 0.04f, 0.36f, Wood.Plain).At(y: 0.9f + row * 0.52f)),
            Build.Several(
                3 * inARow,
                i =>
                    i * 5 % 7 == 3
                        ? Build.Group()
                        : item(i).At((i % inARow + 0.5f) * length / inARow - length / 2, 0.94f + i / inARow * 0.52f)
            )
        );
    }

    /// <summary>
    /// The black pane lies 0.01 in front of the stone and passes for the opening, with the flames
    /// before it. Their heights are 0.35, 0.71, 0.59, 0.47 and 0.35, which keeps them below the
    /// pane's upper edge at 1.08.
    /// </summary>
    public static SceneObject Hearth() =>
        Build.Object(
            "Hearth",
            Build.Box(2, 1.4f, 0.7f, Stone.Plain).Of(Surfaces.Masonry),
            Build.Box(1.4f, 1.9f, 0.55f, Stone.Light).Of(Surfaces.Masonry).At(0, 1.4f, -0.07f),
            Build.Box(2.2f, 0.12f, 0.85f, Wood.Dark).At(y: 1.36f),
            Build.Pane(1.3f, 1, Steel.Black).At(0, 0.08f, 0.36f),
            Build.Several(
                5,
                i =>
                    Build
                        .Cone(
                            0.16f,
                            0.35f + i * 3 % 4 * 0.12f,
                            i % 2 == 0 ? RoofTile.Orange.Lit(1.3f) : Glows.Warm,
                            sides: 4
                        )
                        .Of(Surfaces.Lamp)
                        .At(i * 0.2f - 0.4f, 0.1f, 0.4f)
            ),
            Glows.Pool(2, Glows.Warm, 0.3f).At(z: 0.8f),
            Build.Solid()
        );

    /// <summary>The day's takings lie on it.</summary>
    public static SceneObject Desk() =>
        Wooden(
            "Desk",
            Build.Box(2.1f, 0.06f, 0.95f, Wood.Plain, bevel: 0.02f).At(y: 0.76f),
            Build.Box(0.55f, 0.76f, 0.85f, Wood.Dark).At(-0.72f),
            Build.Box(0.55f, 0.76f, 0.85f, Wood.Dark).At(0.72f),
            Build.Box(0.6f, 0.05f, 0.4f, Cloth.White).Turned(8).At(y: 0.82f),
            Build.Several(
                9,
                i =>
                    Build
                        .Cylinder(0.045f, 0.05f + i * 3 % 5 * 0.035f, Grass.Wheat, sides: 6)
                        .At(0.5f + i % 3 * 0.13f, 0.82f, i / 3 * 0.14f - 0.1f)
            ),
            Build.Several(
                4,
                i => Build.Box(0.2f, 0.06f, 0.1f, Foliage.Olive).Turned(i * 20).At(-0.7f, 0.82f + i * 0.06f, 0.1f)
            )
        );

    /// <summary>
    /// The door is a pane 0.005 in front of the body, so that the two don't share a plane. The knob
    /// is tipped by 90 degrees to point forward.
    /// </summary>
    public static SceneObject Safe() =>
        Build.Object(
            "Safe",
            Build.Box(0.9f, 1.35f, 0.8f, Foliage.Pine, bevel: 0.05f),
            Build.Pane(0.7f, 1.1f, Foliage.Pine.Lit(1.25f)).At(0, 0.12f, 0.405f),
            Build.Cylinder(0.12f, 0.08f, Grass.Wheat).Turned(pitch: 90).At(0, 0.8f, 0.4f),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    /// <summary>
    /// Numbers 0 to 4 take colours 0, 3, 1, 4 and 2, so neighbours on a shelf differ. A negative
    /// number would give a negative index and throw.
    /// </summary>
    public static Part Bottle(int number) =>
        Build.Lathe(
            glasses[number * 3 % glasses.Length],
            5,
            new(0.055f, 0),
            new(0.055f, 0.19f),
            new(0.018f, 0.25f),
            new(0.018f, 0.33f)
        );

    /// <summary>
    /// Heights go 0.32, 0.36, 0.4 and start again, while the colours repeat after four, so the same
    /// ledger returns only after twelve. The number must not be negative.
    /// </summary>
    public static Part Ledger(int number) =>
        Build.Box(0.2f, 0.32f + number % 3 * 0.04f, 0.26f, bindings[number * 3 % bindings.Length]);

    /// <summary>
    /// Stands on its origin, so callers give the height of the surface: 0.8 on the table, 1.09 on
    /// the bar.
    /// </summary>
    static Shape Mug() => Build.Cylinder(0.055f, 0.14f, Tin.Bright, sides: 6);

    /// <summary>
    /// Each leg leans in from 0.2 at the floor to 0.1 under the seat. It is wrapped in a group so
    /// that the turn goes around the stool's middle, not the leg's own.
    /// </summary>
    static Group Stool() =>
        Build.Group(
            Build.Cylinder(0.2f, 0.05f, Wood.Light, sides: 7).At(y: 0.44f),
            Build.Several(
                3,
                i => Build.Group(Build.Beam(new(0, 0, 0.2f), new(0, 0.44f, 0.1f), 0.04f, Wood.Dark)).Turned(i * 120)
            )
        );

    /// <summary>
    /// Adds the solid and wood parts after those given, so callers must not add them again.
    /// </summary>
    static SceneObject Wooden(string name, params Part[] parts) =>
        Build.Object(name, [.. parts, Build.Solid(), Build.MadeOf("Wood")]);
}
