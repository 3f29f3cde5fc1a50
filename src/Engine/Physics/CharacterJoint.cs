using Jitter2.Dynamics.Constraints;

namespace Vaskel;

/// <summary>
/// Hangs the body of its object on another body as a shoulder hangs on a chest: it twists about one axis and swings about
/// the two others. Angles count from how the two stood to each other at first.
/// </summary>
public sealed class CharacterJoint : Component
{
    RigidBody? connectedBody;
    Vector3 anchor,
        connectedAnchor;
    Vector3 axis = Vector3.UnitX;
    Vector3 swingAxis = Vector3.UnitY;
    bool findsConnectedAnchor = true;
    JointLimit lowTwist = new(-20),
        highTwist = new(70),
        swing1 = new(40),
        swing2 = new(40);

    /// <summary>How this object stood at first, as seen from the other one.</summary>
    internal Placement rest;

    /// <summary>Whether something was set since the joint was last made.</summary>
    internal bool changed;

    internal bool complained;

    // What holds the two bodies in the simulation, while at least one of them falls.
    internal BallSocket? socket;
    internal TwistAngle? twist;
    internal EllipticalConeLimit? cone;
    internal AngularServo? muscle;

    bool hasLimits = true;

    [Authored("connectedBody")]
    public RigidBody? ConnectedBody
    {
        get => connectedBody;
        set
        {
            Change(ref connectedBody, value);
            if (Awake)
                RememberRest();
        }
    }

    /// <summary>Where the joint is, in this object's space.</summary>
    [Authored("anchor")]
    public Vector3 Anchor
    {
        get => anchor;
        set => Change(ref anchor, value);
    }

    /// <summary>The axis of the twist, in this object's space.</summary>
    [Authored("axis")]
    public Vector3 Axis
    {
        get => axis;
        set => Change(ref axis, value);
    }

    /// <summary>The axis of the first swing; the second one is at right angles to both.</summary>
    [Authored("swingAxis")]
    public Vector3 SwingAxis
    {
        get => swingAxis;
        set => Change(ref swingAxis, value);
    }

    /// <summary>Whether the connected anchor is simply where the anchor was when the joint woke.</summary>
    [Authored("autoConfigureConnectedAnchor")]
    public bool AutoConfigureConnectedAnchor
    {
        get => findsConnectedAnchor;
        set => Change(ref findsConnectedAnchor, value);
    }

    /// <summary>Where the joint is, in the connected body's space.</summary>
    [Authored("connectedAnchor")]
    public Vector3 ConnectedAnchor
    {
        get => connectedAnchor;
        set => Change(ref connectedAnchor, value);
    }

    [Authored("lowTwistLimit")]
    public JointLimit LowTwistLimit
    {
        get => lowTwist;
        set => Change(ref lowTwist, value);
    }

    [Authored("highTwistLimit")]
    public JointLimit HighTwistLimit
    {
        get => highTwist;
        set => Change(ref highTwist, value);
    }

    [Authored("swing1Limit")]
    public JointLimit Swing1Limit
    {
        get => swing1;
        set => Change(ref swing1, value);
    }

    [Authored("swing2Limit")]
    public JointLimit Swing2Limit
    {
        get => swing2;
        set => Change(ref swing2, value);
    }

    /// <summary>Whether the joint stops anywhere.</summary>
    internal bool HasLimits
    {
        get => hasLimits;
        set => Change(ref hasLimits, value);
    }

    /// <summary>The body that hangs on the other one.</summary>
    internal RigidBody? Body => owner.Get<RigidBody>();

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

    void RememberRest()
    {
        if (connectedBody.Alive())
            rest = connectedBody.Place.ToLocal(new Placement(Transform.Position, Transform.Rotation));
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        changed = true;
    }
}
