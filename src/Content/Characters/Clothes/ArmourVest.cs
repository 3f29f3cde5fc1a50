namespace Vaskel.Content.Characters;

/// <summary>Plates on the chest and the back, with straps and pouches.</summary>
public sealed record ArmourVest(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        body.Marks = Zone.Armoured;
        body.Cover(
            body.Trunk,
            Colour,
            (1.07f, 0.032f),
            (1.12f, 0.036f),
            (1.24f, 0.036f),
            (1.36f, 0.03f),
            (1.41f, 0.012f)
        );
        Strap.AddPair(body, Colour.Lit(0.8f), ease: 0.028f, front: 1.36f, back: 1.36f);
        foreach (var x in (ReadOnlySpan<float>)[-0.09f, 0, 0.09f])
            body.Carry("Spine", Build.Box(0.075f, 0.12f, 0.045f, Colour.Lit(0.8f)).At(x, 0.01f, 0.172f));
        body.Marks = default;
    }
}
