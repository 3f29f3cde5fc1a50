/*
 * Builds the station's scenery out of simple shapes. Make creates the parts that recur once, then
 * sets them out in the yard through At, which adds the yard's height. Blocks and pallets take
 * their positions from Station.Barriers and Station.Hides, where missions place their figures, so
 * cover and figures move together. Grounds holds what lies on the yard or runs round it, and
 * TurningDish carries its own timeline under the name in Dish.
 */
using Ulvar;

namespace Vaskel.Content;

/// <summary>The station beside the dam: a dome, a dish that turns, barracks, stores and a landing pad.</summary>
static class RadarStation
{
    /// <summary>The object whose timeline turns the dish.</summary>
    public const string Dish = "Dish";

    /// <summary>
    /// The outermost windows are centred 8 m from the middle and are 1.5 m wide, so the wall has to
    /// reach at least 8.75 m to either side. It reaches 10.
    /// </summary>
    const float BarracksWidth = 20;

    /// <summary>
    /// WindowSills, the smoke and the building itself all start from this point, so they move
    /// together.
    /// </summary>
    static readonly Vector3 barracks = At(104, 52);

    /// <summary>The foot of each of the barracks' windows.</summary>
    public static IEnumerable<Vector3> WindowSills =>
        new[] { -8, -5.4f, -2.8f, 2.8f, 5.4f, 8 }.Select(right => barracks + new Vector3(right, 1.5f, -4.06f));

    public static Part Make()
    {
        var (barrier, flood) = (Yard.Barrier(), Yard.Floodlight(9));
        var (drums, pallet, tank) = (
            Yard.Drums(Enamel.Blue),
            Yard.Pallet(Cloth.OliveDrab),
            Yard.Tank(2.2f, 4.5f, Enamel.White, Enamel.Orange)
        );
        var (store, hut) = (Containers.Closed(Enamel.Orange), Sheds.Hut(5, Enamel.Teal));
        // Some pieces depend on each other's numbers. The dish stands at 9.3, on a tower of 9 m
        // with a platform of 0.3. The smoke rises at +5, since the chimney is at -5 in a building
        // that is turned by 180 degrees. The snow caps of the two huts are laid in Grounds at the
        // same coordinates, so a hut and its cap must be moved together.
        return Build.Group(
            Dome().At(At(144, 50)).Turned(180),
            Build
                .Object(
                    "Dish tower",
                    Steelwork.Lattice(9, 5, 2.4f, Enamel.Red),
                    Build.Box(3.6f, 0.3f, 3.6f, Steel.Plain).Snowed().At(y: 9),
                    Steelwork.RailingRound(3.6f, 3.6f, Enamel.White).At(y: 9.3f)
                )
                .At(At(125, 53)),
            TurningDish().At(At(125, 53) + Vector3.UnitY * 9.3f),
            Barracks().At(barracks).Turned(180),
            ChimneySmoke.Make().At(barracks + new Vector3(5, 7, 0)).Turned(0, -90),
            Grounds(),
            store.At(At(98, 30)).Turned(20),
            store.At(At(150, 28)).Turned(-15),
            hut.At(At(124, 42)).Turned(180),
            hut.At(At(148, 12)).Turned(-90),
            tank.At(At(154, 39)).Turned(200),
            Winter.SnowPlough(Enamel.Red).At(At(112, 40)).Turned(140),
            flood.At(At(92, 42)).Turned(130),
            flood.At(At(156, 20)).Turned(-90),
            Build.Group([.. Station.Barriers.Select(place => Before(place, barrier))]),
            Build.Group([.. Station.Hides.Select(place => Before(place, pallet))]),
            drums.At(At(117, 46)),
            drums.At(At(146, 19)).Turned(40),
            pallet.At(At(131, 43)).Turned(10),
            pallet.At(At(96, 22)).Turned(-20)
        );
    }

    static Vector3 At(float x, float z) => new(x, Gorge.Station.Height, z);

    /// <summary>
    /// Sets the cover 1.3 m in front of the place and turns it the same way, so that a figure there
    /// has it between itself and what it faces.
    /// </summary>
    static Part Before(Scenarios.Place place, SceneObject cover) =>
        cover.At(place.Ahead(1.3f).Position).Turned(place.Facing);

    /// <summary>Things that are level with the yard or run round it.</summary>
    static SceneObject Grounds() =>
        Build.Object(
            "Station grounds",
            Build
                .Group(
                    Build.Cylinder(8, 0.08f, Concrete.Asphalt.Lit(1.15f), 12),
                    Build.Lathe(Enamel.Yellow, 12, new(7, 0.12f), new(6.5f, 0.12f)),
                    Build.Several(2, i => Build.Patch(0.7f, 5, Enamel.White).At((i - 0.5f) * 3, 0.12f)),
                    Build.Patch(2.3f, 0.7f, Enamel.White).At(y: 0.12f)
                )
                .At(At(103, 10)),
            Tracks(new(1, new(90, 4), new(108, 19), new(121, 23), new(134, 20), new(145, 33), new(144, 41))),
            Tracks(new(1, new(113, 38), new(118, 30), new(129, 25), new(141, 10), new(150, 4))),
            Cover.WindFlag(5, Enamel.Orange).At(At(92, 18)),
            Yard.Fence(2.2f, At(89, 8), At(89, 61), At(157, 61), At(157, -1), At(114, -1)),
            Build.Several(7, i => Winter.Drift(9, 0.8f, i).At(At(94 + i * 10, 60))),
            Build.Several(4, i => Winter.Drift(8, 0.5f, i).At(At(120 + i * 10.5f, 0))),
            Winter.Cap(5.5f, 3.3f).At(At(124, 42) + Vector3.UnitY * 2.78f),
            Winter.Cap(3.3f, 5.5f).At(At(148, 12) + Vector3.UnitY * 2.78f),
            Build.Group([.. Station.Cabinets.Select(cabinet => Cable(cabinet.Ahead(-0.75f).Position))]),
            Build.Shadowless()
        );

    /// <summary>From a socket behind a cabinet, which isn't always there, to the dish.</summary>
    static Group Cable(Vector3 socket) =>
        Build.Group(
            Build.Box(0.5f, 0.75f, 0.4f, Enamel.Grey).Snowed().At(socket),
            Build.Pipe(0.09f, Steel.Black, 4, socket, At(Blend.Linear(socket.X, 128, 0.6f), 45), At(127, 52))
        );

    /// <summary>Two tracks that the plough has left.</summary>
    static Group Tracks(Course way)
    {
        const float step = 2;
        // Even numbers give the left rut and odd ones the right, 1.1 m from the middle. The
        // whole-number division i / 2 keeps a pair level: 4 and 5 both start at 4 m, one at -1.1
        // and one at +1.1. A rest of less than 2 m at the end of the way gets no rut.
        return Build.Several((int)(way.Length / step) * 2, i => Rut(i / 2 * step, (i % 2 - 0.5f) * 2.2f));

        // Where one piece ends and the next begins, both ask Edge for the same distance, so no gap
        // opens in a bend.
        Shape Rut(float from, float right) =>
            Build.Side(
                Winter.Trodden.Lit(0.92f),
                Edge(from, right - 0.3f),
                Edge(from + step, right - 0.3f),
                Edge(from + step, right + 0.3f),
                Edge(from, right + 0.3f)
            );

        Vector3 Edge(float metres, float right)
        {
            var (place, direction) = way.After(metres);
            // Turning (X, Y) into (Y, -X) gives the direction to the right. For a way along +z,
            // which is (0, 1), that is (1, 0), so right = 1.1 adds 1.1 to x. The Y of these flat
            // vectors is the world's z. The 4 cm keep the rut from coinciding with the ground.
            return At(place.X + direction.Y * right, place.Y - direction.X * right) + Vector3.UnitY * 0.04f;
        }
    }

    /// <summary>
    /// The concrete roof ends at 6 + 0.35 = 6.35 m, where the railing stands. The railing's eleven
    /// points are 36 degrees apart, so the last falls on the first and closes the ring. The door's
    /// pane lies at 7.23, just in front of the porch, which ends at 6 + 1.2 = 7.2.
    /// </summary>
    static SceneObject Dome() =>
        Build.Object(
            "Radar dome",
            Build.Cylinder(6, 6, Concrete.Light, 10).Grounded(6),
            Build.Lathe(Enamel.Red, 10, new(6.05f, 4), new(6.05f, 5.2f)),
            Build.Cylinder(7.2f, 0.35f, Concrete.Plain, 10).Snowed().At(y: 6),
            Build
                .Ball(7, Enamel.White, 14)
                .Painted(corner =>
                    corner.Colour.Lit(0.97f + 0.05f * Noise.At(new(corner.Normal.X, corner.Normal.Y), 0.1f))
                )
                .At(y: 4.6f),
            Steelwork.Railing(
                Enamel.Red,
                [.. Enumerable.Range(0, 11).Select(i => Vector3.Transform(new(0, 6.35f, 6.8f), Bearing.Facing(i * 36)))]
            ),
            Build.Box(2.6f, 2.8f, 2.4f, Concrete.Plain).Snowed().At(z: 6),
            Build.Pane(1.3f, 2.2f, Enamel.Navy).At(z: 7.23f),
            Build.Cylinder(0.15f, 0.9f, Enamel.Red, 5).At(y: 18.5f),
            Build.Solid()
        );

    static SceneObject TurningDish()
    {
        // Back and front are two shells that meet at the rim (4, 1.3). Their outlines run in
        // opposite directions, one from the middle outwards and one from the rim inwards.
        var bowl = Build.Merge(
            Build.Lathe(Enamel.Grey, 10, new(0, 0), new(2.2f, 0.35f), new(4, 1.3f)),
            Build.Lathe(Enamel.White, 10, new(4, 1.3f), new(2.2f, 0.45f), new(0, 0.1f))
        );
        // The timeline's track finds this object by its name. The group makes the scale work on
        // the bowl after it is tipped, so its 8 m across become 10 m in width and a little under 5
        // m in height.
        var aerial = Build.Object(
            "Aerial",
            Build.Cylinder(0.5f, 2.4f, Steel.Gun, 6),
            Build.Group(bowl.Turned(pitch: 75)).Scaled(1.25f, 0.62f, 1).At(0, 3, 0.4f),
            Build.Beam(new(0, 1.2f, 0.6f), new(0, 3.6f, 4), 0.16f, Steel.Gun),
            Build.Box(0.6f, 0.5f, 0.6f, Enamel.Red).At(0, 3.4f, 4)
        );
        // Both ranges loop without a jump. Turn goes from 360 to 720 degrees, a full round in 7
        // seconds, and Limp starts and ends at 1240 with a swing to 1262 between. The angles keep
        // growing past 360 because a fall back to 0 would be played as a turn the other way.
        return Build.Object(
            Dish,
            aerial,
            Build.Timeline(
                25,
                plays: "Turn",
                // Of three rounds, the middle one has an even speed from end to end.
                Timeline
                    .Track("Aerial")
                    .Angles(
                        (0, Yaw(0)),
                        (7, Yaw(360)),
                        (14, Yaw(720)),
                        (21, Yaw(1080)),
                        (22, Yaw(1240)),
                        (22.3f, Yaw(1262)),
                        (23, Yaw(1255)),
                        (24, Yaw(1240))
                    ),
                Timeline.Range("Turn", 7, 14, TimelineRange.EndAction.Loop),
                Timeline.Range("Limp", 22, 24, TimelineRange.EndAction.Loop)
            )
        );

        static Vector3 Yaw(float degrees) => new(0, degrees, 0);
    }

    static SceneObject Barracks()
    {
        // The white pane shows as a frame of 0.12 m round the glass: (1.5 - 1.26) / 2 at the
        // sides, and as much above and below.
        var window = Build.Group(
            Build.Pane(1.5f, 1.4f, Enamel.White).At(y: -0.12f),
            Build.Pane(1.26f, 1.16f, Glass.Dark).At(z: 0.02f)
        );
        // The wall ends at 4 m and its foot at 4.1, so the windows can lie at 4.02, but the door,
        // which comes down to the ground, has to lie at 4.12 and 4.15 to show. The half turn in
        // Make mirrors the windows, which still match WindowSills because those are the same on
        // both sides of the middle.
        return Build.Object(
            "Barracks",
            Build.Box(BarracksWidth + 0.2f, 0.6f, 8.2f, Concrete.Dark),
            Build.Box(BarracksWidth, 3.6f, 8, Enamel.Red).Of(Surfaces.Sheeting),
            Build.Gable(8, 2.2f, BarracksWidth, Enamel.Red).Of(Surfaces.Sheeting).Turned(90).At(y: 3.6f),
            Build.SideCut(
                [new(-4.7f, 3.3f), new(-4.6f, 3.75f), new(0, 6.3f), new(4.6f, 3.75f), new(4.7f, 3.3f), new(0, 5.8f)],
                BarracksWidth + 1,
                Winter.Snow
            ),
            Build.Box(0.8f, 2, 0.8f, Concrete.Dark).At(-5, 5),
            Build.Group([.. WindowSills.Select(sill => window.At(sill.X - barracks.X, 1.5f, 4.02f))]),
            Build.Pane(1.7f, 2.5f, Enamel.White).At(z: 4.12f),
            Build.Pane(1.4f, 2.35f, Enamel.Navy).At(z: 4.15f),
            Build.Detail(Winter.Icicles(BarracksWidth, 0.7f).At(0, 3.3f, 4.7f)),
            Build.SmallParts(0.08f),
            Build.Solid(),
            Build.MadeOf("Wood")
        );
    }
}
