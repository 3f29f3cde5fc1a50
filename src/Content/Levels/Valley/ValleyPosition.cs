/*
 * Builds the marksman's nest around the origin, with the plants that frame the view. The hut's
 * pieces are set relative to its floor and raised together, while flag, bushes, trees and tufts
 * each take their height from the ground. Meadow and Frame plant directly, without the checks that
 * ValleyNature makes, so their places must be chosen to leave the view open.
 */
namespace Vaskel.Content;

/// <summary>The shooting position: a ruined shepherd's hut on a ledge, with sandbags for a front wall.</summary>
static class ValleyPosition
{
    public static Part Make(Ground ground)
    {
        var (wall, other) = (Cover.BrokenWall(), Cover.BrokenWall(2));
        // The inner group is lifted to Valley.PositionHeight as a whole, so heights inside it
        // count from the floor: the sandbags at -0.1 are sunk a little into it.
        return Build.Group(
            Build
                .Group(
                    Cover.Sandbags(2.9f, 3).At(-0.9f, -0.1f, 2.05f).Turned(-5).Shadowless(),
                    Cover.Sandbags(1.5f, 3, seed: 2).At(1.35f, -0.1f, 2).Turned(10).Shadowless(),
                    Cover.Mat(Cloth.OliveDrab).At(-0.1f, 0, 0.35f).Turned(4),
                    wall.At(2.75f, 0, 0.7f).Turned(-80),
                    other.At(-3.4f, 0, -3).Turned(-80),
                    Goods.Crate(Cloth.OliveDrab).At(-2.1f, 0, 1).Turned(24).Scaled(0.6f)
                )
                .At(y: Valley.PositionHeight),
            Cover.WindFlag(2.6f, Cloth.Red).At(ground.At(-4.6f, 8.5f)).Turned(-20),
            Trees.Bush(Foliage.Oak, 3).At(ground.At(4.9f, 5.4f)).Turned(40),
            Trees.Bush(Foliage.Olive, 4).At(ground.At(-5.6f, 6.4f)),
            Meadow(ground),
            Frame(ground)
        );
    }

    /// <summary>Trees on the slope below, on both sides of the view.</summary>
    static Part Frame(Ground ground)
    {
        SceneObject[] pines = [Trees.Pine(1), Trees.Pine(5)];
        (float X, float Z, float Size)[] places =
        [
            (-25, 31, 1.7f),
            (-31, 38, 2),
            (-34, 29, 1.5f),
            (-38, 47, 2.1f),
            (-45, 40, 1.7f),
            (34, 36, 1.6f),
            (41, 45, 1.9f),
        ];
        // The index alternates the two pines and turns each 70 degrees further: the tree at index
        // 3 is the second pine, turned by 210.
        return Build.Group([
            .. places.Select(
                (tree, i) => (Part)pines[i % 2].At(ground.At(tree.X, tree.Z)).Turned(i * 70).Scaled(tree.Size)
            ),
        ]);
    }

    static Part Meadow(Ground ground)
    {
        SceneObject[] grass =
        [
            Grasses.Tuft(Grass.Plain, 0.45f, 1),
            Grasses.Tuft(Grass.Dry, 0.6f, 2),
            Grasses.Tuft(Grass.Fresh, 0.4f, 3),
            Grasses.Flowers(Cloth.Red, 1),
            Grasses.Flowers(Plaster.White, 2),
        ];
        var random = new Random(3);
        var tufts = new List<Part>();
        foreach (var place in Scatter.Over(new Rect(-34, -6, 68, 46), 0.7f, Spacing, seed: 8))
        {
            // Two picks in 16 give flowers, kinds 3 and 4; otherwise a second draw chooses among
            // the three grasses. One tuft in eight is thus a flower on average.
            var kind = random.Next(16) is var pick && pick < 2 ? 3 + pick : random.Next(3);
            tufts.Add(
                grass[kind].At(ground.At(place)).Turned(random.Next(360)).Scaled(0.8f + random.NextSingle() * 0.7f)
            );
        }
        return Build.Group([.. tufts]);
    }

    /// <summary>Dense on the ledge's edge, where it stands out against the valley; none on the trodden floor.</summary>
    static float Spacing(Vector2 place)
    {
        var distance = place.Length();
        // The && binds first: bare land is a circle of radius 3 plus a strip 8 wide that runs from
        // 2.2 in front of the origin back to the area's edge.
        if (distance < 3 || place.Y < 2.2f && MathF.Abs(place.X) < 4)
            return 0;
        // Tufts thin out with distance: at 10 the spacing is 1.4 inside the noise's clumps and 2.2
        // outside them.
        return 0.7f + distance * 0.07f + (Noise.At(place, 5) > 0.1f ? 0 : 0.8f);
    }
}
