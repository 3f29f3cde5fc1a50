namespace Vaskel.Content.Characters;

/// <summary>Turns on the spot in small steps.</summary>
public static class Turning
{
    const float Cycle = 0.9f; // seconds for two steps
    const float DegreesASecond = 95;

    /// <param name="arms">What they do who hold something.</param>
    public static Movement Left(Action<Pose, float>? arms = null) => Turn("Turn left", -1, arms);

    public static Movement Right(Action<Pose, float>? arms = null) => Turn("Turn right", 1, arms);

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
