/*
 * Builds two movements that bring a man into view: a walk out from a corner and a rise from one
 * knee. The walk plans its footprints first; Footwork then places the feet against the same root
 * motion that carries the body, and with two different motions the feet would slide. The rise
 * stays on the spot, blends between two aiming poses and steers the feet itself. Both ease with
 * one curve.
 */
namespace Vaskel.Content.Characters;

/// <summary>How soldiers come into view when a script calls them.</summary>
public static class Entrances
{
    const float Length = 1.5f;
    const float Metres = 1.6f;
    const float StepSeconds = 0.32f;

    /// <summary>Takes four quick steps out from behind a corner; the last two turn him.</summary>
    /// <param name="turn">Degrees to the right.</param>
    public static Movement StepOut(float turn)
    {
        var feet = new Footwork { PushOff = 25, HeelFirst = 8 };
        var side = turn > 0 ? BodySide.Right : BodySide.Left;
        // Steps -2 and -1 are the feet he already stands on, so they land at -1. Steps 0 to 3 land
        // at 0.32, 0.64, 0.96 and 1.28 s. Step -1 lifts at 0.36 s, just after step 0 lands, so one
        // foot is down at any moment.
        for (var step = -2; step < 4; step++, side = side == BodySide.Left ? BodySide.Right : BodySide.Left)
        {
            var lands = step < 0 ? -1 : (step + 1) * StepSeconds;
            var until = step >= 2 ? Length + 1 : (step + 2) * StepSeconds + 0.04f;
            // A print lies beside the place the body reaches halfway through its stand: for step 0
            // that is 0.5 s, when Way gives 0.56 m.
            var below =
                step < 0 ? 0
                : step >= 2 ? Length
                : (lands + until) / 2;
            var body = Way(below);
            var place = body.Position + Vector3.Transform(new Vector3(side.Sign() * 0.11f, 0, 0), body.Rotation);
            feet.Down(side, lands, until, place, Heading(below) + side.Sign() * 9);
        }
        return new Movement(turn > 0 ? "Step out right" : "Step out left", Length)
            .Shift((0, new(0, -0.06f, 0)), (0.7f, new(0, -0.09f, 0)), (Length, new(0, -0.03f, 0)))
            .Bend((0, new(8, 0, 0)), (0.5f, new(16, turn * 0.15f, 0)), (Length, new(6, 0, 0)))
            .Look((0, default), (0.5f, new(0, turn * 0.55f, 0)), (1.2f, default))
            .Do(Armed.CarryLow)
            .Do((pose, time) => feet.Place(pose, time, Way))
            .Go(Way);

        // He turns from 0.5 s to 1.3 s and is halfway round at 0.9 s; both this and the walk
        // finish before the movement does.
        float Heading(float time) => turn * Eased((time - 0.5f) / 0.8f);

        RootMotion Way(float time) =>
            new(Vector3.UnitZ * Metres * Eased(time / 1.25f), Rotation.About(Vector3.UnitY, Heading(time)));
    }

    /// <summary>Rises from his knee behind something low.</summary>
    public static Movement Rise()
    {
        var (low, high) = (Armed.Aim(kneeling: true), Armed.Aim());
        return new Movement("Rise", 0.9f).Do(
            (pose, time) =>
            {
                pose.Approach(low.At(0), 1);
                var risen = Eased((time - 0.15f) / 0.7f);
                pose.Approach(high.At(0), risen);
                // Zero at both ends and 10 cm at the middle, so the right foot swings forward in
                // an arc instead of dragging.
                var lift = Vector3.UnitY * 0.1f * MathF.Sin(MathF.PI * risen);
                pose.Step(
                        BodySide.Left,
                        Blend.Linear(new Vector3(-0.1f, 0, 0.36f), new(-0.13f, 0, 0.17f), risen),
                        8 - 22 * risen
                    )
                    .Step(
                        BodySide.Right,
                        Blend.Linear(new Vector3(0.04f, 0.025f, -0.46f), new(0.13f, 0, -0.17f), risen) + lift,
                        30 - 16 * risen,
                        roll: 68 * (1 - risen)
                    );
            }
        );
    }

    /// <summary>
    /// The clamp is needed because Footwork samples Way up to 0.12 s before and after the current
    /// time, which gives shares below 0 and above 1.
    /// </summary>
    static float Eased(float share) => Math.Clamp(share, 0, 1) is var part ? part * part * (3 - 2 * part) : 0;
}
