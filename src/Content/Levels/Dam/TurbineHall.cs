/*
 * Builds the hall as a scene and packs it. HallPack.Fill calls Make for the room, builds the
 * navigation mesh, bakes the light if the pack is stored, then hangs the door and writes the scene
 * and two kinds of daylight. The emergency lamps are kept out of Make and go with the blackout.
 * The parts of the room share the measures at the top, and cabinets and crates take their
 * positions from Hall, where figures hide behind them.
 */
namespace Vaskel.Content;

/// <summary>The inside of the power house: four generators under a crane, with tall windows on the left.</summary>
public static class TurbineHall
{
    /// <summary>The name of the scene.</summary>
    public const string Name = "TurbineHall";

    /// <summary>
    /// Floor needs an odd number of 2 m tiles in a row for its pattern, here 22 / 2 = 11, so a new
    /// width has to keep that number odd.
    /// </summary>
    public const float HalfWidth = 11;
    /// <summary>
    /// The top of the gallery's floor, whose slab of 0.3 m lies below it. Hall puts the figures on
    /// the gallery at this height.
    /// </summary>
    public const float GalleryHeight = 4;

    /// <summary>The name of the door behind the control desk, which can be broken in.</summary>
    public const string PassageDoor = "PassageDoor";

    const float Near = -6;
    const float DoorLine = Near - 0.3f; // in the middle of the near wall
    /// <summary>
    /// Counted from the outer face of the near wall. It also sets how far behind the hall the
    /// region of the navigation mesh goes.
    /// </summary>
    const float PassageLength = 5;
    const float Far = 36;
    const float Height = 12;
    const float Bay = 6; // from pier to pier
    /// <summary>
    /// Bays * Bay has to equal Far - Near, here 7 * 6 = 42, so that the last pier stands at the far
    /// wall.
    /// </summary>
    const int Bays = 7;

    /// <summary>The sun throws the shape of the windows across the floor.</summary>
    public static readonly Daylight Day = new(
        (Round: -104, Up: 33),
        Sun: new(1, 0.88f, 0.66f),
        Strength: 0.85f,
        Haze: new(0.8f, 0.87f, 0.95f),
        ClearFor: 12,
        Hides: 190
    )
    {
        Ambient = new(0.7f, 0.72f, 0.78f),
        Shade = new(0.5f, 0.5f, 0.5f),
    };

    /// <summary>For missions with a torch, which have no sunlight.</summary>
    public static readonly Daylight Blackout = new(
        (Round: -104, Up: 33),
        Sun: Colour.Black,
        Strength: 0,
        Haze: new(0.03f, 0.05f, 0.11f),
        ClearFor: 10,
        Hides: 90
    )
    {
        Overhead = new(0.04f, 0.07f, 0.17f),
        Ambient = new(0.11f, 0.135f, 0.22f),
    };

    /// <summary>
    /// Make and EmergencyLamps both read these, so a dial stays above its generator.
    /// Hall.BehindGenerators has numbers of its own, 4 to 4.5 m farther from the desk, which have
    /// to be changed along with them.
    /// </summary>
    static readonly Vector3[] generators = [new(-5.5f, 0, 13), new(5.5f, 0, 17), new(-5.5f, 0, 23), new(5.5f, 0, 27)];

    /// <summary>
    /// Cabinets and crates stand about 1 m nearer the desk than the places in Hall, so that they
    /// come between a figure and the player. The crane sits at Height - 3 = 9, on top of the rails
    /// in Shell, which start at 8.4 and are 0.6 high.
    /// </summary>
    public static SceneObject Make()
    {
        var (generator, cabinet, crates) = (Generator(), SwitchCabinet(), Yard.Pallet(Wood.Light));
        return Build.Object(
            Name,
            Build.With<SceneRoot>(root => root.sceneRootName = Name),
            Floor(),
            Shell(),
            Passage(),
            Gallery(),
            Crane().At(0, Height - 3, 20),
            Desk().At(z: 1.3f),
            Build.Group([.. generators.Select((place, i) => generator.At(place).Turned(i * 90))]),
            Build.Group([.. Hall.Cabinets.Select(place => cabinet.At(place.Position - Vector3.UnitZ).Turned(180))]),
            Build.Group([.. Hall.Crates.Select(place => crates.At(place.Position - Vector3.UnitZ * 1.1f))]),
            Yard.Drums(Enamel.Blue).At(9.6f, 0, 5),
            Yard.CableReel().At(-9.4f, 0, 4).Turned(30),
            Yard.Forklift(Enamel.Orange).At(-9, 0, 31).Turned(150),
            FriendOrFoe.Flight()
        );
    }

    /// <summary>The lights that need no mains: red lamps over the doors, and a dial on each generator.</summary>
    public static SceneObject EmergencyLamps()
    {
        var red = new Colour(1, 0.16f, 0.1f);
        // The lamps repeat the positions of the doors in Shell: x = -7.5, 0 and 7.5 on the far
        // wall, and z = 9, 21 and 33 on the right one. Doors and lamps have to be moved together.
        var lamp = WallLamp(red, reach: 2.6f);
        return Build.Object(
            "Emergency lamps",
            Build.Several(3, i => lamp.At((i - 1) * 7.5f, 3, Far - 0.3f)),
            Build.Several(3, i => Build.Group(lamp).Turned(90).At(HalfWidth - 0.3f, 2.9f, 9 + i * 12)),
            Build.Several(3, i => Glows.Pool(4, red, 0.16f).At((i - 1) * 7.5f, 0, Far - 2)),
            Build.Group([
                .. generators.Select(place =>
                    Build.Ball(0.07f, new Colour(0.3f, 1, 0.5f), 4).Of(Surfaces.Lamp).At(place + Vector3.UnitY * 4.6f)
                ),
            ]),
            Build.Shadowless()
        );
    }

    /// <summary>Hangs on a wall in front of whoever looks forward.</summary>
    static Group WallLamp(Colour colour, float reach) =>
        Build.Group(
            Build.Ball(0.12f, colour, 8).Of(Surfaces.Lamp),
            Build.Several(3, i => Build.Box(0.27f, 0.025f, 0.27f, Steel.Black).At(y: 0.03f + i * 0.08f)), // its cage
            Build.Box(0.34f, 0.34f, 0.06f, Steel.Gun).At(0, -0.05f, 0.1f),
            Glows.Pool(reach, colour, 0.3f).Turned(pitch: -90).At(z: 0.1f)
        );

    /// <summary>Tiled up to a man's reach.</summary>
    static Group Wall(float length, float height) =>
        Build.Group(
            Build.Box(length, height, 0.6f, Plaster.Cream),
            Build.Box(length, 2.2f, 0.68f, Enamel.Green.Lit(1.1f)).Of(Surfaces.Masonry)
        );

    /// <summary>
    /// Pier 0 stands at Near and pier 7 at Far, so there is one pier more than there are bays. Half
    /// a bay added to Pier(i) gives the middle of bay i.
    /// </summary>
    static float Pier(int number) => Near + number * Bay;

    static SceneObject Floor()
    {
        const float tile = 2;
        // As 11 is odd, i % 2 starts each row with the other colour and gives a chequerboard. An
        // even number would give stripes.
        const int across = (int)(2 * HalfWidth / tile);
        // A tile's column is i % across and its row i / across. Of the 11 * 21 = 231 tiles, number
        // 12 is the second in the second row, with its middle at x = -8 and z = -3. Build.Solid
        // gets a single patch of the whole size instead of the tiles.
        return Build.Object(
            "Floor",
            Build.Several(
                across * (int)((Far - Near) / tile),
                i =>
                    Build
                        .Patch(tile, tile, i % 2 == 0 ? Plaster.White.Lit(0.8f) : RoofTile.Brown.Lit(1.05f))
                        .At((i % across + 0.5f) * tile - HalfWidth, 0, (i / across + 0.5f) * tile + Near)
            ),
            Build.Solid(Build.Patch(2 * HalfWidth, Far - Near, default).At(z: (Near + Far) / 2)),
            Build.Shadowless()
        );
    }

    static SceneObject Shell()
    {
        // What is left of half the near wall beside the door. For a door 1 m wide it would be
        // 10.5, and the middle of that piece (10.5 + 1) / 2 = 5.75, so that it would span 0.5 to
        // 11.
        const float length = Far - Near,
            middle = (Near + Far) / 2,
            besideLength = HalfWidth - Doors.Width / 2;
        var (end, beside) = (Wall(2 * HalfWidth, Height), Wall(besideLength, Height));
        // Walls are 0.6 m thick and centred 0.3 outside the hall's measures, so their inner faces
        // lie on them. On the left, a wall up to 3 m and a strip from 10 to 12 leave the opening
        // for the windows. The doors are flat panes 6 cm off the wall, because the tiles stand out
        // by 4 cm. Those on the right are in the middle of bays, clear of the piers.
        return Build.Object(
            "Hall",
            end.At(z: Far + 0.3f),
            Build.Several(2, i => beside.At((i * 2 - 1) * (besideLength + Doors.Width) / 2, 0, DoorLine)),
            Build.Box(Doors.Width, Height - Doors.Height, 0.6f, Plaster.Cream).At(0, Doors.Height, DoorLine),
            Wall(length, Height).Turned(90).At(HalfWidth + 0.3f, 0, middle),
            Wall(length, 3).Turned(90).At(-HalfWidth - 0.3f, 0, middle),
            Build.Box(0.6f, 2, length, Plaster.Cream).At(-HalfWidth - 0.3f, Height - 2, middle),
            Build.Box(2 * HalfWidth + 2, 0.5f, length + 2, Concrete.Plain).At(0, Height, middle),
            Build.Several(Bays + 1, i => Frame().At(z: Pier(i))),
            Build.Several(Bays, i => WindowBars().At(-HalfWidth - 0.3f, 3, Pier(i) + Bay / 2)),
            Build.Several(
                2,
                i =>
                    Build
                        .Box(0.5f, 0.6f, length, Enamel.Navy)
                        .At((i * 2 - 1) * (HalfWidth - 0.8f), Height - 3.6f, middle)
            ),
            Build.Several(3, i => Door().Turned(180).At((i - 1) * 7.5f, 0, Far - 0.06f)),
            Build.Several(3, i => Door().Turned(-90).At(HalfWidth - 0.06f, 0, 9 + i * 12)),
            Clock().At(0, 8.6f, Far),
            Build.Solid()
        );

        // The left pier is 2.6 m wide, which leaves 6 - 2.6 = 3.4 m for the window in a bay. The
        // wire's eleven points cross the hall 2.2 m apart and alternate between 12 and 10.5 m,
        // where the low ones meet the beam, which spans 10.3 to 10.55.
        static Group Frame() =>
            Build.Group(
                Build.Box(1.2f, Height, 2.6f, Plaster.Cream.Lit(0.94f)).At(-HalfWidth - 0.1f),
                Build.Box(0.6f, Height, 1, Plaster.White).At(HalfWidth - 0.2f),
                Build.Box(2 * HalfWidth, 0.25f, 0.3f, Enamel.Navy).At(y: Height - 1.7f),
                Build.Wire(
                    0.1f,
                    Enamel.Navy,
                    [
                        .. Enumerable
                            .Range(0, 11)
                            .Select(i => new Vector3((i - 5) * HalfWidth / 5, Height - i % 2 * 1.5f, 0)),
                    ]
                )
            );

        // Fills the opening between two piers, 7 m high and 3.4 wide. The crossbars come every
        // 1.75 m and make four equal rows, and the two uprights make three columns of nearly the
        // same width.
        static Group WindowBars() =>
            Build.Group(
                Build.Several(2, i => Build.Box(0.1f, 7, 0.12f, Steel.Gun).At(z: (i - 0.5f) * 1.15f)),
                Build.Several(3, i => Build.Box(0.1f, 0.12f, 3.4f, Steel.Gun).At(y: 1.75f * (i + 1)))
            );

        // The black pane lies 2 cm in front of the white one, which shows round it as a frame of
        // 0.15 m.
        static Group Door() =>
            Build.Group(Build.Pane(2.1f, 2.6f, Enamel.White), Build.Pane(1.8f, 2.45f, Steel.Black).At(z: 0.02f));

        // The clock looks towards -z, where the desk is, so what has the lower z lies in front.
        // The white face is 4 cm thicker than the rim, and the hands at -0.18 are in front of
        // both.
        static Group Clock() =>
            Build.Group(
                Build.Cylinder(1.3f, 0.1f, Steel.Gun, 16).Turned(pitch: -90),
                Build.Cylinder(1.15f, 0.14f, Enamel.White, 16).Turned(pitch: -90),
                Build.Box(0.1f, 1, 0.04f, Steel.Black).Turned(roll: -50).At(z: -0.18f),
                Build.Box(0.14f, 0.7f, 0.04f, Steel.Black).Turned(roll: 55).At(z: -0.18f)
            );
    }

    /// <summary>The way in from the cable tunnel, behind the control desk.</summary>
    static SceneObject Passage()
    {
        // The length counts the 0.6 m of the hall's wall, so that the floor runs on through the
        // doorway, from -6 to -11.6. Roof and side walls are PassageLength long and set back by
        // 0.3, so they begin at the wall's outer face at -6.6.
        const float width = 2.8f,
            height = 2.7f,
            length = PassageLength + 0.6f, // with the wall
            middle = Near - length / 2;
        // The door's frame is 0.7 m deep round a wall of 0.6, so it stands out by 5 cm on both
        // sides. The warning stripes lie 1 cm off the wall's outer face and are seen from the
        // passage.
        return Build.Object(
            "Passage",
            Build.Patch(width, length, Concrete.Dark).At(z: middle),
            Build.Box(width, 0.3f, PassageLength, Concrete.Light).At(0, height, middle - 0.3f),
            Build.Box(width, height, 0.3f, Concrete.Light).At(z: Near - length),
            Build.Several(
                2,
                i => Wall(PassageLength, height).Turned(90).At((i * 2 - 1) * (width / 2 + 0.3f), 0, middle - 0.3f)
            ),
            Build.Several(
                2,
                i => Build.Box(0.12f, Doors.Height, 0.7f, Enamel.Navy).At((i * 2 - 1) * 0.74f, 0, DoorLine)
            ),
            Build.Box(Doors.Width + 0.24f, 0.12f, 0.7f, Enamel.Navy).At(0, Doors.Height - 0.02f, DoorLine),
            WallLamp(Glows.Warm, reach: 1.5f).At(-1.1f, 1.95f, Near - 0.77f), // its light lies just before the frame
            Build.Several(
                4,
                i =>
                    Build
                        .Pipe(0.045f, i == 1 ? Enamel.Red : Steel.Black, 6, default, new(0, 0, PassageLength))
                        .At(width / 2 - 0.08f, 1.8f + i * 0.16f, Near - length)
            ),
            Steelwork.WarningStripes(Doors.Width, 0.18f).Turned(180).At(0, Doors.Height + 0.2f, Near - 0.61f),
            Build.Solid()
        );
    }

    /// <summary>Runs along the far wall, with the control room's windows behind it.</summary>
    static SceneObject Gallery() =>
        Build.Object(
            "Gallery",
            Build.Box(2 * HalfWidth, 0.3f, 3, Concrete.Light).At(0, GalleryHeight - 0.3f, Far - 1.5f),
            Steelwork.Railing(
                Enamel.Yellow,
                new(-HalfWidth, GalleryHeight, Far - 2.9f),
                new(HalfWidth, GalleryHeight, Far - 2.9f)
            ),
            Build.Several(
                2,
                i => Build.Cylinder(0.16f, GalleryHeight, Enamel.Navy, 6).At((i - 0.5f) * 8, 0, Far - 2.7f)
            ),
            Build.Several(
                5,
                i =>
                    Build
                        .Pane(2.4f, 1.5f, Glass.Bright)
                        .Turned(180)
                        .At((i - 2) * 2.7f, GalleryHeight + 1.1f, Far - 0.04f)
            ),
            Build.Several(
                3,
                i =>
                    Build
                        .Pipe(0.16f, i == 1 ? Enamel.Red : Tin.Bright, 6, new(0, 0, Near), new(0, 0, Far))
                        .At(HalfWidth - 0.8f, 4.6f + i * 0.5f)
            ),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    /// <summary>
    /// Built about the height of the rails it rests on. The girders are 21 m long, so they reach
    /// over the rails, whose middles are 10.2 m from the hall's middle, and end half a metre short
    /// of the walls.
    /// </summary>
    static SceneObject Crane() =>
        Build.Object(
            "Hall crane",
            Build.Several(2, i => Build.Box(2 * HalfWidth - 1, 0.9f, 0.5f, Enamel.Yellow).At(z: (i - 0.5f) * 2)),
            Build.Box(2.2f, 1.2f, 3, Enamel.Red).At(2, 0.2f),
            Build.Wire(0.05f, Steel.Black, new(2, 0.2f, 0), new(2, -2.4f, 0)),
            Steelwork.WarningStripes(0.9f, 0.8f).Turned(180).At(2, -3.1f, -0.1f),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    static SceneObject Generator()
    {
        // The rings of the body share this number so that their facets line up.
        const int sides = 20;
        // The name is needed in two more places: Build.Turning finds the part by it, and Fill uses
        // it to keep the shafts out of the still renderers. The three bars cross in the middle, 60
        // degrees apart, and so make six arms.
        var shaft = Build.Object(
            "Shaft",
            Build.Cylinder(0.35f, 0.8f, Steel.Bright, 8),
            Build.Several(3, i => Build.Box(1.7f, 0.14f, 0.2f, Enamel.Yellow).Turned(i * 60).At(y: 0.5f))
        );
        // A column of slats comes every 36 degrees, which is every second one of the 20 sides. The
        // middle of a side lies at 2.6 * cos 9° = 2.57 from the axis, so slats at 2.6 stand just
        // clear of it. The last of the railing's eleven points falls on the first and closes the
        // ring.
        return Build.Object(
            "Generator",
            Build.Lathe(Enamel.Yellow, sides, new(3.35f, 0.02f), new(3.15f, 0.02f)),
            Build.Lathe(Steel.Gun, sides, new(2.9f, 0), new(2.9f, 0.35f), new(2.6f, 0.35f)).Smooth(30),
            Build
                .Lathe(
                    Enamel.Teal,
                    sides,
                    new(2.6f, 0.35f),
                    new(2.6f, 2.2f),
                    new(2.2f, 2.6f),
                    new(1.2f, 2.75f),
                    new(1.2f, 3.5f),
                    new(0, 3.7f)
                )
                .Smooth(30)
                .Grounded(2),
            Build.Lathe(Enamel.White, sides, new(2.63f, 1.85f), new(2.63f, 2.05f)).Smooth(30),
            Build.Several(
                10,
                i =>
                    Build
                        .Group(
                            Build.Several(
                                4,
                                slat => Build.Pane(0.6f, 0.12f, Steel.Black).At(0, 0.75f + slat * 0.23f, 2.6f)
                            )
                        )
                        .Turned(i * 36)
            ),
            Steelwork.Railing(
                Enamel.Yellow,
                [.. Enumerable.Range(0, 11).Select(i => Vector3.Transform(new(0, 2.6f, 2.15f), Bearing.Facing(i * 36)))]
            ),
            Build.Object("Head", shaft, Build.Turning("Shaft", Vector3.UnitY, secondsARound: 0.8f)).At(y: 3.65f),
            Build.Solid(),
            Build.MadeOf("Metal")
        );
    }

    /// <summary>High and wide enough to hide a man.</summary>
    static SceneObject SwitchCabinet() =>
        Build.Object(
            "Switch cabinet",
            Build.Box(1.7f, 2.3f, 0.7f, Enamel.Grey, bevel: 0.03f).Grounded(2),
            Build.Pane(0.03f, 2.1f, Steel.Gun).At(0, 0.1f, 0.36f),
            Build.Several(
                4,
                i => Build.Cylinder(0.12f, 0.03f, Enamel.White).Turned(pitch: 90).At((i - 1.5f) * 0.38f, 1.8f, 0.35f)
            ),
            Build.Several(
                4,
                i => Build.Pane(0.08f, 0.08f, i == 2 ? Enamel.Red : Enamel.Green).At((i - 1.5f) * 0.38f, 1.4f, 0.36f)
            ),
            Steelwork.WarningStripes(1.6f, 0.2f).At(0, 0.15f, 0.37f),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    /// <summary>The player stands behind it.</summary>
    static SceneObject Desk() =>
        Build.Object(
            "Control desk",
            Build.SideCut(
                [new(-0.35f, 0), new(-0.4f, 0.72f), new(0.25f, 0.92f), new(0.4f, 0.92f), new(0.4f, 0)],
                3.2f,
                Enamel.Green,
                bevel: 0.02f
            ),
            Build.Several(
                6,
                i =>
                    Build
                        .Cylinder(0.09f, 0.025f, Enamel.White, 12)
                        .Turned(pitch: -17)
                        .At((i - 2.5f) * 0.48f, 0.87f, 0.08f)
            ),
            Build.Several(
                6,
                i =>
                    Build
                        .Box(0.012f, 0.01f, 0.12f, Enamel.Red)
                        .Turned(i * 50 - 70, -10)
                        .At((i - 2.5f) * 0.48f, 0.9f, 0.08f)
            ),
            Build.Several(
                9,
                i =>
                    Build
                        .Cylinder(0.03f, 0.04f, i % 4 == 1 ? Enamel.Red : Steel.Black)
                        .Turned(pitch: -17)
                        .At((i - 4) * 0.32f, 0.78f, -0.2f)
            ),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    internal sealed class HallPack() : Pack("dam-hall")
    {
        public override string Package => DamLevel.Region;

        /// <summary>
        /// The order matters: the mesh and the light are made from the room as Make returns it, and
        /// the door joins the level afterwards, so neither takes account of it.
        /// </summary>
        public override void Fill(PackWriter pack)
        {
            var level = Make();
            // The region goes past the near wall to z = -11, so that it takes in the passage, and
            // up to 7 m, which leaves 3 m above the gallery's floor.
            var builder = new NavigationMeshBuilder
            {
                SmallestArea = 30,
                Region = Bounds.FromMinMax(new(-HalfWidth, -1, Near - PassageLength), new(HalfWidth, 7, Far)),
            };
            builder.Add(level);
            level.Add<LevelNavigation>().mesh = builder.Build();
            // The shafts turn in play, so light baked for one position wouldn't fit them, and they
            // are left out of the still renderers. Inactive renderers are counted in.
            if (pack.IsStored)
                new LightBaker { Outside = 6, Least = 0.6f }.Light(
                    level,
                    still: level
                        .GetAllBelow<MeshRenderer>(includeInactive: true)
                        .FindAll(renderer => renderer.Name != "Shaft")
                );
            // Hung in the gap that Shell leaves in the near wall. It has to become a child of the
            // level before AddScene, as it is the level that gets written.
            var door = Doors.ToBreakIn(PassageDoor, Enamel.Red);
            (door.Transform.Parent, door.Transform.LocalPosition) = (level.Transform, new(0, 0, DoorLine));
            pack.AddScene($"{Name}.bundle", $"Levels/{Name}", level);
            Day.AddTo(pack, "HallDay");
            // The lamps go with this daylight and not into the level, so they are missing from the
            // hall by day and from its baked light.
            Blackout.AddTo(pack, "HallBlackout", EmergencyLamps());
        }
    }
}
