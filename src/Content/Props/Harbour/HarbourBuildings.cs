/*
 * Assembles fixed harbour buildings from primitive shapes, with each public method returning one
 * finished scene object. The wharf house and the dwelling take walls and roof from `House`, so the
 * number of lines in the `front` drawing has to agree with the `storeys` given to the roof. The
 * lighthouse, silo and ice plant stack their own parts from a height passed in. On the silo and
 * the ice plant the roof slab is lowered by its own thickness, so that its top lies exactly at
 * `height`, where `Kerb` is set.
 */
namespace Vaskel.Content;

/// <summary>What is built round a northern harbour. Doors face forward.</summary>
public static class HarbourBuildings
{
    /// <summary>A merchant's timber store: tall, with a steep gable to the water and a hoist under its ridge.</summary>
    public static SceneObject Wharf(Paint paint)
    {
        // The top of the walls: 0.4 + 3 * 2.9 = 9.1 metres. The 3 repeats the three lines of
        // `front` and the roof's `storeys`, so all of them change together. The gable beams,
        // corner boards, battens and hoist are placed from this height. The flat trim lies at
        // 6.015, 6.03 and 6.04, just in front of the wall at 12 / 2 = 6, and at different depths
        // so that overlapping panes don't flicker.
        const float eaves = House.Floor + 3 * House.Storey;
        return Build.Object(
            "Wharf house",
            House.Walls(
                8.6f,
                12,
                paint,
                front: "window closed window\nwindow closed window\n- gate -",
                sides: "window\n-\n-"
            ),
            House.Roof(8.6f, 12, storeys: 3, rise: 4.8f, paint),
            Build.Several(
                2,
                i =>
                    Build.Beam(
                        new(i * 9.4f - 4.7f, eaves - 0.45f, 6.45f),
                        new(0, eaves + 4.8f, 6.45f),
                        0.3f,
                        Enamel.White,
                        0.1f
                    )
            ),
            Build.Detail(
                Build.Several(
                    2,
                    i => Build.Pane(0.3f, eaves - House.Floor, Enamel.White).At(i * 8.3f - 4.15f, House.Floor, 6.03f)
                ),
                Build.Several(
                    13,
                    i =>
                        Build
                            .Pane(0.05f, eaves - House.Floor, paint.Walls.Lit(0.8f))
                            .At((i - 6) * 0.6f, House.Floor, 6.015f)
                ),
                Build.Pane(1.2f, 1.6f, paint.Trim).At(0, eaves + 0.6f, 6.04f),
                Build.Box(0.2f, 0.2f, 1.6f, Wood.Dark).At(0, eaves + 2.8f, 6.6f)
            ),
            Build.Solid(),
            Build.MadeOf("Wood")
        );
    }

    /// <summary>Small, with a steep roof for the snow.</summary>
    public static SceneObject Dwelling(Paint paint) =>
        Build.Object(
            "Dwelling",
            House.Walls(
                9,
                6.5f,
                paint,
                front: "window window window\nwindow door window",
                sides: "window\n-",
                back: "-\n-"
            ),
            House.Roof(6.5f, 9, storeys: 2, rise: 3.3f, paint).Turned(90),
            House.Chimney(2.4f).At(2, 8, 0),
            Build.Solid()
        );

    /// <summary>White with red bands, and with a gallery round its lantern.</summary>
    /// <param name="gallery">The height of the gallery's floor.</param>
    public static SceneObject Lighthouse(float gallery)
    {
        const int bands = 5;
        const int sides = 12;
        // The posts of the railing, one every 30 degrees, starting half a step round. There is one
        // point more than there are sides: the thirteenth falls on the first and closes the ring.
        // The radius of 3.9 keeps them just within the gallery's rim of 4.
        var rim = Enumerable
            .Range(0, sides + 1)
            .Select(i => Vector3.Transform(Vector3.UnitZ * 3.9f, Rotation.About(Vector3.UnitY, i * 360f / sides + 15)));
        // Heights inside the gallery's group count from its floor, and each part starts where the
        // one below ends: the base is 1.1 high, and the glass adds 1.6, which puts the cone at
        // 2.7. The gallery's underside begins at -1.2, so it overlaps the top of the wall, at -1,
        // by 0.2.
        return Build.Object(
            "Lighthouse",
            Build.Several(
                bands,
                i => Build.Lathe(i % 2 == 0 ? Enamel.White : Enamel.Red, sides, Wall(i), Wall(i + 1)).Smooth(40)
            ),
            Build.Pane(1, 2.1f, Enamel.Navy).Turned(pitch: -4).At(z: 2.95f),
            Build
                .Group(
                    Build.Lathe(Concrete.Plain, sides, new(1.9f, -1.2f), new(4, -0.2f), new(4, 0), new(0, 0)),
                    Steelwork.Railing(Enamel.Red, [.. rim]).Scaled(1, 0.8f, 1),
                    Build.Cylinder(1.4f, 1.1f, Enamel.White),
                    Build.Cylinder(1.3f, 1.6f, Glass.Bright).At(y: 1.1f),
                    Build.Cone(1.7f, 1.3f, Enamel.Red).At(y: 2.7f)
                )
                .At(y: gallery),
            Build.Solid()
        );

        // Radius and height of the wall at a boundary between bands. It narrows from 3 at the
        // ground to 1.9 at one metre below the gallery, the radius with which the gallery's
        // underside starts. With a gallery at 16, `Wall(2)` is (2.56, 6). `band` is a float, so
        // the divisions keep their fractions. `gallery` must be above 1 for the wall to rise.
        Vector2 Wall(float band) => new(3 - 1.1f * band / bands, (gallery - 1) * band / bands);
    }

    /// <summary>Four towers of concrete for grain, under one flat roof.</summary>
    public static SceneObject Silo(float height) =>
        Build.Object(
            "Silo",
            Build.Several(
                4,
                i =>
                    Build
                        .Lathe(Concrete.Light, 12, new(4.2f, 0), new(4.2f, height - 0.4f))
                        .Smooth(40)
                        .Grounded(height, 0.25f)
                        .At(i % 2 * 8 - 4, 0, i / 2 * 8 - 4)
            ),
            Build.Box(17, 0.4f, 17, Concrete.Plain).Of(Surfaces.Concrete).At(y: height - 0.4f),
            Kerb(17, 17).At(y: height),
            Build.Box(6, 5, 6, Enamel.Teal).Of(Surfaces.Sheeting).At(3, height, -4),
            Build.Beam(new(5, height + 3, -4), new(52, 1, -22), 2, Enamel.Grey),
            Build.Solid()
        );

    /// <summary>Where ice for the boats is made: a tower with a flat roof and a chute.</summary>
    public static SceneObject IcePlant(float height) =>
        Build.Object(
            "Ice plant",
            Build.Box(12, 5, 11, Concrete.Light).Of(Surfaces.Concrete),
            Build.Box(11.6f, height - 5.3f, 10.6f, Enamel.White).Of(Surfaces.Sheeting).At(y: 5),
            Build.Box(11.7f, 1.6f, 10.7f, Enamel.Blue).Of(Surfaces.Sheeting).At(y: height - 3),
            Build.Box(12, 0.3f, 11, Concrete.Dark).Of(Surfaces.Concrete).At(y: height - 0.3f),
            Kerb(12, 11).At(y: height),
            Build.Pane(3.6f, 3.6f, Enamel.Blue).At(2, 0, 5.54f),
            Build.Beam(new(-4, 10, 5), new(-6, 4, 13), 0.8f, Tin.Bright),
            Build.Solid()
        );

    /// <summary>Round the edge of a flat roof.</summary>
    static Group Kerb(float width, float depth)
    {
        const float thickness = 0.25f;
        // One long side and one end; the half turn below supplies the other two. The end is
        // shorter by two thicknesses, so it fits between the long sides without overlapping at the
        // corners. For 12 by 11 the long side lies at z 5.375, and the end is 10.5 long at x
        // 5.875.
        var half = Build.Group(
            Build.Box(width, 0.35f, thickness, Concrete.Light).At(z: (depth - thickness) / 2),
            Build.Box(thickness, 0.35f, depth - 2 * thickness, Concrete.Light).At((width - thickness) / 2)
        );
        return Build.Group(half, half.Turned(180));
    }
}
