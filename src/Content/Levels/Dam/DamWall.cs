/*
 * Builds the dam in coordinates that follow its arch: metres along the crest, metres across it,
 * and height. At turns these into a place in the level, and On uses it to set a part on the crest,
 * turned to match the curve. Make assembles everything from these two, with Bays repeating the
 * face and the deck from joint to joint. GateHouseLights and Floodlight use the same places for
 * the lights that DamLights adds at night, so their offsets must stay in step with the building.
 * The face's profile is shared by the wall, the ribs, the chute and the floodlights.
 */
using Ulvar;

namespace Vaskel.Content;

/// <summary>The dam: an arch of concrete with a road on its crest, two gate houses, a crane and a spillway.</summary>
static class DamWall
{
    /// <summary>
    /// The level of the road. The heights in the face's profile are absolute, so changing this
    /// alone tears the deck from the face.
    /// </summary>
    public const float Height = 36;
    /// <summary>
    /// Measured along the curve, not straight across. Twice this must be a whole number of bays,
    /// because Bays drops a remainder.
    /// </summary>
    public const float HalfLength = 70;
    public const float HalfWidth = 5; // of the crest
    /// <summary>
    /// Counted from the road. The posts and the glows in DamLights both use it, which keeps the
    /// light at its lamp.
    /// </summary>
    public const float LampHeight = 6;

    /// <summary>
    /// Of the crest's middle line. The centre of the circle lies at Z = Bulge - Radius, which is
    /// -128, downstream of the dam.
    /// </summary>
    const float Radius = 144;
    /// <summary>
    /// Puts the middle of the crest at Z = 16 and its ends close to 0: at 70 metres along, At gives
    /// an X of about 67.3 and a Z of about -0.7.
    /// </summary>
    const float Bulge = 16; // metres by which its middle lies upstream of its ends
    const float Bay = 7; // from joint to joint
    /// <summary>
    /// The middle of the chute, between the ribs at 21 and 35. The ribs and floodlights are placed
    /// by their own numbers and don't follow it.
    /// </summary>
    const float Spillway = 28; // along the crest

    /// <summary>The downstream face from the crest down: metres upstream of the crest's middle, and height.</summary>
    static readonly Vector2[] face =
    [
        new(-4.3f, 35),
        new(-4.5f, 29),
        new(-5.4f, 23),
        new(-7, 17),
        new(-9.4f, 11),
        new(-12.6f, 4.5f),
        new(-17, -3),
    ];

    /// <summary>
    /// The row of lamp posts leaves out these two places.
    /// </summary>
    static readonly float[] gateHouses = [-35, 35];

    /// <summary>Where each of the crest's lamps hangs above the road.</summary>
    public static IEnumerable<Vector3> Lamps => LampPosts.Select(along => At(along, 2.4f));

    /// <summary>
    /// Every 14 metres, as the ribs below them, but without -35 and 35, where the gate houses
    /// stand.
    /// </summary>
    static float[] LampPosts => [-63, -49, -21, -7, 7, 21, 49, 63];

    /// <summary>A place on the crest.</summary>
    /// <param name="along">Metres to the right of the middle, looking upstream.</param>
    /// <param name="across">Metres upstream of the road's middle.</param>
    public static Vector3 At(float along, float across, float height = Height)
    {
        // Dividing an arc's length by its radius gives the angle in radians. Across is added to
        // the radius afterwards, so a bay that measures 7 metres in the middle of the road is
        // about 7.24 long at the upstream edge.
        var (sine, cosine) = MathF.SinCos(along / Radius);
        return new(sine * (Radius + across), height, cosine * (Radius + across) - Radius + Bulge);
    }

    /// <summary>
    /// Numbers start at 0 and follow the order of Crest.Hatches, so reordering that list gives the
    /// hatches other names.
    /// </summary>
    public static string HatchName(int number) => $"Hatch{number}";

    /// <summary>Degrees from forward to upstream.</summary>
    public static float YawAt(float along) => float.RadiansToDegrees(along / Radius);

    /// <summary>Metres from the crest's middle line; negative downstream.</summary>
    public static float Upstream(Vector2 place) => Vector2.Distance(place, new(0, Bulge - Radius)) - Radius;

    /// <summary>
    /// Most parts are made facing upstream and go through On; those turned by 180 degrees face
    /// downstream, towards the road or the valley. The hatches are the exception: Crest.Hatches
    /// already gives their places and facings in the level. The dam and its crest are separate
    /// objects, each with its own solid shape, and small parts are marked only on the crest.
    /// </summary>
    public static Part Make()
    {
        // Built once and placed several times: two houses, eight lamps and four barriers.
        var (house, lamp, barrier) = (GateHouse(), Lamp(), Yard.Barrier());
        var (reel, pallet) = (Yard.CableReel(), Yard.Pallet(Wood.Light));
        return Build.Group([
            Build.Object(
                "Dam",
                Bays(Face),
                Ribs(),
                Chute(),
                Banner(-38.5f),
                Banner(-10.5f),
                Banner(10.5f),
                Build.Solid()
            ),
            Build.Object(
                "Crest",
                Bays(Deck),
                Balcony(),
                Railings(),
                Portal(),
                Ramp(),
                Build.SmallParts(0.08f),
                Build.Solid()
            ),
            .. gateHouses.Select(along => On(house.Turned(180), along, 7.4f)),
            On(Crane().At(), 14, 0),
            .. LampPosts.Select(along => On(lamp.Turned(180), along, 4.4f)),
            .. new (float Along, float Across)[] { (-52, -2.6f), (-26, -2.8f), (24, -2.8f), (46, -2.6f) }.Select(spot =>
                On(barrier.At(), spot.Along, spot.Across)
            ),
            .. Crest.Hatches.Select((place, i) => Hatch().At(place.Position).Turned(place.Facing).Named(HatchName(i))),
            On(reel.Turned(60), -14, 3.2f),
            On(pallet.Turned(10), -43, 3.3f),
            On(pallet.Turned(-15), 19, 3.3f),
            On(Winter.SnowPlough(Enamel.Orange).Turned(-100), 56, 2.4f),
            On(Sheds.Hut(4, Enamel.Red).Turned(180), 73, 5),
        ]);
    }

    /// <summary>Lit windows, and a lamp over the door that shows whoever comes out.</summary>
    public static Group GateHouseLights(Colour colour)
    {
        // These offsets repeat those in GateHouse. The lower windows have their glass at X = ±2.4,
        // 1.05 up and 3.06 out, so the lit panes lie 2 centimetres before it at 3.08. The pool on
        // the door is a centimetre before the door's pane at 3.04.
        var lights = Build.Group(
            Build.Several(2, i => Glows.Pane(1, 1.6f, Glows.Warm).At((i - 0.5f) * 4.8f, 1.05f, 3.08f)),
            Glows.Pool(4, colour, 0.8f).Turned(pitch: 90).At(0, 2, 3.05f),
            Glows.Pool(6, colour, 0.4f).At(z: 5)
        );
        // The turn and the 7.4 metres must be the same as for the houses in Make, or the lights
        // come off their windows.
        return Build.Group([.. gateHouses.Select(along => On(lights.Turned(180), along, 7.4f))]);
    }

    /// <summary>The light of the lamps under the crest, which falls down the face between the ribs.</summary>
    public static Group Floodlight(Colour colour)
    {
        // The light fades out at this row, so the profile must have at least one point more than
        // this.
        const int reach = 4; // rows of the face
        // A flat grid, two panes wide and four high, in which X runs from -1 to 1 and Y counts
        // rows down from the crest. The light is strongest in the middle of the top edge, with an
        // alpha of 0.5; two rows down it is 0.25, and it is 0 at both sides and at the bottom.
        // OnFace then lays the grid on the dam.
        var cone = Build
            .Merge([.. Enumerable.Range(0, reach * 2).Select(i => Build.Pane(1, 1, colour).At(i % 2 - 0.5f, i / 2))])
            .Painted(corner =>
                colour with
                {
                    A = 0.5f * (1 - MathF.Abs(corner.Position.X)) * (1 - corner.Position.Y / reach),
                }
            )
            .Of(Surfaces.Glow);
        // The lamps stand midway between the ribs. There is none at 0, below the balcony, nor at
        // 28, where the chute is.
        return Build.Group([
            .. new[] { -56, -42, -28, -14, 14, 42, 56 }.Select(lamp => cone.Bent(spot => OnFace(lamp, spot))),
        ]);

        // Spreads the cone as it falls: half its width is 1.5 metres at the crest and 5.5 at row
        // 4, which still fits between ribs that are 7 metres to either side. It lies 0.1 metres
        // downstream of the face, so that the concrete doesn't hide it.
        static Vector3 OnFace(float lamp, Vector3 spot)
        {
            // The corners of the grid have whole numbers for Y, so the cast picks the exact row.
            var step = face[(int)spot.Y];
            return At(lamp + spot.X * (1.5f + spot.Y), step.X - 0.1f, step.Y);
        }
    }

    /// <summary>
    /// The part is wrapped in a group first, so that its own turn and offset are kept and count
    /// from the crest: X to the right, Y up from the road, Z upstream. A part with a negative Y
    /// hangs below the road.
    /// </summary>
    static Part On(Part part, float along, float across) =>
        Build.Group(part).Turned(YawAt(along)).At(At(along, across));

    /// <summary>
    /// Makes 20 bays, the first from -70 to -63. A bay ends on the same value with which the next
    /// begins, so their edges meet. Strips are straight within a bay, and the arch is made of these
    /// short flat pieces.
    /// </summary>
    static Group Bays(Func<float, float, Part> bay) =>
        Build.Several((int)(2 * HalfLength / Bay), i => bay(i * Bay - HalfLength, (i + 1) * Bay - HalfLength));

    /// <summary>A strip between two lines along the crest. It is seen from downstream, or from above.</summary>
    static Shape Strip(Colour colour, float from, float to, Vector2 near, Vector2 far) =>
        Build.Side(
            colour,
            At(from, near.X, near.Y),
            At(from, far.X, far.Y),
            At(to, far.X, far.Y),
            At(to, near.X, near.Y)
        );

    // Each block was poured on its own, and water has run down the blocks since.
    static Part Face(float from, float to) =>
        Build.Group(
            Build.Several(
                face.Length - 1,
                row =>
                    Strip(
                            Blend
                                .Linear(Concrete.Light, Plaster.Cream, 0.3f)
                                .Lit(1.02f - row * 0.03f + 0.05f * Noise.At(new(from, row * 9), 5)),
                            from,
                            to,
                            face[row + 1],
                            face[row]
                        )
                        .Painted(corner => corner.Colour.Lit(corner.Position.Y < face[row].Y - 1 ? 1 : 0.93f))
                        .Of(Surfaces.Concrete)
            ),
            Strip(Concrete.Plain, from, to, new(HalfWidth, Height + 1), new(HalfWidth, Reservoir.Level - 1))
        );

    /// <summary>
    /// A bay of the crest, as strips from the downstream edge to the parapet. Each begins at the
    /// line where the one before it ends, so a changed edge has to be changed in both. The first
    /// closes the underside between the top of the face and the overhanging edge. The order of near
    /// and far decides which side is seen, so swapping the two would turn a strip away from the
    /// viewer.
    /// </summary>
    static Part Deck(float from, float to)
    {
        // The parapet's inner side. The parapet is half a metre thick, and its upstream side
        // belongs to Face.
        const float wall = HalfWidth - 0.5f;
        // The noise is taken at the bay's start, so a bay has one colour throughout and the same
        // one at every build.
        var road = Blend.Linear(Concrete.Asphalt, Winter.Trodden, 0.5f + 0.1f * Noise.At(new(from, 0), 9));
        // Details are set at the middle of the bay, which puts one yellow dash in each and leaves
        // gaps between them.
        var middle = (from + to) / 2;
        return Build.Group(
            Strip(Concrete.Dark, from, to, face[0], new(-HalfWidth, Height - 0.7f)),
            Strip(Concrete.Light, from, to, new(-HalfWidth, Height - 0.7f), new(-HalfWidth, Height)),
            Strip(Winter.Snow, from, to, new(-HalfWidth, Height), new(-2.4f, Height)),
            Strip(road, from, to, new(-2.4f, Height), new(2.6f, Height)),
            Strip(Winter.Snow, from, to, new(2.6f, Height), new(wall, Height)),
            Strip(Concrete.Plain, from, to, new(wall, Height), new(wall, Height + 1)),
            Strip(Winter.Snow, from, to, new(wall, Height + 1), new(HalfWidth, Height + 1)),
            Build.Detail(
                On(Build.Patch(2.4f, 0.16f, Enamel.Yellow).At(y: 0.03f), middle, 0),
                On(Winter.Drift(4.5f, 0.35f, (int)from), middle + Noise.At(new(from, 3), 4), 4.2f),
                On(Winter.Icicles(Bay, 1.5f, (int)from + 99).Turned(180).At(y: -0.7f), middle, -HalfWidth)
            )
        );
    }

    /// <summary>
    /// Ten ribs from -63 to 63, one on every second joint. The profile runs from the crest down, so
    /// it is reversed to climb from the foot; the last two points then close the outline inside the
    /// dam. Height is subtracted because On counts from the road. The ribs stand 0.7 metres out
    /// from the face.
    /// </summary>
    static Group Ribs() =>
        Build.Several(
            10,
            i =>
                On(
                    Build.SideCut(
                        [
                            .. face.Reverse().Select(step => new Vector2(step.X - 0.7f, step.Y - Height)),
                            new(0, -1),
                            new(0, -Height - 3),
                        ],
                        1.1f,
                        Concrete.Light
                    ),
                    (i - 4.5f) * 2 * Bay,
                    0
                )
        );

    /// <summary>Carries water that the turbines don't need.</summary>
    static Group Chute()
    {
        // The water's path: the face without its top point, moved 0.9 metres downstream so that it
        // lies before the concrete. Its first point is at height 29, level with the foot of the
        // gate's dark opening.
        var lip = Array.ConvertAll(face[1..], step => step - new Vector2(0.9f, 0));
        // The side walls follow the water, 1.4 metres further out and a metre higher, so that they
        // stand above it on both sides.
        var wall = Build
            .SideCut(
                [
                    .. lip.Reverse().Select(step => new Vector2(step.X - 1.4f, step.Y - Height + 1)),
                    new(-4, -5),
                    new(-4, -Height - 3),
                ],
                0.8f,
                Concrete.Plain
            )
            .Snowed(0.45f);
        // The water is a grid of 6 columns and 5 rows, since 6 points make 5 gaps. The column is i
        // % 6 and the row i / 6 in whole numbers, so i = 8 is column 2 of row 1. Columns are 1.4
        // metres wide and fill 4.2 metres to each side of the middle. Before the noise, the share
        // of white grows from 0.35 in the top row to 0.79 in the bottom one.
        return Build.Group(
            On(wall, Spillway - 4.6f, 0),
            On(wall, Spillway + 4.6f, 0),
            On(Build.Pane(8.4f, 3.6f, Steel.Black).Turned(180).At(y: -7), Spillway, -4.7f),
            On(Build.Box(10, 0.8f, 2, Concrete.Light).Snowed().At(y: -3.6f), Spillway, -5),
            Build.Several(
                6 * (lip.Length - 1),
                i =>
                    Strip(
                        Blend.Linear(
                            Winter.Ice,
                            Colour.White,
                            0.35f + i / 6 * 0.11f + 0.3f * Noise.At(new(i % 6 * 3, i / 6), 2)
                        ),
                        Spillway - 4.2f + i % 6 * 1.4f,
                        Spillway - 2.8f + i % 6 * 1.4f,
                        lip[i / 6 + 1],
                        lip[i / 6]
                    )
            )
        );
    }

    /// <summary>The Tollkeepers' emblem: a lowered barrier on red.</summary>
    static Part Banner(float along) =>
        On(
            Build
                .Group(
                    Build
                        .Side(Enamel.Red, new(2, 0, 0), new(-2, 0, 0), new(-2, -9, 0), new(0, -10.5f, 0), new(2, -9, 0))
                        .Scaled(1, 1, -1),
                    Build.Pane(0.5f, 3, Steel.Black).Turned(180).At(-1.1f, -6.2f, -0.05f),
                    Build.Several(
                        5,
                        i =>
                            Build
                                .Pane(0.6f, 0.6f, i % 2 == 0 ? Enamel.White : Steel.Black)
                                .Turned(180)
                                .At(i * 0.6f - 1.1f, -4.1f, -0.1f)
                    )
                )
                .Turned(pitch: 3)
                .At(y: -0.8f),
            along,
            -5.2f
        );

    /// <summary>
    /// Centred on the downstream edge, so that half of the round platform sinks into the crest and
    /// the other half juts out. Its top is a centimetre above the road's level, which keeps it from
    /// flickering against the deck.
    /// </summary>
    static Part Balcony() =>
        On(
            Build.Group(
                Build.Lathe(Concrete.Light, 8, new(0.5f, -5), new(4, -0.7f), new(4, 0.01f), new(0, 0.01f)).Snowed(),
                Vantages.Rail(new(-3.6f, 0, 0), new(-3.6f, 0, -1.5f), new(-1.7f, 0, -3.5f)),
                Vantages.Rail(new(3.6f, 0, 0), new(3.6f, 0, -1.5f), new(1.7f, 0, -3.5f))
            ),
            0,
            -HalfWidth
        );

    /// <summary>
    /// The term side * 2 - 1 gives -1 and 1, for one railing on each side of the balcony. Each runs
    /// from 3.6 to 69.6 metres in steps of 6. The gap between them is where the balcony's own rails
    /// begin, at ±3.6.
    /// </summary>
    static Group Railings() =>
        Build.Several(
            2,
            side =>
                Steelwork.Railing(
                    Enamel.Red,
                    [.. Enumerable.Range(0, 12).Select(i => At((3.6f + i * 6) * (side * 2 - 1), 0.15f - HalfWidth))]
                )
        );

    /// <summary>The road goes into the mountain at the left end.</summary>
    static Part Portal() =>
        On(
            Build
                .Group(
                    Build.Box(13, 9, 9, Concrete.Plain).Snowed().At(z: -4.5f),
                    Build.Box(14, 0.8f, 1.6f, Concrete.Light).Snowed().At(y: 9),
                    Build.Side(
                        Steel.Black.Lit(0.5f),
                        new(3.2f, 0, 0.05f),
                        new(3.2f, 4, 0.05f),
                        new(1.8f, 5.8f, 0.05f),
                        new(-1.8f, 5.8f, 0.05f),
                        new(-3.2f, 4, 0.05f),
                        new(-3.2f, 0, 0.05f)
                    ),
                    Steelwork.WarningStripes(7, 0.5f).At(0, 6.4f, 0.05f)
                )
                .Turned(90),
            -HalfLength - 1,
            0
        );

    /// <summary>From the right end up to the radar station.</summary>
    static Shape Ramp() =>
        Build.Beam(
            At(HalfLength + 4, 0, Height - 1),
            new(90, Gorge.Station.Height - 0.9f, 3),
            2,
            Winter.Trodden,
            width: 6
        );

    /// <summary>
    /// Made with its door towards positive Z and turned round by On's callers to face the road.
    /// Placed 7.4 metres across, its front wall comes to 4.4, just inside the parapet. The walls
    /// start 6 metres below the road, because most of the house stands out beyond the crest.
    /// </summary>
    static SceneObject GateHouse()
    {
        // The glass is 3 centimetres before the frame, a depth on which GateHouseLights relies.
        var window = Build.Group(
            Build.Pane(1.3f, 1.9f, Enamel.White),
            Build.Pane(1, 1.6f, Glass.Dark).At(0, 0.15f, 0.03f)
        );
        // Upper windows on the other walls come from turns of 90, 180 and 270 degrees. The house
        // is 8 wide and 6 deep, so the back wall is 3 from the centre and the side walls are 4,
        // hence 3.03 for the middle turn and 4.03 for the others.
        return Build.Object(
            "Gate house",
            Build.Box(8, 13.5f, 6, Stone.Light).Of(Surfaces.Masonry).At(y: -6),
            Build.Box(8.6f, 0.4f, 6.6f, Concrete.Light).At(y: 7.3f),
            Build.Cone(6.4f, 3, Enamel.Teal, 4).Scaled(1, 1, 0.8f).At(y: 7.7f),
            Build.Cone(4.5f, 2.15f, Winter.Snow, 4).Scaled(1, 1, 0.8f).At(y: 8.7f),
            Build.Pane(1.7f, 2.5f, Enamel.Teal).At(z: 3.04f),
            Build.Several(3, i => window.At((i - 1) * 2.4f, 4.4f, 3.03f)),
            Build.Several(2, i => window.At((i - 0.5f) * 4.8f, 0.9f, 3.03f)),
            Build.Several(3, i => Build.Group(window.At(0, 4.4f, i == 1 ? 3.03f : 4.03f)).Turned(90 + i * 90)),
            Build.Detail(
                Winter.Icicles(8.4f, 0.8f).At(0, 7.3f, 3.3f),
                Build.Box(2.4f, 0.15f, 0.9f, Concrete.Light).Snowed().At(0, 2.7f, 3.4f)
            ),
            Build.SmallParts(0.08f),
            Build.Solid()
        );
    }

    /// <summary>The crane straddles the road, and lifts the gates.</summary>
    static SceneObject Crane()
    {
        // One frame serves for both ends. Set at -4.3 and 4, the two leave the road free between
        // them.
        var legs = Build.Group(
            Build.Beam(new(-2.2f, 0, 0), new(-1, 8, 0), 0.45f, Enamel.Yellow),
            Build.Beam(new(2.2f, 0, 0), new(1, 8, 0), 0.45f, Enamel.Yellow),
            Build.Beam(new(-1.6f, 4, 0), new(1.6f, 4, 0), 0.25f, Enamel.Yellow)
        );
        // The beam reaches from -5 to 8 along Z, past the crest's upstream edge at 5, so that the
        // wire at 7 hangs clear of the dam on the side of the lake.
        return Build.Object(
            "Gate crane",
            legs.At(z: -4.3f),
            legs.At(z: 4),
            Build.Box(2.8f, 1, 13, Enamel.Yellow).Snowed().At(0, 8, 1.5f),
            Build.Box(3, 2, 3.4f, Enamel.Navy).Snowed().At(0, 9, 3),
            Build.Wire(0.06f, Steel.Black, new(0, 8, 7), new(0, 2, 7)),
            Build.Box(0.5f, 0.7f, 0.3f, Enamel.Red).At(0, 1.4f, 7),
            Build.Solid(),
            Build.MadeOf("Metal")
        );
    }

    /// <summary>The mouth of a shaft, in front of the person who works at it.</summary>
    static SceneObject Hatch() =>
        Build.Object(
            "Hatch",
            Build.Cylinder(0.5f, 0.12f, Steel.Black).At(z: 1),
            Build.Object("Lid", Build.Cylinder(0.55f, 0.06f, Enamel.Yellow).At(z: -0.5f)).At(0, 0.12f, 1.5f),
            Build.Mark("InteractPoint"),
            Build.Mark("plantPoint").At(0, 0.12f, 0.8f),
            Build.Timeline(
                3,
                plays: "Shut",
                Timeline.Track("Lid").Angles((0, default), (1, default), (1.7f, new(165, 0, 0))),
                Timeline.Range("Shut", 0, 0.5f, TimelineRange.EndAction.Pause),
                Timeline.Range("Open", 1, 2, TimelineRange.EndAction.Pause)
            )
        );

    /// <summary>
    /// The arm reaches 2 metres out from the post. Make sets the post 4.4 metres across and turns
    /// it round, which brings the lamp to 2.4, the value that Lamps uses; a longer arm needs a
    /// change there too.
    /// </summary>
    static SceneObject Lamp() =>
        Build.Object(
            "Road lamp",
            Build.Pipe(
                0.08f,
                Steel.Gun,
                4,
                new(0, 0, 0),
                new(0, LampHeight - 0.4f, 0),
                new(0, LampHeight + 0.1f, 0.7f),
                new(0, LampHeight + 0.1f, 1.8f)
            ),
            Build.Box(0.36f, 0.16f, 0.8f, Steel.Gun).Snowed().At(0, LampHeight, 2)
        );
}
