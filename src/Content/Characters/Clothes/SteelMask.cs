/*
 * Has a Visor add itself while the body's marks say armoured, then clears them so that whatever is
 * added next is not armoured as well.
 */
namespace Vaskel.Content.Characters;

/// <summary>A <see cref="Visor"/> that stops bullets.</summary>
public sealed record SteelMask(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        body.Marks = Zone.Armoured;
        new Visor(Colour).AddTo(body);
        body.Marks = default;
    }
}
