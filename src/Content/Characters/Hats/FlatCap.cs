/*
 * Gets its forward tilt from a single uneven layer: the second row is 4.6 cm thick above the face
 * and only 2.4 at the back.
 */
namespace Vaskel.Content.Characters;

/// <summary>Flat and soft, and tilted a little forward.</summary>
public sealed record FlatCap(Colour Colour) : Headwear(Colour)
{
    internal override bool PressesHair => false;

    internal override Shape Make(Skull skull) =>
        skull.Layer(
            Colour,
            [1.9f, 1.9f, 1.9f, 1.9f, 1.9f, 1.9f, 1.9f],
            [4.6f, 4.5f, 4, 3, 2.7f, 2.5f, 2.4f],
            [4, 3.9f, 3, 2.2f, 2, 2, 2],
            [0, 0, 0, 0, 0.8f, 1.4f, 1.4f]
        );
}
