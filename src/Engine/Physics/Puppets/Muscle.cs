namespace Vaskel;

/// <summary>One body of a <see cref="Puppet"/>, and the bone that it follows in life and leads in death.</summary>
sealed class Muscle
{
    // A character that was put somewhere else in its last moment did not fly there.
    const float FastestStart = 12;

    // Joints give way by some centimetres when a body hits the ground.
    const float LargestGap = 0.08f;

    // The share of the way to the middle of its range that a joint gives in death. Straight legs would stand on.
    const float Buckling = 0.4f;

    readonly Quaternion turn; // from the body's axes to the bone's
    Placement last; // where the body followed the bone to

    public Muscle(RigidBody body, Transform bone)
    {
        Body = body;
        Bone = bone;
        Joint = body.Get<CharacterJoint>();
        turn = Quaternion.Conjugate(body.Transform.Rotation) * bone.Rotation;
    }

    public RigidBody Body { get; }

    public Transform Bone { get; }

    public CharacterJoint? Joint { get; }

    /// <summary>Which muscle carries this one; none for the first.</summary>
    public Muscle? Carrier { get; set; }

    /// <summary>How the bone stood before the body led it.</summary>
    Placement Living { get; set; }

    /// <summary>How the animation wants the body to be turned.</summary>
    Quaternion Wanted { get; set; }

    Quaternion TurnOfBone => Bone.Rotation * Quaternion.Conjugate(turn);

    public void WatchBone() => Wanted = TurnOfBone;

    public void FollowBone()
    {
        last = new Placement(Bone.Position, TurnOfBone);
        Body.Transform.SetPose(last.Position, last.Rotation);
    }

    /// <summary>Bones keep their lengths: all but the first only turn.</summary>
    public void LeadBone()
    {
        if (Carrier == null)
            Bone.Position = Body.Transform.Position;
        Bone.Rotation = Body.Transform.Rotation * turn;
    }

    /// <summary>Lets the body fall, as fast as the bone moved since the body last followed it.</summary>
    public void LetGo(float seconds)
    {
        Living = new Placement(Bone.LocalPosition, Bone.LocalRotation);
        WatchBone();
        var (before, middle) = (last, Body.CentreOfMass);
        FollowBone();
        var speed = (last.ToWorld(middle) - before.ToWorld(middle)) / seconds;
        Body.IsKinematic = false;
        Body.Velocity = speed.Length() < FastestStart ? speed : Vector3.Zero;
        Body.AngularVelocity = Placement.Turn(before.Rotation, last.Rotation) / seconds;
    }

    /// <summary>Pulls the body towards its animated pose, with a torque in newton metres.</summary>
    /// <param name="slackness">From 0 to 1: how far the joint has given way.</param>
    public void Pull(float torque, float slackness)
    {
        if (Carrier == null || Joint == null)
            return;
        var middle = (Joint.LowTwistLimit.limit + Joint.HighTwistLimit.limit) / 2;
        var bend = Rotation.About(Joint.Axis, middle * Buckling * slackness);
        Joint.Drive(Quaternion.Conjugate(Carrier.Wanted) * Wanted * bend, torque);
    }

    /// <summary>Lets a limb that a wall keeps from its body pass through the wall.</summary>
    public void Reunite()
    {
        if (Joint == null)
            return;
        var gap = Joint.Gap;
        if (Body.DetectCollisions ? gap > LargestGap : gap < LargestGap / 4)
            Body.DetectCollisions = !Body.DetectCollisions;
    }

    public void TakeBack()
    {
        Body.DetectCollisions = true;
        Body.IsKinematic = true;
        Bone.SetLocalPose(Living.Position, Living.Rotation);
    }
}
