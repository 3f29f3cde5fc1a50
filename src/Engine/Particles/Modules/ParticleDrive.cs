namespace Vaskel;

/// <summary>A velocity or a force over a particle's lifetime, along each axis.</summary>
public sealed class ParticleDrive : ParticleModule
{
    public ParticleSpace space;
    public MinMaxCurve x = 0;
    public MinMaxCurve y = 0;
    public MinMaxCurve z = 0;
    public bool randomized; // chosen again in every step, rather than once for each particle

    internal Vector3 At(in Particle particle) => particle.Evaluate(x, y, z, particle.Age, ParticleTrait.DriveX);
}
