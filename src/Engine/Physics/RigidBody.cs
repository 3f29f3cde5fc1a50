using Body = Jitter2.Dynamics.RigidBody;

namespace Vaskel;

/// <summary>
/// Turns its object, with the colliders on it and below it, into one piece that falls and can be pushed. A kinematic
/// body only moves when its object is moved.
/// </summary>
public sealed class RigidBody : Component
{
    const float LightestMass = 1e-3f;

    float mass = 1;
    bool isKinematic;
    bool isLost;

    [Authored("centerOfMass")]
    Vector3? centreOfMass;

    /// <summary>The body in the simulation, if there is one.</summary>
    internal Body? simulated;

    /// <summary>Whether mass or colliders have changed since the simulated body was made.</summary>
    internal bool reshaped;

    /// <summary>The puppet that this body is a limb of, if any.</summary>
    internal Puppet? puppet;

    /// <summary>Pushes received while the puppet was about to fall; offsets are relative to the object.</summary>
    internal List<(Vector3 Impulse, Vector3? Offset)>? earlyPushes;

    /// <summary>From the object to its centre of mass, along the object's axes but without its scale.</summary>
    internal Vector3 middle;

    /// <summary>Where the last two steps left the object.</summary>
    internal Placement before,
        now = new(Vector3.Zero, Quaternion.Identity);

    /// <summary>
    /// The object's local pose when last drawn. If it is different now, something else moved the object.
    /// </summary>
    internal Placement drawn;

    /// <summary>The world pose drawn at rest. If it is different now, something above the object has moved.</summary>
    internal Placement? rest;

    /// <summary>The velocity at the beginning of the last step.</summary>
    internal Vector3 speed;

    /// <summary>Kilograms.</summary>
    [Authored("mass")]
    public float Mass
    {
        get => mass;
        set
        {
            mass = Accepts(value) ? MathF.Max(value, LightestMass) : mass;
            reshaped = true;
        }
    }

    /// <summary>The share of its speed that the body loses in a second, for small values.</summary>
    [Authored("drag")]
    public float Drag
    {
        get;
        set => field = Accepts(value) ? value : field;
    }

    [Authored("angularDrag")]
    public float AngularDrag
    {
        get;
        set => field = Accepts(value) ? value : field;
    } = 0.05f;

    [Authored("useGravity")]
    public bool UseGravity { get; set; } = true;

    [Authored("isKinematic")]
    public bool IsKinematic
    {
        get => isKinematic;
        set
        {
            if (isKinematic == value)
                return;
            isKinematic = value;
            if (Running)
                Engine.Current.Physics.Simulation.Settle(this);
        }
    }

    /// <summary>Whether the simulation leaves the body's rotation alone.</summary>
    [Authored("freezeRotation")]
    public bool FreezeRotation { get; set; }

    /// <summary>Whether the body collides with others. Casts and triggers find it either way.</summary>
    [Authored("detectCollisions")]
    public bool DetectCollisions
    {
        get;
        set
        {
            field = value;
            if (Running)
                Engine.Current.Physics.Simulation.FollowParts(this);
        }
    } = true;

    /// <summary>How fast, in metres per second, a body that overlaps another one is pushed out.</summary>
    [Authored("maxDepenetrationVelocity")]
    public float MaxDepenetrationVelocity { get; set; } = 3;

    [Authored("collisionDetectionMode")]
    public CollisionDetection CollisionDetection { get; set; } = CollisionDetection.Continuous;

    /// <summary>In the object's own space. Calculated from the colliders unless it is set.</summary>
    public Vector3 CentreOfMass
    {
        get => centreOfMass ?? Transform.PointToLocal(Place.ToWorld(FindMiddle()));
        set
        {
            centreOfMass = Accepts(value) ? value : centreOfMass;
            reshaped = true;
        }
    }

    public Vector3 WorldCentreOfMass => Transform.PointToWorld(CentreOfMass);

    /// <summary>Metres per second; zero if the body doesn't fall.</summary>
    public Vector3 Velocity
    {
        get => simulated?.Velocity ?? Vector3.Zero;
        set
        {
            if (Accepts(value) && Simulate() is { } body)
                body.Velocity = value;
        }
    }

    /// <summary>Radians per second about each axis of the world.</summary>
    public Vector3 AngularVelocity
    {
        get => simulated?.AngularVelocity ?? Vector3.Zero;
        set
        {
            if (Accepts(value) && Simulate() is { } body)
                body.AngularVelocity = Simulation.LimitTurn(value);
        }
    }

    /// <summary>Whether the body is at rest; a touch or a push wakes it.</summary>
    public bool IsSleeping => simulated is not { IsActive: true };

    internal bool Falls => Running && !isKinematic;

    internal Placement Place => new(Transform.Position, Transform.Rotation);

    internal Placement LocalPlace => new(Transform.LocalPosition, Transform.LocalRotation);

    /// <summary>Pushes the whole body without turning it.</summary>
    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        if (Accepts(force))
            Push(Impulse(force, mode), offset: null);
    }

    /// <summary>Pushes the body at a point in the world.</summary>
    public void AddForceAt(Vector3 force, Vector3 point, ForceMode mode = ForceMode.Force)
    {
        if (Accepts(force) && Accepts(point) && CheckPlace())
            Push(Impulse(force, mode), point - Transform.Position);
    }

    /// <summary>
    /// Puts the body to rest, with everything attached to it or touching it, until something pushes them. Does nothing
    /// while any of them is still moving.
    /// </summary>
    public void Sleep()
    {
        if (Falls)
            Engine.Current.Physics.Simulation.Sleep(this);
    }

    internal override void Registered(bool runs) => Engine.Current.Physics.Simulation.Settle(this);

    /// <summary>Applies the pushes that came too early.</summary>
    internal void CatchUpOnPushes()
    {
        if (earlyPushes == null)
            return;
        var pushes = earlyPushes;
        earlyPushes = null;
        foreach (var (impulse, offset) in pushes)
            Push(impulse, offset);
    }

    /// <summary>Whether the object has a valid position. Logs once when it no longer has.</summary>
    internal bool CheckPlace()
    {
        var wasLost = isLost;
        isLost = !Place.IsSound;
        if (isLost && !wasLost)
            Log.Error($"[PHYSICS] {Name} was moved to a place that is no number; it stays where it was", this);
        return !isLost;
    }

    /// <summary>Calculates <see cref="middle"/>, as if each collider filled its box.</summary>
    internal Vector3 FindMiddle()
    {
        if (centreOfMass is { } centre)
            return Transform.DirectionToLocal(Transform.PointToWorld(centre) - Transform.Position);
        var sum = Vector3.Zero;
        var whole = 0f;
        foreach (var part in Engine.Current.Physics.Simulation.PartsOf(this))
        {
            var size = part.Extent.Size;
            var volume = size.X * size.Y * size.Z;
            sum += (part.Extent.Centre - Transform.Position) * volume;
            whole += volume;
        }
        return whole > 0 ? Transform.DirectionToLocal(sum / whole) : Vector3.Zero;
    }

    Body? Simulate() => Falls ? Engine.Current.Physics.Simulation.BodyOf(this) : null;

    void Push(Vector3 impulse, Vector3? offset)
    {
        if (Simulate() is not { } body)
        {
            if (puppet is { IsAboutToFall: true })
                (earlyPushes ??= []).Add((impulse, offset));
            return;
        }
        impulse = puppet?.Cushion(this, impulse) ?? impulse;
        if (offset is { } lever)
        {
            body.ApplyImpulse(impulse, Transform.Position + lever);
            body.AngularVelocity = Simulation.LimitTurn(body.AngularVelocity);
        }
        else
        {
            body.ApplyImpulse(impulse);
        }
    }

    bool Accepts(Vector3 value) => Accepts(value.LengthSquared());

    /// <summary>A value that isn't finite would spread to everything that the body touches.</summary>
    bool Accepts(float value)
    {
        if (!float.IsFinite(value))
            Log.Error($"[PHYSICS] {Name} was given a push or a value that is no number; nothing changes", this);
        return float.IsFinite(value);
    }

    Vector3 Impulse(Vector3 force, ForceMode mode) =>
        force
        * mode switch
        {
            ForceMode.Force => Time.FixedStep,
            ForceMode.Acceleration => Time.FixedStep * mass,
            ForceMode.VelocityChange => mass,
            _ => 1,
        };
}
