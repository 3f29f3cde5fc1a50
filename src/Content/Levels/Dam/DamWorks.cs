/*
 * Builds the scenery below the dam as one Part, out of simple shapes sized in code. Make is the
 * way in: pieces such as PowerHouse, Transformer and Gate are shaped round their own origin, and
 * Make sets them at fixed places in the level. Those places count on the Works terrace being level
 * at height 0, whereas Pylons and Roadside reach beyond it and ask the Ground for heights. The
 * power house's position is shared with WindowSills, and GateLine ties the gate to the roadside
 * poles.
 */
using Vaskel.Content.Effects;

namespace Vaskel.Content;

/// <summary>The works at the dam's foot: the power house, its switchyard, the gate, and the road up to it.</summary>
static class DamWorks
{
    /// <summary>
    /// The top of the roof slab. The walls stop 0.6 lower, at 14.4, and the slab fills the rest;
    /// the glass, the gable and the icicles are placed from it too.
    /// </summary>
    public const float RoofHeight = 15;
    /// <summary>
    /// World z of the gate, 2 m inside the edge of the Works terrace at -90. The poles in Roadside
    /// begin 4 m beyond it, at -92.
    /// </summary>
    public const float GateLine = -88;

    const float Width = 44; // of the power house
    /// <summary>
    /// Changing this takes more than the number, since the offsets 3 and 3.5 that centre windows
    /// and pillars are written out in WindowSills and PowerHouse. Seven windows 6 m apart run from
    /// -18 to 18 and their 8 pillars from -21 to 21, which just fits the width of 44.
    /// </summary>
    const int Windows = 7;

    /// <summary>
    /// WindowSills adds to this without the half turn that Make gives the building, so its offset
    /// has the turn built in: the front at local z = 11 becomes -11, and the sills lie at z =
    /// -34.05.
    /// </summary>
    static readonly Vector3 powerHouse = new(-8, 0, -23);

    /// <summary>The foot of each of the power house's tall windows.</summary>
    public static IEnumerable<Vector3> WindowSills =>
        Enumerable.Range(0, Windows).Select(i => powerHouse + new Vector3((i - 3) * 6, 5, -11.05f));

    public static Part Make(Ground ground)
    {
        // Each is built once and then placed with At wherever it is needed: one transformer serves
        // for three, and one container for both the yard and the road block.
        var (transformer, barrier, flood) = (Transformer(), Yard.Barrier(), Yard.Floodlight(9));
        var (drums, pallet) = (Yard.Drums(Enamel.Blue), Yard.Pallet(Wood.Light));
        var container = Containers.Closed(Enamel.Teal);
        // The penstocks stand at -20, -8 and 4 along the dam, evenly about the power house's x of
        // -8. The water reaches 4 m past the river's edge, while Gorge.HeightAt has the bank at
        // its full height after 1.5 m, so the rim of the surface is buried in the land.
        return Build.Group(
            PowerHouse().At(powerHouse).Turned(180),
            Build.Object(
                "Penstocks",
                Build.Several(3, i => Penstock(i * 12 - 20)),
                Build.Solid(),
                Build.MadeOf("Metal")
            ),
            Build.Several(3, i => transformer.At(-33, 0, -48 - i * 11).Turned(90)),
            Gate().At(-8, 0, GateLine),
            Sheds.Hut(4.5f, Enamel.Red).At(-17, 0, -84).Turned(90),
            Winter.Cap(3.3f, 5).At(-17, 2.78f, -84),
            Yard.Tank(3, 6, Enamel.White, Enamel.Red).At(11, 0, -48).Turned(200),
            Winter.SnowPlough(Enamel.Orange).At(6, 0, -68).Turned(215),
            container.At(13, 0, -78).Turned(4),
            flood.At(-22, 0, -86).Turned(150),
            flood.At(3, 0, -86).Turned(200),
            drums.At(-20, 0, -40),
            drums.At(2, 0, -80).Turned(70),
            pallet.At(-23, 0, -72).Turned(20),
            Build.Group([.. Approach.Barriers.Select(place => barrier.At(place.Position + new Vector3(0, 0, 1.1f)))]),
            Build.Group([.. Approach.RoadBlock.Select(place => container.At(place.Ahead(2.4f).Position).Turned(88))]),
            Pylons(ground),
            Roadside(ground),
            Spray().At(27.5f, 0, -3).Turned(pitch: -90),
            WaterSurface.Make(new(0, -520, 70, 525), Gorge.RiverLevel, 6, place => Gorge.FromRiver(place) < 4)
        );
    }

    /// <summary>
    /// Shaped with its front towards +z; the half turn in Make points it at the gate. Windows, door
    /// and stripes lie at 11.01, 11.2 and 11.25, just clear of the wall at 11, because faces in one
    /// plane would flicker.
    /// </summary>
    static SceneObject PowerHouse()
    {
        // The origin is at the foot of the glass. The frame starts 0.2 lower and shows 0.2 all
        // round the pane, and bars at 1.8, 3.6 and 5.4 divide the 7.2 of glass into four equal
        // rows.
        var window = Build.Group(
            Build.Pane(3.4f, 7.6f, Enamel.White).At(y: -0.2f),
            Build.Pane(3, 7.2f, Glass.Dark).At(z: 0.03f),
            Build.Detail(
                Build.Several(3, i => Build.Pane(3, 0.1f, Enamel.White).At(0, 1.8f * (i + 1), 0.09f)),
                Build.Pane(0.1f, 7.2f, Enamel.White).At(z: 0.09f),
                Build.Box(3.8f, 0.25f, 0.5f, Concrete.Light).Snowed().At(y: -0.4f)
            )
        );
        var brick = RoofTile.Red.Lit(0.92f);
        // The six end windows are set half the width ahead of the centre and then grouped, so that
        // the turn swings them round the middle of the house onto its ends, three to each, instead
        // of turning them on the spot.
        return Build.Object(
            "Power house",
            Build.Box(Width, RoofHeight - 0.6f, 22, brick).Of(Surfaces.Masonry),
            Build.Box(Width + 0.5f, 3.4f, 22.3f, Stone.Plain).Of(Surfaces.Masonry),
            Build.Box(Width + 1.2f, 0.6f, 23.2f, Concrete.Light).Snowed().At(y: RoofHeight - 0.6f),
            Build.Box(34, 1.8f, 6, Glass.Bright).At(0, RoofHeight, -2),
            Build.Several(12, i => Build.Box(0.35f, 1.8f, 6.1f, Enamel.Teal).At((i - 5.5f) * 3.08f, RoofHeight, -2)),
            Build.Gable(7, 1.4f, 35, Enamel.Teal).Snowed().Turned(90).At(0, RoofHeight + 1.8f, -2),
            Build.Several(
                Windows + 1,
                i => Build.Box(1, RoofHeight - 0.6f, 0.8f, Stone.Light).At((i - 3.5f) * 6, 0, 11)
            ),
            Build.Several(Windows, i => window.At((i - 3) * 6, 5, 11.01f)),
            Build.Several(
                6,
                i => Build.Group(window.At((i % 3 - 1) * 6.4f, 5, Width / 2 + 0.01f)).Turned(i < 3 ? 90 : -90)
            ),
            Build.Pane(4.6f, 3.3f, Enamel.Teal).At(z: 11.2f),
            Build.Detail(
                Steelwork.WarningStripes(4.6f, 0.4f).At(z: 11.25f),
                Winter.Icicles(Width, 1.1f).At(0, RoofHeight - 0.6f, 11.6f)
            ),
            Build.Several(4, i => Winter.Drift(9, 0.9f, i).At((i - 1.5f) * 11.5f, 0, 11.6f)),
            Build.SmallParts(0.09f),
            Build.Solid()
        );
    }

    /// <summary>A pipe that carries water from the lake down to a turbine.</summary>
    static Group Penstock(float along) =>
        Build.Group(
            Build
                .Pipe(
                    1.5f,
                    Enamel.Teal,
                    8,
                    DamWall.At(along, -4, 24),
                    DamWall.At(along, -9, 22),
                    DamWall.At(along, -20, 11),
                    DamWall.At(along, -29, 9)
                )
                .Smooth(50),
            Build.Box(4.4f, 4.6f, 3, Concrete.Plain).Snowed().At(DamWall.At(along, -6, 21.4f))
        );

    /// <summary>
    /// The heights build on each other: the plinth ends at 0.4, the body at 3.2 and the cones at
    /// 4.8, where the wires start. From there they fan out from 1.2 to 2 apart and end at the beam,
    /// at 8. Change one and the parts above must follow.
    /// </summary>
    static SceneObject Transformer() =>
        Build.Object(
            "Transformer",
            Build.Box(6, 0.4f, 5, Concrete.Plain).Snowed(),
            Build.Box(4, 2.8f, 2.4f, Enamel.Green).Snowed().At(y: 0.4f),
            Build.Several(6, i => Build.Box(0.14f, 2.1f, 3.6f, Enamel.Green.Lit(0.8f)).At((i - 2.5f) * 0.6f, 0.7f)),
            Build.Several(3, i => Build.Cone(0.25f, 1.6f, RoofTile.Brown, 5, top: 0.1f).At((i - 1) * 1.2f, 3.2f)),
            Build.Several(2, i => Build.Box(0.3f, 8, 0.3f, Steel.Plain).At((i - 0.5f) * 7)),
            Build.Box(7.6f, 0.35f, 0.35f, Steel.Plain).Snowed().At(y: 8),
            Build.Several(3, i => Build.Wire(0.05f, Steel.Black, new((i - 1) * 1.2f, 4.8f, 0), new((i - 1) * 2, 8, 0))),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    /// <summary>Two leaves of bars between pillars, and the fence on both sides.</summary>
    static SceneObject Gate() =>
        Build.Object(
            "Gate",
            Build.Several(2, i => Build.Box(1, 3, 1, Stone.Light).Snowed().At((i - 0.5f) * 8.6f)),
            Build.Several(
                15,
                i => Build.Wire(0.07f, Enamel.Red, new((i - 7) * 0.5f, 0.1f, 0), new((i - 7) * 0.5f, 2.3f, 0))
            ),
            Build.Several(2, i => Build.Box(7.6f, 0.14f, 0.1f, Enamel.Red).At(y: 0.3f + i * 1.8f)),
            Yard.Fence(2.4f, new(-4.8f, 0, 0), new(-34, 0, 0), new(-34, 0, 50)),
            Yard.Fence(2.4f, new(4.8f, 0, 0), new(26, 0, 0), new(26, 0, 50)),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    /// <summary>The line that takes the power down the gorge.</summary>
    static Part Pylons(Ground ground)
    {
        const float height = 22;
        var pylon = Build.Object(
            "Pylon",
            Steelwork.Lattice(height + 3, 4.5f, 0.8f, Steel.Plain),
            Build.Box(9, 0.4f, 0.5f, Steel.Plain).Snowed().At(y: height)
        );
        // The order matters, as the wires join each foot to the next.
        Vector3[] feet = [ground.At(12, -104), ground.At(9, -180), ground.At(16, -262), ground.At(8, -350)];
        // Two wires for each gap between pylons: i / 2 picks the gap and i % 2 the side. With four
        // feet, i = 3 joins feet 1 and 2 at x + 4.2, which is still under the arm that reaches
        // 4.5.
        return Build.Group(
            Build.Group([.. feet.Select(foot => pylon.At(foot))]),
            Build.Object(
                "Power line",
                Build.Several(
                    2 * (feet.Length - 1),
                    i => Span(feet[i / 2], feet[i / 2 + 1]).At((i % 2 - 0.5f) * 8.4f, height)
                ),
                Build.Shadowless()
            )
        );

        // Seven points on the straight line between two feet, each lowered by i * (6 - i) * 0.4:
        // 0, 2, 3.2, 3.6, 3.2, 2, 0. The ends don't sag, so neighbouring spans meet at the arm
        // once the caller has lifted them.
        static Shape Span(Vector3 from, Vector3 to) =>
            Build.Wire(
                0.07f,
                Steel.Black,
                [
                    .. Enumerable
                        .Range(0, 7)
                        .Select(i => Blend.Linear(from, to, i / 6f) - Vector3.UnitY * (i * (6 - i) * 0.4f)),
                ]
            );
    }

    /// <summary>The banks that the plough has left, with poles that mark its way.</summary>
    static SceneObject Roadside(Ground ground) =>
        Build.SmallObject(
            "Roadside",
            [
                .. Gorge
                    .Road.Beside(Gorge.Road.Width / 2 + 1.6f, 11)
                    .Where(place => place.Y is < GateLine - 4 and > -230)
                    .Select(
                        (place, i) =>
                            Build.Group(Winter.Drift(6, 0.4f, i).Turned(90), Winter.Pole()).At(ground.At(place))
                    ),
                Build.SmallParts(0.2f),
            ]
        );

    /// <summary>
    /// Make("Spray") runs after the initialiser, so it sees these settings. The caller sets the
    /// result at the river's upper end, below the dam.
    /// </summary>
    static SceneObject Spray() =>
        new Burst(0, new(2.5f, 4), new(1, 2.5f), new(3, 5), new Colour(1, 1, 1, 0.45f))
        {
            Picture = Burst.Cloud,
            Spread = 70,
            Grows = 2,
            Rate = 5,
        }.Make("Spray");
}
