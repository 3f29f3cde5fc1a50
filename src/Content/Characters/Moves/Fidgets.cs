/*
 * Yields the idle movements that suit a standing person, chosen by whether his arms are busy and
 * whether it is cold. The sequence is lazy: a movement is built when the caller asks for it. The
 * builders keep an order: body tracks first, then the arms, then whatever lifts a hand away from
 * them, and the feet last. Their tracks and hand weights are back at rest by the end, so a fidget
 * can start from and return to the plain stance.
 */
namespace Vaskel.Content.Characters;

/// <summary>Small things that people do now and then while they stand about.</summary>
public static class Fidgets
{
    // In front of the mouth, measured from where the head begins.
    static readonly Vector3 beforeMouth = new(0.05f, -0.07f, 0.17f);

    /// <param name="arms">What his arms do if he holds something. His left hand may leave that for a moment.</param>
    /// <param name="freezes">Whether he stands in the snow.</param>
    public static IEnumerable<Movement> Of(Action<Pose, float>? arms, bool freezes)
    {
        // Empty arms hang. The unreplaced value is still needed below, where null decides which
        // movements are offered.
        var free = arms ?? Standing.HangArms;
        yield return Standing.LookRound(arms);
        yield return LookAtWatch(free);
        if (freezes)
            yield return StampFeet(free);
        else
            yield return KickStone(free);
        // Needs something in his arms, so there are five movements with a load and four without.
        if (arms != null)
            yield return CallIn(arms);
        // Rubbing takes both hands, so it is kept for empty arms; with a load just the left hand
        // goes up.
        if (freezes)
            yield return arms == null ? RubHands() : WarmHand(arms);
        else
            yield return Yawn(free);
    }

    /// <summary>
    /// Raise follows the arms because it draws the left hand out of the pose they set. Its weight
    /// reaches 1 at 0.8 s, holds until 2.2 s while the head is turned to the wrist, and is 0 again
    /// at 3.2 s.
    /// </summary>
    static Movement LookAtWatch(Action<Pose, float> arms) =>
        new Movement("Look at watch", 3.4f)
            .Do(Standing.Breathe)
            .Bend((0, default), (0.9f, new(4, -4, 0)), (2.3f, new(4, -4, 0)), (3.3f, default))
            .Look((0, default), (0.8f, new(24, -10, 0)), (2.2f, new(26, -10, 0)), (3, default))
            .Do(arms)
            .Raise(
                BodySide.Left,
                new(-0.06f, -0.2f, 0.27f),
                Pose.Hand(new(1, 0.1f, 0.1f), thumb: new(0, 0.5f, -1)),
                (0.1f, 0),
                (0.8f, 1),
                (2.2f, 1),
                (3.2f, 0)
            )
            .Stand(ahead: 0.06f);

    /// <summary>Pushes something small away with the right foot, and looks after it.</summary>
    static Movement KickStone(Action<Pose, float> arms)
    {
        const float length = 3;
        var feet = new Footwork
        {
            Lift = 0.05f,
            PushOff = 24,
            HeelFirst = 12,
        };
        Vector3 left = new(-0.11f, 0, 0.03f),
            right = new(0.11f, 0, -0.03f);
        // A single print counts as both first and last for its foot, so Footwork neither lifts nor
        // rolls it: the left foot carries him throughout.
        feet.Down(BodySide.Left, 0, length, left, -9);
        // The first print begins at -1 so that he already stands at 0. The foot is in the air from
        // 0.7 to 1.05 s, touches down 24 cm ahead for 0.2 s, and flies back between 1.25 and 1.8
        // s.
        feet.Down(BodySide.Right, -1, 0.7f, right, 9)
            .Down(BodySide.Right, 1.05f, 1.25f, right + new Vector3(-0.02f, 0, 0.24f), 9)
            .Down(BodySide.Right, 1.8f, length + 1, right, 9);
        // The hips are 5.5 cm towards the left foot by 0.6 s, before the right one lifts at 0.7 s,
        // and are back at 2.2 s, after it has landed. Place runs last because it lowers the hips
        // that Shift has set.
        return new Movement("Kick a stone", length)
            .Do(Standing.Breathe)
            .Shift((0, default), (0.6f, new(-0.055f, 0, -0.01f)), (1.5f, new(-0.055f, 0, 0)), (2.2f, default))
            .Bend((0, default), (0.7f, new(6, 4, 3)), (1.1f, new(-2, -4, 3)), (2.2f, default))
            .Look((0, default), (0.5f, new(28, 4, 0)), (1.1f, new(24, 4, 0)), (1.6f, new(6, 6, 0)), (2.8f, default))
            .Do(arms)
            .Do((pose, time) => feet.Place(pose, time, static _ => RootMotion.None));
    }

    /// <summary>Stretches his back, with the left hand before his mouth.</summary>
    static Movement Yawn(Action<Pose, float> arms) =>
        new Movement("Yawn", 4.2f)
            .Do(Standing.Breathe)
            .Bend((0, default), (1.4f, new(-10, 3, 0)), (2.5f, new(-11, 3, 0)), (3.4f, new(4, 0, 0)), (4.2f, default))
            .Look((0, default), (1.2f, new(-10, 4, 3)), (2.4f, new(-13, 4, 3)), (3.2f, new(8, -2, 0)), (4.1f, default))
            .Do(arms)
            .Raise(
                BodySide.Left,
                beforeMouth * new Vector3(-1, 1, 1),
                Pose.Hand(new(0.45f, 0.9f, 0), thumb: new(-0.9f, 0.45f, 0)),
                (0.3f, 0),
                (1.2f, 1),
                (2.5f, 1),
                (3.5f, 0)
            )
            .Stand(ahead: 0.06f);

    /// <summary>Steps from one foot onto the other, several times.</summary>
    static Movement StampFeet(Action<Pose, float> arms)
    {
        const float length = 3.4f;
        const float step = 0.38f;
        var feet = new Footwork
        {
            Lift = 0.07f,
            PushOff = 16,
            HeelFirst = 0,
        };
        var place = new Vector3(0.11f, 0, -0.03f);
        // The right foot starts one step later and each foot waits two steps between lifts, so
        // they take turns: left at 0.3, 1.06, 1.82 and 2.58 s, right at 0.68, 1.44 and 2.2 s.
        foreach (var (side, first) in new[] { (BodySide.Left, 0.3f), (BodySide.Right, 0.3f + step) })
        {
            var spot = place * side.Sign();
            var down = -1f;
            // A foot is up for 0.3 s, so stopping the lifts half a second before the end leaves
            // time to land; the last landing is at 2.88 s of 3.4.
            for (var lifts = first; lifts < length - 0.5f; lifts += 2 * step)
            {
                feet.Down(side, down, lifts, spot, side.Sign() * 9);
                down = lifts + 0.3f;
            }
            // Completes the last lift, since a foot flies only between two prints.
            feet.Down(side, down, length + 1, spot, side.Sign() * 9);
        }
        return new Movement("Stamp feet", length)
            .Do(Standing.Breathe)
            .Do(
                (pose, time) =>
                {
                    // Fades the sway in over the first 0.4 s and out over the last 0.4 s, so the
                    // hips begin and end in the middle.
                    var share = Math.Clamp(MathF.Min(time, length - time) / 0.4f, 0, 1);
                    // Half a sine wave lasts one step, so the hips change sides with each one and
                    // lean over the standing foot. At 0.45 s the left foot is in mid-air and the
                    // sine is 0.88, which puts the hips 3.1 cm to the right.
                    pose.Hips += new Vector3(0.035f * share * MathF.Sin(MathF.PI * (time - 0.2f) / step), 0, 0);
                }
            )
            .Bend((0, default), (0.5f, new(7, 0, 0)), (2.8f, new(7, 0, 0)), (3.4f, default))
            .Look((0, default), (0.6f, new(6, 0, 0)), (1.8f, new(4, 18, 0)), (3.3f, default))
            .Do(arms)
            .Do((pose, time) => feet.Place(pose, time, static _ => RootMotion.None));
    }

    /// <summary>Breathes into his left fist.</summary>
    static Movement WarmHand(Action<Pose, float> arms) =>
        new Movement("Warm a hand", 3.8f)
            .Do(Standing.Breathe)
            .Bend((0, default), (0.9f, new(8, 0, 0)), (2.8f, new(9, 0, 0)), (3.8f, default))
            .Look((0, default), (0.9f, new(14, -4, 0)), (2.8f, new(16, -4, 0)), (3.7f, default))
            .Do(arms)
            .Raise(
                BodySide.Left,
                beforeMouth * new Vector3(-1, 1.2f, 1.1f),
                Pose.Hand(new(0.8f, 0.6f, 0), thumb: new(-0.3f, 0.4f, -0.9f)),
                (0.1f, 0),
                (0.9f, 1),
                (2.8f, 1),
                (3.7f, 0)
            )
            .Stand(ahead: 0.06f);

    /// <summary>Rubs his hands in front of his mouth, and breathes into them.</summary>
    static Movement RubHands()
    {
        var rubbing = new Movement("Rub hands", 4.6f)
            .Do(Standing.Breathe)
            .Bend((0, default), (0.9f, new(8, 0, 0)), (3.6f, new(10, 0, 0)), (4.6f, default))
            .Look((0, default), (0.9f, new(8, 0, 0)), (2.4f, new(10, 0, 0)), (2.8f, new(20, 0, 0)), (4.5f, default))
            .Do(Standing.HangArms);
        // The share of the raised hands in the final pose: none at 0.1 s, all of it from 0.8 to
        // 3.6 s, none again at 4.5 s.
        var near = Track.Through(rubbing, (0.1f, 0), (0.8f, 1), (3.6f, 1), (4.5f, 0));
        return rubbing.Do(PutTogether).Stand(ahead: 0.06f);

        void PutTogether(Pose pose, float time)
        {
            // The hands are placed in full on a copy, which is then mixed in by weight. Reaching
            // in the pose itself would have them at the mouth from the first moment.
            var raised = new Pose();
            raised.Approach(pose, 1);
            var head = pose.TurnInSpace("Head");
            // Rubs 2.5 times a second, 2.2 cm either way. At 2.6 s that makes 6.5 cycles, where
            // the sine is 0, so the hands stop without a jump before the head sinks towards them.
            var rub = time < 2.6f ? 0.022f * MathF.Sin(time * MathF.Tau * 2.5f) : 0;
            // The sign on rub sends one hand up while the other goes down. Place and turn both
            // follow the head, so the hands stay before the mouth as it nods.
            foreach (var side in BodySides.Both)
                raised
                    .Reach(
                        side,
                        pose.PlaceOf("Head")
                            + Vector3.Transform(new(side.Sign() * 0.024f, -0.17f + side.Sign() * rub, 0.2f), head),
                        head * Pose.Hand(new(0, 0.9f, 0.35f), thumb: new(0, 0.35f, -0.9f)),
                        new Vector3(side.Sign(), -0.8f, 0)
                    )
                    .Grip(side, 0.05f);
            pose.Approach(raised, near(time));
        }
    }

    /// <summary>Speaks into the radio on his left shoulder.</summary>
    static Movement CallIn(Action<Pose, float> arms) =>
        new Movement("Call in", 4.4f)
            .Do(Standing.Breathe)
            .Look(
                (0, default),
                (0.9f, new(12, -26, -6)),
                (2, new(8, -22, -6)),
                (2.4f, new(13, -26, -6)),
                (3.3f, new(10, -24, -6)),
                (4.2f, default)
            )
            .Do(arms)
            .Raise(
                BodySide.Left,
                new(-0.13f, -0.2f, 0.13f),
                Pose.Hand(new(0.1f, 1, -0.25f), thumb: new(1, 0, 0)),
                (0.1f, 0),
                (0.9f, 1),
                (3.3f, 1),
                (4.2f, 0)
            )
            .Stand(ahead: 0.06f);
}
