/*
 * Builds two looping clips for a conversation, one for a speaker and one for a listener, by
 * chaining steps onto a Movement. Body, back and head follow timed keys, and the arms are posed on
 * top of that. The speaker's arms are driven by joint angles read from tracks, while the
 * listener's wrists are set at fixed places on the chest. FoldArms is also a step in the
 * folded-arms stance of Speaking, so a change to it shows in both.
 */
namespace Vaskel.Content.Characters;

/// <summary>What people do when they talk to each other.</summary>
public static class Talking
{
    /// <summary>Explains something with both hands.</summary>
    public static Movement Explain() =>
        new Movement("Explain", 6, loops: true)
            .Do(Standing.Breathe)
            .Shift((0, new(0.02f, 0, 0)), (2.6f, new(-0.03f, 0, 0.01f)), (4.8f, new(0.03f, 0, 0)))
            .Turn("Root", (0, new(0, 4, 2)), (2.6f, new(0, -6, -3)), (4.8f, new(0, 5, 3)))
            .Bend(
                (0.1f, new(2, -3, -2)),
                (1.4f, new(5, 6, 0)),
                (2.8f, new(1, 8, 3)),
                (4, new(6, -4, 0)),
                (5, new(2, -6, -3))
            )
            .Look(
                (0, new(0, 4, 0)),
                (0.7f, new(7, 0, 0)),
                (1.1f, new(-2, 0, 3)),
                (2.4f, new(0, -8, 0)),
                (3.3f, new(8, 0, 0)),
                (3.8f, new(-1, 2, -4)),
                (5, new(2, 8, 0))
            )
            .Gesture(
                BodySide.Right,
                (0, new(20, 4, 62)),
                (0.5f, new(34, 10, 86)),
                (0.9f, new(24, 22, 58)),
                (1.5f, new(30, 12, 84)),
                (2, new(22, 20, 60)),
                (3, new(10, 2, 44)),
                (3.9f, new(36, 8, 92)),
                (4.4f, new(28, 16, 66))
            )
            .Gesture(
                BodySide.Left,
                (0, new(8, -2, 30)),
                (1.6f, new(10, -2, 34)),
                (2.3f, new(30, 14, 80)),
                (2.8f, new(24, 24, 56)),
                (3.4f, new(30, 12, 78)),
                (4.5f, new(12, 0, 40))
            )
            .Stand(ahead: -0.08f);

    /// <summary>Listens with folded arms, and nods.</summary>
    public static Movement Listen() =>
        new Movement("Listen", 9, loops: true)
            .Do(Standing.Breathe)
            .Shift(
                (0, new(0.035f, 0, -0.01f)),
                (4, new(0.038f, 0, -0.01f)),
                (5.2f, new(-0.03f, 0, 0)),
                (8, new(-0.03f, 0, 0))
            )
            .Turn("Root", (0, new(0, 3, 4)), (4, new(0, 3, 4)), (5.3f, new(0, -4, -3)), (8, new(0, -4, -3)))
            .Bend((0.2f, new(-2, 0, -4)), (4.2f, new(-2, 0, -4)), (5.6f, new(-1, 2, 3)), (8.2f, new(-1, 2, 3)))
            .Look(
                (0, new(0, -4, 4)),
                (1.2f, new(0, -4, 4)),
                (1.5f, new(9, -4, 3)),
                (1.9f, new(-1, -4, 4)),
                (2.2f, new(8, -4, 4)),
                (2.7f, new(0, 0, 3)),
                (6, new(2, 6, -5)),
                (6.4f, new(10, 6, -4)),
                (6.9f, new(1, 5, -4))
            )
            .Do(FoldArms)
            .Stand(apart: 0.26f, ahead: 0.05f);

    /// <summary>The right hand lies under the left upper arm, the left hand on the right one.</summary>
    public static void FoldArms(Pose pose, float time)
    {
        // The chest is read from the pose as it stands now, so this step belongs after those that
        // breathe and bend. The time goes unused: the arms move only because the chest carries
        // them.
        var chest = pose.TurnInSpace("Shoulders");
        var middle = pose.PlaceOf("Shoulders");
        // These places are not mirrored as those of Speaking's Hold are; each is given for its own
        // side. Both wrists cross the middle, to -0.015 and 0.035. The left one is 0.06 higher and
        // 0.047 further forward, which keeps the forearms from running through each other.
        Put(BodySide.Right, new(-0.015f, -0.135f, 0.215f), fingers: new(-1, 0.05f, -0.95f), grip: 0.5f);
        Put(BodySide.Left, new(0.035f, -0.075f, 0.262f), fingers: new(1, 0.12f, -0.8f), grip: 0.2f);

        // Wrist and fingers are relative to the chest and turned into space here. Only the elbow's
        // direction is mirrored, by the sign of the side.
        void Put(BodySide side, Vector3 wrist, Vector3 fingers, float grip)
        {
            pose.Reach(
                    side,
                    middle + Vector3.Transform(wrist, chest),
                    chest * Pose.Hand(fingers, thumb: Vector3.UnitY),
                    Vector3.Transform(new Vector3(side.Sign(), -1.3f, 0.35f), chest)
                )
                .Grip(side, grip);
        }
    }

    /// <summary>Keys are the degrees that the arm swings forward and outwards, and that the elbow bends.</summary>
    static Movement Gesture(this Movement movement, BodySide side, params (float, Vector3)[] keys)
    {
        // The track is made once, with the clip's length and looping, and the step below only
        // evaluates it.
        var arm = Track.Through(movement, keys);
        return movement.Do(
            (pose, time) =>
            {
                // The second reading trails by 0.09 seconds. At the start of a loop its time is
                // negative, which works because Track also adds the keys of the loop before.
                var (now, late) = (arm(time), arm(time - 0.09f));
                // The upper arm twists less as the arm opens: 2 degrees outwards give 20.8, and 22
                // give -11.2.
                pose.Arm(side, now.X, now.Y - 3, now.Z, twist: 24 - late.Y * 1.6f).Grip(side, 0.16f);
                // The hand follows the arm, and turns its palm up as the arm opens.
                pose.Turn(side.Bone("Wrist"), (late.Z - now.Z) * 0.8f, side.Sign() * (30 + late.Y), 0)
                    .ShareTwist(side);
            }
        );
    }
}
