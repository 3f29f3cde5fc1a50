namespace Vaskel;

public enum ShadowCasting
{
    Off = 0,
    On = 1,
    TwoSided = 2,
    ShadowsOnly = 3,
}

/// <summary>Draws its object.</summary>
public abstract class Renderer : Component
{
    /// <summary>The box in the world that holds everything that is drawn.</summary>
    public abstract Bounds Bounds { get; }

    [Authored("shadowCastingMode")]
    public ShadowCasting ShadowCasting { get; set; } = ShadowCasting.On;

    [Authored("receiveShadows")]
    public bool ReceiveShadows { get; set; } = true;
}
