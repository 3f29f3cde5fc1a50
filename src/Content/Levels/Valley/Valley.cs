namespace Vaskel.Content;

/// <summary>The land of the valley: where the hills, the river, the roads and the fields are.</summary>
/// <remarks>The shooting position is at the origin and looks forward, along z.</remarks>
static class Valley
{
    public const float WaterLevel = 0;

    /// <summary>How high the shooting position lies above the water.</summary>
    public const float PositionHeight = 52;

    public static readonly Vector2 Market = new(24, 262);
    public const float MarketRadius = 20;
    public const float PavedRadius = 33; // up to the doors around the market
    public static readonly Vector2 Church = new(54, 350);
    public static readonly Vector2 Castle = new(-205, 470);
    public static readonly Vector2 Chapel = new(44, 648);
    public static readonly (Vector2 Centre, float Radius) Lake = (new(-150, 330), 78);

    public static readonly Course River = new(
        width: 24,
        new(-230, 1150),
        new(-175, 760),
        new(-130, 560),
        new(-150, 430),
        new(-125, 310),
        new(-60, 222),
        new(20, 176),
        new(95, 158),
        new(152, 104),
        new(178, 10),
        new(190, -250)
    );

    public static readonly Course Road = new(
        width: 6,
        new(-290, 20),
        new(-170, 66),
        new(-78, 108),
        new(-18, 140),
        new(6, 172),
        new(14, 206),
        new(24, 262),
        new(46, 306),
        new(98, 352),
        new(128, 430),
        new(92, 520),
        new(124, 620),
        new(210, 760)
    );

    public static readonly Course LakeLane = new(
        width: 4,
        new(24, 262),
        new(-22, 268),
        new(-52, 300),
        new(-62, 362),
        new(-58, 430),
        new(-10, 490),
        new(92, 520)
    );

    public static readonly Course HillLane = new(
        width: 4,
        new(24, 262),
        new(10, 312),
        new(-6, 352),
        new(26, 396),
        new(72, 412),
        new(127, 424)
    );

    public static readonly Course EastLane = new(
        width: 4,
        new(24, 262),
        new(66, 256),
        new(112, 262),
        new(142, 296),
        new(138, 340),
        new(98, 352)
    );

    public static readonly Course FarmTrack = new(
        width: 4,
        new(-72, 110),
        new(-92, 116),
        new(-104, 134),
        new(-107, 154),
        new(-107, 166)
    );

    public static readonly Course[] Lanes = [LakeLane, HillLane, EastLane];

    public static readonly Field[] Fields =
    [
        new(new(-66, 160), 62, 30, -62, Grass.Wheat),
        new(new(58, 124), 34, 70, 80, Grass.Deep),
        new(new(-20, 96), 30, 46, 62, Grass.Wheat.Lit(0.94f)),
        new(new(156, 196), 52, 44, 10, Grass.Wheat),
        new(new(182, 252), 46, 56, 14, Earth.Soil),
        new(new(176, 318), 44, 60, 4, Grass.Fresh),
        new(new(-2, 540), 60, 44, 5, Grass.Deep),
        new(new(62, 566), 52, 60, 0, Grass.Wheat),
        new(new(166, 520), 66, 54, -12, Grass.Fresh),
        new(new(170, 590), 60, 62, -8, Earth.Soil),
        new(new(250, 560), 70, 70, -20, Grass.Wheat),
        new(new(-64, 500), 40, 60, 14, Earth.Soil.Lit(1.1f)),
        new(new(4, 612), 56, 44, 12, Grass.Fresh),
        new(new(168, 668), 74, 50, -4, Grass.Deep),
        new(new(262, 660), 70, 60, -22, Grass.Fresh),
        new(new(330, 600), 60, 80, -26, Earth.Soil),
    ];

    /// <summary>Where the road meets the middle of the river.</summary>
    public static readonly (Vector2 Place, Vector2 Direction) Crossing = Enumerable
        .Range(0, (int)Road.Length)
        .Select(metres => Road.After(metres))
        .MinBy(station => River.From(station.Place).Distance);

    /// <summary>A circle in a plane that is stretched to the sides.</summary>
    public static readonly (Vector2 Shape, Vector2 Centre, float Radius) Ledge = (new(0.6f, 1), new(0, -1.5f), 4.8f);

    public const float BridgeHeight = 3.6f;
    public const float BridgeLength = 40;
    const float CastleHeight = 30;

    static readonly Ridge[] hills =
    [
        new(width: 120, new(-60, 130, -260), new(-14, 84, -90), new(0, 56, -4)), // the shooting position's hill
        new(width: 110, new(-130, 58, -70), new(-50, 76, -84), new(30, 72, -78), new(120, 50, -96)),
        new(width: 150, new(-230, 70, -120), new(-235, 74, 60), new(-290, 110, 260), new(-360, 150, 520)),
        new(width: 125, new(300, 90, -200), new(292, 84, 40), new(262, 66, 190), new(330, 105, 420)),
        new(width: 260, new(-20, 66, 700), new(150, 100, 760), new(360, 150, 820), new(620, 190, 900)),
        new(width: 260, new(-420, 150, 760), new(-380, 190, 980)),
        new(width: 62, new(Castle.X - 8, 38, Castle.Y), new(Castle.X + 8, 38, Castle.Y)),
        // far mountains
        new(width: 380, new(-1300, 260, -420), new(-500, 210, -480), new(300, 240, -520), new(1300, 280, -420)),
        new(width: 700, new(-2500, 420, 300), new(-1700, 520, 900), new(-1250, 430, 1700), new(-500, 540, 2300)),
        new(width: 620, new(-500, 540, 2300), new(300, 420, 2350), new(1100, 560, 2150), new(1700, 460, 1500)),
        new(width: 700, new(1700, 460, 1500), new(2100, 540, 700), new(2500, 420, -200)),
        new(width: 420, new(-700, 250, 1450), new(-250, 330, 1700), new(250, 260, 1640)),
        new(width: 85, new(54, 13, 350), new(105, 18, 392)),
        new(width: 75, new(-24, 22, 468), new(20, 12, 480)), // the windmill's hill
    ];

    /// <summary>Metres from the water's edge; negative in the river and the lake.</summary>
    public static float FromShore(Vector2 place) =>
        MathF.Min(River.From(place).Distance - River.Width / 2, Vector2.Distance(place, Lake.Centre) - Lake.Radius);

    /// <summary>Whether something can grow there naturally: there is no water, road or field.</summary>
    public static bool IsWild(Vector2 place) =>
        FromShore(place) > 2
        && Vector2.Distance(place, Market) > PavedRadius + 1
        && Vector2.Distance(place, Stands.Farm) > Stands.FarmRadius + 1
        && FarmTrack.From(place).Distance > 4
        && Road.From(place).Distance > Road.Width / 2 + 1.5f
        && Array.TrueForAll(Lanes, lane => lane.From(place).Distance > 4)
        && !Array.Exists(Fields, field => field.Contains(place));

    /// <summary>Metres from the edge of the shooting position's ledge; negative on the ledge.</summary>
    public static float FromLedge(Vector2 place) => Vector2.Distance(place * Ledge.Shape, Ledge.Centre) - Ledge.Radius;

    public static float HeightAt(Vector2 place)
    {
        var shore = FromShore(place);
        var land = Meadow(place, shore) + Hills(place) * Math.Clamp(shore / 40, 0.1f, 1);
        land = Terraced(place, land);
        var (distance, nearest) = Road.From(place);
        if (distance < 12)
            land = Blend.Linear(RoadHeight(nearest), land, (distance - 4) / 8);
        // The banks are short and steep, so that the waterline is clear.
        var bed = Blend.Linear(WaterLevel - 2.5f, WaterLevel + 1.4f, (shore + 5) / 8);
        return shore < 3 ? MathF.Min(land, bed) : Levelled(place, land);
    }

    /// <summary>Roads are level from side to side, and rise to the bridge.</summary>
    static float RoadHeight(Vector2 place)
    {
        var shore = FromShore(place);
        var land = Meadow(place, shore) + Hills(place) * Math.Clamp(shore / 40, 0.1f, 1);
        return Blend.Linear(BridgeHeight, land, (Vector2.Distance(place, Crossing.Place) - BridgeLength / 2 - 6) / 30);
    }

    static float Meadow(Vector2 place, float shore) =>
        1.6f + MathF.Max(0, shore) * 0.022f + Noise.At(place, 45) * MathF.Min(1.2f, MathF.Max(0, shore) * 0.03f);

    static float Hills(Vector2 place)
    {
        // Where hills meet, the higher one wins, but the lower one still fills up the valley between them.
        float cubes = 0;
        foreach (var hill in hills)
            cubes += MathF.Pow(hill.HeightAt(place), 3);
        var height = MathF.Cbrt(cubes);
        var far = Math.Clamp((Vector2.Distance(place, Market) - 700) / 500, 0, 1);
        var rough = 0.16f * Noise.At(place, 70) + 0.07f * Noise.At(place, 23) + far * 0.3f * Noise.At(place, 260);
        return height * (1 + rough);
    }

    /// <summary>Steps for vines and olives on the slope behind the town.</summary>
    static float Terraced(Vector2 place, float height)
    {
        const float step = 5;
        var share = Inside(place, new Rect(-40, 470, 330, 190), 30);
        var stair = (MathF.Floor(height / step) + Math.Clamp((height / step % 1 - 0.7f) / 0.3f, 0, 1)) * step;
        return Blend.Linear(height, stair, share);
    }

    /// <summary>The marksman's ledges, the farm's yard, the town's market, and the rock under the castle.</summary>
    static float Levelled(Vector2 place, float height)
    {
        height = Blend.Linear(PositionHeight, height, FromLedge(place) / 3);
        foreach (var (ledge, floor) in Stands.Ledges)
            height = Blend.Linear(floor, height, (Vector2.Distance(place, ledge) - 3.2f) / 5);
        height = Blend.Linear(
            Stands.FarmHeight,
            height,
            (Vector2.Distance(place, Stands.Farm) - Stands.FarmRadius) / 22
        );
        height = Blend.Linear(CastleHeight, height, (Vector2.Distance(place, Castle) - 15) / 5);
        var market = Vector2.Distance(place, Market);
        return Blend.Linear(4.6f, height, (market - MarketRadius) / 14);
    }

    static float Inside(Vector2 place, Rect area, float edge)
    {
        var depth = MathF.Min(
            MathF.Min(place.X - area.X, area.XMax - place.X),
            MathF.Min(place.Y - area.Y, area.YMax - place.Y)
        );
        return Math.Clamp(depth / edge, 0, 1);
    }
}
