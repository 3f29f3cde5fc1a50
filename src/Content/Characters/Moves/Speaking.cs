namespace Vaskel.Content.Characters;

/// <summary>What people do while they speak to the player: they keep their stance, and little moves in it.</summary>
public static partial class Speaking
{
    /// <summary>When a hand is held out while somebody begins to speak.</summary>
    static readonly (float, float)[] explaining = [(0.3f, 0), (1.1f, 1), (1.5f, 0.85f), (2, 1), (3.2f, 0)];

    /// <summary>One hand carries the other arm, whose hand is at the chin or held out.</summary>
    public static Movement Ponder() =>
        Begin("Ponder")
            .Look((0, new(2, 0, 3)), (1, new(5, 0, 0)), (2, default), (5, new(2, -4, 4)))
            .Put(BodySide.Left, belowElbow)
            .Put(BodySide.Right, atChin, heldOut, [.. explaining, (5.6f, 0), (6.3f, 0.16f), (7, 0.13f), (7.8f, 0)])
            .Stand(apart: 0.25f, ahead: 0.05f);

    public static Movement In(Stance stance) =>
        stance switch
        {
            Stance.HoldsStraps => Begin("Hold straps")
                .Look((0, default), (1, new(6, 0, 0)), (1.8f, new(-1, 0, 3)), (5, new(0, 6, -3)))
                .Put(BodySide.Left, onStrap)
                .Put(BodySide.Right, onStrap, heldOut, explaining)
                .Stand(apart: 0.27f, ahead: 0.05f),
            Stance.FistsOnHips => LookDown("Fists on hips").PutBoth(onHip).Stand(apart: 0.34f),
            // The tips part a little, and meet again.
            Stance.JoinsFingertips => Begin("Join fingertips")
                .Look((0, new(3, 0, 4)), (2.4f, new(7, 0, 2)), (3, new(1, 0, 0)), (6, new(2, 5, -4)))
                .PutBoth(
                    tipToTip,
                    tipToTip.Moved(x: 0.015f),
                    (1, 0),
                    (1.6f, 1),
                    (2.2f, 0),
                    (5, 0),
                    (5.7f, 1),
                    (6.4f, 0)
                )
                .Stand(apart: 0.27f, ahead: 0.05f),
            // The left hand lies over the right one, and the head ducks.
            Stance.ClaspsHands => Begin("Clasp hands")
                .Look(
                    (0, new(8, 0, 0)),
                    (1.5f, new(3, -8, 0)),
                    (3, new(8, 0, 3)),
                    (5, new(10, 10, 3)),
                    (7, new(4, 0, 0))
                )
                .Put(BodySide.Right, beforeBelly)
                .Put(BodySide.Left, beforeBelly.Moved(y: 0.015f, z: 0.045f))
                .Stand(apart: 0.2f, ahead: 0.03f),
            Stance.FoldsArms => LookDown("Fold arms").Do(Talking.FoldArms).Stand(apart: 0.26f, ahead: 0.05f),
            _ => LookDown("Hands behind the back").PutBoth(behindBack).Stand(apart: 0.27f),
        };

    static Movement LookDown(string name) =>
        Begin(name).Look((0, new(-5, 0, 0)), (2, new(-3, 0, 4)), (4, new(-5, -6, 4)), (6.5f, new(-6, 5, -2)));

    /// <summary>Breathes, and rests on one leg and then on the other.</summary>
    static Movement Begin(string name) =>
        new Movement(name, 9, loops: true)
            .Do(Standing.Breathe)
            .Shift(
                (0, new(0.025f, 0, 0)),
                (3.4f, new(0.027f, 0, 0)),
                (5, new(-0.02f, 0, 0)),
                (7.6f, new(-0.022f, 0, 0))
            )
            .Turn("Root", (0, new(0, 3, 3)), (3.4f, new(0, 3, 3)), (5.1f, new(0, -3, -2)), (7.6f, new(0, -3, -2)))
            .Bend((0.2f, new(0, 0, -3)), (3.6f, new(0, 0, -3)), (5.4f, new(0, 2, 2)), (7.8f, new(0, 2, 2)));
}
