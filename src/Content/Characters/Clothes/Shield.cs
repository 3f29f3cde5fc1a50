namespace Vaskel.Content.Characters;

/// <summary>A slab of steel from the shins to the shoulders, carried on a harness so that both hands stay free.</summary>
public sealed record Shield(Colour Colour) : Clothing(Colour)
{
    const float Height = 1.04f;

    internal override void AddTo(BodyMesh body)
    {
        var wing = Build.Box(0.2f, Height, 0.04f, Colour.Lit(0.85f)).Turned(28).At(0.31f, 0, -0.045f);
        var slab = Build.Merge(
            Build.Box(0.46f, Height, 0.04f, Colour),
            Build.Box(0.46f, 0.14f, 0.05f, Palette.Enamel.Yellow).At(y: 0.74f),
            wing,
            Build.Merge(wing).Scaled(-1, 1, 1)
        );
        body.Marks = Zone.Armoured;
        body.Carry("Root", slab.At(0, -0.72f, 0.42f));
        body.Marks = default;
    }
}
