using Jitter2.Dynamics.Constraints;

namespace Vaskel;

/// <summary>
/// Joins its object's body to another body as a shoulder is joined to a chest: it twists about one axis and swings
/// about the two others. Angles are relative to the bodies' initial pose.
/// </summary>
public sealed class CharacterJoint : Component
{
    bool complained;

    /// <summary>This object's initial pose, relative to the other body.</summary>
    internal Placement rest;

    /// <summary>Whether any setting has changed since the joint was last made.</summary>
    internal bool changed;

    // These hold the two bodies together in the simulation while at least one of them falls.
    internal BallSocket? socket;
    internal TwistAngle? twist;
    internal EllipticalConeLimit? cone;
    internal AngularServo? muscle;

    [Authored("connectedBody")]
    public RigidBody? ConnectedBody
    {
        get;
        set
        {
            Change(ref field, value);
            if (Awake)
                RememberRest();
        }
    }

    /// <summary>Where the joint is, in this object's space.</summary>
    [Authored("anchor")]
    public Vector3 Anchor
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The axis of the twist, in this object's space.</summary>
    [Authored("axis")]
    public Vector3 Axis
    {
        get;
        set => Change(ref field, value);
    } = Vector3.UnitX;

    /// <summary>The axis of the first swing; the second one is perpendicular to this and the twist.</summary>
    [Authored("swingAxis")]
    public Vector3 SwingAxis
    {
        get;
        set => Change(ref field, value);
    } = Vector3.UnitY;

    /// <summary>Whether the connected anchor is simply where the anchor was when the joint woke.</summary>
    [Authored("autoConfigureConnectedAnchor")]
    public bool AutoConfigureConnectedAnchor
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>Where the joint is, in the connected body's space.</summary>
    [Authored("connectedAnchor")]
    public Vector3 ConnectedAnchor
    {
        get;
        set => Change(ref field, value);
    }

    [Authored("lowTwistLimit")]
    public JointLimit LowTwistLimit
    {
        get;
        set => Change(ref field, value);
    } = new(-20);

    [Authored("highTwistLimit")]
    public JointLimit HighTwistLimit
    {
        get;
        set => Change(ref field, value);
    } = new(70);

    [Authored("swing1Limit")]
    public JointLimit Swing1Limit
    {
        get;
        set => Change(ref field, value);
    } = new(40);

    [Authored("swing2Limit")]
    public JointLimit Swing2Limit
    {
        get;
        set => Change(ref field, value);
    } = new(40);

    /// <summary>Whether the joint has angle limits.</summary>
    internal bool HasLimits
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>The body that is attached to the other one.</summary>
    internal RigidBody? Body => owner.Get<RigidBody>();

    /// <summary>False if a position or a limit isn't finite, which would spoil the whole calculation.</summary>
    internal bool IsSound =>
        rest.IsSound
        && ConnectedBody is { Place.IsSound: true }
        && float.IsFinite(
            (Anchor * Transform.WorldScale + ConnectedAnchor + Axis).LengthSquared()
                + LowTwistLimit.limit
                + HighTwistLimit.limit
                + Swing1Limit.limit
                + Swing2Limit.limit
        );

    /// <summary>How far the two bodies have been pulled apart, in metres.</summary>
    internal float Gap =>
        ConnectedBody.Alive()
            ? Vector3.Distance(
                ConnectedBody.Place.ToWorld(rest.ToWorld(Anchor * Transform.WorldScale)),
                Transform.PointToWorld(Anchor)
            )
            : 0;

    protected internal override void OnWake() => RememberRest();

    internal override void Registered(bool runs)
    {
        if (runs)
            Engine.Current.Physics.Simulation.Add(this);
        else
            Engine.Current.Physics.Simulation.Remove(this);
    }

    /// <summary>Turns the body towards a pose relative to the other body, with a torque in newton metres.</summary>
    internal void Drive(Quaternion pose, float torque)
    {
        if (muscle is not { IsValid: true })
            return;
        muscle.TargetRelativeOrientation = pose;
        muscle.MaximumTorque = torque;
    }

    /// <summary>Logs why the joint can't be made, once in its life.</summary>
    internal void Complain(string reason)
    {
        if (!complained)
            Log.Warning($"[PHYSICS] The joint of {Name} {reason}; it holds nothing", this);
        complained = true;
    }

    void RememberRest()
    {
        if (ConnectedBody.Alive())
            rest = ConnectedBody.Place.ToLocal(new Placement(Transform.Position, Transform.Rotation));
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        changed = true;
    }
}
