/*
 * Builds the models of the town, the harbour and the dam from simple solids, in model units where
 * y is up and the ground lies near 0. The three public landmarks place their parts by hand, take
 * repeated ones from the private helpers, and pass the lot to Whole, which merges, scales and
 * flattens it. Peak is also public and skips that scaling, so a direct caller gets the radius and
 * height it asks for.
 */
using static Vaskel.Content.Build;
using static Vaskel.Content.Palette;

namespace Vaskel.Content.Screens;

/// <summary>The landmark of each region on the globe. They are seen from the south, which is towards -z.</summary>
static class Miniatures
{
    /// <summary>
    /// Turns model units into globe units: the harbour's quay, 13 wide, comes out 0.169 wide.
    /// </summary>
    const float Unit = 0.013f;

    /// <summary>
    /// The castle hill starts at -0.4 and is 1.7 high, so its flat top is at 1.3, the height at
    /// which the keep and both towers stand. Move one and the others must follow.
    /// </summary>
    public static Shape Town() =>
        Whole(
            Cone(3.6f, 1.7f, Stone.Plain, sides: 7, top: 2.7f).At(-4.4f, -0.4f, 3.6f),
            Box(3, 2, 2.2f, Stone.Light).At(-4.4f, 1.3f, 3.6f),
            Tower(0.85f, 3.4f, RoofTile.Slate).At(-6, 1.3f, 2.7f),
            Tower(1.05f, 4.8f, RoofTile.Slate).At(-3.2f, 1.3f, 4),
            House(2, 3.8f, Plaster.White, RoofTile.Brown).Turned(90).At(3.4f, 0, 2.6f),
            Box(1.3f, 4.4f, 1.3f, Plaster.White).At(1.2f, 0, 2.6f),
            Cone(1.1f, 2.6f, RoofTile.Red, sides: 4).Turned(45).At(1.2f, 4.4f, 2.6f),
            House(1.7f, 2.4f, Plaster.Ochre, RoofTile.Red).Turned(70).At(-2.2f, 0, -0.6f),
            House(1.6f, 2.2f, Plaster.Rose, RoofTile.Orange).Turned(-15).At(-5, 0, -1.8f),
            House(1.7f, 2.6f, Plaster.Cream, RoofTile.Red).Turned(105).At(4.4f, 0, -0.6f),
            House(1.5f, 2, Plaster.White, RoofTile.Orange).Turned(20).At(6.6f, 0, 1.4f),
            House(1.6f, 2.2f, Plaster.Sage, RoofTile.Brown).Turned(-25).At(2.6f, 0, -3.4f),
            House(1.5f, 2.1f, Plaster.White, RoofTile.Red).Turned(80).At(-1.6f, 0, -3.8f),
            Cylinder(2.6f, 0.5f, Earth.Sand, sides: 7).At(1, -0.35f, -0.6f)
        );

    /// <summary>
    /// The quay's top is at -1.4 + 1.6 = 0.2, where the cranes and containers stand. The
    /// freighter's deck comes level with it, at -1.5 + 1.7.
    /// </summary>
    public static Shape Harbour() =>
        Whole(
            Box(13, 1.6f, 7, Stone.Plain.Lit(1.1f)).At(0, -1.4f, -3.2f),
            Crane().At(-3.4f, 0.2f, -5.2f),
            Crane().At(2.2f, 0.2f, -5.2f),
            Containers().At(-4.2f, 0.2f, -1.2f),
            Containers().Turned(180).At(0.4f, 0.2f, -1),
            House(2.6f, 5, Tin.Bright, RoofTile.Slate).Turned(90).At(-2, 0, 3),
            House(2, 3, Cloth.Red, RoofTile.Slate).Turned(90).At(3.4f, 0, 2.6f),
            Cone(0.8f, 4.2f, Plaster.White, top: 0.55f).At(5.8f, 0.2f, -5.8f),
            Cone(0.8f, 1.1f, Cloth.Red).At(5.8f, 4.4f, -5.8f),
            Freighter().At(-0.5f, -1.5f, -9.6f)
        );

    public static Shape Dam()
    {
        // The wall's upstream edge from left to right. Going back along it one unit lower closes
        // the outline, so the wall is 1 thick: (0, 0.7) returns as (0, -0.3).
        Vector2[] arch = [new(-6, -1.4f), new(-3, 0.2f), new(0, 0.7f), new(3, 0.2f), new(6, -1.4f)];
        // The lake ends in the same points as the wall, reversed, so no gap opens between water
        // and stone. It is 3.9 high against the wall's 4.4.
        Vector2[] lake = [new(-4.5f, 5), new(1, 7), new(5, 4), .. arch.Reverse()];
        return Whole(
            Extrusion([.. arch, .. arch.Reverse().Select(point => point with { Y = point.Y - 1 })], 4.4f, Stone.Light),
            Extrusion(lake, 3.9f, Glass.Bright * new Colour(0.45f, 0.85f, 1)),
            Box(1.3f, 3.9f, 0.5f, Glass.Bright.Lit(1.25f)).At(z: -0.5f),
            Box(1.6f, 0.2f, 7, Cloth.Blue).At(z: -4),
            House(1.8f, 3, Tin.Dull, Cloth.Red).Turned(90).At(3, 0, -3),
            Peak(4.4f, 8).At(-8, -0.5f, 0.5f),
            Cone(4.2f, 5.6f, Stone.Plain, sides: 6, top: 1.8f).At(8, -0.5f, 0.5f),
            Cylinder(1.1f, 1.2f, Tin.Dull).At(8, 5.1f, 0.5f),
            Ball(1.5f, Stone.Snow).At(8, 7.2f, 0.5f),
            Peak(4.6f, 9).At(-3.5f, -1, 8),
            Peak(4.2f, 7.5f).At(5, -1, 7)
        );
    }

    /// <summary>
    /// Scales after merging, so the offsets between parts shrink along with the parts.
    /// </summary>
    static Shape Whole(params Shape[] parts) => Merge(Merge(parts).Scaled(Unit)).Flat();

    /// <summary>
    /// The walls reach from -0.4 to 1.5, where the roof begins; the sunken foot hides gaps on
    /// uneven ground.
    /// </summary>
    static Shape House(float width, float depth, Colour walls, Colour roof) =>
        Merge(
            Box(width, 1.9f, depth, walls).At(y: -0.4f),
            Gable(width + 0.4f, width * 0.55f, depth + 0.3f, roof).At(y: 1.5f)
        );

    /// <summary>
    /// The roof follows the radius: 0.85 gives a cone 1.7 high and a little wider than the wall.
    /// </summary>
    static Shape Tower(float radius, float height, Colour roof) =>
        Merge(
            Cylinder(radius, height, Stone.Light, sides: 6),
            Cone(radius * 1.25f, radius * 2, roof, sides: 6).At(y: height)
        );

    /// <summary>There are hundreds of peaks, so the sides that the ground hides are left out.</summary>
    public static Shape Peak(float radius, float height)
    {
        // This point lies on the straight line from foot to tip because 0.45 + 0.55 = 1. Other
        // shares would put a kink in the slope where the snow begins.
        var snowline = new Vector2(radius * 0.45f, height * 0.55f);
        return Merge(Lathe(Stone.Plain, 5, new(radius, 0), snowline), Lathe(Stone.Snow, 5, snowline, new(0, height)))
            .Flat();
    }

    /// <summary>
    /// The jib reaches 3.6 towards -z, so from the quay its tip hangs over the freighter.
    /// </summary>
    static Shape Crane() =>
        Merge(
            Beam(new(-1, 0, 0), new(-0.4f, 5, 0), 0.4f, Grass.Wheat),
            Beam(new(1, 0, 0), new(0.4f, 5, 0), 0.4f, Grass.Wheat),
            Box(1.5f, 1.1f, 1.6f, Cloth.Red).At(y: 4.4f),
            Beam(new(0.8f, 5, 1.4f), new(-2, 7.6f, -3.6f), 0.45f, Grass.Wheat)
        );

    static Shape Containers() =>
        Merge(
            Box(2.6f, 1, 1, Cloth.Blue),
            Box(2.6f, 1, 1, RoofTile.Orange).At(0.3f, 0, 1.2f),
            Box(2.6f, 1, 1, Foliage.Oak).At(0.1f, 1, 1.2f)
        );

    /// <summary>
    /// The two container stacks are turned against each other and moved 0.6 either way, which
    /// centres both on the deck.
    /// </summary>
    static Shape Freighter() =>
        Merge(
            Extrusion(
                [new(-5.5f, 1.3f), new(3.8f, 1.3f), new(6.2f, 0), new(3.8f, -1.3f), new(-5.5f, -1.3f)],
                1.7f,
                Cloth.Red
            ),
            Box(1.8f, 2.2f, 2.2f, Plaster.White).At(-4.2f, 1.7f),
            Containers().At(-1.4f, 1.7f, -0.6f),
            Containers().Turned(180).At(1.9f, 1.7f, 0.6f)
        );
}
