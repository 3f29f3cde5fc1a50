namespace Vaskel.Content.Characters;

/// <summary>What people do who fight at arm's length.</summary>
public static class Fighting
{
    /// <summary>For the left hand, which carries equipment.</summary>
    public static SceneObject Knife() =>
        Build.Object(
            "Knife",
            Build.Box(0.026f, 0.034f, 0.11f, Palette.Steel.Black).At(y: -0.017f),
            Build
                .Cone(0.024f, 0.24f, Palette.Steel.Bright, sides: 4)
                .Scaled(0.25f, 1, 1)
                .Turned(pitch: 90)
                .At(z: 0.055f)
        );

    /// <summary>Stands low, hands before the body, rocking from foot to foot.</summary>
    public static Movement Ready() =>
        new Movement("Ready", 1.5f, loops: true)
            .Shift((0, new(0.03f, -0.1f, 0)), (0.75f, new(-0.03f, -0.12f, 0.02f)))
            .Bend((0, new(18, -10, 0)), (0.8f, new(21, -4, 0)))
            .Do((pose, _) => Fists(pose, thrust: 0))
            .Stand(apart: 0.36f, ahead: -0.3f);

    /// <summary>Draws the knife back and drives it forward. It kills anybody who stands a metre ahead.</summary>
    public static Movement Stab()
    {
        const float lands = 0.5f;
        var stab = new Movement("Stab", 1.2f);
        var thrust = Track.Through(stab, (0, 0f), (0.32f, -0.7f), (lands, 1f), (0.7f, 0.9f), (1.2f, 0f));
        return stab.Do(
                (pose, time) =>
                {
                    pose.Hips += new Vector3(0, -0.12f, 0.16f * thrust(time));
                    Fists(pose.Turn("Root", 4, 18 * thrust(time)).Bend(18, 26 * thrust(time)), thrust(time));
                }
            )
            .Stand(apart: 0.36f, ahead: -0.42f)
            .Call(lands, nameof(AnimEventProxy.OnAnimEvent_AIBrainHandler), "kill");
    }

    /// <summary>Squats, takes out his charge, wires it and lays it down. The script hears "PLANTED".</summary>
    public static Movement PlantCharge()
    {
        const string handler = nameof(AnimEventProxy.OnAnimEvent_AIBrainHandler);
        return new Movement("Plant", 7.5f)
            .Do(
                (pose, time) =>
                {
                    var fiddle = 9 * MathF.Sin(time * 7);
                    pose.Hips += new Vector3(0, -0.42f, -0.12f);
                    pose.Bend(38).Look(18, 0);
                    pose.Arm(BodySide.Left, 58, 4, 28).Arm(BodySide.Right, 55 + fiddle, 6, 40 - fiddle);
                }
            )
            .Stand(apart: 0.42f, ahead: 0.2f)
            .Call(0.6f, handler, "showProp")
            .Call(6, handler, "plantProp")
            .Call(6.6f, nameof(AnimEventProxy.OnAnimEvent_MessageRelay), "PLANTED");
    }

    static void Fists(Pose pose, float thrust)
    {
        pose.Arm(BodySide.Left, 20 + 62 * thrust, 8, 85 - 70 * MathF.Max(0, thrust)).Grip(BodySide.Left, 1);
        pose.Arm(BodySide.Right, 38 - 30 * thrust, 10, 80, twist: 20).Grip(BodySide.Right, 0.6f);
    }
}
