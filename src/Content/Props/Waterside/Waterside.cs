/*
 * Builds a bridge, two boats and a jetty from simple shapes, and keeps no state between calls.
 * Public methods return finished scene objects; the private ones supply pieces: BridgeSide an
 * outline, Parapet a group, Hull and Sail merged shapes. A face from Build.Side shows from one
 * side only, so Hull and Sail lay each face twice, with its corners in opposite orders.
 */
namespace Vaskel.Content;

/// <summary>What stands in and beside water.</summary>
public static class Waterside
{
    /// <summary>A stone bridge on arches, along z. The origin is on its road, in the middle of the river.</summary>
    public static SceneObject Bridge(float length, float width, int arches)
    {
        // The outline has length as x and height as y, with the road at 0. Bent swaps the axes in
        // a cycle, which turns the solid without mirroring it, and centres the width on x.
        var outline = BridgeSide(length, arches);
        return Build.Object(
            "Bridge",
            Build
                .Extrusion(outline, width, Stone.Plain)
                .Bent(place => new Vector3(place.Y - width / 2, place.Z, place.X))
                .Of(Surfaces.Masonry),
            Build.Box(width - 0.8f, 0.06f, length, Stone.Light).Of(Surfaces.Masonry),
            Parapet(length).At(width / 2 - 0.2f),
            Parapet(length).At(-width / 2 + 0.2f),
            Build.Solid()
        );
    }

    /// <summary>
    /// The shape for afar keeps the hull's size: 0.9 * 0.8 gives 0.72 to each side and 0.9 * 2.4
    /// gives 2.16 to each end, against 0.7 and 2.1 in Rib.
    /// </summary>
    public static SceneObject RowingBoat(Colour paint) =>
        Build.Object(
            "Rowing boat",
            Build.Detail(
                Hull(paint),
                Build.Box(1.1f, 0.06f, 0.3f, Wood.Light).At(0, 0.35f, 0.5f),
                Build.Box(1.1f, 0.06f, 0.3f, Wood.Light).At(0, 0.35f, -0.7f)
            ),
            Build.FromAfar(Build.Lathe(paint, 4, new(0, -0.2f), new(0.9f, 0.4f)).Scaled(0.8f, 1, 2.4f)),
            Build.Solid()
        );

    /// <summary>A fishing boat under sail, which heels a little to its right.</summary>
    public static SceneObject SailingBoat(Colour paint, Colour sail) =>
        Build.Object(
            "Sailing boat",
            Build
                .Group(
                    Hull(paint).Scaled(1.5f, 1.4f, 1.5f),
                    Build.Cylinder(0.06f, 6.4f, Wood.Plain, 5).At(z: 0.5f),
                    Sail(sail, new(0, 0.9f, 0.4f), new(0.5f, 1.1f, -2.6f), new(0, 6.2f, 0.45f)),
                    Sail(Cloth.White, new(0, 0.9f, 2.9f), new(0.3f, 1, 0.9f), new(0, 5.6f, 0.6f))
                )
                .Turned(0, 0, -7),
            Build.Solid()
        );

    /// <summary>Planks on posts, out from the shore along z.</summary>
    public static SceneObject Jetty(float length)
    {
        var parts = new List<Part> { Build.Solid() };
        // Planks of 0.52 every 0.6 leave gaps of 0.08; those at 0, 0.6 and 1.2 are light, darker
        // and light.
        for (float at = 0; at < length; at += 0.6f)
            parts.Add(Build.Box(1.8f, 0.1f, 0.52f, Wood.Grey.Lit(at % 1.2f < 0.3f ? 1 : 0.92f)).At(0, 0.7f, at));
        for (float at = 0; at < length; at += 2.4f)
        {
            parts.Add(Build.Cylinder(0.12f, 3.6f, Wood.Dark, 5).At(-0.95f, -2.4f, at));
            parts.Add(Build.Cylinder(0.12f, 3.6f, Wood.Dark, 5).At(0.95f, -2.4f, at));
        }
        return Build.Object(
            "Jetty",
            Build.Detail([.. parts]),
            Build.FromAfar(Build.Box(1.8f, 0.3f, length, Wood.Grey).At(0, 0.5f, length / 2))
        );
    }

    static Shape Sail(Colour colour, Vector3 front, Vector3 back, Vector3 top) =>
        Build.Merge(Build.Side(colour, front, back, top), Build.Side(colour.Lit(0.93f), top, back, front));

    static Group Parapet(float length) =>
        Build.Group(
            Build.Box(0.4f, 1, length, Stone.Plain.Lit(1.05f)).Of(Surfaces.Masonry),
            Build.Box(0.55f, 0.12f, length + 0.2f, Stone.Light).At(y: 1)
        );

    /// <summary>From the side, with the arches cut out.</summary>
    static Vector2[] BridgeSide(float length, int arches)
    {
        const float pier = 1.6f;
        const float depth = 5;
        var points = new List<Vector2>
        {
            new(-length / 2, -depth),
            new(-length / 2, 0),
            new(length / 2, 0),
            new(length / 2, -depth),
        };
        // Three metres at each end stay out of the division. A length of 30 with 3 arches gives a
        // span of 8, middles at 8, 0 and -8, and openings 6.4 wide. The length has to exceed 6 +
        // 1.6 * arches, or no opening is left.
        var span = (length - 6) / arches;
        // The corners so far end at the bottom right, so the arches go from right to left, each
        // from its right foot to its left. Another order would make the outline cross itself.
        for (var arch = arches - 1; arch >= 0; arch--)
        {
            var middle = (arch - (arches - 1) / 2f) * span;
            for (var i = 0; i <= 6; i++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.PI * i / 6);
                points.Add(new Vector2(middle + cosine * (span - pier) / 2, -depth + sine * (depth - 0.9f)));
            }
        }
        return [.. points];
    }

    static Shape Hull(Colour paint)
    {
        const int ribs = 6;
        var parts = new List<Shape>();
        for (var i = 0; i < ribs; i++)
        {
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                var (near, far) = (Rib(i, side), Rib(i + 1, side));
                // The corner order that faces outward on one side faces inward on the other, so
                // the colours swap to keep the paint outside.
                var (left, right) = side < 0 ? (paint, Wood.Light) : (Wood.Light, paint);
                parts.Add(Build.Side(left, far.Keel, far.Edge, near.Edge, near.Keel));
                parts.Add(Build.Side(right, near.Keel, near.Edge, far.Edge, far.Keel));
            }
        }
        // Only the stern needs closing: its half width is 0.385, while at the bow it is 0 and both
        // sides meet.
        var stern = (Left: Rib(0, -1), Right: Rib(0, 1));
        parts.Add(Build.Side(paint, stern.Left.Keel, stern.Left.Edge, stern.Right.Edge, stern.Right.Keel));
        parts.Add(Build.Side(Wood.Light, stern.Right.Keel, stern.Right.Edge, stern.Left.Edge, stern.Left.Keel));
        return Build.Merge(parts);

        static (Vector3 Keel, Vector3 Edge) Rib(int i, float side)
        {
            // From -1 at the stern to 1 at the bow. The loop also asks for i + 1, so seven ribs
            // bound the six sections.
            var along = i / (float)ribs * 2 - 1;
            var wide = 0.7f * (1 - along * along * (along > 0 ? 1 : 0.45f));
            return (
                new(side * wide * 0.45f, -0.2f + along * along * 0.12f, along * 1.9f),
                new(side * wide, 0.45f + along * along * 0.15f, along * 2.1f)
            );
        }
    }
}
