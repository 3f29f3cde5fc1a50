namespace Vaskel.Content;

/// <summary>The sun and the air of a level.</summary>
/// <remarks>
/// Each light is a small scene of its own (<see cref="AddTo"/>), and a level consists of the cameras, a landscape and a
/// light. So a landscape is built and stored once, however many lights it is seen in.
/// </remarks>
/// <param name="From">The sun's direction in degrees: round from forward, and up from the horizon.</param>
/// <param name="Haze">The colour that distant things fade into, also that of the sky at the horizon.</param>
/// <param name="ClearFor">The distance in metres without haze.</param>
/// <param name="Hides">The distance in metres at which the haze hides everything.</param>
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
        ClearFor: 110,
        Hides: 1700
    );

    /// <summary>The sky's colour straight up.</summary>
    public Colour Overhead { get; init; } = Surroundings.UsualSky;

    /// <summary>The light from all round: the only light on the side away from the sun.</summary>
    public Colour Ambient { get; init; } = Surroundings.UsualAmbient;

    /// <summary>How much of the light from all round remains in a shadow, halved.</summary>
    public Colour Shade { get; init; } = new(0.43f, 0.45f, 0.5f);

    /// <summary>False under clouds, which also saves drawing the shadows.</summary>
    public bool HasShadows { get; init; } = true;

    public Weather? Weather { get; init; }

    public Vector3 TowardsSun => Vector3.Transform(-Vector3.UnitZ, Direction);

    Quaternion Direction => Rotation.FromEulerAngles(From.Up, From.Round + 180, 0);

    /// <summary>Stores the light as the scene "Levels/" and its name.</summary>
    /// <param name="sights">Things that are there only in this light: clouds, stars, lit lamps.</param>
    public void AddTo(PackWriter pack, string name, params Part[] sights) =>
        pack.AddScene(
            $"{pack.Name}.bundle", // one bundle for all lights of a pack, since they share materials
            $"Levels/{name}",
            Build.Object(name, [Build.With<SceneRoot>(root => root.sceneRootName = name), Make(), .. sights])
        );

    public SceneObject Make()
    {
        var daylight = Build.Object(
            "Daylight",
            Build.Object("Sun", Build.With<Light>(Shine)),
            Weather == null ? Build.Group() : Weather.Make()
        );
        var settings = daylight.Add<RenderSettingsController>();
        settings.fog = true;
        settings.fogColor = Haze;
        (settings.fogStartDistance, settings.fogEndDistance) = (ClearFor, Hides);
        settings.cameraFarClip = 5000;
        (settings.skyColor, settings.ambientColor, settings.shadowColor) = (Overhead, Ambient, Shade);
        settings.shClamp = Ambient * 0.4f;
        settings.lightTransform = daylight.Transform.Child(0);
        settings.lightRotation = Direction;
        (settings.lightColor, settings.lightIntensity) = (Sun, Strength);
        return daylight;
    }

    void Shine(Light light)
    {
        light.Type = LightType.Directional;
        light.Shadows = HasShadows ? LightShadows.Soft : LightShadows.None;
    }
}
