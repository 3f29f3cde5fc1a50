namespace Vaskel;

/// <summary>How a <see cref="Puppet"/> dies.</summary>
public sealed class PuppetSettings
{
    public float killDuration = 0.4f; // seconds in which the muscles go slack
    public float deadMuscleWeight = 0.01f; // share of their strength that remains after that
    public float deadMuscleDamper = 2; // how much they slow the limbs down
    public float maxFreezeSqrVelocity = 0.01f; // below this, the body comes to rest for good
    public bool freezePermanently; // nothing wakes the body after that
    public bool enableAngularLimitsOnKill = true;
    public bool enableInternalCollisionsOnKill = true;
}
