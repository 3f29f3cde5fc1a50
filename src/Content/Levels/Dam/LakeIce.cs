namespace Vaskel.Content;

/// <summary>The ice on the lake: bare and white patches, cracks, and ridges where it has been pushed up.</summary>
static class LakeIce
{
    static readonly Colour bare = Winter.Ice with { A = 0 };

    /// <summary>Fresh ice over open water.</summary>
    static readonly Colour thin = new(0.13f, 0.36f, 0.46f);

    /// <summary>The ends of each crack, and the metres across its widest place.</summary>
    static readonly (Vector2 From, Vector2 To, float Width)[] cracks =
    [
        (new(-44, 56), new(24, 66), 1.1f),
        (new(-38, 98), new(44, 74), 1.5f),
        (new(6, 56), new(27, 118), 0.8f),
        (new(-62, 82), new(-22, 122), 1),
    ];

    /// <summary>From the ladder of the intake tower through the ridges to the camp.</summary>
    static readonly Course trail = new(
        width: 2.2f,
        new(-12, 52),
        new(-11.8f, 67),
        new(-11.5f, 86),
        new(-8.5f, 104),
        new(-13, 117),
        new(-10, 136)
    );

    public static Part Make() => Build.Group(Surface(), Marks(), Ridges());

    /// <summary>Bare where the wind has swept it, white elsewhere. It reaches into the banks and the dam.</summary>
    static SceneObject Surface()
    {
        Vector2[] places =
        [
            .. Enumerable
                .Range(-11, 23)
                .Select(i => DamWall.At(i * 7, 3))
                .Select(place => new Vector2(place.X, place.Z)),
            .. Scatter
                .Over(new(-330, 0, 600, 800), 6, Spacing)
                .Where(place => DamWall.Upstream(place) > 7 && Gorge.IsUnderIce(place, margin: 14)),
        ];
        var floes = Triangulation
            .Of(places)
            .Select(triangle => (Vector2[])[places[triangle.A], places[triangle.B], places[triangle.C]])
            .Where(corners => DamWall.Upstream((corners[0] + corners[1] + corners[2]) / 3) > 3)
            .Select(corners =>
                Build
                    .Side(
                        Look((corners[0] + corners[1] + corners[2]) / 3),
                        [.. corners.Select(corner => new Vector3(corner.X, Reservoir.Level, corner.Y))]
                    )
                    .Of(Surfaces.Ice)
            );
        return Build.Object(
            "Ice",
            Build.Group([.. floes]),
            Build.SmallParts(0.06f),
            Build.Solid(),
            Build.MadeOf("Glass"),
            Build.Shadowless()
        );

        static float Spacing(Vector2 place) => 6.5f + MathF.Max(0, Vector2.Distance(place, new(0, 90)) - 60) * 0.13f;

        // The drifts lie askew, so that none shows a level edge to those who look along the lake.
        static Colour Look(Vector2 place)
        {
            var drift = Noise.At(new(0.4f * (place.X - 0.6f * place.Y), place.Y + 0.45f * place.X), 20);
            return Blend.Linear(bare, Winter.Snow, 0.3f + 1.1f * drift + 0.14f * Noise.At(place * 5, 7));
        }
    }

    /// <summary>
    /// The ends of the ridges, where nobody runs. What lies between is <see cref="Lake.Slabs"/>. The far one has none on
    /// the right, since duellists shoot across there.
    /// </summary>
    static Group Ridges()
    {
        var random = new Random(3);
        SceneObject[] slabs = [Winter.IceSlabs(3), Winter.IceSlabs(4)];
        return Build.Group([
            .. Ridge(66, -52, -34),
            .. Ridge(66, 9, 45),
            .. Ridge(85, -58, -36),
            .. Ridge(105, -56, -33),
        ]);

        IEnumerable<Part> Ridge(float forward, float left, float right)
        {
            for (var x = left; x < right; x += random.Next(5, 9))
                yield return slabs[random.Next(2)]
                    .At(x, Reservoir.Level, forward + random.Next(-3, 4))
                    .Turned(random.Next(-30, 30))
                    .Scaled(0.6f + random.NextSingle() * 0.5f);
        }
    }

    /// <summary>Cracks, the snow plough's tracks, and poles for those who can't see them.</summary>
    static SceneObject Marks()
    {
        const float track = 0.55f;
        const float step = 3;
        return Build.SmallObject(
            "Marks on the ice",
            Build.Group([.. cracks.Select((crack, i) => Crack(crack, seed: i, Winter.Snow, rim: 0.25f))]),
            Build.Group([.. cracks.Select((crack, i) => Crack(crack, seed: i, thin, rim: 0).At(y: 0.02f))]),
            Build.Several((int)(trail.Length / step) * 2, i => Track(i / 2 * step, i % 2 * 2 - 1)),
            Build.Group([
                .. trail
                    .Beside(trail.Width, 13)
                    .Where(place => place.Y < 95)
                    .Select(place => Winter.Pole().At(On(place))),
            ]),
            Build.SmallParts(0.12f),
            Build.Shadowless()
        );

        static Shape Track(float metres, int side)
        {
            var (from, to) = (trail.After(metres), trail.After(metres + step));
            return Build
                .Side(
                    Blend.Linear(Winter.Trodden, Winter.Ice, 0.7f),
                    Edge(from, side, -track),
                    Edge(to, side, -track),
                    Edge(to, side, track),
                    Edge(from, side, track)
                )
                .At(y: 0.01f);
        }

        static Vector3 Edge((Vector2 Place, Vector2 Along) at, int side, float width) =>
            On(at.Place + new Vector2(at.Along.Y, -at.Along.X) * (side * trail.Width / 2 + width / 2));
    }

    /// <param name="rim">By how much it is wider on either side.</param>
    static Shape Crack((Vector2 From, Vector2 To, float Width) crack, int seed, Colour colour, float rim)
    {
        const float step = 4;
        var random = new Random(seed);
        var along = (crack.To - crack.From).Normalised();
        var aside = new Vector2(along.Y, -along.X);
        var count = (int)(Vector2.Distance(crack.From, crack.To) / step);
        var edges = Enumerable
            .Range(0, count + 1)
            .Select(i =>
            {
                var middle = crack.From + along * (i * step) + aside * (random.NextSingle() * 3);
                var half = crack.Width / 2 * MathF.Sin(MathF.PI * i / count) * (0.4f + 0.6f * random.NextSingle());
                return (Left: On(middle - aside * (half + rim)), Right: On(middle + aside * (half + rim)));
            })
            .ToList();
        return Build.Merge([
            .. edges.Zip(edges.Skip(1), (from, to) => Build.Side(colour, from.Left, to.Left, to.Right, from.Right)),
        ]);
    }

    static Vector3 On(Vector2 place) => new(place.X, Reservoir.Level + 0.02f, place.Y);
}
