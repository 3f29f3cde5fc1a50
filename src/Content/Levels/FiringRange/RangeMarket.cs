/*
 * Furnishes the market and sets the named spots and paths for the people. Things are placed by
 * their distance from Valley.Market through On and At, which take the height from the ground,
 * while longer walks follow a road or lane through Along. RangePeople refers to the spots and
 * paths by the same names, so a name has to be changed in both classes.
 */
namespace Vaskel.Content;

/// <summary>What stands on the town's market, and where its people stand and walk.</summary>
static class RangeMarket
{
    public static Part Make(Ground ground)
    {
        // Stalls and goods are made once here and placed as often as needed below, so a change to
        // one shows wherever it stands.
        var (red, blue, green) = (
            Stalls.Stall(Cloth.Red, Plaster.Ochre),
            Stalls.Stall(Cloth.Blue, Cloth.Red),
            Stalls.Stall(Foliage.Oak, RoofTile.Orange)
        );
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
            On(lamp, 18, 8, -110),
            Markup.Spot("fountain", At(1.2f, -4.4f), 200),
            Markup.Spot("fruit seller", At(-12.9f, 7.9f), 150),
            Markup.Spot("customer", At(-9.6f, 7.2f), -30),
            Markup.Spot("cloth seller", At(-2.3f, 12.2f), 165),
            Markup.Spot("baker", At(6.9f, 12.6f), 200),
            Markup.Spot("carter", At(11, -6), -130),
            Markup.Spot("bench", At(-4.15f, 1.35f), 90),
            Markup.Spot("inn door", ground.At(5, 287), 172),
            Markup.Path("market round", At(-9, -4), At(-7, 6), At(0, 9), At(8, 7), At(9, -3), At(4, -12), At(-4, -12)),
            Markup.Path("across the market", At(-16, -3), At(-5, -11), At(5, -11), At(12, 1), At(17, 4)),
            Markup.Path("bridge guard", Along(Valley.Road, 324, 396, 12)),
            Markup.Path("lake lane", Along(Valley.LakeLane, 24, 150, 14)),
            Markup.Path("up to the church", Along(Valley.Road, 468, 540, 12))
        );

        // Right and forward are the world's X and Z, not turned with the town. The inn door
        // bypasses this and gives its place in the world itself.
        Vector3 At(float right, float forward) => ground.At(Valley.Market + new Vector2(right, forward));

        // The height is added to that of the ground below. The third crate, at 17.8 and -3.2, is
        // midway between two others, and 0.8 lifts it on top of them.
        Part On(SceneObject thing, float right, float forward, float facing = 0, float up = 0) =>
            thing.At(At(right, forward) + new Vector3(0, up, 0)).Turned(facing);

        // On the bridge the ground lies below the deck, so points within half the bridge's length
        // of the crossing are raised to its height. The larger height counts, so that nobody sinks
        // into the ground where it is higher than the deck.
        Vector3 Walked(Vector2 place)
        {
            var point = ground.At(place);
            var onBridge = Vector2.Distance(place, Valley.Crossing.Place) < Valley.BridgeLength / 2;
            return onBridge ? point with { Y = MathF.Max(point.Y, Valley.BridgeHeight) } : point;
        }

        // The end is included only if the steps meet it: 324 to 396 by 12 gives seven points, the
        // last at 396. The step must be above zero, or the loop does not end.
        IEnumerable<Vector3> Along(Course lane, float from, float to, float step)
        {
            for (var at = from; at <= to; at += step)
                yield return Walked(lane.After(at).Place);
        }
    }
}
