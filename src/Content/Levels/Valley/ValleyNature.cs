/*
 * Plants trees, bushes and rocks over the valley in several passes, each with its own area,
 * spacing and choice of kinds. The spacing functions return 0 where a pass should leave the land
 * empty. Each place then goes through Add, which refuses it if IsFree or the town objects. The
 * passes share one random sequence, so adding or reordering a pass changes the plants after it;
 * the castle's crags have a sequence of their own.
 */
namespace Vaskel.Content;

/// <summary>Woods on the ridges, gardens in the town, bushes and rocks between.</summary>
static class ValleyNature
{
    static readonly Rect land = new(-480, -120, 960, 900);

    public static Part Make(Ground ground, ValleyTown town)
    {
        var random = new Random(7);
        SceneObject[] pines = [Trees.Pine(1), Trees.Pine(5)];
        var green = Trees.Oak(Foliage.Oak.Lit(1.06f), 1);
        // The green oak is listed twice, so one oak in three is autumnal here. Later passes take
        // oaks[0] and oaks[1] to get green ones only.
        SceneObject[] oaks = [green, green, Trees.Oak(Foliage.Autumn, 9)];
        SceneObject[] bushes = [Trees.Bush(Foliage.Oak, 1), Trees.Bush(Foliage.Olive, 2)];
        SceneObject[] rocks = [Rocks.Boulder(1), Rocks.Boulder(2), Rocks.Outcrop(1)];
        var cypress = Trees.Cypress();
        var olive = Trees.Olive();
        var plants = new List<Part>();

        foreach (var place in Scatter.Over(land, 9, WoodSpacing, seed: 3))
            Add(pines, place, 1, 1.8f);
        foreach (var place in Scatter.Over(land, 16, GroveSpacing, seed: 4))
            Add(random.Next(3) == 0 ? bushes : oaks, place, 0.8f, 1.25f);
        foreach (var place in Scatter.Over(land, 20, BushSpacing, seed: 5))
            Add(random.Next(3) == 0 ? rocks : bushes, place, 0.7f, 1.4f);
        foreach (var place in Scatter.Over(new Rect(-60, 230, 220, 200), 11, _ => 11, seed: 9))
        {
            // Keeps places that fail the town's test at 13, while Add requires them to pass it at
            // 4. Garden plants therefore stand in the belt between the two margins.
            if (!town.IsFree(place, 13)) // leaves room for gardens behind the houses
                Add([cypress, olive, olive, oaks[0], bushes[0]], place, 0.7f, 1.05f);
        }
        foreach (var place in Valley.Road.Beside(Valley.Road.Width / 2 + 2.5f, 11))
        {
            // Cypresses line only two stretches of the road, with a gap from 350 to 380.
            if (place.Y is > 300 and < 350 || place.Y is > 380 and < 520)
                Add([cypress], place, 0.8f, 1.2f);
        }
        foreach (var place in Scatter.Over(new Rect(-80, 540, 420, 220), 24, HillSpacing, seed: 10))
            Add([oaks[0], oaks[1], cypress, bushes[0]], place, 1.1f, 1.8f);
        foreach (var place in Scatter.Over(new Rect(-260, -10, 200, 170), 17, SlopeSpacing, seed: 11))
            Add([oaks[0], oaks[1], pines[0], pines[1], bushes[0]], place, 0.9f, 1.6f);
        foreach (var place in Scatter.Over(new Rect(-30, 470, 300, 60), 17, _ => 17, seed: 6))
            Add([olive], place, 1.1f, 1.5f);
        return Build.Group([.. plants, .. CastleRock(ground)]);

        void Add(SceneObject[] kinds, Vector2 place, float least, float most)
        {
            // Kind and size are drawn before the test and the turning after it, so a refused place
            // still uses up two random numbers. Moving the test up would change the whole
            // planting.
            var plant = kinds[random.Next(kinds.Length)];
            var size = least + random.NextSingle() * (most - least);
            if (!IsFree(place) || !town.IsFree(place, 4))
                return;
            var planted = plant.At(ground.At(place)).Turned(random.Next(360)).Scaled(size);
            // The slope on the left lies in its own shadow.
            plants.Add(place.X < -110 ? planted.Shadowless() : planted);
        }
    }

    /// <summary>Crags on the side of the castle's mound that the marksman sees.</summary>
    static IEnumerable<Part> CastleRock(Ground ground)
    {
        var (crag, random) = (Rocks.Outcrop(4), new Random(5));
        // Twelve steps from 70 to 257 degrees, where 0 points to positive y and 90 to positive x.
        // The arc thus passes through negative y, the side towards the shooting position.
        for (var degrees = 70; degrees < 260; degrees += 17)
        {
            var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
            var place = Valley.Castle + new Vector2(sine, cosine) * random.Next(17, 27);
            var size = 0.9f + random.NextSingle() * 1.6f;
            // A crag sinks by as much as its scale, 0.9 to 2.5, so that bigger ones sit deeper.
            var sunk = ground.At(place) - Vector3.UnitY * size;
            // Leaves out crags in front of the terrace and up to 9 behind its middle, within 23 to
            // either side.
            if (place.Y < Stands.TerraceMiddle.Y + 9 && MathF.Abs(place.X - Stands.TerraceMiddle.X) < 23)
                continue;
            yield return crag.At(sunk).Turned(random.Next(360)).Scaled(size);
        }
    }

    static float WoodSpacing(Vector2 place)
    {
        var height = Valley.HeightAt(place);
        var steep =
            height > 16 + 8 * Noise.At(place, 50)
            && (place.Y < -14 || Vector2.Distance(place, new Vector2(0, 20)) > 95);
        // Ahead of the position, woods thicken to the sides: at an x of 250 the noise gets 0.6
        // added, at 50 it gets 0.6 taken away. Behind it, the bonus is a flat 0.3.
        var wooded = Noise.At(place, 110) + (place.Y < -14 ? 0.3f : (MathF.Abs(place.X) - 150) * 0.006f);
        return steep && wooded > 0 && place.Y < 560 ? 13 + place.Y * 0.016f : 0;
    }

    /// <summary>
    /// The &amp;&amp; binds first: the strip from 3 to 22 off the shore qualifies at any height,
    /// and other land only below 16 and where the noise is high.
    /// </summary>
    static float GroveSpacing(Vector2 place) =>
        Valley.FromShore(place) is > 3 and < 22 || Noise.At(place, 60) > 0.45f && Valley.HeightAt(place) < 16 ? 23 : 0;

    /// <summary>Clumps on the slope behind the town, and a ring around the chapel.</summary>
    static float HillSpacing(Vector2 place) =>
        Vector2.Distance(place, Valley.Chapel) < 34 || Noise.At(place, 70) > 0.25f ? 25 : 0;

    /// <summary>Clumps on the slope to the left of the shooting position.</summary>
    static float SlopeSpacing(Vector2 place) => Noise.At(place, 48) > 0.05f ? 18 : 0;

    static float BushSpacing(Vector2 place) =>
        Noise.At(place, 35) > 0.1f && place.Y < 420 && Vector2.Distance(place, Valley.Market) > 110 ? 24 : 0;

    /// <summary>Whether it is too steep for anything to take root.</summary>
    static bool IsSheer(Vector2 place)
    {
        const float steepest = 1.1f; // metres up for each metre along
        const float step = 3;
        var (east, north) = (new Vector2(step, 0), new Vector2(0, step));
        // Height differences across 6 units each way, so the limit is 6.6: rises of 4 and 6 make
        // about 7.2, which is too steep.
        var rise = new Vector2(
            Valley.HeightAt(place + east) - Valley.HeightAt(place - east),
            Valley.HeightAt(place + north) - Valley.HeightAt(place - north)
        );
        return rise.Length() > 2 * step * steepest;
    }

    /// <summary>
    /// Besides wild and not too steep land, this keeps the lookout, the stands' view, the targets
    /// and the shooting position at the origin clear.
    /// </summary>
    static bool IsFree(Vector2 place) =>
        Valley.IsWild(place)
        && !IsSheer(place)
        && Vector2.Distance(place, Lookout.Foot) > 9
        && !Stands.IsInView(place)
        && !ValleyTargets.IsInTheWay(place)
        && Vector2.Distance(place, Vector2.Zero) > 14;
}
