/*
 * Composes the props of a camp, from tent and fire to a fuel tank and its burnt remains. Each
 * method stands alone, takes no arguments and returns a new object whose ground is at height 0.
 * Pieces in a ring are set off the axis inside a group, and the group is turned by a step for
 * each: the fire's 7 stones by 51 degrees, which leaves 54 for the last gap, and its 3 sticks by
 * 120.
 */
namespace Vaskel.Content;

/// <summary>The equipment of soldiers who mean to stay.</summary>
public static class Camp
{
    /// <summary>Open to the front.</summary>
    public static SceneObject Tent() =>
        Build.Object(
            "Tent",
            Build.Gable(2.8f, 1.9f, 3.2f, Cloth.Sand).Grounded(1.2f),
            Build.Side(Cloth.Black, new(0.55f, 0, 1.62f), new(0, 1.6f, 1.62f), new(-0.55f, 0, 1.62f)),
            Build.Beam(new(0, 1.9f, -1.75f), new(0, 1.9f, 1.75f), 0.07f, Wood.Dark),
            Build.Wire(0.025f, Cloth.White, new(0, 1.9f, 1.75f), new(0.9f, 0, 2.8f)),
            Build.Solid(),
            Build.MadeOf("Dirt")
        );

    /// <summary>A pot on three sticks, over embers.</summary>
    public static SceneObject Fire() =>
        Build.Object(
            "Camp fire",
            Build.Several(
                7,
                i => Build.Group(Build.Lump(0.17f, Stone.Dark, seed: i).At(0, 0.07f, 0.5f)).Turned(i * 51)
            ),
            Build.Cone(0.36f, 0.32f, RoofTile.Orange.Lit(1.3f), sides: 5).Of(Surfaces.Lamp),
            Build.Several(
                3,
                i => Build.Group(Build.Beam(new(0, 0, 0.7f), new(0, 1.3f, 0), 0.05f, Wood.Dark)).Turned(i * 120)
            ),
            Build.Cone(0.16f, 0.26f, Steel.Black, top: 0.22f).At(y: 0.55f),
            ChimneySmoke.Make().At(y: 0.9f).Turned(0, -90)
        );

    /// <summary>A bell in a frame of beams, whose rope hangs down on its left.</summary>
    public static SceneObject AlarmBell()
    {
        var bronze = Grass.Wheat.Lit(0.85f);
        // The bell's profile goes from the axis out to the rim at 0.55, then up and in to the
        // crown at 0.85. Raised by 2.15, the crown touches the underside of the crossbeam at 3.
        // The gable's ridge runs from front to back, so it is turned by 90 to follow the beam, and
        // it sits on the posts' tops at 3.3. The rope swings out to x = -0.62 to clear the rim.
        return Build.Object(
            "Alarm bell",
            Build.Box(0.22f, 3.3f, 0.22f, Wood.Dark).At(-0.9f),
            Build.Box(0.22f, 3.3f, 0.22f, Wood.Dark).At(0.9f),
            Build.Box(2.3f, 0.22f, 0.26f, Wood.Plain).At(y: 3),
            Build.Gable(1.2f, 0.5f, 2.7f, RoofTile.Red).Turned(90).At(y: 3.3f),
            Build
                .Lathe(bronze, 10, new(0, 0.1f), new(0.55f, 0), new(0.38f, 0.25f), new(0.3f, 0.7f), new(0, 0.85f))
                .Smooth()
                .At(y: 2.15f),
            Build.Wire(0.04f, Cloth.White, new(-0.3f, 2.9f, 0), new(-0.62f, 2.2f, -0.2f), new(-0.62f, 0.9f, -0.25f)),
            Build.Solid(),
            Build.MadeOf("Bell")
        );
    }

    /// <summary>A tank that lies from left to right on two trestles.</summary>
    public static SceneObject FuelTank() =>
        Build.Object(
            "Fuel tank",
            Build
                .Cylinder(0.95f, 4.2f, Cloth.OliveDrab, sides: 10, bevel: 0.2f)
                .Smooth()
                .Turned(roll: 90)
                .At(2.1f, 1.75f),
            Build.Cylinder(0.97f, 0.4f, Grass.Wheat, sides: 10).Smooth().Turned(roll: 90).At(0.2f, 1.75f),
            Build.Box(0.3f, 1.1f, 1.7f, Stone.Plain).At(-1.3f),
            Build.Box(0.3f, 1.1f, 1.7f, Stone.Plain).At(1.3f),
            Build.Cylinder(0.25f, 0.2f, Steel.Gun).At(y: 2.66f),
            Build.Pipe(
                0.05f,
                Steel.Black,
                4,
                new(2.1f, 1.2f, 0),
                new(2.5f, 0.8f, 0.1f),
                new(2.4f, 0.05f, 0.7f),
                new(1.2f, 0.05f, 1.4f)
            ),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    /// <summary>What a fire has left of a fuel tank and the shed over it.</summary>
    public static SceneObject BurntTank()
    {
        // The cylinder, its fade of colour and the place of the torn strips all use this length,
        // so they stay together when it changes.
        const float length = 3.9f;
        // On the tank, rust at the upper end blends into soot at the burst one. The blend goes by
        // height along the cylinder, so it is painted before the tank is tilted.
        var (soot, rust) = (Cloth.Black.Lit(0.75f), Tin.Rusty.Lit(0.7f));
        // The patch on the ground is soot except for its outer corners, at height 0.01, which fall
        // below the limit of 0.03 and become mud. Its bend leaves heights alone. The tank's roll
        // of 103 is 13 degrees past level: its burst end lies about 3.8 to the left and 0.88
        // lower, where its edge just meets the ground. The strips' tips repeat three heights,
        // 0.25, 0.4 and 0.55.
        return Build.Object(
            "Burnt tank",
            Build
                .Lathe(soot, 11, new(5.6f, 0.01f), new(3.4f, 0.05f), new(0, 0.06f))
                .Painted(corner => corner.Position.Y > 0.03f ? soot : Earth.Mud)
                .Bent(place => place * new Vector3(1 + 0.3f * Noise.At(new(place.X, place.Z), 2), 1, 0.7f)),
            Build
                .Group(
                    Build
                        .Cylinder(0.95f, length, rust, sides: 10)
                        .Painted(corner => Blend.Linear(rust, soot, corner.Position.Y / length)),
                    // Its lower end has burst open.
                    Build.Several(
                        6,
                        i =>
                            Build
                                .Group(
                                    Build.Beam(new(0, 0, 0.9f), new(0, 0.25f + i % 3 * 0.15f, 1.3f), 0.06f, rust, 0.7f)
                                )
                                .Turned(i * 60)
                                .At(y: length)
                    )
                )
                .Turned(roll: 103)
                .At(2.2f, 1.75f),
            Build.Box(0.3f, 1.1f, 1.7f, Stone.Dark).At(1.3f),
            Build.Beam(new(-1.9f, 0, -1.6f), new(-2, 3.4f, -1.6f), 0.2f, soot),
            Build.Beam(new(2.6f, 0, -1.6f), new(2.6f, 2.9f, -1.6f), 0.2f, soot),
            Build.Beam(new(2.6f, 0, 1.6f), new(2.7f, 2.2f, 1.6f), 0.2f, soot),
            Build.Beam(new(-2.3f, 3.3f, -1.6f), new(1.4f, 3, -1.6f), 0.18f, soot),
            Build.Beam(new(-1.5f, 3.2f, -1.7f), new(-0.4f, 0, 1.9f), 0.14f, soot),
            Build.Solid(),
            Build.MadeOf("Metal")
        );
    }
}
