namespace Vaskel;

/// <summary>Gives particles some of the velocity of the object that emits them.</summary>
public sealed class ParticleInheritance : ParticleModule
{
    public ParticleInheritanceMode mode;
    public MinMaxCurve curve = 0; // share of the object's velocity
}

public enum ParticleInheritanceMode
{
    /// <summary>The velocity that the object had when the particle appeared.</summary>
    Initial = 0,

    /// <summary>The velocity that the object has at the moment.</summary>
    Current = 1,
}
