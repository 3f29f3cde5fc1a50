namespace Vaskel.Content.Characters;

/// <summary>
/// Where the feet stand and when. A foot on the ground stays exactly where it is while the body moves over it.
/// </summary>
public sealed class Footwork
{
    /// <summary>One place where a foot stands for a while, on the ground where the movement began.</summary>
    /// <param name="Yaw">Where the toes point.</param>
    public readonly record struct Print(float From, float Until, Vector3 Place, float Yaw);

    // Almost fully stretched, which keeps knees from snapping straight.
    const float LegLength = 0.826f;
    const float HipsAboveLegs = 0.05f;

    readonly List<Print>[] prints =
    [
        [],
        [],
    ];

    /// <summary>How high a foot is lifted, in metres.</summary>
    public float Lift { get; init; } = 0.06f;

    /// <summary>Degrees by which the heel is raised when the foot leaves the ground.</summary>
    public float PushOff { get; init; } = 38;

    /// <summary>Degrees by which the toes are raised when the foot lands; below 0 it lands on the ball.</summary>
    public float HeelFirst { get; init; } = 16;

    /// <summary>A foot's prints must be given in order of time.</summary>
    public Footwork Down(BodySide side, float from, float until, Vector3 place, float yaw = 0)
    {
        prints[(int)side].Add(new Print(from, until, place, yaw));
        return this;
    }

    /// <summary>Puts both feet where they are at a moment, and lowers the hips as far as the legs need.</summary>
    /// <param name="way">How far the body has moved by a moment.</param>
    public void Place(Pose pose, float time, Func<float, RootMotion> way)
    {
        pose.Hips = pose.Hips with { Y = HeightOfHips(pose.Hips.Y, time, way) };
        var body = way(time);
        var turned = Vector3.Transform(Vector3.UnitZ, body.Rotation);
        foreach (var side in BodySides.Both)
        {
            var (place, yaw, roll, _) = FootAt(prints[(int)side], time);
            pose.Step(
                side,
                Vector3.Transform(place - body.Position, Quaternion.Conjugate(body.Rotation)),
                yaw - float.RadiansToDegrees(MathF.Atan2(turned.X, turned.Z)),
                roll,
                knee: 4
            );
        }
    }

    // Standing legs carry the hips on arcs; a body smooths out the point where two arcs meet.
    float HeightOfHips(float highest, float time, Func<float, RootMotion> way)
    {
        const int samples = 9;
        const float window = 0.24f;
        var sum = 0f;
        for (var i = 0; i < samples; i++)
        {
            var moment = time + (i / (samples - 1f) - 0.5f) * window;
            sum += MathF.Min(highest, MathF.Min(Reached(BodySide.Left, moment), Reached(BodySide.Right, moment)));
        }
        return sum / samples;

        float Reached(BodySide side, float moment)
        {
            var (place, _, roll, stands) = FootAt(prints[(int)side], moment);
            if (!stands)
                return highest;
            var across = place - way(moment).Position;
            var ankle = 0.09f + MathF.Max(0, roll) * 0.0022f;
            var free = LegLength * LegLength - MathF.Pow(across.Z + MathF.Max(0, roll) * 0.001f, 2);
            return ankle + MathF.Sqrt(MathF.Max(0.1f, free)) + HipsAboveLegs;
        }
    }

    (Vector3 Place, float Yaw, float Roll, bool Stands) FootAt(List<Print> feet, float time)
    {
        var next = feet.FindIndex(print => time < print.Until);
        var print = feet[next < 0 ? ^1 : next];
        if (next <= 0 || time >= print.From)
            return (
                print.Place,
                print.Yaw,
                RollOnGround(print, time, isLast: next < 0 || next == feet.Count - 1, isFirst: next <= 0),
                true
            );
        var last = feet[next - 1];
        var share = (time - last.Until) / (print.From - last.Until);
        var place = Blend.Linear(last.Place, print.Place, Eased(share));
        place.Y += Lift * MathF.Sin(MathF.PI * MathF.Pow(share, 0.8f));
        // The heel comes up further first, then the toes go up.
        var roll =
            Blend.Linear(PushOff, -HeelFirst, Eased(share))
            + 0.4f * PushOff * MathF.Sin(MathF.PI * MathF.Min(1, share * 2));
        return (place, Blend.Linear(last.Yaw, print.Yaw, share), roll, false);
    }

    float RollOnGround(in Print print, float time, bool isFirst, bool isLast)
    {
        var share = (time - print.From) / (print.Until - print.From);
        if (share < 0.15f && !isFirst)
            return -HeelFirst * (1 - share / 0.15f);
        return share > 0.55f && !isLast ? PushOff * MathF.Pow((share - 0.55f) / 0.45f, 2) : 0;
    }

    static float Eased(float share) => share * share * (3 - 2 * share);
}
