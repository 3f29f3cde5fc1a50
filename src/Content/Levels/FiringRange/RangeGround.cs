/*
 * Chooses the points for the valley's triangles and the colour of each place. Make lays rows of
 * points along roads and river, then fills up with scattered ones as densely as Spacing says.
 * Cover takes its colour from Kind and varies the brightness a little.
 */
namespace Vaskel.Content;

/// <summary>Covers the valley with triangles, and these with grass, fields, rock and roads.</summary>
static class RangeGround
{
    public static Ground Make()
    {
        var edges = new List<Vector2>();
        edges.AddRange(Valley.Road.Beside(Valley.Road.Width / 2, 7));
        edges.AddRange(Valley.LakeLane.Beside(Valley.LakeLane.Width / 2, 6));
        edges.AddRange(Valley.River.Beside(Valley.River.Width / 2 - 3, 14));
        // With the row before, this puts points on both sides of the bank's edge, 5 metres apart.
        edges.AddRange(Valley.River.Beside(Valley.River.Width / 2 + 2, 14));
        edges.RemoveAll(place => !area.Contains(place));
        var places = new List<Vector2>(edges);
        foreach (var place in Scatter.Over(area, 2, Spacing))
        {
            // Keeps slivers away from the rows: at the origin Spacing is 2, so 1.1 metres stay
            // free; in the town's middle it is 7, so 3.85.
            var least = Spacing(place) * 0.55f;
            if (!edges.Exists(edge => Vector2.DistanceSquared(edge, place) < least * least))
                places.Add(place);
        }
        return new Ground(places, Valley.HeightAt);
    }

    static readonly Rect area = new(-700, -260, 1400, 1420);

    /// <summary>Fine under the player's feet and in the town, coarse far away and behind.</summary>
    static float Spacing(Vector2 place)
    {
        var position = 2 + Vector2.Distance(place, Vector2.Zero) * 0.16f;
        var town = 7 + MathF.Max(0, Vector2.Distance(place, new Vector2(20, 280)) - 110) * 0.11f;
        return MathF.Min(MathF.Min(position, town), 60);
    }

    public static Colour Cover(Vector3 place, Vector3 normal)
    {
        var flat = new Vector2(place.X, place.Z);
        var shade = 1 + 0.05f * Noise.At(flat * 7.3f, 11);
        return Kind(flat, place.Y, normal.Y).Lit(shade);
    }

    static Colour Kind(Vector2 place, float height, float steepness)
    {
        // The first match wins, so sand near the water goes before road, and road before rock.
        if (height < Valley.WaterLevel + 0.9f)
            return Earth.Sand;
        if (Valley.Road.From(place).Distance < Valley.Road.Width / 2)
            return Earth.Road;
        if (Valley.LakeLane.From(place).Distance < Valley.LakeLane.Width / 2)
            return Earth.Road;
        if (Vector2.Distance(place, Valley.Market) < 19)
            return Stone.Light;
        // This is the normal's Y, so less means steeper: 0.72 is about 44 degrees.
        if (steepness < 0.72f)
            return Stone.Plain;
        // With a noise of 0, a height of 20 gives 0.5 and one of 70 gives 0.9.
        var dry = 0.5f + 0.5f * Noise.At(place, 60) + (height - 20) * 0.008f;
        return Blend.Linear(Grass.Fresh, Grass.Dry, dry);
    }
}
