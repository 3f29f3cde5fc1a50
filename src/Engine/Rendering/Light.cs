namespace Vaskel;

public enum LightType
{
    Spot = 0,
    Directional = 1,
    Point = 2,
    Area = 3,
}

public enum LightShadows
{
    None = 0,
    Hard = 1,
    Soft = 2,
}

public enum ShadowResolution
{
    FromQualitySettings = -1,
    Low = 0,
    Medium = 1,
    High = 2,
    VeryHigh = 3,
}

public enum LightRenderMode
{
    Auto = 0,
    ForcePixel = 1,
    ForceVertex = 2,
}

/// <summary>
/// Lights the scene. Only one light does so at a time: the brightest directional one, the sun, or a spot light if there
/// is no sun.
/// </summary>
public sealed class Light : Component
{
    [Authored("type")]
    public LightType Type { get; set; } = LightType.Point;

    [Authored("color")]
    public Colour Colour { get; set; } = Colour.White;

    [Authored("intensity")]
    public float Intensity { get; set; } = 1;

    [Authored("range")]
    public float Range { get; set; } = 10;

    /// <summary>The whole angle of a spot light's cone, in degrees.</summary>
    [Authored("spotAngle")]
    public float SpotAngle { get; set; } = 30;

    [Authored("shadows")]
    public LightShadows Shadows { get; set; }

    /// <summary>How dark the light's shadows are, from 0 to 1.</summary>
    [Authored("shadowStrength")]
    public float ShadowStrength { get; set; } = 1;

    /// <summary>One bit for each layer that it lights. Cameras that show none of them ignore the light.</summary>
    [Authored("cullingMask")]
    public int CullingMask { get; set; } = Layers.Everything;

    // Kept for content that sets them; they don't change the picture.

    [Authored("bounceIntensity")]
    public float BounceIntensity { get; set; } = 1;

    [Authored("shadowResolution")]
    public ShadowResolution ShadowResolution { get; set; } = ShadowResolution.FromQualitySettings;

    [Authored("shadowBias")]
    public float ShadowBias { get; set; } = 0.05f;

    [Authored("shadowNormalBias")]
    public float ShadowNormalBias { get; set; } = 0.4f;

    [Authored("shadowNearPlane")]
    public float ShadowNearPlane { get; set; } = 0.2f;

    [Authored("renderMode")]
    public LightRenderMode RenderMode { get; set; }

    internal override void Registered(bool runs) => Engine.Current.Stage.Register(this, runs);
}
