namespace Vaskel;

/// <summary>What surrounds the scene: fog, the light that comes from everywhere, and the sky. Cameras read it as they draw.</summary>
public static class Surroundings
{
    static Surroundings()
    {
        Reset();
        Engine.Ended += Reset;
    }

    public static bool Fog { get; set; }

    /// <summary>Also the sky's colour at the horizon, so that far things fade into it.</summary>
    public static Colour FogColour { get; set; }

    /// <summary>Metres from the camera at which the fog begins, and at which nothing else is left.</summary>
    public static float FogStart { get; set; }

    public static float FogEnd { get; set; }

    /// <summary>Light from everywhere, as surfaces that face up receive it; those that face down get less.</summary>
    public static Colour Ambient
    {
        get;
        set
        {
            field = value;
            ShaderGlobals.SetColour("ulvarAmbient", value);
        }
    }

    /// <summary>The sky's colour overhead.</summary>
    public static Colour SkyColour { get; set; }

    static void Reset()
    {
        Fog = false;
        FogColour = new Colour(0.78f, 0.83f, 0.86f);
        FogStart = 0;
        FogEnd = 300;
        Ambient = new Colour(0.42f, 0.5f, 0.62f);
        SkyColour = new Colour(0.3f, 0.52f, 0.76f);
    }
}
