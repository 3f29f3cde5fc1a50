namespace Vaskel;

/// <summary>Ribbons that particles draw behind them. Stored only.</summary>
public sealed class ParticleTrails : ParticleModule
{
    public float ratio = 1; // share of the particles that have one
    public MinMaxCurve lifetime = 1; // share of the particle's lifetime
    public float minVertexDistance = 0.2f;
    public ParticleTrailTexture textureMode;
    public bool worldSpace;
    public bool dieWithParticles = true;
    public bool sizeAffectsWidth = true;
    public bool sizeAffectsLifetime;
    public bool inheritParticleColor = true;
    public MinMaxGradient colorOverLifetime = Colour.White;
    public MinMaxCurve widthOverTrail = 1;
    public MinMaxGradient colorOverTrail = Colour.White;
}

public enum ParticleTrailTexture
{
    Stretch = 0,
    Tile = 1,
    DistributePerSegment = 2,
    RepeatPerSegment = 3,
}
