/*
 * Builds the castle's camp and the stone terrace that carries it. The terrace goes straight into
 * the group, outside the named section. Its top is at height 0 of the object, so it ends level
 * with the things that are put on the site.
 */
namespace Vaskel.Content;

static partial class ValleySites
{
    const float TerraceWall = 22; // metres down to where the slope meets it everywhere

    static Part AtTheCastle()
    {
        var site = Castle.Site;
        var (crate, barrel, tent) = (Goods.Crate(Cloth.OliveDrab), Goods.Barrel(Wood.Plain), Camp.Tent());
        var banner = Tollhouse.Banner(5);
        // Put at z 3, the terrace covers x from -18 to 18 and z from -9 to 15 of the site; what is
        // put on it has to stay within that.
        return Build.Group(
            site.Put(Terrace(width: 36, depth: 24), 0, 3),
            Sections.Named(
                CastleCamp,
                Nest(Castle.Crag),
                site.Put(Camp.AlarmBell(), 14.4f, -2.6f, 40),
                site.Put(tent, -15.4f, 1.4f, 150),
                site.Put(tent, 4.6f, 5.4f, 200),
                site.Put(Camp.Fire(), -3.8f, -1),
                site.Put(Stalls.Bench(), -3.2f, 1, 190),
                site.Put(crate, 9.4f, 4.6f, 10),
                site.Put(crate, 10.3f, 4.2f, 40),
                site.Put(crate, 9.8f, 4.4f, 25, up: 0.8f),
                site.Put(barrel, -3.4f, 6.6f),
                site.Put(Goods.Sacks(), -4.6f, 5.6f, 30),
                site.Put(banner, 16.6f, -7.6f, 210),
                site.Put(banner, 2, 7.8f, 190)
            )
        );
    }

    /// <summary>
    /// The wall widens downwards: Bent leaves the top at 36 by 24 m but stretches the foot by 1.12
    /// and 1.3, to 40.3 by 31.2 m. The front thus leans 3.6 m over 22, about 9 degrees, which is
    /// the buttresses' pitch. Rims edge the front and both sides, not the back.
    /// </summary>
    static SceneObject Terrace(float width, float depth)
    {
        const float rim = 0.55f;
        var wall = Stone.Light.Lit(0.92f);
        return Build.Object(
            "Terrace",
            Build
                .Box(width, TerraceWall, depth, wall)
                .Bent(place =>
                    place * new Vector3(1.12f - place.Y / TerraceWall * 0.12f, 1, 1.3f - place.Y / TerraceWall * 0.3f)
                )
                .Grounded(TerraceWall, 0.3f)
                .Of(Surfaces.Masonry)
                .At(y: -TerraceWall),
            Build.Box(width, rim, 0.6f, wall).Of(Surfaces.Masonry).At(z: 0.3f - depth / 2),
            Build.Box(0.6f, rim, depth, wall).Of(Surfaces.Masonry).At(0.3f - width / 2),
            Build.Box(0.6f, rim, depth, wall).Of(Surfaces.Masonry).At(width / 2 - 0.3f),
            Build.Several(
                5,
                i =>
                    Build
                        .Box(1.6f, TerraceWall - 3, 4, Stone.Plain)
                        .Of(Surfaces.Masonry)
                        .Turned(pitch: 9)
                        .At((i - 2) * 8, -TerraceWall, -depth / 2 - 2.6f)
            ),
            Build.Solid()
        );
    }
}
