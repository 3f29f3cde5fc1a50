namespace Vaskel;

/// <summary>One body of a <see cref="Puppet"/>, and the bone that it follows in life and moves in death.</summary>
sealed class Muscle
{
    // Any faster, and the character was placed elsewhere in its last moment rather than moving there.
    const float FastestStart = 12;

    // Joints stretch by some centimetres when a body hits the ground.
    const float LargestGap = 0.08f;

    // How far a joint gives way in death, towards the middle of its range. Straight legs would stay up.
    const float Buckling = 0.4f;

    readonly Quaternion turn; // from the body's axes to the bone's
    Placement last; // the last place where the body followed the bone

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

    /// <summary>The muscle that this one is attached to; null for the first.</summary>
    public Muscle? Carrier { get; set; }

    /// <summary>The bone's pose before the body began to move it.</summary>
    Placement Living { get; set; }

    /// <summary>The rotation that the animation wants for the body.</summary>
    Quaternion Wanted { get; set; }

    Quaternion TurnOfBone => Bone.Rotation * Quaternion.Conjugate(turn);

    public void WatchBone() => Wanted = TurnOfBone;

    public void FollowBone()
    {
        last = new Placement(Bone.Position, TurnOfBone);
        Body.Transform.SetPose(last.Position, last.Rotation);
    }

    /// <summary>Bones keep their lengths, so all but the first only turn.</summary>
    public void LeadBone()
    {
        if (Carrier == null)
            Bone.Position = Body.Transform.Position;
        Bone.Rotation = Body.Transform.Rotation * turn;
    }

    /// <summary>Lets the body fall, starting with the bone's speed since the body last followed it.</summary>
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

    /// <summary>Turns the body towards its animated pose, with a torque in newton metres.</summary>
    /// <param name="slackness">From 0 to 1: how far the joint has given way.</param>
    public void Pull(float torque, float slackness)
    {
        if (Carrier == null || Joint == null)
            return;
        var middle = (Joint.LowTwistLimit.limit + Joint.HighTwistLimit.limit) / 2;
        var bend = Rotation.About(Joint.Axis, middle * Buckling * slackness);
        Joint.Drive(Quaternion.Conjugate(Carrier.Wanted) * Wanted * bend, torque);
    }

    /// <summary>Lets a limb pass through a wall that separates it from the rest of the body.</summary>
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
