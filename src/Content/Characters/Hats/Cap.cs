/*
 * Joins a soft layer on the skull, given in centimetres, with a stiff peak that is built in metres
 * and set against the forehead.
 */
namespace Vaskel.Content.Characters;

/// <summary>Has a peak that shades the eyes.</summary>
public sealed record Cap(Colour Colour) : Headwear(Colour)
{
    /// <summary>
    /// Hair keeps its thickness, so the cloth has to lie above it: 3 against 2.6 at the front of
    /// the short cut.
    /// </summary>
    internal override bool PressesHair => false;

    /// <summary>
    /// The fourth row is 0 in front, so the cloth reaches lower round the back than above the
    /// brows.
    /// </summary>
    internal override Shape Make(Skull skull) =>
        Build.Merge(
            skull.Layer(
                Colour,
                [2.4f, 2.4f, 2.4f, 2.4f, 2.4f, 2.4f, 2.4f],
                [3, 3, 2.8f, 2.6f, 2.4f, 2.4f, 2.4f],
                [1.9f, 1.9f, 1.9f, 1.9f, 1.9f, 1.9f, 1.9f],
                [0, 0, 0, 0, 1.2f, 1.7f, 1.7f]
            ),
            Build
                .Extrusion(
                    [
                        new(-0.075f, -0.03f),
                        new(-0.055f, 0.045f),
                        new(0, 0.065f),
                        new(0.055f, 0.045f),
                        new(0.075f, -0.03f),
                    ],
                    0.009f,
                    Colour.Lit(0.8f)
                )
                .Turned(pitch: 12)
                .At(0, 0.166f, 0.092f)
        );
}
