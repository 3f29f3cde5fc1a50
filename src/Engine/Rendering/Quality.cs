namespace Vaskel;

/// <summary>How finely edges and shadows are drawn; see <see cref="GraphicsDevice.Fine"/>.</summary>
public enum QualityLevel
{
    /// <summary>Fine as long as the machine keeps up.</summary>
    Automatic = 0,
    Simple = 1,
    Fine = 2,
}

/// <summary>What the game expects this class of machine to manage.</summary>
/// <param name="DroppedMipLevels">How many times textures may be halved.</param>
/// <param name="Samples">Samples per pixel; 0 for no smoothing.</param>
/// <param name="FramesToSync">Refreshes of the screen to wait for; 0 for none.</param>
public sealed record QualitySettings(
    int PixelLights = 1,
    int DroppedMipLevels = 0,
    bool Anisotropy = false,
    int Samples = 0,
    int ShadowCascades = 1,
    ShadowResolution ShadowResolution = ShadowResolution.Medium,
    int BonesPerVertex = 4,
    int FramesToSync = 0,
    int ParticleRays = 256
);

/// <summary>How much detail the game asks for.</summary>
public static class Quality
{
    static Quality()
    {
        Reset();
        Engine.Ended += Reset;
    }

    public static QualityLevel Level { get; set; }

    /// <summary>Above 1, things keep their details at greater distances, but only if the finish is fine.</summary>
    public static float DetailBias { get; set; }

    // Kept for the game, which sets them and reads them back; the picture depends on the level alone.

    public static QualitySettings Settings { get; set; } = new();

    /// <summary>The most costly kind of shader to use: 200 in play, 800 for close views.</summary>
    public static int ShaderDetail { get; set; }

    /// <summary>In metres.</summary>
    public static float ShadowDistance { get; set; }

    /// <summary>Selects the level with exactly that name, or the automatic one if there is none.</summary>
    public static void SelectLevel(string name) =>
        Level = Array.Find(Enum.GetValues<QualityLevel>(), level => level.ToString() == name);

    static void Reset()
    {
        (Level, DetailBias) = (QualityLevel.Automatic, 1);
        (Settings, ShaderDetail, ShadowDistance) = (new QualitySettings(), 800, 80);
    }
}
