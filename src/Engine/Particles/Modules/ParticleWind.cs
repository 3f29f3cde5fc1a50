namespace Vaskel;

/// <summary>How much wind zones move the particles. Stored only: there are no wind zones.</summary>
public sealed class ParticleWind : ParticleModule
{
    public float multiplier = 1;
}
