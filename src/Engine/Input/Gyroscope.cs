namespace Vaskel;

/// <summary>The sensor that feels how the device turns. A desktop has none; then all values stay at rest.</summary>
public sealed class Gyroscope
{
    public bool Supported { get; set; }

    /// <summary>Switched on by whoever reads it.</summary>
    public bool Enabled { get; set; }

    public Quaternion Attitude { get; set; } = Quaternion.Identity;

    public Vector3 Gravity { get; set; }

    /// <summary>Radians per second about each axis.</summary>
    public Vector3 RotationRate { get; set; }

    public Vector3 UnbiasedRotationRate { get; set; }

    /// <summary>What the hand adds to gravity.</summary>
    public Vector3 UserAcceleration { get; set; }

    /// <summary>Seconds between two readings.</summary>
    public float UpdateInterval { get; set; }
}
