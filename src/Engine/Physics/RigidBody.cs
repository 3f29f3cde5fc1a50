using Body = Jitter2.Dynamics.RigidBody;

namespace Vaskel;

/// <summary>
/// Makes its object, with the colliders on it and below it, one piece that falls and can be pushed. A kinematic one only
/// goes where its object is moved to.
/// </summary>
public sealed class RigidBody : Component
{
    const float LightestMass = 1e-3f;

    float mass = 1;
    bool isKinematic;

    [Authored("centerOfMass")]
    Vector3? centreOfMass;

    /// <summary>Its counterpart in the simulation, while it has one.</summary>
    internal Body? simulated;

    /// <summary>Whether mass or colliders have changed since the counterpart was made.</summary>
    internal bool reshaped;

    /// <summary>Bodies with the same company pass through each other.</summary>
    internal object? company;

    /// <summary>From the object to the middle of the mass, along the object's axes but without its scale.</summary>
    internal Vector3 middle;

    /// <summary>Where the last two steps left the object.</summary>
    internal Placement before,
        now;

    /// <summary>The object's local pose when it was last drawn. If it has another one, somebody else has moved it.</summary>
    internal Placement drawn;

    /// <summary>Where it was drawn at rest. If it is elsewhere, something above it has moved.</summary>
    internal Placement? rest;

    /// <summary>How fast it was when the last step began.</summary>
    internal Vector3 speed;

    /// <summary>Kilograms.</summary>
    [Authored("mass")]
    public float Mass
    {
        get => mass;
        set
        {
            mass = value >= LightestMass ? value : LightestMass;
            reshaped = true;
        }
    }

    /// <summary>The share of its speed that the body loses in a second, while that is small.</summary>
    [Authored("drag")]
    public float Drag { get; set; }

    [Authored("angularDrag")]
    public float AngularDrag { get; set; } = 0.05f;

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

    /// <summary>Whether the simulation leaves the body turned as it is.</summary>
    [Authored("freezeRotation")]
    public bool FreezeRotation { get; set; }

    /// <summary>Whether the body and others run into each other. Casts and triggers find it all the same.</summary>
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

    /// <summary>How fast, in metres per second, a body that stands in another one is pushed out.</summary>
    [Authored("maxDepenetrationVelocity")]
    public float MaxDepenetrationVelocity { get; set; } = 3;

    [Authored("collisionDetectionMode")]
    public CollisionDetection CollisionDetection { get; set; } = CollisionDetection.Continuous;

    /// <summary>In the object's own space. Worked out from the colliders unless it is set.</summary>
    public Vector3 CentreOfMass
    {
        get => centreOfMass ?? Transform.PointToLocal(Place.ToWorld(FindMiddle()));
        set
        {
            centreOfMass = value;
            reshaped = true;
        }
    }

    public Vector3 WorldCentreOfMass => Transform.PointToWorld(CentreOfMass);

    /// <summary>Metres per second; zero for a body that doesn't fall.</summary>
    public Vector3 Velocity
    {
        get => simulated?.Velocity ?? Vector3.Zero;
        set
        {
            if (Simulate() is { } body)
                body.Velocity = Sound(value);
        }
    }

    /// <summary>Radians per second about each axis of the world.</summary>
    public Vector3 AngularVelocity
    {
        get => simulated?.AngularVelocity ?? Vector3.Zero;
        set
        {
            if (Simulate() is { } body)
                body.AngularVelocity = Simulation.LimitTurn(Sound(value));
        }
    }

    /// <summary>Whether the body has come to rest; it wakes when something touches or pushes it.</summary>
    public bool IsSleeping => simulated is not { IsActive: true };

    internal bool Falls => Running && !isKinematic;

    internal Placement Place => new(Transform.Position, Transform.Rotation);

    internal Placement LocalPlace => new(Transform.LocalPosition, Transform.LocalRotation);

    /// <summary>Pushes the whole body without turning it.</summary>
    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        if (Simulate() is { } body)
            body.ApplyImpulse(Impulse(force, mode));
    }

    /// <summary>Pushes the body at a point of the world.</summary>
    public void AddForceAt(Vector3 force, Vector3 point, ForceMode mode = ForceMode.Force)
    {
        if (Simulate() is not { } body)
            return;
        body.ApplyImpulse(Impulse(force, mode), Sound(point));
        body.AngularVelocity = Simulation.LimitTurn(body.AngularVelocity);
    }

    /// <summary>
    /// Brings the body to rest, with all that hangs on it or touches it, until something pushes them. Nothing happens
    /// while one of them is still on its way.
    /// </summary>
    public void Sleep()
    {
        if (Falls)
            Engine.Current.Physics.Simulation.Sleep(this);
    }

    internal override void Registered(bool runs) => Engine.Current.Physics.Simulation.Settle(this);

    /// <summary>Works out <see cref="middle"/>, as if each collider filled its box.</summary>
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

    /// <summary>A push that is no number would spread to everything that the body touches.</summary>
    Vector3 Sound(Vector3 value)
    {
        if (float.IsFinite(value.LengthSquared()))
            return value;
        Log.Error($"[PHYSICS] Something pushes {Name} by no number; nothing happens", this);
        return Vector3.Zero;
    }

    Vector3 Impulse(Vector3 force, ForceMode mode) =>
        Sound(force)
        * mode switch
        {
            ForceMode.Force => Time.FixedStep,
            ForceMode.Acceleration => Time.FixedStep * mass,
            ForceMode.VelocityChange => mass,
            _ => 1,
        };
}
