/*
 * Builds the inn's rooms in coordinates that start at the middle of the taproom's door and run
 * forward from the passage through the taproom to the counting room. Make shifts the whole group
 * by origin, while Lamps, At and HangDoors add origin themselves because they return or set places
 * outside that group. InnLevel calls Make first and HangDoors last, after the navigation mesh and
 * the light map, so the doors neither block paths nor cast baked shadows.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The inn's ground floor: a passage, the taproom behind its door, and then the counting room.</summary>
public static class InnRooms
{
    /// <summary>
    /// InnLevel looks the finished section up by this name.
    /// </summary>
    public const string Section = "Rooms";
    public const string TaproomDoor = "TaproomDoor";
    public const string BackDoor = "BackDoor";

    const float Height = 3.3f;

    /// <summary>The middle of the taproom's door. The yard lies well behind it.</summary>
    static readonly Vector3 origin = new(0, 0, 60);

    /// <summary>
    /// Lies in the gap between the taproom's far wall at 8.9 and the counting room's near wall at
    /// 9.1. Its X also places the opening and the counting room's walls, but not the furniture
    /// there.
    /// </summary>
    static readonly Vector3 backDoor = new(2.6f, 0, 9);

    /// <summary>
    /// Measured from origin. Shell hangs a lantern at each, and Lamps puts a light 0.1 above it.
    /// </summary>
    static readonly Vector3[] lanterns =
    [
        new(-1.1f, 2.1f, -1.2f),
        new(-2.4f, 2.6f, 4.6f),
        new(1.8f, 2.6f, 5.4f),
        new(2.6f, 2.6f, 13),
    ];

    /// <summary>The lanterns and the fire.</summary>
    public static IReadOnlyList<Lamp> Lamps =>
        [
            .. lanterns.Select(place => new Lamp(origin + place + Vector3.UnitY * 0.1f, Glows.Warm, 8)),
            new(origin + new Vector3(4.6f, 0.5f, 6.2f), new Colour(1, 0.5f, 0.2f), 5),
        ];

    /// <summary>
    /// Turns a place in the rooms' coordinates into one of the level, on the floor. The default
    /// facing looks back towards the yard.
    /// </summary>
    public static Place At(float right, float forward, float facing = 180) =>
        new(origin + new Vector3(right, 0, forward), facing);

    public static SceneObject Make() =>
        Sections.Named(Section, Build.Group(Shell(), Taproom(), CountingRoom()).At(origin));

    /// <summary>
    /// Expects the section's own transform, which stays unshifted, as only the group inside it is
    /// moved. Hence the doors need origin added.
    /// </summary>
    public static void HangDoors(Transform rooms)
    {
        Hang(Doors.ToBreakIn(TaproomDoor, Cloth.Blue), default);
        Hang(Doors.ToBreakIn(BackDoor, Cloth.Red.Lit(0.7f)), backDoor);

        // The tuple assigns from left to right: the parent comes first, so that the position then
        // counts from the section.
        void Hang(SceneObject door, Vector3 place) =>
            (door.Transform.Parent, door.Transform.LocalPosition) = (rooms, origin + place);
    }

    /// <summary>
    /// Rooms are placed by their middles: the taproom, 8.8 deep at 4.5, reaches from 0.1 to 8.9.
    /// Windows and pictures hang a few centimetres inside the walls, so they need moving whenever a
    /// room's size changes.
    /// </summary>
    static SceneObject Shell() =>
        Build.Object(
            "Walls",
            Interior.Room(2.6f, 7.8f, Height, Plaster.Cream, frontDoor: 0).At(z: -4),
            Interior.Room(11, 8.8f, Height, Plaster.Ochre, backDoor: 0, frontDoor: backDoor.X).At(z: 4.5f),
            Interior.Room(8, 6.8f, Height, Plaster.Sage, backDoor: 0).At(backDoor.X, 0, 12.5f),
            Interior.Doorway(),
            Interior.Fanlight().Turned(180).At(0, 2.5f, -0.13f),
            Interior.Doorway().At(backDoor),
            Interior.Picture(Cloth.Blue).Turned(-90).At(1.27f, 1.5f, -2.4f),
            Interior.Window().Turned(180).At(-0.6f, 1.25f, 8.86f),
            Interior.Window().Turned(-90).At(5.46f, 1.25f, 2.4f),
            Interior.Picture(Foliage.Oak).Turned(180).At(4.5f, 1.6f, 8.86f),
            Build.Group([.. lanterns.Select(place => Interior.Lantern().At(place))]),
            Interior.Window().Turned(180).At(0.6f, 1.25f, 15.86f),
            Interior.Window().Turned(180).At(4.6f, 1.25f, 15.86f),
            Interior.Picture(Cloth.Red).Turned(180).At(2.6f, 1.7f, 15.86f),
            Build.Solid(),
            Build.MadeOf("Wood"),
            Build.Shadowless()
        );

    static Part Taproom()
    {
        // The last barrel stands in the passage, at z = -6. The hearth's fire has its light in
        // Lamps, with a place of its own that must be moved along with it.
        var (table, barrel) = (Furniture.Table(), Goods.Barrel(Wood.Plain));
        return Build.Group(
            Furniture.Bar(4.6f).At(-3.5f, 0, 5.8f).Turned(90),
            Furniture.Shelves(4, Furniture.Bottle).At(-5.3f, 0, 5.8f).Turned(90),
            Furniture.Shelves(2.4f, Furniture.Bottle).At(-3.9f, 0, 8.7f).Turned(180),
            Furniture.Hearth().At(5.1f, 0, 6.2f).Turned(-90),
            table.At(-0.7f, 0, 5.9f).Turned(15),
            table.At(3.6f, 0, 3.2f).Turned(-25),
            barrel.At(-4.8f, 0, 1),
            barrel.At(-4, 0, 0.8f),
            barrel.At(0.8f, 0, -6)
        );
    }

    /// <summary>
    /// The carpet lies 0.01 above the floor and its inner field 0.004 above that, which keeps the
    /// flat layers apart.
    /// </summary>
    static Part CountingRoom() =>
        Build.Group(
            Furniture.Desk().At(2.6f, 0, 13.7f).Turned(180),
            Furniture.Shelves(3, Furniture.Ledger).At(-1.2f, 0, 13.4f).Turned(90),
            Furniture.Shelves(2.2f, Furniture.Ledger).At(6.4f, 0, 12).Turned(-90),
            Furniture.Safe().At(5.9f, 0, 15.1f).Turned(-140),
            Goods.Sacks().At(0, 0, 15.2f).Scaled(0.7f),
            Build
                .Object(
                    "Carpet",
                    Build.Patch(3.6f, 3, Cloth.Red.Lit(0.7f)),
                    Build.Patch(3.1f, 2.5f, Cloth.Navy).At(y: 0.004f),
                    Build.Shadowless()
                )
                .At(2.6f, 0.01f, 13)
        );
}
