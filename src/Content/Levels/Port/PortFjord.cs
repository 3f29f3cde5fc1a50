/*
 * Builds the land around the port and sets the sea, town, woods and birds on it. Land joins points
 * along the quays with scattered ones and takes their heights from Port.HeightAt; Town and Woods
 * then ask that ground for the height of each foot. TownLights builds the land and the plots a
 * second time, so its windows fit the houses only while both runs give the same result, which is
 * why the seeds are fixed.
 */
namespace Vaskel.Content;

/// <summary>The surroundings of the port: the sea, the mountains with their woods, and the town on the slope.</summary>
static class PortFjord
{
    const float SnowLine = 235;

    static readonly Rect area = new(-1700, -1800, 3000, 5000);
    /// <summary>
    /// Houses are scattered in here, and Woods keeps its trees out of it.
    /// </summary>
    static readonly Rect town = new(-150, 264, 290, 84);
    static readonly Vector2 middle = new(0, 170);
    static readonly Vector2 church = new(-24, 340);
    static readonly Colour moss = new(0.42f, 0.52f, 0.33f),
        heather = new(0.56f, 0.49f, 0.34f),
        rock = new(0.38f, 0.42f, 0.47f);

    public static Part Make()
    {
        var ground = Land();
        return Build.Group(
            Build.Group([.. ground.Pieces("Ground", 900, Cover).Select(piece => (Part)piece)]),
            WaterSurface.Sea(area, Port.WaterLevel, new(-70, 150)),
            Town(ground),
            Woods(ground),
            Animals.Birds(30, 7).At(-70, 30, 190)
        );
    }

    /// <summary>A lit window in most of the town's houses.</summary>
    public static Part TownLights() =>
        Build.Group([
            .. Plots(Land())
                .Select(
                    (plot, i) =>
                        Build
                            .Group(
                                Glows
                                    .Pane(1.1f, 1.4f, Glows.Warm)
                                    .At(i % 3 * 3 - 3, House.Floor + House.Storey + 0.92f, 3.42f)
                            )
                            .At(plot.Foot)
                            .Turned(plot.Facing)
                )
                .Where((_, i) => i % 5 > 0),
        ]);

    /// <summary>
    /// Scattered points on the quays or within eight metres of them are dropped, which leaves the
    /// edge there to the points of Shoreline.
    /// </summary>
    static Ground Land() =>
        new(
            [.. Shoreline(), .. Scatter.Over(area, 14, Spacing).Where(place => Port.FromQuays(place) > 8)],
            Port.HeightAt
        );

    /// <summary>The land meets the backs of the quays, and dips under them towards the water.</summary>
    static IEnumerable<Vector2> Shoreline()
    {
        var (east, north, south, west) = (Port.Terminal.XMax, Port.Terminal.YMax, Port.Terminal.Y, Port.FishQuay.X);
        // Seven corners make six sides, because the first is repeated to close the ring. On the
        // water's side the ring runs three metres inside the quays' edges, so the land's rim stays
        // hidden beneath them.
        Vector3[] round =
        [
            new(west, 0, north),
            new(east, 0, north),
            new(east, 0, south),
            new(3, 0, south),
            new(3, 0, Port.FishQuay.Y + 3),
            new(west, 0, Port.FishQuay.Y + 3),
            new(west, 0, north),
        ];
        return round
            .Zip(round[1..], (from, to) => Steelwork.Spaced(from, to, 18))
            .SelectMany(places => places)
            .Select(place => new Vector2(place.X, place.Z));
    }

    /// <summary>
    /// Points lie 15 metres apart up to 150 metres from the middle, then ever wider: at 1150 metres
    /// the spacing is 100. This saves detail on the far mountains.
    /// </summary>
    static float Spacing(Vector2 place) => 15 + MathF.Max(0, Vector2.Distance(place, middle) - 150) * 0.085f;

    static (Colour, Material) Cover(Vector3 place, Vector3 normal)
    {
        var flat = new Vector2(place.X, place.Z);
        // The order decides. Snow must come before rock, since rock takes whatever lies above 150:
        // with the noise at 0, a slope at height 300 is snow if normal.Y is 0.6 and rock if it is
        // 0.4. Moss and heather get the gentler ground that is left, with more heather higher up.
        var colour =
            place.Y < Port.WaterLevel ? rock.Lit(0.6f)
            : place.Y > SnowLine + 60 * Noise.At(flat, 160) && normal.Y > 0.5f ? Stone.Snow
            : normal.Y < 0.74f + 0.1f * Noise.At(flat, 50) || place.Y > 150 ? rock.Lit(1 + 0.16f * Noise.At(flat, 45))
            : Blend.Linear(moss, heather, 0.25f + 0.5f * Noise.At(flat, 70) + place.Y * 0.005f);
        return (colour.Lit(1 + 0.05f * Noise.At(flat * 7.3f, 11)), Surfaces.Land);
    }

    static Part Town(Ground ground)
    {
        SceneObject[] houses = [.. PortFishQuay.Paints.Select(HarbourBuildings.Dwelling)];
        var random = new Random(3);
        return Build.Group([
            Landmarks.Chapel(PortFishQuay.Paints[1]).At(ground.At(church)).Turned(160).Scaled(1.9f),
            .. Plots(ground).Select(plot => houses[random.Next(houses.Length)].At(plot.Foot).Turned(plot.Facing)),
        ]);
    }

    /// <summary>The houses thin out up the slope, and most face the water.</summary>
    static IEnumerable<(Vector3 Foot, float Facing)> Plots(Ground ground)
    {
        // Two numbers are drawn for each plot as the result is read, so read it only once; a
        // second pass would turn the houses differently. One house in four, on average, faces 270
        // degrees and the others 180, give or take 12.
        var random = new Random(4);
        return Scatter
            .Over(town, 15, _ => 15, seed: 2)
            .Where(place =>
                Vector2.Distance(place, church) > 18 && Noise.At(place, 40) > (place.Y - town.Y) / 70 - 0.95f
            )
            .Select(place => (ground.At(place), random.Next(-12, 13) + (random.Next(4) == 0 ? 270f : 180f)));
    }

    static Part Woods(Ground ground)
    {
        var (pine, birch, random) = (Trees.Pine(2), Trees.Oak(Grass.Wheat.Lit(0.88f), 3), new Random(6));
        // The height can be tested only after ground.At has found it; the limits keep trees out of
        // the sea and off the high slopes. East of x 150, a strip of 14 metres on both sides of
        // the gate road stays clear.
        return Build.Group([
            .. Scatter
                .Over(new Rect(-200, -160, 520, 620), 13, place => Noise.At(place, 75) > -0.05f ? 14 : 0, seed: 5)
                .Where(place =>
                    Port.FromQuays(place) > 10
                    && !town.Contains(place)
                    && (place.X < 150 || MathF.Abs(place.Y - Port.GateRoad) > 14)
                )
                .Select(ground.At)
                .Where(place => place.Y is > 0.5f and < 75)
                .Select(place =>
                    (random.Next(6) == 0 ? birch : pine)
                        .At(place)
                        .Turned(random.Next(360))
                        .Scaled(1.1f + random.NextSingle() * 0.8f)
                        .Shadowless()
                ),
        ]);
    }
}
