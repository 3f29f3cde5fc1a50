namespace Vaskel.Content.Characters;

/// <summary>What people do in vehicles, and how soldiers get off.</summary>
public static class Riding
{
    /// <summary>Sits low, with his hands on the wheel.</summary>
    public static Movement Drive() =>
        Seated("Drive", 6, loops: true)
            .Do(Standing.Breathe)
            .Look((0, default), (2, new(0, 14, 0)), (4, new(0, -9, 0)))
            .Do(static (pose, _) => HoldWheel(pose));

    /// <summary>Sits as a passenger: his hands lie on his knees, and he looks out of the window.</summary>
    public static Movement SitBack() =>
        Seated("Sit back", 8, loops: true)
            .Do(Standing.Breathe)
            .Look((0, default), (2, new(0, 48, 0)), (4.5f, new(3, 52, 0)), (6, new(0, -8, 0)))
            .Do(static (pose, _) => RestHands(pose));

    /// <summary>Is thrown back in his seat, and sinks over the wheel.</summary>
    public static Movement Slump() =>
        Seated("Slump", 1.2f, loops: false)
            .Bend((0, default), (0.15f, new(-14, 0, 0)), (0.9f, new(52, 8, 10)), (1.2f, new(49, 8, 12)))
            .Look((0, default), (0.15f, new(-25, 0, 0)), (0.9f, new(45, 10, 20)))
            .Do(Standing.HangArms);

    /// <summary>Steps out of a helicopter's door, slides down the rope by one hand, and lands in a crouch.</summary>
    public static Movement Abseil() =>
        Descend("Abseil", leaves: 0.5f, lands: 3, metres: 0.35f, hop: 0)
            .Do(
                static (pose, time) =>
                {
                    if (time is > 0.2f and < 3)
                        pose.Reach(
                                BodySide.Left,
                                new(-0.05f, 1.75f, 0.1f),
                                Rotation.FromEulerAngles(180, 0, 0),
                                -Vector3.UnitX
                            )
                            .Grip(BodySide.Left, 1);
                }
            );

    /// <summary>Leaps over the side of a truck.</summary>
    public static Movement JumpDown() => Descend("Jump down", leaves: 0.45f, lands: 0.9f, metres: 1.6f, hop: 0.4f);

    static Movement Seated(string name, float length, bool loops) =>
        new Movement(name, length, loops)
            .Shift((0, new(0, -0.5f, -0.05f)))
            .Turn("Root", (0, new(-10, 0, 0)))
            .Do(
                static (pose, _) =>
                    pose.Step(BodySide.Left, new(-0.15f, 0.2f, 0.62f), -8)
                        .Step(BodySide.Right, new(0.15f, 0.2f, 0.62f), 8)
            );

    static void RestHands(Pose pose)
    {
        foreach (var side in BodySides.Both)
            pose.Reach(
                side,
                new Vector3(side.Sign() * 0.15f, 0.62f, 0.24f),
                Rotation.FromEulerAngles(-85, 0, 0),
                new Vector3(side.Sign() * 0.5f, -0.5f, -1)
            );
    }

    static void HoldWheel(Pose pose)
    {
        foreach (var side in BodySides.Both)
            pose.Reach(
                    side,
                    new Vector3(side.Sign() * 0.17f, 0.84f, 0.36f),
                    Rotation.FromEulerAngles(-105, 0, 0),
                    new Vector3(side.Sign() * 0.4f, -1, 0)
                )
                .Grip(side, 0.9f);
    }

    /// <summary>The clip only moves forward; his brain knows how far down the ground is.</summary>
    /// <param name="leaves">The second at which he begins to sink.</param>
    /// <param name="hop">Metres by which he leaps up first.</param>
    static Movement Descend(string name, float leaves, float lands, float metres, float hop)
    {
        const int Keys = 12;
        var length = lands + 0.6f;
        (float, float)[] shareOfTheRest =
        [
            (0, 0),
            (leaves - 0.02f, 0),
            .. Enumerable
                .Range(0, Keys)
                .Select(i => Blend.Linear(leaves, lands, (float)i / Keys))
                .Select(time => (time, 1 / 60f / (lands - time))),
            (lands, 1),
            (length, 1),
        ];
        return new Movement(name, length)
            .Shift(
                (0, new(0, -0.1f, 0)),
                (0.15f, new(0, -0.28f, 0)),
                (leaves, new(0, hop - 0.1f, 0)),
                (lands, new(0, -0.08f, 0)),
                (lands + 0.2f, new(0, -0.4f, -0.05f)),
                (length, new(0, -0.05f, 0))
            )
            .Bend((0, new(15, 0, 0)), (leaves, new(4, 0, 0)), (lands + 0.2f, new(28, 0, 0)), (length, new(6, 0, 0)))
            .Do(Armed.CarryLow)
            .Do(
                (pose, time) =>
                {
                    foreach (var side in BodySides.Both)
                        pose.Step(
                            side,
                            new Vector3(side.Sign() * 0.13f, 0, 0) + Tuck(time) * new Vector3(0, hop + 0.2f, 0.2f),
                            side.Sign() * 9
                        );
                }
            )
            .Go(time =>
                new(
                    Vector3.UnitZ * metres * Math.Clamp((time - 0.15f) / MathF.Min(lands - 0.15f, 0.75f), 0, 1),
                    Quaternion.Identity
                )
            )
            .Drive("abseilBlend", shareOfTheRest)
            .Call(lands + 0.15f, nameof(AnimEventProxy.OnAnimEvent_MessageRelay), "unparent");

        float Tuck(float time) => Math.Clamp(MathF.Min((time - 0.15f) / (leaves - 0.15f), (lands - time) / 0.3f), 0, 1);
    }
}
