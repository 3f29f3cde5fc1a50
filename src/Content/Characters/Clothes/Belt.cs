/*
 * Wraps a band round the trunk from 1.01 to 1.055, 0.026 off the body.
 */
namespace Vaskel.Content.Characters;

public sealed record Belt(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body) => body.Cover(body.Trunk, Colour, (1.01f, 0.026f), (1.055f, 0.026f));
}
