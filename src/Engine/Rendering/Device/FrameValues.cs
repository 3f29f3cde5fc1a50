using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>What all shaders know of the current picture; the block "Frame" in Common.inc reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
struct FrameValues
{
    public Matrix4x4 ViewProjection;

    /// <summary>From the picture's corners back to the world, for the sky.</summary>
    public Matrix4x4 PictureToWorld;
    public Matrix4x4 NearShadow;
    public Matrix4x4 FarShadow;

    /// <summary>How far in front of a surface the near and the far shadow map are read.</summary>
    public Vector4 ShadowOffsets;
    public Vector4 Eye;

    /// <summary>The direction to the light; for a torch, its position.</summary>
    public Vector4 Light;

    /// <summary>With the strength of shadows as w.</summary>
    public Vector4 LightColour;

    /// <summary>A torch's direction, and the cosine at the edge of its cone.</summary>
    public Vector4 TorchDirection;
    public Vector4 ShadowColour;
    public Vector4 LowestLight;
    public Vector4 SkyColour;
    public Vector4 FogColour;

    /// <summary>Where the fog begins, 1 divided by its length, whether there is any, and the torch's range.</summary>
    public Vector4 Fog;

    /// <summary>Scaled seconds, times 1/20, 1, 2 and 3.</summary>
    public Vector4 Time;

    /// <summary>Width and height of the target, and 1 divided by each.</summary>
    public Vector4 Picture;

    static readonly int shadowColour = Shader.PropertyId("shadowColor");
    static readonly int lowestLight = Shader.PropertyId("shClamp");

    public void See(Camera camera, int width, int height)
    {
        ViewProjection = camera.ViewProjection;
        Matrix4x4.Invert(ViewProjection, out PictureToWorld);
        Eye = new Vector4(camera.Transform.Position, 1);
        Picture = new Vector4(width, height, 1f / width, 1f / height);
    }

    public void Surround()
    {
        var now = (float)(Vaskel.Time.PreciseNow % 3600); // a shader's floats are too imprecise for long runs
        Time = new Vector4(now / 20, now, now * 2, now * 3);
        ShadowColour = ShaderGlobals.GetVector(shadowColour);
        LowestLight = ShaderGlobals.GetVector(lowestLight);
        SkyColour = ToVector(Surroundings.SkyColour);
        FogColour = ToVector(Surroundings.FogColour);
        var length = MathF.Max(0.01f, Surroundings.FogEnd - Surroundings.FogStart);
        Fog = new Vector4(Surroundings.FogStart, 1 / length, Surroundings.Fog ? 1 : 0, 0);
    }

    public void Illuminate(Light light)
    {
        var direction = light.Transform.Forward;
        LightColour = ToVector(light.Colour) * light.Intensity;
        LightColour.W = light.ShadowStrength;
        if (light.Type == LightType.Directional)
        {
            Light = new Vector4(-direction, 0);
            return;
        }
        Light = new Vector4(light.Transform.Position, 1);
        TorchDirection = new Vector4(direction, MathF.Cos(float.DegreesToRadians(light.SpotAngle) / 2));
        Fog.W = light.Range;
    }

    static Vector4 ToVector(Colour colour) => new(colour.R, colour.G, colour.B, colour.A);
}
