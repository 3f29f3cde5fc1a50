/*
 * Turns keyed movements into clips for the marksman's whole body, named after the weapon's hold.
 * The clips for his own view go through View, which keeps the arms in one lowered pose and moves
 * the root about the eye. KillShot is built the other way round: a Movement poses the body first,
 * and Holding then fits weapon and hands to wherever the head has come. The builders hand over a
 * finished clip and leave no state behind in this class.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Content.Weapons;

/// <summary>The movements of the marksman's whole body. In his own view, they move the camera.</summary>
sealed class BodyClips(Hold hold)
{
    static readonly Vector3 still = Vector3.Zero;

    /// <summary>
    /// View samples this at time 0 for each frame, so the arms keep one pose while the body moves.
    /// </summary>
    readonly Gesture lowered = new Gestures(hold).Lowered();

    public AnimationClip Stand() => View("Stand", 0.8f, loops: true, (0, still, still)).Build();

    /// <summary>Two steps; a foot comes down where the curve begins to rise.</summary>
    public AnimationClip Walk() =>
        View(
                "Steps",
                0.8f,
                loops: true,
                (0, new(-0.008f, -0.012f, 0), still),
                (0.2f, new(0, 0.004f, 0), still),
                (0.4f, new(0.008f, -0.012f, 0), still),
                (0.6f, new(0, 0.004f, 0), still)
            )
            .Drive("FootstepCurve", KeyframeCurve.Linear((0, 0), (0.1f, 1), (0.4f, 0), (0.5f, 1), (0.8f, 0)))
            .Build();

    /// <summary>He is thrown back, goes to his knees, and falls on his side.</summary>
    public AnimationClip Death() =>
        View(
                "Death",
                1.6f,
                loops: false,
                (0, still, still),
                (0.15f, new(0, 0.02f, -0.1f), new(-12, 4, -5)),
                (0.7f, new(0.05f, -0.6f, -0.15f), new(10, 8, 8)),
                (1.2f, new(-0.35f, -1.42f, -0.3f), new(-14, 14, 68)),
                (1.35f, new(-0.37f, -1.38f, -0.3f), new(-18, 14, 62)),
                (1.6f, new(-0.38f, -1.43f, -0.3f), new(-17, 14, 66))
            )
            .Build();

    /// <summary>He leans back, and throws his weight against the door.</summary>
    public AnimationClip BreachEnter() =>
        View(
                "Breach_Enter",
                0.9f,
                loops: false,
                (0, still, still),
                (0.45f, new(0, -0.04f, -0.18f), new(6, 3, -3)),
                (0.62f, new(0, -0.1f, 0.12f), new(-5, -2, 4)),
                (0.9f, new(0, -0.06f, 0), still)
            )
            .Build();

    /// <summary>He straightens up in the doorway.</summary>
    public AnimationClip BreachAdvance() =>
        View(
                "Breach_Advance",
                0.8f,
                loops: false,
                (0, new(0, -0.06f, 0), still),
                (0.4f, new(0.01f, 0.01f, 0), new(0, 0, -1)),
                (0.8f, still, still)
            )
            .Build();

    /// <summary>Seen from outside: he stands side-on with the weapon at his eye, and recoils from the shot.</summary>
    public AnimationClip KillShot()
    {
        // The feet are set after SideOn has shifted and turned the hips, so that they are placed
        // for the final stance.
        var stance = new Movement("KillShot", 0.6f)
            .Turn("Shoulders", (0, still), (0.06f, new(-3, 2, 0)), (0.6f, still))
            .Do((pose, _) => SideOn(pose))
            .Stand(apart: 0.26f, ahead: 0.34f, toesOut: 14);
        // Holding runs anew for each sampled time, so the weapon follows the head as the shoulders
        // give way and come back.
        return RigPose
            .Clip($"{hold.Name}_KillShot", stance.Length, loops: false, time => Holding(stance.At(time)))
            .Build();
    }

    void SideOn(Pose pose)
    {
        // A pistol is held almost square to the target, a long weapon with the body well turned.
        // Neck and head take back 0.4 and 0.6 of that turn, which together undo it: for 42 they
        // turn by -16.8 and -25.2, so he still looks ahead.
        var turn = hold.Mechanism == Mechanism.Slide ? 8 : 42;
        pose.Hips += new Vector3(0, -0.02f, 0.03f);
        pose.Turn("Root", 2, turn)
            .Bend(9, 0, 0, headKeeps: 0)
            .Turn("Neck", 4, -turn * 0.4f, -6)
            .Turn("Head", 2, -turn * 0.6f, -10);
    }

    RigPose Holding(Pose pose)
    {
        // The offset is given in the head's own space and turned with it, so a tilted head still
        // has its eye in the right place.
        var eye = pose.PlaceOf("Head") + Vector3.Transform(new Vector3(0.03f, 0.095f, 0.1f), pose.TurnInSpace("Head"));
        // Subtracting hold.Eye puts that point of the weapon exactly at his eye. The rotation
        // stays neutral, so the barrel keeps its direction however the body is turned.
        var bore = new TransPosRot(eye - hold.Eye, Quaternion.Identity);
        Reach(BodySide.Right, hold.Trigger.On(bore), elbow: new(0.9f, -1, -0.2f));
        Reach(BodySide.Left, hold.Support.On(bore), elbow: new(-0.5f, -1, 0));
        // The prop bone sits at the grip and not at the weapon's origin, hence the added
        // hold.Grip. Gesture.At goes the opposite way, from grip to bore, with the same offset.
        return new RigPose(pose).Put("R_Hand_Prop", bore with { pos = bore.pos + hold.Grip });

        // The arm is brought to the wrist's place first, and the fingers then close on the pose
        // that comes back. Both hands work on the one pose that the result is made from.
        void Reach(BodySide side, Grasp grasp, Vector3 elbow) =>
            grasp.Close(pose.Reach(side, grasp.Wrist(side).pos, grasp.Wrist(side).rot, elbow), side);
    }

    ClipBuilder View(string name, float length, bool loops, params (float Time, Vector3 Shift, Vector3 Angles)[] keys)
    {
        // Shifts in the keys are relative to the eye. A clip that follows another should start
        // with its last key: BreachEnter ends 0.06 low, and BreachAdvance begins there, so the
        // camera does not jump.
        var way = Way.Through(new Movement(name, length, loops), keys);
        return RigPose.Clip(
            $"{hold.Name}_{name}",
            length,
            loops,
            time => lowered.At(0).Put("Root", way.At(time) with { pos = RigPose.Eye + way.Shift(time) })
        );
    }
}
