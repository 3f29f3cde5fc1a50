namespace Vaskel;

/// <summary>
/// How much detail the game asks for, kept for its own decisions. The device goes by its machine instead: see
/// <see cref="GraphicsDevice.Fine"/>.
/// </summary>
public static class Quality
{
    static Quality()
    {
        Reset();
        Engine.Ended += Reset;
    }

    /// <summary>The most costly kind of shader to use: 200 in play, 800 where things are seen from near.</summary>
    public static int ShaderDetail { get; set; }

    /// <summary>Above 1, things keep their details farther away.</summary>
    public static float DetailBias { get; set; }

    /// <summary>In metres.</summary>
    public static float ShadowDistance { get; set; }

    static void Reset() => (ShaderDetail, DetailBias, ShadowDistance) = (800, 1, 80);
}
