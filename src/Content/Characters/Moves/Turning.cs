namespace Vaskel.Content.Characters;

/// <summary>Turns on the spot in small steps.</summary>
public static class Turning
{
    /// <summary>Takes two small steps on the spot, while the game eases him onto his marker and turns him.</summary>
    /// <param name="arms">What his arms do if he holds something.</param>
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
}
