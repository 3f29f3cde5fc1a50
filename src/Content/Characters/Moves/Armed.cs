namespace Vaskel.Content.Characters;

/// <summary>What guards do with a rifle. It lies in the right hand, and the left hand follows it.</summary>
public static class Armed
{
    // From the rifle's origin, on the bore above the trigger, to the place where the hand holds it.
    static readonly Vector3 grip = new(0, -0.07f, -0.05f);
    static readonly Vector3 foreEnd = new(0, -0.03f, 0.27f);

    const float WristToPalm = 0.085f;

    // A hand hangs with the fingers down and the thumb in front; on a grip they point forward and up.
    static readonly Quaternion onGrip = Rotation.About(Vector3.UnitX, -90);
    static readonly Quaternion belowForeEnd = Rotation.About(Vector3.UnitZ, 65) * Rotation.About(Vector3.UnitX, -90);

    /// <summary>Puts a rifle into the hand of a person.</summary>
    /// <param name="rifle">Its origin lies on the bore above the trigger.</param>
    public static void Equip(SceneObject person, SceneObject rifle)
    {
        var hand = Skeleton.In(person, "R_Hand_Prop");
        var carried = rifle.Copy(hand).Transform;
        var back = Quaternion.Conjugate(onGrip);
        carried.SetLocalPose(Vector3.Transform(-grip, back), back);
    }

    /// <summary>Stands and watches, the rifle low before the body.</summary>
    public static Movement Watch() =>
        new Movement("Watch", 9, loops: true)
            .Do(Standing.Breathe)
            .Shift(
                (0, new(-0.03f, 0, 0)),
                (3.2f, new(-0.032f, 0, 0)),
                (4.5f, new(0.03f, 0, 0)),
                (7.8f, new(0.032f, 0, 0))
            )
            .Turn("Root", (0, new(0, -4, -3)), (3.2f, new(0, -4, -3)), (4.6f, new(0, 6, 3)), (7.8f, new(0, 6, 3)))
            .Bend((0.2f, new(1, 0, 3)), (3.4f, new(1, -6, 3)), (5, new(1, 8, -3)), (8, new(1, 4, -3)))
            .Look(
                (0, new(0, -18, 0)),
                (2.6f, new(-1, -34, 0)),
                (4.6f, new(0, 16, 0)),
                (6.8f, new(-1, 36, 0)),
                (8.2f, new(2, 4, 0))
            )
            .Do(CarryLow)
            .Stand(apart: 0.3f, ahead: 0.08f);

    /// <summary>Shows a rifle to somebody, across the chest with the muzzle up.</summary>
    public static Movement Present() =>
        new Movement("Present", 6, loops: true)
            .Do(Standing.Breathe)
            .Shift((0, new(0.02f, 0, 0)), (3, new(-0.02f, 0, 0)))
            .Look((0, default), (1, new(6, 0, 0)), (1.8f, default), (4, new(10, -14, 0)), (4.8f, new(10, -14, 0)))
            .Do(CarryHigh)
            .Stand(apart: 0.3f, ahead: 0.08f);

    /// <summary>Has won: stands tall, and nods to the viewer.</summary>
    public static Movement Triumph() =>
        new Movement("Triumph", 5, loops: true)
            .Do(Standing.Breathe)
            .Bend((0, new(-9, 5, 0)), (2.5f, new(-11, -4, 0)))
            .Look(
                (0, new(-12, -6, 0)),
                (1.2f, new(-13, -2, 0)),
                (1.5f, new(3, 0, 0)),
                (1.9f, new(-12, 0, 0)),
                (3.6f, new(-14, 8, 0))
            )
            .Do(CarryLow)
            .Stand(apart: 0.36f, ahead: 0.04f);

    /// <summary>Has lost: hangs his head, and shakes it.</summary>
    public static Movement Disappointment() =>
        new Movement("Disappointment", 6, loops: true)
            .Do(Standing.Breathe)
            .Bend((0, new(13, 3, 0)), (3, new(16, -3, 0)))
            .Look(
                (0, new(24, 0, 0)),
                (2, new(26, 0, 0)),
                (2.4f, new(25, -14, 0)),
                (2.9f, new(25, 13, 0)),
                (3.4f, new(25, -8, 0)),
                (3.9f, new(26, 0, 0))
            )
            .Do(CarryLow)
            .Stand(apart: 0.24f);

    /// <summary>Aims with the rifle at the shoulder, the left foot in front.</summary>
    public static Movement Aim(bool kneeling = false) =>
        Braced(new Movement("Aim", 4.5f, loops: true).Do(Standing.Breathe), TakeAim, kneeling)
            .Drive("aimWeight", (0, 1));

    /// <summary>Leans over something breast-high, for as long as it takes: only his breath moves him.</summary>
    public static Movement LieInWait() =>
        new Movement("Lie in wait", 6, loops: true)
            .Do(Standing.Breathe)
            .Shift((0, new(0, -0.07f, -0.12f)))
            .Bend((0, new(20, 0, 0)), (3, new(20.6f, 0, 0)))
            .Do(TakeAim)
            .Stand(apart: 0.4f, ahead: 0.5f, toesOut: 16);

    /// <summary>Lowers the rifle, pulls its magazine, fetches another from the belt and slaps it in.</summary>
    public static Movement Reload(bool kneeling = false)
    {
        var reload = new Movement("Reload", 2.5f);
        Vector3 well = new(0, -0.16f, 0.08f),
            belt = new(-0.2f, -0.3f, -0.16f);
        var hand = Track.Through(
            reload,
            (0, foreEnd),
            (0.4f, well),
            (0.9f, belt),
            (1.2f, belt),
            (1.65f, well * 1.5f),
            (1.85f, well),
            (2.4f, foreEnd)
        );
        return Braced(reload, Work, kneeling);

        void Work(Pose pose, float time)
        {
            pose.Turn("Root", 2, 30).Bend(14, -6, 0, headKeeps: 0).Look(24, -14);
            var chest = pose.TurnInSpace("Shoulders");
            var rifle = pose.PlaceOf("Shoulders") + Vector3.Transform(new Vector3(0.09f, -0.06f, 0.27f), chest);
            Hold(pose, rifle, chest * Rotation.FromEulerAngles(-38, -32, -20), hand(time));
        }
    }

    /// <summary>Aims, and recoils from one shot.</summary>
    public static Movement Fire() =>
        new Movement("Fire", 0.5f)
            .Shift((0, default), (0.05f, new(0, 0, -0.025f)), (0.5f, default))
            .Turn("Spine", (0, default), (0.05f, new(-5, 3, 0)), (0.2f, new(-2, 1, 0)), (0.5f, default))
            .Do(TakeAim)
            .Stand(apart: 0.26f, ahead: 0.34f, toesOut: 14);

    /// <summary>For people who walk or run.</summary>
    public static void CarryLow(Pose pose, float time)
    {
        var chest = pose.TurnInSpace("Shoulders");
        Hold(
            pose,
            pose.PlaceOf("Shoulders") + Vector3.Transform(new Vector3(0.1f, -0.2f, 0.25f), chest),
            chest * Rotation.FromEulerAngles(34, -58, 0)
        );
    }

    static void CarryHigh(Pose pose, float time)
    {
        var chest = pose.TurnInSpace("Shoulders");
        Hold(
            pose,
            pose.PlaceOf("Shoulders") + Vector3.Transform(new Vector3(0.12f, -0.2f, 0.23f), chest),
            chest * Rotation.FromEulerAngles(-32, -62, 0)
        );
    }

    /// <summary>For people who fire while they run: ahead, or to a side by so many degrees.</summary>
    public static Action<Pose, float> FireTowards(float yaw) =>
        (pose, time) =>
        {
            pose.Turn("Spine", 2, yaw * 0.35f)
                .Turn("Shoulders", 2, yaw * 0.35f)
                .Turn("Neck", 0, yaw * 0.12f, -4)
                .Turn("Head", -2, yaw * 0.18f, -8);
            var way = Rotation.About(Vector3.UnitY, yaw);
            Hold(pose, EyeOf(pose) + Vector3.Transform(new Vector3(0, -0.085f, 0.16f), way), way);
        };

    static Vector3 EyeOf(Pose pose) =>
        pose.PlaceOf("Head") + Vector3.Transform(new Vector3(0.03f, 0.095f, 0.1f), pose.TurnInSpace("Head"));

    static Movement Braced(Movement movement, Action<Pose, float> upperBody, bool kneeling) =>
        kneeling
            ? movement.Shift((0, new(0, -0.43f, -0.08f))).Do(upperBody).Do(Kneel)
            : movement.Do(upperBody).Stand(apart: 0.26f, ahead: 0.34f, toesOut: 14);

    // On the right knee, the left foot flat in front.
    static void Kneel(Pose pose, float time) =>
        pose.Step(BodySide.Left, new(-0.1f, 0, 0.36f), 8)
            .Step(BodySide.Right, new(0.04f, 0.025f, -0.46f), 30, roll: 68);

    static void TakeAim(Pose pose, float time)
    {
        pose.Hips += new Vector3(0, -0.02f, 0.03f);
        pose.Turn("Root", 2, 38).Bend(9, -8, 0, headKeeps: 0).Turn("Neck", 4, -10, -6).Turn("Head", 2, -20, -12);
        // The butt lies in the shoulder, the eye behind the sight.
        var breath = MathF.Sin(time * MathF.Tau / 1.5f) * 0.0015f;
        Hold(pose, EyeOf(pose) + new Vector3(0, -0.068f + breath, 0.15f), Quaternion.Identity);
    }

    /// <param name="leftHand">Where the left hand is, measured from the rifle, if not on the fore-end.</param>
    static void Hold(Pose pose, Vector3 rifle, Quaternion turn, Vector3? leftHand = null)
    {
        Grasp(BodySide.Right, grip, turn * onGrip, new Vector3(0.9f, -1, -0.2f));
        Grasp(BodySide.Left, leftHand ?? foreEnd, turn * belowForeEnd, new Vector3(-0.5f, -1, 0));

        void Grasp(BodySide side, Vector3 place, Quaternion hand, Vector3 elbow)
        {
            var fingers = Vector3.Transform(-Vector3.UnitY, hand);
            pose.Reach(side, rifle + Vector3.Transform(place, turn) - fingers * WristToPalm, hand, elbow)
                .Grip(side, 0.7f);
        }
    }
}
