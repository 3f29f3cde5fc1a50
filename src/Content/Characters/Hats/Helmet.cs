/*
 * Puts a thick layer on the skull, and has the body mark it as armoured while it is added.
 */
namespace Vaskel.Content.Characters;

public sealed record Helmet(Colour Colour) : Headwear(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        body.Marks = Zone.Armoured;
        base.AddTo(body);
        // Cleared straight after, or what is added to the body next would be marked as armour too.
        body.Marks = default;
    }

    internal override Shape Make(Skull skull) =>
        skull.Layer(
            Colour,
            [2.6f, 2.6f, 2.6f, 2.6f, 2.6f, 2.6f, 2.6f],
            [3.2f, 3.2f, 3.2f, 3.2f, 3.2f, 3.2f, 3.2f],
            [3.4f, 3.3f, 3.2f, 3, 3, 3, 3],
            [3.7f, 3.5f, 3.2f, 3, 3, 3.1f, 3.1f],
            [0, 0, 0, 0, 3, 3.2f, 3.2f],
            [0, 0, 0, 0, 2.6f, 3.3f, 3.3f],
            [0, 0, 0, 0, 0, 2, 2.6f]
        );
}
