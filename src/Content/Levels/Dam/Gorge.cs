namespace Vaskel.Content;

/// <summary>The land round the dam: the gorge, the shoulder with the radar station, and the peaks.</summary>
/// <remarks>The dam stands across the origin, with its lake forward along z. The works lie at height 0.</remarks>
static class Gorge
{
    public const float RiverLevel = -1.3f;

    public static readonly Course River = new(
        width: 11,
        new(27, 4),
        new(28, -50),
        new(31, -120),
        new(22, -200),
        new(44, -300),
        new(10, -460),
        new(60, -700)
    );

    public static readonly Course Road = new(
        width: 7,
        new(-8, -86),
        new(-9, -104),
        new(-14, -128),
        new(-3, -162),
        new(-12, -200),
        new(-4, -290),
        new(-30, -440)
    );

    public static readonly Terrace Works = new(new(-42, -90, 60, 76), 0, Slope: 6);
    public static readonly Terrace Station = new(new(88, -2, 70, 64), 42, Slope: 14);

    /// <summary>Areas where the ground is level. Each cuts into the earlier ones.</summary>
    public static readonly Terrace[] Terraces =
    [
        Works,
        Station,
        new(new(66, -7, 10, 14), DamWall.Height - 0.05f, Slope: 9), // where the dam meets the land
        new(new(-76, -8, 10, 14), DamWall.Height - 0.05f, Slope: 4),
        new(new(115, -83, 7, 6), Vantages.CragHeight, Slope: 7),
    ];

    // Both are measured in metres forward.
    static readonly KeyframeCurve middle = KeyframeCurve.Linear(
        (-900, 40),
        (-300, 14),
        (-120, 0),
        (100, 0),
        (700, -90)
    );
    static readonly KeyframeCurve halfWidth = KeyframeCurve.Linear(
        (-900, 150),
        (-260, 58),
        (-110, 52),
        (-45, 49),
        (-10, 37),
        (18, 37),
        (75, 52),
        (130, 105),
        (260, 150),
        (520, 110),
        (700, 0),
        (900, -120)
    );

    /// <summary>Height by metres from the floor's edge: a cliff, a shoulder, and the foot of the mountains.</summary>
    static readonly KeyframeCurve flank = KeyframeCurve.Linear(
        (0, 0),
        (6, 2.5f),
        (12, 18),
        (22, 21),
        (28, 36),
        (60, 42),
        (135, 47),
        (280, 85),
        (900, 110)
    );

    static readonly Ridge[] mountains =
    [
        new(width: 105, new(-190, 80, -260), new(-158, 92, -70), new(-138, 84, 30), new(-260, 120, 220)),
        new(width: 44, new(119, 22, -86), new(150, 30, -125)), // the crag above the station
        new(width: 190, new(340, 90, -200), new(390, 115, 60), new(420, 80, 330)),
        new(width: 330, new(-600, 190, 420), new(-520, 150, 800)),
        new(width: 620, new(230, 520, 1700), new(290, 470, 1800)), // the horn at the head of the lake
        new(width: 520, new(-950, 300, 1350), new(-520, 350, 1650), new(-200, 200, 1800)),
        new(width: 520, new(720, 200, 1100), new(1100, 340, 1350), new(1500, 300, 700), new(1400, 260, -200)),
        new(width: 520, new(-1250, 320, 500), new(-1100, 280, -300), new(-800, 300, -1200)),
        new(width: 560, new(-400, 260, -1900), new(200, 340, -1850), new(900, 260, -1200)),
    ];

    public static float FromRiver(Vector2 place) => River.From(place).Distance - River.Width / 2;

    /// <summary>Whether a tree or a rock can stand there.</summary>
    public static bool IsWild(Vector2 place) =>
        Array.TrueForAll(Terraces, terrace => terrace.From(place) > 4)
        && !IsUnderDam(place)
        && FromRiver(place) > 2
        && Road.From(place).Distance > Road.Width
        && !IsUnderIce(place, margin: 1.5f);

    /// <param name="margin">Up to how many metres above the ice a place still counts.</param>
    public static bool IsUnderIce(Vector2 place, float margin) =>
        DamWall.Upstream(place) > 0 && place.Y > -4 && HeightAt(place) < Reservoir.Level + margin;

    public static float HeightAt(Vector2 place)
    {
        var height = Wilderness(place);
        foreach (var terrace in Terraces)
            height = Blend.Linear(terrace.Height, height, terrace.From(place) / terrace.Slope);
        if (height > 8)
            return height;
        height = Blend.Linear(0, height, (Road.From(place).Distance - 6) / 8);
        return Blend.Linear(RiverLevel - 1.2f, height, (FromRiver(place) + 1.5f) / 3);
    }

    /// <summary>Includes the roads at the dam's ends, and the foot of its wall.</summary>
    static bool IsUnderDam(Vector2 place) => DamWall.Upstream(place) is > -24 and < 12 && MathF.Abs(place.X) < 92;

    static float Wilderness(Vector2 place)
    {
        var wild = Math.Clamp((place.Length() - 75) / 60, 0.15f, 1); // the dam must meet its banks
        var fromFloor = MathF.Abs(place.X - middle.Evaluate(place.Y)) - halfWidth.Evaluate(place.Y);
        var land = flank.Evaluate(fromFloor + wild * (8 * Noise.At(place, 42) + 3.5f * Noise.At(place, 13)));
        var peak = mountains.Max(mountain => mountain.HeightAt(place));
        var gullies = 0.2f - 0.42f * MathF.Abs(Noise.At(place, 60 + place.Length() * 0.06f));
        return land + peak * (1 + gullies + 0.06f * Noise.At(place, 27)) + 0.5f * (1 + Noise.At(place, 11));
    }

    /// <param name="Slope">Metres round the terrace over which the land returns to its own height.</param>
    public sealed record Terrace(Rect Area, float Height, float Slope)
    {
        /// <summary>Metres from the terrace's edge; 0 on the terrace.</summary>
        public float From(Vector2 place) =>
            Vector2.Distance(place, Vector2.Clamp(place, new(Area.X, Area.Y), new(Area.XMax, Area.YMax)));

        /// <summary>Metres from a place on the terrace to its nearest edge; negative elsewhere.</summary>
        public float Within(Vector2 place) =>
            MathF.Min(
                MathF.Min(place.X - Area.X, Area.XMax - place.X),
                MathF.Min(place.Y - Area.Y, Area.YMax - place.Y)
            );

        public IEnumerable<Vector2> Border(float spacing) =>
            new Field(
                new(Area.X + Area.Width / 2, Area.Y + Area.Height / 2),
                Area.Width,
                Area.Height,
                0,
                default
            ).Border(spacing);
    }
}
