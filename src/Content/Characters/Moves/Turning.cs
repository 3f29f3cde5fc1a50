namespace Vaskel.Content.Characters;

/// <summary>Turns on the spot in small steps.</summary>
public static class Turning
{
    const float Cycle = 0.9f; // seconds for two steps
    const float DegreesASecond = 95;

    /// <param name="arms">What they do who hold something.</param>
    public static Movement Left(Action<Pose, float>? arms = null) => Turn("Turn left", -1, arms);

    public static Movement Right(Action<Pose, float>? arms = null) => Turn("Turn right", 1, arms);

    /// <summary>Two small steps on the spot, during which the game eases him onto his marker and turns him as that is.</summary>
    public static Movement Halt(Action<Pose, float>? arms = null)
    {
        const float length = 0.8f;
        var feet = new Footwork
        {
            Lift = 0.035f,
            PushOff = 14,
            HeelFirst = 4,
        };
        foreach (var (side, lifts) in new[] { (BodySide.Left, 0.08f), (BodySide.Right, 0.42f) })
        {
            var (place, yaw) = (new Vector3(side.Sign() * 0.11f, 0, 0), side.Sign() * 9);
            feet.Down(side, -1, lifts, place, yaw).Down(side, lifts + 0.3f, length + 1, place, yaw);
        }
        return new Movement("Halt", length)
            .Do((pose, time) => pose.Hips += new Vector3(0.025f * MathF.Sin(MathF.Tau * time / length), -0.012f, 0))
            .Do(arms ?? Standing.HangArms)
            .Do((pose, time) => feet.Place(pose, time, static _ => RootMotion.None))
            .Drive("blendToTarget", (0, 0.05f), (0.55f, 0.14f), (0.72f, 1), (length, 1));
    }

    static Movement Turn(string name, int sign, Action<Pose, float>? arms)
    {
        var feet = new Footwork
        {
            Lift = 0.035f,
            PushOff = 14,
            HeelFirst = 4,
        };
        for (var step = -2; step <= 3; step++)
        {
            foreach (var side in BodySides.Both)
            {
                var from = (step + (side == BodySide.Left ? 0 : 0.5f)) * Cycle;
                var until = from + Cycle * 0.58f;
                // Halfway through its stand a foot is right below its hip.
                var middle = Way((from + until) / 2).Rotation;
                var place = Vector3.Transform(new Vector3(side.Sign() * 0.1f, 0, 0), middle);
                feet.Down(side, from, until, place, sign * DegreesASecond * (from + until) / 2 + side.Sign() * 8);
            }
        }
        return new Movement(name, Cycle, loops: true)
            .Do((pose, time) => LeadWithHead(pose, time / Cycle, sign))
            .Do(arms ?? ((pose, time) => Standing.HangArms(pose, time * 5)))
            .Do((pose, time) => feet.Place(pose, time, Way))
            .Go(Way)
            .Call(0.02f, "OnStep", "L")
            .Call(Cycle / 2 + 0.02f, "OnStep", "R");

        RootMotion Way(float time) => new(Vector3.Zero, Rotation.About(Vector3.UnitY, sign * DegreesASecond * time));
    }

    static void LeadWithHead(Pose pose, float phase, int sign)
    {
        var sway = MathF.Sin(MathF.Tau * phase);
        pose.Hips += new Vector3(-0.02f * sway, -0.012f, 0);
        pose.Turn("Root", 1, 0, -2 * sway).Bend(4, sign * 8, 2 * sway, headKeeps: 0).Look(0, sign * 18);
    }
}
