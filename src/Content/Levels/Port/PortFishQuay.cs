/*
 * Lays out the fish quay's scenery from a few models, each built once and placed many times.
 * StoreFront fixes the row of stores, and Wharf.Store uses it too, so moving a front also moves
 * the men who start there. The fish boxes likewise follow Wharf.Cover, one metre ahead of each
 * place, so that cover in a scenario has something to hide behind.
 */
namespace Vaskel.Content;

/// <summary>The old harbour: a row of timber stores, the catch in front of them, and the fishing boats.</summary>
static class PortFishQuay
{
    /// <summary>
    /// Numbers run from 0 to 14, with a wider gap after every fifth store. Number 14 stands at x
    /// -1.6, just inside the quay's east end at 0; a number 15 would stand at 11, beyond it.
    /// </summary>
    public const int Stores = 15;

    public static readonly Paint[] Paints =
    [
        new(new(0.66f, 0.22f, 0.17f), RoofTile.Slate, Wood.Dark),
        new(Enamel.White, RoofTile.Slate.Lit(0.8f), Enamel.Navy),
        new(new(0.87f, 0.66f, 0.26f), RoofTile.Slate, Enamel.Green),
        new(new(0.3f, 0.46f, 0.56f), RoofTile.Brown, Wood.Light),
    ];

    public static readonly Vector3[] Lamps =
    [
        .. Enumerable.Range(0, 7).Select(i => new Vector3(-130 + i * 21, 0, 232)),
    ];

    /// <summary>The middle of a store's front, counted from the west.</summary>
    public static Vector3 StoreFront(int number) =>
        new(-142 + number * 9.6f + number / 5 * 3, 0, 237 + number * 7 % 3 * 0.7f);

    public static Part Make()
    {
        SceneObject[] stores = [.. Paints.Select(HarbourBuildings.Wharf)];
        // Indexes into Paints, repeated after seven stores: store 8 takes order[1], which is paint
        // 2. Each number must stay below the count of Paints.
        int[] order = [0, 2, 1, 0, 3, 2, 0];
        var (boxes, nets, rack, lamp) = (
            Quayside.FishBoxes(Enamel.Blue),
            Quayside.Nets(),
            Quayside.FishRack(),
            Street.Lamp()
        );
        return Build.Group(
            Build.Several(
                Stores,
                i => stores[order[i % order.Length]].At(StoreFront(i) + Vector3.UnitZ * 6).Turned(180)
            ),
            Build.Group([.. Lamps.Select(foot => lamp.At(foot).Turned(180).Scaled(1.3f))]),
            Build.Group([.. Wharf.Cover.Select(place => boxes.At(place.Ahead(1).Position).Turned(place.Facing))]),
            Build.Several(9, i => boxes.At(-136 + i * 15.3f, 0, 234 + i % 2).Turned(i * 23 % 40)),
            Build.Several(6, i => nets.At(-128 + i * 23, 0, 229.5f + i % 3).Turned(i * 70)),
            rack.At(-102, 0, 231).Turned(184),
            rack.At(-56, 0, 232).Turned(176),
            Build.Several(3, i => rack.At(-146, 0, 204 - i * 11).Turned(90)),
            Boats(),
            HarbourBuildings.Lighthouse(Perches.Gallery).At(Port.Mole[^1]).Turned(-45)
        );
    }

    /// <summary>
    /// The boats and buoys are placed at height 0 and then lowered together to the water, so a new
    /// one here needs no height of its own.
    /// </summary>
    static Part Boats()
    {
        var (red, teal) = (Quayside.Trawler(Enamel.Red), Quayside.Trawler(Enamel.Teal));
        var buoy = Quayside.Buoy(Enamel.Green);
        return Build
            .Group(
                red.At(-116, 0, 212).Turned(90),
                teal.At(-132, 0, 212).Turned(-90),
                red.At(-140, 0, 188).Turned(178),
                teal.At(-140, 0, 170).Turned(3),
                teal.At(-44, 0, 212).Turned(90),
                red.At(-104, 0, 160).Turned(40),
                red.At(-66, 0, 18).Turned(-25),
                buoy.At(-38, 0, 66),
                buoy.At(-58, 0, 146),
                buoy.At(-130, 0, 40)
            )
            .At(y: Port.WaterLevel);
    }
}
