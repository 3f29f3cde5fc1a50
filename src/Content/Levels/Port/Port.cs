namespace Vaskel.Content;

/// <summary>The plan of the port: a terminal east of a basin, the fish quay and the town north of it.</summary>
/// <remarks>All quays lie at height 0. The terminal's edge runs north along z; the fish quay's runs west.</remarks>
static class Port
{
    public const string Region = "RegionPRT";
    public const float WaterLevel = -1.8f;

    public static readonly Rect Terminal = new(0, -50, 150, 302);
    public static readonly Rect FishQuay = new(-150, 215, 150, 37);

    /// <summary>The middle of the breakwater, from the fish quay out to the lighthouse.</summary>
    public static readonly Vector3[] Mole = [new(-146, 0, 216), new(-146, 0, 150), new(-92, 0, 100)];

    /// <summary>The freighter's middle. Its bow points south.</summary>
    public static readonly Vector3 Berth = new(-10, WaterLevel, 120);

    /// <summary>Where the cranes stand on the rail at the water's side.</summary>
    public static readonly Vector3 SouthCrane = new(3.5f, 0, 100),
        NorthCrane = new(3.5f, 0, 134);

    /// <summary>The road comes in through the gate along x, and turns north to run beside the cranes.</summary>
    public const float GateRoad = 96,
        QuayRoad = 28,
        Gate = 104;

    static readonly Ridge[] mountains =
    [
        new(width: 190, new(-90, 60, 440), new(60, 110, 450), new(260, 150, 400)), // behind the town
        new(width: 170, new(330, 150, 300), new(315, 120, 100), new(320, 150, -120), new(200, 110, -260)),
        new(
            width: 420,
            new(120, 330, 860),
            new(480, 400, 720),
            new(700, 360, 250),
            new(680, 420, -300),
            new(350, 330, -750)
        ),
        new(width: 330, new(120, 330, 860), new(40, 380, 1300), new(-150, 300, 1900)),
        // across the fjord
        new(
            width: 330,
            new(-800, 300, -500),
            new(-860, 380, 0),
            new(-780, 290, 480),
            new(-830, 420, 950),
            new(-900, 330, 1600)
        ),
        new(width: 520, new(-1300, 480, 2300), new(-600, 520, 2700), new(200, 460, 2500)),
        new(width: 380, new(-700, 330, -1100), new(-150, 260, -1400), new(350, 330, -750)),
    ];

    /// <summary>Metres from the nearest quay; 0 on a quay.</summary>
    public static float FromQuays(Vector2 place) => MathF.Min(From(Terminal, place), From(FishQuay, place));

    public static float HeightAt(Vector2 place)
    {
        const float seabed = -9;
        var height = MathF.Cbrt(mountains.Sum(ridge => MathF.Pow(ridge.HeightAt(place), 3)));
        height *= 1 + 0.2f * Noise.At(place, 110) + 0.09f * Noise.At(place, 37);
        var land = (height + 2) * Math.Clamp(FromQuays(place) / 30, 0, 1) - 0.1f;
        // The town's shore is low; elsewhere the sea reaches up to the foot of the mountains.
        var inland = MathF.Max(MathF.Min(place.X + 175, place.Y - 225), MathF.Min(place.X - 12, place.Y + 90));
        return Blend.Linear(seabed + height, land, inland / 22);
    }

    static float From(Rect area, Vector2 place) =>
        Vector2.Distance(place, Vector2.Clamp(place, new(area.X, area.Y), new(area.XMax, area.YMax)));
}
