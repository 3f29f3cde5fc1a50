namespace Vaskel.Content.Characters;

/// <summary>What people do when they have nothing to do.</summary>
public static class Standing
{
    /// <summary>Stands on one leg for a while, then on the other, and breathes.</summary>
    public static Movement AtEase() =>
        new Movement("At ease", 9, loops: true)
            .Do(Breathe)
            .ShiftWeight()
            .Look(
                (0.5f, new(2, -6, 0)),
                (2.2f, new(2, -8, 1)),
                (3.4f, new(0, 14, 0)),
                (6, new(1, 16, -1)),
                (7, new(4, 0, 0))
            )
            .Do(HangArms)
            .Stand(ahead: 0.06f);

    /// <summary>Turns to both sides and looks into the distance, a hand above the eyes.</summary>
    /// <param name="arms">What his arms do if he holds something.</param>
    public static Movement LookRound(Action<Pose, float>? arms = null) =>
        (arms != null ? TurnRound().Do(arms) : TurnRound().ShadeEyes()).Stand(ahead: 0.05f);

    static Movement TurnRound() =>
        new Movement("Look round", 7.5f)
            .Do(Breathe)
            .Shift(
                (0, new(0.02f, 0, 0)),
                (1.6f, new(-0.03f, 0, 0)),
                (4, new(-0.03f, 0, 0)),
                (5.2f, new(0.03f, 0, 0)),
                (7.5f, new(0.02f, 0, 0))
            )
            .Turn(
                "Root",
                (0.3f, default),
                (1.5f, new(0, -12, 0)),
                (3.6f, new(0, -14, 0)),
                (5, new(0, 14, 0)),
                (6.4f, new(0, 15, 0)),
                (7.4f, default)
            )
            .Bend(
                (0.2f, default),
                (1.6f, new(3, -18, 0)),
                (3.7f, new(4, -20, 0)),
                (5.1f, new(2, 18, 0)),
                (6.3f, new(2, 20, 0)),
                (7.4f, default)
            )
            .Look(
                (0, default),
                (1, new(0, -38, 0)),
                (2, new(-3, -46, 2)),
                (3.4f, new(-2, -30, 0)),
                (4.6f, new(0, 40, 0)),
                (6.2f, new(-3, 44, -2)),
                (7.3f, default)
            );

    static Movement ShadeEyes(this Movement looking) =>
        looking
            .Do(HangArms)
            .Raise(
                BodySide.Right,
                new(0.07f, 0.14f, 0.13f),
                turn: new(-68, -75, 0),
                (0.9f, 0),
                (1.8f, 1),
                (3.6f, 1),
                (4.6f, 0)
            );

    /// <summary>The chest rises and falls, and the shoulders with it.</summary>
    public static void Breathe(Pose pose, float time)
    {
        // Looping clips last a whole number of breaths: three seconds each.
        var breath = MathF.Sin(time * MathF.Tau / 3);
        pose.Turn("Spine", 1.6f - breath * 0.5f)
            .Turn("Shoulders", 2.4f - breath * 0.9f)
            .Turn("Head", -3 + breath * 0.8f);
        foreach (var side in BodySides.Both)
            pose.Turn(side.Bone("Arm"), 0, 0, side.Sign() * (breath * 1.2f - 2));
    }

    public static void HangArms(Pose pose, float time)
    {
        foreach (var side in BodySides.Both)
        {
            var sway = MathF.Sin(time * MathF.Tau / 4.5f + side.Sign());
            pose.Arm(side, 3 + sway, -4, 14 + 2 * sway, twist: 9).Grip(side, 0.2f);
        }
    }

    static Movement ShiftWeight(this Movement movement) =>
        movement
            .Shift(
                (0, new(-0.035f, 0, 0)),
                (3, new(-0.038f, 0, 0)),
                (4.3f, new(0.035f, 0, 0)),
                (7.6f, new(0.038f, 0, 0))
            )
            .Turn("Root", (0, new(0, 4, -3.5f)), (3, new(0, 4, -4)), (4.4f, new(0, -4, 3.5f)), (7.6f, new(0, -4, 4)))
            // The back compensates for the tilt of the hips, a little later.
            .Bend((0.2f, new(0, -3, 4)), (3.2f, new(0, -3, 4.5f)), (4.7f, new(0, 3, -4)), (7.8f, new(0, 3, -4.5f)));

    /// <summary>Brings a hand to a place beside the head and back.</summary>
    /// <param name="place">Measured from where the head begins.</param>
    /// <param name="share">How far along the way the hand is.</param>
    public static Movement Raise(
        this Movement movement,
        BodySide side,
        Vector3 place,
        Vector3 turn,
        params (float, float)[] share
    ) => movement.Raise(side, place, Rotation.FromEulerAngles(turn), share);

    /// <param name="hand">How it is turned there, relative to the head.</param>
    public static Movement Raise(
        this Movement movement,
        BodySide side,
        Vector3 place,
        Quaternion hand,
        params (float, float)[] share
    )
    {
        var track = Track.Through(movement, share);
        return movement.Do(
            (pose, time) =>
            {
                var raised = new Pose();
                raised.Approach(pose, 1);
                var head = pose.TurnInSpace("Head");
                raised.Reach(
                    side,
                    pose.PlaceOf("Head") + Vector3.Transform(place, head),
                    head * hand,
                    new Vector3(side.Sign(), -0.8f, 0.1f)
                );
                pose.Approach(raised, track(time));
            }
        );
    }
}
