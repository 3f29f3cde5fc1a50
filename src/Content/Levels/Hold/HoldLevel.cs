/*
 * Puts the whole scene of the hold together in code, with z running forward from the after
 * bulkhead, x to both sides of the middle and the floor at y 0. Make first builds the room that
 * stays still, derives the navigation mesh from it alone, then adds daylight, lamps and whatever
 * moves, and bakes the light last, when the level is complete. Container i is the same one
 * everywhere: its place in Hold.Mouths, its paint and the name of its doors all go by that index.
 * The lamps' places likewise serve both the visible models and the baker.
 */
using Ulvar;
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The freighter's hold: a long steel room, with daylight from two hatches and containers that open.</summary>
public static class HoldLevel
{
    /// <summary>The name of the scene.</summary>
    public const string Name = "Hold";

    /// <summary>The ranges of the doors' timelines.</summary>
    public const string Shut = "Shut",
        Open = "Open";

    /// <summary>The name of the door in the boards, which can be broken in.</summary>
    public const string BoardsDoor = "BoardsDoor";

    /// <summary>Metres above the floor, along each bulkhead.</summary>
    public const float Catwalk = 4.6f;

    const float Width = 16;
    const float Length = 52;
    const float Height = 8;
    const float HatchWidth = 8;
    const float LampHeight = 4.75f;
    const float Boards = 47; // from the after bulkhead

    /// <summary>
    /// Stretches along z that stay open, from aft to forward. Plating roofs what lies before,
    /// between and after these two by index, so another hatch needs another piece of roof there.
    /// </summary>
    static readonly (float From, float To)[] hatches = [(8, 23), (33, 44)];
    /// <summary>
    /// Three pairs, by whole-number division: i = 3 gives x 4.5 and z 24. At 4.5 from the middle
    /// they are just outside the hatches, which end at 4, so their wires meet the deck and not the
    /// open sky.
    /// </summary>
    static readonly Vector3[] lamps =
    [
        .. Enumerable.Range(0, 6).Select(i => new Vector3(i % 2 * 9 - 4.5f, LampHeight, 11 + i / 2 * 13)),
    ];
    static readonly Vector3 lantern = new(1.05f, 1.7f, Boards + 0.3f); // beside the door in the boards
    static readonly Colour wall = new(0.62f, 0.68f, 0.66f),
        primer = new(0.55f, 0.27f, 0.2f);
    /// <summary>
    /// The first index is that of a mouth in Hold.Mouths, so there must be at least as many paints
    /// as mouths.
    /// </summary>
    static readonly Colour[] paints = [Enamel.Teal, Enamel.Orange, Enamel.Blue, Enamel.Red];
    /// <summary>
    /// Its Ambient also goes to the baker, so a change there alters the baked light as well as the
    /// daylight.
    /// </summary>
    static readonly Daylight light = new(
        (Round: -105, Up: 68),
        Sun: new Colour(1, 0.95f, 0.84f),
        Strength: 0.6f,
        Haze: new Colour(0.2f, 0.26f, 0.3f),
        ClearFor: 8,
        Hides: 120
    )
    {
        Overhead = new(0.82f, 0.87f, 0.92f),
        Ambient = new(0.8f, 0.81f, 0.84f),
        Shade = new(0.47f, 0.48f, 0.5f),
    };

    /// <summary>
    /// Whoever plays a pair's timeline finds it by this name; the number is the index in
    /// Hold.Mouths, from 0.
    /// </summary>
    public static string ContainerDoors(int container) => $"Doors{container}";

    /// <param name="isLit">Whether it gets a light map, which takes a while.</param>
    public static SceneObject Make(bool isLit = true)
    {
        var room = Build.Object(
            "Room",
            Build.Object("Plating", Plating(), Build.Solid(), Build.MadeOf("Metal")),
            Cargo(),
            BoardedOff().At(z: Boards)
        );
        // The doors are left out, since they are open by the time that anybody walks.
        var ways = new NavigationMeshBuilder
        {
            SmallestArea = 5,
            Region = Bounds.FromMinMax(new(-Width / 2, -1, 0), new(Width / 2, 5, Length)),
        };
        // The region ends at 5 m, just high enough to take in the catwalks at 4.6 but not the deck
        // at 8.
        ways.Add(room);
        var fixtures = Build.Object("Lamps", Lamps(), Build.Shadowless());
        var level = Build.Object(
            Name,
            Build.With<SceneRoot>(root => root.sceneRootName = Name),
            Build.With<LevelNavigation>(navigation => navigation.mesh = ways.Build()),
            light.Make(),
            room,
            Build.Group([.. Hold.Mouths.Select((mouth, i) => DoorPair(i).At(mouth.Position).Turned(mouth.Facing))]),
            Doors.ToBreakIn(BoardsDoor, Enamel.Teal.Lit(0.8f)).At(z: Boards).Turned(180),
            fixtures,
            PortMissions.Hostage.Flight()
        );
        // Needs the finished level, because the still parts are looked up in it by name. The doors
        // aren't among them, since light baked on a shut door would be wrong once it has swung
        // open.
        if (isLit)
            Light(level, still: [room, fixtures]);
        return level;
    }

    /// <summary>
    /// Find must meet each part's name in the level; otherwise it yields null and this fails. The
    /// 54 places form a grid of 3 across, 2 high and 9 along: x is -5, 0 or 5, y is 1.2 above the
    /// floor or above the catwalks, and z goes from 1 to 49 in steps of 6. The last, i = 53, is at
    /// (5, 5.8, 49).
    /// </summary>
    static void Light(SceneObject level, IEnumerable<SceneObject> still) =>
        new LightBaker
        {
            Lamps =
            [
                .. lamps.Select(place => new Lamp(place, Glows.Warm, 26)),
                new(lantern + Vector3.UnitY * 0.1f, Glows.Warm, 8),
            ],
        }.Light(
            level,
            still.SelectMany(part =>
                level.Transform.Find(part.Name)!.SceneObject.GetAllBelow<MeshRenderer>(includeInactive: true)
            ),
            places:
            [
                .. from i in Enumerable.Range(0, 54)
                select new Vector3(i % 3 * 5 - 5, i / 3 % 2 * Catwalk + 1.2f, i / 6 * 6 + 1),
            ],
            light.Ambient
        );

    static Group Plating()
    {
        // Only the right side is described; the left is its mirror image. The deck beside the
        // hatches is 12 m wide around x 10, so it begins at the hatch's edge, x 4, and reaches 8 m
        // beyond the hull.
        var side = Build.Group(
            Build.Box(0.4f, Height, Length, wall).Grounded(Height, 0.2f).At(Width / 2 + 0.2f, 0, Length / 2),
            Build.Pane(Length, 2, primer).Turned(-90).At(Width / 2 - 0.02f, 0, Length / 2),
            Build.Several(21, i => Frame().At(Width / 2, 0, 1.25f + i * 2.5f)),
            Build.Several(
                2,
                i =>
                    Build
                        .Pipe(0.11f, i == 0 ? Enamel.Red : Enamel.Yellow, 6, default, new(0, 0, Length))
                        .At(Width / 2 - 0.6f, 5.4f + i * 0.35f)
            ),
            Build
                .Box((Width - HatchWidth) / 2 + 8, 1, Length + 8, wall.Lit(0.8f))
                .At((Width + HatchWidth) / 4 + 4, Height, Length / 2),
            Build.Patch(0.14f, Length, Enamel.Yellow).At(3.1f, 0.01f, Length / 2)
        );
        // The end pieces of the roof go 4 m past the bulkheads, as far as the deck at the sides
        // does.
        return Build.Group(
            Build.Box(Width, 0.4f, Length, new(0.44f, 0.47f, 0.46f)).Of(Surfaces.Concrete).At(0, -0.4f, Length / 2),
            side,
            side.Scaled(-1, 1, 1),
            Bulkhead(),
            Bulkhead().Turned(180).At(z: Length),
            Roof(-4, hatches[0].From),
            Roof(hatches[0].To, hatches[1].From),
            Roof(hatches[1].To, Length + 4)
        );

        // Centred on the wall's inner face, so half its depth stands out. The primed part is
        // slightly larger than the frame that it encloses, or the two surfaces would coincide.
        static Group Frame() =>
            Build.Group(
                Build.Box(0.8f, Height, 0.16f, wall.Lit(0.86f)),
                Build.Box(0.84f, 2, 0.2f, primer.Lit(0.86f)),
                Build.Beam(new(-0.2f, Height - 1.8f, 0), new(-2, Height, 0), 0.4f, wall.Lit(0.86f), 0.14f)
            );

        static Group Roof(float from, float to) =>
            Build.Group(
                Build.Box(HatchWidth, 1, to - from, wall.Lit(0.8f)).At(0, Height, (from + to) / 2),
                Build.Several(
                    2,
                    i => Build.Box(Width, 0.6f, 0.3f, Enamel.Yellow.Lit(0.85f)).At(0, Height - 0.6f, i == 0 ? from : to)
                )
            );
    }

    /// <summary>
    /// Made for the after end, looking forward. The other end is the same one turned, so its door
    /// and ladder change sides. The ladder is a metre longer than Catwalk is high; change both
    /// together.
    /// </summary>
    static Group Bulkhead() =>
        Build.Group(
            Build.Box(Width, Height, 0.4f, wall).Of(Surfaces.Sheeting).At(z: -0.2f),
            Build.Pane(Width, 2, primer).Of(Surfaces.Sheeting).At(z: 0.02f),
            Build.Box(1, 2, 0.12f, Enamel.White).At(-2, 0.2f),
            Steelwork.Catwalk(Width, 1.4f, Enamel.Yellow).Turned(90).At(0, Catwalk, 0.8f),
            Steelwork.Ladder(5.6f, Enamel.Yellow).At(4.5f, 0, 1.55f)
        );

    static Group Cargo()
    {
        // One model per paint, in the order of paints, so closed[3] is red.
        SceneObject[] closed = [.. paints.Select(Containers.Closed)];
        var (pallet, drums, crate) = (Yard.Pallet(Wood.Light), Yard.Drums(Enamel.Blue), Goods.Crate(Cloth.OliveDrab));
        // A mouth looks out of its container, whose middle is therefore half a length behind it.
        // Stacks of crates fill a square of four before they go up: in the first, i = 5 lies at x
        // -5.7, y 0.8, z 9, on top of i = 1.
        return Build.Group(
            Build.Group([
                .. Hold.Mouths.Select(
                    (mouth, i) =>
                        Hollow(paints[i]).At(mouth.Ahead(-Containers.Length / 2).Position).Turned(mouth.Facing)
                ),
            ]),
            closed[3].At(-5.6f, Containers.Height, 19.4f).Turned(180),
            closed[0].At(5.9f, 0, 28),
            closed[2].At(5.9f, Containers.Height, 28.2f),
            closed[1].At(-5.9f, 0, 29),
            Build.Group([
                .. Hold.Cover.Select(
                    (place, i) =>
                        (i % 2 == 0 ? pallet : drums).At(place.Ahead(1.2f).Position).Turned(place.Facing + i * 9)
                ),
            ]),
            Build.Several(6, i => crate.At(-6.6f + i % 2 * 0.9f, i / 4 * 0.8f, 9 + i / 2 % 2 * 0.9f).Turned(i * 7)),
            Build.Several(5, i => crate.At(6.6f - i % 2 * 0.9f, i / 4 * 0.8f, 39 + i / 2 % 2 * 0.9f).Turned(i * 5)),
            Yard.Forklift(Enamel.Yellow).At(-5.8f, 0, 40).Turned(150),
            Yard.CableReel().At(6.2f, 0, 9).Turned(30),
            Cover.Sandbags(2, 4).At(Hold.Aft.Ahead(1.3f).Position),
            // Before the boards, as seen from the bows.
            Build.Several(
                3,
                i => crate.At(1.65f + i % 2 * 0.1f, i / 2 * 0.8f, Boards + 1.4f - i % 2 * 0.85f).Turned(i * 8)
            ),
            Goods.Barrel(Wood.Plain).At(-1.5f, 0, Boards + 0.9f),
            Goods.Sacks().At(-1.7f, 0, Boards + 1.9f).Turned(200)
        );

        // Has no doors of its own: DoorPair hangs them at the same mouth, outside the room, so
        // that they can move and don't block the navigation mesh.
        static SceneObject Hollow(Colour paint) =>
            Build.Object(
                "Open container",
                Containers.Shell(paint),
                Containers.Lining(paint),
                Build.Solid(),
                Build.MadeOf("Metal")
            );
    }

    /// <summary>What keeps loose cargo from shifting: planks between posts, with a door in their middle.</summary>
    static SceneObject BoardedOff()
    {
        const float plank = 0.42f,
            rail = 3;
        // What remains on each side of the door. Odd i goes right and even i left, and every two
        // boards make a row: i = 5 is on the right, 0.84 m up. The innermost posts are shifted by
        // half their thickness, so that they stand beside the opening and not in it.
        var side = (Width - Doors.Width) / 2;
        return Build.Object(
            "Boards",
            Build.Several(
                10, // up to above a man's head, so that only the upper half of the hold shows
                i =>
                    Build
                        .Box(side, plank - 0.02f, 0.07f, Wood.Light.Lit(0.72f + i * 5 % 7 * 0.04f))
                        .At((i % 2 * 2 - 1) * (side + Doors.Width) / 2, i / 2 * plank)
            ),
            Build.Several(
                8,
                i =>
                    Build
                        .Box(0.16f, rail, 0.14f, Wood.Dark)
                        .At((i % 2 * 2 - 1) * (Doors.Width / 2 + 0.08f + i / 2 * 2.4f))
            ),
            Build.Box(Width, 0.14f, 0.14f, Wood.Dark).At(y: rail),
            Build.Box(Doors.Width, 0.14f, 0.14f, Wood.Dark).At(y: Doors.Height),
            Build.Solid(),
            Build.MadeOf("Wood")
        );
    }

    static SceneObject DoorPair(int container)
    {
        // The tracks find the leaves by name, so the names in Leaf and Swing must agree. Shut
        // pauses at 0.4, before anything moves; Open starts at 1, with the swing, and pauses at
        // 2.5, after the leaves have come to rest at 2.2. Keep these times in step with the angles
        // in Swing.
        return Build.Object(
            ContainerDoors(container),
            Leaf("Left", -1),
            Leaf("Right", 1),
            Build.Timeline(
                3,
                plays: Shut,
                Swing("Left", -1),
                Swing("Right", 1),
                Timeline.Sound("Foley/ContainerDoor", 1.05f),
                Timeline.Range(Shut, 0, 0.4f, TimelineRange.EndAction.Pause),
                Timeline.Range(Open, 1, 2.5f, TimelineRange.EndAction.Pause)
            )
        );

        // Its origin is the hinge at the container's outer edge, about which Swing turns it. The
        // panel behind is therefore moved back towards the middle by a quarter of the width, and
        // covers just this leaf's half.
        Placement Leaf(string name, float side) =>
            Build
                .Object(
                    name,
                    Containers.Door(paints[container], side),
                    Build
                        .Box(Containers.Width / 2, Containers.Height, 0.05f, paints[container].Lit(0.6f))
                        .At(-side * Containers.Width / 4, 0, -0.035f),
                    Build.Solid(),
                    Build.MadeOf("Metal")
                )
                .At(side * Containers.Width / 2);

        // The door is kicked, swings right round, and comes back a little.
        static TimelineTrack Swing(string leaf, float side) =>
            Timeline
                .Track(leaf)
                .Angles(
                    (0, default),
                    (0.5f, default),
                    (0.95f, default),
                    (1, default),
                    (1.5f, new(0, side * 165, 0)),
                    (2.2f, new(0, side * 150, 0)),
                    (3, new(0, side * 150, 0))
                );
    }

    static Group Lamps()
    {
        // The heights are already in the model, so it is placed by x and z only; adding the
        // place's y would count them twice. The bulb is at LampHeight, where the baker has its
        // light.
        var lamp = Build.Group(
            Build.Wire(0.02f, Steel.Black, new(0, 5.2f, 0), new(0, Height, 0)),
            Build.Cone(0.4f, 0.3f, Enamel.Green).At(y: 4.95f),
            Build.Ball(0.14f, Glows.Warm, 6).Of(Surfaces.Lamp).At(y: LampHeight)
        );
        // The lantern's bar is at 3 m, level with the top rail of the boards, and reaches through
        // their plane.
        return Build.Group(
            Build.Group([.. lamps.Select(place => lamp.At(place.X, 0, place.Z))]),
            Interior.Lantern().At(lantern),
            Build.Box(0.05f, 0.05f, 0.4f, Steel.Black).At(lantern + new Vector3(0, 1.3f, -0.15f)) // which it hangs from
        );
    }
}
