namespace Vaskel.Content;

/// <summary>What the Tollkeepers put up on a road.</summary>
public static class Tollhouse
{
    /// <summary>A striped box for one man, open to the front.</summary>
    public static SceneObject Booth() =>
        Build.Object(
            "Toll booth",
            Build.Several(6, i => Build.Box(1.5f, 0.4f, 1.5f, Stripe(i)).At(y: i * 0.4f)),
            Build.Pane(0.9f, 1.9f, Wood.Dark.Lit(0.6f)).At(0, 0.1f, 0.76f),
            Build.Pane(0.8f, 0.6f, Glass.Dark).Turned(90).At(0.76f, 1.3f),
            Build.Pane(0.8f, 0.6f, Glass.Dark).Turned(-90).At(-0.76f, 1.3f),
            Build.Cone(1.45f, 0.7f, RoofTile.Slate, sides: 4).Turned(45).At(y: 2.4f),
            Build.Solid(),
            Build.MadeOf("Wood")
        );

    /// <summary>A pole that reaches from its post to the right.</summary>
    /// <param name="raised">Degrees.</param>
    public static SceneObject Barrier(float length, float raised) =>
        Build.Object(
            "Barrier",
            Build.Box(0.3f, 1.1f, 0.3f, Steel.Gun),
            Build
                .Group(
                    Build.Box(0.6f, 0.34f, 0.26f, Stone.Dark).At(-0.55f, -0.12f),
                    Build.Several(8, i => Build.Box(length / 8, 0.11f, 0.11f, Stripe(i)).At((i + 0.5f) * length / 8))
                )
                .Turned(roll: raised)
                .At(y: 0.9f)
        );

    /// <summary>Their colours on a pole: black, with a yellow coin.</summary>
    public static SceneObject Banner(float height) =>
        Build.Object(
            "Banner",
            Build.Cylinder(0.05f, height, Wood.Grey, sides: 5),
            Build.Box(1.1f, 0.06f, 0.06f, Wood.Grey).At(y: height - 0.15f),
            Build.Box(0.95f, 1.7f, 0.03f, Cloth.Black).At(0, height - 1.85f, 0.06f),
            Build.Cylinder(0.3f, 0.06f, Grass.Wheat, sides: 10).Turned(pitch: 90).At(0, height - 0.9f, 0.03f)
        );

    static Colour Stripe(int number) => number % 2 == 0 ? Cloth.Black : Grass.Wheat;
}
