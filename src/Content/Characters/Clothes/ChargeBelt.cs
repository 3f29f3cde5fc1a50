namespace Vaskel.Content.Characters;

/// <summary>Sticks of explosive all round the belly, on a harness. A bullet sets them off.</summary>
public sealed record ChargeBelt(Colour Colour) : Clothing(Colour)
{
    const int Sticks = 14;

    internal override void AddTo(BodyMesh body)
    {
        Strap.AddPair(body, Palette.Cloth.Black, ease: 0.028f, front: 1.22f, back: 1.22f);
        body.Marks = Zone.Explosive;
        body.Cover(body.Trunk, Palette.Cloth.Black, (1.07f, 0.026f), (1.15f, 0.028f), (1.24f, 0.026f));
        for (var i = 0; i < Sticks; i++)
        {
            var (across, ahead) = MathF.SinCos(MathF.Tau * i / Sticks);
            body.Carry("Spine", Build.Cylinder(0.027f, 0.2f, Colour, sides: 5).At(across * 0.18f, 0, ahead * 0.16f));
        }
        body.Marks = default;
    }
}
