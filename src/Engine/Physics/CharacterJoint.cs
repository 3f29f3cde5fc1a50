using Jitter2.Dynamics.Constraints;

namespace Vaskel;

/// <summary>
/// Hangs the body of its object on another body as a shoulder hangs on a chest: it twists about one axis and swings about
/// the two others. Angles count from how the two stood to each other at first.
/// </summary>
public sealed class CharacterJoint : Component
{
    bool complained;

    /// <summary>How this object stood at first, as seen from the other one.</summary>
    internal Placement rest;

    /// <summary>Whether something was set since the joint was last made.</summary>
    internal bool changed;

    // What holds the two bodies in the simulation, while at least one of them falls.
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

    /// <summary>The axis of the first swing; the second one is at right angles to both.</summary>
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

    /// <summary>Whether the joint stops anywhere.</summary>
    internal bool HasLimits
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>The body that hangs on the other one.</summary>
    internal RigidBody? Body => owner.Get<RigidBody>();

    /// <summary>False when a place or a limit is no number: any such spoils the sum.</summary>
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

    /// <summary>How far the two bodies have been torn apart, in metres.</summary>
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

    /// <summary>Turns the body towards a pose, as seen from the other body, with a torque in newton metres.</summary>
    internal void Drive(Quaternion pose, float torque)
    {
        if (muscle is not { IsValid: true })
            return;
        muscle.TargetRelativeOrientation = pose;
        muscle.MaximumTorque = torque;
    }

    /// <summary>Says why the joint can't be made, once in its life.</summary>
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
