/*
 * Builds the container terminal as one part, in the level's own coordinates. Make places cranes,
 * ship, stacks, buildings, gate and loose goods, then adds a shelter in front of each place of
 * cover that the scenarios name. The instance keeps the props that several methods share and one
 * random generator. Ship, the blocks and Goods draw from that generator in this order, so
 * reordering them in Make changes the look of the stacks, as would a second call of Make on the
 * same instance.
 */
using Ulvar;
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The terminal's cranes, the freighter under them, stacks of containers, sheds and the gate.</summary>
sealed class PortTerminal
{
    /// <summary>Hangs from the south crane. A load that is put below it moves with it.</summary>
    public const string Hook = "South hook";

    /// <summary>The south crane's moving parts, and the range of their timeline.</summary>
    public const string Hoist = "South hoist",
        HoistRound = "Round";

    /// <summary>
    /// Also sets how high the glows hang in PortLights.Lamps.
    /// </summary>
    public const float MastHeight = 13;

    /// <summary>
    /// The feet of the floodlights. PortLights.Lamps reads them too, so a mast that is moved here
    /// keeps its glow.
    /// </summary>
    public static readonly Vector3[] Masts =
    [
        new(23, 0, 82),
        new(23, 0, 117),
        new(23, 0, 156),
        new(23, 0, 190),
        new(62, 0, 103),
        new(98, 0, 103),
        new(49.4f, 0, 155),
        new(77, 0, 146),
    ];

    // The stacks: a digit for the height of each, with north at the top. The lanes lie between the blocks.
    static readonly (Vector2 SouthWest, string Heights)[] blocks =
    [
        (new(38, 115), "2332 3323 2232 1222 0121"),
        (new(58.5f, 115), "23321 33432 23332 12321 11201"),
        (new(82.5f, 115), "23343 22333 13232 12221 01211"),
        (new(38, 160), "3432 3443 2333 2232 1221"),
        (new(58.5f, 160), "34443 33432 23333 22322 12211"),
        (new(82.5f, 160), "44343 34433 23342 22332 21221"),
    ];

    /// <summary>
    /// One container for each colour. Goods picks some by index, so the order matters: 0 is red, 3
    /// is blue. Another colour would also change what the stacks draw.
    /// </summary>
    readonly SceneObject[] containers =
    [
        .. new[] { Enamel.Red, Enamel.Teal, Enamel.Orange, Enamel.Blue, Enamel.White.Lit(0.92f), Enamel.Green }.Select(
            Containers.Closed
        ),
    ];
    readonly SceneObject pallet = Yard.Pallet(Wood.Light),
        barrier = Yard.Barrier(),
        drums = Yard.Drums(Enamel.Blue),
        reel = Yard.CableReel(),
        forklift = Yard.Forklift(Enamel.Yellow);
    /// <summary>
    /// The fixed seed gives every new instance the same port. A container takes two draws, for its
    /// colour and for its small shift north, so changing one digit of a stack alters the containers
    /// that are built after it.
    /// </summary>
    readonly Random random = new(11);

    public Part Make()
    {
        // Both cranes are copies of one. The north crane's trolley is placed by hand and stands
        // still, while the south crane gets the moving hoist.
        var (crane, mast) = (Cranes.Gantry(Enamel.Orange), Yard.Floodlight(MastHeight));
        return Build.Group(
            crane.At(Port.SouthCrane),
            crane.At(Port.NorthCrane),
            SouthHoist().At(Port.SouthCrane),
            Cranes.Trolley().At(Port.NorthCrane + new Vector3(21, Cranes.Boom + 0.3f, 0)),
            Ship(),
            Build.Group([.. blocks.Select(block => Stacks(block.SouthWest, block.Heights))]),
            Build.Group([.. Masts.Select(foot => mast.At(foot).Turned(-90))]),
            Buildings(),
            Gate(),
            Goods(),
            Build.Group([.. Apron.Cover.Concat(Lanes.Cover).Concat(Deck.Cover).Select(Shelter)])
        );
    }

    /// <summary>Something to kneel behind in front of a place.</summary>
    Part Shelter(Place place, int number) =>
        (number % 3 == 0 ? drums : pallet).At(place.Ahead(1.3f).Position).Turned(place.Facing + number * 7 % 20 - 10);

    /// <summary>
    /// Turns the text into containers. Rows are written from north to south, so they are reversed
    /// to count northwards from the corner. "1200 0110" at (44, 58) puts "0110" at z = 58 and
    /// "1200" at z = 64.4, with one container at x = 44 and two on top of each other at x = 46.62.
    /// A 0 leaves a gap. Only digits will do: a character that sorts before '0' makes Range throw.
    /// </summary>
    Part Stacks(Vector2 southWest, string heights, float floor = 0) =>
        Build.Group([
            .. heights
                .Split(' ')
                .Reverse()
                .SelectMany(
                    (row, north) =>
                        row.SelectMany(
                            (height, east) =>
                                Enumerable
                                    .Range(0, height - '0')
                                    .Select(up =>
                                        containers[random.Next(containers.Length)]
                                            .At(
                                                southWest.X + east * 2.62f,
                                                floor + up * Containers.Height,
                                                southWest.Y + north * 6.4f + random.NextSingle() * 0.2f
                                            )
                                            .Turned(180)
                                    )
                        )
                ),
        ]);

    Part Ship()
    {
        // The x of the ship's side towards the quay. The ropes' upper ends are measured from it,
        // but their lower ends and the stairs have fixed places, so they need moving by hand if
        // the berth moves. The stacks start two columns of 2.62 west of the middle, which centres
        // their five columns on the ship.
        var side = Port.Berth.X + Freighter.HalfBeam;
        return Build.Group(
            Freighter.Make().At(Port.Berth).Turned(180),
            Stacks(new(Port.Berth.X - 5.24f, 134), "22222 22122 12211", Deck.Height),
            Build.Object(
                "Moorings",
                Steelwork.Stairs(Deck.Height, 8, 1.2f, Enamel.White).At(0.2f, 0, 147),
                Build.Box(2.6f, 0.15f, 1.6f, Steel.Plain).At(-0.4f, Deck.Height - 0.15f, 155.8f),
                Build.Wire(0.07f, Cloth.Sand, new(side - 5, 5.8f, 74), new(-3, 2.2f, 65), new(0.6f, 0.4f, 56)),
                Build.Wire(0.07f, Cloth.Sand, new(side - 2, 5.8f, 79), new(0.6f, 0.4f, 66)),
                Build.Wire(
                    0.07f,
                    Cloth.Sand,
                    new(side - 2, Deck.Height, 168),
                    new(-1.4f, 1.6f, 177),
                    new(0.6f, 0.4f, 186)
                )
            )
        );
    }

    // Moves its hook from the ship's hatch across the quay, and back.
    static SceneObject SouthHoist()
    {
        // The first and last keys hold the same pose, so the loop closes without a jump. The
        // timeline is a second longer than the range that loops.
        const float round = 34;
        // The height at which the trolley runs. In the table, Across counts from the crane's foot,
        // negative towards the ship, and Height is the hook's.
        const float top = Cranes.Boom + 0.3f;
        (float Time, float Across, float Height)[] way =
        [
            (0, -13, 8.4f),
            (1, -13, 8.4f),
            (4, -13, 10),
            (8, -3, 10),
            (11.5f, 1.5f, 5.6f),
            (16, 11.5f, 5.2f),
            (17, 12, 5.2f),
            (19, 12, 5.2f),
            (20, 11.5f, 5.2f),
            (24, 1.5f, 5.6f),
            (27, -3, 10),
            (31, -13, 10),
            (33, -13, 8.4f),
            (round, -13, 8.4f),
        ];
        // All three tracks take their times from the one table, so trolley, ropes and hook stay
        // together. The ropes are stretched to end a metre above the hook: going down from 10 to
        // 5.2 adds 4.8 to their scale. The hook's object moves lower than the hook by the length
        // of the slings, and the visible hook is raised by as much within it, so a load hangs from
        // the object's origin.
        return Build.Object(
            Hoist,
            Cranes.Trolley(),
            Cranes.Ropes(),
            Build.Object(Hook, Cranes.Hook().At(y: HangingLoad.Slings)),
            Build.Timeline(
                round + 1,
                plays: HoistRound,
                Timeline.Track("Trolley").Position(Keys((across, _) => new(across, top, 0))),
                Timeline
                    .Track("Ropes")
                    .Position(Keys((across, _) => new(across, top, 0)))
                    .Scale(Keys((_, height) => new(1, top - height - 1, 1))),
                Timeline.Track(Hook).Position(Keys((across, height) => new(across, height - HangingLoad.Slings, 0))),
                Timeline.Range(HoistRound, 0, round, TimelineRange.EndAction.Loop)
            )
        );

        (float, Vector3)[] Keys(Func<float, float, Vector3> value) =>
            [.. way.Select(key => (key.Time, value(key.Across, key.Height)))];
    }

    static Part Buildings()
    {
        var (hall, tank) = (
            Sheds.Warehouse(40, 24, 9, Enamel.Grey, Enamel.Red),
            Yard.Tank(9, 11, Enamel.White, Enamel.Teal)
        );
        // The silo and the ice plant take their feet and roofs from Perches, so they stay under
        // the places that the player shoots from. The two halls and the tanks stand outside the
        // region of PortLevel's navigation mesh.
        return Build.Group(
            hall.At(126, 0, 138).Turned(-90),
            hall.At(126, 0, 186).Turned(-90),
            Sheds.Warehouse(56, 22, 8, Enamel.Red.Lit(0.9f), Enamel.Navy).At(78, 0, 234).Turned(180),
            tank.At(128, 0, 64).Turned(-120),
            tank.At(132, 0, 40).Turned(-60),
            tank.At(108, 0, 34).Turned(-100),
            Build.Object("Pipes", Yard.Pipes(70, 0.8f, Enamel.Yellow).At(113, 0, 52)),
            HarbourBuildings.Silo(Perches.SiloRoof).At(Perches.SiloFoot),
            HarbourBuildings.IcePlant(Perches.IcePlantRoof).At(Perches.IcePlantFoot).Turned(180)
        );
    }

    Part Gate()
    {
        // The fence is open from 12 metres south of the road's middle to 5 north of it. Two
        // barriers narrow that gap to the road. The red and white pieces stand on their post as a
        // raised bar, from 1.1 to 7.1 metres.
        const float road = Port.GateRoad;
        var hut = Sheds.Hut(5, Enamel.Yellow);
        return Build.Group(
            hut.At(Port.Gate + 5, 0, road + 7.5f).Turned(180),
            hut.At(12, 0, 178).Turned(170),
            Build.Object(
                "Gate",
                Yard.Fence(2.4f, new(Port.Gate, 0, road + 5), new(Port.Gate, 0, 210)),
                Yard.Fence(2.4f, new(Port.Gate, 0, road - 12), new(Port.Gate, 0, 56), new(84, 0, 44)),
                Build.Box(0.5f, 1.1f, 0.5f, Enamel.White).At(Port.Gate, 0, road + 4.6f),
                Build.Several(
                    6,
                    i =>
                        Build
                            .Box(0.14f, 1, 0.14f, i % 2 == 0 ? Enamel.Red : Enamel.White)
                            .At(Port.Gate, 1.1f + i, road + 4.6f)
                ),
                Build.Shadowless()
            ),
            barrier.At(Port.Gate, 0, road - 6.5f).Turned(90),
            barrier.At(Port.Gate, 0, road - 10).Turned(84),
            Build.Several(5, i => barrier.At(68 + i * 5, 0, road + 5.2f))
        );
    }

    /// <summary>
    /// The loose pallets fill rows of three: number 4 lands in the second column of the second row,
    /// at (8.7, 77.6), turned by 16 degrees. The drums zigzag between two columns.
    /// </summary>
    Part Goods() =>
        Build.Group(
            Stacks(new(44, 58), "1200 0110"),
            Stacks(new(74, 56), "00121 11010"),
            containers[3].At(13, 0, 112).Turned(84),
            containers[0].At(12, 0, 166).Turned(93),
            containers[4].At(50, 0, 81).Turned(20),
            containers[1].At(10, 0, 58).Turned(4),
            forklift.At(9, 0, 108).Turned(130),
            forklift.At(35, 0, 106).Turned(-50),
            reel.At(17, 0, 108.5f).Turned(30),
            reel.At(15, 0, 72).Turned(70),
            reel.At(17, 0, 74).Turned(100),
            Build.Several(5, i => pallet.At(7 + i % 3 * 1.7f, 0, 76 + i / 3 * 1.6f).Turned(i * 4)),
            Build.Several(4, i => drums.At(33.5f + i % 2 * 1.5f, 0, 70 + i * 1.1f).Turned(i * 50)),
            pallet.At(6.4f, 0, 103).Turned(12),
            pallet.At(15.5f, 0, 102.4f).Turned(-8)
        );
}
