namespace Vaskel;

/// <summary>What surrounds the scene: fog, ambient light and the sky. Cameras read it as they draw.</summary>
public static class Surroundings
{
    const string AmbientName = "ulvarAmbient";

    /// <summary>The colours of a clear day.</summary>
    public static readonly Colour UsualAmbient = new(0.42f, 0.5f, 0.62f),
        UsualSky = new(0.3f, 0.52f, 0.76f);

    static readonly int ambient = Shader.PropertyId(AmbientName);

    static Surroundings()
    {
        Reset();
        Engine.Ended += Reset;
    }

    public static bool Fog { get; set; }

    /// <summary>Also the sky's colour at the horizon, so that distant things fade into it.</summary>
    public static Colour FogColour { get; set; }

    /// <summary>Metres from the camera at which the fog begins, and at which it hides everything.</summary>
    public static float FogStart { get; set; }

    public static float FogEnd { get; set; }

    /// <summary>The ambient light on surfaces that face up; those that face down get less.</summary>
    public static Colour Ambient
    {
        // Kept in the shaders' global value, which the game also sets by name.
        get =>
            ShaderGlobals.GetVector(ambient) is var set && !set.Equals(default(Vector4))
                ? new(set.X, set.Y, set.Z, set.W)
                : UsualAmbient;
        set => ShaderGlobals.SetColour(AmbientName, value);
    }

    /// <summary>Replaces <see cref="Ambient"/> in levels where the light was measured; null elsewhere.</summary>
    public static LightProbes? Probes { get; set; }

    /// <summary>
    /// How much of the ambient light reaches each spot of what stands still, by the numbers that renderers name. Half of
    /// white leaves it as it is.
    /// </summary>
    public static IReadOnlyList<Texture2D> LightMaps { get; set; } = [];

    /// <summary>The sky's colour overhead.</summary>
    public static Colour SkyColour { get; set; }

    static void Reset()
    {
        Fog = false;
        FogColour = new Colour(0.78f, 0.83f, 0.86f);
        FogStart = 0;
        FogEnd = 300;
        SkyColour = UsualSky;
        Probes = null;
        LightMaps = [];
    }

    internal static Texture2D? LightMapOf(Renderer renderer) =>
        (uint)renderer.LightMap < (uint)LightMaps.Count && LightMaps[renderer.LightMap] is var map && map.Alive()
            ? map
            : null;
}
