namespace Vaskel;

/// <summary>Lets particles take along some of the speed of the object that they come from.</summary>
public sealed class ParticleInheritance : ParticleModule
{
    public ParticleInheritanceMode mode;
    public MinMaxCurve curve = 0; // share of the object's velocity
}

public enum ParticleInheritanceMode
{
    /// <summary>The velocity that the object had when the particle appeared.</summary>
    Initial = 0,

    /// <summary>The velocity that the object has at any time.</summary>
    Current = 1,
}
