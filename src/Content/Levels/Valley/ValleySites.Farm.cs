/*
 * Dresses the farm in three named sections: the yard, the fuel dump and the barn's defence. Goods
 * are put at offsets from Farm.Site. The wall and the fence take rows of points from the local
 * function Arc instead, which asks the same site for each point, so they move with it.
 */
using Vaskel.Content.Effects;

namespace Vaskel.Content;

static partial class ValleySites
{
    static Part AtTheFarm()
    {
        var site = Farm.Site;
        var (crate, barrel, bale) = (Goods.Crate(Cloth.OliveDrab), Goods.Barrel(Wood.Plain), Goods.HayBale());
        // Each of these three is used in two sections, so a change here shows in both.
        var (sacks, cart, low) = (Goods.Sacks(), Stalls.Cart(), Cover.Sandbags(1.8f, 4));
        // Arc(-80, -8) gives 72 / 8 + 1 = 10 points on a circle of 20 m; 0 degrees would be (0,
        // -20). The division drops a remainder, so a span that 8 doesn't divide ends short of its
        // second angle. The smoke is put 1 m from the burnt tank and has to move with it.
        return Build.Group(
            Sections.Named(
                Farmyard,
                Build.Object("Yard wall", Street.StoneWall(0.8f, Arc(-80, -8)), Build.Solid()),
                Build.Object("Yard fence", Street.Fence(Wood.Grey, Arc(62, 118))),
                site.Put(Tollhouse.Banner(5.5f), 4.6f, 11, 180),
                site.Put(bale, -14, 9, 20),
                site.Put(bale, -12.4f, 10.4f, 70),
                site.Put(bale, 17, 7, 100),
                site.Put(cart, 13.4f, 3.2f, -120),
                site.Put(sacks, 6.5f, 10.5f),
                site.Put(barrel, 7.8f, 10.8f)
            ),
            Sections.Named(
                FuelDump,
                Nest(Farm.Fold),
                site.Put(Camp.FuelTank(), 0.5f, 10),
                site.Put(Camp.Tent(), -14.5f, -3.5f, 110),
                site.Put(crate, -12.4f, 0.4f, 15),
                site.Put(crate, -7.4f, -1.2f, 50),
                site.Put(crate, 7.6f, 0.2f, 30),
                site.Put(crate, 12.2f, -0.6f, -10),
                site.Put(low, -3, 6.4f, 185),
                site.Put(crate, 2.8f, 6.8f, 5)
            ),
            Sections.Named(
                BarnDefence,
                site.Put(Cover.Breastwork(4), -2.6f, 6.1f, 143),
                site.Put(low, 4.6f, -14.4f, -20),
                site.Put(crate, 9.7f, -9.3f, -40),
                site.Put(sacks, 15.1f, -5.8f, -55),
                site.Put(cart, 0.6f, -7.4f, 70),
                site.Put(low, 18.7f, -12.7f, -45),
                site.Put(Camp.BurntTank(), 17.8f, -3.1f, -27),
                site.Put(Build.Group(Explosions.Smoke().Turned(0, -90)), 17.3f, -4, up: 0.8f)
            )
        );

        // An arc round the yard; 0 degrees is nearest to the slope, and larger angles lie to the right.
        Vector3[] Arc(int from, int to) =>
            [
                .. Enumerable
                    .Range(0, (to - from) / 8 + 1)
                    .Select(i => MathF.SinCos(float.DegreesToRadians(from + i * 8)))
                    .Select(turn => site.Point(turn.Sin * 20, -turn.Cos * 20)),
            ];
    }
}
