namespace Vaskel;

/// <summary>Stops particles at planes, or at whatever is in their way.</summary>
public sealed class ParticleCollision : ParticleModule
{
    public ParticleCollisionType type;
    public ParticleCollisionMode mode; // stored only
    public Transform?[] planes = new Transform?[6]; // each lies at its transform, and faces along its up direction
    public MinMaxCurve dampen = 0; // share of the speed that is lost in a hit
    public MinMaxCurve bounce = 1; // share of the speed towards the obstacle that is reflected
    public MinMaxCurve lifetimeLoss = 0; // share of the lifetime
    public float radiusScale = 1; // how far from an obstacle a particle stops, in half sizes
}

public enum ParticleCollisionType
{
    Planes = 0,

    /// <summary>All colliders that rays hit, for the first few hundred particles; others pass through.</summary>
    World = 1,
}

public enum ParticleCollisionMode
{
    Collision3D = 0,
    Collision2D = 1,
}
