/*
 * Builds the quay and sets out what stands on it. The stones and the eel hut belong to the group
 * itself; sheds, nets, goods and boats form a named section. The stones are measured from the
 * middle of the quay's top, with the water's side at negative z.
 */
namespace Vaskel.Content;

static partial class ValleySites
{
    static Part AtTheLake()
    {
        var site = Quay.Site;
        const float length = 60,
            depth = 13;
        var (crate, barrel, lamp) = (Goods.Crate(Wood.Grey), Goods.Barrel(Wood.Dark), Street.Lamp());
        // Boats are put with up: 0.1f - Quay.Floor, which takes the quay's height off again, so
        // that they lie down by the water, beyond the front edge at z -6.5.
        var (net, boat) = (Fishery.Net(Cloth.Navy), Waterside.RowingBoat(Cloth.Blue));
        // The block is 5 m high and lowered by 5, so its top is at 0. Each step is 0.4 m deeper
        // than the one above and its centre lies 0.2 m further out, so all of them start at the
        // wall; the sixth reaches 2.4 m out, 1.8 m below the top.
        var stones = Build.Object(
            "Quay",
            Build.Box(length, 5, depth, Stone.Light).Grounded(4.6f, 0.55f).Of(Surfaces.Masonry).At(y: -5),
            Build.Detail(
                Build.Several(
                    6,
                    i =>
                        Build
                            .Box(3, 0.3f, 0.4f * (i + 1), Stone.Plain)
                            .At(0, -0.6f - i * 0.3f, -depth / 2 - 0.2f * (i + 1))
                ),
                Build.Several(8, i => Fishery.Bollard().At((i - 3.5f) * 7, 0, 0.5f - depth / 2)),
                Build.Several(
                    12,
                    i => Build.Cylinder(0.16f, 2.9f, Wood.Dark, sides: 5).At((i - 5.5f) * 5, -2.6f, -0.15f - depth / 2)
                )
            ),
            Build.Solid()
        );
        return Build.Group(
            site.Put(stones, 0, 0),
            OnStilts(Lookouts.EelHut, Quay.EelHut),
            Sections.Named(
                QuaySide,
                site.Put(Fishery.Shed(Cloth.Red.Lit(0.8f)), -25, 1.6f, 180),
                site.Put(Fishery.Shed(Cloth.Navy), 25, 1.6f, 180),
                site.Put(net, -9, 3.4f),
                site.Put(net, -14.5f, 4, 12),
                site.Put(Fishery.Net(Wood.Plain), 15, 3.8f, -8),
                site.Put(Stalls.Stall(Cloth.Blue, Steel.Bright), 9.6f, 4, 190),
                site.Put(Stalls.Bench(), -2.5f, 4.6f, 180),
                site.Put(lamp, -4.4f, 3, 180),
                site.Put(lamp, 4.4f, 3, 180),
                site.Put(crate, 5.8f, 4.4f, 10),
                site.Put(crate, 6.1f, 4.5f, 35, up: 0.8f),
                site.Put(crate, -18.6f, 4.4f, 20),
                site.Put(barrel, 12.4f, 4.6f),
                site.Put(barrel, -19.6f, 5),
                site.Put(boat, -9, -8.2f, 85, up: 0.1f - Quay.Floor),
                site.Put(Waterside.RowingBoat(Cloth.Red), 3.6f, -8.6f, 100, up: 0.1f - Quay.Floor),
                site.Put(boat, 16, -8.1f, -92, up: 0.1f - Quay.Floor)
            )
        );
    }
}
