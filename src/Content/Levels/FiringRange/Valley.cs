namespace Vaskel.Content;

/// <summary>The land of the firing range: where the hills, the river, the roads and the fields are.</summary>
/// <remarks>The shooting position is at the origin and looks forward, along z.</remarks>
static class Valley
{
    public const float WaterLevel = 0;

    /// <summary>How high the shooting position lies above the water.</summary>
    public const float PositionHeight = 36;

    public static readonly Vector2 Market = new(24, 262);
    public static readonly Vector2 Church = new(66, 330);
    static readonly Vector2 lake = new(-135, 330);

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

    static readonly Ridge[] hills =
    [
        new(width: 105, new(-60, 100, -260), new(-14, 62, -90), new(0, 40, -4)), // that of the shooting position
        new(width: 150, new(-230, 70, -120), new(-235, 74, 60), new(-290, 110, 260), new(-360, 150, 520)),
        new(width: 125, new(300, 90, -200), new(292, 84, 40), new(262, 66, 190), new(330, 105, 420)),
        new(width: 260, new(-20, 66, 700), new(150, 100, 760), new(360, 150, 820), new(620, 190, 900)),
        new(width: 260, new(-420, 150, 760), new(-380, 190, 980)),
        new(width: 85, new(62, 13, 328), new(105, 18, 392)),
    ];

    public static float HeightAt(Vector2 place)
    {
        var river = River.From(place).Distance - River.Width / 2;
        var shore = MathF.Min(river, Vector2.Distance(place, lake) - 78);
        var land = Meadow(place, shore) + Hills(place) * Math.Clamp(shore / 40, 0.1f, 1);
        land = Terraced(place, land);
        var (distance, nearest) = Road.From(place);
        if (distance < 12)
            land = Blend.Linear(Smooth(nearest), land, (distance - 4) / 8);
        // The banks are short and steep, so that the waterline is clear.
        var bed = Blend.Linear(WaterLevel - 2.5f, WaterLevel + 1.4f, (shore + 5) / 8);
        return shore < 3 ? MathF.Min(land, bed) : Levelled(place, land);
    }

    static float Smooth(Vector2 place)
    {
        var shore = River.From(place).Distance - River.Width / 2;
        return Meadow(place, shore) + Hills(place) * Math.Clamp(shore / 40, 0.1f, 1);
    }

    static float Meadow(Vector2 place, float shore) =>
        1.6f + MathF.Max(0, shore) * 0.022f + Noise.At(place, 45) * MathF.Min(1.2f, MathF.Max(0, shore) * 0.03f);

    static float Hills(Vector2 place)
    {
        // Where hills meet, the higher one wins, but the lower one still fills the valley between.
        float cubes = 0;
        foreach (var hill in hills)
            cubes += MathF.Pow(hill.HeightAt(place), 3);
        var height = MathF.Cbrt(cubes);
        return height * (1 + 0.16f * Noise.At(place, 70) + 0.07f * Noise.At(place, 23));
    }

    /// <summary>Steps for vines and olives on the slope behind the town.</summary>
    static float Terraced(Vector2 place, float height)
    {
        const float step = 5;
        var share = Inside(place, new Rect(-40, 470, 330, 190), 30);
        var stair = (MathF.Floor(height / step) + Math.Clamp((height / step % 1 - 0.7f) / 0.3f, 0, 1)) * step;
        return Blend.Linear(height, stair, share);
    }

    /// <summary>The ledge of the shooting position, and the town's market.</summary>
    static float Levelled(Vector2 place, float height)
    {
        var ledge = Vector2.Distance(place * new Vector2(0.6f, 1), new Vector2(0, -1.5f));
        height = Blend.Linear(PositionHeight, height, (ledge - 4.5f) / 3);
        var market = Vector2.Distance(place, Market);
        return Blend.Linear(4.6f, height, (market - 20) / 14);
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
