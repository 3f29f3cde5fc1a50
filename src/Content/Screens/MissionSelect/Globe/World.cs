namespace Vaskel.Content.Screens;

/// <summary>The campaign's planet: lands, seas and regions. Places are directions from its centre.</summary>
public static class World
{
    public static readonly Site Valley = new("RegionSHP", 36, 10);
    public static readonly Site Port = new("RegionPRT", 50, 46);
    public static readonly Site Dam = new("RegionDAM", 57, 100);

    public static readonly IReadOnlyList<Site> Sites = [Valley, Port, Dam];

    /// <summary>Areas raised or sunk by hand, so that each region lies in its own kind of country.</summary>
    static readonly (Vector3 Place, float Degrees, float Rise)[] lands =
    [
        (At(27, 6), 26, 0.62f),
        (At(48, 18), 16, 0.42f),
        (At(58, 45), 13, 0.55f),
        (At(52, 100), 25, 0.75f),
        (At(64, 72), 14, 0.4f),
        (At(22, 112), 18, 0.35f),
        (At(38, 52), 16, -0.75f),
        (At(43, 46), 5, -0.3f),
        (At(12, 48), 16, -0.4f),
        (At(27, 60), 5, 0.85f),
        (At(30, -28), 14, -0.55f),
        (At(25, 18), 3.6f, -0.7f),
        (At(20, 22), 4, -0.55f),
        (At(23, 27), 3.5f, -0.45f),
        (At(-20, 170), 30, 0.4f),
        (At(35, -110), 30, 0.45f),
    ];

    static readonly (Vector3 Place, float Degrees, float Rise)[] ranges =
    [
        (At(47, -2), 8, 0.9f),
        (At(48, 17), 7, 0.7f),
        (At(24, -6), 7, 0.6f),
        (At(62, 40), 6, 0.7f),
        (At(64, 100), 9, 1.15f),
        (At(57, 83), 7, 1.1f),
        (At(56, 117), 7, 1.1f),
        (At(40, 116), 8, 0.7f),
        (At(35, -105), 14, 0.9f),
        (At(-22, 168), 12, 0.8f),
    ];

    /// <param name="latitude">Degrees north.</param>
    /// <param name="longitude">Degrees east, which is to the right as seen from outside.</param>
    public static Vector3 At(float latitude, float longitude) =>
        Vector3.Transform(Vector3.UnitZ, Rotation.FromEulerAngles(-latitude, -longitude, 0));

    public static float DegreesBetween(Vector3 one, Vector3 other) =>
        float.RadiansToDegrees(MathF.Acos(float.Clamp(Vector3.Dot(one, other), -1, 1)));

    /// <summary>Negative under the sea; about 0.1 in the plains and 1 on the peaks.</summary>
    public static float Height(Vector3 place)
    {
        var land = Uneven(place, 0.55f) * 0.42f + Uneven(place, 0.2f) * 0.24f + Uneven(place, 0.08f) * 0.1f - 0.13f;
        land += Raised(lands, place);
        var ridges = 1 - MathF.Abs(Uneven(place, 0.075f));
        var height =
            land < 0
                ? land
                : 0.16f * MathF.Tanh(land * 5) + Raised(ranges, place) * ridges * ridges * float.Min(1, land * 5);
        // The landmarks stand on level ground.
        foreach (var site in Sites)
            height = Blend.Linear(
                height,
                Site.Height,
                float.Min(1, 2.2f * Bell(site.Place, site == Port ? 4 : 6.5f, place))
            );
        return height;
    }

    public static Colour LandColour(Vector3 place, float height)
    {
        if (IsSnowy(place, height))
            return Palette.Stone.Snow;
        if (height > 0.3f)
            return Blend.Linear(Palette.Stone.Plain, Palette.Stone.Dark, Uneven(place, 0.05f) * 0.5f + 0.5f);
        if (height < 0.025f)
            return Palette.Earth.Sand;
        var warm = Blend.Linear(Palette.Grass.Fresh, Palette.Grass.Wheat, Share(Uneven(place, 0.11f), 0.05f, 0.7f));
        var mild = Blend.Linear(warm, Palette.Grass.Deep, Share(Woods(place), 0, 0.4f));
        return Blend.Linear(mild, Palette.Foliage.Pine.Lit(1.3f), Share(Cold(place), 0.62f, 0.82f));
    }

    public static Colour SeaColour(float height) =>
        Blend.Linear(
            Blend.Linear(new Colour(0.3f, 0.7f, 0.7f), new Colour(0.1f, 0.4f, 0.56f), Share(-height, 0, 0.14f)),
            new Colour(0.06f, 0.22f, 0.42f),
            Share(-height, 0.12f, 0.55f)
        );

    public static bool IsSnowy(Vector3 place, float height) => Cold(place) + height * 0.42f > 0.98f;

    /// <summary>Positive where trees grow.</summary>
    public static float Woods(Vector3 place) => Uneven(-place, 0.13f) + (Cold(place) - 0.65f) * 0.6f;

    /// <summary>Smooth unevenness over the ball, from about -1 to 1.</summary>
    public static float Uneven(Vector3 place, float size) =>
        0.6f
        * (
            Noise.At(new(place.X + 3.1f, place.Y + place.Z * 0.4f), size)
            + Noise.At(new(place.Y + 7.7f, place.Z - place.X * 0.4f), size)
            + Noise.At(new(place.Z - 5.3f, place.X + place.Y * 0.4f), size)
        );

    static float Cold(Vector3 place) =>
        MathF.Abs(place.Y) + 0.04f * Uneven(place, 0.1f) + 0.24f * Bell(Dam.Place, 15, place);

    static float Raised((Vector3 Place, float Degrees, float Rise)[] bumps, Vector3 place)
    {
        var sum = 0f;
        foreach (var (centre, degrees, rise) in bumps)
            sum += rise * Bell(centre, degrees, place);
        return sum;
    }

    static float Bell(Vector3 centre, float degrees, Vector3 place) =>
        MathF.Exp(-Vector3.DistanceSquared(centre, place) / MathF.Pow(float.DegreesToRadians(degrees), 2));

    static float Share(float value, float from, float to) => float.Clamp((value - from) / (to - from), 0, 1);

    /// <summary>Where a region's landmark stands.</summary>
    public sealed record Site(string RegionID, float Latitude, float Longitude)
    {
        public const float Height = 0.08f;

        /// <summary>The menus look straight down on a point this far south, and see the region at an angle.</summary>
        const float LookedAtFromSouth = 25;

        public Vector3 Place { get; } = At(Latitude, Longitude);

        /// <summary>The coordinates that the campaign's table must have for the region.</summary>
        public float[] Coordinates => [Latitude - LookedAtFromSouth, Longitude];
    }
}
