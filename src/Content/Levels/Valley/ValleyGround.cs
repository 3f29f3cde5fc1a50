/*
 * Builds the valley's ground as a net of points and gives its triangles their colours. Make lays
 * down fixed points along shores, roads, fields and circles, fills the space between with
 * scattered ones as dense as Spacing asks, and hands them to Ground with Valley.HeightAt for the
 * heights. Cover, called later for a triangle, paves the market itself and leaves the rest to
 * Kind. Several radii and widths appear both in Make and in the colour tests, so that triangle
 * edges follow the colour borders; change them together.
 */
namespace Vaskel.Content;

/// <summary>Covers the valley with triangles, and the triangles with grass, fields, rock and roads.</summary>
static class ValleyGround
{
    const float BeachWidth = 5; // half of it under water

    /// <summary>
    /// Must stay above Land: static fields are set in the order in which they are written, and
    /// Land's Make reads this one. Below it, Make would see only the default value.
    /// </summary>
    static readonly Rect area = new(-2600, -900, 5200, 3600);

    /// <summary>The ground on which the level is built and its places lie.</summary>
    public static readonly Ground Land = Make();

    static Ground Make()
    {
        // The beach lies between two lines that no other point may bend.
        Vector2[] beach = [.. Shore(-BeachWidth / 2), .. Shore(BeachWidth / 2)];
        Vector2[] edges =
        [
            .. BridgeHeads(),
            .. Circle(Valley.Ledge.Centre, Valley.Ledge.Radius, 14).Select(place => place / Valley.Ledge.Shape),
            .. Circle(Valley.Market, Valley.PavedRadius, 40),
            .. Circle(Valley.Market, Valley.MarketRadius, 24),
            .. Circle(Valley.Market, 13, 20),
            .. Circle(Valley.Market, 6, 10),
            .. Circle(Valley.Castle, 15, 12),
            .. Circle(Valley.Castle, 22, 12),
            .. Circle(Stands.Farm, Stands.FarmRadius, 22),
            .. Stands.Ledges.SelectMany(ledge => Circle(ledge.Place, 3.2f, 9).Concat(Circle(ledge.Place, 9, 11))),
            .. Valley.FarmTrack.Beside(Valley.FarmTrack.Width / 2, 7),
            .. Valley.Road.Beside(Valley.Road.Width / 2, 9),
            .. Valley.Lanes.SelectMany(lane => lane.Beside(lane.Width / 2, 8)),
            .. Valley.Fields.SelectMany(field => field.Border(12)),
        ];
        var places = new List<Vector2>();
        foreach (var edge in beach.Concat(edges.Where(IsOffBeach)))
        {
            // Drops an outline point closer than 2 to one already taken, so the earlier outline
            // wins where two meet. The beach comes first and thus has precedence.
            if (area.Contains(edge) && !places.Exists(other => Vector2.DistanceSquared(edge, other) < 4))
                places.Add(edge);
        }
        var fixedCount = places.Count;
        foreach (var place in Scatter.Over(area, 2, Spacing))
        {
            // Scattered points keep 0.55 of the local spacing away from the fixed ones, 22 where
            // the spacing is 40. Only the first fixedCount places are searched, so scattered
            // points are not compared with each other here.
            var least = Spacing(place) * 0.55f;
            if (
                IsOffBeach(place)
                && places.FindIndex(0, fixedCount, edge => Vector2.DistanceSquared(edge, place) < least * least) < 0
            )
                places.Add(place);
        }
        return new Ground(places, Valley.HeightAt);
    }

    /// <summary>The look of a triangle, by its middle and the direction that it faces.</summary>
    public static (Colour, Material) Cover(Vector3 place, Vector3 normal, ValleyTown town)
    {
        var flat = new Vector2(place.X, place.Z);
        var fromMarket = Vector2.Distance(flat, Valley.Market);
        // Paving is decided before Kind is asked, so it covers roads that run into the market. The
        // darker ring from 6 to 13 matches two circles in Make.
        if (fromMarket < Valley.PavedRadius)
            return (fromMarket is > 6 and < 13 ? Stone.Light.Lit(0.93f) : Stone.Light, Surfaces.Masonry);
        return (Kind(flat, place.Y, normal.Y, town).Lit(1 + 0.05f * Noise.At(flat * 7.3f, 11)), Surfaces.Land);
    }

    /// <summary>The ground meets the bridge in straight lines, so that nobody stumbles there.</summary>
    static IEnumerable<Vector2> BridgeHeads()
    {
        var (place, along) = Valley.Crossing;
        var right = new Vector2(along.Y, -along.X) * (Valley.Road.Width / 2 + 0.5f);
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var beyond in (int[])[-1, 4])
            {
                // Each end gets a pair of points 1 inside the bridge and a pair 4 beyond it: for a
                // length of 20 they lie at 9 and 14 from the middle, on both sides.
                var end = place + along * (side * (Valley.BridgeLength / 2 + beyond));
                yield return end + right;
                yield return end - right;
            }
        }
    }

    /// <summary>Points along river and lake, at a distance from the water's edge.</summary>
    static IEnumerable<Vector2> Shore(float distance) =>
        Valley
            .River.Beside(Valley.River.Width / 2 + distance, 7)
            .Concat(Circle(Valley.Lake.Centre, Valley.Lake.Radius + distance, 70))
            .Where(place => MathF.Abs(Valley.FromShore(place) - distance) < 0.3f);

    /// <summary>
    /// Keeps points at least 6 from the shore, which leaves 3.5 clear beyond each beach line at
    /// 2.5.
    /// </summary>
    static bool IsOffBeach(Vector2 place) => MathF.Abs(Valley.FromShore(place)) > BeachWidth / 2 + 3.5f;

    static IEnumerable<Vector2> Circle(Vector2 centre, float radius, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Starts at positive y and turns towards positive x: a count of 4 gives (0, 1), (1,
            // 0), (0, -1), (-1, 0). The first point is not repeated at the end.
            var (sine, cosine) = MathF.SinCos(MathF.Tau * i / count);
            yield return centre + new Vector2(sine, cosine) * radius;
        }
    }

    /// <summary>Fine under the player's feet and in the town, coarse far away and behind.</summary>
    static float Spacing(Vector2 place)
    {
        var position = 2 + Vector2.Distance(place, Vector2.Zero) * 0.24f;
        var town = 12 + MathF.Max(0, Vector2.Distance(place, new Vector2(20, 290)) - 110) * 0.16f;
        var far = 80 + MathF.Max(0, Vector2.Distance(place, new Vector2(0, 300)) - 800) * 0.12f;
        var slopes = Stands.Ledges.Min(ledge => 5 + Vector2.Distance(place, ledge.Place) * 0.16f);
        // The finest demand wins. At (20, 290) the position alone would allow about 72, but the
        // town asks for 12. Beyond 800 from (0, 300), far rises above 80.
        return MathF.Min(MathF.Min(position, town), MathF.Min(slopes, far));
    }

    /// <summary>
    /// The first match wins, so the order is the precedence: sand comes before roads, and the river
    /// bed stays sand where the road crosses. Despite its name, steepness is the upward part of the
    /// normal: 1 on flat land, less on slopes.
    /// </summary>
    static Colour Kind(Vector2 place, float height, float steepness, ValleyTown town)
    {
        if (Valley.FromLedge(place) < -1.7f)
            return Blend.Linear(Earth.Road, Earth.Soil, 0.4f + 0.4f * Noise.At(place, 2));
        if (Valley.FromShore(place) < BeachWidth / 2)
            return Earth.Sand;
        if (Valley.Road.From(place).Distance < Valley.Road.Width / 2)
            return Earth.Road;
        if (Array.Exists(Valley.Lanes, lane => lane.From(place).Distance < lane.Width / 2))
            return Earth.Road;
        if (Vector2.Distance(place, Stands.Farm) < Stands.FarmRadius - 1 || Valley.FarmTrack.From(place).Distance < 2)
            return Blend.Linear(Earth.Road, Earth.Soil, 0.25f + 0.25f * Noise.At(place, 9));
        if (Array.Find(Valley.Fields, field => field.Contains(place)) is { } field)
            return field.Crop;
        if (!town.IsFree(place, 6))
            return Blend.Linear(Earth.Road, Grass.Dry, 0.3f + 0.5f * Noise.At(place, 16));
        // Grass gets drier with height: nothing is added at 20, and 0.4 at 70.
        var high = (height - 20) * 0.008f;
        var grass = Blend.Linear(Grass.Fresh, Grass.Dry, 0.45f + 0.5f * Noise.At(place, 60) + high);
        if (height > 400 + 90 * Noise.At(place, 400))
            return Stone.Snow;
        // Without noise, rock begins where the normal's upward part falls below about 0.66, a
        // slope of some 49 degrees.
        var rock = (0.74f - steepness) * 6 + Noise.At(place, 30) * 0.6f;
        return rock > 0.5f ? Blend.Linear(Stone.Plain, Stone.Light, 0.4f + 0.6f * Noise.At(place, 40)) : grass;
    }
}
