namespace Vaskel;

/// <summary>One body of a <see cref="Puppet"/>, and the bone that it follows in life and leads in death.</summary>
sealed class Muscle
{
    // A character that was put somewhere else in its last moment did not fly there.
    const float FastestStart = 12;

    // Joints give way by some centimetres when a body hits the ground.
    const float LargestGap = 0.08f;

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
    public Quaternion Wanted { get; private set; }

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
