namespace Vaskel;

/// <summary>One live particle. Positions and directions are in its system's simulation space.</summary>
public struct Particle
{
    public Vector3 Position;
    public float RemainingLifetime; // seconds
    public Vector3 Velocity;
    public float StartLifetime;
    public Vector3 StartSize; // metres
    public uint Seed; // distinguishes particles; constant for a particle's whole life
    public Vector3 Rotation; // degrees
    public Colour StartColour;

    /// <summary>0 for a new particle, 1 for one at the end of its life.</summary>
    public readonly float Age => Math.Clamp(1 - RemainingLifetime / StartLifetime, 0, 1);

    /// <summary>A number from 0 to 1 for each trait, which the particle keeps for its whole life.</summary>
    internal readonly float Share(ParticleTrait trait)
    {
        var mixed = (Seed ^ ((uint)trait * 0x9E3779B9)) * 0x85EBCA6B;
        return ((mixed ^ (mixed >> 15)) & 0xFFFFFF) * (1f / 0xFFFFFF);
    }

    /// <summary>The values of three curves for this particle, each with its own share.</summary>
    internal readonly Vector3 Evaluate(
        in MinMaxCurve x,
        in MinMaxCurve y,
        in MinMaxCurve z,
        float time,
        ParticleTrait traitOfX
    ) =>
        new(
            x.Evaluate(time, Share(traitOfX)),
            y.Evaluate(time, Share(traitOfX + 1)),
            z.Evaluate(time, Share(traitOfX + 2))
        );
}
