/*
 * Chooses the points from which the gorge's ground is made, and the colour of each triangle. Make
 * first lines up points along roads, terraces and river banks, then fills the space between them
 * as densely as Spacing asks, and passes them all to Ground with Gorge.HeightAt for the heights.
 * Cover works apart from that: it takes a triangle's middle and normal and leaves the choice of
 * colour to Kind.
 */
namespace Vaskel.Content;

/// <summary>Covers the gorge with triangles, and the triangles with snow, rock and road.</summary>
static class GorgeGround
{
    static readonly Rect area = new(-1900, -2300, 3900, 4400);

    public static Ground Make()
    {
        List<Vector2> edges = [];
        // The two river lines lie 1.5 m either side of its edge, just where Gorge.HeightAt starts
        // and ends the bank's slope. The road's line is the limit that Kind uses for asphalt.
        IEnumerable<Vector2> wanted =
        [
            .. Gorge.Road.Beside(Gorge.Road.Width / 2, 8),
            .. Gorge.Terraces.SelectMany(terrace => terrace.Border(7)),
            .. Gorge.River.Beside(Gorge.River.Width / 2 + 1.5f, 10),
            .. Gorge.River.Beside(Gorge.River.Width / 2 - 1.5f, 10),
        ];
        // Earlier lines win: a point closer than 1.5 m to one already kept is dropped, so road
        // comes before terraces, and terraces before the river.
        foreach (var edge in wanted)
        {
            if (IsClearOf(edges, edge, 1.5f))
                edges.Add(edge);
        }
        // Each pass returns 0 for places that belong to another band, so none is filled twice.
        // Round the dam, Spacing reaches 25 about 246 m from (30, -30) and 80 at about 653 m; the
        // smaller rectangles must go on covering those circles if it changes.
        var between = Scatter
            .Over(area, 80, place => Spacing(place) is >= 80 and var far ? far : 0)
            .Concat(
                Scatter.Over(
                    new(-900, -900, 1800, 1800),
                    25,
                    place => Spacing(place) is >= 25 and < 80 and var middling ? middling : 0
                )
            )
            .Concat(Scatter.Over(new(-260, -330, 600, 640), 3, place => Spacing(place) is < 25 and var near ? near : 0))
            .Where(place => IsClearOf(edges, place, 3) && !Gorge.IsUnderIce(place, margin: -16));
        return new Ground([.. edges, .. between], Gorge.HeightAt);

        static bool IsClearOf(List<Vector2> edges, Vector2 place, float by) =>
            !edges.Exists(edge => Vector2.DistanceSquared(edge, place) < by * by);
    }

    /// <summary>The look of a triangle, by its middle and the direction that it faces.</summary>
    public static (Colour, Material) Cover(Vector3 place, Vector3 normal)
    {
        var flat = new Vector2(place.X, place.Z);
        return (Kind(flat, place.Y, normal.Y).Lit(1 + 0.025f * Noise.At(flat * 7.3f, 11)), Surfaces.Land);
    }

    /// <summary>Fine under the player's feet and round the dam, coarse far away.</summary>
    static float Spacing(Vector2 place)
    {
        // At 30 m from the crag's foot this reaches 8, the finest that the dam asks for.
        var crag = 3.2f + Vector2.Distance(place, Vantages.CragFoot) * 0.16f;
        var dam = 8 + MathF.Max(0, Vector2.Distance(place, new Vector2(30, -30)) - 120) * 0.135f;
        return MathF.Min(MathF.Min(crag, dam), 80 + place.Length() * 0.012f);
    }

    /// <summary>
    /// The order of the tests counts: road beats terrace, and terrace beats river bed and rock.
    /// </summary>
    static Colour Kind(Vector2 place, float height, float flatness)
    {
        if (Gorge.Road.From(place).Distance < Gorge.Road.Width / 2)
            return Blend.Linear(Concrete.Asphalt, Winter.Trodden, 0.55f);
        var within = MathF.Max(Gorge.Works.Within(place), Gorge.Station.Within(place));
        if (within >= 0)
        {
            // Trodden snow fades in over the first 14 m from the edge, so it has half its strength
            // at 7 m.
            var trodden = 0.45f - 0.5f * Noise.At(place, 14);
            return Blend.Linear(Winter.Snow, Winter.Trodden, trodden * MathF.Min(within / 14, 1)); // no straight edge
        }
        if (height < Gorge.RiverLevel + 0.6f)
            return Winter.Slate;
        var high = Math.Clamp((height - 50) / 150, 0, 1); // up there the snow clings to steeper slopes
        // Without noise, rock shows below a flatness of 0.68, or slopes over about 47 degrees;
        // from height 200 up it takes 0.62, about 52 degrees.
        var rock = (0.68f - 0.06f * high - flatness) * 5 + Noise.At(place, 11 + high * 40) * (0.6f + 0.5f * high);
        var warm = 0.5f + 0.5f * MathF.Sin(height * 0.35f + 2 * Noise.At(place, 50)); // in layers
        return rock > 0 ? Blend.Linear(Winter.Slate, Stone.Plain.Lit(0.86f), warm * 0.7f) : Winter.Snow;
    }
}
