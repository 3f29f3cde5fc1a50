namespace Vaskel;

/// <summary>The unit of a push on a body.</summary>
public enum ForceMode
{
    /// <summary>Newtons for the length of one fixed step.</summary>
    Force,

    /// <summary>Metres per second squared for the length of one fixed step, whatever the mass.</summary>
    Acceleration,

    /// <summary>Newton seconds, at once.</summary>
    Impulse,

    /// <summary>Metres per second, at once, whatever the mass.</summary>
    VelocityChange,
}
