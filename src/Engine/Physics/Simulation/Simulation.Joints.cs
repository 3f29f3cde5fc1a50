using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Body = Jitter2.Dynamics.RigidBody;

namespace Vaskel;

partial class Simulation
{
    // Degrees; the solver can't hold an angle of 0.
    const float SmallestSwing = 2;

    // The share of an excess angle that is corrected in a usual step. More makes resting limbs tremble.
    const float GentleStop = 0.05f;

    const float UsualStep = 0.01f; // seconds; slow motion takes shorter ones

    readonly List<CharacterJoint> joints = [];

    // Kinematic bodies that others are joined to. Without shapes: their colliders are simulated separately.
    readonly List<RigidBody> held = [];

    float jointStep; // for which the joints are set

    public void Add(CharacterJoint joint) => joints.Add(joint);

    public void Remove(CharacterJoint joint)
    {
        joints.Remove(joint);
        Release(joint);
    }

    /// <param name="step">The part of these seconds that is worked out at a time.</param>
    void UpdateJoints(float seconds, float step)
    {
        foreach (var body in held)
        {
            if (body.CheckPlace())
                Move(body.simulated!, body.Place, seconds);
        }
        var hasNewStep = !step.Equals(jointStep);
        jointStep = step;
        foreach (var joint in joints)
        {
            var isLoose = joint.changed || joint.socket is not { IsValid: true };
            if (isLoose)
                Join(joint);
            if (isLoose || hasNewStep)
                Soften(joint, step / UsualStep);
        }
    }

    /// <summary>
    /// The solver corrects a fixed share of each error in every step. In short steps that would be so quick that it throws
    /// limbs about.
    /// </summary>
    static void Soften(CharacterJoint joint, float share)
    {
        if (joint.socket is not { IsValid: true } socket)
            return;
        socket.Bias = Constraint.DefaultLinearBias * share;
        joint.muscle!.Bias = Constraint.DefaultAngularBias * share;
        joint.twist?.Bias = Constraint.DefaultAngularBias * share;
        joint.cone?.Bias = GentleStop * share;
    }

    void Join(CharacterJoint joint)
    {
        Release(joint);
        if (joint.Body is not { } body || joint.ConnectedBody is not { Running: true } other || body == other)
        {
            joint.Complain("has no two bodies to hold");
            return;
        }
        if (!body.Falls && !other.Falls)
            return;
        if (!joint.IsSound)
        {
            joint.Complain("has a place or a limit that is no number");
            return;
        }
        joint.changed = false;
        var (first, second) = (Hold(other), Hold(body));

        // Limits are relative to the pose in which the bodies are joined, so they are joined in their initial pose.
        var (position, turn) = (second.Position, second.Orientation);
        var rest = other.now.ToWorld(joint.rest);
        second.Position = rest.ToWorld(body.middle);
        second.Orientation = rest.Rotation;
        Join(joint, first, second, rest);
        second.Position = position;
        second.Orientation = turn;
    }

    void Join(CharacterJoint joint, Body first, Body second, in Placement rest)
    {
        var anchor = rest.ToWorld(joint.Anchor * joint.Transform.WorldScale);
        joint.socket = world.CreateConstraint<BallSocket>(first, second);
        joint.socket.Initialize(anchor);
        if (!joint.AutoConfigureConnectedAnchor)
            joint.socket.Anchor1 = joint.ConnectedBody!.Transform.PointToWorld(joint.ConnectedAnchor);

        joint.muscle = world.CreateConstraint<AngularServo>(first, second);
        joint.muscle.Initialize();
        if (!joint.HasLimits)
            return;

        var axis = Vector3.Transform(joint.Axis.Normalised(), rest.Rotation);
        var swing = Vector3.Transform(joint.SwingAxis, rest.Rotation);
        var tilt = Vector3.Cross(swing, axis).Normalised();
        if (tilt.IsNear(Vector3.Zero))
            return; // without two axes, angles can't be measured, so this stays a plain ball joint
        joint.twist = world.CreateConstraint<TwistAngle>(first, second);
        joint.twist.Initialize(
            axis,
            axis,
            AngularLimit.FromDegree(joint.LowTwistLimit.limit, joint.HighTwistLimit.limit)
        );
        joint.cone = world.CreateConstraint<EllipticalConeLimit>(first, second);
        joint.cone.Initialize(axis, tilt, Swing(joint.Swing1Limit), Swing(joint.Swing2Limit));
    }

    static AngularLimit Swing(JointLimit limit) =>
        AngularLimit.FromDegree(0, Math.Clamp(limit.limit, SmallestSwing, 175));

    void Release(CharacterJoint joint)
    {
        foreach (var constraint in (ReadOnlySpan<Constraint?>)[joint.socket, joint.muscle, joint.twist, joint.cone])
        {
            if (constraint is { IsValid: true })
                world.Remove(constraint);
        }
        joint.socket = null;
        joint.muscle = null;
        joint.twist = null;
        joint.cone = null;
    }

    Body Hold(RigidBody body)
    {
        if (body.Falls)
            return BodyOf(body);
        if (body.simulated != null)
            return body.simulated;
        body.simulated = world.CreateRigidBody();
        body.simulated.Tag = body;
        body.simulated.MotionType = MotionType.Kinematic;
        body.middle = Vector3.Zero;
        Place(body, body.simulated);
        held.Add(body);
        return body.simulated;
    }
}
