namespace Vaskel.Content.Characters;

/// <summary>The rifle that guards carry, in few triangles, since their hands are seen from afar.</summary>
public static class ServiceRifle
{
    /// <summary>Its origin lies on the bore above the trigger.</summary>
    public static SceneObject Make(Colour stock) =>
        Build.SmallObject(
            "Service rifle",
            Build.SmallParts(0.1f),
            Build.SideCut(
                [
                    new(-0.06f, 0.012f),
                    new(0.3f, 0.004f),
                    new(0.31f, -0.03f),
                    new(0.05f, -0.045f),
                    new(-0.03f, -0.06f),
                    new(-0.06f, -0.13f),
                    new(-0.1f, -0.12f),
                    new(-0.09f, -0.05f),
                    new(-0.36f, -0.12f),
                    new(-0.37f, -0.01f),
                ],
                0.042f,
                stock
            ),
            Build.Box(0.034f, 0.034f, 0.27f, Steel.Gun).At(0, -0.002f, 0.06f),
            Build.Box(0.02f, 0.02f, 0.42f, Steel.Gun).At(0, -0.01f, 0.48f),
            Build.Box(0.026f, 0.14f, 0.06f, Steel.Black).Turned(pitch: -12).At(0, -0.17f, 0.1f),
            Build.Box(0.032f, 0.032f, 0.2f, Steel.Black).At(0, 0.05f, -0.01f)
        );
}
