/*
 * Hangs a box and a rolled blanket behind the shoulders, with straps that reach lower on the
 * chest, to 1.16, than on the back, where they end at 1.36.
 */
namespace Vaskel.Content.Characters;

/// <summary>With a rolled blanket on top.</summary>
public sealed record Backpack(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        body.Carry("Shoulders", Build.Box(0.3f, 0.38f, 0.17f, Colour, bevel: 0.03f).At(y: -0.26f, z: -0.2f));
        var blanket = Build.Cylinder(0.055f, 0.36f, Palette.Cloth.Leather, sides: 6).Turned(roll: 90);
        body.Carry("Shoulders", blanket.At(0.18f, 0.17f, -0.19f));
        Strap.AddPair(body, Colour.Lit(0.75f), ease: 0.026f, front: 1.16f, back: 1.36f);
    }
}
