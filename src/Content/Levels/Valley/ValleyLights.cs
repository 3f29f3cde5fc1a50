namespace Vaskel.Content;

/// <summary>The valley's times of day, each a scene to be loaded with its landscape.</summary>
public sealed class ValleyLights() : Pack("valley-lights")
{
    /// <summary>Pale and low from behind on the right, with mist in the distance.</summary>
    public static readonly Daylight Morning = new(
        (Round: 160, Up: 25),
        Sun: new(1, 0.92f, 0.76f),
        Strength: 0.98f,
        Haze: new(0.88f, 0.89f, 0.87f),
        ClearFor: 90,
        Hides: 1050
    )
    {
        Overhead = new(0.45f, 0.66f, 0.86f),
    };

    public static readonly Daylight Evening = new(
        (Round: -140, Up: 21),
        Sun: new(1, 0.72f, 0.44f),
        Strength: 1.05f,
        Haze: new(0.95f, 0.72f, 0.56f),
        ClearFor: 110,
        Hides: 1250
    )
    {
        Overhead = new(0.3f, 0.38f, 0.64f),
        Ambient = Surroundings.UsualAmbient * new Colour(1.14f, 1, 1.02f),
    };

    /// <summary>Later, when the sun has gone round far enough to light what is seen from the north.</summary>
    public static readonly Daylight Sunset = Evening with { From = (Round: -42, Up: 19) };

    public override void Fill(PackWriter pack)
    {
        Morning.AddTo(pack, "ValleyMorning", Clouds(Morning));
        Daylight.Afternoon.AddTo(pack, "ValleyNoon", Clouds(Daylight.Afternoon));
        Evening.AddTo(pack, "ValleyEvening", Clouds(Evening));
        Sunset.AddTo(pack, "ValleySunset");
    }

    internal static SceneObject Clouds(Daylight light)
    {
        var (cloud, other) = (Sky.Cloud(1, light.TowardsSun), Sky.Cloud(2, light.TowardsSun));
        return Build.Object(
            "Clouds",
            cloud.At(-820, 330, 1350).Turned(20),
            other.At(-250, 470, 1800).Scaled(1.3f),
            cloud.At(330, 390, 1600).Turned(-15),
            other.At(800, 360, 1250).Turned(-30).Scaled(0.9f),
            cloud.At(60, 330, 2000).Scaled(0.7f),
            other.At(1250, 400, 500).Turned(80),
            cloud.At(1100, 330, -50).Turned(100).Scaled(0.8f)
        );
    }
}
