namespace Vaskel;

/// <summary>Ribbons that particles draw behind them, in the renderer's trail material.</summary>
public sealed class ParticleTrails : ParticleModule
{
    public float ratio = 1; // share of the particles that have one
    public MinMaxCurve lifetime = 1; // of each place in the ribbon, as a share of the particle's lifetime
    public float minVertexDistance = 0.2f; // metres between two such places
    public ParticleTrailTexture textureMode;
    public bool worldSpace; // stays in place when the object moves, whatever the particles do
    public bool dieWithParticles = true;
    public bool sizeAffectsWidth = true;
    public bool sizeAffectsLifetime;
    public bool inheritParticleColor = true;
    public MinMaxGradient colorOverLifetime = Colour.White;
    public MinMaxCurve widthOverTrail = 1; // from the particle to the end; in particle sizes, or else in metres
    public MinMaxGradient colorOverTrail = Colour.White;
}

public enum ParticleTrailTexture
{
    /// <summary>Once from end to end.</summary>
    Stretch = 0,

    /// <summary>Once for each metre.</summary>
    Tile = 1,

    /// <summary>Once from end to end, with an equal part between each two places.</summary>
    DistributePerSegment = 2,

    /// <summary>Once between each two places.</summary>
    RepeatPerSegment = 3,
}
