namespace Vaskel.Content;

/// <summary>A lamp that shines in all directions in which nothing, such as its shade, is in the way.</summary>
public readonly record struct Lamp(Vector3 Place, Colour Colour, float Strength);

/// <summary>
/// Works out how much light reaches each spot of a room, once, as the content is built: from the sky through its
/// openings, from its lamps, and from whatever these light. What stands still gets it from a light map, all else from
/// probes.
/// </summary>
public sealed class LightBaker
{
    const int Rays = 48; // from each texel; its neighbours add theirs
    const int Glances = 16; // of these, to tell whether there is anything around at all
    const int ProbeRays = 256;
    const int Bounces = 4;
    const int MapWidth = 1024;
    const float Clear = 0.03f; // metres in front of a surface, beyond paint and labels
    const float Farthest = 1000;
    const float Bulb = 0.25f; // the radius in metres within which there is only the lamp itself

    static readonly Vector3[] ahead = Spread(Rays, share => MathF.Sqrt(1 - share)); // more towards the middle
    static readonly Vector3[] allRound = Spread(ProbeRays, share => 1 - 2 * share);

    /// <summary>The side of a texel in metres.</summary>
    public float Texel { get; init; } = 0.25f;

    /// <summary>The light of the open sky.</summary>
    public float Outside { get; init; } = 2.6f;

    /// <summary>Light that is everywhere, so that nothing is black.</summary>
    public float Least { get; init; } = 0.35f;

    public IReadOnlyList<Lamp> Lamps { get; init; } = [];

    /// <summary>Gives a finished level its light map.</summary>
    /// <param name="still">Everything that never moves.</param>
    public void Light(SceneObject level, IEnumerable<MeshRenderer> still) => Light(level, still, [], default);

    /// <summary>Gives a finished level its light map, and light probes for what moves.</summary>
    /// <param name="places">Where the probes are.</param>
    /// <param name="ambient">The level's ambient light, in whose place they are used.</param>
    public void Light(
        SceneObject level,
        IEnumerable<MeshRenderer> still,
        IReadOnlyCollection<Vector3> places,
        Colour ambient
    )
    {
        var sheet = new LightSheet(still, Texel, MapWidth);
        var space = new LitSpace(sheet.Facets);
        var (light, thrown) = LetShine(sheet, space);
        var map = new Texture2D(sheet.Width, sheet.Height) { Name = $"{level.Name}'s light", Wrap = TextureWrap.Clamp };
        for (var i = 0; i < light.Length; i++)
            map.Write(i, new(Seen(light[i]) / 2, 1));
        var indexer = level.Add<LightMapIndexer>();
        (indexer.lightMaps, indexer.lightMapData) = ([map], sheet.Apply());
        if (places.Count == 0)
            return;

        var probes = level.Add<LightProbeHelper>();
        probes.probeAsset = new LightProbes
        {
            Name = $"{level.Name}'s probes",
            probes = [.. places.Select(place => new LightProbes.Probe { place = place, light = ambient * At(place) })],
        };
        level.Add<TriggerLinks>().links =
        [
            new()
            {
                triggerEvent = "OnTriggerEnable",
                targetComponent = probes,
                targetFunction = nameof(LightProbeHelper.Assign),
            },
        ];

        Colour At(Vector3 place)
        {
            var hits = Array.ConvertAll(allRound, way => Look(sheet, space, place, way));
            var seen = Seen(Mean(hits, thrown) + LampsAt(space, place, null));
            return new Colour(seen.X, seen.Y, seen.Z);
        }
    }

    /// <returns>What falls on each texel of the map, and what each throws back; then the light of the sky, and none.</returns>
    (Vector3[] Light, Vector3[] Thrown) LetShine(LightSheet sheet, LitSpace space)
    {
        var spots = sheet.Spots.ToArray();
        var hits = new int[spots.Length][];
        var direct = new Vector3[spots.Length];
        Parallel.For(
            0,
            spots.Length,
            i =>
            {
                // Neighbours look in other directions, and their mean knows of all.
                var facing =
                    Rotation.Between(Vector3.UnitZ, spots[i].Normal)
                    * Rotation.About(Vector3.UnitZ, spots[i].Kind * 40);
                var from = spots[i].Place + spots[i].Normal * Clear;
                hits[i] = new int[Rays];
                var isOutside = true;
                for (var ray = 0; ray < Rays; ray++)
                {
                    // The first glances go in all directions.
                    var way = ray * (Rays / Glances) % Rays + ray / Glances;
                    hits[i][ray] =
                        isOutside && ray >= Glances
                            ? sheet.Sky
                            : Look(sheet, space, from, Vector3.Transform(ahead[way], facing));
                    isOutside &= hits[i][ray] == sheet.Sky;
                }
                direct[i] = LampsAt(space, from, spots[i].Normal);
            }
        );
        var light = new Vector3[sheet.Width * sheet.Height];
        var thrown = new Vector3[light.Length + 2];
        thrown[sheet.Sky] = new Vector3(Outside);
        for (var bounce = 0; bounce <= Bounces; bounce++)
        {
            Parallel.For(0, spots.Length, i => light[spots[i].Texel] = direct[i] + Mean(hits[i], thrown));
            foreach (var spot in spots)
                thrown[spot.Texel] = light[spot.Texel] * spot.Colour * spot.Colour;
        }
        return (sheet.Smooth(light), thrown);
    }

    /// <returns>The number of what lies there.</returns>
    static int Look(LightSheet sheet, LitSpace space, Vector3 from, Vector3 way) =>
        !space.Meet(from, way, Farthest, out var met) ? sheet.Sky
        : met.FromBehind ? sheet.Nothing
        : sheet.TexelAt(met.OnMap);

    static Vector3 Mean(int[] hits, Vector3[] thrown)
    {
        var sum = Vector3.Zero;
        foreach (var hit in hits)
            sum += thrown[hit];
        return sum / hits.Length;
    }

    /// <param name="normal">Null for what is lit from all round.</param>
    Vector3 LampsAt(LitSpace space, Vector3 place, Vector3? normal)
    {
        var sum = Vector3.Zero;
        foreach (var lamp in Lamps)
        {
            var way = lamp.Place - place;
            var distance = way.Length();
            way /= distance;
            var share = normal is { } up ? Vector3.Dot(way, up) : 0.5f;
            if (share > 0 && !space.Meet(place, way, distance - Bulb, out _))
                sum += ((Vector4)lamp.Colour).AsVector3() * (lamp.Strength * share / (1 + distance * distance));
        }
        return sum;
    }

    /// <summary>Light as colours have it, where half the number is a quarter of the light.</summary>
    Vector3 Seen(Vector3 light) => Vector3.SquareRoot(light + new Vector3(Least));

    static Vector3[] Spread(int count, Func<float, float> forward)
    {
        var directions = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var z = forward((i + 0.5f) / count);
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau * 0.618034f);
            var aside = MathF.Sqrt(1 - z * z);
            directions[i] = new Vector3(aside * cosine, aside * sine, z);
        }
        return directions;
    }
}
