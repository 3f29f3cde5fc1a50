namespace Vaskel;

/// <summary>One live particle. Positions and directions are in its system's simulation space.</summary>
public struct Particle
{
    public Vector3 Position;
    public float RemainingLifetime; // seconds
    public Vector3 Velocity;
    public float StartLifetime;
    public Vector3 StartSize; // metres
    public uint Seed; // tells particles apart; the same for a particle's whole life
    public Vector3 Rotation; // degrees
    public Colour StartColour;

    /// <summary>0 for a new particle, 1 for one at its end.</summary>
    public readonly float Age => Math.Clamp(1 - RemainingLifetime / StartLifetime, 0, 1);

    /// <summary>A number from 0 to 1 that this particle keeps, one for each purpose.</summary>
    internal readonly float Share(uint purpose)
    {
        var mixed = (Seed ^ (purpose * 0x9E3779B9)) * 0x85EBCA6B;
        return ((mixed ^ (mixed >> 15)) & 0xFFFFFF) * (1f / 0xFFFFFF);
    }

    /// <summary>What three curves are for this particle, which keeps a number for each: that purpose and the next two.</summary>
    internal readonly Vector3 Evaluate(
        in MinMaxCurve x,
        in MinMaxCurve y,
        in MinMaxCurve z,
        float time,
        uint purpose
    ) =>
        new(
            x.Evaluate(time, Share(purpose)),
            y.Evaluate(time, Share(purpose + 1)),
            z.Evaluate(time, Share(purpose + 2))
        );
}
