/*
 * Poses people under threat, from a startled duck to being shot. Tracks move the hips, root, spine
 * and head, and pose steps add arms, feet and trembling. Order matters where hands go to the head:
 * CoverHead reads where the head is, so it must follow whatever turns it. Cower and Captive are
 * three-second loops that share Tremble, which repeats in the same time. The other movements end
 * away from rest: ducked, thrown down or bent over.
 */
namespace Vaskel.Content.Characters;

/// <summary>What people do when there is danger.</summary>
public static class Frightened
{
    /// <summary>A shot strikes close by: he ducks, and then looks where it struck.</summary>
    /// <param name="arms">What his arms do if he holds something; otherwise they go up before the face.</param>
    public static Movement Start(Action<Pose, float>? arms = null)
    {
        // The head reacts first, at 0.1 s, and hips and spine follow at about 0.15 s. The head is
        // turned 16 degrees one way at 0.5 s and 34 the other way at 0.85 s, which is the look
        // towards the shot. The last keys leave the hips 10 cm low, so he stays ducked.
        var duck = new Movement("Start", 1.5f)
            .Shift(
                (0, default),
                (0.14f, new(0.01f, -0.13f, -0.05f)),
                (0.4f, new(0.02f, -0.19f, -0.07f)),
                (1.1f, new(0, -0.11f, -0.03f)),
                (1.5f, new(0, -0.1f, 0))
            )
            .Turn("Root", (0, default), (0.16f, new(8, 14, 0)), (0.9f, new(14, 8, 0)), (1.5f, new(12, 0, 0)))
            .Bend(
                (0, default),
                (0.15f, new(28, 16, -6)),
                (0.45f, new(34, 18, -6)),
                (1, new(24, -10, 0)),
                (1.5f, new(20, -14, 0))
            )
            .Look(
                (0, default),
                (0.1f, new(24, 14, 0)),
                (0.5f, new(18, 16, 0)),
                (0.85f, new(-8, -34, 0)),
                (1.5f, new(-8, -40, 0))
            );
        // ShieldFace lifts the hands out of the pose that HangArms sets, so it has to come second.
        // With arms given, the hands stay with what they hold.
        return (arms != null ? duck.Do(arms) : duck.Do(Standing.HangArms).ShieldFace()).Stand(
            apart: 0.32f,
            ahead: 0.14f
        );
    }

    /// <summary>Crouches, makes the body small, and trembles.</summary>
    public static Movement Cower() =>
        new Movement("Cower", 3, loops: true)
            .Shift((0, new(0, -0.53f, -0.08f)), (1.4f, new(0.012f, -0.54f, -0.08f)))
            .Turn("Root", (0, new(26, 0, 0)))
            .Do(Tremble)
            .Bend((0, new(46, 6, 0)), (1.5f, new(49, 2, 0)))
            .Look((0, new(24, 0, 0)), (1, new(20, -8, 0)), (2, new(26, 8, 0)))
            .Do(Crouch)
            .Do(CoverHead);

    /// <summary>Stands still with his hands behind his head, because somebody has told him to.</summary>
    public static Movement Captive() =>
        new Movement("Captive", 3, loops: true)
            .Do(Tremble)
            .Look((0, new(6, 0, 0)), (1.5f, new(8, -10, 0)))
            .Do(CoverHead)
            .Stand(apart: 0.28f);

    /// <summary>A bullet throws a kneeling person onto his back. His legs unfold for the ragdoll.</summary>
    public static Movement KeelOver()
    {
        // Taken once, when the movement is built, and used in each frame as the fixed pose he
        // falls from.
        var kneeling = Armed.Aim(kneeling: true).At(0);
        return new Movement("Keel over", 0.6f)
            .Shift((0, new(0, -0.45f, -0.1f)), (0.35f, new(0.03f, -0.6f, -0.5f)), (0.6f, new(0.05f, -0.75f, -0.7f)))
            .Turn("Root", (0, default), (0.35f, new(-48, 12, 0)), (0.6f, new(-80, 16, 0)))
            .Bend((0, default), (0.12f, new(-16, 14, 0)), (0.6f, new(4, 6, 0)))
            .Look((0, default), (0.1f, new(-28, 0, 0)), (0.6f, new(-6, 20, 0)))
            .Do(
                (pose, time) =>
                {
                    // Arms and legs take their final places from the first frame; the blend below
                    // hides this until he has left the kneeling pose.
                    pose.Arm(BodySide.Left, 50, 35, elbow: 40).Arm(BodySide.Right, 30, 50, elbow: 30);
                    pose.Step(BodySide.Left, new(-0.14f, 0, 0.3f), -8)
                        .Step(BodySide.Right, new(0.16f, 0.02f, 0.1f), 20);
                    // Comes last so that it covers the tracks as well as the limbs. At 0 s the
                    // weight is 1 and he kneels as he aimed, at 0.1 s it is 0.6, and from 0.25 s
                    // just the fall remains. The clamp keeps the weight from going below 0 after
                    // that.
                    pose.Approach(kneeling, Math.Clamp(1 - time / 0.25f, 0, 1));
                }
            );
    }

    /// <summary>A bullet tears one shoulder back; the body staggers and bends over the wound.</summary>
    public static Movement TakeHit() =>
        new Movement("Take hit", 1.3f)
            .Shift(
                (0, default),
                (0.12f, new(-0.03f, -0.03f, -0.1f)),
                (0.45f, new(-0.02f, -0.1f, -0.12f)),
                (1.3f, new(0, -0.05f, -0.02f))
            )
            .Turn("Root", (0, default), (0.1f, new(-10, 18, 3)), (0.5f, new(8, 6, 0)), (1.3f, new(4, 0, 0)))
            .Bend((0, default), (0.09f, new(-16, 34, -6)), (0.5f, new(30, 8, 8)), (1.3f, new(16, 0, 4)))
            .Look((0, default), (0.12f, new(-24, -20, 0)), (0.5f, new(26, 6, 0)), (1.3f, new(6, 0, 0)))
            .Do(Standing.HangArms)
            .Turn("R_Arm_Upper", (0, default), (0.12f, new(36, 0, 34)), (0.6f, new(6, 0, 8)), (1.3f, default))
            .Raise(
                BodySide.Left,
                new(0.12f, -0.24f, 0.16f),
                turn: new(-80, 60, -40),
                (0.12f, 0),
                (0.42f, 1),
                (0.9f, 1),
                (1.3f, 0.3f)
            )
            .Stand(apart: 0.3f, ahead: -0.16f);

    /// <summary>
    /// The right hand is up at 0.17 s and the left at 0.22 s, so they do not move as one. The
    /// weights end at 0.15 and 0.1 instead of 0, which leaves the hands slightly raised.
    /// </summary>
    static Movement ShieldFace(this Movement start) =>
        start
            .Raise(
                BodySide.Right,
                new(0.11f, 0.1f, 0.17f),
                turn: new(-150, 20, 20),
                (0, 0),
                (0.17f, 1),
                (0.6f, 1),
                (1.3f, 0.15f)
            )
            .Raise(
                BodySide.Left,
                new(-0.1f, 0.06f, 0.19f),
                turn: new(-145, -25, -15),
                (0.02f, 0),
                (0.22f, 1),
                (0.5f, 0.9f),
                (1.2f, 0.1f)
            );

    /// <summary>Lays the hands on the back of the head, for people who run from shots.</summary>
    public static void CoverHead(Pose pose, float time)
    {
        var head = pose.TurnInSpace("Head");
        foreach (var side in BodySides.Both)
        {
            // Flips X alone, so numbers written for the right side serve both: 0.135 becomes
            // -0.135 on the left.
            var mirror = new Vector3(side.Sign(), 1, 1);
            // Place and turn are given in the head's own axes and rotated with it, so the hands
            // stay on the head as it nods or trembles. The last direction is not rotated with the
            // head.
            pose.Reach(
                    side,
                    pose.PlaceOf("Head") + Vector3.Transform(new Vector3(0.135f, 0.15f, 0) * mirror, head),
                    head
                        * Pose.Hand(new Vector3(-0.6f, 0.6f, -0.5f) * mirror, new Vector3(0.1f, -0.6f, -0.8f) * mirror),
                    new Vector3(side.Sign(), 0, 0.9f)
                )
                .Grip(side, 0.3f);
        }
    }

    /// <summary>
    /// The sines run at 7 and 7 1/3 cycles a second, which makes 21 and 22 whole cycles in three
    /// seconds; a loop of another length could jerk at its seam. They pull together near 0 s and
    /// against each other near 1.5 s, so the shaking fades from about 1.6 to 0.4 and swells again.
    /// </summary>
    static void Tremble(Pose pose, float time)
    {
        // Three uneven rhythms that all repeat after three seconds.
        var shake = MathF.Sin(time * MathF.Tau * 7) + MathF.Sin(time * MathF.Tau * 11 / 3 * 2) * 0.6f;
        // As shake stays within 1.6, the spine turns by at most 0.8 degrees and the head by about
        // 1.1.
        pose.Turn("Spine", shake * 0.5f, shake * 0.4f).Turn("Head", 0, shake * 0.7f);
    }

    /// <summary>
    /// The foot targets are fixed while Cower sways the hips, so the feet stay planted and the legs
    /// take up the movement. It therefore runs after the hips are set.
    /// </summary>
    static void Crouch(Pose pose, float time)
    {
        // The left foot is 10 cm ahead and nearly flat; the right is 12 cm behind with its heel
        // raised 42 degrees, so he squats on the ball of that foot.
        pose.Step(BodySide.Left, new(-0.14f, 0, 0.1f), -12, roll: 6, knee: 8);
        pose.Step(BodySide.Right, new(0.13f, 0, -0.12f), 12, roll: 42, knee: 4);
    }
}
