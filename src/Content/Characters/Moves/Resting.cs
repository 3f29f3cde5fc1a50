/*
 * Builds two looping movements of 12 seconds in which the trunk follows keys while hands and feet
 * keep to their places. The keyed parts shift the hips and bend the back first; the limb parts
 * then solve arms and legs from wherever that left hips and shoulders. Put before the trunk's
 * parts, they would be carried off their places by it.
 */
namespace Vaskel.Content.Characters;

/// <summary>What people do on benches and at railings.</summary>
public static class Resting
{
    /// <summary>Sits on a bench 45 centimetres high, elbows on the knees for a while.</summary>
    public static Movement Sit() =>
        new Movement("Sit", 12, loops: true)
            .Shift((0, new(0, -0.375f, -0.02f)))
            .Turn(
                "Root",
                (0, new(-8, 0, 0)),
                (3.6f, new(-8, 0, 0)),
                (5, new(6, 0, 0)),
                (9, new(7, 0, 0)),
                (10.4f, new(-8, 0, 0))
            )
            .Do(Standing.Breathe)
            .Bend(
                (0, new(6, 2, 0)),
                (3.5f, new(8, -4, 1)),
                (5.1f, new(30, 0, 0)),
                (9, new(32, 4, 0)),
                (10.6f, new(6, 2, 0))
            )
            .Look(
                (0, new(0, 10, 0)),
                (2, new(0, -22, 0)),
                (4, new(4, -10, 0)),
                (6, new(-10, 18, 0)),
                (8.6f, new(-8, 24, 0)),
                (10.4f, new(0, 8, 0))
            )
            .Do(SitDown)
            .Do(HandsOnKnees);

    /// <summary>Leans on a railing one metre high, 45 centimetres in front.</summary>
    public static Movement Lean() =>
        new Movement("Lean", 12, loops: true)
            .Shift(
                (0, new(0.03f, -0.01f, -0.06f)),
                (5, new(0.035f, -0.01f, -0.06f)),
                (6.4f, new(-0.03f, -0.01f, -0.05f)),
                (10.6f, new(-0.035f, -0.01f, -0.05f))
            )
            .Turn("Root", (0, new(16, 0, 3)), (5, new(16, 0, 3)), (6.5f, new(15, 0, -3)), (10.6f, new(15, 0, -3)))
            .Do(Standing.Breathe)
            .Bend((0, new(22, 0, -3)), (5.2f, new(22, 0, -3)), (6.8f, new(20, 0, 3)), (10.8f, new(20, 0, 3)))
            .Look(
                (0, new(-8, 12, 0)),
                (2.2f, new(-6, 20, 0)),
                (4, new(-6, -14, 0)),
                (7.5f, new(2, -24, 0)),
                (9.5f, new(-8, 4, 0))
            )
            .Do(ForearmsOnRail)
            .Stand(apart: 0.26f, ahead: 0.16f);

    /// <summary>
    /// The places are fixed in the person's space, so the feet stay put while the hips rock. It
    /// must run before HandsOnKnees, which reads where the knees end up.
    /// </summary>
    static void SitDown(Pose pose, float time)
    {
        // The knee points 6 degrees further out than the toes: −8 − 6 = −14 here, 10 + 6 = 16 on
        // the right.
        pose.Step(BodySide.Left, new(-0.15f, 0, 0.4f), -8, knee: 6);
        pose.Step(BodySide.Right, new(0.16f, 0, 0.34f), 10, knee: 6);
    }

    static void HandsOnKnees(Pose pose, float time)
    {
        foreach (var side in BodySides.Both)
        {
            // The lower leg starts at the knee, so its place follows from the hips and the thigh's
            // turn that SitDown has just set.
            var knee = pose.PlaceOf(side.Bone("Leg_Lower"));
            // The wrist goes 2 cm inwards, 9 cm above and 10 cm behind the knee joint. If that is
            // too far, the arm only stretches towards it.
            pose.Reach(
                    side,
                    knee + new Vector3(-side.Sign() * 0.02f, 0.09f, -0.1f),
                    Rotation.FromEulerAngles(-75, -side.Sign() * 25, side.Sign() * 80),
                    new Vector3(side.Sign(), -0.4f, -0.4f)
                )
                .Grip(side, 0.3f);
        }
    }

    /// <summary>
    /// The wrists lie 5 cm above the rail and about 11 cm beyond it, so that the forearms cross it;
    /// the right one is 4 cm further out than the left. Running before Stand does no harm, as the
    /// legs don't move the arms.
    /// </summary>
    static void ForearmsOnRail(Pose pose, float time)
    {
        foreach (var side in BodySides.Both)
            pose.Reach(
                    side,
                    new Vector3(side.Sign() * 0.07f, 1.05f, 0.56f + side.Sign() * 0.02f),
                    Rotation.FromEulerAngles(-70, -side.Sign() * 50, side.Sign() * 40),
                    new Vector3(side.Sign() * 1.3f, -0.8f, -0.2f)
                )
                .Grip(side, 0.5f);
    }
}
