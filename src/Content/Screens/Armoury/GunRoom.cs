/*
 * Builds the room as one scene object, along with a camera for its bench end. Shell, Lockers,
 * Board and Bench yield shapes already placed in room coordinates; Make merges them and has
 * Lighted recolour each corner by its distance and angle to the lamps. The weapons hang as objects
 * of their own outside that merge, so they miss the painted light and a directional Lamp is added
 * for them. Lockers stand around x = 0 and the bench around BenchAt, with depths taken from
 * WallAt.
 */
using Vaskel.Content.Weapons;
using static Vaskel.Content.Palette;

namespace Vaskel.Content.Screens;

/// <summary>
/// The agency's cellar: lockers where the player changes, and further along a bench under a board of weapons. The light
/// of its lamps is painted on.
/// </summary>
static class GunRoom
{
    /// <summary>How far behind the origin the figure stands.</summary>
    public const float FigurePlace = 0.45f;

    /// <summary>The felt on which a weapon is laid for a closer look.</summary>
    public static readonly Colour Felt = new(0.42f, 0.46f, 0.49f);

    /// <summary>
    /// Depth of the back wall; furniture is brought forward from it by subtracting.
    /// </summary>
    const float WallAt = 2.6f;
    const float BenchAt = 9;
    const float BenchHeight = 0.72f;
    /// <summary>
    /// Width of a wall block, side of a floor slab and length of a board slat. Wall blocks are half
    /// as high as wide.
    /// </summary>
    const float Tile = 0.4f;

    /// <summary>
    /// The floor of the lighting: a corner that no lamp reached would still show its paint times
    /// this.
    /// </summary>
    static readonly Colour Gloom = new(0.17f, 0.22f, 0.29f);
    static readonly Colour Warmth = new(1, 0.88f, 0.68f);

    /// <summary>
    /// In the same coordinates as the shapes. Two hang on either side of the bench's middle, the
    /// stronger one before the lockers.
    /// </summary>
    static readonly (Vector3 Place, float Strength)[] lamps =
    [
        (new(BenchAt - 0.6f, 1.9f, 1.5f), 0.75f),
        (new(BenchAt + 0.6f, 1.9f, 1.5f), 0.75f),
        (new(0, 2.1f, 1), 1.25f),
    ];

    /// <summary>
    /// Lighted compares corner positions with lamp places, so the shapes must be at their final
    /// places before they are painted. Moving one afterwards would leave it with the light of its
    /// old spot.
    /// </summary>
    public static SceneObject Make()
    {
        // Hung already sets the depth before the board, so the calls give just x and height.
        var room = Build.Object(
            "Gun room",
            Build.Merge([.. Shell(), .. Lockers(), .. Board(), .. Bench()]).Painted(Lighted).Of(Surfaces.Lamp),
            Hung(Rifles.Anvil()).At(BenchAt - 1.72f, 1.35f),
            Hung(Rifles.Warden()).At(BenchAt - 1.44f, 1.3f),
            Hung(CloseWeapons.Doorman()).At(BenchAt + 1.44f, 1.3f),
            Hung(Rifles.Sparrow()).At(BenchAt + 1.72f, 1.3f),
            Lamp(1 << MenuLayers.Scenery | 1 << MenuLayers.Character, pitch: 28, yaw: -30)
        );
        // Comes last because it has to reach the weapons too; the room camera draws nothing but
        // this layer.
        Helper.SetLayer(room, MenuLayers.Scenery, recursive: true);
        return room;
    }

    /// <summary>Looks at the bench, and draws behind the screen and its models.</summary>
    public static Camera Camera()
    {
        var camera = Kit.New<Camera>("Room camera");
        (camera.Clear, camera.BackgroundColour, camera.CullingMask) = (
            CameraClear.Colour,
            Ink.Ground,
            1 << MenuLayers.Scenery
        );
        (camera.FieldOfView, camera.Near, camera.Far, camera.Depth) = (32, 0.5f, 20, 10.5f);
        // Straight in front of the bench, 4 units from the wall (2.6 + 1.4), well between the near
        // and far limits.
        camera.Transform.LocalPosition = new Vector3(BenchAt, 1.5f, -1.4f);
        return camera;
    }

    /// <summary>
    /// Takes a mask of layers, not a layer number, hence the shifts in Make. The light is
    /// directional, so its angles matter and its position does not.
    /// </summary>
    public static SceneObject Lamp(int layers, float pitch, float yaw)
    {
        var lamp = Kit.New<Light>("Lamp");
        (lamp.Type, lamp.Colour, lamp.CullingMask) = (LightType.Directional, new Colour(1, 0.94f, 0.84f), layers);
        lamp.Transform.LocalEulerAngles = new Vector3(pitch, yaw, 0);
        return lamp.SceneObject;
    }

    static Colour Lighted(Corner corner)
    {
        // Each lamp keeps a quarter of its strength on corners turned away and fades with the
        // square of distance. At 1 unit, a lamp of 0.75 gives 0.75 / 1.16 = 0.65 to a corner
        // facing it and 0.16 to one facing away.
        var light = lamps.Sum(lamp =>
        {
            var way = lamp.Place - corner.Position;
            return lamp.Strength
                * (0.25f + 0.75f * MathF.Max(0, Vector3.Dot(way.Normalised(), corner.Normal)))
                / (1 + 0.16f * way.LengthSquared());
        });
        // Red under a light of 0.65 becomes paint times 0.17 + 0.65 = 0.82. Nothing is clamped
        // here, and the paint's alpha is not carried over.
        var paint = corner.Colour;
        return new Colour(
            paint.R * (Gloom.R + light * Warmth.R),
            paint.G * (Gloom.G + light * Warmth.G),
            paint.B * (Gloom.B + light * Warmth.B)
        );
    }

    /// <summary>Blocks and slabs, each a little different from the next.</summary>
    static IEnumerable<Shape> Shell()
    {
        // Columns run from x = -5.6 to about 13.6, so one wall serves lockers and bench alike.
        for (var column = -14; column < 34; column++)
        {
            for (var row = 0; row < 18; row++)
            {
                // Odd rows move half a block sideways to form a brick bond: row 1, column 0 starts
                // at x = 0.2, y = 0.2.
                var (x, y) = ((column + row % 2 * 0.5f) * Tile, row * Tile / 2);
                yield return Face(x, y, Tile, Tile / 2, WallAt, new Colour(0.5f, 0.55f, 0.6f).Lit(Uneven(column, row)));
            }
            // The floor stops at x = 4.8, short of the bench. In depth it runs from -1.2 to 2.8,
            // passing under the wall so that no slit shows at its foot.
            for (var row = -3; row < 7 && column < 12; row++)
            {
                // Corners go clockwise seen from above, as those of Face do seen from the front.
                var (x, z) = (column * Tile, row * Tile);
                yield return Build.Side(
                    new Colour(0.42f, 0.44f, 0.46f).Lit(Uneven(row, column)),
                    new(x, 0, z),
                    new(x, 0, z + Tile),
                    new(x + Tile, 0, z + Tile),
                    new(x + Tile, 0, z)
                );
            }
        }

        // Gives one of five shades from 0.95 to 1.05, the same on every run. The 700 keeps the sum
        // positive for negative columns, as % would otherwise return negative remainders; being a
        // multiple of 5, it leaves the pattern alone. Column 0, row 1: 713 % 5 = 3, so 1.025.
        static float Uneven(int a, int b) => 0.95f + 0.025f * ((a * 7 + b * 13 + a * b + 700) % 5);
    }

    /// <summary>Upright, facing the cameras, and placed by its lower left corner.</summary>
    static Shape Face(float x, float y, float width, float height, float z, Colour colour) =>
        Build.Side(colour, new(x, y, z), new(x, y + height, z), new(x + width, y + height, z), new(x + width, y, z));

    static IEnumerable<Shape> Lockers()
    {
        // The plane of the doors. Plates and slits sit 0.005 before it, or they would flicker
        // against the enamel.
        const float front = WallAt - 0.45f;
        var enamel = new Colour(0.36f, 0.47f, 0.52f);
        // Ten lockers, from -2.6 to 2.08, with 0.02 between them. The limit lies well between two
        // steps, so rounding cannot change the count.
        for (var x = -2.6f; x < 2.4f; x += 0.52f)
        {
            yield return Build.Box(0.5f, 1.95f, 0.45f, enamel, bevel: 0.015f).At(x, 0.08f, front + 0.225f);
            yield return Build.Box(0.025f, 0.14f, 0.03f, Steel.Bright).At(x + 0.18f, 1, front - 0.01f);
            // Face starts at its left edge, so half the width is taken off to centre it.
            yield return Face(x - 0.07f, 1.45f, 0.14f, 0.06f, front - 0.005f, Plaster.Cream);
            for (var slit = 0; slit < 4; slit++)
                yield return Face(x - 0.14f, 1.7f + 0.05f * slit, 0.28f, 0.018f, front - 0.005f, enamel.Lit(0.4f));
        }
        // The seat rests on two legs of 0.42, its own height above the floor.
        yield return Build.Box(1.7f, 0.05f, 0.32f, Wood.Light, bevel: 0.008f).At(-1.6f, 0.42f, 1.6f);
        yield return Build.Box(0.06f, 0.42f, 0.28f, Steel.Gun).At(-2.3f, 0, 1.6f);
        yield return Build.Box(0.06f, 0.42f, 0.28f, Steel.Gun).At(-0.9f, 0, 1.6f);
        yield return Build.Box(0.9f, 0.4f, 0.5f, Cloth.OliveDrab, bevel: 0.02f).Turned(-12).At(1.55f, 0, 1.5f);
        yield return Build.Box(0.6f, 0.26f, 0.36f, Cloth.Sand, bevel: 0.02f).Turned(6).At(1.6f, 0.4f, 1.5f);
        // The mat under the figure. The smaller disc is 0.002 thicker, so it shows above the
        // larger one.
        yield return Build.Cylinder(0.62f, 0.004f, new Colour(0.26f, 0.28f, 0.3f), sides: 32).At(z: FigurePlace);
        yield return Build.Cylinder(0.34f, 0.006f, new Colour(0.17f, 0.18f, 0.2f), sides: 24).At(z: FigurePlace);
    }

    /// <summary>Slats on the wall, with a gap in the middle for the weapon on display.</summary>
    static IEnumerable<Shape> Board()
    {
        const float half = 2;
        // Slats are 0.11 high in steps of 0.12, and the backing shows through the gaps.
        for (var y = BenchHeight + 0.1f; y < 2.4f; y += 0.12f)
        {
            // The small allowance stops an eleventh slat if ten additions of 0.4 land just under
            // 2.
            for (var x = -half; x < half - 0.01f; x += Tile)
                yield return Face(BenchAt + x, y, Tile, 0.11f, WallAt - 0.03f, new Colour(0.6f, 0.62f, 0.64f));
        }
        yield return Build
            .Box(2 * half + 0.1f, 1.78f, 0.02f, new Colour(0.5f, 0.52f, 0.54f))
            .At(BenchAt, BenchHeight + 0.05f, WallAt - 0.01f);
        // Mirrors the racks. Each reaches from 1.27 to 1.89 off the middle, which covers the
        // weapons hung at 1.44 and 1.72 and leaves the centre free.
        foreach (var side in (int[])[-1, 1])
        {
            yield return Build.Box(0.62f, 0.04f, 0.16f, Wood.Plain).At(BenchAt + side * 1.58f, 0.86f, WallAt - 0.1f);
            yield return Build.Box(0.62f, 0.04f, 0.05f, Wood.Plain).At(BenchAt + side * 1.58f, 1.7f, WallAt - 0.05f);
        }
    }

    static IEnumerable<Shape> Bench()
    {
        const float depth = 0.7f;
        // Puts the back edge of the bench against the wall.
        const float middle = WallAt - depth / 2;
        // Seven sections of 0.8 that meet edge to edge. The limit of 2.5 lets the last one, at
        // 2.4, through despite rounding.
        for (var x = -2.4f; x < 2.5f; x += 0.8f)
        {
            yield return Build.Box(0.8f, 0.06f, depth, Wood.Plain).At(BenchAt + x, BenchHeight - 0.06f, middle);
            yield return Build
                .Box(0.77f, 0.64f, depth - 0.06f, Cloth.Navy.Lit(1.4f), bevel: 0.01f)
                .At(BenchAt + x, 0, middle);
            // Reaches slightly out of the cupboard front, which lies 0.03 behind the edge of the
            // top.
            yield return Build.Box(0.24f, 0.02f, 0.03f, Steel.Bright).At(BenchAt + x, 0.56f, WallAt - depth + 0.02f);
        }
        yield return Build
            .Box(0.34f, 0.18f, 0.16f, Cloth.OliveDrab, bevel: 0.01f)
            .Turned(10)
            .At(BenchAt - 0.95f, BenchHeight, middle);
        yield return Build
            .Box(0.44f, 0.16f, 0.2f, Cloth.Red, bevel: 0.015f)
            .Turned(-8)
            .At(BenchAt + 0.85f, BenchHeight, middle);
        yield return Build
            .Cylinder(0.04f, 0.1f, Plaster.White, sides: 12)
            .At(BenchAt + 0.45f, BenchHeight, middle - 0.15f);
        // Five rounds in a row, 0.04 apart, standing on the bench top.
        for (var round = 0; round < 5; round++)
            yield return Build
                .Cone(0.012f, 0.09f, Plaster.Ochre, top: 0.004f)
                .At(BenchAt - 0.65f + 0.04f * round, BenchHeight, middle - 0.2f);
    }

    /// <summary>Hangs with the muzzle up and its side against the board.</summary>
    static Placement Hung(WeaponModel weapon) =>
        Build
            .Object(
                weapon.Name,
                Build
                    .Group([
                        weapon.Body,
                        .. weapon
                            .Parts.Where(part =>
                                part.Key
                                    is CraftWeaponPartTypes.barrel
                                        or CraftWeaponPartTypes.grip
                                        or CraftWeaponPartTypes.sights
                            )
                            .Select(part => part.Value(0)),
                    ])
                    .Turned(yaw: 90, pitch: -90)
                    .At(z: WallAt - 0.12f)
            )
            .At();
}
