namespace Vaskel;

/// <summary>How many particles appear.</summary>
public sealed class ParticleEmission : ParticleModule
{
    public MinMaxCurve rateOverTime = 10; // a second
    public MinMaxCurve rateOverDistance = 0; // for each metre that the object moves
    public ParticleBurst[] bursts = [];

    public ParticleEmission() => enabled = true;
}

/// <summary>Particles that appear all at once.</summary>
public record struct ParticleBurst
{
    public float time; // seconds after the start of each round
    public int minCount;
    public int maxCount;

    public ParticleBurst(float time, int count)
        : this(time, count, count) { }

    public ParticleBurst(float time, int minCount, int maxCount) =>
        (this.time, this.minCount, this.maxCount) = (time, minCount, maxCount);
}
