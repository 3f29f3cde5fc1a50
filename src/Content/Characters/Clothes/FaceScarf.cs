/*
 * Lays a sheet of cloth over part of the skull and wraps three rings round the neck below it,
 * widest in the middle.
 */
namespace Vaskel.Content.Characters;

/// <summary>Pulled up over mouth and nose.</summary>
public sealed record FaceScarf(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        // The five empty rows carry no cloth, which leaves that part of the head bare.
        var cloth = body.Skull.Layer(
            Colour,
            [],
            [],
            [],
            [],
            [],
            [2.6f, 1.8f, 1.1f, 1, 1, 1, 1],
            [3.4f, 2.6f, 1.5f, 1.3f, 1.3f, 1.3f, 1.3f],
            [2.8f, 2.4f, 1.7f, 1.6f, 1.4f, 1.4f, 1.4f],
            [2.6f, 2.4f, 2, 1.8f, 1.5f, 1.5f, 1.5f],
            [3, 2.8f, 2.2f, 1.8f, 1.5f, 1.5f, 1.5f]
        );
        body.Carry("Head", cloth.At(Skull.Place));
        body.Cover(body.Trunk, Colour.Lit(0.85f), (1.465f, 0.028f), (1.5f, 0.04f), (1.56f, 0.024f));
    }
}
