namespace Vaskel.Content;

/// <summary>The sun and the air of a level.</summary>
/// <param name="From">Degrees round from forward to where the sun stands, and up from the horizon.</param>
/// <param name="Haze">What far things fade into, also the sky at the horizon.</param>
/// <param name="ClearFor">Metres without haze.</param>
/// <param name="Hides">Metres at which nothing else is left.</param>
public sealed record Daylight(
    (float Round, float Up) From,
    Colour Sun,
    float Strength,
    Colour Haze,
    float ClearFor,
    float Hides
)
{
    /// <summary>Low from the left, so that houses and hills show a bright and a dark side.</summary>
    public static readonly Daylight Afternoon = new(
        (Round: -126, Up: 34),
        Sun: new Colour(1, 0.86f, 0.64f),
        Strength: 0.97f,
        Haze: new Colour(0.76f, 0.83f, 0.88f),
        ClearFor: 150,
        Hides: 2900
    );

    public Vector3 TowardsSun => Vector3.Transform(-Vector3.UnitZ, Direction);

    Quaternion Direction => Rotation.FromEulerAngles(From.Up, From.Round + 180, 0);

    public SceneObject Make()
    {
        var daylight = Build.Object("Daylight", Build.Object("Sun", Build.With<Light>(Shine)));
        var settings = daylight.Add<RenderSettingsController>();
        settings.fog = true;
        settings.fogColor = Haze;
        (settings.fogStartDistance, settings.fogEndDistance) = (ClearFor, Hides);
        settings.cameraFarClip = 5000;
        settings.shadowColor = new Colour(0.43f, 0.45f, 0.5f);
        settings.lightTransform = daylight.Transform.Child(0);
        settings.lightRotation = Direction;
        (settings.lightColor, settings.lightIntensity) = (Sun, Strength);
        return daylight;
    }

    static void Shine(Light light)
    {
        light.Type = LightType.Directional;
        light.Shadows = LightShadows.Soft;
    }
}
