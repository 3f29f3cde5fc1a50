/*
 * Furnishes the toll bridge and its street with goods, banners and barriers. AtTheBridge returns
 * one group: the high seat, which stands outside any section, and two named sections. OnTheBridge
 * returns the barricade by itself, so a caller has to add it separately.
 */
namespace Vaskel.Content;

static partial class ValleySites
{
    static Part AtTheBridge()
    {
        // Each offset counts from the site that Put is called on, so 25.2f under street can't be
        // compared with 12.4f under site; work out the place again before moving a piece between
        // the sections.
        var (site, street) = (TollBridge.Site, TollBridge.Street);
        var (crate, barrel, sacks) = (Goods.Crate(Wood.Light), Goods.Barrel(Wood.Plain), Goods.Sacks());
        var (low, banner) = (Cover.Sandbags(1.5f, 3), Tollhouse.Banner(4.6f));
        return Build.Group(
            OnStilts(Lookouts.HighSeat, TollBridge.HighSeat),
            Sections.Named(
                Toll,
                site.Put(Tollhouse.Booth(), 1.8f, 12.4f, 190),
                site.Put(Tollhouse.Barrier(3.6f, raised: 0), 0.8f, 12.6f, 180),
                site.Put(banner, -2.8f, 12.6f, 180),
                site.Put(banner, 2.8f, 14, 180),
                site.Put(Stalls.Cart(), -1.5f, -7.5f),
                site.Put(sacks, -2, 14.4f, 40),
                site.Put(crate, 2, 14.2f, 20),
                site.Put(barrel, 2.2f, 8)
            ),
            Sections.Named(
                StreetCover,
                street.Put(low, -2.7f, 25.2f, 180),
                street.Put(crate, 2.4f, 29.1f, 10),
                street.Put(barrel, 3.2f, 29.4f),
                street.Put(sacks, -2.7f, 35.3f, 10),
                street.Put(low, 2.7f, 41.2f, 175),
                street.Put(low, -6.5f, 21.4f, 165),
                street.Put(low, 6.5f, 21.4f, 200),
                street.Put(banner, -4.2f, 22.4f, 180),
                street.Put(Tollhouse.Barrier(5, raised: 75), 3.9f, 22.4f, 180)
            )
        );
    }

    /// <summary>What the bridge is held behind.</summary>
    public static SceneObject OnTheBridge() =>
        Sections.Named(Barricade, TollBridge.Site.Put(Cover.Breastwork(4.6f), 0, 9.4f));
}
