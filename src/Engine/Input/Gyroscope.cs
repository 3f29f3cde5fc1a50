namespace Vaskel;

/// <summary>The sensor that measures how the device turns. A desktop has none, so all values stay at rest.</summary>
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

    /// <summary>The acceleration that the player's hand adds to gravity.</summary>
    public Vector3 UserAcceleration { get; set; }

    /// <summary>Seconds between two readings.</summary>
    public float UpdateInterval { get; set; }
}
