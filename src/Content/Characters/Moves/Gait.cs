namespace Vaskel.Content.Characters;

/// <summary>A way to walk or run, by its measures. The left foot lands at the start, the right one halfway.</summary>
/// <param name="Speed">Metres a second.</param>
/// <param name="Cycle">Seconds for two steps.</param>
public sealed record Gait(string Name, float Speed, float Cycle)
{
    /// <summary>The share of the time that a foot is on the ground; less than half in a run.</summary>
    public float Ground { get; init; } = 0.62f;

    /// <summary>How far in front of the hips a foot lands, as a share of its way on the ground.</summary>
    public float Reach { get; init; } = 0.42f;

    /// <summary>From the middle line to each foot, in metres.</summary>
    public float Width { get; init; } = 0.075f;

    public float ToesOut { get; init; } = 7;
    public float Lift { get; init; } = 0.05f;
    public float PushOff { get; init; } = 38;
    public float HeelFirst { get; init; } = 16;

    /// <summary>How much lower the hips are than in standing.</summary>
    public float Sink { get; init; } = 0.005f;

    /// <summary>How far the hips rise and fall over each step of a run.</summary>
    public float Bounce { get; init; }

    /// <summary>How far the hips shift over the standing foot.</summary>
    public float Sway { get; init; } = 0.025f;

    /// <summary>Degrees by which the hips turn with the leg in front, and drop on the side of the free leg.</summary>
    public float HipTurn { get; init; } = 7;
    public float HipDrop { get; init; } = 4;

    public float Lean { get; init; } = 8;

    /// <summary>Degrees by which the upper back is bent.</summary>
    public float Stoop { get; init; }

    /// <summary>Degrees by which the chest turns against the hips.</summary>
    public float ChestTurn { get; init; } = 8;

    /// <summary>Degrees by which the arms swing to the front and to the back.</summary>
    public float ArmSwing { get; init; } = 24;
    public float Elbow { get; init; } = 16;

    public Movement Walk()
    {
        var feet = Feet();
        return new Movement(Name, Cycle, loops: true)
            .Do((pose, time) => MoveTrunk(pose, time / Cycle))
            .Do((pose, time) => feet.Place(pose, time, Way))
            .Go(Way)
            .Call(0.02f, "OnStep", "L")
            .Call(Cycle / 2 + 0.02f, "OnStep", "R");
    }

    /// <summary>Lets the arms hang and swing, each opposite to its leg.</summary>
    public void SwingArms(Pose pose, float time)
    {
        foreach (var side in BodySides.Both)
        {
            // The upper arm follows the chest a little late, and the forearm follows the upper arm.
            var forward = -side.Sign() * -Wave(time / Cycle - 0.03f);
            var late = -side.Sign() * -Wave(time / Cycle - 0.1f);
            pose.Arm(side, ArmSwing * (forward + 0.1f), -3, Elbow + ArmSwing * 0.4f * (late + 0.4f), twist: 14);
            pose.Grip(side, 0.3f);
        }
    }

    RootMotion Way(float time) => new(Vector3.UnitZ * Speed * time, Quaternion.Identity);

    void MoveTrunk(Pose pose, float phase)
    {
        var height = Wave(2 * phase - 0.35f) * -Bounce;
        pose.Hips += new Vector3(-Sway * Wave(phase - 0.27f), height - Sink, 0);
        pose.Turn("Root", Lean * 0.3f, HipTurn * Wave(phase), -HipDrop * Wave(phase - 0.18f));
        pose.Bend(
            Lean * 0.7f,
            -(HipTurn + ChestTurn) * Wave(phase - 0.03f),
            HipDrop * Wave(phase - 0.2f) * 1.1f,
            headKeeps: 0
        );
        pose.Turn("Shoulders", Stoop).Turn("Neck", Stoop * 0.4f).Turn("Head", -Stoop);
        pose.Look(-Lean, ChestTurn * Wave(phase - 0.03f), 0);
    }

    Footwork Feet()
    {
        var feet = new Footwork
        {
            Lift = Lift,
            PushOff = PushOff,
            HeelFirst = HeelFirst,
        };
        var way = Speed * Cycle * Ground;
        for (var step = -2; step <= 3; step++)
        {
            foreach (var side in BodySides.Both)
            {
                var from = (step + (side == BodySide.Left ? 0 : 0.5f)) * Cycle;
                feet.Down(
                    side,
                    from,
                    from + Cycle * Ground,
                    new Vector3(side.Sign() * Width, 0, Speed * from + way * Reach),
                    side.Sign() * ToesOut
                );
            }
        }
        return feet;
    }

    static float Wave(float phase) => MathF.Cos(MathF.Tau * phase);
}
