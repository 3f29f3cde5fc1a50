/*
 * Sets out the lake's scenery round the intake tower. The figures' places come from Lake, which
 * uses Level for its height as well, and Make puts slabs of ice in front of those places as cover.
 * The tower is built about its own foot and then moved to intake, from which IntakeTop and Landing
 * are reckoned too.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The frozen lake behind the dam, with the intake tower and the Tollkeepers' camp on the ice.</summary>
static class Reservoir
{
    public const float Level = 32;

    const float TowerRadius = 4;

    static readonly Vector3 intake = new(-12, Level, 40);

    public static Vector3 IntakeTop => intake + new Vector3(0, 15, 0);

    /// <summary>
    /// On top of the block at the tower's foot, which starts at -1 and is 3.5 m high, so it ends at
    /// 2.5. A change to that block in Tower has to be matched here.
    /// </summary>
    public static Vector3 Landing => intake + new Vector3(0, 2.5f, TowerRadius + 2.2f);

    /// <summary>In front of the tents.</summary>
    public static IEnumerable<Vector3> Lanterns =>
        [new(-24, Level, 138), new(-2, Level, 149), new(4.5f, Level, 131), new(19, Level, 137)];

    public static readonly Place[] Tents =
    [
        new(new(-26, Level, 142), 160),
        new(new(-15, Level, 150), 175),
        new(new(-2, Level, 153), 185),
        new(new(11, Level, 148), 200),
        new(new(22, Level, 139), 215),
    ];

    public static Part Make()
    {
        SceneObject[] slabs = [Winter.IceSlabs(1), Winter.IceSlabs(2)];
        SceneObject[] tents = [Winter.Tent(Cloth.OliveDrab), Winter.Tent(Enamel.Orange)];
        var (drums, pallet) = (Yard.Drums(Enamel.Green), Yard.Pallet(Cloth.OliveDrab));
        var boat = Waterside.RowingBoat(Cloth.Red);
        // The slabs of the ridges stand 1.5 m nearer the tower than the figures behind them. Their
        // turn stays between -15 and 14 degrees and is the same on every run: for i = 0, 1 and 2
        // it is -15, 8 and 1. Of the five tents, the second and the fifth are orange.
        return Build.Group(
            LakeIce.Make(),
            Tower().At(intake),
            Build.Group([
                .. Lake.Slabs.Select(
                    (place, i) => slabs[i % 2].At(place.Position - Vector3.UnitZ * 1.5f).Turned(i * 23 % 30 - 15)
                ),
            ]),
            Build.Group([
                .. Lake.Beyond.Select(
                    (place, i) => slabs[i % 2].At(place.Ahead(2.6f).Position).Scaled(1.5f, 2.3f, 1.3f)
                ),
            ]),
            Build.Group([
                .. Tents.Select((place, i) => tents[i % 3 == 1 ? 1 : 0].At(place.Position).Turned(place.Facing)),
            ]),
            On(Winter.SnowPlough(Cloth.OliveDrab), -33, 131, 120),
            On(Containers.Closed(Enamel.Red), 30, 152, 70),
            On(Sheds.Hut(4, Enamel.Yellow), 4, 134, 170),
            On(drums, -9, 139, 0),
            On(drums, 17, 131, 50),
            On(pallet, -19, 134, 20),
            On(pallet, -20.6f, 134.4f, -10),
            On(boat, 26, 66, 60),
            On(boat, -34, 92, -30)
        );

        static Part On(SceneObject thing, float x, float z, float facing) => thing.At(x, Level, z).Turned(facing);
    }

    static SceneObject Tower()
    {
        // Measured from the ice, as the shapes below are built about the tower's foot. It comes to
        // 15.
        var top = IntakeTop.Y - Level;
        // The gap between the upstream edge of the wall and the tower, plus 1 m. The catwalk is
        // centred so that half a metre of this runs into the tower and half a metre over the wall.
        var walk = intake.Z - TowerRadius - DamWall.At(intake.X, DamWall.HalfWidth).Z + 1;
        // The flat sides of an octagon lie at about 0.924 of its radius, so 0.93 and 2 cm more put
        // the pane just outside the stone.
        var slit = Build.Pane(0.8f, 2, Glass.Dark).At(0, top - 5, TowerRadius * 0.93f + 0.02f);
        return Build.Object(
            "Intake tower",
            Build.Lathe(Stone.Light, 8, new(TowerRadius, -1), new(TowerRadius, top - 1.6f)).Of(Surfaces.Masonry),
            Build
                .Lathe(
                    Concrete.Light,
                    8,
                    new(TowerRadius, top - 1.6f),
                    new(TowerRadius + 0.6f, top - 0.7f),
                    new(TowerRadius + 0.6f, top),
                    new(0, top)
                )
                .Snowed(),
            Build.Several(8, i => Build.Group(slit).Turned(i * 45)),
            Build.Box(6, 3.5f, 5.6f, Concrete.Plain).Snowed().At(0, -1, TowerRadius + 1.4f),
            Steelwork.Catwalk(walk, 1.8f, Enamel.Red).At(0, DamWall.Height + 1 - Level, -TowerRadius - walk / 2 + 0.5f),
            Steelwork.Ladder(3.4f, Enamel.Red).At(-2.2f, 0, TowerRadius + 4.3f),
            Build.Cylinder(0.06f, 5, Enamel.White, 4).At(-2.5f, top, -2.5f),
            Build.Solid()
        );
    }
}
