/*
 * Builds the small furniture of a quay and two floating things, each method returning a new object
 * that depends on none of the others. Repeated parts take their place from the index: `i % 2`
 * picks a side or a rail, and the whole-number division `i / 2` picks a column, so the 44 fish
 * hang in 22 columns on two rails. The buoy and the trawler count height from the water, while the
 * berth's tyre hangs below its origin, at -0.8. Only the trawler needs more than primitives: its
 * body comes from `Hull`.
 */
namespace Vaskel.Content;

/// <summary>Things on a fishing harbour's quays, and things that float between them.</summary>
public static class Quayside
{
    /// <summary>A bollard, and a tyre that hangs on the wall in front of it. The water is in front.</summary>
    public static SceneObject Berth() =>
        Build.SmallObject(
            "Berth",
            Build.Lathe(Steel.Black, 6, new(0.22f, 0), new(0.16f, 0.35f), new(0.28f, 0.5f), new(0, 0.56f)).At(z: -0.6f),
            Build
                .Lathe(Steel.Black, 8, new(0.55f, 0), new(0.5f, 0.25f), new(0.26f, 0.25f), new(0.24f, 0))
                .Turned(pitch: 90)
                .At(1.5f, -0.8f),
            Build.SmallParts(0.14f),
            Build.Shadowless()
        );

    /// <summary>A stack of fish boxes, high enough to kneel behind.</summary>
    public static SceneObject FishBoxes(Colour paint) =>
        Build.Object(
            "Fish boxes",
            Build.Detail(
                Build.Several(
                    7,
                    i =>
                        Build
                            .Box(0.8f, 0.25f, 0.6f, i % 3 == 2 ? Enamel.White : paint.Lit(1 - i % 2 * 0.12f))
                            .Turned(i * 5 % 9 - 4)
                            .At(i % 2 * 0.86f - 0.43f, i / 2 * 0.27f)
                )
            ),
            Build.FromAfar(Build.Box(1.7f, 0.9f, 0.6f, paint)),
            Build.SmallParts(0.07f),
            Build.Solid(Build.Box(1.7f, 0.9f, 0.6f, paint)),
            Build.MadeOf("Wood")
        );

    /// <summary>A heap of nets with a line of floats across it.</summary>
    public static SceneObject Nets() =>
        Build.SmallObject(
            "Nets",
            Build.Lump(1.1f, Enamel.Green.Lit(0.8f), 0.2f, 3).Scaled(1.3f, 0.6f, 1).At(y: -1.1f),
            Build.Several(
                7,
                i =>
                    Build
                        .Lump(0.13f, Enamel.Orange, 0)
                        .At(i * 0.33f - 1, 0.45f - MathF.Pow(i - 3, 2) * 0.025f, 0.25f * MathF.Sin(i * 1.7f))
            ),
            Build.SmallParts(0.09f)
        );

    /// <summary>Poles from left to right on which fish dry in the wind.</summary>
    public static SceneObject FishRack() =>
        Build.Object(
            "Fish rack",
            Build.Several(
                6,
                i =>
                    Build.Wire(
                        0.1f,
                        Wood.Grey,
                        new(i / 2 * 4 - 4, 0, i % 2 * 2.4f - 1.2f),
                        new(i / 2 * 4 - 4, 3.6f, 0.2f - i % 2 * 0.4f)
                    )
            ),
            Build.Several(
                2,
                i =>
                    Build.Wire(
                        0.08f,
                        Wood.Grey,
                        new(-4.4f, 2 + i * 1.1f, 0.5f - i * 0.5f),
                        new(4.4f, 2 + i * 1.1f, 0.5f - i * 0.5f)
                    )
            ),
            Build.Detail(
                Build.Several(
                    44,
                    i =>
                        Build
                            .Side(
                                Plaster.Cream.Lit(0.7f + i * 7 % 4 * 0.07f),
                                new(0, 0, 0),
                                new(-0.11f, -0.6f, 0),
                                new(0, -0.8f, 0),
                                new(0.11f, -0.6f, 0)
                            )
                            .At(i / 2 * 0.36f - 3.8f, 2 + i % 2 * 1.1f, 0.5f - i % 2 * 0.5f)
                )
            ),
            Build.SmallParts(0.1f),
            Build.Shadowless()
        );

    /// <summary>Marks the channel. Its origin lies on the water.</summary>
    public static SceneObject Buoy(Colour paint) =>
        Build.Object(
            "Buoy",
            Build.Lathe(
                paint,
                6,
                new(0.9f, -0.2f),
                new(0.9f, 0.5f),
                new(0.4f, 0.6f),
                new(0.15f, 2.6f),
                new(0.45f, 2.65f),
                new(0, 3.4f)
            ),
            Build.Shadowless()
        );

    /// <summary>A fishing boat with its wheelhouse forward and its gear aft. Its origin lies on the water.</summary>
    public static SceneObject Trawler(Colour paint)
    {
        // Ribs must run from stern to bow, because `Hull` joins each to the next and closes only
        // the first with a flat stern. The bow has no such end, so the last rib is nearly shut,
        // 0.1 wide to each side. A negative rake brings the stern's foot forward, from -6.5 to
        // -6.1, while the bow's foot lies back at 5.7. `Boot` has to stay below 0.92 of each rib's
        // height, here at least 1.15, or the bands of paint would cross.
        var hull = new Hull(
            Steel.Black,
            paint,
            Wood.Grey,
            Boot: 0.25f,
            new(-6.5f, 1.7f, 1.3f, 1.3f, -0.4f),
            new(-2, 2.2f, 1.25f, 1.9f),
            new(3, 2.1f, 1.6f, 1.5f),
            new(5.5f, 1.3f, 2.1f, 0.6f, 0.5f),
            new(7, 0.1f, 2.5f, 0.05f, 1.3f)
        );
        // These positions are matched to the ribs by hand, so a change to the hull means moving
        // them too. The wheelhouse starts at 1.3, slightly under the deck, which rises from about
        // 1.4 to 1.6 there, so no gap shows. Its top, 1.3 + 2.6, carries the roof at 3.9. The
        // glass stands 3 cm out from the walls and the white posts 2 cm farther, dividing it into
        // windows. The stay starts at the last rib's deck, (0, 2.5, 7), and the winch is shifted
        // by half its length to centre it.
        return Build.Object(
            "Trawler",
            hull.Make(),
            Build.Box(2.6f, 2.6f, 3, Enamel.White).At(0, 1.3f, 1.6f),
            Build.Box(2.66f, 0.6f, 3.06f, Glass.Dark).At(0, 2.9f, 1.6f),
            Build.Box(3, 0.14f, 3.5f, paint).At(0, 3.9f, 1.6f),
            Build.Wire(0.1f, Enamel.White, new(0, 4, 1), new(0, 8, 1)),
            Build.Wire(
                0.1f,
                Enamel.Orange,
                new(-1.6f, 1.3f, -5),
                new(-1.1f, 4.6f, -5.6f),
                new(1.1f, 4.6f, -5.6f),
                new(1.6f, 1.3f, -5)
            ),
            Build.Detail(
                Build.Wire(0.03f, Steel.Gun, new(0, 2.5f, 7), new(0, 7.8f, 1), new(0, 4.6f, -5.6f)),
                Build.Cylinder(0.55f, 1.8f, Enamel.Green).Turned(roll: 90).At(0.9f, 2, -2.6f),
                Build.Several(4, i => Build.Box(2.7f, 0.62f, 0.12f, Enamel.White).At(0, 2.89f, 0.13f + i * 0.98f))
            ),
            Build.Solid(),
            Build.MadeOf("Wood")
        );
    }
}
