/*
 * Holds fixed sets of measures that Gait.Walk and Gait.SwingArms turn into looping movement. A
 * measure left out keeps Gait's default, or Run's value where a gait is made from Run. Fields are
 * initialised from top to bottom, so Run must stand above its copies, or they would start from
 * null and the class would fail to load.
 */
namespace Vaskel.Content.Characters;

/// <summary>The ways in which people walk and run.</summary>
public static class Gaits
{
    /// <summary>
    /// Speed and Cycle together set the step: 1.05 × 1.2 / 2 lands each foot 0.63 m beyond the
    /// other.
    /// </summary>
    public static readonly Gait Stroll = new("Stroll", Speed: 1.05f, Cycle: 1.2f) { ArmSwing = 16 };

    /// <summary>The feet land on one line, and the hips turn more.</summary>
    public static readonly Gait Light = new("Light", Speed: 1.12f, Cycle: 1.08f)
    {
        Width = 0.045f,
        ToesOut = 3,
        HipTurn = 10,
        HipDrop = 6,
        Sway = 0.03f,
        ArmSwing = 20,
        Elbow = 22,
        Lean = 6,
    };

    public static readonly Gait Brisk = new("Brisk", Speed: 1.5f, Cycle: 1.02f) { Lean = 10, ArmSwing = 28 };

    /// <summary>
    /// Ground at 0.7 keeps both feet down for 2 × 0.7 − 1 = 0.4 of the cycle, against 0.24 by
    /// default.
    /// </summary>
    public static readonly Gait Aged = new("Aged", Speed: 0.62f, Cycle: 1.25f)
    {
        Ground = 0.7f,
        Lift = 0.025f,
        PushOff = 18,
        HeelFirst = 5,
        Width = 0.1f,
        ToesOut = 14,
        Lean = 14,
        Stoop = 22,
        ArmSwing = 8,
        Elbow = 32,
        Sway = 0.035f,
        Sink = 0.03f,
    };

    /// <summary>
    /// With Ground below one half, both feet are in the air for 1 − 2 × 0.36 = 0.28 of the cycle,
    /// about 0.1 s in each step.
    /// </summary>
    public static readonly Gait Run = new("Run", Speed: 3.6f, Cycle: 0.72f)
    {
        Ground = 0.36f,
        Reach = 0.38f,
        Width = 0.05f,
        Lift = 0.16f,
        PushOff = 50,
        HeelFirst = 4,
        Sink = 0.06f,
        Bounce = 0.035f,
        Sway = 0.01f,
        HipTurn = 9,
        Lean = 19,
        ChestTurn = 14,
        ArmSwing = 42,
        Elbow = 74,
    };

    /// <summary>Bent knees carry the rifle evenly.</summary>
    public static readonly Gait Assault = Run with
    {
        Name = "Assault",
        Speed = 2.9f,
        Cycle = 0.7f,
        Ground = 0.46f,
        Lift = 0.09f,
        Bounce = 0.015f,
        Sink = 0.1f,
        Lean = 12,
        ChestTurn = 0,
        HipTurn = 6,
    };

    /// <summary>The run of people who have not run for years.</summary>
    public static readonly Gait Trot = Run with
    {
        Name = "Trot",
        Speed = 2.5f,
        Cycle = 0.7f,
        Ground = 0.44f,
        Lift = 0.09f,
        Sway = 0.03f,
        Lean = 14,
    };
}
