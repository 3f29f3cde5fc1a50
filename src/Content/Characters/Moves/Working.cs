namespace Vaskel.Content.Characters;

/// <summary>What people do with things in their hands.</summary>
public static class Working
{
    /// <summary>Where a carried crate is: its foot, measured from the start of the lower back.</summary>
    public static readonly Vector3 CrateInArms = new(0, 0.02f, 0.34f);

    // From the broom's foot to the right hand.
    const float LowerHand = 0.88f;

    static readonly Colour twigs = Palette.Grass.Dry.Lit(0.8f);

    /// <summary>Puts a broom into the hands of a person.</summary>
    public static void GiveBroom(SceneObject person) =>
        Sticks.Give(
            person,
            Build.Object(
                "Broom",
                Build.Cylinder(0.014f, 1.25f, Palette.Wood.Light, sides: 5).At(y: 0.2f),
                Build.Cone(0.09f, 0.3f, twigs, sides: 7, top: 0.025f).Scaled(1.5f, 1, 0.6f)
            ),
            LowerHand
        );

    /// <summary>Puts something into the arms of a person.</summary>
    /// <param name="crate">About 40 centimetres wide.</param>
    public static void GiveCrate(SceneObject person, SceneObject crate)
    {
        var back = Skeleton.In(person, "Spine");
        crate.Copy(back).Transform.LocalPosition = CrateInArms;
    }

    /// <summary>Sweeps the ground in front with a broom, from right to left and a little further each time.</summary>
    public static Movement Sweep() =>
        new Movement("Sweep", 3, loops: true)
            .Do(Standing.Breathe)
            .Shift(
                (0, new(0.05f, -0.03f, 0.02f)),
                (1.2f, new(-0.05f, -0.03f, 0.03f)),
                (1.5f, new(-0.05f, -0.02f, 0.02f))
            )
            .Turn("Root", (0, new(6, 16, 0)), (1.2f, new(6, -14, 0)), (1.6f, new(5, -14, 0)))
            .Bend((0.05f, new(20, 12, -2)), (1.3f, new(22, -14, 2)), (1.8f, new(17, -10, 2)))
            .Look((0, new(10, 2, 0)), (1.2f, new(12, -6, 0)))
            .Do(HoldBroom)
            .Stand(apart: 0.34f, ahead: 0.16f);

    /// <summary>Holds a crate in front of the belly. This overrides swinging arms.</summary>
    public static void HoldCrate(Pose pose, float time)
    {
        var back = pose.TurnInSpace("Spine");
        foreach (var side in BodySides.Both)
        {
            var wrist = CrateInArms + new Vector3(side.Sign() * 0.215f, 0.06f, -0.1f);
            pose.Reach(
                    side,
                    pose.PlaceOf("Spine") + Vector3.Transform(wrist, back),
                    back * Rotation.FromEulerAngles(-70, 0, side.Sign() * 10),
                    Vector3.Transform(new Vector3(side.Sign() * 0.5f, -0.6f, -1), back)
                )
                .Grip(side, 0.15f);
        }
    }

    static void HoldBroom(Pose pose, float time)
    {
        // Over the ground from right to left, then back through the air.
        var phase = time / 3;
        var stroke = phase < 0.42f ? phase / 0.42f : 1 - (phase - 0.42f) / 0.58f;
        var across = MathF.Cos(MathF.PI * stroke);
        var lift = phase < 0.42f ? 0 : 0.12f * MathF.Sin(MathF.PI * (phase - 0.42f) / 0.58f);
        var foot = new Vector3(0.06f + 0.34f * across, lift, 0.72f - 0.08f * across * across);
        var top = new Vector3(-0.1f + 0.02f * across, 1.3f, 0.28f);
        Sticks.Hold(pose, foot, top, LowerHand, high: 1.2f);
    }
}
