using Vaskel.Content.Characters;

namespace Vaskel.Content.Weapons;

/// <summary>All bones of the player's rig at one moment. Unlike in a <see cref="Pose"/>, they may come apart.</summary>
sealed class RigPose
{
    /// <summary>Measured from the point between his feet.</summary>
    public static readonly Vector3 Eye = new(0, Skeleton.HeightOf("Camera_Prop"), 0);

    readonly TransPosRot[] locals = new TransPosRot[Skeleton.Plan.Count];

    public RigPose(Pose pose)
    {
        foreach (var (i, bone) in Skeleton.Plan.Index())
            locals[i] = new TransPosRot(
                bone.Place - (bone.Parent < 0 ? Vector3.Zero : Skeleton.Plan[bone.Parent].Place),
                pose.TurnOf(bone.Name)
            );
        locals[Skeleton.NumberOf("Root")].pos = pose.Hips;
    }

    /// <summary>For the view through his eyes: the body turns about them, and the arms follow the hands.</summary>
    /// <param name="weapon">The weapon's grip, measured from the eye, like the hands.</param>
    public static RigPose InView(TransPosRot weapon, Grasp right, Grasp left)
    {
        var fingers = new Pose();
        right.Close(fingers, BodySide.Right);
        left.Close(fingers, BodySide.Left);
        var rig = new RigPose(fingers);
        var eye = new TransPosRot(Eye, Quaternion.Identity);
        rig.Put("Root", eye);
        foreach (var bone in Skeleton.Plan.Where(bone => bone.Parent == Skeleton.NumberOf("Root")))
            rig.Put(bone.Name, bone.Name == "Camera_Prop" ? eye : new TransPosRot(bone.Place, Quaternion.Identity));
        rig.HangArm(
            BodySide.Right,
            eye.ToWorld(right.Wrist(BodySide.Right)),
            elbow: Eye + new Vector3(0.3f, -0.42f, 0)
        );
        rig.HangArm(
            BodySide.Left,
            eye.ToWorld(left.Wrist(BodySide.Left)),
            elbow: Eye + new Vector3(-0.2f, -0.52f, 0.12f)
        );
        rig.Put("R_Hand_Prop", eye.ToWorld(weapon));
        return rig;
    }

    /// <summary>A clip that sets every bone, so that whatever the game adds in a frame is gone in the next.</summary>
    public static ClipBuilder Clip(string name, float length, bool loops, Func<float, RigPose> at)
    {
        var clip = new ClipBuilder(name, length, loops);
        var poses = new Dictionary<float, RigPose>();
        foreach (var (i, bone) in Skeleton.Plan.Index())
        {
            var path = $"{PlayerController.YawObjectName}/{bone.Path}";
            clip.Turn(path, time => PoseAt(time).locals[i].rot).Move(path, time => PoseAt(time).locals[i].pos);
        }
        return clip;

        RigPose PoseAt(float time) => poses.TryGetValue(time, out var pose) ? pose : poses[time] = at(time);
    }

    /// <summary>Puts a bone somewhere in the rig; the bones that hang from it go along.</summary>
    public RigPose Put(string bone, TransPosRot pose)
    {
        var number = Skeleton.NumberOf(bone);
        locals[number] = InRig(Skeleton.Plan[number].Parent).ToLocal(pose);
        return this;
    }

    TransPosRot InRig(int bone) =>
        bone < 0
            ? new TransPosRot(Vector3.Zero, Quaternion.Identity)
            : InRig(Skeleton.Plan[bone].Parent).ToWorld(locals[bone]);

    /// <summary>Works back from the hand: the forearm points below the picture, and the shoulder follows.</summary>
    void HangArm(BodySide side, TransPosRot wrist, Vector3 elbow)
    {
        var (upper, lower, hand) = (side.Bone("Arm_Upper"), side.Bone("Arm_Lower"), side.Bone("Wrist"));
        var forearm = Before(wrist, GlovedArms.Span(lower, hand), wrist.pos - elbow);
        var upperArm = Before(forearm, GlovedArms.Span(upper, lower), new Vector3(-0.1f * side.Sign(), -0.15f, 1));
        Put(upper, upperArm).Put(lower, forearm).Put(hand, wrist);
    }

    /// <summary>The bone that leads to a joint from a direction, with as little twist as possible.</summary>
    static TransPosRot Before(TransPosRot joint, Vector3 span, Vector3 direction)
    {
        var turn = Rotation.Between(Vector3.Transform(span, joint.rot), direction) * joint.rot;
        return new TransPosRot(joint.pos - Vector3.Transform(span, turn), turn);
    }
}
