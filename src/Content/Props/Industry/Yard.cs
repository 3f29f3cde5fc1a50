/*
 * Builds the props of a goods yard, most of them through Prop, which pairs detailed parts with one
 * rough block. That block is both what is seen from afar and what is solid, so it has to be
 * changed along with the details it stands for. Floodlight and Tank call Build.Object themselves,
 * since they keep their main shapes outside the detail. Fence and Pipes return bare geometry for
 * the caller to place in an object, and Fence takes the spacing of its posts from
 * Steelwork.Spaced.
 */
namespace Vaskel.Content;

/// <summary>What stands about where goods are handled.</summary>
public static class Yard
{
    /// <summary>A pallet with boxes on it, high enough to kneel behind.</summary>
    public static SceneObject Pallet(Colour boxes) =>
        Prop(
            "Pallet",
            "Wood",
            Build.Box(1.3f, 0.95f, 1.1f, boxes),
            Build.Box(1.3f, 0.14f, 1.1f, Wood.Grey),
            Build.Box(0.6f, 0.8f, 1.02f, boxes).Grounded(0.8f, 0.15f).At(-0.32f, 0.14f),
            Build.Box(0.6f, 0.62f, 1.02f, boxes.Lit(0.9f)).Grounded(0.6f, 0.15f).At(0.32f, 0.14f),
            Build.Box(0.06f, 0.82f, 1.05f, Steel.Gun).At(-0.32f, 0.14f)
        );

    /// <summary>A block of concrete that lies from left to right.</summary>
    public static SceneObject Barrier() =>
        Prop(
            "Barrier",
            "Stone",
            Build.Box(3, 0.9f, 0.45f, Concrete.Light),
            Build
                .SideCut(
                    [
                        new(-0.35f, 0),
                        new(-0.14f, 0.35f),
                        new(-0.11f, 0.9f),
                        new(0.11f, 0.9f),
                        new(0.14f, 0.35f),
                        new(0.35f, 0),
                    ],
                    3,
                    Concrete.Light
                )
                .Grounded(0.6f),
            Build.Box(0.5f, 0.3f, 0.29f, Enamel.Red).At(-0.9f, 0.62f),
            Build.Box(0.5f, 0.3f, 0.29f, Enamel.Red).At(0.9f, 0.62f)
        );

    /// <summary>Three harmless drums. Only red ones blow up, so don't paint these red.</summary>
    public static SceneObject Drums(Colour paint)
    {
        // The profile's points are radius and height, and the last one, at radius 0, closes the
        // lid. The white band is 0.01 wider than the drum so that it shows.
        var drum = Build.Group(
            Build.Lathe(paint, 8, new(0.3f, 0), new(0.3f, 0.92f), new(0, 0.92f)).Grounded(0.9f),
            Build.Lathe(Enamel.White, 8, new(0.31f, 0.4f), new(0.31f, 0.54f))
        );
        // The nearest two drums stand 0.633 apart, middle to middle, just more than the 0.62 that
        // two bands take up. Moving one inwards makes them cut into each other.
        return Prop(
            "Drums",
            "Metal",
            Build.Box(1.2f, 0.92f, 1, paint),
            drum.At(-0.33f, 0, 0.2f),
            drum.At(0.33f, 0, 0.24f),
            drum.At(0, 0, -0.34f)
        );
    }

    /// <summary>
    /// The reel stands on its rims with its axle along x.
    /// </summary>
    public static SceneObject CableReel()
    {
        // A cylinder grows upwards from its origin, and a roll of 90 degrees turns that towards
        // negative x. A cheek thus reaches 0.08 to the left of where it is put, which is why 0.54
        // and -0.46 look uneven: they span 0.46 to 0.54 and -0.54 to -0.46.
        var cheek = Build.Cylinder(0.8f, 0.08f, Wood.Light, 10).Turned(roll: 90);
        // The black drum grows to the left in the same way, from 0.48 to -0.47. Both its ends are
        // open but lie inside the cheeks, which hide them.
        return Prop(
            "Cable reel",
            "Wood",
            Build.Box(1, 1.4f, 1.4f, Wood.Light),
            cheek.At(0.54f, 0.78f),
            cheek.At(-0.46f, 0.78f),
            Build.Lathe(Steel.Black, 8, new(0.55f, 0), new(0.55f, 0.95f)).Turned(roll: 90).At(0.48f, 0.78f)
        );
    }

    /// <summary>
    /// It faces +z. The solid block reaches from -1.25 to 0.85 along z and up to 1.25, like the
    /// body, so the mast, the forks and the roof lie outside it: they stop nothing and are not seen
    /// from afar.
    /// </summary>
    public static SceneObject Forklift(Colour paint)
    {
        // The right half of what comes in pairs: wheels, mast, fork and roof posts. Scaling it by
        // -1 along x gives the left half, so x has to stay positive here, and whatever lies on the
        // middle line belongs in the list below. The wheels' axles are 0.01 lower than their
        // radii, which presses them slightly into the ground. A wheel put at 0.68 with a width of
        // 0.26 reaches inwards to 0.42.
        var side = Build.Group(
            Build.Cylinder(0.34f, 0.26f, Steel.Black).Turned(roll: 90).At(0.68f, 0.33f, 0.5f),
            Build.Cylinder(0.28f, 0.22f, Steel.Black).Turned(roll: 90).At(0.66f, 0.27f, -0.8f),
            Build.Box(0.1f, 2.6f, 0.14f, Steel.Gun).At(0.35f, 0.1f, 1),
            Build.Box(0.12f, 0.05f, 1.1f, Steel.Plain).At(0.3f, 0.15f, 1.6f),
            Build.Beam(new(0.52f, 0.9f, 0.75f), new(0.52f, 2.1f, 0.5f), 0.07f, Steel.Black),
            Build.Box(0.07f, 1, 0.07f, Steel.Black).At(0.52f, 1.1f, -0.65f)
        );
        // The outline's points are z and height, drawn out to a width of 1.15. It runs from the
        // high rear end down to 0.75 where the driver sits and up again to the front. The roof at
        // 2.1 rests on posts from the side part, whose tops have to match it.
        return Prop(
            "Forklift",
            "Metal",
            Build.Box(1.2f, 1.25f, 2.1f, paint).At(z: -0.2f),
            Build.SideCut(
                [
                    new(-1.25f, 0.3f),
                    new(-1.2f, 1.25f),
                    new(-0.45f, 1.2f),
                    new(-0.2f, 0.75f),
                    new(0.85f, 0.95f),
                    new(0.85f, 0.3f),
                ],
                1.15f,
                paint
            ),
            Build.Box(1.15f, 0.06f, 1.3f, paint).At(0, 2.1f, -0.08f),
            Build.Box(0.55f, 0.5f, 0.14f, Steel.Black).At(0, 1.1f, -0.42f),
            side,
            side.Scaled(-1, 1, 1)
        );
    }

    /// <summary>A mast with lamps that point down and forward. They give no light; see <see cref="Glows"/>.</summary>
    public static SceneObject Floodlight(float height) =>
        Build.Object(
            "Floodlight",
            Build.Lathe(Enamel.Grey, 5, new(0.24f, 0), new(0.1f, height)),
            Build.Box(2.2f, 0.14f, 0.2f, Steel.Gun).At(y: height),
            Build.Detail(
                Build.Box(0.8f, 0.7f, 0.8f, Enamel.Yellow),
                Build.Several(
                    3,
                    i => Build.Box(0.55f, 0.4f, 0.3f, Steel.Bright).Turned(pitch: 35).At((i - 1) * 0.8f, height + 0.1f)
                )
            ),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    /// <summary>Posts with wire between them, from place to place. It doesn't stop bullets.</summary>
    public static Shape Fence(float height, params Vector3[] places)
    {
        // The wires' heights are shares of this, so the whole pattern grows with the fence.
        var up = Vector3.UnitY * height;
        // Four wires run unbroken through all places. With a height of 2 they hang at 0.1, 1, 1.8
        // and 2.
        List<Shape> wires =
        [
            .. new[] { 0.05f, 0.5f, 0.9f, 1 }.Select(share =>
                Build.Wire(0.03f, Steel.Plain, [.. places.Select(place => place + up * share)])
            ),
        ];
        // Zip stops at the shorter list, so this pairs each place with the next: A, B, C gives A
        // to B and B to C. A closed fence has to repeat its first place at the end.
        foreach (var (from, to) in places.Zip(places[1..]))
        {
            // Spaced leaves out the end of the span, so it is added here; without it the last post
            // and the last stretch of crossed wire would be missing. A span of 10 gives feet at 0,
            // 3.33, 6.67 and 10.
            Vector3[] feet = [.. Steelwork.Spaced(from, to, 3), to];
            // The feet follow the line between the two places, slopes included, while the posts
            // stay upright.
            wires.AddRange(feet.Select(foot => Build.Wire(0.09f, Steel.Gun, foot, foot + up)));
            // Two zigzags that start at opposite heights: one goes 0, 0.9, 0, 0.9 from post to
            // post and the other 0.9, 0, 0.9, 0. Together they make a cross between each pair of
            // posts, whose upper ends meet the wire at 0.9.
            foreach (var first in (int[])[0, 1])
                wires.Add(
                    Build.Wire(0.02f, Steel.Plain, [.. feet.Select((foot, i) => foot + up * ((i + first) % 2 * 0.9f))])
                );
        }
        // One shape for the whole fence, with nothing solid added.
        return Build.Merge(wires);
    }

    /// <summary>A round store for oil or water, with a ladder in front.</summary>
    public static SceneObject Tank(float radius, float height, Colour paint, Colour band) =>
        Build.Object(
            "Tank",
            Build
                .Lathe(paint, 16, new(radius, 0), new(radius, height), new(0, height + radius * 0.2f))
                .Smooth(30)
                .Grounded(height, 0.2f),
            Build.Lathe(band, 16, new(radius + 0.05f, height * 0.7f), new(radius + 0.05f, height * 0.84f)).Smooth(30),
            Build.Detail(Steelwork.Ladder(height + 1, Steel.Gun).At(z: radius + 0.2f)),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    /// <summary>Three pipes on trestles, along z.</summary>
    public static Group Pipes(float length, float height, Colour paint) =>
        Build.Group(
            Build.Several(
                3,
                i =>
                    Build
                        .Pipe(0.2f, i == 1 ? Tin.Bright : paint, 6, new(0, 0, -length / 2), new(0, 0, length / 2))
                        .At((i - 1) * 0.5f, height + 0.2f)
            ),
            Build.Detail([
                .. Steelwork
                    .Spaced(new(0, 0, 1 - length / 2), new(0, 0, length / 2 + 3), 6)
                    .Select(foot => Build.Box(1.6f, height, 0.25f, Concrete.Plain).At(foot)),
            ])
        );

    /// <param name="block">The part that stops bullets, and the only one that is seen from afar.</param>
    static SceneObject Prop(string name, string substance, Shape block, params Part[] parts) =>
        Build.Object(
            name,
            Build.Detail(parts),
            Build.FromAfar(block),
            Build.SmallParts(0.07f),
            Build.Solid(block),
            Build.MadeOf(substance)
        );
}
