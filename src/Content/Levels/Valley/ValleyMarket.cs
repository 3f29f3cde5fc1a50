/*
 * Places the fountain, stalls, carts, goods and furniture of the market in one group. Make builds
 * the models first and then sets them out through On, which takes offsets from Valley.Market and
 * asks At for the ground's height there, so the whole arrangement moves along with the market.
 */
namespace Vaskel.Content;

/// <summary>What stands on the town's market.</summary>
static class ValleyMarket
{
    public static Part Make(Ground ground)
    {
        var (red, blue, green) = (
            Stalls.Stall(Cloth.Red, Plaster.Ochre),
            Stalls.Stall(Cloth.Blue, Cloth.Red),
            Stalls.Stall(Foliage.Oak, RoofTile.Orange)
        );
        // These models are each placed several times below, so a change to one shows at all of its
        // places.
        var (crate, barrel, sacks) = (Goods.Crate(Wood.Light), Goods.Barrel(Wood.Plain), Goods.Sacks());
        var (lamp, bench) = (Street.Lamp(), Stalls.Bench());
        var (table, planter) = (Terrace.Table(Plaster.Ochre), Terrace.Planter(Cloth.Red));
        return Build.Group(
            On(Fountain.Make(), 0, 1),
            On(table, -21, 19, 20),
            On(table, -16.5f, 21.5f, -30),
            On(table, 22, 1, 70),
            On(planter, -4.4f, 3.2f),
            On(planter, 4.4f, 3.2f, 50),
            On(planter, -8, -14.4f, 100),
            On(planter, 11.2f, -12.6f, 150),
            On(planter, -13.5f, 23.5f),
            On(red, -11, 9, 150),
            On(blue, -5, 13, 165),
            On(green, 9, 12, 200),
            On(blue, 14, 6, 235),
            On(red, -15, 2, 105),
            On(Stalls.Cart(), 13, -8, -130),
            On(Stalls.Cart(), -13, -9, 60),
            On(sacks, -8, 9.5f, 20),
            On(sacks, 11.5f, 9.5f, 100),
            On(crate, 17.4f, -3.6f, 10),
            On(crate, 18.2f, -2.8f, 40),
            On(crate, 17.8f, -3.2f, 25, up: 0.8f),
            On(crate, 15.8f, 2.6f, 15),
            On(barrel, 16, 1.4f),
            On(barrel, 16.6f, 0.6f),
            On(barrel, -2, 14.6f),
            On(barrel, -1.2f, 15),
            On(bench, -4.2f, 1, 90),
            On(bench, 4.2f, 1, -90),
            On(lamp, -9, -14, 40),
            On(lamp, 10, -13, -40),
            On(lamp, -17.5f, 8, 110),
            On(lamp, 18, 8, -110)
        );

        // The offsets run along the world's x and z axes; the market has no turning of its own.
        Vector3 At(float right, float forward) => ground.At(Valley.Market + new Vector2(right, forward));

        // up is added to the ground's height. The crate at (17.8, -3.2) is raised by 0.8 and lies
        // midway between two others, stacked on both.
        Part On(SceneObject thing, float right, float forward, float facing = 0, float up = 0) =>
            thing.At(At(right, forward) + new Vector3(0, up, 0)).Turned(facing);
    }
}
