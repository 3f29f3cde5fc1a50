namespace Vaskel;

/// <summary>Lights that shine from particles. Stored only.</summary>
public sealed class ParticleLights : ParticleModule
{
    public Light? light; // a model for all of them
    public float ratio; // share of the particles that have one
    public bool useRandomDistribution = true;
    public bool useParticleColor = true;
    public bool sizeAffectsRange = true;
    public bool alphaAffectsIntensity = true;
    public MinMaxCurve range = 1;
    public MinMaxCurve intensity = 1;
    public int maxLights = 20;
}
