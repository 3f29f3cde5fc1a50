namespace Vaskel;

/// <summary>How a <see cref="Puppet"/> dies.</summary>
public sealed class PuppetSettings
{
    public float killDuration = 0.4f; // seconds in which the muscles let go
    public float deadMuscleWeight = 0.01f; // share of their strength that is left then
    public float deadMuscleDamper = 2; // how much they slow the limbs down
    public float maxFreezeSqrVelocity = 0.01f; // slower than this, the body comes to rest for good
    public bool freezePermanently; // nothing wakes it then
    public bool enableAngularLimitsOnKill = true;
    public bool enableInternalCollisionsOnKill = true;
}
