namespace Vaskel.Content;

/// <summary>A pallet of fuel drums in a crane's slings. When shot it blows up, and leaves only the slings.</summary>
public static class HangingLoad
{
    /// <summary>Metres from the pallet, which is its origin, up to the hook.</summary>
    public const float Slings = 2.6f;

    public static SceneObject Make() =>
        FuelDrum.Bursting(
            "HangingLoad",
            Build.Object(
                "Whole",
                Build.Box(1.7f, 0.14f, 1.7f, Wood.Light),
                Build.Several(4, i => FuelDrum.Drum().At(i % 2 * 0.74f - 0.37f, 0.14f, i / 2 * 0.74f - 0.37f)),
                Ropes(spread: 0.8f, foot: 0.1f),
                Build.Solid(),
                Build.MadeOf("Metal")
            ),
            Build.Object("Burnt", Ropes(spread: 0.2f, foot: 1))
        );

    static Group Ropes(float spread, float foot) =>
        Build.Several(
            4,
            i => Build.Wire(0.03f, Steel.Black, new(spread, foot, spread), new(0, Slings, 0)).Turned(i * 90)
        );
}
