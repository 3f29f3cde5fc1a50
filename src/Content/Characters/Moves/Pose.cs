namespace Vaskel.Content.Characters;

/// <summary>
/// How a person of the planned height holds the body at one moment. Places are in metres from the point between the
/// feet, angles in degrees.
/// </summary>
public sealed class Pose
{
    static readonly int hips = Skeleton.NumberOf("Root");

    // The heel, on which a foot stands, measured from the ankle.
    static readonly Vector3 heel = new(0, -0.09f, -0.055f);
    static readonly Vector3 ball = new(0, -0.09f, 0.13f);

    readonly Quaternion[] turns = new Quaternion[Skeleton.Plan.Count];

    /// <summary>Stands to attention.</summary>
    public Pose() => Array.Fill(turns, Quaternion.Identity);

    /// <summary>Where the hips are.</summary>
    public Vector3 Hips { get; set; } = Skeleton.Plan[hips].Place;

    /// <summary>How a bone is turned relative to the one that it hangs from.</summary>
    public Quaternion TurnOf(string bone) => turns[Skeleton.NumberOf(bone)];

    /// <summary>Turns a bone further: forward and down, to the right, and to the left side.</summary>
    public Pose Turn(string bone, float pitch, float yaw = 0, float roll = 0) =>
        Turn(bone, Rotation.FromEulerAngles(pitch, yaw, roll));

    public Pose Turn(string bone, Quaternion turn)
    {
        turns[Skeleton.NumberOf(bone)] *= turn;
        return this;
    }

    /// <summary>Bends each part of the back equally, and lets the head keep some of its direction.</summary>
    public Pose Bend(float pitch, float yaw = 0, float roll = 0, float headKeeps = 0.6f)
    {
        var half = Rotation.FromEulerAngles(pitch / 2, yaw / 2, roll / 2);
        return Turn("Spine", half)
            .Turn("Shoulders", half)
            .Turn("Neck", -pitch * headKeeps / 2, -yaw * headKeeps / 2, -roll * headKeeps / 2)
            .Turn("Head", -pitch * headKeeps / 2, -yaw * headKeeps / 2, -roll * headKeeps / 2);
    }

    /// <summary>Turns neck and head equally.</summary>
    public Pose Look(float pitch, float yaw, float roll = 0) =>
        Turn("Neck", pitch * 0.4f, yaw * 0.4f, roll * 0.4f).Turn("Head", pitch * 0.6f, yaw * 0.6f, roll * 0.6f);

    /// <summary>Swings an arm from the shoulder.</summary>
    /// <param name="twist">Turns the arm inwards, so that a bent elbow brings the forearm across the belly.</param>
    public Pose Arm(BodySide side, float forward, float outwards, float elbow = 0, float twist = 0)
    {
        var sign = side.Sign();
        return Turn(side.Bone("Arm_Upper"), Rotation.FromEulerAngles(-forward, 0, sign * outwards))
            .Turn(side.Bone("Arm_Upper"), 0, -sign * twist)
            .Turn(side.Bone("Arm_Lower"), -elbow);
    }

    /// <summary>Closes the hand: 0 is stretched, 1 a fist.</summary>
    public Pose Grip(BodySide side, float share)
    {
        var sign = side.Sign();
        // In a loose hand each finger is bent more than the one before, and the thumb lies beside them.
        var looseness = 1.4f * share * (1 - share);
        foreach (
            var (finger, more) in (ReadOnlySpan<(string, float)>)
                [("Index", -0.3f), ("Middle", -0.1f), ("Ring", 0.1f), ("Little", 0.3f)]
        )
        {
            var bend = -sign * (share + more * looseness);
            Turn(side.Bone($"{finger}_1"), 0, 0, 75 * bend);
            Turn(side.Bone($"{finger}_2"), 0, 0, 85 * bend);
            Turn(side.Bone($"{finger}_3"), 0, 0, 45 * bend);
        }
        return Turn(side.Bone("Thumb_1"), 26 * (1 - share), 0, -sign * 30 * share * share)
            .Turn(side.Bone("Thumb_2"), 0, 0, -sign * 30 * share);
    }

    /// <summary>Puts a foot on the ground, or holds it as if it were there.</summary>
    /// <param name="place">The ankle's place, on the ground or above it.</param>
    /// <param name="yaw">Where the toes point.</param>
    /// <param name="roll">Raises the heel about the ball of the foot; below 0, the toes about the heel.</param>
    /// <param name="knee">How many degrees further out than the toes the knee points.</param>
    public Pose Step(BodySide side, Vector3 place, float yaw, float roll = 0, float knee = 0)
    {
        var facing = Rotation.About(Vector3.UnitY, yaw);
        var turn = facing * Rotation.About(Vector3.UnitX, roll);
        var pivot = roll > 0 ? ball : heel;
        var ankle = place - Vector3.Transform(new Vector3(0, heel.Y, 0), facing);
        ankle += Vector3.Transform(pivot, facing) - Vector3.Transform(pivot, turn);
        var forward = Vector3.Transform(Vector3.UnitZ, Rotation.About(Vector3.UnitY, yaw + side.Sign() * knee));
        Bend(side.Bone("Leg"), side.Bone("Leg_Lower"), side.Bone("Foot"), ankle, forward, Vector3.UnitZ);
        SetTurnInSpace(side.Bone("Foot"), turn);
        turns[Skeleton.NumberOf(side.Bone("Toe"))] = Rotation.About(Vector3.UnitX, -Math.Clamp(roll, 0, 50) * 0.9f);
        return this;
    }

    /// <summary>Brings the wrist to a place and turns the hand, which at rest hangs with the fingers down.</summary>
    /// <param name="elbow">Where the elbow points.</param>
    public Pose Reach(BodySide side, Vector3 place, Quaternion hand, Vector3 elbow)
    {
        Bend(side.Bone("Arm_Upper"), side.Bone("Arm_Lower"), side.Bone("Wrist"), place, elbow, -Vector3.UnitZ);
        SetTurnInSpace(side.Bone("Wrist"), hand);
        return ShareTwist(side);
    }

    /// <summary>How a hand is turned whose fingers point one way and whose thumb another.</summary>
    public static Quaternion Hand(Vector3 fingers, Vector3 thumb)
    {
        var along = fingers.Normalised();
        return Rotation.Looking(thumb - along * Vector3.Dot(thumb, along), -along);
    }

    /// <summary>
    /// Leaves the hand as it is, but takes half of its turn about the forearm into the forearm. Otherwise skin and
    /// sleeve would shrink at the wrist.
    /// </summary>
    public Pose ShareTwist(BodySide side)
    {
        var (forearm, wrist) = (Skeleton.NumberOf(side.Bone("Arm_Lower")), Skeleton.NumberOf(side.Bone("Wrist")));
        var (turn, along) = (turns[wrist], OffsetOf(wrist).Normalised());
        var about = Vector3.Dot(new(turn.X, turn.Y, turn.Z), along);
        var half = Rotation.About(along, float.RadiansToDegrees(MathF.Atan(about / turn.W)));
        turns[forearm] *= half;
        turns[wrist] = Quaternion.Conjugate(half) * turn;
        return this;
    }

    public Vector3 PlaceOf(string bone) => PlaceOf(Skeleton.NumberOf(bone));

    /// <summary>How a bone is turned in the person's space.</summary>
    public Quaternion TurnInSpace(string bone) => TurnInSpace(Skeleton.NumberOf(bone));

    /// <summary>Goes part of the way to another pose.</summary>
    public void Approach(Pose other, float share)
    {
        Hips = Blend.Linear(Hips, other.Hips, share);
        for (var i = 0; i < turns.Length; i++)
            turns[i] = Blend.Rotation(turns[i], other.turns[i], share);
    }

    /// <summary>Turns two bones so that the third one starts at a place, or as near as they reach.</summary>
    /// <param name="towards">Where the joint between them should point.</param>
    /// <param name="outside">Where that joint points at rest.</param>
    void Bend(string upper, string lower, string end, Vector3 place, Vector3 towards, Vector3 outside)
    {
        var start = PlaceOf(upper);
        var (first, second) = (OffsetOf(lower), OffsetOf(end));
        var (long1, long2) = (first.Length(), second.Length());
        var way = place - start;
        var distance = Math.Clamp(way.Length(), MathF.Abs(long1 - long2) + 0.01f, (long1 + long2) * 0.9995f);
        var direction = way.Normalised();
        var side = (towards - direction * Vector3.Dot(towards, direction)).Normalised();
        // The law of cosines gives the angle at the start.
        var cosine = (long1 * long1 + distance * distance - long2 * long2) / (2 * long1 * distance);
        var bend = direction * cosine + side * MathF.Sqrt(MathF.Max(0, 1 - cosine * cosine));
        var middle = start + bend * long1;
        SetTurnInSpace(upper, Pointing(first, bend, side, outside));
        SetTurnInSpace(lower, Pointing(second, start + direction * distance - middle, side, outside));
    }

    static Quaternion Pointing(Vector3 offset, Vector3 direction, Vector3 side, Vector3 outside) =>
        Rotation.Looking(direction, side) * Quaternion.Conjugate(Rotation.Looking(offset, outside));

    void SetTurnInSpace(string bone, Quaternion turn)
    {
        var number = Skeleton.NumberOf(bone);
        turns[number] = Quaternion.Conjugate(TurnInSpace(Skeleton.Plan[number].Parent)) * turn;
    }

    static Vector3 OffsetOf(string bone) => OffsetOf(Skeleton.NumberOf(bone));

    static Vector3 OffsetOf(int bone) => Skeleton.Plan[bone].Place - Skeleton.Plan[Skeleton.Plan[bone].Parent].Place;

    Vector3 PlaceOf(int bone) =>
        bone == 0 ? Vector3.Zero
        : bone == hips ? Hips
        : PlaceOf(Skeleton.Plan[bone].Parent)
            + Vector3.Transform(OffsetOf(bone), TurnInSpace(Skeleton.Plan[bone].Parent));

    Quaternion TurnInSpace(int bone) =>
        bone < 0 ? Quaternion.Identity : TurnInSpace(Skeleton.Plan[bone].Parent) * turns[bone];
}
