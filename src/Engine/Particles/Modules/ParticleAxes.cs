namespace Vaskel;

/// <summary>
/// A size or a turn for each axis, by a particle's age or speed. Sizes are factors, turns are degrees a second.
/// </summary>
public sealed class ParticleAxes : ParticleModule
{
    public bool separateAxes; // otherwise one axis sets all: x for sizes, z for turns
    public MinMaxCurve x = 1;
    public MinMaxCurve y = 1;
    public MinMaxCurve z = 1;
    public Vector2 range = new(0, 1); // speeds at the two ends of the curves

    internal Vector3 Size(in Particle particle, float time) =>
        separateAxes
            ? particle.Evaluate(x, y, z, time, ParticleTrait.SizeX)
            : new Vector3(x.Evaluate(time, particle.Share(ParticleTrait.SizeX)));

    internal Vector3 Turn(in Particle particle, float time) =>
        separateAxes
            ? particle.Evaluate(x, y, z, time, ParticleTrait.TurnX)
            : new Vector3(0, 0, z.Evaluate(time, particle.Share(ParticleTrait.TurnZ)));
}
